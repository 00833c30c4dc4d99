namespace VYRShareLib;

/// <summary>The zone of a quest's target.</summary>
[Message(4058, 455)]
public partial class SC_QuestTeleport : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eZoneChangeType zoneChangeType;
    [Wire(3)] public int zoneId;
}
