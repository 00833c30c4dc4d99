using System.Numerics;

namespace Engine;

/// <summary>A finger or a mouse button on the screen. Positions are pixels from the lower left corner.</summary>
public struct Touch
{
    public const int LeftButton = -1, RightButton = -2, MiddleButton = -3;

    public int Id;
    public TouchPhase Phase;
    public Vector2 Position;
    public Vector2 Delta;
    internal bool IsOnGui;
}
