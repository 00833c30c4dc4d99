namespace VYRShareLib;

/// <summary>The outcome of a step of a scripted scene.</summary>
[Message(6101, 514)]
public partial class SC_SyncEvent : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? eventName;
    [Wire(3)] public int eventId;
    [Wire(4)] public string? failedInfo;
    [Wire(5)] public eSyncTaskType syncTaskType;
}
