using VYRShareLib;

namespace VYRClient;

/// <summary>A guild that has entered a siege.</summary>
public class SiegeGuild
{
    public long guildID { get; set; }

    /// <summary>The guild that leads its team, which may be itself.</summary>
    public long masterGuildID { get; set; }

    public string? guildName { get; set; }
    public eSiegeTeamType type { get; set; }
    public eSiegeWarfareTeamName teamName { get; set; }

    public void CopyTo(SiegeGuild target) =>
        (target.guildID, target.masterGuildID, target.guildName, target.type, target.teamName) = (guildID, masterGuildID, guildName, type, teamName);
}
