namespace VYRShareLib;

/// <summary>Requests a ride to one of the destinations of a dungeon's elevator.</summary>
[Message(11020, 196)]
public partial class CS_DungeonEleavtor : ActorPacket<CS_DungeonEleavtor>
{
    [Wire(1)] public int id;
}
