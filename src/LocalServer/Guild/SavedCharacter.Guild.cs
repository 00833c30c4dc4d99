namespace LocalServer;

public sealed partial class SavedCharacter
{
    public DateTime LeftGuild { get; set; }

    /// <summary>When it may next move to a member of its guild, in local time.</summary>
    public DateTime NextGuildMove { get; set; }

    /// <summary>The day on which it last took the reward of each guild quest, in whichever guild.</summary>
    public Dictionary<int, DateTime> GuildQuestClaims { get; set; } = [];
}
