using System.Numerics;
using Engine;

namespace Builder.Zones;

/// <summary>Loads models, and finds their parts between knee and chest height, which block walkers.</summary>
sealed class WalkObstacles(string modelFolder)
{
    /// <summary>Heights in metres above a model's position. The model's parts between them block walkers.</summary>
    const float Knee = 0.35f, Chest = 1.2f;

    /// <summary>Offset of the tested points from whole metres, where edges between triangles often lie.</summary>
    static readonly Vector3 OffEdges = new(0.0137f, 0, 0.0219f);

    readonly Dictionary<string, Mesh> meshes = [];

    /// <summary>Returns the outlines of a model's triangles between knee and chest height, seen from above.</summary>
    public IEnumerable<Vector2[]> Of(Placement placement)
    {
        var mesh = Load(placement.Model);
        var points = Array.ConvertAll(mesh.Vertices, vertex => Vector3.Transform(vertex, placement.Matrix));
        foreach (var corners in mesh.Submeshes)
        {
            for (var i = 0; i + 2 < corners.Length; i += 3)
            {
                var outline = Cut([points[corners[i]], points[corners[i + 1]], points[corners[i + 2]]], placement.Place.Y + Knee, side: 1);
                outline = Cut(outline, placement.Place.Y + Chest, side: -1);
                if (outline.Count > 0)
                    yield return [.. outline.Select(point => new Vector2(point.X, point.Z))];
            }
        }
    }

    /// <summary>Returns the ground vertices inside a model at chest height.</summary>
    public IEnumerable<(int X, int Z)> Within(Placement placement)
    {
        var mesh = Load(placement.Model);
        var points = Array.ConvertAll(mesh.Vertices, vertex => Vector3.Transform(vertex, placement.Matrix));
        var crossings = new Dictionary<(int, int), int>();
        foreach (var corners in mesh.Submeshes)
        {
            for (var i = 0; i + 2 < corners.Length; i += 3)
                CountCrossings(crossings, points[corners[i]], points[corners[i + 1]], points[corners[i + 2]], placement.Place.Y + Chest);
        }
        return crossings.Where(corner => corner.Value > 0).Select(corner => corner.Key);
    }

    /// <summary>Adds 1 where a ray from below enters the model, -1 where it leaves.</summary>
    static void CountCrossings(Dictionary<(int, int), int> crossings, Vector3 a, Vector3 b, Vector3 c, float maxHeight)
    {
        var low = Vector3.Min(a, Vector3.Min(b, c));
        var high = Vector3.Max(a, Vector3.Max(b, c));
        for (var x = (int)MathF.Ceiling(low.X - OffEdges.X); x + OffEdges.X <= high.X; x++)
        {
            for (var z = (int)MathF.Ceiling(low.Z - OffEdges.Z); z + OffEdges.Z <= high.Z; z++)
            {
                // The ray hits the triangle if the three barycentric weights have the same sign.
                var at = new Vector3(x, 0, z) + OffEdges;
                var u = Vector3.Cross(b - at, c - at).Y;
                var v = Vector3.Cross(c - at, a - at).Y;
                var w = Vector3.Cross(a - at, b - at).Y;
                var isHit = (u > 0) == (v > 0) && (v > 0) == (w > 0);
                var facesUp = u > 0;
                if (isHit && (u * a.Y + v * b.Y + w * c.Y) / (u + v + w) < maxHeight)
                    crossings[(x, z)] = crossings.GetValueOrDefault((x, z)) + (facesUp ? -1 : 1);
            }
        }
    }

    public bool Has(string model) => File.Exists(FileOf(model));

    public Mesh Load(string model)
    {
        if (meshes.TryGetValue(model, out var known))
            return known;
        if (!Has(model))
            throw new ZoneSourceException($"There is no model {model}");
        var mesh = ModelReader.Read(model, File.ReadAllBytes(FileOf(model))).Mesh!;
        meshes[model] = mesh;
        return mesh;
    }

    string FileOf(string model) => Path.Combine(modelFolder, model + ".glb");

    /// <summary>Returns the part of an outline above a height (side 1) or below it (side -1).</summary>
    static List<Vector3> Cut(List<Vector3> outline, float height, int side)
    {
        var kept = new List<Vector3>();
        for (var i = 0; i < outline.Count; i++)
        {
            var a = outline[i];
            var b = outline[(i + 1) % outline.Count];
            var from = (a.Y - height) * side;
            var to = (b.Y - height) * side;
            if (from >= 0)
                kept.Add(a);
            var crossesHeight = (from >= 0) != (to >= 0);
            if (crossesHeight)
                kept.Add(Vector3.Lerp(a, b, from / (from - to)));
        }
        return kept;
    }
}
