using VYRShareLib;

namespace VYRClient;

public class SiegeGuild
{
    public long guildID { get; set; }

    /// <summary>Id of the guild that leads the team. This can be the guild itself.</summary>
    public long masterGuildID { get; set; }

    public string? guildName { get; set; }
    public eSiegeTeamType type { get; set; }
    public eSiegeWarfareTeamName teamName { get; set; }

    public void CopyTo(SiegeGuild target)
    {
        target.guildID = guildID;
        target.masterGuildID = masterGuildID;
        target.guildName = guildName;
        target.type = type;
        target.teamName = teamName;
    }
}
