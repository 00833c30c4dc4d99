/*
 * Passes the target to the effect, or falls back to the world's origin without one.
 */
using Engine;

namespace VYRClient;

public class PlayEffectAtSceneObject : PlayEffect
{
    public Parameter<SceneObject> target = new();

    protected override uint Play(int effectId) => target.HasValue ? EffectManager.PlayEffect(effectId, target.Value) : base.Play(effectId);
}
