namespace VYRShareLib;

/// <summary>Asks where the character will appear, to load what is around first.</summary>
[Message(4014, 579)]
public partial class CS_ZoneMySpawnInfo : ZonePacket<CS_ZoneMySpawnInfo>
{
    [Wire(1)] public bool isLayerSpawn; // asked for by devices with little memory
}
