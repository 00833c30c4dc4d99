namespace VYRShareLib;

/// <summary>The character entered or left a layer of the zone.</summary>
[Message(4031, 598)]
public partial class SC_ZoneLayerSpawn : ZonePacket<SC_ZoneLayerSpawn>
{
    [Wire(1)] public bool isEnter;
}
