namespace VYRShareLib;

/// <summary>Asks for a page of what was bought in a reward shop.</summary>
[Message(11096, 495)]
public partial class CS_SiegeRewardShopHistory : ActorPacket<CS_SiegeRewardShopHistory>
{
    [Wire(1)] public int castleId;
    [Wire(2)] public int pageNum;
}
