namespace VYRShareLib;

/// <summary>Bonus that a running event adds to a stat.</summary>
[WireRecord(681)]
public partial class NotifyServerEventReward
{
    [Wire(3)] public int parentsEventId;
    [Wire(4)] public string? identifier;
    [Wire(5)] public int eventRewardType; // an eStat
    [Wire(6)] public int eventRewardValue;
}
