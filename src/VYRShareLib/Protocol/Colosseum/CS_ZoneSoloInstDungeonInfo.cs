namespace VYRShareLib;

/// <summary>Requests the zone of the solo dungeon to which an NPC leads.</summary>
[Message(4600, 611, Locks = true)]
public partial class CS_ZoneSoloInstDungeonInfo : ActorPacket<CS_ZoneSoloInstDungeonInfo>
{
    [Wire(1)] public int npczId;
}
