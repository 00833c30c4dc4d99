namespace VYRShareLib;

/// <summary>The goods that a guild delivered for the right to fight for a manor.</summary>
[WireRecord(68)]
public partial class ManorEntry
{
    [Wire(1)] public virtual int battleId { get; set; }
    [Wire(2)] public virtual int manorId { get; set; }
    [Wire(3)] public virtual int zoneId { get; set; }
    [Wire(4)] public virtual string? guildName { get; set; }
    [Wire(5)] public virtual long guildId { get; set; }
    [Wire(6)] public virtual int emblemId { get; set; }
    [Wire(7)] public virtual long deliveryPoint { get; set; }
    [Wire(8)] public virtual DateTime lastUpdateDate { get; set; }
    [Wire(9)] public virtual long rank { get; set; }
}
