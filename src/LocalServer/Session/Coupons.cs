using VYRShareLib;

namespace LocalServer;

/// <summary>Redeems the codes of <see cref="ServerOptions.Coupons"/> and sends the rewards by mail.</summary>
static class Coupons
{
    enum Outcome { Redeemed, Unknown, Used, Expired }

    /// <summary>Error codes by <see cref="Outcome"/>: Codes for <see cref="SC_Zone_Use_Coupon"/>, RegionalCodes for <see cref="SC_Zone_Use_CouponTaiwan"/>.</summary>
    static readonly int[] Codes = [0, 1101, 1104, 1110], RegionalCodes = [0, 20101, 20103, 20104];

    public static void Register(GameServer server)
    {
        server.InZone<CS_Zone_Use_Coupon, SC_Zone_Use_Coupon>((player, request) =>
        {
            var outcome = Redeem(player, request.couponNum);
            return new() { result = ResultOf(outcome), errorCode = Codes[(int)outcome] };
        });
        server.InZone<CS_Zone_Use_CouponTaiwan, SC_Zone_Use_CouponTaiwan>((player, request) =>
        {
            var outcome = Redeem(player, request.couponNum);
            return new() { result = ResultOf(outcome), errorCode = RegionalCodes[(int)outcome] };
        });
        // Rejects offer wall rewards, because these servers have no offer wall to verify them with.
        server.InZone<CS_OfferwallVerify, SC_OfferwallVerify>((_, _) => new() { result = eCommonResult.NotImplemented });
    }

    static eCommonResult ResultOf(Outcome outcome) => outcome == Outcome.Redeemed ? eCommonResult.Success : eCommonResult.NotFoundCoupon;

    static Outcome Redeem(Player player, string? code)
    {
        var typed = code?.Trim();
        var found = player.Servers.Options.Coupons.Find(coupon => coupon.Code.Equals(typed, StringComparison.OrdinalIgnoreCase));
        if (found is null)
            return Outcome.Unknown;
        if (player.Account.UsedCoupons.Contains(found.Code))
            return Outcome.Used;
        if (player.Servers.Clock.LocalNow >= found.End)
            return Outcome.Expired;
        player.Account.UsedCoupons.Add(found.Code);
        MailSender.Send(player.Server, player.Character, eMailSubType.WebEventCoupon, ItemStacks.Of(Goods.Reward(player, found.RewardGroupId)));
        player.Save();
        return Outcome.Redeemed;
    }
}
