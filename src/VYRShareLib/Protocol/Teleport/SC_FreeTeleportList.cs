namespace VYRShareLib;

/// <summary>The player's saved locations.</summary>
[Message(11001, 204)]
public partial class SC_FreeTeleportList : IPacket
{
    [Wire(1)] public int slotCount; // locations that can be saved
    [Wire(2)] public List<FreeTeleport> freeTeleportList = [];
}
