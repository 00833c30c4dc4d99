namespace Builder.Models;

/// <summary>The result of a recipe: an SDF model, with a skeleton and animation clips if needed.</summary>
public sealed class Figure
{
    public SdfModel SdfModel { get; init; } = new();

    /// <summary>Creates a figure without a skeleton.</summary>
    public static Figure Of(Action<SdfModel> sculpt)
    {
        var figure = new Figure();
        sculpt(figure.SdfModel);
        return figure;
    }

    public Skeleton? Skeleton { get; init; }

    /// <summary>The torso without clothes. <see cref="SunkenArms"/> checks that no arm sinks into it; null skips the check.</summary>
    public Shape? Trunk { get; init; }

    public List<Clip> Clips { get; init; } = [];

    /// <summary>Scale of the finished model. Recipes use measures at scale 1.</summary>
    public float Scale { get; init; } = 1;

    public Face Face { get; init; } = Face.Ordinary;

    /// <summary>Size of the head, relative to a normal one.</summary>
    public float HeadSize { get; init; } = 1;

    /// <summary>Eyes, brows and mouth that are laid over the skin; null if there are none.</summary>
    public Features? Features { get; set; }

    /// <summary>Default colour of a hair model, which players can change; null for other models.</summary>
    public PartMaterial? HairColour { get; init; }

    /// <summary>Models shown with this one in pictures, each with the bone that holds it.</summary>
    public List<(string Model, string Node)> Carries { get; init; } = [];
}
