using Engine;

namespace VYRClient;

/// <summary>
/// Shows the state of the connection: a progress screen while a request waits for its reply, and message boxes about the connection.
/// </summary>
static class ConnectionBoxes
{
    /// <summary>
    /// Raised when the connection to the game server has ended, so that the HUD and its windows close before the player is asked whether to reconnect.
    /// </summary>
    public static event Action? ScreenClearing;

    public static void Listen()
    {
        NetworkManager.onQuestion += Ask;
        NetworkManager.onWaiting += ShowWaiting;
        NetworkManager.onGameClosing += ClearScreen;
    }

    /// <summary>Asks a question about the connection in the shared message box. Replaces an earlier question.</summary>
    static void Ask(ConnectionQuestion question)
    {
        // Deselects the text field, so that it no longer receives Enter. In the lobby, Enter would otherwise submit the new character's name, and an error about
        // the name would replace this message box.
        var field = GameManager.FocusedInput;
        UIEvents.Selected = null;
        // Ignores the keys of a player who is still typing when the message box appears. Otherwise, Escape would answer the box.
        if (field != null)
            InterruptedTyping.Begin();
        var type = question.OnCancel is null ? PopUpMessageBox.ePopupType.Ok : PopUpMessageBox.ePopupType.OkCancel;
        var box = PopUpMessageBox.Show(Localization.Get(question.TitleKey), Localization.Get(question.TextKey), type, OnAnswer);
        ConfirmDialog.RequireAnswer(box);

        void OnAnswer(PopUpMessageBox.ePopupResult result, object? obj)
        {
            if (result == PopUpMessageBox.ePopupResult.Cancel && question.OnCancel is { } cancel)
                cancel();
            else
                question.OnOk();
        }
    }

    static void ShowWaiting(bool isWaiting)
    {
        if (isWaiting)
            LockProgressScreen.ShowProgressScreen(showSpinLogo: true);
        else
            LockProgressScreen.HideProgressScreen();
    }

    static void ClearScreen()
    {
        ScreenClearing?.Invoke();
        UIManager.CloseTutorialUIs(UIBase.HideOption.NCActionTaskStopGraph);
    }
}
