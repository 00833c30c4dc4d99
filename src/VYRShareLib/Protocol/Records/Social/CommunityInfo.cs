namespace VYRShareLib;

/// <summary>The character's own party and guild, and the guilds that it applied to or was invited by.</summary>
[WireRecord(34)]
public partial class CommunityInfo
{
    [Wire(1)] public virtual long partyId { get; set; }
    [Wire(3)] public virtual long guildId { get; set; }
    [Wire(4)] public virtual int emblemId { get; set; }
    [Wire(5)] public virtual string? guildName { get; set; }
    [Wire(6)] public virtual string? reqJoinGuildName { get; set; }
    [Wire(7)] public virtual string? invitedGuildName { get; set; }
    [Wire(8)] public virtual long allianceId { get; set; }
    [Wire(9)] public virtual DateTime secessionDate { get; set; } // when the character last left a guild
    [Wire(10)] public virtual DateTime lastGuildMoveDate { get; set; } // when the character last teleported to a guild member
}
