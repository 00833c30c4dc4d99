/*
 * Overrides only Play, so the delay, lifetime and stopping come from PlayEffect.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

public class PlayEffectAtPosition : PlayEffect
{
    public Parameter<Vector3> position = Vector3.Zero;

    protected override uint Play(int effectId) => EffectManager.PlayEffect(effectId, position.Value);
}
