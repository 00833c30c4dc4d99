namespace VYRShareLib;

/// <summary>Statistics of an item's recent trades. Prices are for one item.</summary>
[WireRecord(11)]
public partial class AuctionPriceInfo
{
    [Wire(1)] public virtual int dateIdx { get; set; } // the last day as yyyyMMdd, 0 without trades
    [Wire(2)] public virtual int itemId { get; set; }
    [Wire(3)] public virtual int count { get; set; }
    [Wire(4)] public virtual double avgPrice { get; set; }
    [Wire(5)] public virtual double minPrice { get; set; }
    [Wire(6)] public virtual double maxPrice { get; set; }
}
