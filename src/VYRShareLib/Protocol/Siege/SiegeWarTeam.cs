namespace VYRShareLib;

/// <summary>A guild and its allies in a siege.</summary>
[WireRecord(477)]
public partial class SiegeWarTeam
{
    [Wire(1)] public long masterGuild;
    [Wire(2)] public string? masterGuildName;
    [Wire(3)] public List<SiegeWarfareAlliance> allianceList = [];
    [Wire(4)] public eSiegeTeamType teamType;
    [Wire(5)] public eSiegeWarfareTeamName teamName;
    [Wire(6)] public long masterCharGuid;
}
