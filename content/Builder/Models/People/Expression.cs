namespace Builder.Models;

/// <summary>What a face shows of its owner's mind. Inner and outer are seen from the nose.</summary>
public sealed record Expression
{
    /// <summary>By how much the brow rises there, 1 for a centimetre.</summary>
    public float InnerBrow { get; init; }

    public float OuterBrow { get; init; }

    /// <summary>By how much the brow on the left of the picture stands above the other, 1 for a centimetre.</summary>
    public float Skew { get; init; }

    /// <summary>How much of the eye the upper lid covers there, 0 to 1.</summary>
    public float InnerLid { get; init; }

    public float OuterLid { get; init; }

    /// <summary>How far the lower one rises, 0 to 1.</summary>
    public float LowerLid { get; init; }

    /// <summary>1 lifts the corners of the mouth, -1 draws them down.</summary>
    public float Corners { get; init; }

    /// <summary>By how much the corner on the left of the picture stands above the other.</summary>
    public float Smirk { get; init; }

    /// <summary>How far the lips part, 1 for two centimetres.</summary>
    public float Parted { get; init; }

    public bool HasShutEyes { get; init; }
}
