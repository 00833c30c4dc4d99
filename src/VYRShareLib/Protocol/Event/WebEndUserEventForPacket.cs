namespace VYRShareLib;

/// <summary>How far the player is in an event. Steps are bits, the first one lowest.</summary>
[WireRecord(531)]
public partial class WebEndUserEventForPacket
{
    [Wire(1)] public eEventType eventType { get; set; }
    [Wire(2)] public int stepCondition { get; set; }
    [Wire(3)] public int rewardValue { get; set; }
    [Wire(4)] public int reserveFieldValue { get; set; }
}
