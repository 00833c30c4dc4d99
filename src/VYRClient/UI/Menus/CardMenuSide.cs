/*
 * Draws a tab as two alternative buttons, one normal and one pressed, and reports clicks on either
 * to the PopupMenuSide found in OnInit. The bar sets index and the label, and after a click calls
 * RefreshBtnState on its cards, so a card doesn't change its own look.
 */
using Engine;

namespace VYRClient;

/// <summary>A tab in the vertical tab bar.</summary>
public class CardMenuSide : UICard
{
    const string BtnUIEventKey = "btn_tab", PressedKey = "btn_tab_pressed", BadgeKey = "wgt_badgeCard";

    PopupMenuSide? popupMenuSide;

    public static CardMenuSide? CreateCard(SceneObject parent) => CardGrid.Create<CardMenuSide>(parent);

    public void SetTabLabel(string text)
    {
        SetLabel("lbl_tab", text);
        SetLabel("lbl_tab_pressed", text);
    }

    [PublicAPI] public string? GetTabLabel() => GetLabel("lbl_tab");

    public void RefreshBtnState(bool isPressed)
    {
        SetVisible(BtnUIEventKey, !isPressed);
        SetVisible(PressedKey, isPressed);
    }

    /// <param name="badgeType">1 for a badge with text, 2 for a ribbon of the cash shop</param>
    public void ShowBadge(bool isShowBadge, int badgeType = 1)
    {
        var widget = GetUIEventObject<Widget>(BadgeKey);
        if (widget == null)
            return;
        if (isShowBadge)
            UIBadgeManager.Instance.AddBadge(widget, UIBadgeManager.eBadgePosition.TOP_LEFT, "N", badgeType);
        else
            UIBadgeManager.Instance.DeleteBadgeCard(widget);
    }

    public BadgeCard? GetBadgeCard() => UIBadgeManager.Instance.GetBadgeCard(GetUIEventObject<Widget>(BtnUIEventKey));

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        // Cards are used again for other tabs, so an old badge is cleared here. A new badge has to
        // be set after the card is enabled.
        ShowBadge(isShowBadge: false);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // A click on the pressed button counts too, so the selected tab can run the bar's callback
        // again.
        if (type != UIEventType.Click || key is not (BtnUIEventKey or PressedKey))
            return;
        GetUIEventObjectMust<UIEventObject>(BtnUIEventKey).PlayClickSound();
        if (popupMenuSide != null)
            popupMenuSide.OnBtnTab(index);
    }

    protected override void OnInit() => popupMenuSide = UIManager.Find<PopupMenuSide>();
}
