using System.Numerics;

namespace VYRShareLib;

/// <summary>Geometry of points and lines. Methods with "XZ" in their name work on the ground plane, seen from above: x to the right, z forward.</summary>
public static class VectorMath
{
    /// <summary>Returns the vector with length 1, or zero for the zero vector.</summary>
    public static Vector3 Normalized(this Vector3 v)
    {
        var length = v.Length();
        return length == 0 ? Vector3.Zero : v / length;
    }

    /// <summary>Returns the vector with height 0.</summary>
    public static Vector3 Flat(this Vector3 v) => new(v.X, 0, v.Z);

    /// <summary>Whether two points of a path are less than 0.00001 apart.</summary>
    public static bool IsSame(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 1e-10f;

    /// <summary>Returns twice the area of the triangle: positive if c is to the left of the line from a to b, negative if it is to the right.</summary>
    public static float SignedTriangleAreaTimes2XZ(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Z - a.Z) - (c.X - a.X) * (b.Z - a.Z);

    public static bool RightOrColinearXZ(Vector3 a, Vector3 b, Vector3 p) => SignedTriangleAreaTimes2XZ(a, b, p) <= 0;

    public static bool IsClockwiseXZ(Vector3 a, Vector3 b, Vector3 c) => SignedTriangleAreaTimes2XZ(a, b, c) < 0;

    public static bool IsColinearXZ(Vector3 a, Vector3 b, Vector3 c) => MathF.Abs(SignedTriangleAreaTimes2XZ(a, b, c)) <= 1e-7f;

    public static Vector3 ClosestPointOnSegment(Vector3 a, Vector3 b, Vector3 p)
    {
        var segment = b - a;
        var lengthSquared = segment.LengthSquared();
        if (lengthSquared <= 1e-6)
            return a;
        return a + segment * Math.Clamp(Vector3.Dot(p - a, segment) / lengthSquared, 0f, 1f);
    }

    public static float DistancePointSegment(Vector3 a, Vector3 b, Vector3 p) => Vector3.Distance(ClosestPointOnSegment(a, b, p), p);

    /// <summary>Returns the position along the line that is closest to the point: 0 at the line's start, 1 at its end.</summary>
    public static float ClosestPointOnLineFactor(Int3 lineStart, Int3 lineEnd, Int3 point)
    {
        var line = lineEnd - lineStart;
        // Double here and long in Dot: the product of two ints could overflow.
        var lengthSquared = (float)((double)line.x * line.x + (double)line.y * line.y + (double)line.z * line.z);
        float along = Int3.Dot(point - lineStart, line);
        return lengthSquared == 0 ? 0 : along / lengthSquared;
    }

    public static bool SegmentsIntersectXZ(Vector3 start1, Vector3 end1, Vector3 start2, Vector3 end2) =>
        FindCrossing(start1, end1, start2, end2, out _);

    /// <summary>Whether the segments, both at height 0, cross or come as near to each other as <paramref name="distance"/>.</summary>
    public static bool SegmentsTouchXZ(Vector3 start1, Vector3 end1, Vector3 start2, Vector3 end2, float distance) =>
        SegmentsIntersectXZ(start1, end1, start2, end2)
        || DistancePointSegment(start1, end1, start2) <= distance || DistancePointSegment(start1, end1, end2) <= distance
        || DistancePointSegment(start2, end2, start1) <= distance || DistancePointSegment(start2, end2, end1) <= distance;

    /// <summary>Returns the point where the segments cross, or <paramref name="start1"/> if they do not.</summary>
    public static Vector3 SegmentIntersectionPointXZ(Vector3 start1, Vector3 end1, Vector3 start2, Vector3 end2, out bool intersects)
    {
        intersects = FindCrossing(start1, end1, start2, end2, out var along);
        return intersects ? start1 + (end1 - start1) * along : start1;
    }

    /// <param name="along1">Position of the crossing on the first segment: 0 at its start, 1 at its end.</param>
    static bool FindCrossing(Vector3 start1, Vector3 end1, Vector3 start2, Vector3 end2, out float along1)
    {
        along1 = 0;
        var direction1 = end1 - start1;
        var direction2 = end2 - start2;
        var denominator = direction2.Z * direction1.X - direction2.X * direction1.Z;
        if (denominator == 0)
            return false;
        var offset = start1 - start2;
        along1 = (direction2.X * offset.Z - direction2.Z * offset.X) / denominator;
        var along2 = (direction1.X * offset.Z - direction1.Z * offset.X) / denominator;
        return along1 is >= 0 and <= 1 && along2 is >= 0 and <= 1;
    }
}
