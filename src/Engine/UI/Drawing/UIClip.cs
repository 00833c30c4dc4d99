using System.Numerics;

namespace Engine;

/// <summary>The clip rectangle of a batch, in pixels from the screen's lower left corner. Content fades out within <c>Soft</c> pixels of an edge.</summary>
public readonly record struct UIClip(Vector2 Min, Vector2 Max, Vector2 Soft)
{
    public static readonly UIClip None = new(new Vector2(float.MinValue), new Vector2(float.MaxValue), Vector2.Zero);

    public bool IsNone => Min.X == float.MinValue && Max.X == float.MaxValue;
    public bool IsEmpty => Max.X <= Min.X || Max.Y <= Min.Y;
    public bool Contains(Vector2 pixel) => pixel.X >= Min.X && pixel.X <= Max.X && pixel.Y >= Min.Y && pixel.Y <= Max.Y;

    public static UIClip Both(in UIClip outer, in UIClip inner)
    {
        if (outer.IsNone)
            return inner;
        if (inner.IsNone)
            return outer;
        return new UIClip(Vector2.Max(outer.Min, inner.Min), Vector2.Min(outer.Max, inner.Max), inner.Soft == Vector2.Zero ? outer.Soft : inner.Soft);
    }
}
