namespace VYRShareLib;

/// <summary>Requests a teleport to a saved location, with a scroll.</summary>
[Message(11002, 205)]
public partial class CS_FreeTeleportMove : ActorPacket<CS_FreeTeleportMove>
{
    [Wire(1)] public byte slotmId;
    [Wire(2)] public int useItem_mId;
}
