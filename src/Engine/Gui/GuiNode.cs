using System.Numerics;

namespace Engine;

enum GuiNodeKind { Control, Slider, Row, Column, Scroll }

/// <summary>
/// A control or group of a layout. Nodes are reused in the next frame, so that a control knows its area when it takes input. Axis 0 is horizontal, 1
/// vertical.
/// </summary>
sealed class GuiNode
{
    /// <summary>The least width to which a text is cut when space is short.</summary>
    const float NarrowestText = 120;

    readonly List<GuiNode> _children = [];
    int _count;
    Vector2 _least = default, _wanted = default, _most = default, _stretch = default, _corner = default, _size = default;

    public GuiNodeKind Kind;
    public GuiStyle? Style, Thumb;
    public GuiContent Content;
    public GuiSpan Width, Height;
    public GuiState State;
    public Color Color, BackgroundColor;
    public bool Enabled;
    public int Caret, UsedInFrame;
    public float Share, ContentHeight;
    /// <summary>The requested offset of a scroll view, and the one that its content allowed.</summary>
    public Vector2 RequestedScroll, AllowedScroll;

    public Rect Area => new(_corner.X, _corner.Y, _size.X, _size.Y);
    public Rect Inner => new(_corner.X + Padding.Left, _corner.Y + Padding.Top, _size.X - Sum(Padding, 0), _size.Y - Sum(Padding, 1));
    public GuiNode? Last => _count == 0 ? null : _children[_count - 1];

    Edges Padding => Style?.Padding ?? default;
    Edges Margin => Style?.Margin ?? default;
    bool IsGroup => Kind >= GuiNodeKind.Row;
    int MainAxis => Kind == GuiNodeKind.Row ? 0 : 1;

    public GuiNode NextChild()
    {
        if (_count == _children.Count)
            _children.Add(new GuiNode());
        _count++;
        return _children[_count - 1];
    }

    public GuiNode Set(GuiNodeKind kind, GuiStyle? style, GuiContent content, GuiSpan width, GuiSpan height)
    {
        Kind = kind;
        Style = style;
        Content = content;
        Width = width;
        Height = height;
        State = GuiState.None;
        Caret = -1;
        _count = 0;
        Color = Gui.Color;
        BackgroundColor = Gui.BackgroundColor;
        Enabled = Gui.Enabled;
        return this;
    }

    /// <summary>Arranges widths (axis 0) first: the height of a text that wraps depends on them.</summary>
    public void LayOut(Rect area)
    {
        Measure(axis: 0);
        Arrange(axis: 0, area.X, area.Width);
        Measure(axis: 1);
        Arrange(axis: 1, area.Y, area.Height);
    }

    public void Paint()
    {
        Gui.Color = Color;
        Gui.BackgroundColor = BackgroundColor;
        Gui.Enabled = Enabled;
        if (Kind == GuiNodeKind.Slider)
            Gui.PaintSlider(Area, Share, axis: 0, Style!, Thumb!);
        else
            Style?.Paint(Area, Content, State, Caret);
        if (Kind == GuiNodeKind.Scroll)
        {
            Gui.PaintScrollbar(Inner, AllowedScroll.Y, ContentHeight);
            Gui.PushClip(Gui.WithoutScrollbar(Inner, ContentHeight));
        }
        for (var i = 0; i < _count; i++)
        {
            var child = _children[i];
            if (Kind != GuiNodeKind.Scroll || (child.Area.Bottom > Area.Y && child.Area.Y < Area.Bottom))
                child.Paint();
        }
        if (Kind == GuiNodeKind.Scroll)
            Gui.PopClip();
    }

    void Measure(int axis)
    {
        float least = 0, wanted = 0, stretch = 0;
        for (var i = 0; i < _count; i++)
        {
            var child = _children[i];
            child.Measure(axis);
            var margin = Sum(child.Margin, axis);
            // Along the main axis the children's sizes add up; across it the largest one counts.
            least = axis == MainAxis ? least + child._least[axis] + margin : Math.Max(least, child._least[axis] + margin);
            wanted = axis == MainAxis ? wanted + child._wanted[axis] + margin : Math.Max(wanted, child._wanted[axis] + margin);
            stretch = Math.Max(stretch, child._stretch[axis]);
        }
        if (Kind == GuiNodeKind.Scroll)
        {
            if (axis == 1)
                ContentHeight = wanted;
            least = 0;
            wanted = 0;
            stretch = 1;
        }
        if (IsGroup)
        {
            least += Sum(Padding, axis);
            wanted += Sum(Padding, axis);
        }
        else if (Style is not null)
        {
            // With a width of 0, the text does not wrap. The width is known before heights are measured.
            wanted = Style.Measure(Content, axis == 0 ? 0 : _size.X)[axis];
            least = axis == 0 ? Math.Min(wanted, NarrowestText) : wanted;
        }
        var span = axis == 0 ? Width : Height;
        if (span.IsNatural)
        {
            _least[axis] = least;
            _wanted[axis] = wanted;
            _most[axis] = float.MaxValue;
            _stretch[axis] = stretch;
            return;
        }
        _least[axis] = span.Least;
        _wanted[axis] = Math.Clamp(wanted, span.Least, span.Most);
        _most[axis] = span.Most;
        _stretch[axis] = span.Stretches ? 1 : 0;
    }

    void Arrange(int axis, float start, float size)
    {
        _corner[axis] = start;
        _size[axis] = size;
        if (!IsGroup)
            return;
        start += Before(Padding, axis);
        size -= Sum(Padding, axis);
        if (Kind == GuiNodeKind.Scroll && axis == 0)
            size -= Gui.ScrollbarWidth;
        else if (Kind == GuiNodeKind.Scroll)
        {
            AllowedScroll = new Vector2(0, Math.Clamp(RequestedScroll.Y, 0, Math.Max(0, ContentHeight - size)));
            start -= AllowedScroll.Y;
            size = Math.Max(size, ContentHeight);
        }
        if (axis == MainAxis)
            ArrangeAlong(axis, start, size);
        else
            ArrangeAcross(axis, start, size);
    }

    /// <summary>Gives spare space to children that stretch, or takes missing space from children that can shrink.</summary>
    void ArrangeAlong(int axis, float start, float size)
    {
        float spare = size, slack = 0, stretching = 0;
        for (var i = 0; i < _count; i++)
        {
            var child = _children[i];
            spare -= child._wanted[axis] + Sum(child.Margin, axis);
            slack += child._wanted[axis] - child._least[axis];
            stretching += child._stretch[axis];
        }
        var shrink = spare < 0 && slack > 0 ? Math.Min(1, -spare / slack) : 0;
        var perStretch = spare > 0 && stretching > 0 ? spare / stretching : 0;
        // Children with a maximum size take an even part of the spare space; those without one divide the rest.
        var rest = Math.Max(0, spare);
        var unboundedStretch = 0f;
        for (var i = 0; i < _count; i++)
        {
            var child = _children[i];
            if (child._most[axis] == float.MaxValue)
                unboundedStretch += child._stretch[axis];
            else
                rest -= child.GainFor(axis, perStretch);
        }
        for (var i = 0; i < _count; i++)
        {
            var child = _children[i];
            var isUnbounded = child._most[axis] == float.MaxValue && unboundedStretch > 0;
            var gain = child.GainFor(axis, isUnbounded ? rest / unboundedStretch : perStretch);
            var length = float.Lerp(child._wanted[axis], child._least[axis], shrink) + gain;
            child.Arrange(axis, start + Before(child.Margin, axis), length);
            start += length + Sum(child.Margin, axis);
        }
    }

    /// <summary>Groups take the whole width of a column or height of a row. Controls lie at the left of a column and in the middle of a row.</summary>
    void ArrangeAcross(int axis, float start, float size)
    {
        var isHeight = axis == 1;
        for (var i = 0; i < _count; i++)
        {
            var child = _children[i];
            var room = Math.Max(0, size - Sum(child.Margin, axis));
            var fills = child.IsGroup || child._stretch[axis] > 0;
            var length = Math.Min(room, fills ? child._most[axis] : child._wanted[axis]);
            // Too little room reduces the width, but never the height below its minimum.
            length = Math.Max(length, isHeight ? child._least[axis] : 0);
            var indent = isHeight ? (room - length) / 2 : 0;
            child.Arrange(axis, start + Before(child.Margin, axis) + indent, length);
        }
    }

    /// <summary>The spare space that a child takes: never more than its maximum size allows.</summary>
    float GainFor(int axis, float perStretch) => Math.Min(perStretch * _stretch[axis], _most[axis] - _wanted[axis]);

    static float Before(Edges edges, int axis) => axis == 0 ? edges.Left : edges.Top;
    static float Sum(Edges edges, int axis) => axis == 0 ? edges.Left + edges.Right : edges.Top + edges.Bottom;
}
