namespace VYRShareLib;

/// <summary>How often an offer of a shop was bought today.</summary>
[WireRecord(83)]
public partial class ShopItem
{
    [Wire(1)] public virtual int shopId { get; set; } // the offer's row within its shop
    [Wire(2)] public virtual short shopGroup { get; set; }
    [Wire(3)] public virtual int itemId { get; set; }
    [Wire(4)] public virtual int buyCount { get; set; }
}
