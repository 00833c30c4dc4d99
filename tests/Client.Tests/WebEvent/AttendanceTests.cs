/*
 * Tests attendance rewards and the other live-event windows by driving a client against a game
 * server that the test controls, and checks both ends. A test enters with Enter or EnterQuietly,
 * moves the clock with Stage.PassHours or LogInAfter, and then reads the client through Events,
 * the requests through Sent, or the server's state through Player. The clock starts at noon and
 * the attendance day changes around 05:00, so the hours are chosen against that moment. Open and
 * claimed steps are bit masks in which step n is bit n-1.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class AttendanceTests : EventGame
{
    const eEventType Newbie = eEventType.AttendanceAccumulateNewbieEvent, InRow = eEventType.AttendanceSequentiallyEvent, Week = eEventType.Attendance7daysEvent;

    [Fact]
    public void The_first_zone_entry_opens_the_attendance_windows_but_later_ones_do_not()
    {
        Enter(new Hero { Level = 5 });
        Click("CardPopupDaily_00/btn_Get");
        Assert.Equal(2000, Count(Gold));
        // The second window waits until the daily popup is closed.
        Assert.False(UIManager.IsShown<WindowEvent>());
        Click("PopupEventDaily/btn_close");
        Pass(2);
        Assert.True(UIManager.IsShown<WindowEvent>());
        // Opening the window claims the open step without a click. The seven-day reward has a
        // packet type of its own, so it does not appear in this list.
        Assert.Equal([(Newbie, 1)], Sent<CS_WebEventAttenanceReward>().Select(sent => (sent.reqEventType, sent.reqStep)));
        Click("PopupTopbar/btn_close");

        Stage.PassHours(24);
        UIManager.Hide<WindowEvent>();
        Pass(2);
        Play(Stage.Travel(Meadow));
        Pass(2);
        // The mask 2 is 0b10: day 1 was claimed above and day 2 is open. Something can be claimed,
        // so the windows stay closed only because they have opened before.
        Assert.Equal(2, Events.IsCanReceiveAttendance7Day());
        Assert.False(UIManager.IsShown<PopupEventDaily>());
        Assert.False(UIManager.IsShown<WindowEvent>());
    }

    [Fact]
    public void Event_windows_do_not_open_again_after_a_reconnect()
    {
        EnterQuietly(new Hero { Level = 5 });
        // EnterQuietly closed the daily popup without pressing its reward button, so the client
        // would still have a reason to open it.
        CutLine();
        Pass(5);
        Assert.Equal(0, UI.FrontStack());
        Assert.False(UIManager.IsShown<PopupEventDaily>());
        Assert.False(UIManager.IsShown<WindowEvent>());
    }

    [Fact]
    public void Attendance_windows_open_only_after_a_tutorial_has_ended()
    {
        EnterQuietly();
        Stage.PassHours(24);
        UIManager.Hide<WindowEvent>();
        // Resets the manager as a login does.
        Events.Init();
        // Must be set before the request below, because the reply is what could open the windows.
        UI.SetOnTutorial(true);
        Events.SendWebEventInfo();
        Pass(3);
        Assert.False(UIManager.IsShown<PopupEventDaily>());
        Assert.False(UIManager.IsShown<WindowEvent>());
        UI.SetOnTutorial(false);
        Events.CheckAndShowAllAttendanceAutoPopups();
        Pass(1);
        Assert.True(UIManager.IsShown<PopupEventDaily>());
    }

    [Fact]
    public void Attendance_windows_open_neither_on_the_starting_hill_nor_during_a_cutscene()
    {
        const int Hill = 9;
        Enter(new Hero { ZoneId = Hill });
        Pass(3);
        Assert.False(UIManager.IsShown<PopupEventDaily>());
        Assert.False(UIManager.IsShown<WindowEvent>());
        // Entering on the hill must not use up the automatic opening, so the first zone after it
        // still shows the popup.
        Play(Stage.Travel(Village));
        Pass(1);
        Click("PopupEventDaily/btn_close");
        // Locks control between the two windows, so that only the second one is held back. It must
        // stay pending and open after the lock ends.
        ZonePlayer.SetControlLock(true);
        Pass(3);
        Assert.False(UIManager.IsShown<WindowEvent>());
        ZonePlayer.SetControlLock(false);
        Play(Stage.Travel(Meadow));
        Pass(3);
        Assert.True(UIManager.IsShown<WindowEvent>());
    }

    [Fact]
    public void Each_attendance_reward_is_paid_only_once()
    {
        EnterQuietly();
        Send(new CS_WebEventAttenance7daysReward { reqStep = 1 });
        // 12:00 plus 16.9 hours is 04:54, still the first attendance day. The popup stays away
        // because its only open step was just claimed.
        LogInAfter(16.9);
        Assert.False(UIManager.IsShown<PopupEventDaily>());
        AssertRefused(new CS_WebEventAttenance7daysReward { reqStep = 1 }, eCommonResult.AlreadyAquireRewardStep);
        AssertRefused(new CS_WebEventAttenanceReward { reqEventType = Newbie, reqStep = 2 }, eCommonResult.NotEnoughWebEventRewardStep);

        // Now about 05:06, so the second day has begun.
        LogInAfter(0.2);
        Assert.True(UIManager.IsShown<PopupEventDaily>());
        // Day 2 is open in both masks (0b10). The first consecutive step opens only now, with two
        // days in a row. Nothing claims these steps, because the daily popup stays open and holds
        // back the window that would.
        Assert.Equal((2, 2, 1), (Events.IsCanReceiveAttendance7Day(), Events.IsCanReceiveAccumAttendance(), Events.IsCanReceiveSeqAttendance()));

        // A missed day resets the count of consecutive days, and the unclaimed reward for these days is sent by mail.
        LogInAfter(48);
        Assert.Equal(1, Events.GetStep(InRow));
        Assert.Equal(0, Events.IsCanReceiveSeqAttendance());
        // Days 1, 2 and 4 were attended, which makes a total of 3. Step 1 was claimed at the
        // start, so steps 2 and 3 remain.
        Assert.Equal(0b110, Events.IsCanReceiveAccumAttendance());
        Assert.Equal(1, Gifts);

        // Attendance belongs to the character, so a second one starts at step 1.
        LogInAfter(0, new Hero { Name = "Second" });
        Assert.Equal((1, 1), (Events.IsCanReceiveAttendance7Day(), Events.IsCanReceiveAccumAttendance()));
    }

    [Fact]
    public void A_player_who_leaves_seconds_after_the_daily_reset_has_attended_the_new_day()
    {
        EnterQuietly();
        // Stops before the reset, because clients request the list at midnight too.
        Stage.PassHours(16.9f);
        Pass(3);
        // Reaches 05:00, and the seconds already played put the clock just past the reset.
        Stage.PassHours(0.1f);
        Pass(3);
        LogInAfter(24);
        // Wednesday, the few seconds after Thursday's reset, and Friday. Without the middle one
        // the total would be 2 and the row would be broken.
        Assert.Equal((3, 3), (Player.Character.Attended.Total, Player.Character.Attended.InRow));
    }

    [Theory]
    [InlineData(1, eEventType.AttendanceAccumulateEvent, InRow, 5000)]
    [InlineData(60, eEventType.AttendanceAccumulateComebackEvent, eEventType.AttendanceSequentiallyComebackEvent, 2000)]
    public void A_finished_attendance_event_is_replaced_by_the_next_one(int days, eEventType total, eEventType inRow, int gold)
    {
        Enter(new Hero
        {
            Level = 5,
            Prepare = saved =>
            {
                saved.Attended = new() { Last = Servers.Game.Schedule.Today.AddDays(-days), Ever = 7, Total = 7, InRow = 1 };
                // 127 is 0b1111111, so all seven steps of both events are taken.
                saved.TakenSteps = new() { [Newbie] = 127, [Week] = 127 };
            },
        });
        Pass(2);
        Assert.False(Events.IsEventPeriod(Week));
        Assert.Equal((total, inRow), (Events.AttendanceEventType_Acc, Events.AttendanceEventType_Seq));
        // The value 1 means that step 1 is claimed. No click was needed, since without the
        // seven-day event no daily popup holds the window back. The gold differs between the two
        // cases and shows which event paid.
        Assert.Equal((1, 1, gold), (Events.GetRewardValue(total), Events.GetRewardValue(inRow), Count(Gold)));
    }

    [Fact]
    public void Returning_players_get_unclaimed_attendance_rewards_by_mail()
    {
        // The last visit is 62 days before the start. No taken steps are set, so days 1 to 3 are
        // unclaimed.
        Enter(new Hero { Level = 5, Prepare = saved => saved.Attended = new() { Last = new(2029, 11, 1), Ever = 3, Total = 3, InRow = 1 } });
        Pass(2);
        // Each of the three unclaimed days gives two letters, one with potions and one with gold.
        Assert.Equal((1, 3 * 2), (Events.GetStepCondition(eEventType.AttendanceAccumulateComebackEvent), Gifts));
    }

    [Fact]
    public void Open_attendance_steps_are_requested_once_and_highest_first()
    {
        EnterQuietly();
        Click("btn_webevent");
        Pass(2);
        // Marks steps as open that the server refuses: their bits stay set, but the client must not request them again.
        Events.Process_SC_WebEventAttenanceList(new() { attendanceAccumulateCondition = 0b101, attendanceSequentiallyStepCondition = 1 });
        // Four replies for three open steps: a client that repeated a refused step would send a
        // fourth request.
        for (var reply = 0; reply < 4; reply++)
            Receive(new SC_WebEventAttenanceReward { eventType = InRow });
        Assert.Equal([3, 1, 1], Sent<CS_WebEventAttenanceReward>().Select(sent => sent.reqStep));

        Events.SetStepCondition(Week, 3);
        Events.SetRewardValue(Week, 7);
        // Open 0b011 without taken 0b111 leaves nothing. Taken bits that are not open must not
        // count; an exclusive-or would wrongly give step 3.
        Assert.Equal(0, Events.IsCanReceiveAttendance7Day());
    }

    [Fact]
    public void The_event_buttons_stay_visible_and_say_if_no_event_runs()
    {
        EnterQuietly();
        Servers.Options.HasLiveEvents = false;
        // An empty list makes the client forget its events, while the option above stops the
        // server from offering them.
        Receive(new SC_WebEventInfo());
        Click("btn_bingo");
        AssertToast("Result_TimeOutWebEvent");
        Assert.True(ScreenQuery.Objects("btn_popup_event_web").Exists(ScreenQuery.CanBePressed));
        Click("btn_webevent");
        Pass(1);
        Assert.True(UIManager.Shown<WindowEvent>()!.GetVisible("obj_none"));
    }

    [Fact]
    public void The_daily_event_button_works_again_after_a_rejected_request()
    {
        EnterQuietly();
        Servers.Options.HasLiveEvents = false;
        Click("btn_popup_event_daily");
        Pass(1);
        AssertToast("UI_Event_7Days_NotDate");
        Servers.Options.HasLiveEvents = true;
        // The rejection must end the wait for a reply, or this click would do nothing.
        Click("btn_popup_event_daily");
        Pass(1);
        Assert.True(UIManager.IsShown<PopupEventDaily>());
    }

    [Fact]
    public void Level_rewards_are_paid_once_and_event_tickets_can_be_exchanged_repeatedly()
    {
        EnterQuietly();
        Stage.Give(Ticket, 11);
        Click("btn_webevent");
        ClickText("UIEvent_TabName_LevelReward");
        Click("CardEventLevel01/btn_receiveitem");
        Assert.Equal(10, Count(Gems));
        Assert.Empty(ScreenQuery.Objects("CardEventLevel06/btn_receiveitem"));
        // Cards count from 0 and steps from 1, so CardEventLevel01 is step 2.
        AssertRefused(new CS_WebEventLevelReward { reqStep = 2 }, eCommonResult.AlreadyAquireRewardStep);
        AssertRefused(new CS_WebEventLevelReward { reqStep = 7 }, eCommonResult.NotEnoughWebEventRewardStep);

        ClickText("UIEvent_TabName_CouponReward");
        var potions = Count(Potion);
        for (var press = 0; press < 3; press++)
            Click("CardEventCoupon00/btn_apply");
        // Two exchanges use 10 of the 11 tickets, 5 each, and bring 50 potions each. The third
        // press finds 1 ticket and sends nothing.
        Assert.Equal(2, Sent<CS_WebEventCouponReward>().Count);
        Assert.Equal(potions + 100, Count(Potion));
        Assert.Equal("1", UIManager.Find<WindowEvent>()!.GetLabel("lbl_ticketCount"));
        Assert.Equal(2, Events.GetEventCouponEntryCount(0));
        Pass(6);
        AssertRefused(new CS_WebEventCouponReward { eventType = eEventType.CouponExchange, reqStep = 1 }, eCommonResult.NotFoundCoupon);
        AssertRefused(new CS_WebEventCouponReward { eventType = eEventType.LevelUp, reqStep = 1 }, eCommonResult.InvalidEventData);
        AssertBothSidesAgree();
    }

    [Fact]
    public void A_new_level_updates_the_event_badge_and_the_open_page_of_level_rewards()
    {
        EnterQuietly(new Hero { Level = 4 });
        var button = UIManager.Find<WidgetHudBtn>()!.GetUIEventObjectMust<Widget>("btn_webevent");
        Assert.False(HasBadge());
        Stage.Level(5);
        Pass(1);
        Assert.True(HasBadge());

        Click("btn_webevent");
        Pass(1);
        PopupMenuSide.ChangeTab(1);
        Click("CardEventLevel00/btn_receiveitem");
        Pass(1);
        Assert.False(HasBadge());
        Stage.Level(10);
        Pass(1);
        // The page is still open from before, so the label and the new button prove that it
        // redraws itself on a new level.
        Assert.Equal("10", UIManager.Shown<WindowEvent>()!.GetLabel("lbl_level"));
        Assert.Single(ScreenQuery.Objects("CardEventLevel01/btn_receiveitem"));
        Assert.True(HasBadge());

        bool HasBadge() => UIBadgeManager.Instance.GetBadgeCard(button) != null;
    }

    [Fact]
    public void Invitations_to_the_fair_can_be_exchanged_on_the_page_for_event_tickets()
    {
        const int Invitation = 1623, Blessing = 1017;
        EnterQuietly();
        Stage.Give(Invitation, 4);
        Click("btn_webevent");
        ClickText("UIEvent_TabName_CouponReward");
        Pass(1);
        Click("CardEventCoupon_AddControl00/btn_apply");
        Pass(1);
        // One exchange takes 3 of the 4 invitations, and the 1 left is too few for the next.
        Assert.Equal((1, 3), (Count(Invitation), Count(Blessing)));
        Click("CardEventCoupon_AddControl00/btn_apply");
        AssertToast("UIEvent_CouponReward_MsgApplicationFail");
        AssertBothSidesAgree();
    }

    [Fact]
    public void An_event_badge_is_shown_on_the_tab_of_its_event()
    {
        EnterQuietly();
        Click("btn_webevent");
        Pass(1);
        // Leaves level rewards as the only event, so its tab has index 0. The hero of level 32 has
        // unclaimed steps, which causes the badge.
        Receive(new SC_WebEventInfo { webEventInfoList = [new() { eventType = eEventType.LevelUp, reserveEndTime = new(2040, 1, 1) }] });
        var tabs = UIManager.Find<PopupMenuSide>()!;
        Assert.Equal(1, tabs.GetTabCount());
        Assert.True(tabs.GetBadgeCard(0) != null);
    }
}
