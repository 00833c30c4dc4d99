namespace Builder.Models;

/// <summary>What a recipe creates: solids and, for a model that moves, a skeleton and animation clips.</summary>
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

    /// <summary>The trunk without limbs and clothes, for <see cref="SunkenArms"/>; null if it is not checked.</summary>
    public Shape? Trunk { get; init; }

    public List<Clip> Clips { get; init; } = [];

    /// <summary>Scale of the finished model. All measures in the recipe are those of a figure at scale 1.</summary>
    public float Scale { get; init; } = 1;

    public Face Face { get; init; } = Face.Ordinary;

    /// <summary>Size of the head, relative to a normal one.</summary>
    public float HeadSize { get; init; } = 1;

    /// <summary>Eyes, brows and mouth that are laid over the skin; null if there are none.</summary>
    public Features? Features { get; set; }

    /// <summary>Material colour of a hair model, which the game replaces by the player's choice. Its vertex colours are grey.</summary>
    public PartMaterial? HairColour { get; init; }

    /// <summary>Models that this one usually carries, with the bone that they are attached to. Pictures and contact sheets show them.</summary>
    public List<(string Model, string Node)> Carries { get; init; } = [];
}
