using System.Numerics;

namespace Builder.Models;

/// <summary>
/// A plain colour (sRGB, 0 to 1). Parts of one tone melt into each other; a glowing one ignores light and shade, skin takes the
/// complexion of whoever wears the figure, and dyed cloth the colour of his clothes. Metal mirrors sky and ground, and it and
/// leather shine in the sun, as cloth does not.
/// </summary>
public readonly record struct PartMaterial(Vector3 Colour, bool Glows = false, bool IsSkin = false, bool IsDyed = false, bool IsMetal = false, bool IsLeather = false)
{
    /// <summary>The same colour as an amount of light.</summary>
    public Vector3 Linear => new(MathF.Pow(Colour.X, 2.2f), MathF.Pow(Colour.Y, 2.2f), MathF.Pow(Colour.Z, 2.2f));

    /// <summary>What marks it in the mesh of a figure, as surface.vert.glsl reads it.</summary>
    public float Alpha =>
        IsSkin ? 0
        : IsDyed ? 0.5f
        : IsLeather ? 0.8f
        : IsMetal ? 0.9f
        : 1;

    public static implicit operator PartMaterial(int rgb) => new(new Vector3((rgb >> 16) & 255, (rgb >> 8) & 255, rgb & 255) / 255);

    public static PartMaterial operator *(PartMaterial material, float light) => material with { Colour = Vector3.Min(material.Colour * light, Vector3.One) };

    public PartMaterial Glow() => this with { Glows = true };

    public PartMaterial Skin() => this with { IsSkin = true };

    public PartMaterial Dyed() => this with { IsDyed = true };

    public PartMaterial Metal() => this with { IsMetal = true };

    public PartMaterial Leather() => this with { IsLeather = !IsMetal && !IsDyed };
}
