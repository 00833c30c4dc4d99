using System.Numerics;

namespace Engine;

/// <summary>
/// Makes an object take touches. The area has the depth of the object's widget; disabled, it lets touches through. An object
/// that is fully transparent takes none.
/// </summary>
public sealed class TouchArea : Component
{
    internal UIDrawGroup? DrawGroup;
    internal int Depth, TreeOrder;

    /// <summary>Size in canvas units. Zero for the rectangle of the object's widget, or of its panel's clip region.</summary>
    public Vector2 Size { get; set; }
    public Vector2 Center { get; set; }
    /// <summary>Canvas units added on each side, so that small objects are easy to hit.</summary>
    public float Margin { get; set; }

    internal bool Contains(Vector2 pixel)
    {
        var place = UIPlace.OnScreen(Transform.ToWorld);
        if (place.IsHidden || !place.TryInvert(pixel, out var point))
            return false;
        var area = Area;
        return point.X >= area.X - Margin && point.X <= area.Right + Margin && point.Y >= area.Y - Margin && point.Y <= area.Bottom + Margin;
    }

    /// <summary>The area on the screen in pixels, without the margin.</summary>
    internal (Vector2 Min, Vector2 Max) Bounds => UIPlace.OnScreen(Transform.ToWorld).Bounds(new Vector2(Area.X, Area.Y), new Vector2(Area.Right, Area.Bottom));

    Rect Area
    {
        get
        {
            if (Size != Vector2.Zero)
                return new Rect(Center.X - Size.X / 2, Center.Y - Size.Y / 2, Size.X, Size.Y);
            var widget = GetComponent<Widget>();
            if (widget != null)
                return widget.LocalRect;
            var panel = GetComponent<Panel>();
            return panel != null ? panel.ClipRect : Rect.Empty;
        }
    }

    protected override void OnEnabled() => UIDrawing.Enter(this);
    protected override void OnDisabled() => UIDrawing.Leave(this);

    protected override void OnParentChanged()
    {
        if (!IsOn)
            return;
        UIDrawing.Leave(this);
        UIDrawing.Enter(this);
    }
}
