/*
 * Creates the badge through UIManager and places it on the given widget, or returns null if none
 * was created.
 */
using Engine;

namespace VYRClient;

/// <summary>The shop's own badge.</summary>
public class BadgeCardBmShop : BadgeCard
{
    public static BadgeCardBmShop? CreateCard(Widget widget, UIBadgeManager.eBadgePosition pos)
    {
        var card = UIManager.Instance.CreateUI<BadgeCardBmShop>("Shop/BadgeCardBmShop"); // TODO(Shop)
        if (card != null)
            card.PlaceAt(widget, pos);
        return card;
    }
}
