using System.Numerics;

namespace Engine;

/// <summary>Moves and rotates its object in world space from one transform to another, and scales it by their local scales.</summary>
public sealed class TweenTransform : Tween
{
    public Transform? From { get; set; }
    public Transform? To { get; set; }

    protected override void Apply(float share)
    {
        if (From == null || To == null)
            return;
        Transform.Position = Vector3.Lerp(From.Position, To.Position, share);
        Transform.Rotation = Quaternion.Slerp(From.Rotation, To.Rotation, share);
        Transform.LocalScale = Vector3.Lerp(From.LocalScale, To.LocalScale, share);
    }
}
