/*
 * Holds whole-number coordinates with value equality and basic arithmetic, and converts to and
 * from float vectors, dropping fractions on the way back.
 */
using System.Numerics;

namespace VYRShareLib;

/// <summary>A pixel position on a map image.</summary>
public struct Point(int x, int y) : IEquatable<Point>
{
    public int x = x;
    public int y = y;

    public static Point zero => default;

    /// <summary>
    /// The squares are added as int, which fits while neither coordinate exceeds 32,767 in size.
    /// </summary>
    public readonly float magnitude => MathF.Sqrt(x * x + y * y);

    /// <summary>
    /// Needs a point other than zero, for which 0 / 0 makes both components NaN.
    /// </summary>
    public readonly Vector2 Normailze => new Vector2(x, y) / magnitude;

    [PublicAPI] public static float Distance(Point a, Point b) => (a - b).magnitude;

    public static Point operator +(Point a, Point b) => new(a.x + b.x, a.y + b.y);
    public static Point operator -(Point a, Point b) => new(a.x - b.x, a.y - b.y);
    /// <summary>
    /// Rounds towards zero: (-7, 7) / 2 is (-3, 3).
    /// </summary>
    public static Point operator /(Point a, int divisor) => new((int)((float)a.x / divisor), (int)((float)a.y / divisor));
    public static bool operator ==(Point a, Point b) => a.Equals(b);
    public static bool operator !=(Point a, Point b) => !a.Equals(b);

    public static implicit operator Vector3(Point p) => new(p.x, p.y, 0);
    public static explicit operator Point(Vector2 v) => new((int)v.X, (int)v.Y);
    /// <summary>
    /// Z is dropped.
    /// </summary>
    public static explicit operator Point(Vector3 v) => new((int)v.X, (int)v.Y);

    public readonly bool Equals(Point other) => x == other.x && y == other.y;
    public override readonly bool Equals(object? obj) => obj is Point other && Equals(other);
    /// <summary>
    /// Swapped coordinates share a hash, as (3, 5) and (5, 3) both give 6; Equals tells them apart.
    /// </summary>
    public override readonly int GetHashCode() => x ^ y;
    public override readonly string ToString() => $"{{X={x},Y={y}}}";
}
