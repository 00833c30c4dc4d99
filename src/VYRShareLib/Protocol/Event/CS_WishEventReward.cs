namespace VYRShareLib;

/// <summary>Requests the reward of a wish after enough failed tries.</summary>
[Message(14038, 571, Locks = true)]
public partial class CS_WishEventReward : ActorPacket<CS_WishEventReward>
{
    [Wire(1)] public int wishId;
}
