namespace VYRShareLib;

/// <summary>Looks for others to enter a dungeon with.</summary>
[Message(8200, 190)]
public partial class CS_DungeonMatch : ActorPacket<CS_DungeonMatch>
{
    [Wire(1)] public int zoneId;
    [Wire(2)] public int raidId;
}
