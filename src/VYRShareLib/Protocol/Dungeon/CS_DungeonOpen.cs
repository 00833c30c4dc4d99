namespace VYRShareLib;

/// <summary>Requests to open a dungeon for the party.</summary>
[Message(8202, 192)]
public partial class CS_DungeonOpen : ActorPacket<CS_DungeonOpen>
{
    [Wire(1)] public int zoneId;
    [Wire(2)] public int raidId;
    [Wire(3)] public bool matchCancelFlag; // cancels running matchmaking first
}
