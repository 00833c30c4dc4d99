using VYRShareLib;

namespace LocalServer;

public sealed partial class Player
{
    /// <summary>Shows a badge on the client's menu if <paramref name="count"/> is above 0 and the player has spawned in a zone.</summary>
    internal void Announce(eZoneContentsNotifyType kind, int count)
    {
        if (count > 0 && IsInZone && Actor.IsSpawned)
            Send(new SC_ZoneContentsNotify { contentsDic = { [kind] = count } });
    }
}
