namespace VYRShareLib;

/// <summary>An item that a coupon granted.</summary>
[WireRecord(631)]
public partial class CouponItemInfo
{
    [Wire(1)] public string? itemcode;
    [Wire(2)] public int count;
}
