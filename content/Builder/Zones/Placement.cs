using System.Numerics;

namespace Builder.Zones;

/// <summary>A model that stands in a zone.</summary>
/// <param name="Turn">Where it faces in degrees: 0 along z, 90 along x.</param>
/// <param name="IsPassage">It carries walkers instead of standing in their way; unless it is soft too, it leads them over whatever is below.</param>
/// <param name="IsSoft">One walks through it, as through bushes and grass.</param>
sealed record Placement(string Model, Vector3 Place, float Turn, float Size, bool IsPassage = false, bool IsSoft = false)
{
    static readonly string[] burning = ["campfire", "brazier", "brazier_cold", "vent"];

    /// <summary>What the game puts there: the model alone, or the effect that sets it on fire.</summary>
    public string Asset => (Array.IndexOf(burning, Model) < 0 ? "models/" : "effects/scenery/") + (Look ?? Model);

    /// <summary>A model of the same shape that is seen in its place, in the colours of the land around.</summary>
    public string? Look { get; init; }

    /// <summary>It only stands in the way: what is seen there, a spawner brings.</summary>
    public bool IsUnseen { get; init; }

    /// <summary>It belongs to a row, ring or hall, whose pieces run into each other.</summary>
    public bool IsPiece { get; init; }

    /// <summary>It stands there by chance.</summary>
    public bool IsWild { get; init; }

    /// <summary>It stands where nobody comes, and is seen from everywhere.</summary>
    public bool IsLandmark { get; init; }

    public Matrix4x4 Matrix => Matrix4x4.CreateScale(Size) * Matrix4x4.CreateRotationY(Turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(Place);
}
