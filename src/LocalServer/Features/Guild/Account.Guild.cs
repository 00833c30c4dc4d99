namespace LocalServer;

public sealed partial class Account
{
    /// <summary>The day of the last attendance gift. An account gets one a day.</summary>
    public DateTime GuildGiftDay { get; set; }

    /// <summary>The day on which the account last claimed each guild quest's reward, by quest id.</summary>
    public Dictionary<int, DateTime> GuildQuestClaims { get; set; } = [];
}
