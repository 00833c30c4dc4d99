/*
 * Describes a box by its lowest and highest corner, with operations that return a new box and
 * leave the old one unchanged. The constructor doesn't check that Low is below High on each axis,
 * so callers have to keep that order.
 */
using System.Numerics;

namespace Builder.Models;

/// <summary>An axis-aligned box.</summary>
public readonly record struct Bounds(Vector3 Low, Vector3 High)
{
    public static Bounds Around(Vector3 centre, Vector3 half) => new(centre - half, centre + half);

    public Bounds Grow(float margin) => new(Low - new Vector3(margin), High + new Vector3(margin));

    public Bounds Union(Bounds other) => new(Vector3.Min(Low, other.Low), Vector3.Max(High, other.High));

    public Bounds Intersect(Bounds other)
    {
        var low = Vector3.Max(Low, other.Low);
        // Boxes that don't meet give a flat box, not an inverted one: 0 to 1 and 3 to 4 give 3 to
        // 3.
        return new(low, Vector3.Max(low, Vector3.Min(High, other.High)));
    }

    /// <summary>
    /// Boxes that share only a face, edge or corner also count as touching.
    /// </summary>
    public bool Touches(Bounds other) =>
        Low.X <= other.High.X && Low.Y <= other.High.Y && Low.Z <= other.High.Z &&
        High.X >= other.Low.X && High.Y >= other.Low.Y && High.Z >= other.Low.Z;

    /// <summary>Returns 0 for a point inside.</summary>
    public float Distance(Vector3 point) => Vector3.Max(Vector3.Max(Low - point, point - High), Vector3.Zero).Length();

    /// <summary>Returns the box around all eight corners after <paramref name="place"/> has moved them.</summary>
    public Bounds Map(Func<Vector3, Vector3> place)
    {
        // These extremes are replaced by the first corner.
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        for (var corner = 0; corner < 8; corner++)
        {
            // Each bit of corner picks one axis: 5 is High.X, Low.Y, High.Z.
            var x = (corner & 1) == 0 ? Low.X : High.X;
            var y = (corner & 2) == 0 ? Low.Y : High.Y;
            var z = (corner & 4) == 0 ? Low.Z : High.Z;
            var point = place(new(x, y, z));
            low = Vector3.Min(low, point);
            high = Vector3.Max(high, point);
        }
        return new(low, high);
    }
}
