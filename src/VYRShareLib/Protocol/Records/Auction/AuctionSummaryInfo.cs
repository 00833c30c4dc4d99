namespace VYRShareLib;

/// <summary>One item kind, or one enchant group of it, with what is on sale.</summary>
[WireRecord(10)]
public partial class AuctionSummaryInfo
{
    [Wire(1)] public virtual int itemId { get; set; }
    [Wire(2)] public virtual int enchantGroup { get; set; }
    [Wire(3)] public virtual int count { get; set; } // listings, not items
    [Wire(4)] public virtual double minPrice { get; set; } // of one item

    public virtual Item GetItem() => new() { itemId = itemId };
}
