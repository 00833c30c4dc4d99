using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void SendItemTradeReq(string reqName, long charGuId) { } // TODO(Trade)
    public static void SendItemTradeOver(string name, long charGuId, eItemTradeType side, TradeItem item, long cash) { } // TODO(Trade)
    public static void SendItemTradeSub(string name, long charGuId, eItemTradeType side, TradeItem item, long cash) { } // TODO(Trade)
    public static void SendItemTradeCancel(string name, long charGuId, eItemTradeType side, eItemTradeCancleType why) { } // TODO(Trade)
}
