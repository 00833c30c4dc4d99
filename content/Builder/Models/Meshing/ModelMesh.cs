namespace Builder.Models;

/// <summary>A finished mesh; the triangles from <paramref name="FirstGlowing"/> on ignore light and shade.</summary>
public sealed record ModelMesh(Vertex[] Vertices, int[] Indices, int FirstGlowing)
{
    public int TriangleCount => Indices.Length / 3;
}
