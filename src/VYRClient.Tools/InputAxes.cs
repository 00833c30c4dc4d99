using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Named input axes for the tools' cameras and movers.</summary>
public static class InputAxes
{
    const float PerPixel = 0.1f, PerNotch = 0.1f;

    public static float Get(string axis) => axis switch
    {
        "Mouse X" => Drag.X * PerPixel,
        "Mouse Y" => Drag.Y * PerPixel,
        // In pixels: the camera that reads these two axes scales them.
        "HorizontalCamera" => Drag.X,
        "VerticalCamera" => Drag.Y,
        "Mouse ScrollWheel" => Gui.HasPointer ? 0 : Input.Wheel * PerNotch,
        "Horizontal" => Of(Key.D, Key.Right) - Of(Key.A, Key.Left),
        "Vertical" => Of(Key.W, Key.Up) - Of(Key.S, Key.Down),
        _ => throw new ArgumentException($"There is no input axis {axis}"),
    };

    public static bool IsHeld(Key key) => !Gui.HasKeyboard && Input.IsHeld(key);

    /// <param name="button">an id such as <see cref="Touch.LeftButton"/></param>
    public static bool IsHeld(int button)
    {
        for (var i = 0; i < Input.Touches.Count; i++)
        {
            if (Input.Touches[i].Id == button)
                return !Gui.HasPointer;
        }
        return false;
    }

    static Vector2 Drag => Input.Touches.Count > 0 ? Input.Touches[0].Delta : Vector2.Zero;

    static float Of(Key key, Key other) => IsHeld(key) || IsHeld(other) ? 1 : 0;
}
