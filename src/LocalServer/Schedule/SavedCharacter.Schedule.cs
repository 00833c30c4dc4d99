namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>When the last day began on which it was played.</summary>
    public DateTime Day { get; set; }
}
