using System.Numerics;

namespace Engine;

/// <summary>
/// "grid": cell="300x110", line = cells per line. With "fit" for the cell's width, or for line, it follows the width of the list around it.
/// The children get their cells when the window is created.
/// </summary>
sealed class GridElement : UITemplateElement
{
    private protected override bool Knows(string attribute) => attribute is "cell" or "line";

    private protected override Component Fill(TemplateBuild build, TemplateNode node, UILayoutNode item)
    {
        var grid = item.Object.AddComponent<Grid>();
        var cell = (node.Get("cell") ?? throw node.Error("a grid needs its cell, such as 300x110")).Split('x');
        if (cell.Length != 2)
            throw node.Error("cell is a width and a height, such as 300x110");
        // cell="fitx110" widens the cells to fill the list; line="fit" puts as many cells into a row as the list has room for.
        grid.WidensCells = cell[0] == "fit";
        grid.CellWidth = grid.WidensCells ? 0 : SizeOf(node, "cell", cell[0]);
        grid.CellHeight = SizeOf(node, "cell", cell[1]);
        grid.FitsList = node.Get("line") == "fit";
        var isCentred = grid.FitsList || grid.WidensCells;
        if (isCentred)
            grid.Pivot = Pivot.Top;
        if (!grid.FitsList)
            grid.MaxPerLine = (int)(Number(node, "line") ?? 0);
        item.FillsByDefault = true;
        item.ObjectAt = isCentred ? Pivot.Top : Pivot.TopLeft;
        item.Placed = size =>
        {
            // Moves the grid's origin from the item's centre to the centre of the first cell, or of the whole first row if it is centred.
            item.Object.Transform.LocalPosition += new Vector3(isCentred ? 0 : (grid.CellWidth - size.X) / 2, (size.Y - grid.CellHeight) / 2, 0);
            // Cells with "fit" for their width have no width yet. Code adds the children of such a grid later.
            foreach (var child in item.Children)
                child.Arrange(child.Measure(new Vector2(grid.CellWidth, grid.CellHeight)), Vector2.Zero);
            // Removes the children from the layout, which would move them again.
            item.Children.Clear();
            grid.Reposition();
        };
        return grid;
    }
}
