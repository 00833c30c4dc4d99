namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Start of the last day on which the character was played.</summary>
    public DateTime Day { get; set; }
}
