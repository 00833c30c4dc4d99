namespace VYRShareLib;

/// <summary>The coupon service's answer.</summary>
[WireRecord(632)]
public partial class CouponTaiwanReturnInfo
{
    [Wire(1)] public int id;
    [Wire(2)] public List<CouponTaiwanReturnItemInfo> items = [];
    [Wire(3)] public CouponTaiwanReturnDataInfo? data;
}
