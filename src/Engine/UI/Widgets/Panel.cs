using System.Numerics;

namespace Engine;

/// <summary>
/// Draws, and can clip, the widgets of its child objects together, over panels of lower depth. A depth from <see cref="FirstAbsoluteDepth"/> on counts
/// among all panels, a lower depth only within the outer panel.
/// </summary>
public class Panel : UIElement
{
    public const int FirstAbsoluteDepth = 100;

    bool _clips;
    Vector2 _clipSize = new(300, 200), _clipOffset, _softness = new(4, 4);
    internal readonly List<UIDrawGroup> DrawGroups = [];
    internal int SeenVersion;
    internal UIDrawGroup? Outer;

    public override float Alpha
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (field == value)
                return;
            field = value;
            if (IsOn)
                RedrawBelow(Transform);
        }
    } = 1;

    /// <summary>Panels on the layer "UI" are drawn over those on other layers.</summary>
    public string SortingLayer { get; set { field = value; UIDrawing.PanelsChanged(); } } = "";
    public int SortingOrder { get; set { field = value; UIDrawing.PanelsChanged(); } }
    /// <summary>The number of the panel's first draw call, unless earlier panels have already passed it.</summary>
    public int StartQueue { get; set { field = value; UIDrawing.PanelsChanged(); } }

    public bool Clips { get => _clips; set { _clips = value; Redraw(); } }
    public Vector2 ClipSize { get => _clipSize; set { _clipSize = value; Redraw(); } }
    /// <summary>
    /// Offset of the clip region from the panel's origin. A scroll view moves the region opposite to the panel, so that the region stays in place on the
    /// screen.
    /// </summary>
    public Vector2 ClipOffset { get => _clipOffset; set { if (_clipOffset != value) { _clipOffset = value; Redraw(); } } }
    /// <summary>Canvas units over which the content fades out at the edges.</summary>
    public Vector2 ClipSoftness { get => _softness; set { _softness = value; Redraw(); } }

    /// <summary>Width and height of the panel's clip region, or of the screen.</summary>
    public Vector2 ViewSize => _clips ? _clipSize : UIRoot.VisibleSize;

    /// <summary>The clip region relative to the panel's origin, or the screen's rectangle.</summary>
    public Rect ClipRect
    {
        get
        {
            var size = ViewSize;
            var center = _clips ? _clipOffset : Vector2.Zero;
            return new Rect(center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y);
        }
    }

    /// <summary>Whether the panel's children are whole windows: each is drawn as one group, the last shown on top.</summary>
    internal bool HoldsWindows
    {
        get
        {
            var parent = Transform.Parent;
            return parent != null && parent.GetComponent<UIRoot>() != null;
        }
    }

    /// <summary>Whether the panel is a canvas in the 3D world, or lies on one.</summary>
    internal bool IsInWorld;

    /// <summary>Whether the panel is drawn with the window around it, just over or under its widgets.</summary>
    internal bool IsNested
    {
        get
        {
            if (Depth >= FirstAbsoluteDepth || IsInWorld)
                return false;
            for (var at = Transform.Parent; at != null; at = at.Parent)
            {
                if (UIDrawing.PanelOn(at) != null)
                    return true;
            }
            return false;
        }
    }

    /// <summary>
    /// The move that brings a box into the clip region, or makes a box larger than the region cover all of it.
    /// </summary>
    public Vector2 ConstrainOffset(Vector2 min, Vector2 max)
    {
        var region = ClipRect;
        var soft = _clips ? _softness : Vector2.Zero;
        return new Vector2(
            Constrain(region.X + soft.X, region.Right - soft.X, min.X, max.X),
            Constrain(region.Y + soft.Y, region.Bottom - soft.Y, min.Y, max.Y));
    }

    protected override void OnEnabled() => UIDrawing.Enter(this);
    protected override void OnDisabled() => UIDrawing.Leave(this);
    protected override void OnDestroyed() => DrawGroups.Clear();
    protected override void OnDepthChanged()
    {
        if (IsOn)
            UIDrawing.JoinOuterGroup(this);
    }

    protected override void OnParentChanged()
    {
        if (!IsOn)
            return;
        UIDrawing.Leave(this);
        UIDrawing.Enter(this);
    }

    static float Constrain(float areaMin, float areaMax, float min, float max)
    {
        float toMin = areaMin - min, toMax = areaMax - max;
        return Math.Clamp(0, Math.Min(toMin, toMax), Math.Max(toMin, toMax));
    }

    /// <summary>Redraws everything below: this panel clips nested panels too.</summary>
    void Redraw()
    {
        if (IsOn)
            RedrawBelow(Transform);
    }
}
