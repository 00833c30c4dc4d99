namespace LocalServer;

/// <summary>Features report here what players did, and need not know of the quests, achievements and guilds that count it.</summary>
public sealed class PlayerEvents
{
    readonly Dictionary<PlayerEventKind, Action<PlayerEvent>> _listeners = [];

    public void On(PlayerEventKind kind, Action<PlayerEvent> listen) => _listeners[kind] = _listeners.GetValueOrDefault(kind) + listen;

    /// <summary>Listeners hear of it after the reply to the request at hand, so that what they send follows the news of the deed itself.</summary>
    public void Report(Player player, PlayerEventKind kind, int id, long count = 1, Actor? target = null)
    {
        if (_listeners.TryGetValue(kind, out var listen))
            NotifyAfterReply(listen, new PlayerEvent(player, kind, id, count, target));
    }

    /// <summary>The same for what was done while the player was away: it counts at once, before the client is told the counts.</summary>
    internal void CatchUp(Player player, PlayerEventKind kind, int id) => _listeners.GetValueOrDefault(kind)?.Invoke(new PlayerEvent(player, kind, id, Count: 1, Target: null));

    static void NotifyAfterReply(Action<PlayerEvent> listen, PlayerEvent playerEvent) => playerEvent.Player.Server.AfterReply(() => listen(playerEvent));
}
