using System.Numerics;

namespace Builder.Models;

/// <summary>
/// A lock of hair: a flat band with a round back that follows its way and ends in a point. It is laid over the finished mesh, as a grid
/// would need to be far finer for clean edges.
/// </summary>
public sealed record Strand(Vector3[] Way, float Root, float Tip, PartMaterial PartMaterial)
{
    public int TriangleCount(int level) => Parts(level) is var (rings, around) ? rings.Length * around * 2 : 0;

    /// <summary>At which shares of its way it has a ring of corners, and how many. From afar it is a spindle.</summary>
    (float[] Rings, int Around) Parts(int level) => level switch
    {
        0 => (Even(Enumerable.Range(4, 5).First(count => count == 8 || Stray(Even(count)) < 0.0016f)), 6),
        1 => (Even(Enumerable.Range(2, 6).First(count => count == 7 || Stray(Even(count)) < 0.014f)), 3),
        _ => (Even(Enumerable.Range(3, 5).First(count => count == 7 || Stray(Even(count)) < 0.040f))[1..^1], 3),
    };

    static float[] Even(int count) => [.. Enumerable.Range(0, count).Select(i => i / (count - 1f))];

    /// <summary>How far the way lies from straight pieces between these shares of it, at most.</summary>
    float Stray(float[] rings)
    {
        var most = 0f;
        for (var i = 1; i < rings.Length; i++)
        {
            for (var part = 0.25f; part < 1; part += 0.25f)
            {
                most = MathF.Max(most, Vector3.Distance(At(float.Lerp(rings[i - 1], rings[i], part)), Vector3.Lerp(At(rings[i - 1]), At(rings[i]), part)));
            }
        }
        return most;
    }

    /// <param name="middle">of the head: a strand lies flat on it</param>
    public static ModelMesh Lay(ModelMesh mesh, IReadOnlyCollection<Strand> strands, Vector3 middle, Follow follow, int level)
    {
        if (strands.Count == 0)
            return mesh;
        var vertices = mesh.Vertices.ToList();
        var indices = new List<int>();
        foreach (var strand in strands)
        {
            strand.Add(vertices, indices, middle, follow, level);
        }
        return new([.. vertices], [.. mesh.Indices[..mesh.FirstGlowing], .. indices, .. mesh.Indices[mesh.FirstGlowing..]], mesh.FirstGlowing + indices.Count);
    }

    void Add(List<Vertex> vertices, List<int> indices, Vector3 middle, Follow follow, int level)
    {
        var (rings, around) = Parts(level);
        var first = vertices.Count;
        var light = PartMaterial.Linear;
        for (var i = 0; i <= rings.Length + 1; i++)
        {
            // Before the first ring and after the last one a point closes it.
            var part = i == 0 ? 0 : i > rings.Length ? 1 : rings[i - 1];
            var place = At(part);
            var ahead = Vector3.Normalize(At(MathF.Min(part + 0.06f, 1)) - At(MathF.Max(part - 0.06f, 0)));
            var outward = place - middle with { Y = MathF.Min(place.Y, middle.Y) };
            outward = Vector3.Normalize(outward - ahead * Vector3.Dot(outward, ahead));
            var across = Vector3.Cross(ahead, outward);
            var radius = float.Lerp(Root, Tip, MathF.Pow(part, 1.35f));
            var isEnd = i == 0 || i > rings.Length;
            // Dark at its root, where others lie over it.
            var shade = float.Lerp(0.66f, 1.06f, MathF.Min(part / 0.45f, 1));
            for (var j = 0; j < around; j++)
            {
                var (up, side) = MathF.SinCos(MathF.Tau * (j / (float)around + 0.25f));
                var point = isEnd ? place + ahead * radius * (i == 0 ? -0.7f : 1.1f) : place + (across * side * 1.14f + outward * up * 0.74f) * radius;
                var normal = isEnd ? Vector3.Normalize(outward + ahead * (i == 0 ? -1 : 1)) : Vector3.Normalize(across * side / 1.14f + outward * up / 0.74f);
                vertices.Add(new(point, normal, light * shade * (up > -0.1f ? 1 : level == 0 ? 0.55f : 0.85f), follow, PartMaterial.Alpha));
            }
        }
        for (var i = 0; i <= rings.Length; i++)
        {
            for (var j = 0; j < around; j++)
            {
                var a = first + i * around + j;
                var b = first + i * around + (j + 1) % around;
                if (i < rings.Length)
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
