using System.Numerics;
using Engine;

namespace Builder.Zones;

/// <summary>Measures gaps between a placed model and the ground, and its overlap with other models.</summary>
sealed class Prop
{
    /// <summary>Heights in metres above a model's position between which it can collide with other models.</summary>
    const float Ankle = 0.15f, Head = 1.7f;

    /// <summary><c>points</c>: all vertices. <c>middles</c>: the centres of the triangles, without those below <see cref="Ankle"/> or above <see cref="Head"/>.</summary>
    readonly Vector3[] points, middles;

    /// <summary>Indices into <see cref="points"/>, three for each triangle.</summary>
    readonly int[] corners;
    readonly Vector3 low, high;

    public Placement Placement { get; }

    public Prop(Placement placement, Mesh mesh)
    {
        Placement = placement;
        points = Array.ConvertAll(mesh.Vertices, vertex => Vector3.Transform(vertex, placement.Matrix));
        corners = [.. mesh.Submeshes.SelectMany(part => part)];
        low = points.Aggregate(Vector3.Min);
        high = points.Aggregate(Vector3.Max);
        middles = [.. corners.Chunk(3).Select(corner => (points[corner[0]] + points[corner[1]] + points[corner[2]]) / 3)
            .Where(point => point.Y - placement.Place.Y is > Ankle and < Head)];
    }

    /// <summary>Returns the largest gap between a foot of the model and the ground, in metres.</summary>
    public float GapBelow(Terrain terrain)
    {
        var foot = low.Y + Ankle;
        var origin = Placement.Place.Y;
        float gap = 0;
        foreach (var point in points)
        {
            // Measures from the origin for models that hang above it, such as pennants.
            if (point.Y < foot)
                gap = MathF.Max(gap, MathF.Min(point.Y, origin) - terrain.Height(new Vector2(point.X, point.Z)));
        }
        return gap;
    }

    /// <summary>Returns the largest gap below the model's lower edges, in metres.</summary>
    public float GapBelowEdges(Terrain terrain)
    {
        var foot = low.Y + Ankle;
        var gap = GapBelow(terrain);
        for (var i = 0; i < corners.Length; i++)
        {
            var isLastOfTriangle = i % 3 == 2;
            var from = points[corners[i]];
            var to = points[corners[isLastOfTriangle ? i - 2 : i + 1]];
            if (from.Y >= foot || to.Y >= foot)
                continue;
            var length = Vector3.Distance(from, to);
            // Also measures between the ends of an edge, where the ground may dip.
            for (var step = 1; step < length; step++)
            {
                var point = Vector3.Lerp(from, to, step / length);
                gap = MathF.Max(gap, point.Y - terrain.Height(new Vector2(point.X, point.Z)));
            }
        }
        return gap;
    }

    /// <summary>Returns the larger fraction of one model's triangles that lie within the other.</summary>
    public float OverlapWith(Prop other)
    {
        var areApart = low.X > other.high.X || low.Z > other.high.Z || high.X < other.low.X || high.Z < other.low.Z;
        return areApart ? 0 : MathF.Max(Within(other), other.Within(this));
    }

    float Within(Prop other) => middles.Length == 0 ? 0 : middles.Count(other.Holds) / (float)middles.Length;

    /// <summary>Whether a point lies within the closed mesh. Casts a vertical ray from below.</summary>
    bool Holds(Vector3 point)
    {
        if (Vector3.Clamp(point, low, high) != point)
            return false;
        var entered = 0;
        for (var i = 0; i < corners.Length; i += 3)
        {
            var a = points[corners[i]] - point;
            var b = points[corners[i + 1]] - point;
            var c = points[corners[i + 2]] - point;
            // Barycentric weights, which all have the same sign if the ray hits the triangle.
            var u = Vector3.Cross(b, c).Y;
            var v = Vector3.Cross(c, a).Y;
            var w = Vector3.Cross(a, b).Y;
            var isHit = (u > 0) == (v > 0) && (v > 0) == (w > 0);
            var facesUp = u > 0;
            if (isHit && (u * a.Y + v * b.Y + w * c.Y) / (u + v + w) < 0)
                entered += facesUp ? -1 : 1;
        }
        return entered > 0;
    }
}
