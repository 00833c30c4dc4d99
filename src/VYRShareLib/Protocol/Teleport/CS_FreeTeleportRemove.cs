namespace VYRShareLib;

/// <summary>Requests to delete a saved location.</summary>
[Message(11006, 209)]
public partial class CS_FreeTeleportRemove : ActorPacket<CS_FreeTeleportRemove>
{
    [Wire(1)] public byte slotmId;
}
