namespace VYRShareLib;

/// <summary>Growth of one stat with growth points.</summary>
[TableRecord]
public partial class StatGrowData
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1)] public virtual int statId { get; set; } // an eStat
    [Index(2)] public virtual int pointValue { get; set; } // added for each level
    [Index(3)] public virtual int maxGrowLv { get; set; }
    [Index(4)] public virtual string? description { get; set; }
    [Index(5)] public virtual byte awakenType { get; set; } // above 0 for awakened classes only
}
