using Engine;

namespace VYRClient;

/// <summary>A popup with a text field and an OK button. <see cref="ePopupType.OkCancel"/> adds a Cancel button.</summary>
public class PopUpInputBoxOkCancel : UIPopup1
{
    public enum ePopupType { Ok, OkCancel }

    public enum ePopupResult { Ok, Cancel }

    public delegate void ResultDelegate(string msg, ePopupResult result);

    protected ResultDelegate? OnResult;
    protected InputField? uiInputMsg;
    protected ePopupType popupType;

    /// <param name="labelOk">the displayed text of the OK button, not a text key</param>
    /// <param name="labelCancel">the displayed text of the Cancel button</param>
    [PublicAPI]
    public static PopUpInputBoxOkCancel? Show(string title, string? msg, ePopupType popupType, ResultDelegate? resultCallBack = null,
        string labelOk = "Ok", string labelCancel = "Cancel")
    {
        var box = UIManager.Open<PopUpInputBoxOkCancel>();
        if (box == null)
            return null;
        box.SetLabel("lbl_title", title);
        box.SetContents(msg);
        box.SetPopupType(popupType);
        box.SetOkCancelLabel(labelOk, labelCancel);
        box.SetCallback(resultCallBack);
        return box;
    }

    public void SetContents(string? msg)
    {
        uiInputMsg = GetUIEventObject<InputField>("obj_input");
        if (uiInputMsg != null)
            uiInputMsg.Value = msg ?? "";
    }

    public virtual void SetPopupType(ePopupType type)
    {
        popupType = type;
        OkCancelRow.Show(this, type == ePopupType.OkCancel);
    }

    public void SetOkCancelLabel(string? labelOk, string? labelCancel) =>
        OkCancelRow.SetLabels(this, popupType != ePopupType.Ok, labelOk, labelCancel);

    protected override void OnInit() => IsCanBackBtn = true;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key is "bt_Ok" or "bt_Ok2")
            Answer(ePopupResult.Ok);
        else if (key == "bt_Cancel2")
            Answer(ePopupResult.Cancel);
    }

    /// <summary>Sets the callback for the answer. Closing the box without an answer counts as Cancel.</summary>
    protected void SetCallback(ResultDelegate? callback)
    {
        OnResult = callback;
        question.Ask(ifUnanswered: () => callback?.Invoke("", ePopupResult.Cancel));
    }

    void Answer(ePopupResult result)
    {
        // Reads the label, not the input field, because the label shows the default text if nothing was typed.
        var hasAskedAgain = question.Answer(() => OnResult?.Invoke(GetLabel("lbl_msg") ?? "", result));
        if (!hasAskedAgain)
            Hide();
    }
}
