using Engine;

namespace VYRClient;

/// <summary>Shows message boxes that ask for confirmation, or say why something is not possible.</summary>
public static class ConfirmDialog
{
    /// <summary>Asks the player, and runs <paramref name="onOk"/> if the answer is Ok.</summary>
    public static PopUpMessageBox? Ask(string titleKey, string? text, Action onOk, string ok = "UIConfirm", string cancel = "UICancel") =>
        PopUpMessageBox.Show(titleKey.Length > 0 ? Localization.Get(titleKey) : "", text, PopUpMessageBox.ePopupType.OkCancel, WhenOk(onOk), ok, cancel);

    /// <summary>Asks for confirmation. <paramref name="onOk"/> must not use list indices, which may have changed by then.</summary>
    public static void Confirm(string? text, Action onOk) => Ask("UIConfirm", text, onOk);

    public static PopUpMessageBox.ResultDelegate WhenOk(Action act) => (result, _) =>
    {
        if (result == PopUpMessageBox.ePopupResult.Ok)
            act();
    };

    /// <summary>Prevents the player from closing a message box without an answer. The back key answers Ok.</summary>
    public static void RequireAnswer(PopUpMessageBox? box)
    {
        if (box != null)
            box.InsistOnAnswer();
    }

    public static string TwoLines(string firstKey, string secondKey) => $"{Localization.Get(firstKey)}\n{Localization.Get(secondKey)}";

    public static PopUpPrice.ResultDelegate WhenPaid(Action act) => result =>
    {
        var isConfirmed = result == PopUpPrice.ePopupResult.One;
        if (isConfirmed)
            act();
    };

    /// <summary>Shows an error in a message box. Always returns false.</summary>
    public static bool Refuse(string textKey)
    {
        PopUpMessageBox.Show("", Localization.Get(textKey), PopUpMessageBox.ePopupType.Ok);
        return false;
    }
}
