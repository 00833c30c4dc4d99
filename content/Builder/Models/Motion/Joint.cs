using System.Numerics;

namespace Builder.Models;

/// <summary>Where a bone is against its parent, or in the model.</summary>
public readonly record struct Joint(Vector3 Place, Quaternion Turn, Vector3 Scale)
{
    public Matrix4x4 Matrix => Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Turn) * Matrix4x4.CreateTranslation(Place);
}
