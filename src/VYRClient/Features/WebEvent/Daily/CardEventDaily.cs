/*
 * Fills one day's card in the attendance popup and sends the claim when its button is clicked.
 * SetData and SetMaxStep come first, then RefreshInfo draws the reward item, the day and the claim
 * state from the row and the step masks that Events holds. The item found while drawing stays in
 * itemData, which decides whether a click on the slot opens a tooltip and whether a refused claim
 * shows its reason.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Card for one day of the 7-day attendance event.</summary>
public class CardEventDaily : PooledEventCard
{
    const eEventType SevenDays = eEventType.Attendance7daysEvent;

    static readonly Color activeLabelColor = Color.White, deactiveLabelColor = new(1, 1, 1, 0.5f);

    ItemData? itemData;
    int maxStep = 7;

    public void SetData(WebEventData eventData) => this.eventData = eventData;
    public void SetMaxStep(int maxStep) => this.maxStep = maxStep;

    public override void RefreshInfo()
    {
        if (eventData is null)
            return;
        SetItemSlot(eventData);
        SetDay(eventData.index);
        SetRewardCondition(eventData.index);
    }

    public void OnBtnGetReward()
    {
        if (eventData is null)
            return;
        if (Events.IsCanGetReward(SevenDays, eventData.index, out var reason))
            Events.SendGetReward_Attendance7days(eventData.index);
        else if (itemData is null) // a card with an item does not show the reason
            Toast.Show(reason);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == "btn_Get")
            OnBtnGetReward();
        else if (key == "obj_slot" && itemData is not null)
            EventRewards.ShowTooltip(itemData);
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        // Without an item, a slot click opens no tooltip until RefreshInfo finds one again.
        // eventData stays until SetData replaces it.
        itemData = null;
    }

    void SetItemSlot(WebEventData row)
    {
        itemData = EventRewards.ShowStep(this, row);
        if (itemData is not null)
            SetGrade(itemData);
    }

    void SetGrade(ItemData row) => EventRewards.ShowGrade(this, row);

    void SetDay(int day)
    {
        SetLabel("lbl_day", Localization.Format("UI_Event_7Days_Day", day));
        // Sets the lowest bits, one per day: day 3 gives (1 << 3) - 1 = 7, the mask of days 1 to
        // 3. The mark needs an exact match, so the card of day 2 (mask 3) loses it once day 3 is
        // reached.
        var stepsUntilDay = (1 << day) - 1;
        SetVisible("obj_today", Events.GetStepCondition(SevenDays) == stepsUntilDay && Events.GetStep(SevenDays) <= maxStep);
    }

    void SetRewardCondition(int day)
    {
        var openDayBits = Events.IsCanReceiveAttendance7Day();
        var isOpen = WebEventManager.HasStep(openDayBits, day);
        var isTaken = Events.IsReceivedReward(SevenDays, day);
        GetUIEventObjectMust<TouchArea>("btn_Get").Enabled = isOpen;
        SetVisible("obj_ON", isOpen);
        SetVisible("obj_OFF", isTaken);
        SetLabelFromLocalize("lbl_btnGet", isTaken ? "UI_Event_7Days_Completion" : "UI_Event_7Days_Receive");
        SetLabelColor("lbl_btnGet", isOpen ? activeLabelColor : deactiveLabelColor);
        SetLabelColor("lbl_day", isTaken ? deactiveLabelColor : activeLabelColor);
    }
}
