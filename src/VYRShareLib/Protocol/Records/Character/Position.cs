namespace VYRShareLib;

/// <summary>Where an actor of the zone stands.</summary>
[WireRecord(26)]
public partial class Position
{
    [Wire(1)] public int zId;
    [Wire(2)] public VYRVector position;
}
