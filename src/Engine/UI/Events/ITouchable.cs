using System.Numerics;

namespace Engine;

/// <summary>
/// Touch callbacks of a component, for touches on its object; all are optional. A derived class that adds one must name the
/// interface again, or its method is never called.
/// </summary>
public interface ITouchable
{
    /// <summary>Whether drags belong to the component alone, so that a list around it does not scroll.</summary>
    bool KeepsDrags => false;

    void OnPress(bool pressed) { }
    /// <param name="delta">the touch's move since the last frame, in canvas units</param>
    void OnDrag(Vector2 delta) { }
    /// <summary>Runs when a pressed touch leaves the object.</summary>
    void OnDragOut() { }
    void OnDragEnd() { }
    void OnClick() { }
    /// <summary>Runs after the <see cref="OnClick"/> of the second click.</summary>
    void OnDoubleClick() { }
    /// <summary>Runs when the touch has rested on the object for half a second. Its click still follows.</summary>
    void OnLongPress() { }
    /// <param name="notches">of the mouse wheel, positive away from the player</param>
    void OnScroll(float notches) { }
    void OnSelect(bool selected) { }
}
