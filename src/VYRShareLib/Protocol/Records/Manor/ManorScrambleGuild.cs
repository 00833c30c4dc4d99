namespace VYRShareLib;

/// <summary>A guild in the battle for a manor.</summary>
[WireRecord(66)]
public partial class ManorScrambleGuild
{
    [Wire(1)] public virtual long manorId { get; set; }
    [Wire(2)] public virtual int zoneId { get; set; }
    [Wire(3)] public virtual int battleId { get; set; }
    [Wire(4)] public virtual long guildId { get; set; }
    [Wire(5)] public virtual string? guildName { get; set; }
    [Wire(6)] public virtual long emblemId { get; set; }
    [Wire(7)] public virtual string? guildMasterName { get; set; }
    [Wire(8)] public virtual long guildMasterCharGuId { get; set; }
    [Wire(9)] public virtual bool manorTake { get; set; } // whether the guild's team holds the manor
    [Wire(10)] public virtual short teamId { get; set; }
    [Wire(11)] public List<MemberInfo> memberList = [];
}
