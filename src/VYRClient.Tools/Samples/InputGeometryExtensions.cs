using System.Numerics;

namespace VYRClient;

public static class InputGeometryExtensions
{
    public static void AddRing(this InputGeometry geometry, IReadOnlyList<Vector2> points, int mark = 0)
    {
        var first = geometry.Points.Count;
        geometry.Points.AddRange(points);
        for (var i = 0; i < points.Count; i++)
            geometry.Segments.Add((first + i, first + (i + 1) % points.Count, mark));
    }

    /// <summary>Adds a ring around a hole. The points' mean must lie inside.</summary>
    public static void AddRingAsHole(this InputGeometry geometry, IReadOnlyList<Vector2> points, int mark = 0)
    {
        geometry.AddRing(points, mark);
        geometry.Holes.Add(points.Aggregate(Vector2.Add) / points.Count);
    }
}
