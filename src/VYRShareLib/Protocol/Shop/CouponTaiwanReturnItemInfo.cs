namespace VYRShareLib;

/// <summary>An item that a coupon gave.</summary>
[WireRecord(633)]
public partial class CouponTaiwanReturnItemInfo
{
    [Wire(1)] public string? item_id;
    [Wire(2)] public int item_count;
}
