namespace VYRShareLib;

/// <summary>Asks where an NPC's solo dungeon is.</summary>
[Message(4600, 611, Locks = true)]
public partial class CS_ZoneSoloInstDungeonInfo : ActorPacket<CS_ZoneSoloInstDungeonInfo>
{
    [Wire(1)] public int npczId;
}
