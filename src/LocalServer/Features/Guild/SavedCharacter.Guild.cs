namespace LocalServer;

public sealed partial class SavedCharacter
{
    public DateTime LeftGuild { get; set; }

    /// <summary>Earliest local time of the next teleport to a guild member.</summary>
    public DateTime NextGuildMove { get; set; }
}
