using Engine;

namespace VYRClient;

/// <summary>Asks for a text that the player may also refuse to give.</summary>
public class PopUpInputBoxOkCancel : UIPopup1
{
    public enum ePopupType { Ok, OkCancel }

    public enum ePopupResult { Ok, Cancel }

    public delegate void ResultDelegate(string msg, ePopupResult result);

    protected ResultDelegate? OnResult;
    protected InputField? uiInputMsg;
    protected ePopupType popupType;

    /// <summary>Grows with every show, so that a callback that shows the box again does not lose it.</summary>
    protected int _shows;

    /// <param name="labelOk">a text, no key, like labelCancel</param>
    public static PopUpInputBoxOkCancel? Show(string title, string? msg, ePopupType popupType, ResultDelegate? resultCallBack = null,
        string labelOk = "Ok", string labelCancel = "Cancel")
    {
        var box = UIManager.Open<PopUpInputBoxOkCancel>();
        if (box == null)
            return null;
        box._shows++;
        box.SetLabel("lbl_title", title);
        box.SetContents(msg);
        box.SetPopupType(popupType);
        box.SetOkCancelLabel(labelOk, labelCancel);
        box.OnResult = resultCallBack;
        return box;
    }

    /// <summary>What the player reads there is what counts: with nothing typed, the default text.</summary>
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

    public override void Refresh() { }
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

    void Answer(ePopupResult result)
    {
        var shows = _shows;
        OnResult?.Invoke(GetLabel("lbl_msg") ?? "", result);
        if (shows == _shows)
            Hide();
    }
}
