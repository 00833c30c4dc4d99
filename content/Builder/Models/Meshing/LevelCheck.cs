using System.Numerics;

namespace Builder.Models;

/// <summary>Refuses a model whose coarser levels have another shape than its finest: from a few metres on it would crumple before the player's eyes.</summary>
public static class LevelCheck
{
    /// <summary>The most that a level may stray, as a share of the model's size.</summary>
    private const float Most = 0.06f;

    /// <summary>About so many points of a surface are looked at.</summary>
    private const int Samples = 500;

    public static void Check(Model model)
    {
        for (var level = 1; level < model.Levels.Length; level++)
        {
            if (MathF.Max(Stray(model.Levels[0], model.Levels[level]), Stray(model.Levels[level], model.Levels[0])) is > Most and var stray)
            {
                throw new ModelSourceException($"{model.Name} crumples with distance: its level of detail {level} strays from it by {stray:P0} of its size. Give it more triangles, or join its blocks (IsJoined).");
            }
        }
    }

    /// <summary>How far the first surface lies from the second at its worst, as a share of its size.</summary>
    public static float Stray(ModelMesh from, ModelMesh to)
    {
        if (from.TriangleCount == 0 || to.TriangleCount == 0)
        {
            return from.TriangleCount == to.TriangleCount ? 0 : 1;
        }
        var (points, others) = (Array.ConvertAll(from.Vertices, vertex => vertex.Point), Array.ConvertAll(to.Vertices, vertex => vertex.Point));
        var worst = 0f;
        for (var i = 0; i < from.TriangleCount; i += Math.Max(1, from.TriangleCount / Samples))
        {
            var middle = (points[from.Indices[i * 3]] + points[from.Indices[i * 3 + 1]] + points[from.Indices[i * 3 + 2]]) / 3;
            worst = MathF.Max(worst, Distance(middle, others, to.Indices));
        }
        return worst / Vector3.Distance(points.Aggregate(Vector3.Min), points.Aggregate(Vector3.Max));
    }

    private static float Distance(Vector3 point, Vector3[] points, int[] corners)
    {
        var nearest = float.MaxValue;
        for (var i = 0; i + 2 < corners.Length; i += 3)
        {
            nearest = MathF.Min(nearest, (point - Nearest(point, points[corners[i]], points[corners[i + 1]], points[corners[i + 2]])).LengthSquared());
        }
        return MathF.Sqrt(nearest);
    }

    /// <summary>The point of a triangle that lies nearest.</summary>
    private static Vector3 Nearest(Vector3 p, Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 ab = b - a, ac = c - a, ap = p - a;
        float d1 = Vector3.Dot(ab, ap), d2 = Vector3.Dot(ac, ap);
        if (d1 <= 0 && d2 <= 0)
        {
            return a;
        }
        var bp = p - b;
        float d3 = Vector3.Dot(ab, bp), d4 = Vector3.Dot(ac, bp);
        if (d3 >= 0 && d4 <= d3)
        {
            return b;
        }
        var cp = p - c;
        float d5 = Vector3.Dot(ab, cp), d6 = Vector3.Dot(ac, cp);
        if (d6 >= 0 && d5 <= d6)
        {
            return c;
        }
        float va = d3 * d6 - d5 * d4, vb = d5 * d2 - d1 * d6, vc = d1 * d4 - d3 * d2;
        if (vc <= 0 && d1 >= 0 && d3 <= 0 && d1 > d3)
        {
            return a + ab * (d1 / (d1 - d3));
        }
        if (vb <= 0 && d2 >= 0 && d6 <= 0 && d2 > d6)
        {
            return a + ac * (d2 / (d2 - d6));
        }
        if (va <= 0 && d4 >= d3 && d5 >= d6 && d4 - d3 + d5 - d6 > 0)
        {
            return b + (c - b) * ((d4 - d3) / (d4 - d3 + d5 - d6));
        }
        return a + (ab * vb + ac * vc) / MathF.Max(va + vb + vc, 1e-12f);
    }
}
