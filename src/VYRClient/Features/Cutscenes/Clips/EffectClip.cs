using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Plays an effect at the actor or one of its children. Deletes the effect when the clip ends.</summary>
public abstract class EffectClip : CutsceneClip
{
    public Vector3 _localPos;
    public string _childName = "";

    uint _effectKey;

    protected EffectClip() => length = 2;

    /// <summary>Id of the effect to play, or 0 to play none.</summary>
    protected abstract int EffectId { get; }

    protected override void OnEnter()
    {
        var child = Actor != null && _childName.Length > 0 ? Actor.FindDeep(_childName) : null;
        var place = child != null ? child : Actor;
        if (EffectManager.IsInstall)
            _effectKey = EffectManager.PlayEffect(EffectId, (place != null ? place.Transform.Position : Vector3.Zero) + _localPos);
    }

    protected override void OnExit()
    {
        EffectManager.DeleteEffect2(_effectKey); // at once, without fading out
        EffectManager.SetNullEffectKey(ref _effectKey);
    }
}
