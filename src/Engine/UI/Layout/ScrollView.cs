using System.Numerics;

namespace Engine;

/// <summary>Scrolls all widgets on its panel, and measures their bounds itself.</summary>
public sealed class ScrollView : ScrollMotion
{
    const float DragShareBeyondEnd = 0.35f, MomentumAmount = 35;

    bool _hasBounds;

    public ScrollMovement Movement { get; set; } = ScrollMovement.Vertical;
    public DragEffect DragEffect { get; set; } = DragEffect.MomentumAndSpring;
    public bool DisableDragIfFits { get; set; } = true;
    public float ScrollWheelFactor { get; set; } = 1;
    /// <summary>The side or corner at which content that fits the view lies.</summary>
    public Pivot ContentPivot { get; set; } = Pivot.TopLeft;
    public ScrollBar? HorizontalScrollBar { get; set; }
    public ScrollBar? VerticalScrollBar { get; set; }
    public Action? DragStarted { get; set; }
    public Action? DragFinished { get; set; }

    /// <summary>The bounding box of the content in the panel's local space, measured again after <see cref="InvalidateBounds"/>.</summary>
    public UIBounds Bounds
    {
        get
        {
            if (_hasBounds)
                return field;
            _hasBounds = true;
            field = UIBounds.OfChildren(Transform, Transform);
            return field;
        }
    }

    protected override ScrollSettings Settings => new(Movement, Vector2.One, DragEffect, StaysInPanel: true, DisableDragIfFits,
        DragEffect == DragEffect.MomentumAndSpring ? DragShareBeyondEnd : 1, MomentumAmount, ScrollWheelFactor,
        HorizontalScrollBar, VerticalScrollBar, BarVisibility.OnlyIfNeeded);
    protected override UIBounds Content => Bounds;
    protected override Pivot Side => ContentPivot;

    public override void InvalidateBounds() => _hasBounds = false;

    /// <summary>Scrolls to the start on both axes.</summary>
    public void ResetPosition()
    {
        InvalidateBounds();
        SetDragAmount(0, 0, updateScrollbars: true);
    }

    public bool RestrictWithinBounds(bool instant) => RestrictWithinBounds(instant, CanMoveHorizontally, CanMoveVertically);

    protected override bool OnDragBegins()
    {
        DragStarted?.Invoke();
        return true;
    }

    protected override void OnReleased() => DragFinished?.Invoke();

    /// <summary>Content that fits the view returns to its <see cref="ContentPivot"/>.</summary>
    protected override Vector2 WayBackToEnd()
    {
        if (Panel == null || Bounds.IsEmpty)
            return Vector2.Zero;
        var bounds = Bounds;
        var view = ViewSize;
        var share = ContentPivot.Share();
        var way = base.WayBackToEnd();
        var center = Panel.ClipOffset;
        if (bounds.Size.X <= view.X)
            way.X = center.X - view.X / 2 + (view.X - bounds.Size.X) * share.X - bounds.Min.X;
        if (bounds.Size.Y <= view.Y)
            way.Y = center.Y - view.Y / 2 + (view.Y - bounds.Size.Y) * share.Y - bounds.Min.Y;
        return way;
    }
}
