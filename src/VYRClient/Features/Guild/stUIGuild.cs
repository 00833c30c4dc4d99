namespace VYRClient;

/// <summary>A guild as a card shows it.</summary>
/// <param name="state">In the recommended list: 1 has room, 2 is waited for, 3 is full.</param>
/// <param name="joinAcceptType">1 lets everyone in at once.</param>
public record struct stUIGuild(string? guildName, string? guildMasterName, string? guildDescription, int guildMaxMember, int guildCurrentMember, int guildLevel,
    int guildRank, string? date, int state, int joinAcceptType, int emblemId, int position, string? introduce)
{
    public readonly bool isEmpty() => string.IsNullOrEmpty(guildName);
}
