namespace VYRShareLib;

/// <summary>The player's saved locations.</summary>
[Message(11001, 204)]
public partial class SC_FreeTeleportList : IPacket
{
    [Wire(1)] public int slotCount; // how many there may be
    [Wire(2)] public List<FreeTeleport> freeTeleportList = [];
}
