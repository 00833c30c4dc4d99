namespace VYRShareLib;

/// <summary>Requests to redeem a coupon of the regional edition.</summary>
[Message(4114, 636)]
public partial class CS_Zone_Use_CouponTaiwan : ActorPacket<CS_Zone_Use_CouponTaiwan>
{
    [Wire(1)] public string? couponNum;
    [Wire(2)] public int os_sys; // the store of the client: 1 or 2
}
