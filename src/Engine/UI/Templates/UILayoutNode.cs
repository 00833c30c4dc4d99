using System.Numerics;

namespace Engine;

/// <summary>Arrangement of a container's children.</summary>
enum UIFlow { Free, Row, Column }

/// <summary>
/// The requested size and position of a UI element while its template is instantiated. The whole tree is laid out once,
/// when it is complete; after that the positions belong to the game's code.
/// </summary>
sealed class UILayoutNode(TemplateNode node, SceneObject made)
{
    /// <summary>The item whose children are being created; null outside of a UI.</summary>
    public static UILayoutNode? CurrentParent;
    /// <summary>The depth of the next widget on the current panel.</summary>
    public static int NextDepth;

    public readonly TemplateNode Node = node;
    public readonly SceneObject Object = made;
    public readonly List<UILayoutNode> Children = [];
    public Widget? Widget;
    public Panel? Panel;
    public UIFlow Flow;
    /// <summary>Requested size in canvas units; null lets the content or the container decide.</summary>
    public float? Width, Height;
    /// <summary>Whether the item takes its container's whole area unless it has a size, and whether it lies in a row.</summary>
    public bool FillsByDefault, IsInRow;
    public float Gap, Grow;
    public Edges Pad;
    public Pivot? At;
    /// <summary>The side or corner for children without an <see cref="At"/>.</summary>
    public Pivot ChildrenAt = Pivot.Center;
    public bool Fills;
    /// <summary>Whether the template makes the item take its container's whole width, by "span".</summary>
    public bool TakesWidth;
    public Vector2 Offset;
    /// <summary>Runs with the final size, for elements that place parts of their own.</summary>
    public Action<Vector2>? Placed;
    /// <summary>Whether the size follows the screen, so that children are anchored to its edges.</summary>
    public bool FollowsScreen;
    /// <summary>A list's scroll bar, along its right or lower edge.</summary>
    public Widget? ScrollTrack;
    public Pivot ScrollTrackAt;
    /// <summary>The fill of a bar or the text of a button, which is resized with it.</summary>
    public Widget? ResizedPart;
    /// <summary>The pivot of an item that has no widget.</summary>
    public Pivot ObjectAt = Pivot.Center;
    bool _isAnchored;

    Vector2 PivotShare => (Widget == null ? ObjectAt : Widget.Pivot).Share();

    /// <summary>Whether the item takes the whole width of a container that is no row or column.</summary>
    bool FillsWidth
    {
        get
        {
            if (TakesWidth)
                return true;
            if (Width is not null)
                return false;
            return Flow != UIFlow.Free ? SpansByDefault : IsLabel || FillsByDefault;
        }
    }

    /// <summary>Whether the item takes the whole width of a column.</summary>
    bool FillsColumn => Width is null && (IsLabel || FillsByDefault || Flow != UIFlow.Free);

    bool FillsHeight => Height is null && FillsByDefault;

    public bool IsLabel => Widget is Label;

    /// <summary>Whether a row or column takes its container's width: not if it keeps to one side or lies in a row.</summary>
    bool SpansByDefault => (At ?? Pivot.Center).Share().X == 0.5f && !IsInRow;

    /// <summary>Returns the size that the item wants within <paramref name="room"/>.</summary>
    public Vector2 Measure(Vector2 room)
    {
        var content = (Width is null || Height is null) && Flow != UIFlow.Free ? MeasureLine(room) : Vector2.Zero;
        float width, height;
        if (Flow != UIFlow.Free)
        {
            width = Width ?? (SpansByDefault ? room.X : content.X);
            height = Height ?? content.Y;
        }
        else if (Widget is Label label)
        {
            width = Width ?? label.MeasureWidth();
            height = Height ?? TextHeight(label, Math.Min(width, room.X));
        }
        else if (FillsByDefault)
        {
            width = Width ?? room.X;
            height = Height ?? room.Y;
        }
        else
        {
            var own = Widget == null ? Vector2.Zero : Widget.OwnSize;
            width = Width ?? own.X;
            height = Height ?? own.Y;
        }
        return new Vector2(TakesWidth ? room.X : width, height);
    }

    /// <summary>Sets the item's size and its position relative to the parent's centre, then arranges its children.</summary>
    public void Arrange(Vector2 size, Vector2 center)
    {
        if (Widget != null)
            Widget.SetSize(size.X, size.Y);
        if (Panel != null && Panel.Clips)
            Panel.ClipSize = size;
        // The position of the pivot as a fraction of the size, counted from the centre.
        var pivot = Widget == null ? Vector2.Zero : Widget.Pivot.Share() - new Vector2(0.5f);
        var shift = pivot * size;
        Object.Transform.LocalPosition = new Vector3(center + shift, Object.Transform.LocalPosition.Z);
        Placed?.Invoke(size);
        var room = new Vector2(size.X - Pad.Left - Pad.Right, size.Y - Pad.Top - Pad.Bottom);
        // Children are placed relative to the pivot.
        var middle = new Vector2((Pad.Left - Pad.Right) / 2, (Pad.Bottom - Pad.Top) / 2) - shift;
        if (Flow == UIFlow.Free)
            ArrangeFree(room, middle);
        else
            ArrangeLine(room, middle);
    }

    void ArrangeFree(Vector2 room, Vector2 middle)
    {
        foreach (var child in Children)
        {
            if (child.Fills)
            {
                child.FollowsScreen = FollowsScreen;
                child.Anchor(this, room, room, middle, fills: true);
                child.Arrange(room, middle);
                continue;
            }
            var share = (child.At ?? ChildrenAt).Share();
            var size = child.Measure(room);
            // A label without a width spans its container: its text is aligned to the label's side. The offset shortens a centred one at both ends.
            if (child.IsLabel && child.Width is null)
                size.X = room.X - MathF.Abs(child.Offset.X) * (share.X == 0.5f ? 2 : 1);
            child.FollowsScreen = FollowsScreen && child.FillsByDefault && child.Width is null && child.Height is null;
            var offset = child.OffsetFrom(share);
            var center = middle + (room - size) * (share - new Vector2(0.5f)) + offset;
            child.Anchor(this, size, room, center, fills: false);
            child.Arrange(size, center);
        }
    }

    /// <summary>Returns the offset to the right and up. In a template, offsets point inward from a side, and right and up from the centre.</summary>
    public Vector2 OffsetFrom(Vector2 share) => new(share.X == 1 ? -Offset.X : Offset.X, share.Y == 1 ? -Offset.Y : Offset.Y);

    /// <summary>Anchors the item to the sides of its container, if the container's size follows the screen.</summary>
    /// <param name="center">Offset of the item's centre from that of the container.</param>
    void Anchor(UILayoutNode parent, Vector2 size, Vector2 room, Vector2 center, bool fills)
    {
        if (!parent.FollowsScreen || Widget == null || parent.Widget == null)
            return;
        var target = parent.Object.Transform;
        var outer = room + new Vector2(parent.Pad.Left + parent.Pad.Right, parent.Pad.Top + parent.Pad.Bottom);
        var share = (At ?? Pivot.Center).Share();
        var low = center - size / 2 + outer / 2;
        var high = low + size;
        var (left, right) = fills || FillsWidth ? (0, 1) : (share.X, share.X);
        var (bottom, top) = fills || FillsHeight ? (0, 1) : (share.Y, share.Y);
        Widget.LeftAnchor.Set(target, left, low.X - outer.X * left);
        Widget.RightAnchor.Set(target, right, high.X - outer.X * right);
        Widget.BottomAnchor.Set(target, bottom, low.Y - outer.Y * bottom);
        Widget.TopAnchor.Set(target, top, high.Y - outer.Y * top);
        _isAnchored = true;
    }

    /// <summary>Lists how all items below this one move and grow when it grows by <paramref name="gain"/>. Anchored items move by themselves.</summary>
    public void ListReflow(Vector2 gain, List<Reflow.Part> parts)
    {
        var growth = Flow == UIFlow.Free ? 0 : Children.Sum(static child => child.Grow);
        // The fraction of the gain before the first child: 0 if children grow, because they take all of it.
        var before = Flow == UIFlow.Free || growth > 0 ? 0 : ShareBeforeFirst();
        foreach (var child in Children)
        {
            var inLine = growth > 0 ? child.Grow / growth : 0;
            // Fractions of the gain: share is how much the child grows, corner how far its lower left corner moves.
            var (share, corner) = Flow switch
            {
                UIFlow.Row => ReflowInRow(child, inLine, before),
                UIFlow.Column => ReflowInColumn(child, inLine, before),
                _ => ReflowFreely(child),
            };
            before += inLine;
            // Positions are those of the pivots, and relative to the pivot of this item, which moves as well.
            var move = corner + share * child.PivotShare - PivotShare;
            if (!child._isAnchored && (move != Vector2.Zero || share != Vector2.Zero))
                parts.Add(new(child.Object.Transform, child.Widget, child.Panel, move * gain, share * gain));
            if (child.ResizedPart != null && share != Vector2.Zero)
                parts.Add(new(child.ResizedPart.Transform, child.ResizedPart, Panel: null, MovePerUnit: Vector2.Zero, share * gain));
            // A list's scroll bar only gets longer, and stays at the list's edge.
            if (child.ScrollTrack != null)
            {
                var along = child.ScrollTrackAt == Pivot.Right ? Vector2.UnitY : Vector2.UnitX;
                var trackMove = corner + share * child.ScrollTrackAt.Share() - PivotShare;
                parts.Add(new(child.ScrollTrack.Transform, child.ScrollTrack, Panel: null, trackMove * gain, along * share * gain));
            }
            if (share != Vector2.Zero)
                child.ListReflow(share * gain, parts);
        }
    }

    /// <param name="inLine">Fraction of the row's additional width that the child takes.</param>
    /// <param name="before">Fraction of the row's additional width that lies to the left of the child.</param>
    (Vector2 Share, Vector2 Corner) ReflowInRow(UILayoutNode child, float inLine, float before)
    {
        var share = new Vector2(inLine, child.FillsHeight ? 1 : 0);
        return (share, new Vector2(before, (1 - share.Y) * (1 - SideShare())));
    }

    /// <param name="inLine">Fraction of the column's additional height that the child takes.</param>
    /// <param name="before">Fraction of the column's additional height that lies above the child.</param>
    (Vector2 Share, Vector2 Corner) ReflowInColumn(UILayoutNode child, float inLine, float before)
    {
        var share = new Vector2(child.TakesWidth || child.FillsColumn ? 1 : 0, inLine);
        var below = 1 - before - inLine;
        return (share, new Vector2((1 - share.X) * SideShare(), below));
    }

    (Vector2 Share, Vector2 Corner) ReflowFreely(UILayoutNode child)
    {
        var share = child.Fills ? Vector2.One : new Vector2(child.FillsWidth ? 1 : 0, child.FillsHeight ? 1 : 0);
        return (share, (Vector2.One - share) * (child.At ?? ChildrenAt).Share());
    }

    /// <summary>Places the children of a row from left to right, those of a column from top to bottom.</summary>
    void ArrangeLine(Vector2 room, Vector2 middle)
    {
        var isRow = Flow == UIFlow.Row;
        var sizes = new Vector2[Children.Count];
        var used = Gap * Math.Max(0, Children.Count - 1);
        var growth = 0f;
        for (var i = 0; i < sizes.Length; i++)
        {
            var child = Children[i];
            sizes[i] = SizeInLine(child, room);
            if (child.Grow <= 0)
                used += isRow ? sizes[i].X : sizes[i].Y;
            growth += child.Grow;
        }
        var free = Math.Max(0, (isRow ? room.X : room.Y) - used);
        var at = growth > 0 ? 0 : free * ShareBeforeFirst();
        for (var i = 0; i < sizes.Length; i++)
        {
            var child = Children[i];
            var size = sizes[i];
            if (child.Grow > 0)
            {
                var length = free * child.Grow / growth;
                size = isRow ? size with { X = length } : size with { Y = length };
            }
            // Calculates the child's centre relative to the centre of the room. Y points up, but SideShare counts from the top.
            var side = SideShare();
            var center = isRow
                ? new Vector2(at + size.X / 2 - room.X / 2, (room.Y - size.Y) * (0.5f - side))
                : new Vector2((room.X - size.X) * (side - 0.5f), room.Y / 2 - at - size.Y / 2);
            child.Arrange(size, middle + center + child.Offset);
            at += (isRow ? size.X : size.Y) + Gap;
        }
    }

    Vector2 SizeInLine(UILayoutNode child, Vector2 room)
    {
        var size = child.Measure(room);
        if (Flow == UIFlow.Column)
        {
            if (child.FillsColumn)
                size.X = room.X;
            if (child.Height is null && child.Widget is Label label)
                size.Y = TextHeight(label, size.X);
            // In a column, a container without a height takes none unless it grows.
            if (child.Height is null && child.FillsByDefault && child.Grow == 0)
                size.Y = 0;
        }
        else if (child.Height is null && child.FillsByDefault)
            size.Y = room.Y;
        return size;
    }

    /// <summary>The size that the children of a row or column need together.</summary>
    Vector2 MeasureLine(Vector2 room)
    {
        var inner = new Vector2((Width ?? room.X) - Pad.Left - Pad.Right, (Height ?? room.Y) - Pad.Top - Pad.Bottom);
        var total = Vector2.Zero;
        foreach (var child in Children)
        {
            var size = child.Measure(inner);
            // Children that grow take only what the others leave.
            if (child.Grow > 0)
                size = Flow == UIFlow.Row ? size with { X = 0 } : size with { Y = 0 };
            // Leaves out containers without a height, which take the height of their row, or what is left of their column.
            if (child.FillsByDefault && child.Height is null)
                size.Y = 0;
            if (Flow == UIFlow.Row)
                total = new Vector2(total.X + size.X, Math.Max(total.Y, size.Y));
            else
            {
                // Text wraps at the width of the column.
                if (child.Grow == 0 && child.Height is null && child.Widget is Label label)
                    size.Y = TextHeight(label, child.Width ?? inner.X);
                total = new Vector2(Math.Max(total.X, size.X), total.Y + size.Y);
            }
        }
        var gaps = Gap * Math.Max(0, Children.Count - 1);
        return total + new Vector2(Pad.Left + Pad.Right + (Flow == UIFlow.Row ? gaps : 0), Pad.Top + Pad.Bottom + (Flow == UIFlow.Column ? gaps : 0));
    }

    /// <summary>The fraction of a line's free space that lies before its first child.</summary>
    float ShareBeforeFirst() => Node.Get("pack") switch
    {
        "start" => 0,
        "end" => 1,
        "center" => 0.5f,
        null => Flow == UIFlow.Row ? 0.5f : 0,
        _ => throw Node.Error("pack is start, center or end"),
    };

    /// <summary>The side of the line that children keep to: left or top 0, right or bottom 1.</summary>
    float SideShare() => Node.Get("align") switch
    {
        "left" or "top" => 0,
        "right" or "bottom" => 1,
        "center" or null => 0.5f,
        _ => throw Node.Error("align is left, top, center, right or bottom"),
    };

    /// <summary>Returns the height of a label's text at a width. This resizes the label, so call it before the label is arranged.</summary>
    static float TextHeight(Label label, float width)
    {
        var overflow = label.Overflow;
        var height = label.Font.LineHeight * label.FontSize;
        if (label.Text.Length == 0 || overflow is Overflow.Line)
            return height;
        label.Overflow = Overflow.GrowHeight;
        label.SetSize(Math.Max(width, 1), height);
        height = label.Height;
        label.Overflow = overflow;
        return height;
    }
}
