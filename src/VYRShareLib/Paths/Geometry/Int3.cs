using System.Numerics;

namespace VYRShareLib;

/// <summary>A position in thousandths of a unit, as navmeshes store it.</summary>
public struct Int3(int x, int y, int z) : IEquatable<Int3>
{
    public const int Precision = 1000;
    public const float FloatPrecision = 1000f;
    public const float PrecisionFactor = 0.001f;

    public int x = x;
    public int y = y;
    public int z = z;

    public static Int3 zero => default;

    public readonly float magnitude => (float)Length;

    /// <summary>Length of the vector, as a cost of the path search.</summary>
    public readonly int costMagnitude => (int)Length;

    public readonly float sqrMagnitude => (float)x * x + (float)y * y + (float)z * z;

    readonly double Length => Math.Sqrt((double)x * x + (double)y * y + (double)z * z);

    /// <summary>Dot product in 64 bits, because an edge of 50 units already overflows 32.</summary>
    public static long Dot(Int3 a, Int3 b) => (long)a.x * b.x + (long)a.y * b.y + (long)a.z * b.z;

    /// <summary>Truncates to thousandths of a unit.</summary>
    public static explicit operator Int3(Vector3 v) => new((int)(v.X * FloatPrecision), (int)(v.Y * FloatPrecision), (int)(v.Z * FloatPrecision));

    public static explicit operator Vector3(Int3 v) => new(v.x * PrecisionFactor, v.y * PrecisionFactor, v.z * PrecisionFactor);

    public static Int3 operator -(Int3 a, Int3 b) => new(a.x - b.x, a.y - b.y, a.z - b.z);
    public static bool operator ==(Int3 a, Int3 b) => a.Equals(b);
    public static bool operator !=(Int3 a, Int3 b) => !a.Equals(b);

    public static Int3 Read(Stream stream) => new(stream.ReadInt(), stream.ReadInt(), stream.ReadInt());

    public readonly bool Equals(Int3 other) => x == other.x && y == other.y && z == other.z;
    public override readonly bool Equals(object? obj) => obj is Int3 other && Equals(other);
    public override readonly int GetHashCode() => unchecked((x * 73856093) ^ (y * 19349663) ^ (z * 83492791));
    public override readonly string ToString() => $"( {x}, {y}, {z})";
}
