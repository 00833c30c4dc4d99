using System.Numerics;

namespace Engine;

/// <summary>
/// Scrolls the content of the clipping panel on its object by touch, wheel, momentum and scroll bars. The clip region moves the opposite way, so that
/// it stays in place on the screen. Derived views define the content and how it may move.
/// </summary>
public abstract class ScrollMotion : Component, IScrollArea, ILateFrame
{
    /// <param name="ShareBeyondEnd">fraction of a drag that the content follows beyond its end</param>
    protected readonly record struct ScrollSettings(ScrollMovement Movement, Vector2 CustomMovement, DragEffect Effect, bool StaysInPanel, bool StandsIfFits,
        float ShareBeyondEnd, float Momentum, float Wheel, ScrollBar? Across, ScrollBar? Down, BarVisibility Bars);

    const float SpringStrength = 13, Rest = 0.02f;
    internal const float MomentumDecay = 9;
    /// <summary>Momentum that each canvas unit of a drag adds, before the view's own factor.</summary>
    internal const float DragMomentum = 0.0067f;
    /// <summary>Momentum that each notch of the wheel adds, before the view's own factors.</summary>
    const float WheelMomentum = 0.6f;

    SpringMover? _springToResume;
    Vector3 _momentum;
    float _wheel;
    bool _isPressed, _hasDragged, _isSyncingBars;

    public Panel? Panel
    {
        get
        {
            if (field == null)
                field = GetComponent<Panel>();
            return field;
        }
    }

    public Vector3 CurrentMomentum { get => _momentum; set => _momentum = value; }
    public bool CanMoveHorizontally => Axes.X != 0;
    public bool CanMoveVertically => Axes.Y != 0;
    public bool ShouldMoveHorizontally => Content.Size.X > ViewSize.X + 0.5f;
    public bool ShouldMoveVertically => Content.Size.Y > ViewSize.Y + 0.5f;

    /// <summary>Width and height of the clip region without its soft edges.</summary>
    public Vector2 ViewSize => Panel == null ? Vector2.Zero : Panel.ViewSize - (Panel.Clips ? Panel.ClipSoftness * 2 : Vector2.Zero);

    protected abstract ScrollSettings Settings { get; }

    /// <summary>The bounding box of the content in the panel's local space.</summary>
    protected abstract UIBounds Content { get; }

    /// <summary>The side or corner at which <see cref="SetDragAmount"/> puts content that fits the view.</summary>
    protected virtual Pivot Side => Pivot.TopLeft;

    protected bool MayDrag => !Settings.StandsIfFits || (CanMoveHorizontally && ShouldMoveHorizontally) || (CanMoveVertically && ShouldMoveVertically);

    Vector2 Axes => Settings switch
    {
        { Movement: ScrollMovement.Horizontal } => Vector2.UnitX,
        { Movement: ScrollMovement.Vertical } => Vector2.UnitY,
        { Movement: ScrollMovement.Custom, CustomMovement: var weights } => weights,
        _ => Vector2.One,
    };

    bool IsKeptInPanel => Settings.StaysInPanel && Panel is { Clips: true };

    /// <summary>Makes the view measure its content again.</summary>
    public virtual void InvalidateBounds() { }

    /// <summary>Scrolls to a fraction of the content: 0 is the left or upper end, 1 the right or lower one.</summary>
    public virtual void SetDragAmount(float x, float y, bool updateScrollbars)
    {
        if (Panel == null)
            return;
        Stop();
        if (!Content.IsEmpty)
        {
            var content = Content;
            var view = ViewSize;
            // Content that fits the view does not scroll, but is aligned to Side. Side.Share counts from the bottom, y from the top.
            var share = Side.Share();
            var first = new Vector2(content.Min.X, content.Max.Y) + new Vector2(view.X, -view.Y) / 2;
            var last = new Vector2(content.Max.X, content.Min.Y) + new Vector2(-view.X, view.Y) / 2;
            var middle = new Vector2(
                float.Lerp(first.X, last.X, content.Size.X > view.X ? x : share.X),
                float.Lerp(first.Y, last.Y, content.Size.Y > view.Y ? y : 1 - share.Y));
            MoveRelative(new Vector3(OnMovingAxes(Panel.ClipOffset - middle), 0));
        }
        if (updateScrollbars)
            UpdateScrollbars(recalculateBounds: false);
    }

    /// <summary>Moves the content by canvas units.</summary>
    public virtual void MoveRelative(Vector3 way)
    {
        if (Panel == null || way == Vector3.Zero)
            return;
        Transform.LocalPosition += way;
        Panel.ClipOffset -= new Vector2(way.X, way.Y);
        UpdateScrollbars(recalculateBounds: false);
    }

    public void MoveAbsolute(Vector3 worldWay)
    {
        var parent = Transform.Parent;
        MoveRelative(worldWay / (parent == null ? Vector3.One : parent.WorldScale));
    }

    /// <summary>Moves content back that was scrolled beyond its end. False if it was not.</summary>
    public bool RestrictWithinBounds(bool instant, bool horizontal, bool vertical)
    {
        var way = WayBackToEnd() * new Vector2(horizontal ? 1 : 0, vertical ? 1 : 0);
        if (way.Length() <= 1)
            return false;
        _momentum = Vector3.Zero;
        _wheel = 0;
        if (instant || Settings.Effect != DragEffect.MomentumAndSpring)
            MoveRelative(new Vector3(way, 0));
        else
            SpringBack(Transform.LocalPosition + new Vector3(way, 0));
        return true;
    }

    /// <summary>Moves the panel to a local position, slowing down towards it.</summary>
    public SpringMover SpringTo(Vector3 localPosition, float strength) => SpringMover.Begin(Object, localPosition, strength);

    /// <summary>Sets the scroll bars to the content's size and position.</summary>
    public virtual void UpdateScrollbars(bool recalculateBounds)
    {
        if (recalculateBounds)
            InvalidateBounds();
        var settings = Settings;
        if (_isSyncingBars || Panel == null || (settings.Across == null && settings.Down == null))
            return;
        var content = Content;
        var view = ViewSize;
        var middle = Panel.ClipOffset;
        _isSyncingBars = true;
        UpdateBar(settings.Across, content.Size.X, view.X, middle.X - view.X / 2 - content.Min.X);
        UpdateBar(settings.Down, content.Size.Y, view.Y, content.Max.Y - middle.Y - view.Y / 2);
        _isSyncingBars = false;
    }

    /// <summary>Stops all motion of the content at its current position.</summary>
    protected void Stop()
    {
        _momentum = Vector3.Zero;
        _wheel = 0;
        StopSpring();
    }

    protected virtual void StopSpring()
    {
        _springToResume = null;
        var spring = GetComponent<SpringMover>();
        if (spring != null)
            spring.Enabled = false;
    }

    protected virtual void SpringBack(Vector3 place) => SpringTo(place, SpringStrength);

    /// <summary>The move that brings back content that was scrolled beyond its end.</summary>
    protected virtual Vector2 WayBackToEnd() => Panel == null || Content.IsEmpty ? Vector2.Zero : Panel.ConstrainOffset(Content.Min, Content.Max);

    /// <summary>Runs at the first step of a drag. Returning false skips that step.</summary>
    protected virtual bool OnDragBegins() => true;
    protected virtual void OnDragged() { }
    protected virtual void OnWheel() { }
    protected virtual void OnReleased() { }
    protected virtual void OnRest() { }

    protected override void OnStart()
    {
        var settings = Settings;
        if (settings.Across != null)
            settings.Across.Changed.Add(FollowBars);
        if (settings.Down != null)
            settings.Down.Changed.Add(FollowBars);
        UpdateScrollbars(recalculateBounds: true);
    }

    protected override void OnDisabled() => _isPressed = false;

    void IScrollArea.Press(bool pressed)
    {
        if (!IsActiveAndEnabled || Panel == null)
            return;
        _isPressed = pressed;
        if (pressed)
        {
            InvalidateBounds();
            var spring = GetComponent<SpringMover>();
            var isSpringing = spring != null && spring.Enabled;
            Stop();
            _springToResume = isSpringing ? spring : null;
            _hasDragged = false;
        }
        else if (_hasDragged)
        {
            if (IsKeptInPanel)
                Restrict(instant: Settings.Effect == DragEffect.None);
            OnReleased();
            if (_momentum == Vector3.Zero)
                OnRest();
        }
        // Resumes the spring motion that the press has stopped, because the player has clicked without dragging.
        else if (_springToResume != null)
            _springToResume.Enabled = true;
    }

    void IScrollArea.Drag(Vector2 delta)
    {
        if (!IsActiveAndEnabled || Panel == null || !MayDrag)
            return;
        if (!_hasDragged)
        {
            _hasDragged = true;
            var takesFirstStep = OnDragBegins();
            if (!takesFirstStep)
                return;
        }
        var settings = Settings;
        var way = new Vector3(delta * Axes, 0);
        _momentum += way * (DragMomentum * settings.Momentum);
        // More than a unit beyond its end, the content moves more slowly than the pointer.
        if (settings.ShareBeyondEnd < 1 && OnMovingAxes(WayBackToEnd()).Length() > 1)
        {
            way *= settings.ShareBeyondEnd;
            _momentum *= settings.ShareBeyondEnd;
        }
        MoveRelative(way);
        OnDragged();
        if (IsKeptInPanel && settings.Effect != DragEffect.MomentumAndSpring)
            Restrict(instant: true);
    }

    void IScrollArea.Scroll(float notches)
    {
        if (!IsActiveAndEnabled || Panel == null)
            return;
        InvalidateBounds();
        if (!MayDrag || Settings.Wheel == 0)
            return;
        StopSpring();
        _wheel += notches * Settings.Wheel;
        OnWheel();
    }

    void ILateFrame.LateFrame()
    {
        var settings = Settings;
        FadeBar(settings.Across, settings.Bars, ShouldMoveHorizontally);
        FadeBar(settings.Down, settings.Bars, ShouldMoveVertically);
        if (_isPressed)
        {
            // The momentum fades while a finger rests on the content.
            Spring.Dampen(ref _momentum, MomentumDecay, Clock.RealDelta);
            return;
        }
        if (_wheel != 0)
        {
            // Turning the wheel up moves the content down, or sideways in lists that only scroll horizontally.
            var turn = CanMoveVertically ? new Vector3(0, -_wheel, 0) : new Vector3(_wheel, 0, 0);
            _momentum += turn * (WheelMomentum * settings.Momentum);
            _wheel = 0;
        }
        if (_momentum == Vector3.Zero)
            return;
        if (_momentum.Length() < Rest)
        {
            _momentum = Vector3.Zero;
            OnRest();
            return;
        }
        MoveRelative(Spring.Dampen(ref _momentum, MomentumDecay, Clock.RealDelta));
        if (!IsKeptInPanel)
            return;
        var isBroughtBack = Restrict(instant: false);
        if (isBroughtBack)
            OnRest();
    }

    bool Restrict(bool instant) => RestrictWithinBounds(instant, CanMoveHorizontally, CanMoveVertically);
    Vector2 OnMovingAxes(Vector2 way) => new(CanMoveHorizontally ? way.X : 0, CanMoveVertically ? way.Y : 0);

    void FollowBars()
    {
        if (_isSyncingBars)
            return;
        _isSyncingBars = true;
        InvalidateBounds();
        var across = Settings.Across;
        var down = Settings.Down;
        SetDragAmount(across == null ? 0 : across.Value, down == null ? 0 : down.Value, updateScrollbars: false);
        _isSyncingBars = false;
    }

    void FadeBar(ScrollBar? bar, BarVisibility when, bool isNeeded)
    {
        var widget = bar == null ? null : bar.GetComponent<Widget>();
        if (widget == null)
            return;
        var isMoving = (_isPressed && _hasDragged) || _momentum != Vector3.Zero;
        var isShown = when == BarVisibility.Always || (isNeeded && (when == BarVisibility.OnlyIfNeeded || isMoving));
        var alpha = Spring.Toward(widget.Alpha, isShown ? 1 : 0, strength: 12, Clock.RealDelta);
        // Rounds the alpha at the end of the fade. Above 590 frames a second, the first step is rounded back too, so that a fade never starts.
        widget.Alpha = alpha is < 0.02f or > 0.98f ? MathF.Round(alpha) : alpha;
    }

    /// <param name="before">length of the content above the view, or left of it</param>
    static void UpdateBar(ScrollBar? bar, float content, float view, float before)
    {
        if (bar == null)
            return;
        bar.BarSize = content <= view ? 1 : view / content;
        bar.Set(content <= view ? 0 : before / (content - view), notify: true);
    }
}
