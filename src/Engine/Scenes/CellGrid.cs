using System.Numerics;

namespace Engine;

/// <summary>Square cells over an area, numbered row by row from the corner with the smallest x and z. The last column and row may extend beyond the area.</summary>
public readonly record struct CellGrid(Bounds Area, int Size)
{
    public int Columns => (int)MathF.Ceiling(Area.Size.X / Size);
    public int Rows => (int)MathF.Ceiling(Area.Size.Z / Size);

    public Bounds[] Boxes()
    {
        var boxes = new Bounds[Columns * Rows];
        for (var cell = 0; cell < boxes.Length; cell++)
        {
            var min = Area.Min + new Vector3(cell % Columns, 0, cell / Columns) * Size;
            boxes[cell] = Bounds.FromMinMax(min, min + new Vector3(Size, Area.Size.Y, Size));
        }
        return boxes;
    }

    /// <summary>Returns the cell that contains a position, whatever its height, or -1. The border between two cells belongs to the one with the smaller coordinates.</summary>
    public static int Find(Bounds[] boxes, Vector3 place) =>
        Array.FindIndex(boxes, box => place.X > box.Min.X && place.X <= box.Max.X && place.Z > box.Min.Z && place.Z <= box.Max.Z);
}
