namespace VYRShareLib;

/// <summary>Opening time of the colosseum, and the minutes from one opening to the next.</summary>
[WireRecord(609)]
public partial class ColosseumEventInfo
{
    [Wire(1)] public int zoneId;
    [Wire(2)] public int startHour;
    [Wire(3)] public int startMin;
    [Wire(4)] public int intervalMin;
}
