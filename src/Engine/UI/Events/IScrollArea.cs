using System.Numerics;

namespace Engine;

/// <summary>Moves its content when anything on it is dragged or the wheel turns over it.</summary>
public interface IScrollArea
{
    void Press(bool pressed);
    /// <param name="delta">the touch's move since the last frame, in canvas units</param>
    void Drag(Vector2 delta);
    void Scroll(float notches);
}
