namespace Builder.Models;

/// <summary>A finished mesh. From position <paramref name="FirstGlowing"/> of <paramref name="Indices"/> on, the triangles glow, even in shadow.</summary>
public sealed record ModelMesh(Vertex[] Vertices, int[] Indices, int FirstGlowing)
{
    public int TriangleCount => Indices.Length / 3;
}
