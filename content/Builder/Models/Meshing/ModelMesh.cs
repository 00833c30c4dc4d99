namespace Builder.Models;

/// <summary>A finished mesh. The triangles from the index <paramref name="FirstGlowing"/> on ignore light and shadow.</summary>
public sealed record ModelMesh(Vertex[] Vertices, int[] Indices, int FirstGlowing)
{
    public int TriangleCount => Indices.Length / 3;
}
