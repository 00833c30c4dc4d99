using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void SendIndunMatching(int zoneId, int raidId) { } // TODO(Dungeon)
}
