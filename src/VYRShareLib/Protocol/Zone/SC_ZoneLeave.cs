/*
 * Answers CS_ZoneLeave with a result code, the kind of zone change, the character and a zone id.
 */
namespace VYRShareLib;

[Message(4023, 594)]
public partial class SC_ZoneLeave : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eZoneChangeType zoneChangeType;
    [Wire(3)] public long charGuid;
    [Wire(4)] public int zoneId;
}
