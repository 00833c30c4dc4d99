using System.Numerics;

namespace VYRShareLib;

/// <summary>Vector arithmetic. Methods with "2D" in their name work on the ground plane (x, z) and ignore the height y.</summary>
public static partial class VYRLibExtensions
{
    internal const float DegreesPerRadian = 57.29578f;

    public static float Distance(this Vector3 a, Vector3 b) => Vector3.Distance(a, b);

    public static float Distance2D(this Vector3 a, Vector3 b) => MathF.Sqrt(Distance2DSqr(a, b));

    public static float Distance2DSqr(this Vector3 a, Vector3 b)
    {
        float x = a.X - b.X, z = a.Z - b.Z;
        return x * x + z * z;
    }

    [PublicAPI] public static float Length(this Vector3 v) => v.Length();

    public static float Length2D(this Vector3 v) => MathF.Sqrt(v.X * v.X + v.Z * v.Z);

    /// <summary>The perpendicular to the left.</summary>
    public static Vector3 Left2D(this Vector3 v) => new(-v.Z, 0, v.X);

    [PublicAPI] public static Vector3 Right2D(this Vector3 v) => -v.Left2D();

    /// <summary>Rotates the vector about the vertical axis and sets its height to 0.</summary>
    [PublicAPI]
    public static Vector3 RotateY(this Vector3 v, float degrees)
    {
        var (sin, cos) = Math.SinCos(degrees * 3.1415927f / 180f);
        return new Vector3((float)(v.X * cos + v.Z * sin), 0, (float)(v.Z * cos - v.X * sin));
    }

    /// <summary>The heading in degrees: 0 along +z, 90 along +x, from -180 to 180.</summary>
    public static float GetAngle(this Vector3 v) => MathF.Atan2(v.X, v.Z) * DegreesPerRadian;

    public static bool Equal(this Vector3 a, Vector3 b, float epsilon) => Equal2D(a, b, epsilon) && MathF.Abs(a.Y - b.Y) <= epsilon;

    public static bool Equal2D(this Vector3 a, Vector3 b, float epsilon) =>
        MathF.Abs(a.X - b.X) <= epsilon && MathF.Abs(a.Z - b.Z) <= epsilon;

    /// <summary>Compares the relative difference of the numbers, or the absolute one if either is 0.</summary>
    [PublicAPI]
    public static bool NearlyEqual(float a, float b, float epsilon)
    {
        if (a == b)
            return true;
        var difference = MathF.Abs(a - b);
        if (a == 0 || b == 0)
            return difference < epsilon;
        return difference / (MathF.Abs(a) + MathF.Abs(b)) < epsilon;
    }

    /// <summary>The device's local time in milliseconds.</summary>
    public static long GetCurrentTimeMs() => (long)(DateTime.Now.Ticks * 0.0001);

    public static void Swap<T>(ref T a, ref T b) => (a, b) = (b, a);
}
