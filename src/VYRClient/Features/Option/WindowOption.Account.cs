using Engine;
using VYRShareLib;

namespace VYRClient;

// The options for the player's account: linking, logout, deletion and customer service.
public partial class WindowOption
{
    /// <summary>Warns guests that their account is not linked. Cancel opens the menu for linking it.</summary>
    public static void ShowGuestLoginWarningPopup() =>
        Ask("UI_Warning_ConnectGuestAccount_Title", Text("UI_Warning_ConnectGuestAccount_info"), static isOk =>
        {
            if (!isOk)
                TryChannelLogin();
        });

    /// <summary>Opens the platform's menu for linking a guest account. Restarts the game after success.</summary>
    public static void TryChannelLogin() => PlatformManager.Instance.ShowAccountMenu(static (errorCode, _) =>
    {
        if (errorCode == 0)
        {
            GameManager.UserLoginID = PlatformManager.Instance.GetUserID_SN();
            ShowRestartPopup();
        }
        else
        {
            Notice("UIConfirm", errorCode == QWAccountDesktop.LinkCancelled ? Text("UIOptionAccountLinkedCancel") : Localization.Format("UIsystemMsgPasswordFail", errorCode));
        }
    });

    public static void ShowLogoutPopup() => ConfirmDialog.Ask(titleKey: "UIConfirm", Localization.Get("UIOptionServiceLogout"), static () =>
        PlatformManager.Instance.Logout(static (errorCode, _) =>
        {
            if (errorCode != 0)
                return;
            GameManager.UserLoginID = "";
            ShowRestartPopup();
        }));

    /// <summary>Shows a message, then restarts the game. The back key also confirms the message.</summary>
    public static void ShowRestartPopup() => ConfirmDialog.RequireAnswer(
        PopUpMessageBox.Show(Text("UIConfirm"), Text("UIsystemMsgPasswordFail2"), PopUpMessageBox.ePopupType.Ok, static (_, _) => LeaveAndRestart()));

    /// <summary>Logs out of the game server and restarts the game.</summary>
    public static void LeaveAndRestart()
    {
        var network = NetworkManager.Instance;
        network.SendChannelLogout(eChannelLogoutType.ChannelLogout);
        if (network.IsConnected)
            network.DisconnectSession(forceDisconnect: false);
        SystemManager.RestartApp();
    }

    static void ShowCustomerCenter()
    {
        var platform = PlatformManager.Instance;
        if (platform.IsDummyPlatform())
        {
            Toast.Show(Text("UIsystemMsgUnsupportPlatform"));
        }
        else if (IsTaiwan)
        {
            ShowCustomerService();
        }
        else
        {
            // Shows two groups of banners one after the other, and then the customer service.
            platform.ShowPlatformBanner(ThirdPartySymbols._OZU_BANNER_ID_CUSTOMCENTER, bannerDismissCallback: ShowSecondBanners);
            // May show an advertisement.
            platform.CallPlacement(ThirdPartySymbols._PLACE_EnterCS);
        }

        void ShowSecondBanners() => platform.ShowPlatformBanner(ThirdPartySymbols._OZU_BANNER_ID_CUSTOMCENTER_BUILDTYPE, bannerDismissCallback: ShowCustomerService);
    }

    static void ShowCustomerService() => PlatformManager.Instance.ShowPlatformPlate(callback: null, ZonePlayer.IsInstall ? ZonePlayer.Instance.PCName : "");

    static void AskToWithdraw()
    {
        if (PlatformManager.Instance.IsDummyPlatform())
        {
            AskToWithdrawFromGame();
        }
        else if (PlatformManager.Instance.IsGuestAccount())
        {
            Notice("UIMemberUnsubscribeHeader", Text("UIMemberGuestUserNoUnsubscribe"));
        }
        else
        {
            Ask("UIMemberUnsubscribeHeader", Text("UIOptionServiceUnregist"), static isOk =>
            {
                if (isOk)
                    PlatformManager.Instance.UnregisterService(static (errorCode, _) =>
                    {
                        if (errorCode == 0)
                            ZonePacketHandler.SendAccountWithdraw(GameManager.UserLoginID);
                    });
            });
        }
    }

    /// <summary>Asks for a confirmation, then requests the deletion of the game account. The publisher's account stays.</summary>
    static void AskToWithdrawFromGame() => Ask("UIMemberUnsubscribeHeader", Text("UIMemberUnsubscribeConfirm"), static isOk =>
    {
        if (isOk)
            ZonePacketHandler.SendAccountWithdraw(GameManager.UserLoginID);
    });
}
