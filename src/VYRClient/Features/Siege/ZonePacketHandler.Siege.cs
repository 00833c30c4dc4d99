using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static bool Send_CS_CASTLE_INFO(bool bForce) => false; // TODO(Siege)
}
