namespace VYRShareLib;

/// <summary>The zone of the solo dungeon to which an NPC leads.</summary>
[Message(4601, 612, Releases = 4600)]
public partial class SC_ZoneoloInstDungeonInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int enterZoneId;
}
