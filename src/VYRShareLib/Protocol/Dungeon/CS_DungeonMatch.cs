namespace VYRShareLib;

/// <summary>Requests matchmaking for a dungeon or a raid.</summary>
[Message(8200, 190)]
public partial class CS_DungeonMatch : ActorPacket<CS_DungeonMatch>
{
    [Wire(1)] public int zoneId;
    [Wire(2)] public int raidId;
}
