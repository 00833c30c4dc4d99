using System.Numerics;

namespace VYRShareLib;

public static class Polygon
{
    /// <summary>Returns the point of the triangle that is closest to <paramref name="p"/>, or any of its points if it has no area.</summary>
    public static Vector3 ClosestPointOnTriangle(Vector3 a, Vector3 b, Vector3 c, Vector3 p)
    {
        Vector3 ab = b - a, ac = c - a, ap = p - a;
        float d1 = Vector3.Dot(ab, ap), d2 = Vector3.Dot(ac, ap);
        // Tests in this order whether the closest point is a, b, on ab, c, on ac or on bc. Otherwise it is inside.
        if (d1 <= 0 && d2 <= 0)
            return a;
        var bp = p - b;
        float d3 = Vector3.Dot(ab, bp), d4 = Vector3.Dot(ac, bp);
        if (d3 >= 0 && d4 <= d3)
            return b;
        var vc = d1 * d4 - d3 * d2;
        if (vc <= 0 && d1 >= 0 && d3 <= 0 && d1 > d3)
            return a + ab * (d1 / (d1 - d3));
        var cp = p - c;
        float d5 = Vector3.Dot(ab, cp), d6 = Vector3.Dot(ac, cp);
        if (d6 >= 0 && d5 <= d6)
            return c;
        var vb = d5 * d2 - d1 * d6;
        if (vb <= 0 && d2 >= 0 && d6 <= 0 && d2 > d6)
            return a + ac * (d2 / (d2 - d6));
        var va = d3 * d6 - d5 * d4;
        float fromB = d4 - d3, fromC = d5 - d6;
        if (va <= 0 && fromB >= 0 && fromC >= 0 && fromB + fromC > 0)
            return b + (c - b) * (fromB / (fromB + fromC));
        var area = va + vb + vc;
        var scale = area > 0 ? 1 / area : 0;
        return a + ab * (vb * scale) + ac * (vc * scale);
    }

    /// <summary>
    /// Moves <paramref name="target"/> towards <paramref name="dest"/> on the ground plane, by <paramref name="length"/> at most. If
    /// <paramref name="dest"/> is a triangle's centre, a point on an edge gets inside, where rounding errors cannot put it into a neighbour.
    /// </summary>
    public static Vector3 PreventFloatError(Vector3 target, Vector3 dest, float length)
    {
        if (target == dest)
            return dest;
        var offset = (dest - target).Flat();
        return target + offset.Normalized() * MathF.Min(offset.Length(), length);
    }
}
