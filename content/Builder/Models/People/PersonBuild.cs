namespace Builder.Models;

/// <summary>What sets one body apart from another; 1 is ordinary.</summary>
public sealed record PersonBuild
{
    public float Shoulders { get; init; } = 1;

    public float Belly { get; init; } = 1;

    public float Limbs { get; init; } = 1;

    public float Head { get; init; } = 1;

    public float Hips { get; init; } = 1;

    public bool IsWoman { get; init; }

    /// <summary>The size of the whole body; an ordinary one is 1.8 m high with its hair.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>1 draws the brows down to the nose and narrows the eyes, as of somebody who means harm; less than 0 raises them.</summary>
    public float Frown { get; init; }

    /// <summary>1 lifts the corners of the mouth, -1 draws them down.</summary>
    public float Smile { get; init; } = 0.6f;

    public float Nose { get; init; } = 1;

    public Face Face { get; init; } = Face.Ordinary;

    /// <summary>A staff, bow or spear stands upright in the fist, a blade points forward.</summary>
    public bool HoldsUpright { get; init; }
}
