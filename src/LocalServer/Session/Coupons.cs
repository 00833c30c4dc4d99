using VYRShareLib;

namespace LocalServer;

/// <summary>Nobody issues coupons for these servers, so no code is known.</summary>
static class Coupons
{
    const int UnknownCode = 1101, UnknownRegionalCode = 20101;

    public static void Register(GameServer server)
    {
        server.On<CS_Zone_Use_Coupon, SC_Zone_Use_Coupon>((_, _) => new SC_Zone_Use_Coupon { result = eCommonResult.NotFoundCoupon, errorCode = UnknownCode });
        server.On<CS_Zone_Use_CouponTaiwan, SC_Zone_Use_CouponTaiwan>((_, _) =>
            new SC_Zone_Use_CouponTaiwan { result = eCommonResult.NotFoundCoupon, errorCode = UnknownRegionalCode });
    }
}
