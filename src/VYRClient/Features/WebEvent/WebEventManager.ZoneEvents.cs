using VYRShareLib;

namespace VYRClient;

// The events of the calendar that run now. The server tells them anew in every zone.
public partial class WebEventManager
{
    readonly Dictionary<int, ZoneEventInfo> dicEventInfo = [];

    public void ClearZoneEventData() => dicEventInfo.Clear();
    public bool IsZoneEventByType(eEventType eventType) => FindZoneEvent(eventType) is not null;
    public int GetCurrentRunningZoneEventID(eEventType eventType) => FindZoneEvent(eventType)?.Id ?? 0;
    public int GetCurrentColosseumEnterEventID() => GetCurrentRunningZoneEventID(eEventType.ColosseumEnter);

    public float GetColosseumRemainEnterTime() =>
        FindZoneEvent(eEventType.ColosseumEnter) is { } opening ? (float)GameManager.Instance.GetRemainClientTimeSpan(opening.endTime).TotalSeconds : 0;

    // TODO(WebEvent): rewards, level ranges, fountain, hot time
    public void Process_SC_WebEventZoneEvent(SC_ZoneEventList message)
    {
        foreach (var info in message.eventList)
        {
            if (info.isStart)
                dicEventInfo[info.Id] = info;
            else
                dicEventInfo.Remove(info.Id);
            if (info is { isStart: true, eventType: eEventType.ColosseumEnter })
                ColosseumManager.instance.ShowColosseumEnteranceMessage();
        }
    }

    ZoneEventInfo? FindZoneEvent(eEventType eventType)
    {
        foreach (var info in dicEventInfo.Values)
        {
            if (DataManager.Instance.GetServerEventData(info.Id)?.eventType == eventType)
                return info;
        }
        return null;
    }
}
