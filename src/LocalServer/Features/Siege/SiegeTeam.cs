using VYRShareLib;

namespace LocalServer;

/// <summary>A guild and its allies in a siege.</summary>
public sealed class SiegeTeam(SavedGuild lead, List<SavedGuild> allies, eSiegeWarfareTeamName name, eSiegeTeamType firstSide)
{
    public SavedGuild Lead => lead;
    public IReadOnlyList<SavedGuild> Guilds { get; } = [lead, .. allies];

    /// <summary>Side of the team at the start of the battle.</summary>
    public eSiegeTeamType FirstSide { get; } = firstSide;

    public eSiegeTeamType Side { get; internal set; } = firstSide;

    public SiegeWarTeam Describe() => new()
    {
        masterGuild = lead.Id, masterGuildName = lead.Name, masterCharGuid = lead.Record.masterCharGuId, teamType = Side, teamName = name,
        allianceList = allies.ConvertAll(ally => new SiegeWarfareAlliance { Id = ally.Id, Name = ally.Name }),
    };
}
