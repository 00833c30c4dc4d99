using System.Numerics;

namespace Engine;

/// <summary>How fast the device is turned. A desktop has no such sensor, and leaves the rate at 0.</summary>
public static class Gyroscope
{
    public static bool IsOn { get; set; }

    /// <summary>About the x and the y axis.</summary>
    public static Vector2 RotationRate { get => IsOn ? field : default; set; }
}
