using VYRShareLib;

namespace LocalServer;

/// <summary>Runs timers, daily and weekly resets, and the events of the calendar.</summary>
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

    /// <summary>Raised once a day for each played character. The player may still be in the lobby.</summary>
    public event Action<Player>? DayTurned;

    /// <summary>Raised after <see cref="DayTurned"/> if a new week has begun for the character.</summary>
    public event Action<Player>? WeekTurned;

    /// <summary>Start of the current day in local time. Compare saved days with ==: a wrong clock may have saved a future day.</summary>
    public DateTime Today => ServerTables.All.loaderEvent.GetLastServerEventTime(eEventType.DailyQuestReset, _server.Clock.LocalNow);

    public DateTime ThisWeek => ServerTables.All.loaderEvent.GetLastServerEventTime(eEventType.WeeklyQuestReset, _server.Clock.LocalNow);

    /// <summary>Runs an action once, later. Timers are not saved. Use <see cref="Zone.After"/> for what belongs to a zone.</summary>
    public void After(double seconds, Action act) => _timers.After(seconds, act);

    /// <summary>Runs an action repeatedly, every <paramref name="seconds"/> seconds. The first run comes after this time, not at once.</summary>
    public void Every(double seconds, Action act) => After(seconds, () =>
    {
        Every(seconds, act);
        act();
    });

    internal void Step()
    {
        _timers.Step();
        // Checks the calendar once a second, but only while players or bots are online.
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
        // Compares with == instead of >=, because a wrong clock may have saved a future day.
        if (last == Today)
            return;
        player.Character.Day = Today;
        DayTurned?.Invoke(player);
        if (last < ThisWeek || last >= ThisWeek.AddDays(7))
            WeekTurned?.Invoke(player);
        player.Save();
    }
}
