namespace VYRShareLib;

/// <summary>The player's progress in an event. In its bit masks, step 1 is the lowest bit.</summary>
[WireRecord(531)]
public partial class WebEndUserEventForPacket
{
    [Wire(1)] public eEventType eventType { get; set; }
    [Wire(2)] public int stepCondition { get; set; }
    [Wire(3)] public int rewardValue { get; set; }
    [Wire(4)] public int reserveFieldValue { get; set; }
}
