namespace VYRShareLib;

/// <summary>When the colosseum opens, and how often.</summary>
[WireRecord(609)]
public partial class ColosseumEventInfo
{
    [Wire(1)] public int zoneId;
    [Wire(2)] public int startHour;
    [Wire(3)] public int startMin;
    [Wire(4)] public int intervalMin;
}
