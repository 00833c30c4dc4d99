using System.Numerics;
using LocalServer;

namespace Showcase;

/// <summary>The character that a test or script plays, and its start position. An existing character of that name is played unchanged.</summary>
public sealed record Hero
{
    public string Name { get; init; } = "Hero";

    /// <summary>Id of the character's class in the character table.</summary>
    public int CharacterId { get; init; } = 1;

    public short Level { get; init; } = 1;

    /// <summary>Ids of the items that the hero wears from the start.</summary>
    public int[] Gear { get; init; } = [];

    /// <summary>Id of the zone to enter; 0 is the zone in which the hero last was.</summary>
    public int ZoneId { get; init; } = 1;

    /// <summary>Start position (X and Z) in the zone; null is the zone's first spawner.</summary>
    public Vector2? At { get; init; }

    /// <summary>Changes the new character before it is played.</summary>
    public Action<SavedCharacter>? Prepare { get; init; }
}
