using VYRShareLib;

namespace VYRClient;

/// <summary>List row for one bonus of a hot time, such as extra experience during fixed hours.</summary>
public class ListCardHottime : UICard
{
    public NotifyServerEventReward? data;
    public ZoneEventInfo? serverEventDatas;

    public void RefreshUI()
    {
        if (data is null || serverEventDatas is not { } running)
            return;
        SetLabel("obj_name_01", CharacterUtil.GetStatName((eStat)data.eventRewardType));
        SetLabel("obj_value_01", $"{data.eventRewardValue}");
        SetLabel("obj_time_01", $"{running.startTime:HH':'mm}~{running.endTime:HH':'mm}");
    }

    public void PushCard() => OnPushMemoryPool();
}
