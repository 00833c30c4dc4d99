namespace LocalServer;

public sealed partial class Account
{
    /// <summary>The day of its last gift for attending in a guild. Neither a new character nor a change of guild brings a second one.</summary>
    public DateTime GuildGiftDay { get; set; }

    /// <summary>The day on which one of its characters last took the reward of each guild quest, in whichever guild.</summary>
    public Dictionary<int, DateTime> GuildQuestClaims { get; set; } = [];
}
