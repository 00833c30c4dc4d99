using System.Numerics;

namespace Builder.Zones;

/// <summary>A model placed in a zone.</summary>
/// <param name="Turn">Rotation in degrees: at 0 the model faces along z, at 90 along x.</param>
/// <param name="IsPassage">Whether the model is a floor (if <paramref name="IsSoft"/>) or a bridge. Bridges are walkable even above water or steep ground.</param>
/// <param name="IsSoft">Whether characters can walk through the model, such as a bush.</param>
sealed record Placement(string Model, Vector3 Place, float Turn, float Size, bool IsPassage = false, bool IsSoft = false)
{
    static readonly string[] burning = ["campfire", "brazier", "brazier_cold", "vent"];

    /// <summary>Path of the asset that the game shows: the model, or an effect template that contains the model and its fire or smoke.</summary>
    public string Asset => (Array.IndexOf(burning, Model) < 0 ? "models/" : "effects/scenery/") + (Look ?? Model);

    /// <summary>Name of a model of the same shape to show instead, with colours that fit the ground; null to show <c>Model</c>.</summary>
    public string? Look { get; init; }

    /// <summary>Whether the model is only an obstacle: players see a spawned model or a landmark in its place.</summary>
    public bool IsUnseen { get; init; }

    /// <summary>Whether the model is a piece of a row, ring or hall. Such pieces may overlap each other.</summary>
    public bool IsPieceOfRow { get; init; }

    /// <summary>Whether the model was placed at random. If it does not fit, the builder leaves it out instead of failing.</summary>
    public bool IsScattered { get; init; }

    /// <summary>Whether the model is a landmark, which is visible from everywhere in the zone.</summary>
    public bool IsLandmark { get; init; }

    public Matrix4x4 Matrix => Matrix4x4.CreateScale(Size) * Matrix4x4.CreateRotationY(Turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(Place);
}
