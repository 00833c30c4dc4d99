namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Number of times that the character has killed a player.</summary>
    public long FightsWon { get; set; }

    /// <summary>Whether the character has had its first weekly reset, which gives no rewards.</summary>
    public bool HasMetAWeek { get; set; }
}
