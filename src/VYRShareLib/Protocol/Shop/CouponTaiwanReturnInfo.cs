/*
 * Joins the reply's id, the granted items and a title and text, which stay null until set.
 */
namespace VYRShareLib;

/// <summary>Reply of the coupon service.</summary>
[WireRecord(632)]
public partial class CouponTaiwanReturnInfo
{
    [Wire(1)] public int id;
    [Wire(2)] public List<CouponTaiwanReturnItemInfo> items = [];
    [Wire(3)] public CouponTaiwanReturnDataInfo? data;
}
