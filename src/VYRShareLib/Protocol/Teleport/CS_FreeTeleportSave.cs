namespace VYRShareLib;

/// <summary>Requests to save the character's location.</summary>
[Message(11004, 207)]
public partial class CS_FreeTeleportSave : ActorPacket<CS_FreeTeleportSave>
{
    [Wire(1)] public byte slotmId;
    [Wire(2)] public string? teleportName;
}
