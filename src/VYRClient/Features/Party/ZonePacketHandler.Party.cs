using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void SendPartyLeave() { } // TODO(Party)
}
