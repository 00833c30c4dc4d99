namespace VYRShareLib;

/// <summary>A stat of an item that counts against one race.</summary>
[TableRecord]
public partial class RaceEffectGroup
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1)] public virtual int raceEffectGroupId { get; set; }
    [Index(2)] public virtual eStat statType { get; set; } // one of the race stats
    [Index(3)] public virtual string? desc { get; set; }
    [Index(4)] public virtual short raceLv { get; set; }
    [Index(5)] public virtual int statValue { get; set; }
}
