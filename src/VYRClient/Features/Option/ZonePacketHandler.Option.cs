using Engine;
using VYRShareLib;

namespace VYRClient;

// Sends the requests of the options window, and handles their replies.
public partial class ZonePacketHandler
{
    /// <summary>Requests to change whether the player's guild and its allies count as friendly.</summary>
    public static void RequestBattleOption(ePKOption option) => NetworkManager.Instance.SendPacket(new CS_BattleOption { pkOption = option });

    public static void SendEmergencyEscape() => NetworkManager.Instance.SendPacket(new CS_ZoneEmergencyEscape());

    /// <summary>Shows an error if the emergency escape has failed. After a success, other messages move the player.</summary>
    [Packet(4069, typeof(SC_ZoneEmergencyEscape))]
    public void Process_SC_ZONE_EMERGENCY_ESCAPE(IPacket packet)
    {
        var recv = (SC_ZoneEmergencyEscape)packet;
        if (recv.result == eCommonResult.Success)
            return;
        // Shows the normal error message, except for InternalError, which has a message box below.
        if (recv.result != eCommonResult.InternalError)
        {
            PacketMsgHandler.ShowMsg(recv);
            return;
        }
        // Leaves the time empty if resetTime is 0. Received messages always have 0, because resetTime is not encoded.
        var due = recv.resetTime == 0 ? "" : new DateTime(recv.resetTime, DateTimeKind.Utc).ToLocalTime().ToString();
        PopUpMessageBox.Show(Localization.Get("UI_Escape_Title1"), Localization.Get("UI_Escape_Msg1") + due, PopUpMessageBox.ePopupType.Ok);
    }

    /// <summary>Requests the deletion of the account. If the connection is lost before the reply, the deletion counts as successful.</summary>
    public static void SendAccountWithdraw(string loginId)
    {
        var network = NetworkManager.Instance;
        network.SendPacket(new CS_AccountWithdraw { loginId = loginId });
        // Treats a lost connection as success, because the server may disconnect deleted accounts.
        network.onClosed = network.OnGameClosedWithdraw;
        network.onNetworkError = network.OnGameErrorWithdraw;
    }

    public static void SendPlatformCouponUse(string coupon)
    {
        if (!GameConfig.IsKorea)
        {
            NetworkManager.Instance.SendPacket(new CS_Zone_Use_CouponTaiwan { couponNum = coupon, os_sys = GameConfig.IsAppstore ? 1 : 2 });
            return;
        }
        var platform = PlatformManager.Instance;
        NetworkManager.Instance.SendPacket(new CS_Zone_Use_Coupon
        {
            couponNum = coupon,
            qwsn = platform.GetUserID_SN(),
            serviceCode = platform.GetServiceID(GameConfig.System.productType).ToString(),
            ozuToken = platform.GetSessionToken(),
        });
    }

    /// <summary>Clears the login id of the deleted account, and restarts the game.</summary>
    public static void Disconnect(PopUpMessageBox.ePopupResult result, object? obj)
    {
        GameManager.UserLoginID = "";
        WindowOption.LeaveAndRestart();
    }

    [Packet(5009, typeof(SC_BattleOption))]
    public void Process_SC_BTTLE_OPTION(IPacket packet)
    {
        var recv = (SC_BattleOption)packet;
        if (recv.result != eCommonResult.Success)
            PacketMsgHandler.ShowMsg(recv);
        else if (AccountInfo.Instance.userInfo is { } account)
            account.pkOption = (short)recv.pkOption;
        if (UIManager.Find<WindowOption>() is { } window)
            window.OnBattleOption();
    }

    [Packet(2001, typeof(SC_AccountWithdraw))]
    public void Process_SC_ACCOUNT_WITHDRAW(IPacket packet)
    {
        if (Succeeded(packet))
        {
            ConfirmDialog.RequireAnswer(PopUpMessageBox.Show(Localization.Get("UIMemberUnsubscribeHeader"), Localization.Get("UIMemberUnsubscribed"),
                PopUpMessageBox.ePopupType.Ok, Disconnect));
            return;
        }
        // Restores the normal handlers for a lost connection, which SendAccountWithdraw has replaced.
        var network = NetworkManager.Instance;
        network.onClosed = network.OnGameClosed;
        network.onNetworkError = network.OnGameError;
    }

    [Packet(3701, typeof(SC_OfferwallVerify))]
    public void Process_SC_OFFER_WALL_VERIFY(IPacket packet)
    {
        if (((SC_OfferwallVerify)packet).result == eCommonResult.Success)
            PopUpMessageBox.Show(Localization.Get("MailHeaderRBOfferwall"), Localization.Get("MailBodyRBOfferwall"), PopUpMessageBox.ePopupType.Ok);
    }

    [Packet(4113, typeof(SC_Zone_Use_Coupon))]
    public void Process_SC_ZoneUseCoupon(IPacket packet)
    {
        var recv = (SC_Zone_Use_Coupon)packet;
        ShowCouponToast(recv.result, recv.errorCode, suffix: "", errorText: recv.errorCode switch
        {
            1101 or 1115 => 1, // invalid code
            1104 or 1105 or 1106 or 1112 or 1116 => 2, // coupon already used
            1110 or 1114 => 3, // expired
            1107 => 5, // not usable now
            _ => 4, // any other error
        });
    }

    [Packet(4115, typeof(SC_Zone_Use_CouponTaiwan))]
    public void Process_SC_ZoneUseCoupon_Taiwan(IPacket packet)
    {
        var recv = (SC_Zone_Use_CouponTaiwan)packet;
        ShowCouponToast(recv.result, recv.errorCode, suffix: $" {recv.errorCode}", errorText: recv.errorCode switch
        {
            20101 or 20151 or 20152 or 20153 => 1, // invalid code
            20102 => 5, // not usable now
            20103 => 2, // coupon already used
            20104 => 3, // expired
            _ => 4, // any other error
        });
    }

    /// <param name="suffix">text to append to the error message; not used if <paramref name="errorText"/> is 4</param>
    /// <param name="errorText">number of the error message, 1 to 5</param>
    static void ShowCouponToast(eCommonResult result, int errorCode, string suffix, int errorText)
    {
        if (result == eCommonResult.Success)
            Toast.Say("UI_Setting_info_Coupon_Success");
        else if (errorText == 4)
            Toast.Say("UI_Setting_info_Coupon_Error4", errorCode);
        else
            Toast.Show(Localization.Get("UI_Setting_info_Coupon_Error" + errorText) + suffix);
    }
}
