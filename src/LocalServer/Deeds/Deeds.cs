namespace LocalServer;

/// <summary>Features report here what players did, and need not know of the quests, achievements and guilds that count it.</summary>
public sealed class Deeds
{
    readonly Dictionary<DeedKind, Action<Deed>> _listeners = [];

    public void On(DeedKind kind, Action<Deed> listen) => _listeners[kind] = _listeners.GetValueOrDefault(kind) + listen;

    /// <summary>Listeners hear of it after the reply to the request at hand, so that what they send follows the news of the deed itself.</summary>
    public void Report(Player player, DeedKind kind, int id, long count = 1, Actor? target = null)
    {
        if (_listeners.TryGetValue(kind, out var listen))
            Tell(listen, new Deed(player, kind, id, count, target));
    }

    /// <summary>The same for what was done while the player was away: it counts at once, before the client is told the counts.</summary>
    internal void CatchUp(Player player, DeedKind kind, int id) => _listeners.GetValueOrDefault(kind)?.Invoke(new Deed(player, kind, id, 1, null));

    static void Tell(Action<Deed> listen, Deed deed) => deed.Player.Server.AfterReply(() => listen(deed));
}
