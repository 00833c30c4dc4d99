using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Scrolls a <see cref="ScrollView"/> by whole cells of its grid.</summary>
public static class UIScrollViewExtension
{
    /// <summary>Returns the index of the cell that is nearest to the start of the view.</summary>
    public static int GetNearestBeginGridCellIndexForShow(this ScrollView scrollView)
    {
        if (!TryGet(scrollView, out var panel, out var grid))
            return 0;
        var content = scrollView.Bounds;
        if (content.IsEmpty)
            return 0;
        var center = panel.ClipOffset;
        if (scrollView.CanMoveHorizontally)
            return Nearest((center.X - panel.ViewSize.X / 2 - content.Min.X) / grid.CellWidth);
        return scrollView.CanMoveVertically ? Nearest((content.Max.Y - center.Y - panel.ViewSize.Y / 2) / grid.CellHeight) : 0;
    }

    /// <summary>Scrolls a cell as near to the start of the view as possible.</summary>
    /// <returns>index of the cell that is now at the start of the view</returns>
    public static int SetBeginGridCellForShow(this ScrollView scrollView, int beginCellIndex)
    {
        if (!TryGet(scrollView, out var panel, out var grid) || !panel.Clips)
            return 0;
        Vector3 step;
        float visibleCells;
        if (scrollView.CanMoveHorizontally)
        {
            step = new Vector3(-grid.CellWidth, 0, 0);
            visibleCells = panel.ViewSize.X / grid.CellWidth;
        }
        else if (scrollView.CanMoveVertically)
        {
            step = new Vector3(0, grid.CellHeight, 0);
            visibleCells = panel.ViewSize.Y / grid.CellHeight;
        }
        else
        {
            return 0;
        }
        var lastFirst = Math.Max(grid.ChildCount - Nearest(visibleCells), 0);
        var first = Math.Clamp(beginCellIndex, 0, lastFirst);
        scrollView.SetDragAmount(0, 0, updateScrollbars: false);
        scrollView.MoveRelative(step * first);
        scrollView.RestrictWithinBounds(instant: true);
        return first;
    }

    static int Nearest(float value) => (int)MathF.Round(value);

    static bool TryGet(ScrollView view, out Panel panel, out Grid grid)
    {
        panel = view.Panel!;
        grid = panel == null ? null! : panel.GetInChildren<Grid>(inactiveToo: true)!;
        return grid != null;
    }
}
