using System.Numerics;

namespace Engine;

/// <summary>Rotation rate of the device. A desktop has no such sensor, and leaves it at 0.</summary>
public static class Gyroscope
{
    public static bool IsOn { get; set; }

    /// <summary>About the x and the y axis.</summary>
    public static Vector2 RotationRate { get => IsOn ? field : default; set; }
}
