using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void SendItemTradeReq(string reqName, long charGuId) { } // TODO(Trade)
}
