namespace VYRShareLib;

/// <summary>Requests to add an item or cash to the trade.</summary>
[Message(3034, 319, Locks = true)]
public partial class CS_ItemTrade_Over : ActorPacket<CS_ItemTrade_Over>
{
    [Wire(1)] public string? reqName;
    [Wire(2)] public long charGuId;
    [Wire(3)] public eItemTradeType tradeType;
    [Wire(4)] public TradeItem? tradeItem;
    [Wire(5)] public long tradeCash;
}
