using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Plays an effect at a place.</summary>
public class PlayEffectAtPosition : PlayEffect
{
    public Parameter<Vector3> position = Vector3.Zero;

    protected override uint Play(int effectId) => EffectManager.PlayEffect(effectId, position.Value);
}
