using Engine;

namespace VYRClient;

/// <summary>Asks the player for a text. Closing the box runs no callback.</summary>
public class PopUpInputBox : UIPopup3
{
    public delegate void ResultDelegate(string msg);

    ResultDelegate? OnResult;
    /// <summary>Id of the object that the text describes, such as a guild.</summary>
    long _subjectId;

    /// <summary>Title, initial text and <see cref="_subjectId"/> of the last edit.</summary>
    (string, string, long) _lastEdit;

    /// <summary>Maximum length in characters, not bytes; -1 for no limit.</summary>
    int maxBytes;
    InputField? uiInputMsg;

    /// <param name="labelOk">text of the OK button, not a text key</param>
    /// <param name="about">id that distinguishes texts with the same title; 0 if not needed</param>
    public static PopUpInputBox? Show(string title, string? msg, int maxBytes, ResultDelegate? resultCallBack = null, string labelOk = "Ok", long about = 0)
    {
        var box = UIManager.Open<PopUpInputBox>();
        if (box == null)
            return null;
        box.OnResult = resultCallBack;
        box.maxBytes = maxBytes;
        box._subjectId = about;
        box.SetContents(title, msg, labelOk);
        box.question.Ask(ifUnanswered: static () => { });
        return box;
    }

    public void SetContents(string title, string? msg, string labelOk)
    {
        uiInputMsg = GetUIEventObject<InputField>("obj_input");
        if (uiInputMsg != null)
        {
            // Replaces a negative maximum with 0, which means no limit.
            uiInputMsg.CharacterLimit = Math.Max(maxBytes, 0);
            // Keeps the typed text if the hidden box is opened again to edit the same text.
            var isSameEdit = _lastEdit == (title, msg ?? "", _subjectId);
            if (!isSameEdit)
                uiInputMsg.Value = msg ?? "";
        }
        _lastEdit = (title, msg ?? "", _subjectId);
        SetLabel("lbl_title", title);
        SetLabel("lbl_ok", labelOk);
    }

    public void OnBtnOk()
    {
        var text = UITables.ChatInsultsFilter(GetLabel("lbl_msg") ?? "");
        if (!CheckMaxBytes(text))
            return;
        var hasAskedAgain = question.Answer(() => OnResult?.Invoke(text));
        if (!hasAskedAgain)
            OnBtnClose();
    }

    public void OnBtnClose() => UIManager.Instance.DeleteUI(ID);

    /// <summary>Shows a toast and returns false if the text is too long.</summary>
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
