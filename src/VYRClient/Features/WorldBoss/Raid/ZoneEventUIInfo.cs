using VYRShareLib;

namespace VYRClient;

/// <summary>An event of a zone together with its row of the table.</summary>
public class ZoneEventUIInfo(ZoneEventInfo? info)
{
    public readonly int serverEventId = info?.Id ?? 0;
    public readonly bool isStart = info?.isStart ?? false;
    public readonly DateTime endTime = info?.endTime ?? default;
    public readonly ServerEventData? eventData = info is null ? null : DataManager.Instance.GetServerEventData(info.Id);
}
