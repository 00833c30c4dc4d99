using System.Numerics;

namespace Builder.Models;

/// <summary>A mesh without normals. Each triangle has the index of its material.</summary>
public sealed record RoughMesh(Vector3[] Points, List<Triangle> Triangles);
