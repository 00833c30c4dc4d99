namespace VYRShareLib;

/// <summary>The cost of drawing runes or of a reset.</summary>
[TableRecord]
public class RuneWordCostData
{
    [Index(0)] public virtual int ID { get; set; } // an eRuneWordCost
    [Index(1)] public virtual string? runeWordCostName { get; set; }
    [Index(2)] public virtual string? description { get; set; }
    [Index(3)] public virtual long Cost { get; set; }
}
