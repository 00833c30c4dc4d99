using System.Numerics;
using VYRShareLib;

namespace Builder.Models;

/// <summary>Checks that a model keeps its shape in the coarser levels of detail.</summary>
public static class LevelCheck
{
    /// <summary>Maximum distance between two levels of detail, as a fraction of the model's size.</summary>
    const float Most = 0.06f;

    /// <summary>Minimum number of triangles to test, unless the mesh has fewer.</summary>
    const int Samples = 500;

    public static void Check(Model model)
    {
        for (var level = 1; level < model.Levels.Length; level++)
        {
            // Measures in both directions, because either level may lack a part.
            var stray = MathF.Max(Stray(model.Levels[0], model.Levels[level]), Stray(model.Levels[level], model.Levels[0]));
            if (stray > Most)
                throw new ModelSourceException($"{model.Name} crumples with distance: its level of detail {level} differs from the finest by {stray:P0} of its size. Give it more triangles, or keep the flat faces of its blocks (KeepsFlatFaces).");
        }
    }

    /// <summary>Returns how far the first mesh strays from the second, relative to its own size. Small distances count as half of <see cref="Most"/>.</summary>
    public static float Stray(ModelMesh from, ModelMesh to)
    {
        if (from.TriangleCount == 0 || to.TriangleCount == 0)
            return from.TriangleCount == to.TriangleCount ? 0 : 1;
        var points = Array.ConvertAll(from.Vertices, vertex => vertex.Point);
        var others = Array.ConvertAll(to.Vertices, vertex => vertex.Point);
        var size = Vector3.Distance(points.Aggregate(Vector3.Min), points.Aggregate(Vector3.Max));
        // Starts at half of the limit, because smaller distances need no exact search.
        var worst = size * Most / 2;
        var searchStart = 0;
        for (var i = 0; i < from.TriangleCount; i += Math.Max(1, from.TriangleCount / Samples))
        {
            var middle = (points[from.Indices[i * 3]] + points[from.Indices[i * 3 + 1]] + points[from.Indices[i * 3 + 2]]) / 3;
            // Stops searching once the distance cannot be a new maximum.
            worst = MathF.Max(worst, Distance(middle, others, to.Indices, enough: worst, ref searchStart));
        }
        return worst / size;
    }

    /// <param name="enough">Distance at which the search stops.</param>
    /// <param name="searchStart">First triangle to test, as an index in <paramref name="corners"/>. Is set to the nearest triangle found.</param>
    static float Distance(Vector3 point, Vector3[] points, int[] corners, float enough, ref int searchStart)
    {
        var nearest = float.MaxValue;
        var i = searchStart;
        for (var left = corners.Length / 3; left > 0 && nearest > enough * enough; left--)
        {
            var distance = (point - Polygon.ClosestPointOnTriangle(points[corners[i]], points[corners[i + 1]], points[corners[i + 2]], point)).LengthSquared();
            if (distance < nearest)
            {
                nearest = distance;
                searchStart = i;
            }
            i = i + 3 < corners.Length ? i + 3 : 0;
        }
        return MathF.Sqrt(nearest);
    }
}
