using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Card of a prize draw, with its ticket price and the player's entries.</summary>
public class CardWebEventPromotion : HostedCouponCard
{
    [PublicAPI] public static CardWebEventPromotion? CreateCard(SceneObject parent) => CardGrid.Create<CardWebEventPromotion>(parent);

    protected override void Describe(WebEventData row)
    {
        SetLabelFromLocalize("lbl_promoitem_name", "UIEventMsgPromotion1");
        SetLabelFromLocalize("lbl_promo_subinfo", "UIEventMsgPromotion2");
        SetLabel("lbl_required", Localization.Format("UIEventEntryCouponRequirement", row.eventValue));
        var entryCount = WebEventManager.instance.GetEventCouponEntryCount(row.index - 1); // row.index begins at 1
        SetLabel("lbl_entrycount", Localization.Format("UIEventEntryCount", entryCount));
    }
}
