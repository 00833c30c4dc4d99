/*
 * Accepts a request for a character's community information and sends nothing.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void SendCommunityCharacterInfo(string name, long charGuId) { } // TODO(Friends)
}
