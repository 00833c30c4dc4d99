namespace VYRShareLib;

/// <summary>The items that a coupon granted, or the reason why it was refused.</summary>
[Message(4115, 637)]
public partial class SC_Zone_Use_CouponTaiwan : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int errorCode;
    [Wire(3)] public string? errorMsg;
    [Wire(4)] public List<CouponTaiwanReturnItemInfo> rewardItemInfoList = [];
}
