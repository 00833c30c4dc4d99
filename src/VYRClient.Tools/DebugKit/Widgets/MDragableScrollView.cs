using Engine;

namespace Dowlit;

/// <summary>A list of equally high rows that scrolls by dragging. Draws only the rows in view.</summary>
public abstract class MDragableScrollView(float itemHeight, GuiStyle? style, Color color)
{
    public readonly float itemHeight = itemHeight;

    readonly MDragScroll _drag = new();
    float _scrollViewHeight;
    Rect _scrollViewRect;

    public bool isDrag => _drag.IsDrag;
    public float scrollPosition => _drag.Position.Y;

    protected abstract int Count { get; }
    protected bool IsPointerInside => Gui.IsOver(_scrollViewRect);

    public virtual void GotoEndOfScroll() => _drag.Position.Y = itemHeight * Count;

    /// <summary>Limits the scroll position to the end of the list.</summary>
    public virtual void SetScrollViewPosition() => _drag.Position.Y = Math.Min(_drag.Position.Y, Math.Max(0, Count * itemHeight - _scrollViewHeight));

    [PublicAPI] public void ResetScrollViewHeight() => _scrollViewHeight = 0;

    public void DrawGUI()
    {
        Gui.BackgroundColor = color;
        // The view's height is only known once it has been drawn.
        var isMeasured = _scrollViewHeight > 1;
        if (isMeasured)
            SetScrollViewPosition();
        using (GuiLayout.ScrollView(ref _drag.Position, style))
        {
            if (isMeasured)
                DrawScrollViewInside();
            else
                GuiLayout.Space(Count * itemHeight);
        }
        _scrollViewRect = GuiLayout.LastRect;
        _scrollViewHeight = _scrollViewRect.Height - (style is null ? 0 : style.Padding.Top + style.Padding.Bottom);
        checkDrag();
    }

    public void checkDrag() => _drag.Check(_scrollViewRect);

    protected abstract void DrawRow(int index);

    protected virtual void DrawScrollViewInside()
    {
        var first = Math.Min(Count, (int)(scrollPosition / itemHeight));
        var lastInView = first + MathF.Ceiling(_scrollViewHeight / itemHeight);
        var next = first;
        GuiLayout.Space(first * itemHeight);
        // Reads Count again for each row, because drawing a row may change it.
        while (next < Count && next <= lastInView)
        {
            using (GuiLayout.Column(height: itemHeight))
                DrawRow(next);
            next++;
        }
        GuiLayout.Space(Math.Max(0, Count - next) * itemHeight);
    }
}
