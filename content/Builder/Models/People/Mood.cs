using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Variants of a portrait, for its animation: closed eyes or an open mouth.</summary>
enum Moves { None, Eyes, Mouth }

/// <summary>The mood of a person in a portrait.</summary>
/// <param name="Name">Suffix of the portrait's file name.</param>
/// <param name="Expression">Null for the usual expression of the person.</param>
/// <param name="Turn">Rotation of the head in degrees: down, to the side, and towards the shoulder.</param>
sealed record Mood(string Name, Expression? Expression, Vector3 Turn)
{
    public static readonly Mood
        Calm = new("", null, V(1, 2, 3)),
        Glad = new("_glad", new() { InnerBrow = 0.7f, OuterBrow = 0.3f, OuterLid = 0.04f, LowerLid = 0.20f, Corners = 1.4f, Parted = 0.42f }, V(-2, 3, 6)),
        Worried = new("_worried", new() { InnerBrow = 0.9f, OuterBrow = -0.6f, Skew = 0.15f, InnerLid = 0.02f, OuterLid = 0.18f, Corners = -0.9f }, V(5, 0, -6)),
        Stern = new("_stern", new() { InnerBrow = -1.0f, OuterBrow = 0.5f, Skew = 0.1f, InnerLid = 0.30f, OuterLid = 0.10f, LowerLid = 0.12f, Corners = -0.8f }, V(7, -3, 0));

    /// <summary>Returns the facial expression of a person in this mood.</summary>
    /// <param name="usual">Expression of the person if the mood has none.</param>
    /// <param name="moves">Part of the face that changes: the eyes close, or the mouth opens.</param>
    public Expression Show(Expression usual, Moves moves)
    {
        var shown = Expression ?? usual;
        return moves switch
        {
            Moves.Eyes => shown with { HasShutEyes = true },
            Moves.Mouth => shown with { Parted = shown.Parted > 0.2f ? 1.1f : 0.8f },
            _ => shown,
        };
    }
}
