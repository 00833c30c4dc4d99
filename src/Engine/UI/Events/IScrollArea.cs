using System.Numerics;

namespace Engine;

/// <summary>Moves its content when anything on it is dragged or the wheel turns over it.</summary>
public interface IScrollArea
{
    void Press(bool pressed);
    /// <summary>The way in units of the canvas since the last frame.</summary>
    void Drag(Vector2 delta);
    void Scroll(float notches);
}
