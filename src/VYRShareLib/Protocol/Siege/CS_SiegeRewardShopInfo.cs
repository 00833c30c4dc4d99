namespace VYRShareLib;

/// <summary>Asks what a castle's reward shop sells.</summary>
[Message(11092, 491)]
public partial class CS_SiegeRewardShopInfo : ActorPacket<CS_SiegeRewardShopInfo>
{
    [Wire(1)] public int castleId;
}
