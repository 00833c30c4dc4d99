using System.Numerics;

namespace Builder.Models;

/// <summary>Corner points and triangles, each triangle with the tone it shows; no normals yet.</summary>
public sealed record RoughMesh(Vector3[] Points, List<Triangle> Triangles);
