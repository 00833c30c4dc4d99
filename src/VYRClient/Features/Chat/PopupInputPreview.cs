using Engine;

namespace VYRClient;

/// <summary>Shows how the chat line will look that is being typed. A press sends it.</summary>
public class PopupInputPreview : UIPopup2
{
    Sprite? chatPreviewBG;
    Label? chatPreview;

    /// <summary>It belongs to the line: Enter still means the chat.</summary>
    public override bool LeavesGameInFront => true;

    public void SetText(string previewInput)
    {
        if (chatPreview != null)
            chatPreview.Text = previewInput;
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        chatPreviewBG = GetUIEventObject<Sprite>("lbl_chatpreviewbackground");
        chatPreview = GetUIEventObject<Label>("lbl_chatpreview");
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (UIManager.Find<WidgetHudChatExpand>() is { } chat && chat.Object.ActiveInHierarchy)
            chat.SubmitMsg();
        Hide();
    }
}
