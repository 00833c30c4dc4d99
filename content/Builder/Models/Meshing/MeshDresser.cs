using System.Numerics;

namespace Builder.Models;

/// <summary>Completes a <see cref="RoughMesh"/>: calculates its normals, colours, ambient light and bone weights from the SDF model.</summary>
/// <param name="softness">Distance in metres over which normals are averaged; 0 keeps edges sharp.</param>
public sealed class MeshDresser(SdfModel sdfModel, Skeleton? skeleton, float step, float softness)
{
    /// <summary>Cosine of the angle between two normals. At larger angles, an edge stays sharp.</summary>
    const float SmoothEdge = 0.92f;

    readonly Dictionary<int, Follow> _boneWeights = [];
    readonly Dictionary<int, float> _light = [];

    /// <summary>Returns the finished mesh. Triangles share vertices where material and normal match.</summary>
    public ModelMesh Dress(RoughMesh mesh)
    {
        MeasureNewPoints(mesh);
        var vertices = new List<Vertex>();
        var clusters = new Dictionary<(int Point, int Tone), List<int>>();
        var corners = new (int Point, int Tone, Vector3 Normal)[mesh.Triangles.Count * 3];
        Parallel.For(0, mesh.Triangles.Count, i => MeasureNormals(mesh, i, corners));

        var order = TriangleOrder.InPatches(mesh.Triangles).OrderBy(i => sdfModel.Materials[mesh.Triangles[i].Tone].Glows).ToArray();
        var indices = new List<int>(corners.Length);
        foreach (var triangle in order)
        {
            for (var i = triangle * 3; i < triangle * 3 + 3; i++)
            {
                indices.Add(GetOrAddVertex(corners[i]));
            }
        }
        var glowing = order.Count(i => sdfModel.Materials[mesh.Triangles[i].Tone].Glows);
        return new([.. vertices.Select(vertex => vertex with { Normal = Vector3.Normalize(vertex.Normal) })], [.. indices], FirstGlowing: (order.Length - glowing) * 3);

        int GetOrAddVertex((int Point, int Tone, Vector3 Normal) corner)
        {
            if (!clusters.TryGetValue((corner.Point, corner.Tone), out var cluster))
            {
                cluster = [];
                clusters.Add((corner.Point, corner.Tone), cluster);
            }
            foreach (var vertex in cluster)
            {
                // Normalizes the vertex's normal, which is still a sum of corner normals.
                if (Vector3.Dot(Vector3.Normalize(vertices[vertex].Normal), corner.Normal) > SmoothEdge)
                {
                    vertices[vertex] = vertices[vertex] with { Normal = vertices[vertex].Normal + corner.Normal };
                    return vertex;
                }
            }
            var added = vertices.Count;
            cluster.Add(added);
            var material = sdfModel.Materials[corner.Tone];
            var mirrored = material.IsMetal ? Lighting.Mirrored(corner.Normal) : 1;
            var colour = Lighting.Shade(material, _light[corner.Point]) * mirrored;
            // With a skeleton, the vertex alpha marks the material for the game's shader.
            var alpha = skeleton == null ? 1 : material.Alpha;
            vertices.Add(new(mesh.Points[corner.Point], corner.Normal, colour, _boneWeights[corner.Point], alpha));
            return added;
        }
    }

    /// <summary>Measures the normals slightly inside the corners of a triangle, so that sharp edges can stay sharp.</summary>
    void MeasureNormals(RoughMesh mesh, int index, (int, int, Vector3)[] corners)
    {
        var triangle = mesh.Triangles[index];
        var a = mesh.Points[triangle.A];
        var b = mesh.Points[triangle.B];
        var c = mesh.Points[triangle.C];
        var middle = (a + b + c) / 3;
        var face = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        Span<int> buffer = stackalloc int[sdfModel.Parts.Count];
        ReadOnlySpan<int> points = [triangle.A, triangle.B, triangle.C];
        for (var i = 0; i < 3; i++)
        {
            var point = mesh.Points[points[i]];
            var inward = middle - point;
            var length = inward.Length();
            var inset = point + inward * MathF.Min(0.4f, step * 0.45f / MathF.Max(length, 1e-6f));
            var parts = sdfModel.PartsNear(Bounds.Around(inset, new(step * 2 + softness)), buffer);
            var normal = SurfaceMesher.Slope(sdfModel, inset, MathF.Max(step * 0.12f, softness), parts);
            // Uses the triangle's normal instead of the SDF model's where the triangle cuts across a sharp edge.
            var isCut = softness == 0 && Vector3.Dot(normal, face) < 0.5f;
            corners[index * 3 + i] = (points[i], triangle.Tone, isCut ? face : normal);
        }
    }

    /// <summary>Calculates ambient light and bone weights once per point, for all levels of detail.</summary>
    void MeasureNewPoints(RoughMesh mesh)
    {
        var fresh = mesh.Triangles.SelectMany(triangle => (int[])[triangle.A, triangle.B, triangle.C]).Distinct().Where(i => !_boneWeights.ContainsKey(i)).ToArray();
        var light = Lighting.Measure(sdfModel, Array.ConvertAll(fresh, i => mesh.Points[i]), step);
        var follow = new Follow[fresh.Length];
        Parallel.For(0, fresh.Length, i => follow[i] = FollowOf(mesh.Points[fresh[i]]));
        for (var i = 0; i < fresh.Length; i++)
        {
            _boneWeights[fresh[i]] = follow[i];
            _light[fresh[i]] = light[i];
        }
    }

    Follow FollowOf(Vector3 point)
    {
        if (skeleton == null)
            return default;
        Span<int> buffer = stackalloc int[sdfModel.Parts.Count];
        var parts = sdfModel.PartsNear(Bounds.Around(point, new(step * 12)), buffer);
        var weights = new float[skeleton.Bones.Count];
        foreach (var i in parts)
        {
            var part = sdfModel.Parts[i];
            // Blends only nearby parts, so that a hand does not pull at a skirt.
            var closeness = MathF.Max(1e-6f, MathF.Exp(-MathF.Max(part.Shape.Distance(point), 0) / (step * 1.8f)) - 0.15f);
            part.SkinWeights(point, (bone, share) => weights[skeleton.IndexOf(bone)] += closeness * share);
        }
        return Pack(weights);
    }

    static Follow Pack(float[] weights)
    {
        var best = Enumerable.Range(0, weights.Length).OrderByDescending(i => weights[i]).Take(4).Where(i => weights[i] > 0).ToArray();
        var sum = best.Sum(i => weights[i]);
        uint bones = 0, packed = 0;
        // The strongest bone is calculated last and gets the rest, so the weights add up to 255.
        var left = 255;
        for (var i = best.Length - 1; i >= 0; i--)
        {
            var weight = i == 0 ? left : (int)(weights[best[i]] / sum * 255);
            left -= weight;
            bones |= (uint)best[i] << (i * 8);
            packed |= (uint)weight << (i * 8);
        }
        return new(bones, packed);
    }
}
