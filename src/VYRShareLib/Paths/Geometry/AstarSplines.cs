using System.Numerics;

namespace VYRShareLib;

public static class AstarSplines
{
    /// <summary>The point of the curve at t, from 0 to 1. It starts at p0 and ends at p3.</summary>
    public static Vector3 CubicBezier(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        t = Math.Clamp(t, 0f, 1f);
        var u = 1 - t;
        return u * u * u * p0 + 3 * u * u * t * p1 + 3 * u * t * t * p2 + t * t * t * p3;
    }
}
