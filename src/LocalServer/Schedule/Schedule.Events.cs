using VYRShareLib;

namespace LocalServer;

// Timed events, such as sieges and festivals. ServerEvent.json contains their calendar.
public sealed partial class Schedule
{
    readonly List<RunningEvent> _running = [];
    readonly Dictionary<eEventType, Action<Player, ZoneEventInfo, SC_ZoneEventList>?> _announcedTypes = [];

    /// <summary>Raised when an event starts. Calendar events need an online player or bot.</summary>
    public event Action<RunningEvent>? Started;

    /// <summary>Raised when an event ends. If one event ends when another starts, the end is handled first.</summary>
    public event Action<RunningEvent>? Ended;

    public IReadOnlyList<RunningEvent> Running => _running;

    public RunningEvent? FindRunning(eEventType type) => _running.Find(running => running.Row.eventType == type);

    /// <summary>Registers an event type whose start and end are sent to players.</summary>
    /// <param name="fill">adds the feature's own data to the message or to its <see cref="ZoneEventInfo"/>; null to add none</param>
    public void Announce(eEventType type, Action<Player, ZoneEventInfo, SC_ZoneEventList>? fill = null) =>
        _announcedTypes[type] = _announcedTypes.GetValueOrDefault(type) + fill;

    /// <summary>Starts or restarts an event now, regardless of the calendar.</summary>
    public void Start(int eventId, TimeSpan length)
    {
        var row = ServerTables.All.loaderEvent.GetSvrEvent(eventId) ?? throw new ArgumentException($"There is no event {eventId}");
        End(eventId);
        Begin(new RunningEvent(row, _server.Clock.LocalNow, _server.Clock.LocalNow + length, IsForced: true));
    }

    /// <summary>Ends an event before its time.</summary>
    public void End(int eventId)
    {
        if (_running.Find(running => running.Row.Id == eventId) is { } found)
            Finish(found);
    }

    void FollowCalendar()
    {
        var before = _lastCheck;
        var now = _server.Clock.LocalNow;
        // Keeps _lastCheck if the clock goes back by up to an hour, as at the end of summer time: events must not repeat. A larger step is a new time zone.
        if (now > before || before - now > TimeSpan.FromHours(1))
            _lastCheck = now;
        for (var i = _running.Count - 1; i >= 0; i--)
        {
            // Checks the index again, because handlers of Ended may end further events.
            if (i < _running.Count && _running[i].End <= now)
                Finish(_running[i]);
        }
        foreach (var row in ServerTables.All.loaderEvent.GetSvrEventDataList())
        {
            if (row.isEnable == 0 || row.timeEventType != eTimeEventType.AtTime)
                continue;
            if (!_server.Servers.Options.HasLiveEvents && ZoneBonuses.IsFestivity(row.eventType))
                continue;
            var start = row.GetLastServerEventStartTime(now);
            var end = row.GetLastServerEventEndTime(now);
            var hasLength = end > start;
            var isFirstCheck = before == default;
            // Skips events that are over. Events without a length may still start late, except in the first check.
            var isMissed = end <= now && (hasLength || isFirstCheck);
            if (start > before && start >= row.startDateTime && !isMissed && !IsRunning(row))
                Begin(new RunningEvent(row, start, end));
        }
    }

    bool IsRunning(ServerEventData row) => _running.Exists(running => running.Row == row);

    void Begin(RunningEvent running)
    {
        _running.Add(running);
        Started?.Invoke(running);
        foreach (var player in _server.Players)
            SendEvent(player, running, isStart: true);
        // Ends an event without a length at once.
        if (running.End <= _server.Clock.LocalNow)
            Finish(running);
    }

    void Finish(RunningEvent running)
    {
        var wasRunning = _running.Remove(running);
        if (!wasRunning)
            return;
        foreach (var player in _server.Players)
            SendEvent(player, running, isStart: false);
        Ended?.Invoke(running);
    }

    /// <summary>Sends running events of types registered with <see cref="Announce"/>, after other spawn handlers have sent the player's guild.</summary>
    void AnnounceRunning(Player player) => After(seconds: 0, () =>
    {
        foreach (var running in _running)
        {
            // Skips manor battles that already show their results.
            if (running.Row.eventType != eEventType.ManorScramble || _server.Clock.LocalNow < running.End - ManorBattle.Aftermath)
                SendEvent(player, running, isStart: true);
        }
    });

    internal void SendEvent(Player player, RunningEvent running, bool isStart)
    {
        if (!player.IsInZone || !player.Actor.IsSpawned || !_announcedTypes.TryGetValue(running.Row.eventType, out var fill))
            return;
        // Skips notices of starting events in the tutorial, where they would replace the hints.
        if (isStart && player.Zone.Row.isTutorial && running.Row.notifyEventDataKey != 0)
            return;
        var entry = new ZoneEventInfo
        {
            Id = running.Row.Id,
            eventType = running.Row.eventType,
            isStart = isStart,
            startTime = running.Start,
            endTime = running.End,
            isCheat = running.IsForced,
        };
        var message = new SC_ZoneEventList { eventList = [entry] };
        fill?.Invoke(player, entry, message);
        player.Send(message);
    }
}
