using Engine;

namespace VYRClient;

/// <summary>Shows a progress screen during requests, and message boxes about the connection.</summary>
static class ConnectionBoxes
{
    /// <summary>Raised to hide the HUD and all windows after the connection to the game server was lost.</summary>
    public static event Action? ScreenClearing;

    public static void Listen()
    {
        NetworkManager.onQuestion += Ask;
        NetworkManager.onWaiting += ShowWaiting;
        NetworkManager.onGameClosing += ClearScreen;
    }

    /// <summary>Closes all tutorials, and asks about the connection in the shared message box, in place of its previous question.</summary>
    static void Ask(ConnectionQuestion question)
    {
        // Closes all tutorials, because they would cover the message box.
        UIManager.CloseTutorialUIs(UIBase.HideOption.NCActionTaskStopGraph);
        var field = GameManager.FocusedInput;
        // Deselects the text field. Otherwise, Enter would submit it behind the message box.
        UIEvents.Selected = null;
        // Ignores keys while the player is still typing, so that Escape does not answer the box.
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
