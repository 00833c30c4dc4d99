/*
 * Turns presses, drags, wheel turns and scroll bar changes into movement of the content. Drag
 * moves the content at once and builds up _momentum, while Scroll only collects notches in
 * _scroll; LateFrame spends both over the following frames until the content rests or meets its
 * bounds. A new press stops what still moves, and a release after a drag brings the content back
 * within bounds. The flag _ignoresBars keeps content and bars from driving each other in a loop.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Drags, momentum and scroll bars.</summary>
public partial class UIReuseScrollView
{
    void IScrollArea.Press(bool pressed)
    {
        if (!IsActiveAndEnabled || panel == null)
            return;
        _isPressed = pressed;
        if (pressed)
        {
            _momentum = Vector3.Zero;
            _scroll = 0;
            _hasDragged = false;
            DisableSpring();
            return;
        }
        if (!_hasDragged)
            return;
        if (restrictWithinPanel && panel.Clips)
            RestrictWithinBounds(dragEffect == DragEffect.None, canMoveHorizontally, canMoveVertically);
        // With momentum left, it is up to LateFrame to call onDragFinished once the content rests.
        if (_momentum == Vector3.Zero)
            onDragFinished?.Invoke();
    }

    void IScrollArea.Drag(Vector2 delta)
    {
        if (!IsActiveAndEnabled || panel == null || !shouldMove)
            return;
        if (!_hasDragged)
        {
            _hasDragged = true;
            if (smoothDragStart)
                return;
        }
        var way = OnAxes(delta);
        _shouldMove = true;
        // Adds 0.67 * 0.01 * momentumAmount of the movement: at the default 35, a drag of 10 adds
        // about 2.3.
        _momentum = Vector3.Lerp(_momentum, _momentum + way * (0.01f * momentumAmount), 0.67f);
        // Content more than one unit beyond its bounds follows at 5 percent, so a drag of 20 moves
        // it by 1. Its momentum is cut by the same factor.
        if (iOSDragEmulation && Constraint(canMoveHorizontally, canMoveVertically).Length() > 1)
        {
            MoveRelative(way * 0.05f);
            _momentum *= 0.05f;
        }
        else
        {
            MoveRelative(way);
        }
        onDraging?.Invoke();
        if (!restrictWithinPanel || !panel.Clips)
            return;
        if (dragEffect != DragEffect.MomentumAndSpring)
            RestrictWithinBounds(true, canMoveHorizontally, canMoveVertically);
        else if (canMoveHorizontally)
            CheckSpringDirection();
    }

    void IScrollArea.Scroll(float notches)
    {
        if (!IsActiveAndEnabled || panel == null || scrollWheelFactor == 0 || !shouldMove)
            return;
        DisableSpring();
        _shouldMove = true;
        _scroll += notches * scrollWheelFactor;
        onDraging?.Invoke();
    }

    /// <summary>Brings the bars in line with the content.</summary>
    public virtual void UpdateScrollbars(bool recalculateBounds)
    {
        if (_ignoresBars || panel == null)
            return;
        _ignoresBars = true;
        var (view, middle) = (ViewSize, panel.ClipCenter + panel.ClipOffset);
        // The last argument is the length hidden before the view, measured from the left edge for
        // x, but from the top for y, where the content starts at bounds.Max.Y.
        Set(horizontalScrollBar, bounds.Size.X, view.X, middle.X - view.X / 2 - bounds.Min.X);
        Set(verticalScrollBar, bounds.Size.Y, view.Y, bounds.Max.Y - middle.Y - view.Y / 2);
        _ignoresBars = false;
    }

    void ILateFrame.LateFrame()
    {
        ShowBar(horizontalScrollBar, shouldMoveHorizontally);
        ShowBar(verticalScrollBar, shouldMoveVertically);
        if (_isPressed)
        {
            // A finger that rests takes the swing out of the content.
            Spring.Dampen(ref _momentum, MomentumDecay, Clock.RealDelta);
            return;
        }
        if (_spring != null && _spring.Enabled)
            UpdateScrollbars(false);
        if (_scroll != 0)
        {
            // Content that can move both ways scrolls vertically. One notch at the default
            // settings adds a momentum of -21 in y.
            var turn = canMoveVertically ? new Vector3(0, -_scroll, 0) : new Vector3(_scroll, 0, 0);
            _momentum += turn * (0.6f * momentumAmount);
            _scroll = 0;
        }
        if (!_shouldMove || _momentum == Vector3.Zero)
            return;
        if (_momentum.Length() < 0.02f)
        {
            _momentum = Vector3.Zero;
            _shouldMove = false;
            onDragFinished?.Invoke();
            return;
        }
        MoveRelative(Spring.Dampen(ref _momentum, MomentumDecay, Clock.RealDelta));
        if (!restrictWithinPanel || panel == null || !panel.Clips || !RestrictWithinBounds(false, canMoveHorizontally, canMoveVertically))
            return;
        // Momentum left over would push against the bounds again in the next frame.
        _momentum = Vector3.Zero;
        onDragFinished?.Invoke();
    }

    protected override void OnStart()
    {
        if (horizontalScrollBar != null)
            horizontalScrollBar.Changed.Add(FollowBars);
        if (verticalScrollBar != null)
            verticalScrollBar.Changed.Add(FollowBars);
        UpdateScrollbars(true);
    }

    /// <summary>
    /// Press ignores a release that arrives while the view is inactive. Without this reset,
    /// LateFrame would take the view as pressed after it is enabled again, and hold the content
    /// still.
    /// </summary>
    protected override void OnDisabled() => _isPressed = false;

    void FollowBars()
    {
        if (_ignoresBars)
            return;
        _ignoresBars = true;
        SetDragAmount(horizontalScrollBar == null ? 0 : horizontalScrollBar.Value, verticalScrollBar == null ? 0 : verticalScrollBar.Value, false);
        _ignoresBars = false;
    }

    Vector3 OnAxes(Vector2 way) => movement switch
    {
        Movement.Horizontal => new Vector3(way.X, 0, 0),
        Movement.Vertical => new Vector3(0, way.Y, 0),
        Movement.Custom => new Vector3(way * customMovement, 0),
        _ => new Vector3(way, 0),
    };

    void ShowBar(ScrollBar? bar, bool isNeeded)
    {
        var widget = bar == null ? null : bar.GetComponent<Widget>();
        if (widget == null)
            return;
        // Always ignores isNeeded, because && binds before ||. WhenDragging needs isNeeded
        // together with a press or remaining momentum.
        var isShown = showScrollBars == ShowCondition.Always || isNeeded && (showScrollBars == ShowCondition.OnlyIfNeeded || _isPressed || _momentum != Vector3.Zero);
        var alpha = Spring.Toward(widget.Alpha, isShown ? 1 : 0, 12, Clock.RealDelta);
        widget.Alpha = alpha is < 0.02f or > 0.98f ? MathF.Round(alpha) : alpha;
    }

    static void Set(ScrollBar? bar, float content, float view, float before)
    {
        if (bar == null)
            return;
        // Content 1000 long in a view of 400, with 150 hidden before it, gives a size of 0.4 and a
        // value of 150 / 600 = 0.25. Content that fits fills the bar, which also avoids a division
        // by zero.
        bar.BarSize = content <= view ? 1 : view / content;
        bar.Set(content <= view ? 0 : before / (content - view), true);
    }
}
