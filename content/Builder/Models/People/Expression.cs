namespace Builder.Models;

/// <summary>A facial expression. "Inner" is the side towards the nose.</summary>
public sealed record Expression
{
    /// <summary>Height in centimetres by which the inner end of the brow rises.</summary>
    public float InnerBrow { get; init; }

    public float OuterBrow { get; init; }

    /// <summary>Height in centimetres by which the brow on the viewer's left rises. The other one sinks by 40 % of it.</summary>
    public float Skew { get; init; }

    /// <summary>Fraction of the eye that the upper lid covers at its inner end.</summary>
    public float InnerLid { get; init; }

    public float OuterLid { get; init; }

    /// <summary>Height of the lower lid: 0 is open, 1 closes the eye.</summary>
    public float LowerLid { get; init; }

    /// <summary>1 lifts the corners of the mouth, -1 draws them down.</summary>
    public float Corners { get; init; }

    /// <summary>Height of the mouth's corner on the viewer's left; 1 raises it by 4.5 mm.</summary>
    public float Smirk { get; init; }

    /// <summary>Distance between the lips; 1 is two centimetres.</summary>
    public float Parted { get; init; }

    public bool HasShutEyes { get; init; }
}
