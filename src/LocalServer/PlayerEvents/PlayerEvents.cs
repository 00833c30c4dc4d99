namespace LocalServer;

/// <summary>Passes player events from features to listeners, such as quests and achievements.</summary>
public sealed class PlayerEvents
{
    readonly Dictionary<PlayerEventKind, Action<PlayerEvent>> _listeners = [];

    public void On(PlayerEventKind kind, Action<PlayerEvent> listen) => _listeners[kind] = _listeners.GetValueOrDefault(kind) + listen;

    /// <summary>Notifies the listeners after the reply to the current request, which clients must receive first.</summary>
    public void Report(Player player, PlayerEventKind kind, int id, long count = 1, Actor? target = null)
    {
        if (_listeners.TryGetValue(kind, out var listen))
            NotifyAfterReply(listen, new PlayerEvent(player, kind, id, count, target));
    }

    /// <summary>Reports a missed event immediately, so that the reply to the character selection contains the progress.</summary>
    internal void CatchUp(Player player, PlayerEventKind kind, int id) =>
        _listeners.GetValueOrDefault(kind)?.Invoke(new PlayerEvent(player, kind, id, Count: 1, Target: null));

    static void NotifyAfterReply(Action<PlayerEvent> listen, PlayerEvent playerEvent) => playerEvent.Player.Server.AfterReply(() => listen(playerEvent));
}
