using System.Numerics;

namespace Builder.Models;

/// <summary>Position, rotation and scale of a bone, relative to its parent.</summary>
public readonly record struct Joint(Vector3 Position, Quaternion Rotation, Vector3 Scale)
{
    public Matrix4x4 Matrix => Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position);
}
