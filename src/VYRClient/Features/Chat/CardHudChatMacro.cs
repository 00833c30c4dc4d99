using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A stored phrase, with the button that edits it.</summary>
public class CardHudChatMacro : UICard
{
    public const string EditBoxPath = "Common/PopUpInputSmallBox";
    const int LongestMacro = 20;

    public int macroIndex;
    public string macroString = "";

    public static string NoMessage => Localization.Format("UIMacroNoMassage");

    public override void Refresh()
    {
        SetLabel("lbl_macro", TextParser.Disarm(macroString));
        SetVisible("lbl_empty", macroString.Length == 0);
    }

    protected override void OnInit() { }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_edit")
            PopUpInputSmallBox.Show(Localization.Format("UIMacroPopupTitle"), Localization.Format("UIMacroPopupText"), macroString, OnEdited, LongestMacro);
    }

    void OnEdited(string text, PopUpInputBoxOkCancel.ePopupResult result)
    {
        if (result != PopUpInputBoxOkCancel.ePopupResult.Ok || this == null || TryStore(text))
            UIManager.Instance.HideUI(EditBoxPath);
    }

    /// <summary>False when the player should correct the text.</summary>
    bool TryStore(string text)
    {
        if (text == macroString)
            ChatManager.Toast("UIMacroChatMsgNoChange");
        if (text.Length == 0)
            text = NoMessage;
        if (DataManager.Instance.loaderInsultsFilter.HasChatInsults(text))
        {
            ChatManager.Toast("UIMacroChattingMsgLimit");
            return true;
        }
        if (!ChatManager.Instance.SetMacroData(macroIndex, text))
            return false;
        macroString = text;
        Refresh();
        return true;
    }
}
