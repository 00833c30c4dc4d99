namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Number of players whom the character has killed.</summary>
    public long FightsWon { get; set; }

    /// <summary>Whether the character has already begun a week. Its first week brings no ranking rewards.</summary>
    public bool HasMetAWeek { get; set; }
}
