namespace LocalServer;

public sealed partial class SavedCharacter
{
    public DateTime LeftGuild { get; set; }

    /// <summary>When it may next move to a member of its guild, in local time.</summary>
    public DateTime NextGuildMove { get; set; }
}
