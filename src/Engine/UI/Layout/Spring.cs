using System.Numerics;

namespace Engine;

/// <summary>Calculates motion that slows down exponentially, in the same way at every frame rate. A greater strength stops sooner.</summary>
public static class Spring
{
    /// <summary>
    /// Lets a speed decay toward zero, and returns the distance moved in this frame. The speed is in units per 1/60 second.
    /// </summary>
    public static Vector3 Dampen(ref Vector3 speed, float strength, float seconds)
    {
        if (strength <= 0)
            return speed * (seconds * 60);
        var left = MathF.Exp(-strength * seconds);
        var moved = speed * ((1 - left) / strength * 60);
        speed *= left;
        return moved;
    }

    /// <summary>Lets a speed decay toward zero, and returns the distance moved meanwhile.</summary>
    public static Vector2 Dampen(ref Vector2 speed, float strength, float seconds)
    {
        var speed3 = new Vector3(speed, 0);
        var moved = Dampen(ref speed3, strength, seconds);
        speed = new Vector2(speed3.X, speed3.Y);
        return new Vector2(moved.X, moved.Y);
    }

    public static Vector3 Toward(Vector3 from, Vector3 to, float strength, float seconds) =>
        Vector3.Lerp(from, to, 1 - MathF.Exp(-strength * seconds));

    public static float Toward(float from, float to, float strength, float seconds) => from + (to - from) * (1 - MathF.Exp(-strength * seconds));
}
