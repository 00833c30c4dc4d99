using Engine;
using VYRShareLib;

namespace VYRClient;

// Popups that return the player to the lobby or the login.
public partial class GameManager
{
    const int RecaptchaCode = 43110;

    public const int RecaptchaAtLogin = 1, RecaptchaAtChannelChange = 2, RecaptchaAtZoneEnter = 3;

    /// <summary>Shows that the captcha has failed, then loads the lobby.</summary>
    public static void ShowRecaptchaFailPopup(int type)
    {
        var text = $"{Localization.Get("UI_ReCaptcha_Cancel_Desc")} ({RecaptchaCode + type})";
        ConfirmDialog.RequireAnswer(PopUpMessageBox.Show(Localization.Get("UIConfirm"), text, PopUpMessageBox.ePopupType.Ok,
            static (_, _) => SceneLoader.Instance.LoadScene(eSceneType.Lobby, zoneId: 0)));
    }

    /// <summary>Does nothing: this build has no captcha.</summary>
    public void RunRecaptcha() { }

    /// <summary>Does nothing: this build has no captcha page to close.</summary>
    public static void DisableRecaptcha(string token) { }

    /// <summary>Warns an idle player, and logs the player out after a minute unless the player cancels.</summary>
    /// <param name="isServerConfusion">whether the server requires the logout; if false, nothing happens</param>
    public void OnAutoLogout(bool isServerConfusion)
    {
        if (!isServerConfusion)
            return;
        PopUpMessageBox.ShowGoToLoginByNoInputTimeOut(Localization.Get("UIConfirm")!, Localization.Get("UIHUDMsgReturnLoginNotice")!, (result, _) =>
        {
            // Keeps the player logged in after a press of the button. Only the end of the countdown returns Ok.
            if (result != PopUpMessageBox.ePopupResult.Ok)
                return;
            LoginManager.onLoginScene += TellOfAutoLogout;
            SafeBatteryOff();
            NetworkManager.Instance.SendChannelLogout(eChannelLogoutType.ChannelLogout);
            NetworkManager.Instance.DisconnectSession(forceDisconnect: false);
            SystemManager.RestartApp();
        });
    }

    static void TellOfAutoLogout() => LoginManager.Instance.StartCoroutine(CoroutineUtil.CheckRoutine(
        () => !LoadingManager.IsShow && UIManager.IsInitialized(), checkTermSeconds: 1,
        () => PopUpMessageBox.Show(Localization.Get("UIConfirm")!, Localization.Get("UIHUDMsgReturnLoginNotice")!, PopUpMessageBox.ePopupType.Ok)));
}
