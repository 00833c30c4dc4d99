namespace VYRShareLib;

/// <summary>An order to leave the zone.</summary>
[Message(4041, 604)]
public partial class SC_ZoneForceChange : IPacket
{
    [Wire(1)] public eZoneChangeType zoneChangeType;
    [Wire(2)] public int zoneId;
    [Wire(3)] public int spawnerId;
}
