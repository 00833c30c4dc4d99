using Engine;

namespace VYRClient;

/// <summary>Asks for a short text, such as a coupon's code. A press beside the box closes it.</summary>
public class PopUpInputSmallBox : PopUpInputBoxOkCancel
{
    /// <param name="limit">the most characters, 0 for any number</param>
    /// <param name="defaultString">what counts while nothing is typed</param>
    /// <param name="labelOk">a key, like labelCancel</param>
    public static PopUpInputSmallBox? Show(string title, string contents, string? initBoxMsg, ResultDelegate? resultCallBack = null, int limit = 0,
        string defaultString = "", string labelOk = "UIConfirm", string labelCancel = "UICancel")
    {
        var box = UIManager.Open<PopUpInputSmallBox>();
        if (box == null)
            return null;
        box.SetLabel("lbl_title", title);
        box.SetLabel("lbl_contents", contents);
        box.SetContents(initBoxMsg);
        box.SetCharLimit(limit);
        box.SetDefaultString(defaultString);
        box.SetPopupType(ePopupType.OkCancel);
        box.SetOkCancelLabel(Localization.Get(labelOk), Localization.Get(labelCancel));
        box.AskAnew(resultCallBack);
        return box;
    }

    public void SetCharLimit(int limit)
    {
        if (uiInputMsg != null)
            uiInputMsg.CharacterLimit = limit;
    }

    public void SetDefaultString(string defaultStr)
    {
        if (uiInputMsg != null)
            uiInputMsg.Prompt = defaultStr;
    }

    /// <summary>This box has one layout only.</summary>
    public override void SetPopupType(ePopupType type) => popupType = type;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        base.OnUIEvent(key, type, uiEvent);
        if (type == UIEventType.Click && key == "btn_out")
            Hide();
    }
}
