/*
 * Asks through a message box before logging an idle player out; any answer but OK leaves the
 * session alone. OK queues a notice for the login scene, ends the session and restarts the app.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class GameManager
{
    /// <summary>The server wants to log an idle player out: one touch within a minute keeps the player in the game.</summary>
    public void OnAutoLogout(bool isServerConfusion)
    {
        if (!isServerConfusion)
            return;
        PopUpMessageBox.ShowGoToLoginByNoInputTimeOut(Localization.Get("UIConfirm")!, Localization.Get("UIHUDMsgReturnLoginNotice")!, (result, _) =>
        {
            if (result != PopUpMessageBox.ePopupResult.Ok)
                return;
            LoginManager.onLoginScene += TellOfAutoLogout;
            // Goes out before DisconnectSession, because the message needs the open session.
            NetworkManager.Instance.SendChannelLogout(eChannelLogoutType.ChannelLogout);
            NetworkManager.Instance.DisconnectSession(false);
            SystemManager.RestartApp();
        });
    }

    /// <summary>
    /// Waits until the loading screen is gone and the UI is initialized, so that the box is not
    /// opened too early.
    /// </summary>
    static void TellOfAutoLogout() => LoginManager.Instance.StartRoutine(CoroutineUtil.CheckRoutine(
        () => !LoadingManager.IsShow && UIManager.IsInitialized, 1,
        () => PopUpMessageBox.Show(Localization.Get("UIConfirm")!, Localization.Get("UIHUDMsgReturnLoginNotice")!, PopUpMessageBox.ePopupType.Ok)));
}
