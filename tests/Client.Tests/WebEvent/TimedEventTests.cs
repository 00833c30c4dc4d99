/*
 * Tests events that depend on the clock: the evening gift, bonus times, the great hunt, ticket
 * drops and item restoration. Each test starts at Wednesday noon, then passes hours until an event
 * begins or switches one on and off with Stage.StartEvent and Stage.EndEvent. Results are read
 * from the server's Player and from icons and labels in the client.
 */
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class TimedEventTests : EventGame
{
    const int HotTime = 51, BrokenAxe = 2111307, LettersOfGift = 3;

    static bool HasIcon(string key) => ScreenQuery.Objects(key).Count > 0;
    int ExpBonus => Player.Actor.Ai.GetStat(eStat.ExpBonusPer);

    [Fact]
    public void The_evening_gift_comes_once_a_day_to_each_account()
    {
        EnterQuietly();
        // At noon the gift is not yet due.
        Send(new CS_OnTimeEventReward());
        Assert.Equal(0, Gifts);
        // 12:00 plus 6.5 hours is 18:30.
        Stage.PassHours(6.5f);
        Pass(3);
        Play(Stage.Travel(Meadow));
        Pass(3);
        Send(new CS_OnTimeEventReward());
        // Two requests were sent by hand and one by the client itself, yet only one gift of three
        // letters came.
        Assert.Equal((LettersOfGift, 3), (Gifts, Sent<CS_OnTimeEventReward>().Count));

        Stage.PassHours(24);
        Pass(4);
        Assert.Equal(2 * LettersOfGift, Gifts);

        // Another character of the account gets no second gift.
        Events.Init();
        Assert.False(Events.IsRewardedOnTime("evening"));
        LogInAfter(0, new Hero { Name = "Second" });
        Pass(2);
        Assert.Equal(0, Gifts);
    }

    [Fact]
    public void Hot_time_and_level_events_show_icons_and_add_an_experience_bonus()
    {
        EnterQuietly(new Hero { Level = 10 });
        Assert.Equal((20, true), (ExpBonus, HasIcon("obj_LvBuffEvent")));
        // Enough experience to leave the levels that get the bonus.
        Stage.Give(ServerTables.Constants.expItemId, 1_000_000_000);
        Pass(1);
        Assert.Equal((0, false), (ExpBonus, HasIcon("obj_LvBuffEvent")));

        Stage.StartEvent(HotTime, 1800);
        Click("obj_hotTimeEvent");
        Assert.Equal(10, ExpBonus);
        // 1800 seconds from noon end at 12:30.
        Assert.Equal(2, ScreenQuery.Labels("12:00~12:30").Count);
        Stage.EndEvent(HotTime);
        Assert.Equal((0, false), (ExpBonus, HasIcon("obj_hotTimeEvent")));
    }

    [Fact]
    public void Killing_wolves_during_the_great_hunt_summons_a_bristleback()
    {
        const int greatHunt = 55, wolf = 1004, bristleback = 1008;
        EnterQuietly(new Hero { Level = 32, ZoneId = Meadow, At = new(130, 198) });
        Stage.EmptyZone();
        // Kills before the event must not count towards a leader.
        Stage.Hunt(wolf, 60);
        Assert.Equal(0, Leaders());
        Stage.StartEvent(greatHunt);
        Pass(1);
        Assert.True(Sees("UIEventHuntingStartInfo"));
        Stage.Hunt(wolf, 14);
        Assert.Equal(0, Leaders());
        Stage.Hunt(wolf, 30);
        // 44 kills since the start. The range allows for a second leader.
        Assert.InRange(Leaders(), 1, 2);
        // A leader that nobody kills leaves after five minutes.
        Pass(301);
        Assert.Equal(0, Leaders());
        Stage.EndEvent(greatHunt);
        Stage.Hunt(wolf, 60);
        Assert.Equal(0, Leaders());

        int Leaders() => Player.Zone.Actors.Count(actor => actor.IsSpawned && actor.Ai.charId == bristleback);
    }

    [Fact]
    public void The_great_hunt_is_announced_once_to_players_who_enter_the_zone()
    {
        // Wednesday 12:00 plus 33.5 hours is Thursday 21:30.
        const double hoursToThursdayEvening = 33.5;
        EnterQuietly(new Hero { Level = 32, ZoneId = Meadow });
        LogInAfter(hoursToThursdayEvening);
        Assert.True(Hears());
        Play(Stage.Travel(Village));
        Play(Stage.Travel(Meadow));
        Assert.False(Hears());

        // Looks every half second for up to 8 seconds and stops at the first sight, since the
        // message is visible only briefly.
        bool Hears() => Enumerable.Range(0, 16).Any(_ =>
        {
            Pass(0.5f);
            return Sees("UIEventHuntingStartInfo");
        });
    }

    [Fact]
    public void Monsters_drop_event_tickets_but_no_dice_on_weekdays()
    {
        EnterQuietly();
        // Drops are random, so this hunts in tens until a ticket falls, up to 300 kills.
        for (var kills = 0; kills < 300 && Count(Ticket) == 0; kills += 10)
        {
            Stage.Hunt(1001, 10);
            Pass(1);
        }
        Assert.Equal((true, 0), (Count(Ticket) > 0, Count(Die)));
    }

    [Fact]
    public void The_restore_button_is_shown_while_broken_items_can_be_restored()
    {
        EnterQuietly();
        Assert.False(HasIcon("btn_itemrestore"));
        Stage.Break(BrokenAxe);
        Stage.PassHours(12.5f);
        Pass(3);
        Assert.True(Sees("UI_ItemRestoration_Button"));
        Click("btn_itemrestore");
        Assert.True(UIManager.IsShown<PopupItemRestoration>());
        Send(new CS_WebEventItemRestoreReward { mId = Player.Character.BrokenItems[0].mId });
        Pass(1);
        Assert.False(UIManager.IsShown<PopupItemRestoration>());
        // The only broken item is restored, so the button has nothing left to offer.
        Assert.False(HasIcon("btn_itemrestore"));
    }

    [Fact]
    public void The_list_of_restorable_items_is_requested_again_a_minute_after_a_rejection()
    {
        EnterQuietly();
        // Ends the event on the server only. The message below tells the client that it still
        // runs, so its request is rejected.
        Stage.EndEvent(56);
        Receive(new SC_WebEventInfo { webEventInfoList = [new() { eventType = eEventType.ItemRestoreEvent, reserveEndTime = new(2040, 1, 1) }] });
        Frames(55, 1);
        Assert.Single(Sent<CS_WebEventItemRestoreInfo>());
        // 70 seconds in all, past the minute after which the client asks again.
        Frames(15, 1);
        Assert.Equal(2, Sent<CS_WebEventItemRestoreInfo>().Count);
    }
}
