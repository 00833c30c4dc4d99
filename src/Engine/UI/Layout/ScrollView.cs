using System.Numerics;

namespace Engine;

/// <summary>Moves the content of the clipping panel on its object. The clip region shifts the other way and so stands still.</summary>
public sealed class ScrollView : Component, IScrollArea, ILateFrame
{
    const float SpringStrength = 13, MomentumDecay = 9;

    Panel? _panel;
    UIBounds _bounds;
    bool _hasBounds, _isPressed, _isDragging, _movesBars;
    Vector3 _momentum;
    float _wheel;

    public ScrollMovement Movement { get; set; } = ScrollMovement.Vertical;
    public Vector2 CustomMovement { get; set; } = Vector2.One;
    public DragEffect DragEffect { get; set; } = DragEffect.MomentumAndSpring;
    public bool RestrictWithinPanel { get; set; } = true;
    public bool DisableDragIfFits { get; set; } = true;
    public float ScrollWheelFactor { get; set; } = 0.25f;
    public float MomentumAmount { get; set; } = 35;
    /// <summary>Where content that fits comes to rest.</summary>
    public Pivot ContentPivot { get; set; } = Pivot.TopLeft;
    public ScrollBar? HorizontalScrollBar { get; set; }
    public ScrollBar? VerticalScrollBar { get; set; }
    public BarVisibility ShowScrollBars { get; set; } = BarVisibility.OnlyIfNeeded;
    public Action? DragStarted { get; set; }
    public Action? DragFinished { get; set; }
    public Action? StoppedMoving { get; set; }

    public Panel? Panel => _panel == null ? _panel = GetComponent<Panel>() : _panel;
    public bool IsDragging => _isPressed && _isDragging;
    public Vector3 CurrentMomentum { get => _momentum; set => _momentum = value; }
    public bool CanMoveHorizontally => Movement is ScrollMovement.Horizontal or ScrollMovement.Unrestricted || Movement == ScrollMovement.Custom && CustomMovement.X != 0;
    public bool CanMoveVertically => Movement is ScrollMovement.Vertical or ScrollMovement.Unrestricted || Movement == ScrollMovement.Custom && CustomMovement.Y != 0;
    public bool ShouldMoveHorizontally => Bounds.Size.X > ViewSize.X + 0.5f;
    public bool ShouldMoveVertically => Bounds.Size.Y > ViewSize.Y + 0.5f;

    /// <summary>The box around the content in the panel's own space, measured again after <see cref="InvalidateBounds"/>.</summary>
    public UIBounds Bounds
    {
        get
        {
            if (_hasBounds) return _bounds;
            _hasBounds = true;
            return _bounds = UIBounds.OfChildren(Transform, Transform);
        }
    }

    /// <summary>Width and height in which content shows fully, without the soft edges.</summary>
    public Vector2 ViewSize => Panel == null ? Vector2.Zero : Panel.ViewSize - (Panel.Clips ? Panel.ClipSoftness * 2 : Vector2.Zero);

    public void InvalidateBounds() => _hasBounds = false;

    /// <summary>Back to the start on both axes.</summary>
    public void ResetPosition()
    {
        InvalidateBounds();
        SetDragAmount(0, 0, true);
    }

    /// <summary>Shows the content from a share of its way: 0 is its left or upper end, 1 the other.</summary>
    public void SetDragAmount(float x, float y, bool updateScrollbars)
    {
        if (Panel == null) return;
        Stop();
        var (bounds, view, share) = (Bounds, ViewSize, ContentPivot.Share());
        if (bounds.IsEmpty)
        {
            if (updateScrollbars) UpdateScrollbars(false);
            return;
        }
        var center = new Vector2(
            bounds.Size.X > view.X ? Mix(bounds.Min.X + view.X / 2, bounds.Max.X - view.X / 2, x) : Mix(bounds.Min.X + view.X / 2, bounds.Max.X - view.X / 2, share.X),
            bounds.Size.Y > view.Y ? Mix(bounds.Max.Y - view.Y / 2, bounds.Min.Y + view.Y / 2, y) : Mix(bounds.Max.Y - view.Y / 2, bounds.Min.Y + view.Y / 2, 1 - share.Y));
        var way = Panel.ClipCenter + Panel.ClipOffset - center;
        if (!CanMoveHorizontally) way.X = 0;
        if (!CanMoveVertically) way.Y = 0;
        MoveRelative(new Vector3(way, 0));
        if (updateScrollbars) UpdateScrollbars(false);
    }

    /// <summary>Moves the content by units of the canvas.</summary>
    public void MoveRelative(Vector3 way)
    {
        if (Panel == null || way == Vector3.Zero) return;
        Transform.LocalPosition += way;
        Panel.ClipOffset -= new Vector2(way.X, way.Y);
        UpdateScrollbars(false);
    }

    public void MoveAbsolute(Vector3 worldWay)
    {
        var parent = Transform.Parent;
        var scale = parent == null ? Vector3.One : parent.WorldScale;
        MoveRelative(worldWay / scale);
    }

    public bool RestrictWithinBounds(bool instant) => RestrictWithinBounds(instant, CanMoveHorizontally, CanMoveVertically);

    /// <summary>Brings the content back into view; false when it lies well already.</summary>
    public bool RestrictWithinBounds(bool instant, bool horizontal, bool vertical)
    {
        var way = Constraint();
        if (!horizontal) way.X = 0;
        if (!vertical) way.Y = 0;
        if (way.LengthSquared() <= 0.25f) return false;
        if (!instant && DragEffect == DragEffect.MomentumAndSpring)
        {
            _momentum = Vector3.Zero;
            SpringTo(Transform.LocalPosition + new Vector3(way, 0), SpringStrength);
        }
        else
        {
            MoveRelative(new Vector3(way, 0));
            _momentum = Vector3.Zero;
            _wheel = 0;
        }
        return true;
    }

    /// <summary>Moves the panel to a local position and comes to rest there.</summary>
    public SpringMover SpringTo(Vector3 localPosition, float strength) => SpringMover.Begin(Object, localPosition, strength);

    public void UpdateScrollbars(bool recalculateBounds)
    {
        if (recalculateBounds) InvalidateBounds();
        if (_movesBars || Panel == null || HorizontalScrollBar == null && VerticalScrollBar == null) return;
        var (bounds, view, center) = (Bounds, ViewSize, Panel.ClipCenter + Panel.ClipOffset);
        _movesBars = true;
        Set(HorizontalScrollBar, bounds.Size.X, view.X, center.X - view.X / 2 - bounds.Min.X);
        Set(VerticalScrollBar, bounds.Size.Y, view.Y, bounds.Max.Y - center.Y - view.Y / 2);
        _movesBars = false;
    }

    void IScrollArea.Press(bool pressed)
    {
        if (!IsActiveAndEnabled || Panel == null) return;
        _isPressed = pressed;
        if (pressed)
        {
            InvalidateBounds();
            Stop();
            _isDragging = false;
            return;
        }
        if (!_isDragging) return;
        if (RestrictWithinPanel && Panel.Clips) RestrictWithinBounds(DragEffect == DragEffect.None);
        DragFinished?.Invoke();
        if (_momentum == Vector3.Zero) StoppedMoving?.Invoke();
    }

    void IScrollArea.Drag(Vector2 delta)
    {
        if (!IsActiveAndEnabled || Panel == null || !MayDrag) return;
        if (!_isDragging)
        {
            _isDragging = true;
            DragStarted?.Invoke();
        }
        var way = OnAxes(delta);
        _momentum = Vector3.Lerp(_momentum, _momentum + way * (0.01f * MomentumAmount), 0.67f);
        if (RestrictWithinPanel && Panel.Clips)
        {
            // Beyond its end the content follows the finger reluctantly, or not at all.
            if (DragEffect == DragEffect.MomentumAndSpring && Constraint().LengthSquared() > 1) way *= 0.35f;
            MoveRelative(way);
            if (DragEffect != DragEffect.MomentumAndSpring) RestrictWithinBounds(true);
        }
        else MoveRelative(way);
    }

    void IScrollArea.Scroll(float notches)
    {
        if (!IsActiveAndEnabled || Panel == null) return;
        InvalidateBounds();
        if (!MayDrag || ScrollWheelFactor == 0) return;
        var spring = GetComponent<SpringMover>();
        if (spring != null) spring.Enabled = false;
        _wheel += notches * ScrollWheelFactor;
    }

    void ILateFrame.LateFrame()
    {
        ShowBars();
        if (_isPressed)
        {
            // A finger that rests takes the swing out of the content.
            Spring.Dampen(ref _momentum, MomentumDecay, Clock.RealDelta);
            return;
        }
        if (_wheel != 0)
        {
            // Up the wheel moves the content down; lists that only go sideways follow it too.
            var turn = CanMoveVertically ? new Vector3(0, -_wheel, 0) : new Vector3(_wheel, 0, 0);
            _momentum += turn * (0.6f * MomentumAmount);
            _wheel = 0;
        }
        if (_momentum == Vector3.Zero) return;
        if (DragEffect == DragEffect.None && _momentum.LengthSquared() < 0.01f || _momentum.LengthSquared() < 0.0004f)
        {
            _momentum = Vector3.Zero;
            StoppedMoving?.Invoke();
            return;
        }
        MoveRelative(Spring.Dampen(ref _momentum, MomentumDecay, Clock.RealDelta));
        if (RestrictWithinPanel && Panel != null && Panel.Clips && RestrictWithinBounds(false)) StoppedMoving?.Invoke();
    }

    protected override void OnStart()
    {
        if (HorizontalScrollBar != null) HorizontalScrollBar.Changed.Add(FollowBars);
        if (VerticalScrollBar != null) VerticalScrollBar.Changed.Add(FollowBars);
        UpdateScrollbars(true);
    }

    protected override void OnDisabled() => _isPressed = false;

    bool MayDrag => !DisableDragIfFits || CanMoveHorizontally && ShouldMoveHorizontally || CanMoveVertically && ShouldMoveVertically;

    void FollowBars()
    {
        if (_movesBars) return;
        _movesBars = true;
        InvalidateBounds();
        SetDragAmount(HorizontalScrollBar == null ? 0 : HorizontalScrollBar.Value, VerticalScrollBar == null ? 0 : VerticalScrollBar.Value, false);
        _movesBars = false;
    }

    void Stop()
    {
        _momentum = Vector3.Zero;
        _wheel = 0;
        var spring = GetComponent<SpringMover>();
        if (spring != null) spring.Enabled = false;
    }

    /// <summary>The way back for content that was moved too far. Content that fits rests at its own side.</summary>
    Vector2 Constraint()
    {
        if (Panel == null || Bounds.IsEmpty) return Vector2.Zero;
        var (bounds, view, share) = (Bounds, ViewSize, ContentPivot.Share());
        var way = Panel.ConstrainOffset(bounds.Min, bounds.Max);
        var center = Panel.ClipCenter + Panel.ClipOffset;
        if (bounds.Size.X <= view.X) way.X = center.X - view.X / 2 + (view.X - bounds.Size.X) * share.X - bounds.Min.X;
        if (bounds.Size.Y <= view.Y) way.Y = center.Y - view.Y / 2 + (view.Y - bounds.Size.Y) * share.Y - bounds.Min.Y;
        return way;
    }

    Vector3 OnAxes(Vector2 way) => Movement switch
    {
        ScrollMovement.Horizontal => new Vector3(way.X, 0, 0),
        ScrollMovement.Vertical => new Vector3(0, way.Y, 0),
        ScrollMovement.Custom => new Vector3(way * CustomMovement, 0),
        _ => new Vector3(way, 0),
    };

    void ShowBars()
    {
        Show(HorizontalScrollBar, ShouldMoveHorizontally);
        Show(VerticalScrollBar, ShouldMoveVertically);
    }

    void Show(ScrollBar? bar, bool isNeeded)
    {
        var widget = bar == null ? null : bar.GetComponent<Widget>();
        if (widget == null) return;
        var shows = ShowScrollBars switch { BarVisibility.Always => true, BarVisibility.OnlyIfNeeded => isNeeded, _ => isNeeded && (_isDragging && _isPressed || _momentum != Vector3.Zero) };
        widget.Alpha = Spring.Toward(widget.Alpha, shows ? 1 : 0, 12, Clock.RealDelta) is var alpha && MathF.Abs(alpha - (shows ? 1 : 0)) < 0.02f ? shows ? 1 : 0 : alpha;
    }

    static void Set(ScrollBar? bar, float content, float view, float before)
    {
        if (bar == null) return;
        bar.BarSize = content <= view ? 1 : view / content;
        bar.Set(content <= view ? 0 : before / (content - view), true);
    }

    static float Mix(float a, float b, float share) => a + (b - a) * share;
}
