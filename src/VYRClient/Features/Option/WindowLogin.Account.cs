namespace VYRClient;

// Functions that the login window shares with the options window.
public partial class WindowLogin
{
    static void OnBtnOption() => UIManager.Open<WindowOption>();

    static void WarnGuest() => WindowOption.ShowGuestLoginWarningPopup();

    /// <summary>Asks the player to confirm the logout, or shows why it is not possible.</summary>
    void LogoutRequestCB(int errorCode, string msg)
    {
        LoginManager.SetConnectionLabel("");
        if (Platform.IsAuthCrashError(errorCode))
            Toast.Say("UITitle_Logout_MsgNologin");
        else if (GameConfig.IsKorea && Platform.IsGuestAccount())
            Toast.Say("UITitle_Logout_MsgGuest");
        else
            WindowOption.ShowLogoutPopup();
    }
}
