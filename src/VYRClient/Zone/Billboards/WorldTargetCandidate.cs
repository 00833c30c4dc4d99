/*
 * Plays the picking effect on a child object of a pooled card and keeps the effect's key, so that
 * RemoveEffect can delete it later.
 */
using Engine;

namespace VYRClient;

/// <summary>Marks the selected monster or player.</summary>
public class WorldTargetCandidate : WorldBillBoardCard
{
    SceneObject _effectgo = null!;
    /// <summary>
    /// Holds only the latest key, so call RemoveEffect before a second PlayEffect.
    /// </summary>
    uint _effectKey;

    public static void CreateWorldTargetCandidatePool() => CreatePool<WorldTargetCandidate>(4, "ui/namecard/worldtargetcandidate");

    public void PlayEffect() => _effectKey = EffectManager.PlayEffect((int)EffectManager.eEffectId.PickingHead, _effectgo);

    public void RemoveEffect()
    {
        EffectManager.DeleteEffect2(_effectKey);
        // Forgets the deleted effect, so a repeated call does not pass its old key again.
        _effectKey = EffectManager.NullEffectKey;
    }

    protected override void SetupEvents() => _effectgo = Child<Transform>("effectgo").Object;
}
