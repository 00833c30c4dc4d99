namespace VYRShareLib;

/// <summary>Requests to buy from a castle's reward shop.</summary>
[Message(11094, 493, Locks = true)]
public partial class CS_SiegeRewardShopBuy : ActorPacket<CS_SiegeRewardShopBuy>
{
    [Wire(1)] public int castleId;
    [Wire(2)] public int siegeRewardShopId;
    [Wire(3)] public int count;
    [Wire(4)] public ItemIdCountPair buyItem = new(); // items of a single purchase
}
