namespace VYRShareLib;

/// <summary>A page of the purchases in a castle's reward shop.</summary>
[Message(11097, 496)]
public partial class SC_SiegeRewardShopHistory : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int castleId;
    [Wire(3)] public int pageNum;
    [Wire(4)] public int totalPageNum;
    [Wire(5)] public List<SiegeRewardShopHistory> historyList = [];
}
