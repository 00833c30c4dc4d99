namespace VYRShareLib;

/// <summary>One option that reforging an item can bring.</summary>
[TableRecord]
public partial class ReforgeGroupData
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1)] public virtual int reforgeGroupId { get; set; }
    [Index(2)] public virtual int reforgeRank { get; set; }
    [Index(3)] public virtual int statId { get; set; } // an eStat
    [Index(4)] public virtual int value { get; set; }
    [Index(5)] public virtual int enchantValue { get; set; } // added for each reforge enchant level
    [Index(6)] public virtual int probabilityGroup { get; set; }
    [Index(7)] public virtual int reforgeProbability { get; set; } // weight among its probability group
}
