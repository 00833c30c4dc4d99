/*
 * Turns a widget's four side anchors into a size and a local position in its parent's space.
 * Update resolves each axis through Place, which gets the point of each anchored side from
 * TryFindPosition, and that measures the target's rectangle with RectOf. Follow and Unfollow
 * maintain the Followers lists of the targeted widgets, going by the targets set at the time of
 * the call.
 */
using System.Numerics;

namespace Engine;

/// <summary>Moves and resizes widgets to their anchors, and lets them follow their targets.</summary>
static class Anchors
{
    public static void Update(Widget widget)
    {
        AnchorSide left = widget.LeftAnchor, right = widget.RightAnchor, bottom = widget.BottomAnchor, top = widget.TopAnchor;
        if (left.Target == null && right.Target == null && bottom.Target == null && top.Target == null)
            return;
        // A window that was moved out of the camera's sight stays where it is.
        if (UIDrawing.IsHiddenByDepth(widget.Transform))
            return;
        var parent = widget.Transform.Parent;
        if (parent == null)
            return;
        var position = widget.Transform.LocalPosition;
        var own = widget.LocalRect;
        var share = widget.Pivot.Share();
        // Position plus the local rectangle's corner is the present low edge, which an axis
        // without anchors keeps.
        var (x, width) = Place(left, right, vertical: false, parent, position.X + own.X, own.Width);
        var (y, height) = Place(bottom, top, vertical: true, parent, position.Y + own.Y, own.Height);
        widget.SetSize(width, height);
        // A label may take its size from its text: then only its position follows the anchors.
        width = widget.Width;
        height = widget.Height;
        // Goes from the low corner to the pivot: x 10, width 100 and a share of 0.5 give a local X
        // of 60.
        widget.Transform.LocalPosition = new Vector3(x + share.X * width, y + share.Y * height, position.Z);
    }

    public static void Follow(Widget widget)
    {
        Follow(widget, widget.LeftAnchor.Target);
        Follow(widget, widget.RightAnchor.Target);
        Follow(widget, widget.BottomAnchor.Target);
        Follow(widget, widget.TopAnchor.Target);
    }

    /// <summary>
    /// Must run before the anchors get other targets, or the old target keeps the widget in its
    /// list.
    /// </summary>
    public static void Unfollow(Widget widget)
    {
        Unfollow(widget, widget.LeftAnchor.Target);
        Unfollow(widget, widget.RightAnchor.Target);
        Unfollow(widget, widget.BottomAnchor.Target);
        Unfollow(widget, widget.TopAnchor.Target);
    }

    static void Follow(Widget widget, Transform? target)
    {
        var widgetThere = target == null ? null : target.GetComponent<Widget>();
        if (widgetThere == null || ReferenceEquals(widgetThere, widget))
            return;
        widgetThere.Followers ??= [];
        // Sides may share a target; a single entry lets one Remove undo it.
        if (!widgetThere.Followers.Contains(widget))
            widgetThere.Followers.Add(widget);
    }

    static void Unfollow(Widget widget, Transform? target)
    {
        if (target == null)
            return;
        var widgetThere = target.GetComponent<Widget>();
        if (widgetThere != null)
            widgetThere.Followers?.Remove(widget);
    }

    /// <summary>
    /// Edges at 10 and 110 give (10, 100), and crossed edges give length 0. With only a high edge
    /// at 110 and a length of 30, the result is (80, 30).
    /// </summary>
    static (float From, float Length) Place(AnchorSide low, AnchorSide high, bool vertical, Transform parent, float from, float length)
    {
        var hasLow = TryFindPosition(low, vertical, parent, out var lowAt);
        var hasHigh = TryFindPosition(high, vertical, parent, out var highAt);
        if (hasLow && hasHigh)
            return (lowAt, Math.Max(highAt - lowAt, 0));
        if (hasLow)
            return (lowAt, length);
        return hasHigh ? (highAt - length, length) : (from, length);
    }

    static bool TryFindPosition(AnchorSide side, bool vertical, Transform parent, out float at)
    {
        at = 0;
        if (side.Target == null)
            return false;
        var rect = RectOf(side.Target);
        var toHere = UISpace.Between(side.Target, parent);
        // Y points up, so Rect.Bottom is the upper edge.
        var low = Vector3.Transform(new Vector3(rect.X, rect.Y, 0), toHere);
        var high = Vector3.Transform(new Vector3(rect.Right, rect.Bottom, 0), toHere);
        // Edges at 0 and 200 with a Relative of 0.5 and an Absolute of -10 give 90.
        at = vertical ? low.Y + (high.Y - low.Y) * side.Relative : low.X + (high.X - low.X) * side.Relative;
        at += side.Absolute;
        return true;
    }

    static Rect RectOf(Transform target)
    {
        // On an object with both, the panel's clip rectangle counts, not the widget's.
        var panel = target.GetComponent<Panel>();
        if (panel != null)
            return panel.ClipRect;
        var widget = target.GetComponent<Widget>();
        return widget != null ? widget.LocalRect : Rect.Empty;
    }
}
