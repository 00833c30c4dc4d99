using System.Numerics;

namespace Engine;

/// <summary>
/// Triangles with their vertices. A triangle's front is the side from which its vertices run clockwise. Code that changes
/// or replaces the arrays must call <see cref="Changed"/>, so that the window sends them to the graphics card again.
/// </summary>
public sealed class Mesh(string name = "") : Asset
{
    int[][] _submeshes = [[]];
    TriangleBvh? _tree;

    public override string Name { get; set; } = name;
    public Vector3[] Vertices { get; set; } = [];
    public Vector3[] Normals { get; set; } = [];
    public Vector4[] Tangents { get; set; } = [];
    public Vector2[] Uv { get; set; } = [];
    public Color[] Colors { get; set; } = [];
    public BoneWeight[] Weights { get; set; } = [];
    /// <summary>For each bone, the matrix from the mesh into the bone's space, in the pose in which the mesh was modelled.</summary>
    public Matrix4x4[] BindPoses { get; set; } = [];
    public Bounds Bounds { get; set; }
    public int Version { get; private set; }

    /// <summary>The vertex indices of all triangles, for a mesh with one material.</summary>
    public int[] Triangles { get => _submeshes[0]; set => _submeshes = [value]; }

    /// <summary>The vertex indices of the triangles for each of the renderer's materials.</summary>
    public int[][] Submeshes { get => _submeshes; set => _submeshes = value.Length > 0 ? value : [[]]; }

    public bool IsSkinned => Weights.Length > 0;

    /// <summary>The search tree for ray casts, built at the first ray cast.</summary>
    internal TriangleBvh Tree => _tree ??= new TriangleBvh(this);

    public void Changed()
    {
        Version++;
        _tree = null;
    }

    public void Clear()
    {
        Vertices = [];
        Normals = [];
        Tangents = [];
        Uv = [];
        Colors = [];
        Weights = [];
        _submeshes = [[]];
        Bounds = default;
        Changed();
    }

    public void RecalculateBounds() => Bounds = Bounds.Around(Vertices);

    /// <summary>Sets each vertex's normal to the average of its triangles' normals, weighted by their area.</summary>
    public void RecalculateNormals()
    {
        if (Normals.Length != Vertices.Length)
            Normals = new Vector3[Vertices.Length];
        else
            Array.Clear(Normals);
        foreach (var corners in _submeshes)
        {
            for (var i = 0; i + 2 < corners.Length; i += 3)
            {
                var a = corners[i];
                var b = corners[i + 1];
                var c = corners[i + 2];
                var normal = Vector3.Cross(Vertices[b] - Vertices[a], Vertices[c] - Vertices[a]);
                Normals[a] += normal;
                Normals[b] += normal;
                Normals[c] += normal;
            }
        }
        for (var i = 0; i < Normals.Length; i++)
        {
            var length = Normals[i].Length();
            Normals[i] = length > 1e-12f ? Normals[i] / length : Vector3.UnitY;
        }
        Changed();
    }
}
