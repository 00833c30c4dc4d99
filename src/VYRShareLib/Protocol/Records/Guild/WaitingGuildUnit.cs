/*
 * Pairs a pending application or invitation with a summary of the guild, such as its master, level
 * and member count, so that the entry can be shown without the full Guild record.
 */
namespace VYRShareLib;

/// <summary>A guild that a character applied to or was invited by.</summary>
[WireRecord(49)]
public partial class WaitingGuildUnit
{
    [Wire(1)] public virtual long guildId { get; set; }
    [Wire(2)] public virtual string? guildName { get; set; }
    [Wire(4)] public virtual string? charName { get; set; }
    /// <summary>
    /// Tells the two cases apart: WaitingJoin for an application, Invited for an invitation, the
    /// same values that GuildMember.IsWaitingMember tests.
    /// </summary>
    [Wire(5)] public virtual int position { get; set; } // an eGuildMemberPosition
    [Wire(6)] public virtual string? masterName { get; set; }
    [Wire(7)] public virtual long masterCharGuId { get; set; }
    [Wire(8)] public virtual int memberCount { get; set; }
    [Wire(9)] public virtual int guildLevel { get; set; }
    [Wire(10)] public virtual DateTime regDate { get; set; }
    [Wire(11)] public virtual DateTime joinDate { get; set; }
    [Wire(12)] public virtual byte joinAcceptType { get; set; } // 1 accepts every application
    [Wire(13)] public virtual long emblemId { get; set; }
    [Wire(14)] public virtual DateTime logoutDate { get; set; }
}
