namespace LocalServer;

public sealed partial class Player
{
    /// <summary>The player's search for companions for a dungeon; null if there is none.</summary>
    internal Matchmaking? Matchmaking { get; set; }
}
