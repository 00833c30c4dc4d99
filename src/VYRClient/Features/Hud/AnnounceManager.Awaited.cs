/*
 * Holds one shared AnnounceManager, which the static property's initializer creates once.
 */
using VYRShareLib;

namespace VYRClient;

public partial class AnnounceManager
{
    public static AnnounceManager Instance { get; } = new(); // TODO(Hud)
    public void SubscribeAnnounce(Dictionary<eZoneContentsNotifyType, int> counts) { } // TODO(Hud)
}
