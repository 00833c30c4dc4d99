using Engine;

namespace VYRClient;

/// <summary>What the player sees of the connection: the wait for a reply, and the questions once it is lost.</summary>
static class ConnectionBoxes
{
    /// <summary>The HUD and what lies open over it go, or they would take the question with them.</summary>
    public static event Action? ScreenClearing;

    /// <summary>The field that had the caret when the connection was lost.</summary>
    static InputField? _typedInto;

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
        var field = GameManager.TypedInto;
        UIEvents.Selected = null;
        if (field != null)
        {
            _typedInto = field;
            InterruptedTyping.Begin();
        }
        var type = question.OnCancel is null ? PopUpMessageBox.ePopupType.Ok : PopUpMessageBox.ePopupType.OkCancel;
        Question.Insist(PopUpMessageBox.Show(Localization.Get(question.TitleKey), Localization.Get(question.TextKey), type, (result, _) =>
        {
            if (result == PopUpMessageBox.ePopupResult.Cancel && question.OnCancel is { } cancel)
                cancel();
            else
                question.OnOk();
        }));
    }

    /// <summary>The connection is back, and with it the caret: without one, Enter would not send what has been typed.</summary>
    public static void GoOnTyping()
    {
        if (_typedInto != null && _typedInto.Object.ActiveInHierarchy && GameManager.TypedInto == null)
            _typedInto.IsSelected = true;
        _typedInto = null;
    }

    static void ShowWaiting(bool isWaiting)
    {
        if (isWaiting)
            LockProgressScreen.ShowProgressScreen(true);
        else
            LockProgressScreen.HideProgressScreen();
    }

    static void ClearScreen()
    {
        ScreenClearing?.Invoke();
        UIManager.CloseTutorialUIs(UIBase.HideOption.NCActionTaskStopGraph);
    }
}
