using Engine;

namespace VYRClient;

/// <summary>Asks the player for a short text. A click beside the box closes it if the text field is empty.</summary>
public class PopUpInputSmallBox : PopUpInputBoxOkCancel
{
    /// <param name="limit">maximum number of characters; 0 for no limit</param>
    /// <param name="defaultString">answer if the player types nothing</param>
    /// <param name="labelOk">text key of the OK button</param>
    /// <param name="labelCancel">text key of the Cancel button</param>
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
        box.SetCallback(resultCallBack);
        // Selects the field also if the box is still open, so that the player can correct a rejected text.
        box.GetUIEventObjectMust<InputField>("obj_input").IsSelected = true;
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

    /// <summary>Only stores the type: this box always has an OK and a Cancel button.</summary>
    public override void SetPopupType(ePopupType type) => popupType = type;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        base.OnUIEvent(key, type, uiEvent);
        // Stays open if there is a text, because closing discards it.
        var hasText = uiInputMsg != null && uiInputMsg.Value.Length > 0;
        if (type == UIEventType.Click && key == "btn_out" && !hasText)
            Hide();
    }
}
