using System.Numerics;

namespace Engine;

/// <summary>Places children in cells of equal size, in child order or by <see cref="Order"/>. Inactive children take no cell by default.</summary>
public sealed class Grid : LayoutContainer
{
    readonly List<Transform> _placed = [];

    public float CellWidth { get; set; } = 100;
    public float CellHeight { get; set; } = 100;
    /// <summary>Cells in a row, or in a column when the grid <see cref="FillsColumns"/>; 0 for a single endless line.</summary>
    public int MaxPerLine { get; set; }
    /// <summary>Whether a row gets as many cells as the list around the grid has room for.</summary>
    public bool FitsList { get; set; }
    /// <summary>
    /// Whether the cells of a row are widened to fill the list around the grid. Not together with <see cref="FitsList"/>, which needs the cells' own
    /// width.
    /// </summary>
    public bool WidensCells { get; set; }
    /// <summary>Whether cells are filled column by column, not row by row.</summary>
    public bool FillsColumns { get; set; }
    /// <summary>The point of the block of cells that lies at the grid's origin.</summary>
    public Pivot Pivot { get; set; } = Pivot.TopLeft;
    public bool HiddenTakeCells { get; set; }
    public Comparison<Transform>? Order { get; set; }

    public int ChildCount => Transform.ChildCount;
    /// <summary>A child by its index, inactive ones included; null if there is none.</summary>
    public Transform? ChildAt(int index) => (uint)index < (uint)Transform.ChildCount ? Transform.Children[index] : null;

    /// <summary>The children that have a cell, in the order of the cells.</summary>
    public void GetChildList(List<Transform> into)
    {
        var children = Transform.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (HiddenTakeCells || children[i].Object.Active)
                into.Add(children[i]);
        }
        if (Order is null)
            return;
        // Uses an insertion sort, which keeps the order of equal children. List.Sort is not stable.
        for (var i = 1; i < into.Count; i++)
        {
            var item = into[i];
            var at = i;
            for (; at > 0 && Order(into[at - 1], item) > 0; at--)
                into[at] = into[at - 1];
            into[at] = item;
        }
    }

    public override void Reposition()
    {
        if ((FitsList || WidensCells) && Transform.GetInParents<Panel>() is { Clips: true } list)
        {
            // Only one of the two is set: either the number of cells or their width follows the list.
            if (FitsList)
                MaxPerLine = Math.Max(1, (int)(list.ClipSize.X / CellWidth));
            if (WidensCells)
                CellWidth = list.ClipSize.X / MaxPerLine;
        }
        _placed.Clear();
        GetChildList(_placed);
        var perLine = MaxPerLine > 0 ? MaxPerLine : Math.Max(_placed.Count, 1);
        int longest = Math.Min(perLine, _placed.Count), lines = (_placed.Count + perLine - 1) / perLine;
        var (columns, rows) = FillsColumns ? (lines, longest) : (longest, lines);
        var share = Pivot.Share();
        // Children lie at the centres of their cells, and the pivot counts between the centres of the outermost cells.
        var startX = -share.X * Math.Max(columns - 1, 0) * CellWidth;
        var startY = (1 - share.Y) * Math.Max(rows - 1, 0) * CellHeight;
        for (var i = 0; i < _placed.Count; i++)
        {
            var (column, row) = FillsColumns ? (i / perLine, i % perLine) : (i % perLine, i / perLine);
            _placed[i].LocalPosition = new Vector3(startX + column * CellWidth, startY - row * CellHeight, _placed[i].LocalPosition.Z);
        }
        _placed.Clear();
    }
}
