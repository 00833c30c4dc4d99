using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A ribbon on a tab of the cash shop: sale, hot or new.</summary>
public class BadgeCardBmShop : BadgeCard
{
    const float Width = 78, Height = 33, Overhang = 14;

    public static BadgeCardBmShop? CreateCard(Widget widget, UIBadgeManager.eBadgePosition pos)
    {
        var card = UIManager.Instance.CreateUI<BadgeCardBmShop>();
        if (card == null)
            return null;
        // Attaches the card to the widget. The position that PlaceAt sets only suits small badges, and is replaced below.
        card.PlaceAt(widget, pos);
        var x = (widget.Width - Width) / 2;
        var y = (widget.Height - Height) / 2;
        card.Transform.LocalPosition = pos == UIBadgeManager.eBadgePosition.TOP_RIGHT ? new Vector3(x, y, 0) : new Vector3(-x - Overhang, y + Overhang, 0);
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
