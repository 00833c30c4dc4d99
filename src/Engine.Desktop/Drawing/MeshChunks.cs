using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>The triangles of a wide mesh, sorted into squares: most of the land that the camera stands on lies beside and behind it.</summary>
sealed unsafe class MeshChunks
{
    const int Across = 7, FewestTriangles = 500;
    const float LeastWidth = 30;

    readonly record struct Patch(Bounds Box, int From, int Count);

    readonly List<Patch> _patches = [];

    public static bool AreWorthIt(Mesh mesh, int corners) =>
        !mesh.IsSkinned && corners >= FewestTriangles * 3 && Math.Min(mesh.Bounds.Size.X, mesh.Bounds.Size.Z) >= LeastWidth;

    /// <param name="corners">They are put in the order of the squares.</param>
    /// <param name="from">Where they begin among all corners of the mesh.</param>
    public MeshChunks(Mesh mesh, Span<ushort> corners, int from)
    {
        var least = mesh.Bounds.Min;
        var scale = new Vector3(Across) / mesh.Bounds.Size;
        var squares = new List<ushort>?[Across * Across];
        for (var i = 0; i + 2 < corners.Length; i += 3)
        {
            var at = ((mesh.Vertices[corners[i]] + mesh.Vertices[corners[i + 1]] + mesh.Vertices[corners[i + 2]]) / 3 - least) * scale;
            (squares[Math.Clamp((int)at.X, 0, Across - 1) * Across + Math.Clamp((int)at.Z, 0, Across - 1)] ??= []).AddRange(corners.Slice(i, 3));
        }
        var done = 0;
        foreach (var square in squares)
        {
            if (square is null)
                continue;
            square.CopyTo(corners[done..]);
            _patches.Add(new Patch(Bounds.Around(CollectionsMarshal.AsSpan(square.ConvertAll(corner => mesh.Vertices[corner]))), from + done, square.Count));
            done += square.Count;
        }
    }

    /// <summary>Draws the squares in sight, in one call.</summary>
    /// <param name="toScreen">From the mesh's own space.</param>
    public void Draw(in Matrix4x4 toScreen)
    {
        var sight = new Frustum(toScreen);
        var counts = stackalloc uint[Across * Across];
        var starts = stackalloc void*[Across * Across];
        var runs = 0;
        var end = -1;
        foreach (var patch in _patches)
        {
            if (!sight.Intersects(patch.Box))
                continue;
            if (patch.From != end)
            {
                starts[runs] = (void*)(patch.From * sizeof(ushort));
                counts[runs++] = 0;
            }
            counts[runs - 1] += (uint)patch.Count;
            end = patch.From + patch.Count;
        }
        if (runs > 0)
            Gl.MultiDrawElements(PrimitiveType.Triangles, counts, DrawElementsType.UnsignedShort, starts, (uint)runs);
    }
}
