namespace VYRShareLib;

/// <summary>Uses a scroll to teleport to a saved place.</summary>
[Message(11002, 205)]
public partial class CS_FreeTeleportMove : ActorPacket<CS_FreeTeleportMove>
{
    [Wire(1)] public byte slotmId;
    [Wire(2)] public int useItem_mId;
}
