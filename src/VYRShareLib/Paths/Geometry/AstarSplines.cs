using System.Numerics;

namespace VYRShareLib;

public static class AstarSplines
{
    /// <summary>Returns a point of the curve from p0 to p3.</summary>
    /// <param name="t">Position along the curve, clamped to 0 and 1.</param>
    public static Vector3 CubicBezier(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        t = Math.Clamp(t, 0f, 1f);
        var u = 1 - t;
        return u * u * u * p0 + 3 * u * u * t * p1 + 3 * u * t * t * p2 + t * t * t * p3;
    }
}
