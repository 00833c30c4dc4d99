/*
 * Checks everything that depends on time: game time, server time, countdowns, the light of the day
 * and the log. Frames advances the game by a number of frames of a given length, and
 * App.NoticeSleep is told the computer's time, so hours pass without waiting. Tests that depend on
 * the time zone replace the device's zone with a TimeZoneScope until the end of the test.
 */
using Engine;
using LocalServer;
using VYRClient;

namespace ClientTests;

public class ClockTests : HeadlessGame
{
    [Fact]
    public void Game_time_runs_on_the_server_clock_and_stands_still_within_a_frame()
    {
        var login = new DateTime(2024, 7, 1, 12, 0, 0);
        GameManager.Instance.SetServerLocalTime(login);
        GameTime.Initialize();
        Assert.Equal(0, GameTime.GetRealtime());
        // Twenty frames of 0.1 seconds make 2 seconds, by which game time and server time must
        // both advance.
        Frames(20, 0.1f);
        Assert.Equal(2, GameTime.GetRealtime(), 3);
        Assert.Equal(login.AddSeconds(2), GameManager.Instance.GetServerLocalTime(), TimeSpan.FromMilliseconds(1));
        // The login is now 2 seconds in the past and the next day is in the future, so both spans
        // would be negative; they stop at zero.
        Assert.Equal(TimeSpan.Zero, GameManager.Instance.GetRemainClientTimeSpan(login));
        Assert.Equal(TimeSpan.Zero, GameManager.Instance.GetPassClientTimeSpan(login.AddDays(1)));
    }

    [Fact]
    public void Server_time_and_countdowns_are_correct_after_the_computer_slept()
    {
        var login = new DateTime(2024, 7, 1, 22, 0, 0);
        // The computer's clock is two hours behind the server's. Only the differences between
        // calls of NoticeSleep may count, not the time of day.
        var evening = new DateTime(2024, 7, 1, 20, 0, 0);
        var slept = TimeSpan.Zero;
        App.Slept += missed => slept += missed;
        GameManager.Instance.SetServerLocalTime(login);
        var siege = new SiegeTimeInfo();
        var raid = new WorldRaidTimeInfo();
        // Nine hours outlast the sleep: 32400 seconds minus 8 hours and 40 seconds (28840) leave
        // 3560.
        siege.SetRemainSiegeTime(TimeSpan.FromHours(9).TotalMilliseconds);
        raid.SetRemainWorldRaidTime(TimeSpan.FromHours(9).TotalMilliseconds);
        App.NoticeSleep(evening);
        Frames(30, 1);
        // Frames and computer clock both advanced by 30 seconds, so nothing was missed.
        App.NoticeSleep(evening.AddSeconds(30));
        Assert.Equal(TimeSpan.Zero, slept);
        Frames(10, 1);
        // The clock moved by 8 hours and 10 seconds, of which the frames account for 10 seconds;
        // the other 8 hours were sleep. The second call with the same time must not count them
        // again.
        App.NoticeSleep(evening.AddHours(8).AddSeconds(40));
        App.NoticeSleep(evening.AddHours(8).AddSeconds(40));
        Assert.Equal(TimeSpan.FromHours(8), slept);
        Assert.Equal(login.AddHours(8).AddSeconds(40), GameManager.Instance.GetServerLocalTime(), TimeSpan.FromMilliseconds(1));
        // Countdowns also ran while the computer slept.
        Assert.All([siege.GetRemainSiegeTime(), raid.GetRemainWorldRaidTime()], static left => Assert.Equal(3560, left.TotalSeconds, 1d));

        // On some systems, the length of the next frame includes the sleep. NoticeSleep returns the length without it.
        Assert.Equal(0, App.NoticeSleep(evening.AddHours(10), 7160));
        // From 04:00:40 to 06:00:00 are 7160 seconds, exactly the length of the frame. All of it
        // was sleep, so no frame time is left and the total grows by 7160.
        Assert.Equal(TimeSpan.FromSeconds(8 * 3600 + 7160), slept);
    }

    [Fact]
    public void Server_time_before_the_login_does_not_underflow_in_western_time_zones()
    {
        // Without a login the server time is near the smallest DateTime. New York is behind UTC,
        // so applying its offset there would leave the valid range.
        using var device = new TimeZoneScope("America/New_York");
        Assert.Equal(default, GameManager.Instance.GetServerLocalTime(), TimeSpan.FromMinutes(1));
    }

    [Fact]
    public void Running_servers_and_clients_follow_the_change_to_summer_time()
    {
        using var device = new TimeZoneScope("Europe/Berlin");
        // The start is in UTC, 01:59 in Berlin. Summer time begins at 01:00 UTC, so two minutes
        // later local clocks show 03:01 instead of 02:01.
        var servers = new ServerClock(new DateTime(2026, 3, 29, 0, 59, 0));
        servers.Advance(TimeSpan.FromMinutes(2));
        Assert.Equal(new DateTime(2026, 3, 29, 3, 1, 0), servers.LocalNow);

        var login = new DateTime(2026, 1, 1);
        var game = GameManager.Instance;
        // Moving the device from Berlin to Athens imitates the change of one hour. If the server
        // has the same offset as the device, its time follows the change; a server with an offset
        // of 9 hours is in another zone and must keep its time.
        foreach (var (offset, change) in new[] { (TimeZoneInfo.Local.GetUtcOffset(DateTime.UtcNow), 1), (TimeSpan.FromHours(9), 0) })
        {
            device.MoveTo("Europe/Berlin");
            game.SetServerLocalTime(login);
            game.localTimeSpan = offset;
            device.MoveTo("Europe/Athens"); // an hour ahead of Berlin all year
            Assert.Equal(login.AddHours(change), game.GetServerLocalTime());
        }
    }

    [Fact]
    public void Each_day_has_three_light_cycles()
    {
        var day = new SceneObject("day").AddComponent<DayChanger>();
        day.Follow(new DateTime(2024, 7, 1, 8, 0, 0));
        // A cycle lasts eight hours, so 8:00 starts the second one at 0 and 12:00 is halfway
        // through it.
        Assert.Equal(0, day.BGTime);
        day.Follow(new DateTime(2024, 7, 1, 12, 0, 0));
        Assert.Equal(0.5f, day.BGTime);
    }

    [Fact]
    public void The_log_keeps_its_last_lines()
    {
        var lines = new List<string>();
        GameLog.SetActiveLog(true);
        GameLog.Assert(condition: true, "not written");
        for (var i = 0; i < 400; i++)
            GameLog.LogWarning(i);
        GameLog.Assert(condition: false, "wrong");
        GameLog.SetActiveLog(false);
        GameLog.LogError("not written");
        GameLog.GetAllLogMessage(ref lines);
        // The 400 warnings and the failed assertion exceed what the log keeps, so the oldest lines
        // are gone. The assertion that held and the error after switching off leave no line.
        Assert.Equal(301, lines.Count);
        Assert.EndsWith(" :: Warning - 399", lines[^2]);
        Assert.EndsWith(" :: !!!ASSERT!!! - wrong", lines[^1]);
    }
}
