using LocalServer;
using VYRShareLib;

namespace ClientTests;

public sealed class ScheduleTests : ServerTest
{
    Schedule Schedule => Servers.Game.Schedule;

    [Fact]
    public void The_daily_and_weekly_reset_runs_once_for_each_character_online_or_offline()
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

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Unclaimed_rewards_of_daily_and_weekly_quests_arrive_by_mail(bool isInPlay)
    {
        const int Hunt = 30011, Taken = 30012, Unfinished = 30013, WeeksHunt = 35011;
        var alice = EnterZone("Alice");
        Servers.Run(() => Array.ForEach([Hunt, Taken, WeeksHunt], id => alice.Player.FindQuest(id)!.ForceCompleted()));
        Assert.Equal(eCommonResult.Success, alice.Ask<SC_QuestReward>(new CS_QuestReward { questId = Taken }).result);
        if (!isInPlay)
            alice.Cut();

        JumpTo(Schedule.ThisWeek.AddDays(7));
        alice = isInPlay ? alice : EnterZone("Alice");

        var letters = alice.Player.Character.Letters.FindAll(static letter => letter.SubType == eMailSubType.EpicQuest);
        var owed = new[] { Hunt, WeeksHunt }.SelectMany(id =>
            Goods.Reward(alice.Player, ServerTables.All.GetQuestData(id)!.rewardGroupId).Select(item => ($"Mail_EpicQuest_Text_Detailed|{id}", item.itemId, item.count)));
        Assert.Equal(owed, letters.Select(static letter => (letter.Message!, letter.Attachments[0].itemId, letter.Attachments[0].count)));
        Assert.All([Hunt, Taken, Unfinished, WeeksHunt], id => Assert.False(alice.Player.FindQuest(id)!.IsCompletedQuest()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Unclaimed_daily_quest_rewards_are_mailed_and_count_as_claimed(bool isInPlay)
    {
        const int SixOfTheDay = 30001, Taken = 30011, DailyQuestsDone = 60021;
        var alice = EnterZone("Alice");
        Servers.Run(() => Array.ForEach([Taken, 30012, 30013, 30014, 30015, 30016], id => alice.Player.FindQuest(id)!.ForceCompleted()));
        Assert.Equal(eCommonResult.Success, alice.Ask<SC_QuestReward>(new CS_QuestReward { questId = Taken }).result);
        if (!isInPlay)
            alice.Cut();

        JumpTo(Schedule.Today.AddDays(1));
        alice = isInPlay ? alice : EnterZone("Alice");

        var letters = alice.Player.Character.Letters.FindAll(static letter => letter.SubType == eMailSubType.EpicQuest);
        Assert.Contains(letters, static letter => letter.Message!.EndsWith($"|{SixOfTheDay}"));
        Assert.All(letters, letter => Assert.True(letter.Expires > Servers.Clock.LocalNow.AddDays(300)));
        Assert.Equal(7, alice.Player.Character.Achievements.Find(static achievement => achievement.achievementId == DailyQuestsDone)!.progressCount);
        Assert.Equal((0, false), (alice.Player.FindQuest(SixOfTheDay)!.progressCount, alice.Player.FindQuest(SixOfTheDay)!.IsCompletedQuest()));
    }

    [Fact]
    public void The_daily_reset_works_again_after_the_clock_was_ahead()
    {
        var today = new DateTime(2030, 1, 2, 12, 0, 0);
        var turns = new List<string>();
        foreach (var (time, expected) in new[] { (today.AddYears(1), "day week"), (today, "day week"), (today, ""), (today.AddDays(1), "day"), (today, "day") })
        {
            RestartAt(time);
            turns.Clear();
            Schedule.DayTurned += _ => turns.Add("day");
            Schedule.WeekTurned += _ => turns.Add("week");
            var alice = EnterZone("Alice");
            Assert.Equal(expected, string.Join(' ', turns));

            if (Servers.Game.Guilds.Of(alice.Player) is null)
                Servers.Run(() => Servers.Game.Manors.Grant(Servers.Game.Manors.Find(1, 1)!, Servers.Game.Guilds.CreateGuild(alice.Player.Character, "Oaks", emblemId: 1)));
            // Taxes are first paid a day after takeDate, so it must not lie in the future.
            Assert.True(Servers.Game.Guilds.Of(alice.Player)!.Record.manorInfo!.takeDate <= Servers.Clock.LocalNow);
            var attended = alice.Ask<SC_GuildCommand>(new CS_GuildCommand { command = eGuildCommand.Attend }).result;
            Assert.Equal(expected.Length > 0 ? eCommonResult.Success : eCommonResult.AlreadyGuildAttend, attended);
        }
    }

    [Theory]
    [InlineData(eResetType.DailyReset, 0, 5)]
    [InlineData(eResetType.DailyReset, 365, 0)]
    [InlineData(eResetType.WeeklyReset, 3, 5)]
    [InlineData(eResetType.WeeklyReset, 365, 0)]
    [InlineData(eResetType.MonthlyReset, 365, 0)]
    [InlineData(eResetType.None, 365, 5)]
    public void Purchases_dated_in_the_future_count_only_towards_limits_without_a_reset(eResetType reset, int daysAhead, int count)
    {
        var today = new DateTime(2030, 1, 7, 5, 0, 0);
        Assert.Equal(count, new Purchases(5, today.AddDays(daysAhead).AddHours(1)).Within(reset, today, week: today));
    }

    [Fact]
    public void Waiting_times_do_not_last_until_the_date_of_a_clock_that_was_ahead()
    {
        const int Box = 1606, HourlyOffer = 104;
        var today = new DateTime(2030, 1, 2, 12, 0, 0);
        foreach (var time in new[] { today.AddYears(1), today })
        {
            RestartAt(time);
            var alice = EnterZone("Alice", prepare: static saved =>
            {
                saved.Info.level = 40;
                saved.Info.gold = 1_000_000;
            });
            Servers.Run(() => Goods.Give(alice.Player, SC_ItemObtain.eObtainType.Cheat, Box, 2));
            var box = alice.Player.Character.Backpack.Find(static item => item.itemId == Box)!;
            Assert.Equal(Enumerable.Repeat(eCommonResult.Success, 5),
            [
                alice.Ask<SC_GuildCreate>(new CS_GuildCreate { newGuildName = "Oaks", emblemId = 1 }).result,
                alice.Ask<SC_GuildCommand>(new CS_GuildCommand { command = eGuildCommand.Dissolution }).result,
                alice.Ask<SC_BMBuy>(new CS_BMBuy { type = 1, bmId = HourlyOffer, count = 1 }).result,
                alice.Ask<SC_ItemUse>(new CS_ItemUse { useItem_mId = box.mId, useItemCount = 1 }).result,
                alice.Ask<SC_ZoneEmergencyEscape>(new CS_ZoneEmergencyEscape()).result,
            ]);
        }
    }

    [Fact]
    public void Offers_for_returning_players_do_not_last_until_the_date_of_a_clock_that_was_ahead()
    {
        var audiences = new List<eUserAttendanceState>();
        foreach (var day in (int[])[0, 60, 425, 61])
        {
            RestartAt(new DateTime(2030, 1, 2, 12, 0, 0).AddDays(day));
            audiences.Add(EnterZone("Alice").Player.Account.Audience);
        }
        Assert.Equal([eUserAttendanceState.Newbie, eUserAttendanceState.Comeback, eUserAttendanceState.Comeback, eUserAttendanceState.Normal], audiences);
    }

    [Fact]
    public void A_world_buff_from_the_fountain_outlasts_a_restart()
    {
        const int Fountain = 3014, Buff = 62;
        var noon = new DateTime(2030, 1, 2, 12, 0, 0);
        RestartAt(noon);
        var alice = EnterZone("Alice", prepare: saved => saved.Info.gold = 10_000);
        Servers.Run(() =>
        {
            if (!alice.Player.Zone.Actors.Exists(actor => actor.Record.characterId == Fountain))
                alice.Player.Zone.Spawn(Fountain, alice.Actor.Position);
            var gold = Servers.Game.Fountains.Of(1, eFountainType.Gold);
            Servers.Game.Fountains.SetPot(alice.Player, gold, 1_000_000);
            Servers.Game.Fountains.NextWin = eFountainRewardType.WorldBuff;
        });
        alice.Ask<SC_FountainGetReward>(new CS_FountainGetReward { fountainType = eFountainType.Gold, requestType = eFountainRequestType.CoinThrow });
        var end = Schedule.Running.Single(running => running.Row.Id == Buff).End;
        // Wins a weaker buff from the fountain. It must not replace the saved buff, which ends later.
        Servers.Run(() =>
        {
            Servers.Game.Fountains.SetPot(alice.Player, Servers.Game.Fountains.Of(1, eFountainType.Gold), 0);
            Servers.Game.Fountains.NextWin = eFountainRewardType.WorldBuff;
        });
        alice.Ask<SC_FountainGetReward>(new CS_FountainGetReward { fountainType = eFountainType.Gold, requestType = eFountainRequestType.CoinThrow });
        Assert.Equal(2, Schedule.Running.Count(running => running.Row.eventType == eEventType.FountainWorldBuff));

        foreach (var (minutes, runs) in new[] { (5, true), (14, true), (16, false), (-60, false) })
        {
            RestartAt(noon.AddMinutes(minutes));
            EnterZone("Alice");
            Assert.Equal(runs ? end : null, Schedule.Running.FirstOrDefault(running => running.Row.Id == Buff)?.End);
        }
    }

    [Fact]
    public void Scheduled_events_start_and_end_in_order_also_for_players_who_join_later()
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
        Pass(121);
        Assert.Equal([(eEventType.ManorScrambleEntry, false, 0), (eEventType.ManorScrambleReady, true, 7)], Told(alice));

        var bob = EnterZone("Bobby");
        Servers.Run(() => Schedule.Start(entry.Id, TimeSpan.FromSeconds(3)));
        Pass(5);
        Assert.Equal((eEventType.ManorScrambleReady, true, 7), Told(bob).Single(told => told.Type == eEventType.ManorScrambleReady));
        Assert.Equal([true, false], Told(bob).Where(told => told.Type == entry.eventType).Select(told => told.IsStart));
    }

    [Fact]
    public void Events_do_not_run_twice_in_the_repeated_hour_when_summer_time_ends()
    {
        const int Arena = 176, Buff = 62;
        using var device = new TestSupport.TimeZoneScope("Europe/Berlin");
        RestartAt(new DateTime(2026, 10, 25, 1, 50, 0));
        EnterZone("Alice");
        var told = new List<string>();
        Schedule.Started += running => Tell(running, "starts");
        Schedule.Ended += running => Tell(running, "ends");
        for (var minute = 0; minute < 3 * 60; minute++)
        {
            // Starts the buff when it is 2:10 for the second time, after the clocks were put back.
            if (minute == 80)
                Servers.Run(() => Schedule.Start(Buff, TimeSpan.FromMinutes(30)));
            Servers.Clock.Advance(TimeSpan.FromMinutes(1));
            Servers.Step(0);
        }
        Assert.Equal(["2:45 176 starts", "2:55 176 ends", "2:10 62 starts", "2:40 62 ends"], told);

        void Tell(RunningEvent running, string what)
        {
            if (running.Row.Id is Arena or Buff)
                told.Add($"{Servers.Clock.LocalNow:H:mm} {running.Row.Id} {what}");
        }
    }

    [Fact]
    public void A_timer_that_throws_does_not_stop_other_timers()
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
