using System.Numerics;

namespace Engine;

/// <summary>A progress bar that the player can drag.</summary>
public class Slider : ProgressBar, ITouchable
{
    bool ITouchable.KeepsDrags => true;

    public Action? DragFinished { get; set; }

    void ITouchable.OnPress(bool pressed)
    {
        if (pressed)
            MoveToTouch();
        else
            DragFinished?.Invoke();
    }

    void ITouchable.OnDrag(Vector2 delta) => MoveToTouch();

    /// <summary>The value at a fraction of the track, counted from the end where the value is 0.</summary>
    protected virtual float ValueAt(float share) => share;

    void MoveToTouch()
    {
        var point = Transform.InversePoint(UIEvents.LastWorldPoint with { Z = Transform.Position.Z });
        var track = Track;
        var share = IsVertical ? (point.Y - track.Y) / Math.Max(track.Height, 1) : (point.X - track.X) / Math.Max(track.Width, 1);
        Value = ValueAt(IsReversed ? 1 - share : share);
    }
}
