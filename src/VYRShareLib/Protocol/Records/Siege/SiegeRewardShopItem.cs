namespace VYRShareLib;

/// <summary>How often a product of a castle's reward shop was bought.</summary>
[WireRecord(89)]
public partial class SiegeRewardShopItem
{
    [Wire(1)] public virtual int siegeRewardShopId { get; set; }
    [Wire(2)] public virtual int itemId { get; set; }
    [Wire(3)] public virtual int buyCount { get; set; }

    public virtual partial void Copy(SiegeRewardShopItem source);
}
