namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>How many other players it has felled.</summary>
    public long FightsWon { get; set; }
}
