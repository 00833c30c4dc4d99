using System.Text.RegularExpressions;
using Engine;

namespace VYRClient;

// The account page: the user id, the last login, and actions on the account.
public partial class WindowOption
{
    const string UserIdKey = "lbl_userid", LastLoginKey = "lbl_lastlogin";

    static readonly Dictionary<string, Action<WindowOption>> AccountActions = new()
    {
        ["btn_ozu_logout"] = static _ => ShowLogoutPopup(),
        ["btn_ozu_navercafe"] = static _ => PlatformManager.Instance.ShowNaverCafe(),
        ["btn_ozu_unregist"] = static _ => AskToWithdraw(),
        ["btn_ozu_channel"] = static _ => TryChannelLogin(),
        ["btn_ozu_banner"] = static _ => PlatformManager.Instance.ShowPlatformBanner(ThirdPartySymbols._OZU_BANNER_ID_GAMESCREEN_BUILDTYPE, bannerDismissCallback: null),
        ["btn_ozu_plate"] = static _ => ShowCustomerCenter(),
        ["btn_ozu_promotion_1"] = static _ => PlatformManager.Instance.ShowPlatformPromotion("promotion_1", callback: null, bannerDismissCallback: null),
        ["btn_ozu_promotion_2"] = static _ => PlatformManager.Instance.ShowPlatformPromotion("promotion_2", callback: null, bannerDismissCallback: null),
        ["btn_ozu_promotion_3"] = static _ => PlatformManager.Instance.ShowPlatformPromotion("promotion_3", callback: null, bannerDismissCallback: null),
        ["btn_clipboard_copy_accountId"] = static window => window.Copy(UserIdKey, "UIsystemMsgClipboardCopy1"),
        ["btn_clipboard_copy_lastlogin"] = static window => window.Copy(LastLoginKey, "UIsystemMsgClipboardCopy2"),
        ["btn_tarvik_unregist"] = static _ => AskToWithdrawFromGame(),
        ["btn_ozu_today"] = static _ => PlatformManager.Instance.ShowToday(),
        ["btn_coupon"] = static _ => AskForCoupon(),
        ["btn_2ndpassword"] = static _ => PlatformManager.Instance.SetupSecondPassword(callback: null),
        ["btn_accountmenu"] = static _ => PlatformManager.Instance.ShowAccountMenu(callback: null),
        ["btn_linkaccount"] = static _ => PlatformManager.Instance.ShowAccountMenu(callback: null),
        ["btn_playgame_on"] = static _ => OpenGameCenter(),
        ["btn_playgame_off"] = static _ => OpenGameCenter(),
    };

    /// <summary>Whether the account was a guest account when MakeAccountTab last ran. Set in Taiwan only.</summary>
    bool _guestLoginTW;

    /// <summary>Updates the account page after a game center login or logout, even if it failed.</summary>
    public void RefreshOzuUI()
    {
        // Does nothing on the login screen, because the options do not have this page there.
        if (!isInGame)
            return;
        MakeAccountTab();
        RefreshAccount();
    }

    /// <summary>Shows the buttons that this account, platform and country offer.</summary>
    void MakeAccountTab()
    {
        var isGuest = PlatformManager.Instance.IsGuestAccount();
        SetVisible("btn_ozu_unregist", !isGuest);
        SetVisible("btn_ozu_logout", !isGuest);
        SetVisible("btn_ozu_channel", isGuest);
        var isDesktop = QWAccount.Instance.Native is QWAccountDesktop;
        // Hides these features on computers, where the account service does not support them.
        foreach (var key in (string[])["obj_linked", "btn_accountmenu", "btn_2ndpassword", "obj_playgame", "obj_promotions"])
            SetVisible(key, !isDesktop);
        var system = GameConfig.System;
        var store = isDesktop ? "" : StoreName();
        SetLabel("lbl_version", $"Ver. {system.buildProductVersion}{AssetBundleManager.GetDisplayPatchRevisionNo(system.buildProductVersion)} {store}\n "
            + $"{NetworkManager.Instance.gameServerName} {system.serverProductVersion}");
        if (IsKorea)
        {
            SetVisible("btn_playgame_off", false);
            SetVisible("btn_playgame_on", IsPlaystore || IsOnestore);
            SetVisible("btn_coupon", !IsAppstore);
        }
        else if (IsTaiwan)
        {
            _guestLoginTW = isGuest;
            foreach (var key in (string[])["btn_2ndpassword", "btn_tarvik_unregist", "btn_ozu_unregist", "btn_ozu_channel", "btn_ozu_navercafe"])
                SetVisible(key, false);
            SetVisible("btn_ozu_logout", true); // for guests too
            SetVisible("btn_coupon", !(IsReviewServer && IsAppstore));
        }
    }

    static string StoreName()
    {
        if (IsPlaystore)
            return "Play Store";
        return IsOnestore ? "One Store" : "";
    }

    void RefreshAccount()
    {
        SetLabel(UserIdKey, PlatformManager.Instance.GetUserID_Code());
        SetLabel(LastLoginKey, AccountInfo.Instance.GetLastLoginDayFormat());
        // Skips the toggles for the sign-in service, which only the Korean version shows.
        if (!IsKorea)
            return;
        var type = (ePlatformAuthType)PlatformManager.Instance.GetPlatformAuthType();
        SetVisibleToggle("tgl_google_acc", type == ePlatformAuthType.google);
        SetVisibleToggle("tgl_facebook_acc", type == ePlatformAuthType.facebook);
        SetVisibleToggle("btn_apple", type == ePlatformAuthType.apple);
    }

    void OnClickAccount(string key)
    {
        if (AccountActions.TryGetValue(key, out var action))
            action(this);
    }

    void Copy(string labelKey, string toastKey)
    {
        Clipboard.Text = GetLabel(labelKey) ?? "";
        Toast.Show(Text(toastKey));
    }

    /// <summary>Shows the restart popup if a guest has linked the account.</summary>
    void RestartIfGuestHasLinked()
    {
        PlatformManager.Instance.GetPlatformBindType(callback: null);
        if (_guestLoginTW && !PlatformManager.Instance.IsGuestAccount())
            ShowRestartPopup();
    }

    static void OpenGameCenter()
    {
        if (PlatformManager.Instance.IsConnectGameCenter())
            PlatformManager.Instance.OpenAchivemtment();
        else
            PlatformManager.Instance.ConnectGameCenter();
    }

    static void AskForCoupon()
    {
        PopUpInputSmallBox.Show(Text("UI_Setting_info_Coupon_Popup_Title"), Text("UI_Setting_info_Coupon_Popup_info"), initBoxMsg: "", static (text, result) =>
        {
            if (result != PopUpInputBoxOkCancel.ePopupResult.Ok)
                return;
            if (string.IsNullOrEmpty(text))
                Toast.Show(Text("UI_Setting_info_Coupon_Error1"));
            else
                ZonePacketHandler.SendPlatformCouponUse(IsTaiwan ? Regex.Replace(text, @"\s+", "") : text); // ignores spaces in a code from Taiwan
        });
        // May show an advertisement.
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterCoupon);
    }
}
