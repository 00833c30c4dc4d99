/*
 * Accepts a siege zone event and returns without acting on it.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    static void DispatchSiegeEvent(ZoneEventInfo info) { } // TODO(Siege)
}
