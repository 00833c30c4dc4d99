using System.Numerics;

namespace Builder.Zones;

/// <summary>A model placed in a zone.</summary>
/// <param name="Turn">Rotation in degrees: 0 faces along z, 90 along x.</param>
/// <param name="IsPassage">Whether the model is a bridge, or a floor if <paramref name="IsSoft"/> is set.</param>
/// <param name="IsSoft">Whether characters can walk through the model, such as a bush.</param>
sealed record Placement(string Model, Vector3 Place, float Turn, float Size, bool IsPassage = false, bool IsSoft = false)
{
    static readonly string[] burning = ["campfire", "brazier", "brazier_cold", "vent"];

    /// <summary>Path of the model, or of its template with fire or smoke.</summary>
    public string Asset => (Array.IndexOf(burning, Model) < 0 ? "models/" : "effects/scenery/") + (Look ?? Model);

    /// <summary>Name of the recoloured model to show; null to show <c>Model</c>.</summary>
    public string? Look { get; init; }

    /// <summary>Whether the model is only an obstacle: players see a spawned model or landmark in its place.</summary>
    public bool IsUnseen { get; init; }

    /// <summary>Whether the model is a piece of a row, ring or hall.</summary>
    public bool IsPieceOfRow { get; init; }

    /// <summary>Whether the model was placed at random, and may be left out.</summary>
    public bool IsScattered { get; init; }

    /// <summary>Whether the model is a landmark, which is visible from everywhere in the zone.</summary>
    public bool IsLandmark { get; init; }

    public Matrix4x4 Matrix => Matrix4x4.CreateScale(Size) * Matrix4x4.CreateRotationY(Turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(Place);
}
