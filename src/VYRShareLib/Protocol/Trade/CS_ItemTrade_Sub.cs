namespace VYRShareLib;

/// <summary>Requests to remove an item or cash from the trade.</summary>
[Message(3036, 321, Locks = true)]
public partial class CS_ItemTrade_Sub : ActorPacket<CS_ItemTrade_Sub>
{
    [Wire(1)] public string? reqName;
    [Wire(2)] public long charGuId;
    [Wire(3)] public eItemTradeType tradeType;
    [Wire(4)] public TradeItem? tradeItem;
    [Wire(5)] public long tradeCash;
}
