using System.Numerics;

namespace Engine;

/// <summary>The quads of a widget, relative to its origin in canvas units, in runs that share a texture.</summary>
public sealed class UIMesh
{
    /// <summary>Position of the alpha byte in a packed colour.</summary>
    const int AlphaShift = 24;

    internal readonly record struct Run(Texture? Texture, int Start, int Count);

    internal UIVertex[] Vertices = [];
    internal int Count;
    internal readonly List<Run> Runs = [];
    internal Vector2 Min, Max;

    public void Clear()
    {
        Count = 0;
        Runs.Clear();
        Min = new Vector2(float.MaxValue);
        Max = new Vector2(float.MinValue);
    }

    /// <summary>Adds a quad and returns its four vertices, to be written with <see cref="Set"/> before the next call.</summary>
    public Span<UIVertex> Quad(Texture? texture)
    {
        if (Count + 4 > Vertices.Length)
            Array.Resize(ref Vertices, Math.Max(4, Vertices.Length * 2));
        if (Runs.Count > 0 && ReferenceEquals(Runs[^1].Texture, texture))
            Runs[^1] = Runs[^1] with { Count = Runs[^1].Count + 4 };
        else
            Runs.Add(new Run(texture, Count, 4));
        Count += 4;
        return Vertices.AsSpan(Count - 4, 4);
    }

    public void Set(ref UIVertex vertex, float x, float y, float u, float v, uint color)
    {
        vertex = new UIVertex(new Vector3(x, y, 0), new Vector2(u, v), color);
        Min = Vector2.Min(Min, new Vector2(x, y));
        Max = Vector2.Max(Max, new Vector2(x, y));
    }

    /// <summary>Adds an upright rectangle, y upward, with the texture's part from (u0, v0) at its upper left to (u1, v1).</summary>
    public void Rectangle(Texture? texture, float left, float bottom, float right, float top, float u0, float v0, float u1, float v1, uint color)
    {
        var quad = Quad(texture);
        Set(ref quad[0], left, bottom, u0, v1, color);
        Set(ref quad[1], left, top, u0, v0, color);
        Set(ref quad[2], right, top, u1, v0, color);
        Set(ref quad[3], right, bottom, u1, v1, color);
    }

    public static uint Pack(Color color) =>
        Byte(color.R) | (Byte(color.G) << 8) | (Byte(color.B) << 16) | (Byte(color.A) << AlphaShift);

    /// <summary>Returns a packed colour with its alpha multiplied by <paramref name="alpha"/>.</summary>
    internal static uint Fade(uint color, float alpha) =>
        (color & 0xFFFFFF) | ((uint)((color >> AlphaShift) * alpha + 0.5f) << AlphaShift);

    static uint Byte(float share) => (uint)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
