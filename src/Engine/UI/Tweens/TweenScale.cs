/*
 * Scales its object between two local scales.
 */
using System.Numerics;

namespace Engine;

public sealed class TweenScale : Tween
{
    public Vector3 From { get; set; } = Vector3.One;
    public Vector3 To { get; set; } = Vector3.One;

    public static TweenScale Begin(SceneObject target, float duration, Vector3 to) =>
        Begin<TweenScale>(target, duration, t =>
        {
            // Read when the callback runs, so the tween starts at the target's present scale and
            // not at one.
            t.From = target.Transform.LocalScale;
            t.To = to;
        });

    protected override void Apply(float share) => Transform.LocalScale = Vector3.Lerp(From, To, share);
}
