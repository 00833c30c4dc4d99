using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A UI element that notifies its window of presses and drags, in addition to clicks.</summary>
public class UIEventObjectDragable : UIEventObject, ITouchable
{
    /// <summary>Movement since the last <see cref="UIEventType.Drag"/> event, in canvas units.</summary>
    public Vector2 DragDelta;

    void ITouchable.OnPress(bool pressed) => Tell(pressed ? UIEventType.Pressed : UIEventType.Release);

    void ITouchable.OnDrag(Vector2 delta)
    {
        DragDelta = delta;
        Tell(UIEventType.Drag);
    }
}
