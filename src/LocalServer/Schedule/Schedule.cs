using VYRShareLib;

namespace LocalServer;

/// <summary>What happens by the servers' clock: timers, the turn of the day and the week, and the events of the calendar.</summary>
public sealed partial class Schedule
{
    readonly GameServer _server;
    readonly Timers _timers;
    DateTime _lastCheck, _nextCheckUtc;

    public Schedule(GameServer server)
    {
        _server = server;
        _timers = new Timers(server.Servers);
        server.World.Spawned += AnnounceRunning;
    }

    /// <summary>
    /// A character meets a day on which it has not played: when it is chosen, before the reply is filled, or in play at the turn of the day.
    /// Only in the second case has the client the old values, which <see cref="Player.IsInZone"/> tells. It is saved afterwards.
    /// </summary>
    public event Action<Player>? DayTurned;

    /// <summary>The same for a week; it comes after the day.</summary>
    public event Action<Player>? WeekTurned;

    /// <summary>When this day began, in local time. What belongs to no character keeps this date, and asks whether it is still the same: after a clock that was ahead it may be a later one.</summary>
    public DateTime Today => ServerTables.All.loaderEvent.GetLastServerEventTime(eEventType.DailyQuestReset, _server.Clock.LocalNow);

    public DateTime ThisWeek => ServerTables.All.loaderEvent.GetLastServerEventTime(eEventType.WeeklyQuestReset, _server.Clock.LocalNow);

    /// <summary>Does something later, once. Timers are not saved. What belongs to a zone waits with <see cref="Zone.After"/>.</summary>
    public void After(double seconds, Action act) => _timers.After(seconds, act);

    /// <summary>Does something again and again, for the first time after that many seconds.</summary>
    public void Every(double seconds, Action act) => After(seconds, () =>
    {
        Every(seconds, act);
        act();
    });

    internal void Step()
    {
        _timers.Step();
        // The calendar rests while nobody plays, and catches up with the first who does.
        if (_server.Players.Count == 0 || _server.Clock.UtcNow < _nextCheckUtc)
            return;
        _nextCheckUtc = _server.Clock.UtcNow.AddSeconds(1);
        try
        {
            FollowCalendar();
            foreach (var player in _server.Players)
                CatchUp(player);
        }
        catch (Exception error)
        {
            _server.Servers.Log.Error($"The calendar failed: {error}");
        }
    }

    internal void CatchUp(Player player)
    {
        var last = player.Character.Day;
        // A day to come was written when this computer's clock was ahead. It is another day too.
        if (last == Today)
            return;
        player.Character.Day = Today;
        DayTurned?.Invoke(player);
        if (last < ThisWeek || last >= ThisWeek.AddDays(7))
            WeekTurned?.Invoke(player);
        player.Save();
    }
}
