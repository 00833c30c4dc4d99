namespace VYRShareLib;

/// <summary>The time left in each group of zones.</summary>
[Message(4111, 627)]
public partial class SC_Zone_TimeLimit_List : IPacket
{
    [Wire(1)] public List<TimeLimitZone> timeLimitZoneList = [];
}
