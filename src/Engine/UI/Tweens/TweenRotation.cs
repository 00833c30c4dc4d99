using System.Numerics;

namespace Engine;

/// <summary>Turns its object by angles in degrees, so that it can go round more than once.</summary>
public sealed class TweenRotation : Tween
{
    public Vector3 From { get; set; }
    public Vector3 To { get; set; }

    protected override void Apply(float share) => Transform.LocalRotation = Angles.ToRotation(Vector3.Lerp(From, To, share));
}
