namespace VYRShareLib;

/// <summary>An item that a coupon of the regional edition granted.</summary>
[WireRecord(633)]
public partial class CouponTaiwanReturnItemInfo
{
    [Wire(1)] public string? item_id;
    [Wire(2)] public int item_count;
}
