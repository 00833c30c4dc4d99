using Engine;

namespace VYRClient;

/// <summary>Previews the typed chat line if it links an item. A click sends the line.</summary>
public class PopupInputPreview : UIPopup2
{
    Sprite? chatPreviewBG;
    Label? chatPreview;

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
        // Ignores all events except clicks. A click anywhere in the popup sends the line.
        if (type != UIEventType.Click)
            return;
        if (UIManager.Find<WidgetHudChatExpand>() is { } chat && chat.Object.ActiveInHierarchy)
            chat.SubmitMsg();
        Hide();
    }
}
