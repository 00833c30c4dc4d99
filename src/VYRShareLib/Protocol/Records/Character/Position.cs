namespace VYRShareLib;

/// <summary>Position of an actor in the zone.</summary>
[WireRecord(26)]
public partial class Position
{
    [Wire(1)] public int zId;
    [Wire(2)] public VYRVector position;
}
