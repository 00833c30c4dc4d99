namespace VYRShareLib;

/// <summary>The run of an event that spans all servers, with its schedule.</summary>
[WireRecord(37)]
public partial class GlobalEventInfo
{
    [Wire(1)] public int eventId;
    [Wire(2)] public bool isStart;
    [Wire(3)] public DateTime startTime;
    [Wire(4)] public DateTime endTime;
    [Wire(5)] public eEventType eventType;
    [Wire(6)] public int trigerCount;
    [Wire(7)] public EventDataInfo? eventDataInfo = new();
}
