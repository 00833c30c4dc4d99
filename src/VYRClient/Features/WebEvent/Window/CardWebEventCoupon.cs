using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>An item that the player can buy with event tickets.</summary>
public class CardWebEventCoupon : HostedCouponCard
{
    CardItem? cardItem;

    [PublicAPI] public static CardWebEventCoupon? CreateCard(SceneObject parent) => CardGrid.Create<CardWebEventCoupon>(parent);

    protected override void OnInit() => cardItem = EventRewards.MakeItemCard(this, "obj_cardItem");

    protected override void Describe(WebEventData row)
    {
        SetLabel("lbl_required", EventRewards.PriceOf(row));
        if (cardItem == null)
            return;
        cardItem.item = EventRewards.ItemOf(row);
        // Passes 0, so that the card shows the count of its own item.
        cardItem.SetCount(0);
        if (cardItem.itemData is { } itemData)
            SetLabel("lbl_name", Localization.Get(itemData.itemName));
    }
}
