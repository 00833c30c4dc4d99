using System.Numerics;

namespace Engine;

/// <summary>The clip rectangle of a batch, in pixels from the screen's lower left corner. Content fades out within <c>Soft</c> pixels of an edge.</summary>
public readonly record struct UIClip(Vector2 Min, Vector2 Max, Vector2 Soft)
{
    public static readonly UIClip None = new(new Vector2(float.MinValue), new Vector2(float.MaxValue), Vector2.Zero);

    public bool IsNone => Min.X == float.MinValue && Max.X == float.MaxValue;
    public bool IsEmpty => Max.X <= Min.X || Max.Y <= Min.Y;
    public bool Contains(Vector2 pixel) => pixel.X >= Min.X && pixel.X <= Max.X && pixel.Y >= Min.Y && pixel.Y <= Max.Y;

    public static UIClip Both(in UIClip a, in UIClip b)
    {
        if (a.IsNone)
            return b;
        if (b.IsNone)
            return a;
        return new UIClip(Vector2.Max(a.Min, b.Min), Vector2.Min(a.Max, b.Max), b.Soft == Vector2.Zero ? a.Soft : b.Soft);
    }
}
