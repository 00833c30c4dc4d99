using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>The triangles of a wide mesh, sorted into a grid of chunks, so that the terrain beside and behind the camera is not drawn.</summary>
sealed unsafe class MeshChunks
{
    const int Across = 7, FewestTriangles = 500;
    const float LeastWidth = 30;

    readonly record struct Chunk(Bounds Bounds, int From, int Count);

    readonly List<Chunk> _chunks = [];

    public static bool AreWorthIt(Mesh mesh, int indexCount) =>
        !mesh.IsSkinned && indexCount >= FewestTriangles * 3 && Math.Min(mesh.Bounds.Size.X, mesh.Bounds.Size.Z) >= LeastWidth;

    /// <param name="indices">The submesh's indices, which the constructor sorts by chunk.</param>
    /// <param name="from">Position of <paramref name="indices"/> among all indices of the mesh.</param>
    public MeshChunks(Mesh mesh, Span<ushort> indices, int from)
    {
        var least = mesh.Bounds.Min;
        var scale = new Vector3(Across) / mesh.Bounds.Size;
        var squares = new List<ushort>?[Across * Across];
        for (var i = 0; i + 2 < indices.Length; i += 3)
        {
            var middle = (mesh.Vertices[indices[i]] + mesh.Vertices[indices[i + 1]] + mesh.Vertices[indices[i + 2]]) / 3;
            var square = (middle - least) * scale;
            var column = Math.Clamp((int)square.X, 0, Across - 1);
            var row = Math.Clamp((int)square.Z, 0, Across - 1);
            var triangles = squares[column * Across + row] ??= [];
            triangles.AddRange(indices.Slice(i, 3));
        }
        var done = 0;
        foreach (var square in squares)
        {
            if (square is null)
                continue;
            square.CopyTo(indices[done..]);
            var vertices = square.ConvertAll(index => mesh.Vertices[index]);
            _chunks.Add(new Chunk(Bounds.Around(CollectionsMarshal.AsSpan(vertices)), from + done, square.Count));
            done += square.Count;
        }
    }

    /// <summary>Draws the visible chunks in one call.</summary>
    /// <param name="toScreen">From the mesh's space to clip space.</param>
    public void Draw(in Matrix4x4 toScreen)
    {
        var frustum = new Frustum(toScreen);
        var counts = stackalloc uint[Across * Across];
        var starts = stackalloc void*[Across * Across];
        var runs = 0;
        var end = -1;
        foreach (var chunk in _chunks)
        {
            if (!frustum.Intersects(chunk.Bounds))
                continue;
            // Adjacent chunks become one run.
            if (chunk.From != end)
            {
                starts[runs] = (void*)(chunk.From * sizeof(ushort));
                counts[runs] = 0;
                runs++;
            }
            counts[runs - 1] += (uint)chunk.Count;
            end = chunk.From + chunk.Count;
        }
        if (runs > 0)
            Gl.MultiDrawElements(PrimitiveType.Triangles, counts, DrawElementsType.UnsignedShort, starts, (uint)runs);
    }
}
