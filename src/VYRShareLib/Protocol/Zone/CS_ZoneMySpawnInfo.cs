namespace VYRShareLib;

/// <summary>Requests the position at which the character will spawn, so that the client loads its surroundings first.</summary>
[Message(4014, 579)]
public partial class CS_ZoneMySpawnInfo : ZonePacket<CS_ZoneMySpawnInfo>
{
    [Wire(1)] public bool isLayerSpawn; // set by devices with little memory
}
