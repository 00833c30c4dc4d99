using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>The ribbon on a tab of the cash shop.</summary>
public class BadgeCardBmShop : BadgeCard
{
    const float Width = 78, Height = 33;

    /// <summary>The tab's text begins at its left, so the ribbon keeps to the middle of the right side there too.</summary>
    public static BadgeCardBmShop? CreateCard(Widget widget, UIBadgeManager.eBadgePosition pos)
    {
        var card = UIManager.Instance.CreateUI<BadgeCardBmShop>(UIName.CARD_BADGE_CARD_BM_SHOP);
        if (card == null)
            return null;
        card.PlaceAt(widget, pos);
        card.Transform.LocalPosition = new Vector3((widget.Width - Width) / 2, pos == UIBadgeManager.eBadgePosition.TOP_RIGHT ? (widget.Height - Height) / 2 : 0, 0);
        return card;
    }

    public void ShowSale(bool isShow) => SetVisible("obj_sale", isShow);
    public void ShowHot(bool isShow) => SetVisible("obj_hot", isShow);
    public void ShowNew(bool isShow) => SetVisible("obj_new", isShow);

    public override void OnEnableUI()
    {
        ShowSale(false);
        ShowHot(false);
        ShowNew(false);
    }
}
