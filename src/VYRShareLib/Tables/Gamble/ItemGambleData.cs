namespace VYRShareLib;

/// <summary>A possible result of an item gamble.</summary>
[TableRecord]
public class ItemGambleData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual int gambleGroupId { get; set; }
    [Index(3), RefersTo("ItemData.itemId")] public virtual int itemId { get; set; }
    [Index(4)] public virtual int itemCount { get; set; }
    [Index(5)] public virtual eCharacterClassType gambleClass { get; set; } // None is for all classes
    [Index(6)] public virtual int itemRate { get; set; } // weight, at most 1,000,000 in a group
}
