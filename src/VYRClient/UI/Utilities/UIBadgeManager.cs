using Engine;

namespace VYRClient;

/// <summary>Shows badges on widgets, such as the "N" that marks something new.</summary>
public class UIBadgeManager : SingletonComponent<UIBadgeManager>
{
    public enum eBadgePosition { TOP_LEFT, TOP_RIGHT }

    /// <param name="badgeType">1 for a badge with text, 2 for a ribbon of the cash shop</param>
    public void AddBadge(Widget widget, eBadgePosition pos, string desc, int badgeType = 1)
    {
        var card = GetBadgeCard(widget);
        if (badgeType == 1)
        {
            if (card == null)
                card = BadgeCard.CreateBadgeCard(widget, pos);
            if (card != null)
                card.SetDesc(desc);
        }
        else if (badgeType == 2 && card is not BadgeCardBmShop)
        {
            BadgeCardBmShop.CreateCard(widget, pos);
        }
    }

    public BadgeCard? GetBadgeCard(Widget? widget) => widget == null ? null : widget.GetInChildren<BadgeCard>(inactiveToo: true);

    public void DeleteBadgeCard(Widget? widget)
    {
        var card = GetBadgeCard(widget);
        if (card != null)
            UIManager.Instance.DeleteUI(card.ID);
    }

    protected override void Dispose(bool disposing) { }
}
