/*
 * Draws one attendance step from the row in eventData and claims its reward on a click.
 * RefreshInfo fills the labels and keeps the item that EventRewards.ShowStep returns;
 * OnBtnGetReward later uses that item to choose between a tooltip and a toast. OnDisableUI drops
 * the item, so RefreshInfo must run again before a tooltip can appear.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>A step of an attendance event, with its reward.</summary>
public class CardEventAttendance : PooledEventCard
{
    ItemData? itemData;

    public override void RefreshInfo()
    {
        if (eventData is null)
            return;
        itemData = EventRewards.ShowStep(this, eventData);
        SetGrade();
        var isAccumulated = WebEventManager.IsAttendanceAccumulateEvent(eventType);
        SetVisible("lbl_stAccNum", isAccumulated);
        SetVisible("lbl_stConNum", WebEventManager.IsAttendanceSequenceEvent(eventType));
        SetLabel("lbl_stAccNum", $"{eventData.index}");
        // Empties the label for other event types, because a reused card may still hold the number
        // of an earlier row.
        SetLabel("lbl_stAccToday", isAccumulated ? $"{eventData.index}" : "");
        SetLabel("lbl_stConNum", $"{eventData.eventValue}");
        SetVisible("obj_receive", Events.IsReceivedReward(eventType, eventData.index));
        SetVisible("obj_current", Events.IsCanGetReward(eventType, eventData.index, out _));
    }

    public void OnBtnGetReward()
    {
        if (eventData is null)
            return;
        if (Events.IsCanGetReward(eventType, eventData.index, out var reason))
            Events.SendGetReward_Attendance(eventType, eventData.index);
        else if (itemData is null)
            Toast.Show(reason);
        else
            EventRewards.ShowTooltip(itemData);
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        itemData = null;
    }

    void SetGrade()
    {
        if (itemData is not null)
            EventRewards.ShowGrade(this, itemData);
    }
}
