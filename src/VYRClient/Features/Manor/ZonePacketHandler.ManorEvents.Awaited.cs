/*
 * Takes a zone event and leaves both it and the flag unchanged.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    static void DispatchManorEvent(ZoneEventInfo info, ref bool isEntryTold) { } // TODO(Manor)
}
