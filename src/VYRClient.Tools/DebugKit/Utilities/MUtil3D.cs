using System.Numerics;
using Engine;

namespace M;

public static class MUtil3D
{
    /// <summary>Returns the direction from <paramref name="a"/> to <paramref name="b"/> in the x-y plane, in degrees.</summary>
    [PublicAPI] public static float AngleRelative(Vector3 a, Vector3 b) => float.RadiansToDegrees(MathF.Atan2(b.Y - a.Y, b.X - a.X));

    [PublicAPI] public static Vector3 GetPosition(Matrix4x4 m) => m.Translation;

    [PublicAPI]
    public static Vector3 GetScale(Matrix4x4 m)
    {
        Matrix4x4.Decompose(m, out var scale, out _, out _);
        return scale;
    }

    [PublicAPI] public static Quaternion GetRotation(Matrix4x4 m) => Matrix4x4.Decompose(m, out _, out var rotation, out _) ? rotation : Quaternion.Identity;

    [PublicAPI]
    public static void FromMatrix4x4(Transform transform, Matrix4x4 m)
    {
        transform.LocalScale = GetScale(m);
        transform.Rotation = GetRotation(m);
        transform.Position = GetPosition(m);
    }
}
