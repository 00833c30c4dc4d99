using Engine;

namespace VYRClient;

/// <summary>Questions that several features ask.</summary>
public partial class PopUpMessageBox
{
    const int NoInputSeconds = 60, ExitZoneSeconds = 10;

    /// <summary>The one button means Cancel; when the time is up the box answers Ok.</summary>
    public static PopUpMessageBox? ShowExitZoneTimer(string title, string msg, ResultDelegate resultCallBack) =>
        ShowTimer(title, msg, resultCallBack, ExitZoneSeconds);

    public static PopUpMessageBox? ShowGoToLoginByNoInputTimeOut(string title, string msg, ResultDelegate resultCallBack) =>
        ShowTimer(title, msg, resultCallBack, NoInputSeconds);

    static PopUpMessageBox? ShowTimer(string title, string msg, ResultDelegate resultCallBack, int seconds)
    {
        var box = Show(title, msg, ePopupType.Ok, resultCallBack, "UICancel", "UICancel", seconds);
        if (box == null)
            return null;
        box._timerMsgFormat = msg + "\n " + Localization.Get("UI_Lobby_Popup_Time");
        box._okResultType = ePopupResult.Cancel;
        box._timerResultType = ePopupResult.Ok;
        return box;
    }
}
