namespace VYRShareLib;

/// <summary>Number and lowest price of the listings of an item or enchant group.</summary>
[WireRecord(10)]
public partial class AuctionSummaryInfo
{
    [Wire(1)] public virtual int itemId { get; set; }
    [Wire(2)] public virtual int enchantGroup { get; set; }
    [Wire(3)] public virtual int count { get; set; } // listings, not items
    [Wire(4)] public virtual double minPrice { get; set; } // of one item

    public virtual Item GetItem() => new() { itemId = itemId };
}
