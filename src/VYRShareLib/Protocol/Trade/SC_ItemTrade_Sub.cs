namespace VYRShareLib;

/// <summary>One side's withdrawn offer in the trade.</summary>
[Message(3037, 322, Releases = 3036)]
public partial class SC_ItemTrade_Sub : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? reqName;
    [Wire(3)] public long charGuId;
    [Wire(4)] public eItemTradeType tradeType;
    [Wire(5)] public TradeItem? tradeItem; // the seller's removed item, which is then never null
    [Wire(6)] public long tradeCash;
}
