namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>How many other players it has felled.</summary>
    public long FightsWon { get; set; }

    /// <summary>The week in which it first played brings no gift for its places.</summary>
    public bool HasMetAWeek { get; set; }
}
