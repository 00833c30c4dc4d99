using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Also tells of presses and drags.</summary>
public class UIEventObjectDragable : UIEventObject, ITouchable
{
    /// <summary>The way of the last drag, in units of the canvas.</summary>
    public Vector2 DragDelta;

    void ITouchable.OnPress(bool pressed) => Tell(pressed ? UIEventType.Pressed : UIEventType.Release);

    void ITouchable.OnDrag(Vector2 delta)
    {
        DragDelta = delta;
        Tell(UIEventType.Drag);
    }
}
