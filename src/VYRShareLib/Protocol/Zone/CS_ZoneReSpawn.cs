namespace VYRShareLib;

/// <summary>Requests to revive the character.</summary>
[Message(4006, 584)]
public partial class CS_ZoneReSpawn : ActorPacket<CS_ZoneReSpawn>
{
    [Wire(1)] public eSpawnType spawnType;
    [Wire(2)] public int revivalScroll_mId; // the scroll to use, 0 for none
}
