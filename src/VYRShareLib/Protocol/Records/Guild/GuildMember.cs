/*
 * Describes a character's tie to a guild, whether it has joined or is still waiting. The stage and
 * the rank share one number, memberRank, which Position, IsMaster and IsWaitingMember interpret,
 * so a change of memberRank shows in all three at once.
 */
namespace VYRShareLib;

/// <summary>A member of a guild, an applicant or an invited character.</summary>
[WireRecord(46)]
public partial class GuildMember
{
    [Wire(1)] public virtual long uId { get; set; }
    [Wire(2)] public virtual long charGuId { get; set; }
    [Wire(3)] public virtual string? charName { get; set; }
    [Wire(4)] public virtual int memberRank { get; set; }
    [Wire(5)] public virtual int characterId { get; set; }
    [Wire(6)] public virtual int level { get; set; }
    [Wire(7)] public virtual DateTime joinDate { get; set; }
    [Wire(8)] public virtual long famePoint { get; set; }
    [Wire(9)] public virtual long weekContribute { get; set; }
    [Wire(10)] public virtual long accumContribute { get; set; }
    [Wire(11)] public virtual bool connected { get; set; }
    [Wire(12)] public virtual DateTime regDate { get; set; }
    [Wire(13)] public virtual DateTime lastLogout { get; set; }
    [Wire(14)] public virtual int zoneId { get; set; } // 0 if hidden
    [Wire(15)] public virtual long accumDistCash { get; set; }
    [Wire(16)] public virtual long accumDistGold { get; set; }
    [Wire(17)] public virtual byte approvalMove { get; set; } // 0 lets other members teleport to this one
    [Wire(18)] public virtual DateTime lastAttendDate { get; set; }

    public virtual partial void Copy(GuildMember origin);

    /// <summary>
    /// The cast is unchecked: a memberRank that the enum does not name gives an unnamed value, not
    /// an exception.
    /// </summary>
    public eGuildMemberPosition Position => (eGuildMemberPosition)memberRank;

    public virtual bool IsMaster() => memberRank == (int)eGuildMemberPosition.Master;

    /// <summary>
    /// Covers both an applicant and an invited character, so a list that mixes them with joined
    /// members can be split by this test.
    /// </summary>
    public virtual bool IsWaitingMember() => memberRank is (int)eGuildMemberPosition.WaitingJoin or (int)eGuildMemberPosition.Invited;
}
