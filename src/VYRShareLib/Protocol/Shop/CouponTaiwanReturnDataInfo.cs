namespace VYRShareLib;

/// <summary>Title and text of the coupon service's reply.</summary>
[WireRecord(634)]
public partial class CouponTaiwanReturnDataInfo
{
    [Wire(1)] public string? title;
    [Wire(2)] public string? msg;
}
