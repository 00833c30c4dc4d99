namespace VYRClient;

/// <summary>Data of a guild for its card.</summary>
/// <param name="state">state in the recommended list: 1 open, 2 applied or invited, 3 full</param>
/// <param name="joinAcceptType">1 if the guild accepts applicants at once</param>
public record struct stUIGuild(string? guildName, string? guildMasterName, string? guildDescription, int guildMaxMember, int guildCurrentMember, int guildLevel,
    int guildRank, string? date, int state, int joinAcceptType, int emblemId, int position, string? introduce)
{
    public readonly bool isEmpty() => string.IsNullOrEmpty(guildName);
}
