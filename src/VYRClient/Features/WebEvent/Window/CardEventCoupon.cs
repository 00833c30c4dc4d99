/*
 * Draws one ticket exchange and sends the request for it on a click. RefreshInfo sets name, price
 * and picture first, and the item's details only if both the reward and its table row exist. A
 * click on btn_apply goes through OnUIEvent to OnBtnGetReward.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A reward that the player can exchange event tickets for, any number of times.</summary>
public class CardEventCoupon : PooledEventCard
{
    public override void RefreshInfo()
    {
        if (eventData is null)
            return;
        SetLabelFromLocalize("lbl_productName", eventData.eventName!);
        var isLack = !WebEventManager.HoldsCoupons(eventData);
        SetLabel("lbl_needValue", UIUtil.RedIf(isLack, EventRewards.PriceOf(eventData)));
        SetTexture("tex_goods", $"UI/Event/{eventData.eventName}");
        if (EventRewards.ItemOf(eventData) is not { } item || DataManager.Instance.GetItemData(item.itemId) is not { } row)
            return;
        SetLabel("lbl_itemName", Localization.Get(row.itemName));
        SetLabel("lbl_itemStack", $"{item.count}");
        SetTexture("tex_icon", ItemUtil.GetIconPath(row));
    }

    [PublicAPI] public void RefreshApplyCount(int index) { }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || key != "btn_apply" || eventData is null)
            return;
        OnBtnGetReward(eventData);
        // Ignores the second click of a double click, which would exchange twice.
        UIEvents.BlockInput(uiEvent.Object);
    }

    void OnBtnGetReward(WebEventData row)
    {
        // Counts the tickets again, because the number may have changed since RefreshInfo coloured
        // the price. With too few tickets, no request is sent and the player sees a toast.
        if (WebEventManager.HoldsCoupons(row))
            Events.SendGetReward_EventCoupon(eventType, row.index);
        else
            Toast.Say("UIEvent_CouponReward_MsgApplicationFail");
    }
}
