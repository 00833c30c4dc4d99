using System.Numerics;

namespace Builder.Models;

/// <summary>Measures of a four-legged body, in metres.</summary>
public sealed record BeastBuild
{
    /// <summary>Height of the pelvis and chest joints above the ground, in metres.</summary>
    public float Height { get; init; } = 0.6f;

    /// <summary>Approximate distance in metres from the body's middle to each pair of legs.</summary>
    public float HalfLength { get; init; } = 0.35f;

    /// <summary>Distance in metres of each leg from the centre line of the body.</summary>
    public float Width { get; init; } = 0.12f;

    /// <summary>Offset in metres from the shoulders to the joint of the head.</summary>
    public Vector3 Neck { get; init; } = new(0, 0.18f, 0.24f);

    /// <summary>Offset in metres from the root of the tail to its tip.</summary>
    public Vector3 Tail { get; init; } = new(0, -0.05f, -0.45f);

    /// <summary>Height in metres of the top of the head. The name label is shown above it.</summary>
    public float HeadTop { get; init; } = 1.1f;

    public float Scale { get; init; } = 1;

    /// <summary>Positions of the right wing's joints: shoulder, wrist and tip. Empty without wings.</summary>
    public Vector3[] Wing { get; init; } = [];
}
