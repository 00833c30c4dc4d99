namespace VYRShareLib;

/// <summary>A reward and when it can be taken.</summary>
[WireRecord(527)]
public partial class OnTimeEventInfoForPacket
{
    [Wire(1)] public string? guid;
    [Wire(2)] public DateTime reserveStartTime;
    [Wire(3)] public DateTime reserveEndTime;
    [Wire(4)] public eDayofWeek repeatWeekly;
    [Wire(5)] public DateTime repeatStartTime;
    [Wire(6)] public DateTime repeatEndTime;
    [Wire(7)] public int currentStep;
    [Wire(8)] public int rewardValue;
}
