namespace VYRShareLib;

/// <summary>The offers of a castle's reward shop.</summary>
[Message(11093, 492)]
public partial class SC_SiegeRewardShopInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int castleId;
    [Wire(3)] public List<SiegeRewardShopItem> items = [];
}
