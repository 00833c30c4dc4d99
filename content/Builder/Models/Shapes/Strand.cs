using System.Numerics;

namespace Builder.Models;

/// <summary>A lock of hair, meshed separately because the model's grid is too coarse for clean edges.</summary>
/// <param name="Root">radius in metres at the beginning of the path</param>
/// <param name="Tip">radius in metres at its end</param>
public sealed record Strand(Vector3[] Way, float Root, float Tip, PartMaterial PartMaterial)
{
    public int TriangleCount(int level)
    {
        var (rings, around) = Parts(level);
        return rings.Length * around * 2;
    }

    /// <summary>Returns the positions of the cross-sections, 0 to 1, and the vertex count of each.</summary>
    (float[] Rings, int Around) Parts(int level) => level switch
    {
        0 => (FewestRings(least: 4, most: 8, stray: 0.0016f), 6),
        1 => (FewestRings(least: 2, most: 7, stray: 0.014f), 3),
        // From afar, the lock needs no cross-sections at its ends, only points.
        _ => (FewestRings(least: 3, most: 7, stray: 0.040f)[1..^1], 3),
    };

    /// <summary>Returns positions on the path, 0 to 1, for as few cross-sections as possible.</summary>
    /// <param name="stray">maximum distance in metres between mesh and path, unless the limit <paramref name="most"/> prevents it</param>
    float[] FewestRings(int least, int most, float stray)
    {
        for (var count = least; count < most; count++)
        {
            var rings = Even(count);
            if (Stray(rings) < stray)
                return rings;
        }
        return Even(most);
    }

    static float[] Even(int count) => [.. Enumerable.Range(0, count).Select(i => i / (count - 1f))];

    /// <summary>Returns how many metres a mesh with these cross-sections strays from the path.</summary>
    float Stray(float[] rings)
    {
        var most = 0f;
        for (var i = 1; i < rings.Length; i++)
        {
            for (var part = 0.25f; part < 1; part += 0.25f)
            {
                var onWay = At(float.Lerp(rings[i - 1], rings[i], part));
                var onPiece = Vector3.Lerp(At(rings[i - 1]), At(rings[i]), part);
                most = MathF.Max(most, Vector3.Distance(onWay, onPiece));
            }
        }
        return most;
    }

    /// <summary>Returns the mesh with locks of hair added.</summary>
    /// <param name="middleOfHead">centre of the head, around which the locks lie flat</param>
    public static ModelMesh Lay(ModelMesh mesh, IReadOnlyCollection<Strand> strands, Vector3 middleOfHead, Follow boneWeights, int level)
    {
        if (strands.Count == 0)
            return mesh;
        var vertices = mesh.Vertices.ToList();
        var indices = new List<int>();
        foreach (var strand in strands)
        {
            strand.Add(vertices, indices, middleOfHead, boneWeights, level);
        }
        var dull = mesh.Indices[..mesh.FirstGlowing];
        var glowing = mesh.Indices[mesh.FirstGlowing..];
        // The index list must end with the glowing triangles.
        return new([.. vertices], [.. dull, .. indices, .. glowing], mesh.FirstGlowing + indices.Count);
    }

    /// <summary>Adds the lock to the mesh as a flattened tube with pointed ends.</summary>
    void Add(List<Vertex> vertices, List<int> indices, Vector3 middleOfHead, Follow boneWeights, int level)
    {
        var (rings, around) = Parts(level);
        var first = vertices.Count;
        AddRing(0, end: -1);
        foreach (var part in rings)
            AddRing(part, end: 0);
        AddRing(1, end: 1);
        AddTriangles(indices, first, rings.Length, around);

        // Adds the vertices of a cross-section. end is -1 at the root, 1 at the tip.
        void AddRing(float part, int end)
        {
            var place = At(part);
            var ahead = Vector3.Normalize(At(MathF.Min(part + 0.06f, 1)) - At(MathF.Max(part - 0.06f, 0)));
            // Below the middle of the head, hair hangs down, so outward is horizontal there.
            var outward = place - (middleOfHead with { Y = MathF.Min(place.Y, middleOfHead.Y) });
            outward = Vector3.Normalize(outward - ahead * Vector3.Dot(outward, ahead));
            var across = Vector3.Cross(ahead, outward);
            var radius = float.Lerp(Root, Tip, MathF.Pow(part, 1.35f));
            // Dark at the root, where other locks lie over it.
            var light = PartMaterial.Linear * float.Lerp(0.66f, 1.06f, MathF.Min(part / 0.45f, 1));
            var underside = level == 0 ? 0.55f : 0.85f;
            for (var j = 0; j < around; j++)
            {
                var (up, side) = MathF.SinCos(MathF.Tau * (j / (float)around + 0.25f));
                var point = place + (across * side * 1.14f + outward * up * 0.74f) * radius;
                var normal = Vector3.Normalize(across * side / 1.14f + outward * up / 0.74f);
                if (end != 0)
                {
                    point = place + ahead * radius * (end < 0 ? -0.7f : 1.1f);
                    normal = Vector3.Normalize(outward + ahead * end);
                }
                vertices.Add(new(point, normal, light * (up > -0.1f ? 1 : underside), boneWeights, PartMaterial.Alpha));
            }
        }
    }

    /// <summary>Adds the triangles between neighbouring rings. The point at each end is a ring too.</summary>
    static void AddTriangles(List<int> indices, int first, int rings, int around)
    {
        for (var i = 0; i <= rings; i++)
        {
            for (var j = 0; j < around; j++)
            {
                var a = first + i * around + j;
                var b = first + i * around + (j + 1) % around;
                if (i < rings)
                    indices.AddRange([a, a + around, b + around]);
                if (i > 0)
                    indices.AddRange([a, b + around, b]);
            }
        }
    }

    Vector3 At(float part)
    {
        var place = part * (Way.Length - 1);
        var i = Math.Min((int)place, Way.Length - 2);
        return Vector3.Lerp(Way[i], Way[i + 1], place - i);
    }
}
