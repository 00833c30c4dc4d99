namespace Engine;

/// <summary>A width or height in a layout: a number, a (least, most) pair, or by default the size of the content.</summary>
public readonly record struct GuiSpan(float Least, float Most, bool Stretches)
{
    public static readonly GuiSpan Fill = new(0, float.MaxValue, true);

    internal bool IsNatural => this == default;

    public static GuiSpan AtLeast(float least) => new(least, float.MaxValue, false);

    // The tiny Most keeps a fixed size of 0 from being equal to the default.
    public static implicit operator GuiSpan(float size) => new(size, Math.Max(size, float.Epsilon), false);
    public static implicit operator GuiSpan((float Least, float Most) range) => new(range.Least, range.Most, true);
}
