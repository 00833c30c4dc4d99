/*
 * Slides its object between two local positions, so the path follows the parent's transform.
 */
using System.Numerics;

namespace Engine;

public sealed class TweenPosition : Tween
{
    public Vector3 From { get; set; } = Vector3.Zero;
    public Vector3 To { get; set; } = Vector3.Zero;

    protected override void Apply(float share) => Transform.LocalPosition = Vector3.Lerp(From, To, share);
}
