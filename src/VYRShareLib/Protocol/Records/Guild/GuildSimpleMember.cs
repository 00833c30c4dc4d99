namespace VYRShareLib;

/// <summary>A member of a guild, in short form.</summary>
[WireRecord(47)]
public partial class GuildSimpleMember
{
    [Wire(2)] public virtual long guildId { get; set; }
    [Wire(3)] public virtual long uId { get; set; }
    [Wire(4)] public virtual long charGuId { get; set; }
    [Wire(5)] public virtual string? charName { get; set; }
    [Wire(6)] public virtual int memberRank { get; set; } // an eGuildMemberPosition
}
