namespace VYRShareLib;

/// <summary>Requests the player's progress in the wishes of an NPC.</summary>
[Message(14034, 567, Locks = true)]
public partial class CS_WishEventInfo : ActorPacket<CS_WishEventInfo>
{
    [Wire(1)] public int zId;
}
