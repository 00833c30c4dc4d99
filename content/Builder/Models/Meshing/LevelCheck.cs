using System.Numerics;
using VYRShareLib;

namespace Builder.Models;

/// <summary>Refuses a model whose coarser levels have another shape than its finest: from a few metres on it would crumple before the player's eyes.</summary>
public static class LevelCheck
{
    /// <summary>The most that a level may stray, as a share of the model's size.</summary>
    const float Most = 0.06f;

    /// <summary>About so many points of a surface are looked at.</summary>
    const int Samples = 500;

    public static void Check(Model model)
    {
        for (var level = 1; level < model.Levels.Length; level++)
        {
            // In both directions: a coarse level may lack a part of the finest, or have a dent that the finest lacks.
            var stray = MathF.Max(Stray(model.Levels[0], model.Levels[level]), Stray(model.Levels[level], model.Levels[0]));
            if (stray > Most)
                throw new ModelSourceException($"{model.Name} crumples with distance: its level of detail {level} strays from it by {stray:P0} of its size. Give it more triangles, or join its blocks (IsJoined).");
        }
    }

    /// <summary>How far the first surface lies from the second at its worst, as a share of its size. Up to half of what is allowed is not told apart.</summary>
    public static float Stray(ModelMesh from, ModelMesh to)
    {
        if (from.TriangleCount == 0 || to.TriangleCount == 0)
            return from.TriangleCount == to.TriangleCount ? 0 : 1;
        var points = Array.ConvertAll(from.Vertices, vertex => vertex.Point);
        var others = Array.ConvertAll(to.Vertices, vertex => vertex.Point);
        var size = Vector3.Distance(points.Aggregate(Vector3.Min), points.Aggregate(Vector3.Max));
        var worst = size * Most / 2;
        var nearby = 0;
        for (var i = 0; i < from.TriangleCount; i += Math.Max(1, from.TriangleCount / Samples))
        {
            var middle = (points[from.Indices[i * 3]] + points[from.Indices[i * 3 + 1]] + points[from.Indices[i * 3 + 2]]) / 3;
            worst = MathF.Max(worst, Distance(middle, others, to.Indices, worst, ref nearby));
        }
        return worst / size;
    }

    /// <param name="enough">a point that is as near as this need not be looked at further</param>
    /// <param name="nearby">the triangle to begin with: the last point's is often near the next one too</param>
    static float Distance(Vector3 point, Vector3[] points, int[] corners, float enough, ref int nearby)
    {
        var nearest = float.MaxValue;
        var i = nearby;
        for (var left = corners.Length / 3; left > 0 && nearest > enough * enough; left--)
        {
            var distance = (point - Polygon.ClosestPointOnTriangle(points[corners[i]], points[corners[i + 1]], points[corners[i + 2]], point)).LengthSquared();
            if (distance < nearest)
            {
                nearest = distance;
                nearby = i;
            }
            i = i + 3 < corners.Length ? i + 3 : 0;
        }
        return MathF.Sqrt(nearest);
    }
}
