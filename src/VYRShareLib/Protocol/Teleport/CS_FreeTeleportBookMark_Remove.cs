namespace VYRShareLib;

/// <summary>Requests to unpin a saved location.</summary>
[Message(11012, 215)]
public partial class CS_FreeTeleportBookMark_Remove : ActorPacket<CS_FreeTeleportBookMark_Remove>
{
    [Wire(1)] public byte slotmId;
}
