namespace VYRShareLib;

/// <summary>Requests to make a wish up to the given number of times.</summary>
[Message(14036, 569, Locks = true)]
public partial class CS_WishEventCraft : ActorPacket<CS_WishEventCraft>
{
    [Wire(1)] public int wishId;
    [Wire(2)] public int craftCount;
}
