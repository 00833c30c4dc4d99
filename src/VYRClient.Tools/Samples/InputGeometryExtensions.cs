using System.Numerics;

namespace VYRClient;

public static class InputGeometryExtensions
{
    public static void AddRing(this InputGeometry geometry, IReadOnlyList<Vector2> points, int mark)
    {
        var first = geometry.Points.Count;
        geometry.Points.AddRange(points);
        for (var i = 0; i < points.Count; i++)
            geometry.Segments.Add((first + i, first + (i + 1) % points.Count, mark));
    }

    /// <summary>The mean of the points must lie in the hole.</summary>
    public static void AddRingAsHole(this InputGeometry geometry, IReadOnlyList<Vector2> points, int mark)
    {
        geometry.AddRing(points, mark);
        geometry.Holes.Add(points.Aggregate(Vector2.Add) / points.Count);
    }
}
