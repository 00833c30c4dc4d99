namespace VYRShareLib;

/// <summary>A hunting ground on the map to which the player teleports.</summary>
[WireRecord(42)]
public partial class MapTeleportInfo
{
    [Wire(1)] public int zoneId;
    [Wire(2)] public VYRVector position;
    [Wire(3)] public int mapUIDataId;
}
