using System.Numerics;

namespace Engine;

/// <summary>Rotation rate of the device. A desktop has no such sensor, and leaves it at 0.</summary>
public static class Gyroscope
{
    public static bool IsOn { get; set; }

    /// <summary>Rotation rate about the x and y axes; 0 while <see cref="IsOn"/> is false.</summary>
    public static Vector2 RotationRate { get => IsOn ? field : Vector2.Zero; set; }
}
