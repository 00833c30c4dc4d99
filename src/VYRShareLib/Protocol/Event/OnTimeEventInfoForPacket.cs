namespace VYRShareLib;

/// <summary>A timed reward, and when it can be taken.</summary>
[WireRecord(527)]
public partial class OnTimeEventInfoForPacket
{
    [Wire(1)] public string? guid { get; set; }
    [Wire(2)] public DateTime reserveStartTime { get; set; }
    [Wire(3)] public DateTime reserveEndTime { get; set; }
    [Wire(4)] public eDayofWeek repeatWeekly { get; set; } // None: the reward can be taken in the whole period, day and night
    [Wire(5)] public DateTime repeatStartTime { get; set; } // only its time of day counts
    [Wire(6)] public DateTime repeatEndTime { get; set; } // only its time of day counts
    [Wire(7)] public int currentStep { get; set; }
    [Wire(8)] public int rewardValue { get; set; } // 1 after it was taken
}
