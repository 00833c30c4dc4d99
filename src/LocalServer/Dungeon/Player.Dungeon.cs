namespace LocalServer;

public sealed partial class Player
{
    /// <summary>None while it looks for nobody to enter a dungeon with.</summary>
    internal Matching? Matching { get; set; }
}
