namespace VYRShareLib;

/// <summary>Matchmaking is running. The client shows the waiting time.</summary>
[Message(8205, 194)]
public partial class SC_Dungeon_Match_Wait : IPacket
{
    [Wire(1)] public eCommonResult commonResult;
    [Wire(2)] public int zoneId;
    [Wire(3)] public int raidId;
}
