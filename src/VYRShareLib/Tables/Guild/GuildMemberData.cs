/*
 * Stores what one guild position may do, as integer flags, and answers questions about changes to
 * other members. The three methods choose the flag by the other member's position and accept only
 * the value 1. Moving a member takes two answers: MayMove for the position they leave and
 * MayAppoint for the one they get. For example, making a Manager a ViceMaster needs managerChange
 * and subMasterChoice to be 1.
 */
namespace VYRShareLib;

/// <summary>The rights of a position in the guild: 1 grants a right.</summary>
[TableRecord]
public partial class GuildMemberData
{
    [Index(0)] public virtual int level { get; set; } // an eGuildMemberPosition
    [Index(1)] public virtual int useChat { get; set; }
    [Index(2)] public virtual int masterDelegate { get; set; }
    [Index(3)] public virtual int useNotice { get; set; }
    [Index(4)] public virtual int subMasterChoice { get; set; }
    [Index(5)] public virtual int subMasterChange { get; set; }
    [Index(6)] public virtual int subMasterDeportation { get; set; }
    /// <summary>
    /// The index jumps from 6 to 10. These numbers are places in the record's offset table, so
    /// closing the gap would make the properties read other places in existing data.
    /// </summary>
    [Index(10)] public virtual int managerChoice { get; set; }
    [Index(11)] public virtual int managerChange { get; set; }
    [Index(12)] public virtual int managerDeportation { get; set; }
    [Index(13)] public virtual int memberChoice { get; set; }
    [Index(14)] public virtual int memberChange { get; set; }
    [Index(15)] public virtual int memberDeportation { get; set; }
    [Index(16)] public virtual int guildlevelUp { get; set; }
    [Index(17)] public virtual int guildSecession { get; set; }
    [Index(18)] public virtual int guildDissolution { get; set; }
    [Index(19)] public virtual int guildPR { get; set; }
    [Index(20)] public virtual int guildInvitation { get; set; }
    [Index(21)] public virtual int guildPermit { get; set; }
    [Index(22)] public virtual int autoGuildPermit { get; set; }
    [Index(23)] public virtual int guildHome { get; set; }
    [Index(24)] public virtual int guildContent { get; set; }
    [Index(25)] public virtual int guildSkillChoice { get; set; }
    [Index(26)] public virtual int manorApply { get; set; }
    [Index(27)] public virtual int manorCancel { get; set; }
    [Index(28)] public virtual int manorTitle { get; set; }
    [Index(29)] public virtual int manorDelivery { get; set; }
    [Index(30)] public virtual int emblemChoice { get; set; }
    [Index(31)] public virtual int guildRaidOpen { get; set; }
    [Index(32)] public virtual int guildRelation { get; set; }
    [Index(33)] public virtual int guildMemberMove { get; set; }

    /// <summary>
    /// Positions without a case, such as the master, give false, so no flag can allow their
    /// removal.
    /// </summary>
    public bool MayBanish(eGuildMemberPosition target) => target switch
    {
        eGuildMemberPosition.ViceMaster => subMasterDeportation == 1,
        eGuildMemberPosition.Manager => managerDeportation == 1,
        eGuildMemberPosition.Member => memberDeportation == 1,
        _ => false,
    };

    /// <summary>Whether this position may give members with the position <paramref name="from"/> another one.</summary>
    public bool MayMove(eGuildMemberPosition from) => from switch
    {
        eGuildMemberPosition.ViceMaster => subMasterChange == 1,
        eGuildMemberPosition.Manager => managerChange == 1,
        _ => true, // normal members: only their new position needs a right; callers exclude the master
    };

    /// <summary>
    /// Unlike MayMove, this refuses positions that have no case, so the master's position can't be
    /// given away through it. Plain members do have a flag here, which means that a demotion to
    /// Member needs memberChoice to be 1.
    /// </summary>
    public bool MayAppoint(eGuildMemberPosition to) => to switch
    {
        eGuildMemberPosition.ViceMaster => subMasterChoice == 1,
        eGuildMemberPosition.Manager => managerChoice == 1,
        eGuildMemberPosition.Member => memberChoice == 1,
        _ => false,
    };
}
