using Engine;

namespace VYRClient;

/// <summary>The boxes that ask before something is done, or say why it is not.</summary>
public static class ConfirmDialog
{
    /// <summary>The title and the buttons are keys of texts; the title may be empty.</summary>
    public static PopUpMessageBox? Ask(string title, string? text, Action onOk, string ok = "UIConfirm", string cancel = "UICancel") =>
        PopUpMessageBox.Show(title.Length > 0 ? Localization.Get(title) : "", text, PopUpMessageBox.ePopupType.OkCancel, WhenOk(onOk), ok, cancel);

    /// <summary>Asks before a deed. The list under the box may change, so the deed must hold what it acts on.</summary>
    public static void Confirm(string? text, Action onOk) => Ask("UIConfirm", text, onOk);

    public static PopUpMessageBox.ResultDelegate WhenOk(Action act) => (result, _) =>
    {
        if (result == PopUpMessageBox.ePopupResult.Ok)
            act();
    };

    /// <summary>For a box without whose answer the game cannot go on; none where there was no UI to show it in.</summary>
    public static void RequireAnswer(PopUpMessageBox? box)
    {
        if (box != null)
            box.InsistOnAnswer();
    }

    public static string TwoLines(string firstKey, string secondKey) => $"{Localization.Get(firstKey)}\n{Localization.Get(secondKey)}";

    public static PopUpPrice.ResultDelegate WhenPaid(Action act) => result =>
    {
        if (result == PopUpPrice.ePopupResult.One)
            act();
    };

    /// <summary>Says in a box why something cannot be done. Always false, for the check that it ends.</summary>
    public static bool Refuse(string textKey)
    {
        PopUpMessageBox.Show("", Localization.Get(textKey), PopUpMessageBox.ePopupType.Ok);
        return false;
    }
}
