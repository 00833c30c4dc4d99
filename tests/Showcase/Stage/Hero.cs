using System.Numerics;
using LocalServer;

namespace Showcase;

/// <summary>Whom a test or a script plays, and where. One of that name who is there already is played as it is.</summary>
public sealed record Hero
{
    public string Name { get; init; } = "Hero";

    /// <summary>The row of the class.</summary>
    public int CharacterId { get; init; } = 1;

    public short Level { get; init; } = 1;

    /// <summary>The items that it wears from the start.</summary>
    public int[] Gear { get; init; } = [];

    /// <summary>0 for where the hero last was.</summary>
    public int ZoneId { get; init; } = 1;

    /// <summary>East and north. Without one, the zone's first spawner.</summary>
    public Vector2? At { get; init; }

    /// <summary>Changes the new character before it is played.</summary>
    public Action<SavedCharacter>? Prepare { get; init; }
}
