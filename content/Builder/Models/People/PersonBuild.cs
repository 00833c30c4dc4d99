namespace Builder.Models;

/// <summary>The proportions of a two-legged body; 1 is normal.</summary>
public sealed record PersonBuild
{
    public float Shoulders { get; init; } = 1;

    public float Belly { get; init; } = 1;

    public float Limbs { get; init; } = 1;

    public float Head { get; init; } = 1;

    public float Hips { get; init; } = 1;

    public bool IsWoman { get; init; }

    /// <summary>Scale of the whole body. At 1, a person is about 1.8 m tall.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>Strength of the frown; 1 looks hostile. Below 0, the inner ends of the brows rise.</summary>
    public float Frown { get; init; }

    /// <summary>1 lifts the corners of the mouth, -1 draws them down.</summary>
    public float Smile { get; init; } = 0.6f;

    public float Nose { get; init; } = 1;

    public Face Face { get; init; } = Face.Ordinary;

    /// <summary>Whether the figure holds its weapon upright, such as a staff, bow or spear. Blades point forward.</summary>
    public bool HoldsUpright { get; init; }
}
