namespace VYRShareLib;

/// <summary>One side's new offer in the trade.</summary>
[Message(3035, 320, Releases = 3034)]
public partial class SC_ItemTrade_Over : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? reqName;
    [Wire(3)] public long charGuId;
    [Wire(4)] public eItemTradeType tradeType;
    [Wire(5)] public TradeItem? tradeItem; // everything that the seller now offers
    [Wire(6)] public long tradeCash; // everything that the buyer now offers
}
