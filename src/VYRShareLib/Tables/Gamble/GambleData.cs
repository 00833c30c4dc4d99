namespace VYRShareLib;

/// <summary>A possible result of a shop's gamble.</summary>
[TableRecord]
public class GambleData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1), RefersTo("GambleGroupData.gambleGroupId")] public virtual int gambleGroup { get; set; } // results are drawn only from the groups 0 to 9
    [Index(2)] public virtual int itemRank { get; set; }
    [Index(3), RefersTo("ItemData.itemId")] public virtual int getItemId { get; set; }
    [Index(4)] public virtual string? getItemName { get; set; }
    [Index(5)] public virtual int probability { get; set; } // weight, at most 1,000,000 in a group
}
