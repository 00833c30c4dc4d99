/*
 * Requests to cancel the trade, and unlike the other trade requests does not set Locks.
 */
namespace VYRShareLib;

[Message(3042, 327)]
public partial class CS_ItemTrade_Cancel : ActorPacket<CS_ItemTrade_Cancel>
{
    [Wire(1)] public string? reqName;
    [Wire(2)] public long charGuId;
    [Wire(3)] public eItemTradeType tradeType;
    [Wire(4)] public eItemTradeCancleType cancleType;
}
