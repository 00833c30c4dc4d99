using System.Numerics;

namespace Builder.Models;

/// <summary>
/// Meshes the parts of an SDF model that have flat faces, with two triangles per quad. A grid would need ten times as many, and still bend
/// beams and crease walls. Skips faces that other parts hide.
/// </summary>
public sealed class Joinery
{
    /// <summary>Least visible area of a face in each level of detail, in grid cells. Smaller faces are skipped.</summary>
    static readonly float[] LeastCells = [1.5f, 10, 28];

    /// <summary>Distance in metres from the face, and from its edges, at which points are tested for visibility.</summary>
    const float Gap = 0.003f;

    /// <summary>Width in metres from which floors and lids are kept even if they are hidden: zones need them to find out what is inside a model.</summary>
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
        // Small faces first: they are mostly in front of large ones, whose hidden pixels then need not be drawn.
        _faces = [.. flat.AsParallel().AsOrdered().SelectMany(part => part.Shape.Faces!.Select(corners => Measure(part, corners))).AsSequential().OrderBy(face => face.Area)];
    }

    /// <summary>The round, cut and painted parts, which need the grid.</summary>
    public SdfModel Rest { get; }

    /// <summary>Adds the faces of a level of detail to the mesh of the other parts.</summary>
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
        // Floors and lids are kept even if they are hidden: zones need them to find out what is inside a model.
        if (face.IsLid && level == 0)
            return true;
        // Lit windows are visible from afar, so the last level uses the limit of the second one for them.
        var leastCells = LeastCells[face.Glows ? Math.Min(level, 1) : level];
        return face.SeenArea >= leastCells * _step * _step;
    }

    /// <summary>
    /// Tests a face at a grid of points, and skips those inside other parts. The ambient light of each vertex is the mean of the light at the
    /// other points, weighted by nearness.
    /// </summary>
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
        // Lids are large faces that look up or down, such as floors and roofs. The finest level keeps them even if they are hidden.
        var isLid = MathF.Abs(normal.Y) > 0.1f && MathF.Min(width, height) > LeastLid;
        return new([.. vertices], area, area * seen / (columns * rows), material.Glows, isLid);
    }

    sealed record Face(Vertex[] Corners, float Area, float SeenArea, bool Glows, bool IsLid);
}
