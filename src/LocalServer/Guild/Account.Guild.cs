namespace LocalServer;

public sealed partial class Account
{
    /// <summary>The day of the last attendance gift. The account gets one a day, whatever its characters and guilds.</summary>
    public DateTime GuildGiftDay { get; set; }

    /// <summary>By quest id, the day on which any character of the account last claimed the reward, in any guild.</summary>
    public Dictionary<int, DateTime> GuildQuestClaims { get; set; } = [];
}
