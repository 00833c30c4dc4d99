using System.Numerics;

namespace Engine;

/// <summary>
/// What a component learns of touches on its object. Implement what is needed. A derived class that adds one of these
/// operations names the interface again, or its operation stays unseen.
/// </summary>
public interface ITouchable
{
    /// <summary>True when drags are the component's own affair, so that a list around it stands still.</summary>
    bool KeepsDrags => false;

    void OnPress(bool pressed) { }
    /// <summary>The way in units of the canvas since the last frame.</summary>
    void OnDrag(Vector2 delta) { }
    /// <summary>A pressed touch has left the object.</summary>
    void OnDragOut() { }
    void OnDragEnd() { }
    void OnClick() { }
    /// <summary>Comes after the second click.</summary>
    void OnDoubleClick() { }
    /// <summary>The touch has rested on the object for half a second. Its click still comes.</summary>
    void OnLongPress() { }
    /// <summary>Notches of the mouse wheel, away from the player positive.</summary>
    void OnScroll(float notches) { }
    void OnSelect(bool selected) { }
}
