using Engine;

namespace VYRClient;

/// <summary>What the player sees of the connection: the wait for a reply, and the questions once it is lost.</summary>
static class ConnectionBoxes
{
    /// <summary>The HUD and what lies open over it go, or they would take the question with them.</summary>
    public static event Action? ScreenClearing;

    public static void Listen()
    {
        NetworkManager.onQuestion += Ask;
        NetworkManager.onWaiting += ShowWaiting;
        NetworkManager.onGameClosing += ClearScreen;
    }

    /// <summary>Every question is asked in the shared box: a later one takes the place of an earlier one.</summary>
    static void Ask(ConnectionQuestion question)
    {
        // What is being typed would take Enter: a name in the lobby be sent into nothing, and its refusal take the question's place.
        var field = GameManager.FocusedInput;
        UIEvents.Selected = null;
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
