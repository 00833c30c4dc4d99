using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A chat macro, with a button to edit it.</summary>
public class CardHudChatMacro : UICard
{
    const int MaxMacroLength = 20;

    public int macroIndex;
    public string macroString = "";

    public static string NoMessage => Localization.Format("UIMacroNoMassage");

    public void SetMsg(string text) => macroString = text;

    public void PushCard()
    {
        SetMsg("");
        OnPushMemoryPool();
    }

    public override void Refresh() => RefreshCard();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_edit")
            EditMacro(macroString);
    }

    /// <summary>Updates the macro's label and its shadow, which is a second label behind it.</summary>
    void RefreshCard()
    {
        SetLabel("lbl_macro", TextParser.EscapeTags(macroString));
        SetLabel("lbl_macro_1", TextParser.EscapeTags(macroString));
        SetVisible("lbl_empty", macroString.Length == 0);
        SetVisible("lbl_empty_1", macroString.Length == 0);
    }

    void EditMacro(string text) =>
        PopUpInputSmallBox.Show(Localization.Format("UIMacroPopupTitle"), Localization.Format("UIMacroPopupText"), text, OnEdited, MaxMacroLength, NoMessage);

    void OnEdited(string text, PopUpInputBoxOkCancel.ePopupResult result)
    {
        // Drops the text if the player cancelled, or if the card was destroyed during typing.
        if (result != PopUpInputBoxOkCancel.ePopupResult.Ok || this == null)
            return;
        var isDone = TryStore(text);
        if (!isDone)
            EditMacro(text);
    }

    /// <summary>Stores the edited text. False if the player must correct it.</summary>
    bool TryStore(string text)
    {
        // Tells the player that the macro is unchanged. Storing it again does no harm.
        if (text == macroString)
            Toast.Say("UIMacroChatMsgNoChange");
        // Treats NoMessage as an empty text, because the popup returns this hint if the text field is empty.
        if (text == NoMessage)
            text = "";
        if (DataManager.Instance.loaderInsultsFilter.HasChatInsults(text))
        {
            Toast.Say("UIMacroChattingMsgLimit");
            return false;
        }
        if (!ChatManager.Instance.SetMacroData(macroIndex, text))
            return false;
        SetMsg(text);
        RefreshCard();
        return true;
    }
}
