using System.Numerics;
using Engine;

namespace Builder.Zones;

/// <summary>What of the models stands in a walker's way: all between the knees and the chest. One walks through gates and below branches.</summary>
sealed class Footprints(string modelFolder)
{
    const float Knee = 0.35f, Chest = 1.2f;

    readonly Dictionary<string, Mesh> meshes = [];

    /// <summary>The outlines that a model covers, seen from above.</summary>
    public IEnumerable<Vector2[]> Of(Placement placement)
    {
        var mesh = Load(placement.Model);
        var points = Array.ConvertAll(mesh.Vertices, vertex => Vector3.Transform(vertex, placement.Matrix));
        foreach (var corners in mesh.Submeshes)
        {
            for (int i = 0; i + 2 < corners.Length; i += 3)
            {
                var outline = Cut([points[corners[i]], points[corners[i + 1]], points[corners[i + 2]]], placement.Place.Y + Knee, 1);
                outline = Cut(outline, placement.Place.Y + Chest, -1);
                if (outline.Count > 0)
                    yield return [.. outline.Select(point => new Vector2(point.X, point.Z))];
            }
        }
    }

    public Mesh Load(string model)
    {
        if (meshes.TryGetValue(model, out var mesh))
            return mesh;
        string file = Path.Combine(modelFolder, model + ".glb");
        if (!File.Exists(file))
            throw new ZoneSourceException($"There is no model {model}");
        return meshes[model] = ModelReader.Read(model, File.ReadAllBytes(file)).Mesh!;
    }

    /// <summary>What of an outline lies above the height, or below it.</summary>
    static List<Vector3> Cut(List<Vector3> outline, float height, int side)
    {
        var kept = new List<Vector3>();
        for (int i = 0; i < outline.Count; i++)
        {
            Vector3 a = outline[i], b = outline[(i + 1) % outline.Count];
            float from = (a.Y - height) * side, to = (b.Y - height) * side;
            if (from >= 0)
                kept.Add(a);
            if (from >= 0 != to >= 0)
                kept.Add(Vector3.Lerp(a, b, from / (from - to)));
        }
        return kept;
    }
}
