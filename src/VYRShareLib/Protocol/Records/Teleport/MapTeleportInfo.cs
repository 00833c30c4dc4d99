namespace VYRShareLib;

/// <summary>A hunting ground of the map that the player wants to go to.</summary>
[WireRecord(42)]
public partial class MapTeleportInfo
{
    [Wire(1)] public int zoneId;
    [Wire(2)] public VYRVector position;
    [Wire(3)] public int mapUIDataId;
}
