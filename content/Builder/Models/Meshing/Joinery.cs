using System.Numerics;

namespace Builder.Models;

/// <summary>Creates triangles for the flat faces of an SDF model. <see cref="SurfaceMesher"/> would need many more.</summary>
public sealed class Joinery
{
    /// <summary>Minimum visible area of a face in grid cells, for each level of detail.</summary>
    static readonly float[] LeastCells = [1.5f, 10, 28];

    /// <summary>Distance in metres from a face to the points where its visibility and light are sampled.</summary>
    const float Gap = 0.003f;

    /// <summary>Minimum width in metres of the hidden floors and roofs that level 0 keeps.</summary>
    const float LeastLid = 0.5f;

    readonly SdfModel _whole;
    readonly float _step;
    readonly Face[] _faces;

    public Joinery(SdfModel whole, float step)
    {
        _whole = whole;
        _step = step;
        var flat = whole.Parts.Where(part => part.Shape.Faces != null && !whole.IsPainted(part)).ToArray();
        Rest = whole.Without(flat);
        // Puts small faces first in the mesh, to reduce overdraw: they often hide parts of large ones.
        _faces = [.. flat.AsParallel().AsOrdered().SelectMany(part => part.Shape.Faces!.Select(corners => Measure(part, corners)))
            .AsSequential().OrderBy(face => face.Area)];
    }

    /// <summary>The parts that <see cref="SurfaceMesher"/> has to mesh, such as painted or round ones.</summary>
    public SdfModel Rest { get; }

    /// <summary>Adds the flat faces to the mesh of <see cref="Rest"/>.</summary>
    public ModelMesh AddTo(ModelMesh rest, int level)
    {
        List<Vertex> vertices = [.. rest.Vertices];
        List<int> plain = [.. rest.Indices[..rest.FirstGlowing]];
        List<int> glowing = [.. rest.Indices[rest.FirstGlowing..]];
        foreach (var face in _faces.Where(face => IsInLevel(face, level)))
        {
            var indices = face.Glows ? glowing : plain;
            for (var corner = 2; corner < face.Corners.Length; corner++)
            {
                indices.AddRange([vertices.Count, vertices.Count + corner - 1, vertices.Count + corner]);
            }
            vertices.AddRange(face.Corners);
        }
        return new([.. vertices], [.. plain, .. glowing], plain.Count);
    }

    bool IsInLevel(Face face, int level)
    {
        // Keeps large floors and roofs even if hidden: WalkObstacles finds the ground with them.
        if (face.IsLid && level == 0)
            return true;
        // Level 2 keeps the glowing faces of level 1, because they are visible from afar.
        var leastCells = LeastCells[face.Glows ? Math.Min(level, 1) : level];
        return face.SeenArea >= leastCells * _step * _step;
    }

    /// <summary>Creates a face, and measures its visible area and ambient light at a grid of points.</summary>
    Face Measure(Part part, Vector3[] corners)
    {
        var normal = Vector3.Normalize(Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]));
        // A triangle uses its first corner again as the fourth.
        var last = corners[3 % corners.Length];
        var width = Vector3.Distance(corners[0], corners[1]);
        var height = Vector3.Distance(corners[1], corners[2]);
        var columns = (int)(width / _step / 2) + 3;
        var rows = (int)(height / _step / 2) + 3;
        var others = _whole.Parts.Where(other => other != part && other.Shape.Bounds.Grow(Gap * 2).Touches(part.Shape.Bounds)).ToArray();
        var light = Vector4.Zero;
        var weights = Vector4.Zero;
        var seen = 0;
        for (var i = 0; i < columns * rows; i++)
        {
            var u = float.Lerp(Gap / width, 1 - Gap / width, i % columns / (columns - 1f));
            var v = float.Lerp(Gap / height, 1 - Gap / height, i / columns / (rows - 1f));
            var point = Vector3.Lerp(Vector3.Lerp(corners[0], corners[1], u), Vector3.Lerp(last, corners[2], u), v) + normal * Gap;
            if (Array.Exists(others, other => other.Shape.Distance(point) < 0))
                continue;
            var nearness = new Vector4((1 - u) * (1 - v), u * (1 - v), u * v, (1 - u) * v) + new Vector4(0.01f);
            light += nearness * Lighting.Measure(_whole, point, _step, normal);
            weights += nearness;
            seen++;
        }
        var open = seen == 0 ? Vector4.Zero : light / weights;
        var material = part.PartMaterial;
        var mirrored = material.IsMetal ? Lighting.Mirrored(normal) : 1;
        var vertices = corners.Select((point, i) => new Vertex(point, normal, Lighting.Shade(material, open[i]) * mirrored, default));
        var area = width * height;
        // A lid is a large floor or roof.
        var isLid = MathF.Abs(normal.Y) > 0.1f && MathF.Min(width, height) > LeastLid;
        return new([.. vertices], area, area * seen / (columns * rows), material.Glows, isLid);
    }

    sealed record Face(Vertex[] Corners, float Area, float SeenArea, bool Glows, bool IsLid);
}
