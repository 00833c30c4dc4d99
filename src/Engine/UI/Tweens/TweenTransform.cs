using System.Numerics;

namespace Engine;

/// <summary>Takes its object from the placement of one object to that of another, in the world.</summary>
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
