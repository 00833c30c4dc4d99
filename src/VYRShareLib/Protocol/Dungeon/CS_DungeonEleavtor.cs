namespace VYRShareLib;

/// <summary>Rides an elevator of the dungeon.</summary>
[Message(11020, 196)]
public partial class CS_DungeonEleavtor : ActorPacket<CS_DungeonEleavtor>
{
    [Wire(1)] public int id;
}
