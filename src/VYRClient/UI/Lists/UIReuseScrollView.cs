using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A scroll view for a <see cref="UIReuseGrid"/>. The grid sets the content's size through <see cref="bounds"/>.</summary>
public class UIReuseScrollView : ScrollMotion
{
    public enum Movement { Horizontal, Vertical, Unrestricted, Custom }

    public enum DragEffect { None, Momentum, MomentumAndSpring }

    public enum ShowCondition { Always, OnlyIfNeeded, WhenDragging }

    /// <summary>The direction in which the content springs back after a horizontal drag beyond its start or end.</summary>
    public enum ESPRING_DIRECTION { None, Left, Right }

    public delegate void OnDragFinished();

    public delegate void OnDraging();

    const float DragShareBeyondEnd = 0.05f;

    public Movement movement;
    public DragEffect dragEffect = DragEffect.MomentumAndSpring;
    public bool restrictWithinPanel = true;
    public bool disableDragIfFits;
    public bool smoothDragStart = true;

    /// <summary>Whether content that is dragged beyond its start or end moves more slowly than the pointer.</summary>
    public bool iOSDragEmulation = true;
    public float scrollWheelFactor = 1;
    public float momentumAmount = 35;
    public ScrollBar? horizontalScrollBar, verticalScrollBar;
    public ShowCondition showScrollBars = ShowCondition.OnlyIfNeeded;
    public Vector2 customMovement = Vector2.UnitX;

    /// <summary>Scroll position that <see cref="ResetPosition"/> restores, from 0 to 1.</summary>
    public Vector2 relativePositionOnReset;

    /// <summary>Axes on which the content can scroll, in the format of older templates. Converted to <see cref="movement"/>.</summary>
    public Vector3 scale = Vector3.Zero;

    /// <summary>Runs when content that the player has scrolled stops, or begins to spring back.</summary>
    public OnDragFinished? onDragFinished { get; set; }

    /// <summary>Runs when the content springs back to a negative local y.</summary>
    public OnDragFinished? onDragTopLimit { get; set; }

    /// <summary>Runs when a list that is longer than the view springs back to its end.</summary>
    public OnDragFinished? onDragBottomLimit { get; set; }

    /// <summary>Runs when the player drags the content, or turns the mouse wheel over it.</summary>
    public OnDraging? onDraging { get; set; }

    public Panel? panel => Panel;

    /// <summary>Bounding box of the whole content, in the panel's local space.</summary>
    public Bounds bounds { get; set; }
    public ESPRING_DIRECTION SpringDirection { get; private set; }
    public bool canMoveHorizontally => CanMoveHorizontally;
    public bool canMoveVertically => CanMoveVertically;
    public bool shouldMoveHorizontally => ShouldMoveHorizontally;
    public bool shouldMoveVertically => ShouldMoveVertically;
    public Vector3 currentMomentum { get => CurrentMomentum; set => CurrentMomentum = value; }

    protected override ScrollSettings Settings => new(Axes, customMovement, AfterDrag, restrictWithinPanel, disableDragIfFits,
        iOSDragEmulation ? DragShareBeyondEnd : 1, momentumAmount, scrollWheelFactor, horizontalScrollBar, verticalScrollBar, BarsShown);
    protected override UIBounds Content => new(new Vector2(bounds.Min.X, bounds.Min.Y), new Vector2(bounds.Max.X, bounds.Max.Y));

    ScrollMovement Axes => movement switch
    {
        Movement.Horizontal => ScrollMovement.Horizontal,
        Movement.Vertical => ScrollMovement.Vertical,
        Movement.Unrestricted => ScrollMovement.Unrestricted,
        _ => ScrollMovement.Custom,
    };

    Engine.DragEffect AfterDrag => dragEffect switch
    {
        DragEffect.None => Engine.DragEffect.None,
        DragEffect.Momentum => Engine.DragEffect.Momentum,
        _ => Engine.DragEffect.MomentumAndSpring,
    };

    BarVisibility BarsShown => showScrollBars switch
    {
        ShowCondition.Always => BarVisibility.Always,
        ShowCondition.OnlyIfNeeded => BarVisibility.OnlyIfNeeded,
        _ => BarVisibility.WhenDragging,
    };

    public bool RestrictWithinBounds(bool instant) => RestrictWithinBounds(instant, horizontal: true, vertical: true);

    public void ResetPosition()
    {
        if (IsActiveAndEnabled)
            SetDragAmount(relativePositionOnReset.X, relativePositionOnReset.Y, updateScrollbars: true);
    }

    public void StopScroll() => Stop();

    protected override void OnWake()
    {
        // Skips newer templates, which set movement instead of scale.
        if (scale == Vector3.Zero)
            return;
        movement = (scale.X != 0, scale.Y != 0) switch
        {
            (true, true) => Movement.Unrestricted,
            (true, false) => Movement.Horizontal,
            _ => Movement.Vertical,
        };
        scale = Vector3.Zero;
    }

    protected override bool OnDragBegins() => !smoothDragStart;
    protected override void OnWheel() => onDraging?.Invoke();
    protected override void OnRest() => onDragFinished?.Invoke();

    protected override void OnDragged()
    {
        onDraging?.Invoke();
        if (!canMoveHorizontally || !restrictWithinPanel || panel is not { Clips: true } || dragEffect != DragEffect.MomentumAndSpring)
            return;
        var wayBack = WayBackToEnd().X;
        if (MathF.Abs(wayBack) <= 1)
            SpringDirection = ESPRING_DIRECTION.None;
        else if (SpringDirection == ESPRING_DIRECTION.None)
            SpringDirection = wayBack < 0 ? ESPRING_DIRECTION.Left : ESPRING_DIRECTION.Right;
    }

    protected override void SpringBack(Vector3 place)
    {
        // Rounds the position. Otherwise, a y close to 0 would run one of the callbacks below.
        place = new Vector3(MathF.Round(place.X), MathF.Round(place.Y), place.Z);
        base.SpringBack(place);
        // Runs the callback for the bottom or the top. Scrolling down increases the content's y from 0.
        if (place.Y > 0)
            onDragBottomLimit?.Invoke();
        else if (place.Y < 0)
            onDragTopLimit?.Invoke();
    }

    protected override void StopSpring()
    {
        base.StopSpring();
        SpringDirection = ESPRING_DIRECTION.None;
    }
}
