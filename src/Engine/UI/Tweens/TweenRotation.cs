using System.Numerics;

namespace Engine;

/// <summary>Rotates its object by Euler angles in degrees, so that it can make more than one full rotation.</summary>
public sealed class TweenRotation : Tween
{
    public Vector3 From { get; set; }
    public Vector3 To { get; set; }

    protected override void Apply(float share) => Transform.LocalRotation = Angles.ToRotation(Vector3.Lerp(From, To, share));
}
