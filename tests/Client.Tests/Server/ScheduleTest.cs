using LocalServer;
using VYRShareLib;

namespace ClientTests;

public sealed class ScheduleTest : ServerTest
{
    Schedule Schedule => Servers.Game.Schedule;

    [Fact]
    public void A_day_and_a_week_turn_once_for_each_character_in_play_or_not()
    {
        var alice = EnterZone("Alice");
        EnterZone("Bobby").Cut();
        var turns = new List<string>();
        Schedule.DayTurned += player => turns.Add($"day {player.Name} {player.IsInZone}");
        Schedule.WeekTurned += player => turns.Add($"week {player.Name}");

        JumpTo(Schedule.Today.AddDays(1).AddSeconds(-2));
        Assert.Empty(turns);
        Pass(4);
        Assert.Equal(["day Alice True"], turns);

        alice.Cut();
        turns.Clear();
        JumpTo(Schedule.ThisWeek.AddDays(7));
        EnterZone("Bobby").Cut();
        EnterZone("Bobby");
        Assert.Equal(["day Bobby False", "week Bobby"], turns);
    }

    [Fact]
    public void Events_of_the_calendar_start_and_end_in_order_and_latecomers_are_told()
    {
        Schedule.Announce(eEventType.ManorScrambleEntry);
        Schedule.Announce(eEventType.ManorScrambleReady, (_, entry, _) => entry.trigerCount = 7);
        var entry = ServerTables.All.loaderEvent.GetSvrEvent(eEventType.ManorScrambleEntry)!;
        var start = entry.GetNextServerEventStartTime(Servers.Clock.LocalNow);
        JumpTo(start.AddMinutes(entry.endMinute - 1));

        var alice = EnterZone("Alice");
        Pass(1);
        var running = alice.Take<SC_ZoneEventList>().eventList.Single();
        Assert.Equal((entry.Id, true, start), (running.Id, running.isStart, running.startTime));
        Pass(61);
        Assert.Equal([(eEventType.ManorScrambleEntry, false, 0), (eEventType.ManorScrambleReady, true, 7)], Told(alice));

        var bob = EnterZone("Bobby");
        Servers.Run(() => Schedule.Start(entry.Id, TimeSpan.FromSeconds(3)));
        Pass(5);
        Assert.Equal((eEventType.ManorScrambleReady, true, 7), Told(bob).Single(told => told.Type == eEventType.ManorScrambleReady));
        Assert.Equal([true, false], Told(bob).Where(told => told.Type == entry.eventType).Select(told => told.IsStart));
    }

    [Fact]
    public void A_timer_that_fails_costs_only_itself()
    {
        var done = new List<int>();
        Schedule.After(2, () => done.Add(2));
        Schedule.After(1, () => throw new InvalidOperationException("on purpose"));
        Schedule.Every(0.9, () => done.Add(1));
        Pass(2.2);
        Assert.Equal([1, 1, 2], done);
        Assert.Contains("on purpose", Assert.Single(Errors));
        Errors.Clear();
    }

    static List<(eEventType Type, bool IsStart, int Count)> Told(ScriptedClient client) =>
        [.. client.Received.OfType<SC_ZoneEventList>().SelectMany(list => list.eventList).Select(entry => (entry.eventType, entry.isStart, entry.trigerCount))];

    void JumpTo(DateTime time)
    {
        Servers.Clock.Advance(time - Servers.Clock.LocalNow);
        Servers.Step(0);
    }
}
