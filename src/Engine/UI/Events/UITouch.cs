using System.Numerics;

namespace Engine;

/// <summary>A touch on the UI, from its press to its release.</summary>
public sealed class UITouch
{
    /// <summary>A finger's id, or <see cref="Touch.LeftButton"/>, <see cref="Touch.RightButton"/> or <see cref="Touch.MiddleButton"/>.</summary>
    public int Id { get; internal set; }
    /// <summary>Pixels from the lower left corner.</summary>
    public Vector2 Position { get; internal set; }
    /// <summary>The move since the last frame, in canvas units.</summary>
    public Vector2 Delta { get; internal set; }
    /// <summary>The move since the press, in canvas units.</summary>
    public Vector2 TotalDelta { get; internal set; }
    /// <summary>The object on which the touch began, or null.</summary>
    public SceneObject? Pressed { get; internal set; }
    /// <summary>The object under the touch now.</summary>
    public SceneObject? Over { get; internal set; }
    public bool IsDragging { get; internal set; }
    /// <summary>Whether the release counts as a click. A component clears it to prevent that.</summary>
    public bool MayClick { get; set; }
    /// <summary>The area that the touch scrolls. Null once it is destroyed: a change of zone can destroy it during a touch.</summary>
    internal IScrollArea? ScrollArea { get => field is Component area && area == null ? null : field; set; }
    internal double PressedAt;
    internal bool IsDone;

    /// <summary>Whether <see cref="ITouchable.OnLongPress"/> has run for this touch.</summary>
    public bool WasLong { get; internal set; }
}
