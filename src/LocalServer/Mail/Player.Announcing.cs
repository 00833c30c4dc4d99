using VYRShareLib;

namespace LocalServer;

public sealed partial class Player
{
    /// <summary>Puts a badge on the menu. Between two zones nobody listens: the feature announces what waits at the next spawn.</summary>
    internal void Announce(eZoneContentsNotifyType kind, int count)
    {
        if (count > 0 && IsInZone && Actor.IsSpawned)
            Send(new SC_ZoneContentsNotify { contentsDic = { [kind] = count } });
    }
}
