namespace VYRShareLib;

/// <summary>An item that can drop from an item group.</summary>
[TableRecord]
public class DropItemGroup
{
    [Index(0)] public virtual int dropItemGroupId { get; set; }
    [Index(1), RefersTo("ItemData.itemId")] public virtual int itemId { get; set; }
    [Index(2)] public virtual int probability { get; set; } // in millionths
    [Index(3)] public virtual eCharacterClassType classCheck { get; set; } // class to which classWeight applies
    [Index(4)] public virtual int classWeight { get; set; } // in percent, rounded down to whole hundreds
    [Index(5)] public virtual int amountMin { get; set; }
    [Index(6)] public virtual int amountMax { get; set; }
    [Index(7)] public virtual eItemDropType dropType { get; set; }
}
