namespace LocalServer;

public sealed partial class Account
{
    /// <summary>The day of the last attendance gift. An account gets one gift a day, however many characters and guilds it has.</summary>
    public DateTime GuildGiftDay { get; set; }

    /// <summary>By quest id, the day on which any character of the account last claimed the reward, in any guild.</summary>
    public Dictionary<int, DateTime> GuildQuestClaims { get; set; } = [];
}
