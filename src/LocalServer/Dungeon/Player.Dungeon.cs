namespace LocalServer;

public sealed partial class Player
{
    /// <summary>None while it looks for nobody to enter a dungeon with.</summary>
    internal Matchmaking? Matchmaking { get; set; }
}
