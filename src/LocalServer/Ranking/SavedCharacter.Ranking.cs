namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Number of players whom the character has killed.</summary>
    public long FightsWon { get; set; }

    /// <summary>Whether a weekly reset has reached the character before. The first one comes at its first login, and brings no ranking rewards.</summary>
    public bool HasMetAWeek { get; set; }
}
