using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>What the player can do with the publisher's account. Other windows ask the same questions.</summary>
public partial class WindowOption
{
    /// <summary>Cancel leads to the menu in which the guest can link an account.</summary>
    public static void ShowGuestLoginWarningPopup() => Ask("UI_Warning_ConnectGuestAccount_Title", "UI_Warning_ConnectGuestAccount_info", static isOk =>
    {
        if (!isOk)
            TryChannelLogin();
    });

    public static void TryChannelLogin() => PlatformManager.Instance.ShowAccountMenu(null);

    public static void ShowLogoutPopup() => Ask("UIConfirm", "UIOptionServiceLogout", static isOk =>
    {
        if (!isOk)
            return;
        PlatformManager.Instance.Logout(static (errorCode, _) =>
        {
            if (errorCode != 0)
                return;
            GameManager.UserLoginID = "";
            ShowRestartPopup();
        });
    });

    public static void ShowRestartPopup() =>
        PopUpMessageBox.Show(Localization.Get("UIConfirm"), Localization.Get("UIsystemMsgPasswordFail2"), PopUpMessageBox.ePopupType.Ok, static (_, _) =>
        {
            NetworkManager.Instance.SendChannelLogout(eChannelLogoutType.ChannelLogout);
            NetworkManager.Instance.DisconnectSession(false);
            SystemManager.RestartApp();
        });

    static void Ask(string titleKey, string textKey, Action<bool> answer) =>
        PopUpMessageBox.Show(Localization.Get(titleKey), Localization.Get(textKey), PopUpMessageBox.ePopupType.OkCancel,
            (result, _) => answer(result == PopUpMessageBox.ePopupResult.Ok));
}
