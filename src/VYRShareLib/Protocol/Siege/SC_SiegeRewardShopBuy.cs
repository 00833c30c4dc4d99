namespace VYRShareLib;

/// <summary>The items bought from the reward shop, and its offers after that.</summary>
[Message(11095, 494, Releases = 11094)]
public partial class SC_SiegeRewardShopBuy : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int castleId;
    [Wire(3)] public int siegeRewardShopId;
    [Wire(4)] public ItemIdCountPair buyItem = new();
    [Wire(5)] public List<SiegeRewardShopItem> items = [];
}
