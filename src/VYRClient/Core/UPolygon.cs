using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A polygon on the ground plane; the last vertex connects back to the first.</summary>
public class UPolygon(Vector2[] points)
{
    public Vector2[] points = points;

    /// <summary>Draws the polygon upright, in the world's x-y plane, not on the ground.</summary>
    public void GizmoDraw(Color color)
    {
        DebugShapes.Color = color;
        for (var i = 0; i < points.Length; i++)
            DebugShapes.Line(new Vector3(points[i], 0), new Vector3(points[(i + 1) % points.Length], 0));
    }

    /// <summary>Whether the point is inside: a ray to its right crosses an odd number of edges.</summary>
    public bool PointInPolygon(Vector2 point)
    {
        var inside = false;
        for (var i = 0; i < points.Length; i++)
        {
            var a = points[i];
            var b = points[(i + points.Length - 1) % points.Length];
            var reachesHeight = (a.Y >= point.Y) != (b.Y >= point.Y);
            if (reachesHeight && point.X <= (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y) + a.X)
                inside = !inside;
        }
        return inside;
    }
}
