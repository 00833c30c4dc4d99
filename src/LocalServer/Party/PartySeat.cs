namespace LocalServer;

/// <summary>A member's place in a party. When his connection is lost it waits for him.</summary>
public sealed class PartySeat(Player player)
{
    public SavedCharacter Character { get; } = player.Character;

    /// <summary>None while the seat waits. Who comes back is another one.</summary>
    public Player? Player { get; internal set; } = player;

    public long Id => Character.Info.id;
    public string Name => Character.Info.name!;
    public bool IsBot => Player?.BotPlayer is not null;

    /// <summary>By the servers' clock.</summary>
    internal double WaitsUntil { get; set; }
}
