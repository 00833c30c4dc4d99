using Engine;

namespace VYRClient;

/// <summary>Asks for a text of limited length. Insults in it become asterisks. Whoever gives none changes nothing.</summary>
public class PopUpInputBox : UIPopup3
{
    public delegate void ResultDelegate(string msg);

    ResultDelegate? OnResult;
    EditedText _edited;
    long _about;

    /// <summary>The most characters, whatever the name says; -1 for no limit.</summary>
    int maxBytes;
    InputField? uiInputMsg;

    public override bool LosesWork => uiInputMsg != null && _edited.IsChanged(uiInputMsg.Value);

    /// <param name="labelOk">the button's text, no key</param>
    /// <param name="about">tells texts apart that are edited under one title, such as notes on several guilds</param>
    public static PopUpInputBox? Show(string title, string? msg, int maxBytes, ResultDelegate? resultCallBack = null, string labelOk = "Ok", long about = 0)
    {
        var box = UIManager.Open<PopUpInputBox>();
        if (box == null)
            return null;
        box.OnResult = resultCallBack;
        (box.maxBytes, box._about) = (maxBytes, about);
        box.SetContents(title, msg, labelOk);
        box.question.Ask(static () => { });
        return box;
    }

    public void SetContents(string title, string? msg, string labelOk)
    {
        uiInputMsg = GetUIEventObject<InputField>("obj_input");
        if (uiInputMsg != null)
        {
            uiInputMsg.CharacterLimit = Math.Max(maxBytes, 0);
            uiInputMsg.Value = _edited.Begin(title, _about, msg ?? "");
        }
        SetLabel("lbl_title", title);
        SetLabel("lbl_ok", labelOk);
    }

    public void OnBtnOk()
    {
        var text = UITables.ChatInsultsFilter(GetLabel("lbl_msg") ?? "");
        if (CheckMaxBytes(text) && question.Answer(() => OnResult?.Invoke(text)))
            OnBtnClose();
    }

    public void OnBtnClose()
    {
        _edited.Decide();
        UIManager.Instance.DeleteUI(ID);
    }

    /// <summary>Whoever leaves the field with Escape easily presses it once too often: only the cross gives the text up.</summary>
    public override void OnDisableUI()
    {
        if (uiInputMsg != null)
            _edited.Leave(uiInputMsg.Value);
        base.OnDisableUI();
    }

    /// <summary>Tells the player when the text is too long.</summary>
    public bool CheckMaxBytes(string msg)
    {
        if (maxBytes == -1 || msg.Length <= maxBytes)
            return true;
        Toast.Say("UIsystemMsgOverInputText");
        return false;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == "btn_ok")
            OnBtnOk();
        else if (key == "btn_close")
            OnBtnClose();
    }
}
