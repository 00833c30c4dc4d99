namespace VYRShareLib;

/// <summary>Requests the offers of a castle's reward shop.</summary>
[Message(11092, 491)]
public partial class CS_SiegeRewardShopInfo : ActorPacket<CS_SiegeRewardShopInfo>
{
    [Wire(1)] public int castleId;
}
