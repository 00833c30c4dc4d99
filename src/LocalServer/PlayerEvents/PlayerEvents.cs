namespace LocalServer;

/// <summary>Passes on what players did. Features report it here, and need not know the quests, achievements and guilds that count it.</summary>
public sealed class PlayerEvents
{
    readonly Dictionary<PlayerEventKind, Action<PlayerEvent>> _listeners = [];

    public void On(PlayerEventKind kind, Action<PlayerEvent> listen) => _listeners[kind] = _listeners.GetValueOrDefault(kind) + listen;

    /// <summary>Notifies listeners after the reply to the current request, so that their messages follow the news of the event itself.</summary>
    public void Report(Player player, PlayerEventKind kind, int id, long count = 1, Actor? target = null)
    {
        if (_listeners.TryGetValue(kind, out var listen))
            NotifyAfterReply(listen, new PlayerEvent(player, kind, id, count, target));
    }

    /// <summary>
    /// Reports what happened while the player was offline. Listeners run at once, because the lists that the client gets next must include the progress.
    /// </summary>
    internal void CatchUp(Player player, PlayerEventKind kind, int id) => _listeners.GetValueOrDefault(kind)?.Invoke(new PlayerEvent(player, kind, id, Count: 1, Target: null));

    static void NotifyAfterReply(Action<PlayerEvent> listen, PlayerEvent playerEvent) => playerEvent.Player.Server.AfterReply(() => listen(playerEvent));
}
