using System.Numerics;

namespace VYRShareLib;

/// <summary>A position in thousandths of a unit, with a direction in tenths of a degree.</summary>
[WireRecord(644)]
public struct VYRVector : IEquatable<VYRVector>
{
    public const int Precision = 1000;
    public const float FloatPrecision = 1000f;
    public const float PrecisionFactor = 0.001f;

    [Wire(1)] public int X;
    [Wire(2)] public int Y;
    [Wire(3)] public int Z;
    [Wire(4)] public int _angle;

    /// <summary>The navmesh node under the position; 0 if it was not looked up.</summary>
    [Wire(5)] public int nodeIndex;

    public VYRVector(Vector3 v, float angle, int nodeIndex) => Set(v, angle, nodeIndex);

    /// <summary>The direction in degrees: 0 is +z, 90 is +x.</summary>
    public readonly float angle => _angle / 10f;

    public void Set(Vector3 v, float angle, int nodeIndex)
    {
        X = (int)(v.X * FloatPrecision);
        Y = (int)(v.Y * FloatPrecision);
        Z = (int)(v.Z * FloatPrecision);
        _angle = (int)(angle * 10f);
        this.nodeIndex = nodeIndex;
    }

    public void Clear() => this = default;

    public readonly Vector3 GetFoward()
    {
        double radians = angle * MathF.PI / 180f;
        return new Vector3((float)Math.Sin(radians), 0f, (float)Math.Cos(radians));
    }

    public static explicit operator Vector3(VYRVector v) =>
        new(v.X * PrecisionFactor, v.Y * PrecisionFactor, v.Z * PrecisionFactor);

    /// <summary>Ignores <see cref="nodeIndex"/>.</summary>
    public readonly bool Equals(VYRVector other) =>
        X == other.X && Y == other.Y && Z == other.Z && _angle == other._angle;

    public override readonly bool Equals(object? obj) => obj is VYRVector other && Equals(other);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Z, _angle);
    public override readonly string ToString() => FormattableString.Invariant($"({X}, {Z}) angle: {angle}");
}
