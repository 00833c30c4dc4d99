/*
 * Requests to leave the zone, stating the kind of zone change, which SC_ZoneLeave also carries.
 */
namespace VYRShareLib;

[Message(4022, 593)]
public partial class CS_ZoneLeave : ActorPacket<CS_ZoneLeave>
{
    [Wire(1)] public eZoneChangeType zoneChangeType;
}
