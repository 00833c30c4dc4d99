namespace LocalServer;

/// <summary>A member's seat in a party, which stays reserved for a while if he is disconnected.</summary>
public sealed class PartySeat(Player player)
{
    public SavedCharacter Character { get; } = player.Character;

    /// <summary>The member's player object. Null while he is disconnected, and a new object after he has reconnected.</summary>
    public Player? Player { get; internal set; } = player;

    public long Id => Character.Info.id;
    public string Name => Character.Info.name!;
    public bool IsBot => Player?.BotPlayer is not null;

    /// <summary>When a disconnected member loses the seat, in <see cref="ServerClock.Seconds"/>.</summary>
    internal double WaitsUntil { get; set; }
}
