namespace Builder.Models;

/// <summary>What a recipe makes: solids and, when it moves, bones and movements.</summary>
public sealed class Figure
{
    public SdfModel SdfModel { get; init; } = new();

    /// <summary>Something that does not move by itself.</summary>
    public static Figure Of(Action<SdfModel> sculpt)
    {
        var figure = new Figure();
        sculpt(figure.SdfModel);
        return figure;
    }

    public Skeleton? Skeleton { get; init; }

    /// <summary>The body itself, without limbs and clothes, where it has hands that could sink into it.</summary>
    public Shape? Trunk { get; init; }

    public List<Clip> Clips { get; init; } = [];

    /// <summary>Everything is made in the measures of an ordinary figure and grows by this at the end.</summary>
    public float Scale { get; init; } = 1;

    public Face Face { get; init; } = Face.Ordinary;

    /// <summary>The size of the head against an ordinary one.</summary>
    public float HeadSize { get; init; } = 1;

    /// <summary>What is drawn on the face, of those who have one.</summary>
    public Features? Features { get; set; }

    /// <summary>Hair is grey by itself and coloured by its material, which the game exchanges for the player's choice.</summary>
    public PartMaterial? HairColour { get; init; }

    /// <summary>Models that this one usually carries, with the node they hang on; contact sheets show them.</summary>
    public List<(string Model, string Node)> Carries { get; init; } = [];
}
