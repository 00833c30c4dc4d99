namespace VYRShareLib;

/// <summary>The equipment that a class is given during or after the tutorial. 0 leaves a slot empty.</summary>
[TableRecord]
public class ProvideItem
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1), RefersTo("BaseData.characterId")] public virtual int characterId { get; set; }
    [Index(2)] public virtual int type { get; set; } // an eProvideItemType
    [Index(3), RefersTo("ItemData.itemId")] public virtual int helm { get; set; }
    [Index(4), RefersTo("ItemData.itemId")] public virtual int armor { get; set; }
    [Index(5), RefersTo("ItemData.itemId")] public virtual int cloak { get; set; }
    [Index(6), RefersTo("ItemData.itemId")] public virtual int gloves { get; set; }
    [Index(7), RefersTo("ItemData.itemId")] public virtual int boots { get; set; }
    [Index(8), RefersTo("ItemData.itemId")] public virtual int rings { get; set; }
    [Index(9), RefersTo("ItemData.itemId")] public virtual int necklace { get; set; }
    [Index(10), RefersTo("ItemData.itemId")] public virtual int weaponMain { get; set; }
    [Index(11), RefersTo("ItemData.itemId")] public virtual int weaponSub { get; set; }
    [Index(12), RefersTo("ItemData.itemId")] public virtual int horse { get; set; }
    [Index(13), RefersTo("ItemData.itemId")] public virtual int addWithdraw { get; set; } // lent to the player for the first enchant
}
