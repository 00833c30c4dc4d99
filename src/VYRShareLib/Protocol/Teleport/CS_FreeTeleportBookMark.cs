namespace VYRShareLib;

/// <summary>Requests to pin a saved location to the top of the list.</summary>
[Message(11010, 213)]
public partial class CS_FreeTeleportBookMark : ActorPacket<CS_FreeTeleportBookMark>
{
    [Wire(1)] public byte slotmId;
}
