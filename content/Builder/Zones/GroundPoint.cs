/*
 * Rounds metres to whole millimetres, so that positions within the same millimetre compare equal.
 */
namespace Builder.Zones;

/// <summary>A position on the ground, in millimetres.</summary>
readonly record struct GroundPoint(int X, int Z)
{
    public const int PerMetre = 1000;

    public static GroundPoint At(float x, float z) => new((int)MathF.Round(x * PerMetre), (int)MathF.Round(z * PerMetre));

    /// <summary>
    /// Multiplies as floats, because the int square of a difference above 46340 mm would overflow.
    /// </summary>
    public float DistanceTo(GroundPoint other) => MathF.Sqrt((float)(X - other.X) * (X - other.X) + (float)(Z - other.Z) * (Z - other.Z));
}
