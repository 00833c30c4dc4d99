namespace VYRShareLib;

/// <summary>An item that can be auctioned. If <see cref="enchantGroup"/> is set, the row covers the item at all enchant levels.</summary>
[TableRecord]
public class AuctionTable
{
    [Index(0)] public virtual int auctionId { get; set; }
    [Index(1), RefersTo("ItemData.itemId")] public virtual int itemId { get; set; }
    [Index(2)] public virtual int enchantGroup { get; set; }
    [Index(3), RefersTo("AuctionCategoryType.type")] public virtual int type { get; set; }
    [Index(4), RefersTo("AuctionCategorySubType.subType")] public virtual int subType { get; set; }
}
