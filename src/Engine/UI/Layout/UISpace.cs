using System.Numerics;

namespace Engine;

/// <summary>
/// Converts from one object's local space to another's. If one lies below the other, only the transforms between them are used:
/// because of the canvas's small scale, the detour through world space would not keep whole numbers exact.
/// </summary>
static class UISpace
{
    public static Matrix4x4 Between(Transform from, Transform to)
    {
        // Avoids world matrices if one object lies above the other or both are siblings, as in most calls.
        if (TryClimb(from, to, out var matrix))
            return matrix;
        if (TryClimb(to, from, out matrix) && Matrix4x4.Invert(matrix, out var inverse))
            return inverse;
        if (from.Parent != null && TryClimb(to, from.Parent, out matrix) && Matrix4x4.Invert(matrix, out inverse))
            return Local(from) * inverse;
        return from.ToWorld * to.ToLocal;
    }

    static bool TryClimb(Transform from, Transform to, out Matrix4x4 matrix)
    {
        matrix = Matrix4x4.Identity;
        for (var at = from; at != null; at = at.Parent)
        {
            if (ReferenceEquals(at, to))
                return true;
            matrix *= Local(at);
        }
        return false;
    }

    static Matrix4x4 Local(Transform at)
    {
        var matrix = at.LocalRotation.IsIdentity ? Matrix4x4.Identity : Matrix4x4.CreateFromQuaternion(at.LocalRotation);
        if (at.LocalScale != Vector3.One)
            matrix = Matrix4x4.CreateScale(at.LocalScale) * matrix;
        matrix.Translation = at.LocalPosition;
        return matrix;
    }
}
