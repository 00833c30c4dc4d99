using System.Numerics;

namespace Engine;

/// <summary>A touch on its way over the UI.</summary>
public sealed class UITouch
{
    /// <summary>A finger's number, or <see cref="Touch.LeftButton"/>, <see cref="Touch.RightButton"/> or <see cref="Touch.MiddleButton"/>.</summary>
    public int Id { get; internal set; }
    /// <summary>Pixels from the lower left corner.</summary>
    public Vector2 Position { get; internal set; }
    /// <summary>The way since the last frame and since the press, in units of the canvas.</summary>
    public Vector2 Delta { get; internal set; }
    public Vector2 TotalDelta { get; internal set; }
    /// <summary>The object on which the touch began, or none.</summary>
    public SceneObject? Pressed { get; internal set; }
    /// <summary>The object under the touch now.</summary>
    public SceneObject? Over { get; internal set; }
    public bool IsDragging { get; internal set; }
    /// <summary>Cleared by whoever wants no click from this touch.</summary>
    public bool MayClick { get; set; }
    /// <summary>None once it is gone: a journey may take away what is under the finger.</summary>
    internal IScrollArea? ScrollArea { get => field is Component area && area == null ? null : field; set; }
    internal double PressedAt;
    internal bool IsDone;

    /// <summary>The press has been told as a long one.</summary>
    public bool WasLong { get; internal set; }
}
