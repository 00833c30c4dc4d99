namespace VYRShareLib;

[Message(4112, 630)]
public partial class CS_Zone_Use_Coupon : ActorPacket<CS_Zone_Use_Coupon>
{
    [Wire(1)] public string? couponNum;
    [Wire(2)] public string? qwsn;
    [Wire(3)] public string? serviceCode;
    [Wire(4)] public string? ozuToken; // the sign-in token: never log it
}
