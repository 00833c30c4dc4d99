using System.Numerics;

namespace Builder.Models;

/// <summary>The colour and surface of a model's part.</summary>
/// <param name="Colour">sRGB, 0 to 1.</param>
/// <param name="Glows">Whether light and shadow have no effect on the part.</param>
/// <param name="IsSkin">Whether the part takes the skin colour of the character that uses the model.</param>
/// <param name="IsDyed">Whether the part takes the colour of the character's clothes.</param>
/// <param name="IsMetal">Whether the part reflects sky and ground. On figures, it also shines in the sun.</param>
/// <param name="IsLeather">Whether the part of a figure shines more in the sun than cloth.</param>
public readonly record struct PartMaterial(Vector3 Colour, bool Glows = false, bool IsSkin = false, bool IsDyed = false, bool IsMetal = false, bool IsLeather = false)
{
    /// <summary>The colour in linear RGB, for lighting calculations.</summary>
    public Vector3 Linear => new(MathF.Pow(Colour.X, 2.2f), MathF.Pow(Colour.Y, 2.2f), MathF.Pow(Colour.Z, 2.2f));

    /// <summary>The vertex alpha that marks the material in a figure's mesh, as surface.vert.glsl reads it.</summary>
    public float Alpha => this switch
    {
        { IsSkin: true } => 0,
        { IsDyed: true } => 0.5f,
        { IsLeather: true } => 0.8f,
        { IsMetal: true } => 0.9f,
        _ => 1,
    };

    public static implicit operator PartMaterial(int rgb) => new(new Vector3((rgb >> 16) & 255, (rgb >> 8) & 255, rgb & 255) / 255);

    public static PartMaterial operator *(PartMaterial material, float light) => material with { Colour = Vector3.Min(material.Colour * light, Vector3.One) };

    public PartMaterial Glow() => this with { Glows = true };

    public PartMaterial Skin() => this with { IsSkin = true };

    public PartMaterial Dyed() => this with { IsDyed = true };

    public PartMaterial Metal() => this with { IsMetal = true };

    /// <summary>Returns the material as leather. Metal and dyed cloth stay what they are.</summary>
    public PartMaterial Leather() => this with { IsLeather = !IsMetal && !IsDyed };
}
