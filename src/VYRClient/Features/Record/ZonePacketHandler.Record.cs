using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void SendPKRecordList() { } // TODO(Dungeon)
}
