/*
 * Maps world positions to indices in a flat array of cells, with x varying fastest and the grid's
 * y running along world Z. Position and box lookups both go through CellAt, which clamps to the
 * border. Box lookups share one reused list.
 */
using System.Numerics;

namespace VYRClient;

/// <summary>Finds the cells at a position. Outside the map, returns the nearest cells.</summary>
public class StreamingGrid<T>
{
    readonly T[] streamingArray = [];
    readonly int gridSize = 100, countX, countY;
    readonly Vector3 zeroOffset;
    readonly List<int> tempIndexList = [];

    public StreamingGrid(T[]? cells, int size, int columns, Vector3 origin)
    {
        // Without cells the counts stay 0, so each position gives index 0, which GetGrid can't
        // read.
        if (cells is null)
            return;
        streamingArray = cells;
        gridSize = size;
        countX = columns;
        // Integer division leaves out an incomplete last row: 11 cells in 4 columns give 2 rows.
        countY = cells.Length / columns;
        zeroOffset = -origin;
    }

    public int ValidGridX(int x) => Math.Max(0, Math.Min(x, countX - 1));
    public int ValidGridY(int y) => Math.Max(0, Math.Min(y, countY - 1));

    public int GetGridIndex(Vector3 position)
    {
        var (x, y) = CellAt(position);
        return x + countX * y;
    }

    [PublicAPI] public T GetGrid(int index) => streamingArray[index];
    [PublicAPI] public T GetGrid(Vector3 position) => GetGrid(GetGridIndex(position));

    [PublicAPI] public int[] GetGridIndexs(Vector3 position, float halfSize) => GetGridIndexs(position, new Vector3(halfSize));
    /// <summary>
    /// Copies the shared list, so the result outlives the next call.
    /// </summary>
    [PublicAPI] public int[] GetGridIndexs(Vector3 position, Vector3 halfSize) => [.. Around(position, halfSize)];
    [PublicAPI] public T[] GetGrids(Vector3 position, Vector3 halfSize) => [.. Around(position, halfSize).Select(GetGrid)];

    /// <summary>Returns the indices of the cells that a box touches. The next call overwrites them.</summary>
    public List<int> Around(Vector3 position, Vector3 halfSize)
    {
        var low = CellAt(position - halfSize);
        var high = CellAt(position + halfSize);
        tempIndexList.Clear();
        for (var x = low.X; x <= high.X; x++)
        {
            for (var y = low.Y; y <= high.Y; y++)
                tempIndexList.Add(x + countX * y);
        }
        return tempIndexList;
    }

    (int X, int Y) CellAt(Vector3 position)
    {
        var fromOrigin = position + zeroOffset;
        // The cast comes before the division: with gridSize 100, 255.7 becomes 255, then cell 2.
        return (ValidGridX((int)fromOrigin.X / gridSize), ValidGridY((int)fromOrigin.Z / gridSize));
    }
}
