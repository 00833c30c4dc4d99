namespace VYRClient;

/// <summary>Data of a guild for its card.</summary>
/// <param name="state">in the recommended list: 1 has room, 2 the player has applied to or is invited by, 3 is full</param>
/// <param name="joinAcceptType">1 accepts applicants at once</param>
public record struct stUIGuild(string? guildName, string? guildMasterName, string? guildDescription, int guildMaxMember, int guildCurrentMember, int guildLevel,
    int guildRank, string? date, int state, int joinAcceptType, int emblemId, int position, string? introduce)
{
    public readonly bool isEmpty() => string.IsNullOrEmpty(guildName);
}
