using Engine;

namespace VYRClient;

/// <summary>The box that asks before something is done.</summary>
public static class Question
{
    /// <summary>The title and the buttons are keys of texts.</summary>
    public static void Ask(string title, string? text, Action onOk, string ok = "UIConfirm", string cancel = "UICancel") =>
        PopUpMessageBox.Show(Localization.Get(title), text, PopUpMessageBox.ePopupType.OkCancel, (result, _) =>
        {
            if (result == PopUpMessageBox.ePopupResult.Ok)
                onOk();
        }, ok, cancel);
}
