using System.Numerics;
using Engine;

namespace VYRClient;

public static class MeshGrid
{
    /// <summary>Creates a flat grid of square cells with its first vertex at the origin.</summary>
    [PublicAPI]
    public static Mesh Generate(int xCells, int zCells, float cellSize)
    {
        var row = xCells + 1;
        Vector2[] corners = [.. Enumerable.Range(0, row * (zCells + 1)).Select(k => new Vector2(k % row, k / row))];
        var mesh = new Mesh("Procedural Grid")
        {
            Vertices = Array.ConvertAll(corners, corner => new Vector3(corner.X, 0, corner.Y) * cellSize),
            Uv = Array.ConvertAll(corners, corner => corner / new Vector2(xCells, zCells)),
            Tangents = Array.ConvertAll(corners, _ => new Vector4(1, 0, 0, -1)),
            // Two triangles for each cell. v is the index of the cell's first vertex.
            Triangles = [.. Enumerable.Range(0, xCells * zCells).Select(cell => cell / xCells * row + cell % xCells)
                .SelectMany(v => new[] { v, v + row, v + 1, v + 1, v + row, v + row + 1 })],
        };
        mesh.RecalculateBounds();
        mesh.RecalculateNormals();
        return mesh;
    }
}
