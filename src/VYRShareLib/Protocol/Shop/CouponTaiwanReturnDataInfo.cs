namespace VYRShareLib;

/// <summary>What the coupon service has to say.</summary>
[WireRecord(634)]
public partial class CouponTaiwanReturnDataInfo
{
    [Wire(1)] public string? title;
    [Wire(2)] public string? msg;
}
