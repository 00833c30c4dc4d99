using Engine;

namespace VYRClient;

/// <summary>The box that asks before something is done.</summary>
public static class Question
{
    /// <summary>The title and the buttons are keys of texts; the title may be empty.</summary>
    public static void Ask(string title, string? text, Action onOk, string ok = "UIConfirm", string cancel = "UICancel") =>
        PopUpMessageBox.Show(title.Length > 0 ? Localization.Get(title) : "", text, PopUpMessageBox.ePopupType.OkCancel, WhenOk(onOk), ok, cancel);

    public static PopUpMessageBox.ResultDelegate WhenOk(Action act) => (result, _) =>
    {
        if (result == PopUpMessageBox.ePopupResult.Ok)
            act();
    };
}
