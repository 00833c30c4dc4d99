namespace VYRShareLib;

/// <summary>One guild's share of an alliance's distributed goods.</summary>
[WireRecord(88)]
public partial class AllianceDistGoods
{
    [Wire(1)] public virtual string? guildName { get; set; }
    [Wire(2)] public virtual string? guildMasterName { get; set; }
    [Wire(3)] public virtual long gold { get; set; }
    [Wire(4)] public virtual long cash { get; set; }
}
