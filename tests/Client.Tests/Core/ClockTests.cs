using Engine;
using TestSupport;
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
        Frames(20, 0.1f);
        Assert.Equal(2, GameTime.GetRealtime(), 3);
        Assert.Equal(login.AddSeconds(2), GameManager.Instance.GetServerLocalTime(), TimeSpan.FromMilliseconds(1));
        Assert.Equal(TimeSpan.Zero, GameManager.Instance.GetRemainClientTimeSpan(login));
        Assert.Equal(TimeSpan.Zero, GameManager.Instance.GetPassClientTimeSpan(login.AddDays(1)));
    }

    [Fact]
    public void The_day_turns_some_times_until_it_is_held()
    {
        var day = new SceneObject("day").AddComponent<DayChanger>();
        day.Follow(new DateTime(2024, 7, 1, 8, 0, 0));
        Assert.Equal(0, day.BGTime);
        day.Follow(new DateTime(2024, 7, 1, 12, 0, 0));
        Assert.Equal(0.5f, day.BGTime);
    }

    [Fact]
    public void The_log_keeps_its_last_lines()
    {
        var lines = new List<string>();
        GameLog.SetActiveLog(true);
        GameLog.Assert(true, "not written");
        for (var i = 0; i < 400; i++)
            GameLog.LogWarning(i);
        GameLog.Assert(false, "wrong");
        GameLog.SetActiveLog(false);
        GameLog.LogError("not written");
        GameLog.GetAllLogMessage(ref lines);
        Assert.Equal(301, lines.Count);
        Assert.EndsWith(" :: Warning - 399", lines[^2]);
        Assert.EndsWith(" :: !!!ASSERT!!! - wrong", lines[^1]);
    }
}
