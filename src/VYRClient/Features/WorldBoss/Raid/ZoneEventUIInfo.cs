using VYRShareLib;

namespace VYRClient;

/// <summary>The state of a zone event, together with its <see cref="ServerEventData"/>.</summary>
public class ZoneEventUIInfo(ZoneEventInfo? info)
{
    public readonly int serverEventId = info?.Id ?? 0;
    public readonly bool isStart = info?.isStart ?? false;
    public readonly DateTime endTime = info?.endTime ?? default;
    public readonly ServerEventData? eventData = info is null ? null : DataManager.Instance.GetServerEventData(info.Id);
}
