namespace VYRShareLib;

/// <summary>Requests to accept the trade as it is.</summary>
[Message(3040, 325, Locks = true)]
public partial class CS_ItemTrade_Apply : ActorPacket<CS_ItemTrade_Apply>
{
    [Wire(1)] public string? reqName;
    [Wire(2)] public long charGuId;
    [Wire(3)] public eItemTradeType tradeType;
    [Wire(4)] public List<TradeItem> tradeItem = [];
    [Wire(5)] public long tradeCash;
}
