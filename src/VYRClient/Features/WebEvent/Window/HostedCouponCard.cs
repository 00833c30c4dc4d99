/*
 * Lets a window hand a row to mWebEventData, whose setter redraws the card at once. RefreshInfo
 * calls the subclass's Describe and then shows one of two buttons, according to IsAffordable. Both
 * buttons lead to OnBtnUseCoupon, which tests IsAffordable anew before it sends a request or shows
 * a toast.
 */
using System.Diagnostics.CodeAnalysis;
using VYRShareLib;

namespace VYRClient;

/// <summary>Base class of cards on which players spend event tickets, for use in any window.</summary>
public abstract class HostedCouponCard : UICard
{
    /// <summary>
    /// Set this before mWebEventData if the row belongs to another event, because the setter
    /// already reads it through IsAffordable.
    /// </summary>
    public eEventType eventType = eEventType.CouponExchange;

    WebEventData? eventData;

    public WebEventData? mWebEventData
    {
        get => eventData;
        set
        {
            eventData = value;
            RefreshInfo();
        }
    }

    [MemberNotNullWhen(true, nameof(eventData))]
    bool IsAffordable => eventData is not null && WebEventManager.instance.IsCanGetReward_Coupon(eventType, eventData.index);

    public void RefreshInfo()
    {
        if (eventData is null)
            return;
        Describe(eventData);
        SetVisible("btn_receive", IsAffordable);
        SetVisible("btn_receive_disable", !IsAffordable);
    }

    public void OnBtnUseCoupon()
    {
        if (IsAffordable)
            WebEventManager.instance.SendGetReward_EventCoupon(eventType, eventData.index);
        else
            Toast.Say("UIEvent_CouponReward_MsgApplicationFail");
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key is ("btn_receive" or "btn_receive_disable"))
            OnBtnUseCoupon();
    }

    protected abstract void Describe(WebEventData row);
}
