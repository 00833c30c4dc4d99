namespace VYRShareLib;

/// <summary>One step of a stat rune.</summary>
[TableRecord]
public partial class StatRuneData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual int groupId { get; set; } // the rune
    [Index(2)] public virtual int step { get; set; }
    [Index(3)] public virtual int level { get; set; }
    [Index(4)] public virtual int statId { get; set; } // an eStat
    [Index(5)] public virtual double statValue { get; set; }
    [Index(6), RefersTo("ItemData.itemId")] public virtual int useItemId { get; set; }
    [Index(7)] public virtual int useItemCount { get; set; }
    [Index(8)] public virtual byte isUpgrade { get; set; }
    [Index(9)] public virtual int rare { get; set; } // above 0 shows the step with the rare frame

    /// <summary>Sum of all steps up to this one. Set when the tables are linked.</summary>
    public Dictionary<eStat, double>? totalStat;
}
