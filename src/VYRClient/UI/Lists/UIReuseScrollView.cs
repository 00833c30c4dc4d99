using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>
/// Scrolls what lies on its panel like any scroll view, but takes the size of the content as it is told: a
/// <see cref="UIReuseGrid"/> has far more entries than cards. The panel's own place is the origin while nothing is scrolled.
/// </summary>
public partial class UIReuseScrollView : Component, IScrollArea, ILateFrame
{
    public enum Movement { Horizontal, Vertical, Unrestricted, Custom }

    public enum DragEffect { None, Momentum, MomentumAndSpring }

    public enum ShowCondition { Always, OnlyIfNeeded, WhenDragging }

    /// <summary>The side past which the content was pulled last.</summary>
    public enum ESPRING_DIRECTION { None, Left, Right }

    public delegate void OnDragFinished();

    public delegate void OnDraging();

    const float SpringStrength = 13, MomentumDecay = 9;

    public Movement movement;
    public DragEffect dragEffect = DragEffect.MomentumAndSpring;
    public bool restrictWithinPanel = true;
    public bool disableDragIfFits;
    public bool smoothDragStart = true;

    /// <summary>Content beyond its end follows the finger reluctantly.</summary>
    public bool iOSDragEmulation = true;
    public float scrollWheelFactor = 0.25f;
    public float momentumAmount = 35;
    public ScrollBar? horizontalScrollBar, verticalScrollBar;
    public ShowCondition showScrollBars = ShowCondition.OnlyIfNeeded;
    public Vector2 customMovement = Vector2.UnitX;

    /// <summary>Where <see cref="ResetPosition"/> goes back to.</summary>
    public Vector2 relativePositionOnReset;

    /// <summary>An older way to name the axes; it is turned into <see cref="movement"/>.</summary>
    public Vector3 scale = Vector3.Zero;

    /// <summary>A drag has ended and the content has come to rest.</summary>
    public OnDragFinished? onDragFinished { get; set; }

    /// <summary>The content springs back from beyond its beginning or its end.</summary>
    public OnDragFinished? onDragTopLimit { get; set; }
    public OnDragFinished? onDragBottomLimit { get; set; }

    /// <summary>The player moves the content, by a drag or with the wheel.</summary>
    public OnDraging? onDraging { get; set; }

    Panel? _panel;
    SpringMover? _spring;
    Vector3 _momentum;
    float _scroll;
    bool _isPressed, _shouldMove, _ignoresBars, _hasDragged;

    public Panel? panel => _panel == null ? _panel = GetComponent<Panel>() : _panel;

    /// <summary>The box around the whole content in the panel's own space.</summary>
    public Bounds bounds { get; set; }
    public ESPRING_DIRECTION SpringDirection { get; private set; }
    public bool canMoveHorizontally => movement is Movement.Horizontal or Movement.Unrestricted || movement == Movement.Custom && customMovement.X != 0;
    public bool canMoveVertically => movement is Movement.Vertical or Movement.Unrestricted || movement == Movement.Custom && customMovement.Y != 0;
    public virtual bool shouldMoveHorizontally => panel != null && bounds.Size.X > ViewSize.X;
    public virtual bool shouldMoveVertically => panel != null && bounds.Size.Y > ViewSize.Y;

    public Vector3 currentMomentum
    {
        get => _momentum;
        set
        {
            _momentum = value;
            _shouldMove = true;
        }
    }

    protected virtual bool shouldMove => !disableDragIfFits || canMoveHorizontally && shouldMoveHorizontally || canMoveVertically && shouldMoveVertically;

    Vector2 ViewSize => panel!.ViewSize - (panel.Clips ? panel.ClipSoftness * 2 : Vector2.Zero);

    public bool RestrictWithinBounds(bool instant) => RestrictWithinBounds(instant, true, true);

    /// <summary>Brings the content back into view; false when it lies well already.</summary>
    public bool RestrictWithinBounds(bool instant, bool horizontal, bool vertical)
    {
        var way = Constraint(horizontal, vertical);
        if (way.Length() <= 1)
            return false;
        if (instant || dragEffect != DragEffect.MomentumAndSpring)
        {
            MoveRelative(way);
            _momentum = Vector3.Zero;
            _scroll = 0;
            return true;
        }
        var target = Transform.LocalPosition + way;
        target = new Vector3(MathF.Round(target.X), MathF.Round(target.Y), target.Z);
        _spring = SpringMover.Begin(Object, target, SpringStrength);
        if (target.Y > 0)
            onDragBottomLimit?.Invoke();
        else if (target.Y < 0)
            onDragTopLimit?.Invoke();
        return true;
    }

    public void ResetPosition()
    {
        if (!IsActiveAndEnabled)
            return;
        SetDragAmount(relativePositionOnReset.X, relativePositionOnReset.Y, false);
        SetDragAmount(relativePositionOnReset.X, relativePositionOnReset.Y, true);
    }

    public void StopScroll()
    {
        _shouldMove = false;
        DisableSpring();
    }

    /// <summary>Shows the content from a share of its way: 0 is its left or upper end, 1 the other.</summary>
    public virtual void SetDragAmount(float x, float y, bool updateScrollbars)
    {
        if (panel == null)
            return;
        DisableSpring();
        var view = ViewSize;
        var (min, max) = (bounds.Min, bounds.Max);
        var middle = new Vector2(
            min.X + view.X / 2 + Math.Max(bounds.Size.X - view.X, 0) * x,
            max.Y - view.Y / 2 - Math.Max(bounds.Size.Y - view.Y, 0) * y);
        var way = panel.ClipCenter + panel.ClipOffset - middle;
        MoveRelative(new Vector3(canMoveHorizontally ? way.X : 0, canMoveVertically ? way.Y : 0, 0));
        if (updateScrollbars)
            UpdateScrollbars(false);
    }

    public virtual void MoveRelative(Vector3 offset)
    {
        if (panel == null)
            return;
        Transform.LocalPosition += offset;
        panel.ClipOffset -= new Vector2(offset.X, offset.Y);
        UpdateScrollbars(false);
    }

    public void MoveAbsolute(Vector3 worldWay)
    {
        var parent = Transform.Parent;
        MoveRelative(worldWay / (parent == null ? Vector3.One : parent.WorldScale));
    }

    /// <summary>The way back into the panel for content that was moved too far.</summary>
    Vector3 Constraint(bool horizontal, bool vertical)
    {
        if (panel == null)
            return Vector3.Zero;
        var way = panel.ConstrainOffset(new Vector2(bounds.Min.X, bounds.Min.Y), new Vector2(bounds.Max.X, bounds.Max.Y));
        return new Vector3(horizontal ? way.X : 0, vertical ? way.Y : 0, 0);
    }

    void CheckSpringDirection()
    {
        var way = Constraint(true, false);
        if (way.Length() <= 1)
            SpringDirection = ESPRING_DIRECTION.None;
        else if (SpringDirection == ESPRING_DIRECTION.None)
            SpringDirection = way.X < 0 ? ESPRING_DIRECTION.Left : ESPRING_DIRECTION.Right;
    }

    void DisableSpring()
    {
        if (_spring == null)
            _spring = GetComponent<SpringMover>();
        if (_spring != null)
            _spring.Enabled = false;
        SpringDirection = ESPRING_DIRECTION.None;
    }

    protected override void OnWake()
    {
        if (scale == Vector3.Zero)
            return;
        movement = (scale.X != 0, scale.Y != 0) switch { (true, true) => Movement.Unrestricted, (true, false) => Movement.Horizontal, _ => Movement.Vertical };
        scale = Vector3.Zero;
    }
}
