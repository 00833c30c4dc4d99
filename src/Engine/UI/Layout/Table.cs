using System.Numerics;

namespace Engine;

/// <summary>Stacks children of different sizes, each at the upper left of its cell: rows take the height of their highest child, columns the width of their widest.</summary>
public sealed class Table : LayoutContainer
{
    readonly List<(Transform Child, UIBounds Bounds)> _placed = [];
    readonly List<float> _widths = [], _heights = [];

    /// <summary>Children per row; 0 for all of them.</summary>
    public int Columns { get; set; } = 1;
    /// <summary>Space on each side of a child, in canvas units.</summary>
    public Vector2 Padding { get; set; }
    /// <summary>Width and height of all cells, padding included, after the last <see cref="Reposition"/>.</summary>
    public Vector2 Size { get; private set; }

    public override void Reposition()
    {
        Measure();
        var columns = _widths.Count;
        float x = 0, y = 0;
        for (var i = 0; i < _placed.Count; i++)
        {
            var (child, bounds) = _placed[i];
            int column = i % columns, row = i / columns;
            if (column == 0 && i > 0)
            {
                x = 0;
                y += _heights[row - 1] + Padding.Y * 2;
            }
            var at = child.LocalPosition;
            var (minX, maxY) = bounds.IsEmpty ? (at.X, at.Y) : (bounds.Min.X, bounds.Max.Y);
            child.LocalPosition = new Vector3(at.X + x + Padding.X - minX, at.Y - y - Padding.Y - maxY, at.Z);
            x += _widths[column] + Padding.X * 2;
        }
        _placed.Clear();
    }

    void Measure()
    {
        _placed.Clear();
        _widths.Clear();
        _heights.Clear();
        var children = Transform.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].Object.Active)
                _placed.Add((children[i], UIBounds.Of(children[i], Transform)));
        }
        var columns = Columns > 0 ? Columns : Math.Max(_placed.Count, 1);
        for (var i = 0; i < columns; i++)
            _widths.Add(0);
        for (var i = 0; i < _placed.Count; i++)
        {
            var size = _placed[i].Bounds.Size;
            if (i % columns == 0)
                _heights.Add(0);
            _widths[i % columns] = Math.Max(_widths[i % columns], size.X);
            _heights[i / columns] = Math.Max(_heights[i / columns], size.Y);
        }
        var total = Vector2.Zero;
        foreach (var width in _widths)
            total.X += width + Padding.X * 2;
        foreach (var height in _heights)
            total.Y += height + Padding.Y * 2;
        Size = _placed.Count == 0 ? Vector2.Zero : total;
    }
}
