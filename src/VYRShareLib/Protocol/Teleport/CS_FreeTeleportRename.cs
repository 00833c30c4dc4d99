namespace VYRShareLib;

/// <summary>Requests to rename a saved location.</summary>
[Message(11008, 211)]
public partial class CS_FreeTeleportRename : ActorPacket<CS_FreeTeleportRename>
{
    [Wire(1)] public byte slotmId;
    [Wire(2)] public string? teleportName;
}
