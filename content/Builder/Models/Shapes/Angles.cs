using System.Numerics;

namespace Builder.Models;

public static class Angles
{
    /// <summary>Returns a rotation by degrees: first about z, then x, then y.</summary>
    public static Quaternion Turn(float x, float y, float z) =>
        Quaternion.CreateFromYawPitchRoll(y * MathF.PI / 180, x * MathF.PI / 180, z * MathF.PI / 180);
}
