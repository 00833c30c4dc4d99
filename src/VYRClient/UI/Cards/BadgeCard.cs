using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A notification badge in the corner of a widget.</summary>
public partial class BadgeCard : UICard
{
    public static BadgeCard? CreateBadgeCard(Widget widget, UIBadgeManager.eBadgePosition pos)
    {
        var card = UIManager.Instance.CreateUI<BadgeCard>();
        if (card == null)
            return null;
        card.ChangeCardType(widget.GetComponent<BadgeCardSelector>());
        card.PlaceAt(widget, pos);
        return card;
    }

    /// <summary>Returns the width and height reserved for a badge, in canvas units.</summary>
    public static float GetBadgeSize(BadgeCardSelector? selector) => selector != null && selector.CardType == BadgeCardSelector.BadgeCardType.ImportantBig ? 56 : 36;

    public void ChangeCardType(BadgeCardSelector? selector)
    {
        var type = selector == null ? BadgeCardSelector.BadgeCardType.Normal : selector.CardType;
        var (spriteName, size) = type switch
        {
            BadgeCardSelector.BadgeCardType.Normal => ("common_icon_new", 20),
            BadgeCardSelector.BadgeCardType.Important => ("common_icon_new_01", 30),
            BadgeCardSelector.BadgeCardType.ImportantBig => ("common_icon_new_01", 36),
            _ => ("", 0),
        };
        if (size == 0 || GetComponent<Sprite>() is not { } sprite)
            return;
        sprite.SpriteName = spriteName;
        sprite.SetSize(size, size);
    }

    public void SetDesc(string desc) => SetLabel("lbl_desc", desc);

    protected void PlaceAt(Widget widget, UIBadgeManager.eBadgePosition pos)
    {
        // Attaches the badge to the widget, and raises its depth above the widget's.
        AddChild2(parent: widget.Object, child: Object);
        // Finds the widget's other children, such as icon and text, because they must not cover the badge.
        var othersOfButton = widget.Object.AllInChildren<Widget>(inactiveToo: true).Where(part => !part.Transform.IsUnder(Transform) && part.Object != Object);
        CalculateDepth(othersOfButton.Max(part => part.Depth), Object);
        var size = GetBadgeSize(widget.GetComponent<BadgeCardSelector>());
        var x = (widget.Width - size) / 2;
        Transform.LocalPosition = new Vector3(pos == UIBadgeManager.eBadgePosition.TOP_LEFT ? -x : x, (widget.Height - size) / 2, 0);
        Show();
    }
}
