using Engine;

namespace VYRClient;

/// <summary>Previews the chat line that is being typed. A click sends it.</summary>
public class PopupInputPreview : UIPopup2
{
    Sprite? chatPreviewBG;
    Label? chatPreview;

    /// <summary>True, so that Enter still reaches the chat while the preview is open.</summary>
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
        // The whole popup is one button.
        if (type != UIEventType.Click)
            return;
        if (UIManager.Find<WidgetHudChatExpand>() is { } chat && chat.Object.ActiveInHierarchy)
            chat.SubmitMsg();
        Hide();
    }
}
