namespace VYRShareLib;

/// <summary>Requests a page of the purchases in a castle's reward shop.</summary>
[Message(11096, 495)]
public partial class CS_SiegeRewardShopHistory : ActorPacket<CS_SiegeRewardShopHistory>
{
    [Wire(1)] public int castleId;
    [Wire(2)] public int pageNum;
}
