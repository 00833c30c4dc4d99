/*
 * Plays the timed dungeons through their windows and checks who is let in, how the time is counted
 * and paid for, and how the elevators inside behave. Choose needs an open dungeon window with the
 * right tab. Entering from there teleports the hero to the dungeon's keeper in the forest, who
 * offers the entry itself. Refusals are tested on both sides: the client should show a message and
 * send nothing, and some tests send the request directly to see the server's own answer.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests who may enter timed dungeons, how dungeon time is used up and bought, and the elevators inside.</summary>
public sealed class TimedDungeonTests : DungeonGame
{
    /// <summary>
    /// The tabs are positions in the dungeon window. TombsTime and MinesTime name the stores of
    /// time that are used up and bought separately.
    /// </summary>
    const int TimedTab = 1, SpecialTab = 2, TombsTime = 1, MinesTime = 2, TimeTicket = 1611, Lift = 3006;

    [Theory]
    [InlineData(40, 5000, 60, null, "UIDungeonNoSelect")]
    [InlineData(19, 0, 60, "Zone_4", "Colosseum_LvCheck_Msg")]
    [InlineData(40, 999, 60, "Zone_4", "UIDungeonNoGold")]
    [InlineData(40, 5000, 0, "Zone_4", "UIInstantDungeonEnterFail")]
    [InlineData(40, 5000, 60, "Zone_19", "UI_Zone_Awaked_error")]
    public void The_dungeon_window_shows_why_a_dungeon_cannot_be_entered(short level, int gold, int seconds, string? dungeon, string refusal)
    {
        EnterVillage(level);
        // Takes what the hero has before giving, so he owns exactly the amount of this case. The
        // teleport costs 1000, so 999 is one short.
        Stage.Take(Gold);
        Stage.Give(Gold, gold);
        Stage.DungeonTimeLeft(TombsTime, seconds);
        OpenDungeons(TimedTab);
        // Without a name no card is pressed, which is the case of a window with nothing selected.
        if (dungeon is not null)
            Choose(dungeon);
        Click("WindowDungeon/btn_enter");
        Assert.Equal(Text(refusal), ToastMessage);
        // The client must refuse by itself and not bother the server with the request.
        Assert.Empty(Sent<CS_Zone_Move>());
    }

    [Fact]
    public void A_player_whose_dungeon_time_runs_out_is_sent_out_with_a_message()
    {
        EnterVillage();
        GoInto(Kind.Timed);
        Stage.TimeLeft(0.5f);
        // The hero is not playing while a zone loads, so both conditions are needed to know that
        // he has arrived outside.
        Await(() => Stage.IsPlaying && !IsIn(Tombs));
        AwaitToast("UIInstantDungeonEnterFail");
        Assert.Contains(Text("UIInstantDungeonEnterFail"), UIManager.Find<WidgetActionBtnBottom>()!.GetLabel("lbl_chat"));
    }

    [Fact]
    public void The_dungeon_keeper_shows_the_levels_that_may_enter()
    {
        EnterVillage(level: 10);
        Talk(TombKeeper);
        Assert.Equal("20~100", UIManager.Shown<PopupDungeonEnter>()!.GetLabel("lbl_level"));
    }

    [Fact]
    public void A_guest_account_can_travel_to_the_dungeon_keeper_but_not_enter_the_dungeon()
    {
        EnterVillage();
        Stage.Give(Gold, 5000);
        // Only the session on the server is marked as a guest. The client does not know, so the
        // refusal has to come from the server. The next test covers the client's own check.
        Stage.Run(() => Player.Session!.IsGuest = true);
        OpenDungeons(TimedTab);
        Choose("Zone_4");
        Click("WindowDungeon/btn_enter");
        AwaitZone(Forest);
        Talk(TombKeeper);
        Click("PopupDungeonEnter/btn_enter");
        Pass(1);
        Assert.Equal((Forest, true), (Player.Zone.Id, Sees(Text("UI_Auction_gestid_not"))));
    }

    [Theory]
    [InlineData(true, "UI_Auction_gestid_not")]
    [InlineData(false, "UI_GuildBattle_NoPeace")]
    public void The_dungeon_window_rejects_a_guest_account_or_a_hero_in_combat_and_closes(bool isGuest, string refusal)
    {
        EnterVillage();
        Stage.Give(Gold, 5000);
        // The account is shared by the whole client, so it is put back in the finally block even
        // if an assertion fails. Otherwise later tests would run as a guest.
        var usualAccount = QWAccount.Instance.Native;
        try
        {
            if (isGuest)
                QWAccount.Instance.Native = new ScriptedAccount { AuthType = (int)ePlatformAuthType.guest };
            else
                Stage.Run(() => Fight.DrawWeapon(Player.Actor));
            OpenDungeons(TimedTab);
            Choose("Zone_4");
            Click("WindowDungeon/btn_enter");
            Assert.Equal((Text(refusal), false), (ToastMessage, UIManager.IsShown<WindowDungeon>()));
            Assert.Empty(Sent<CS_Zone_Move>());
        }
        finally
        {
            QWAccount.Instance.Native = usualAccount;
        }
    }

    [Fact]
    public void The_teleport_to_the_dungeon_keeper_is_paid_only_once()
    {
        EnterVillage();
        Stage.Take(Gold);
        Stage.Give(Gold, 5000);
        OpenDungeons(TimedTab);
        Choose("Zone_4");
        Press(UIManager.Shown<WindowDungeon>()!, "btn_enter");
        // Repeats the request before the first one has changed the zone. Of 5000 gold 4000 must be
        // left, while paying twice would leave 3000.
        DungeonManager.Instance.SendMoveToNPC(eZoneMoveType.ToTimeNpc, Tombs);
        AwaitZone(Forest);
        Assert.Equal(4000, Mine.gold);
        // The hero has to arrive close enough to the keeper to talk to him.
        Assert.True(Player.Actor.Reaches(Player.Zone.Actors.Find(actor => actor.Record.characterId == TombKeeper)!));
    }

    [Fact]
    public void Dungeon_time_runs_only_inside_the_dungeon_and_is_restored_daily()
    {
        EnterVillage();
        Stage.DungeonTimeLeft(TombsTime, 3730);
        GoInto(Kind.Timed);
        // 3730 seconds are 01:02:10. Some time passes on entry, so the label may show anything
        // from 01:02:09 down to 01:02:00.
        Assert.StartsWith("01:02:0", Markup.Strip(UIManager.Find<WidgetHudDungeon>()!.GetLabel("lbl_time")!), StringComparison.Ordinal);
        Pass(5);
        Play(Stage.Travel(Village));
        // These 20 seconds are spent outside and must not count. If they did, the rest would fall
        // below 3715.
        Pass(20);
        LogInAnew();
        Assert.InRange(DungeonManager.Instance.GetTimeData(TombsTime), 3715, 3725);

        // Uses up the tickets too, so that the next day has to restore both them and the time.
        Stage.SetTickets(0);
        Servers.Clock.Advance(TimeSpan.FromDays(1));
        Pass(2);
        Assert.Equal((7200f, (short)3), (DungeonManager.Instance.GetTimeData(TombsTime), OwnTickets.dungeonFreeTicket));
    }

    [Fact]
    public void The_dungeon_timer_stays_correct_after_a_teleport_within_the_dungeon()
    {
        EnterVillage();
        GoInto(Kind.Timed);
        Play(Stage.StepTo(60, 60));
        Pass(100);
        // Sends the times once more after the teleport, so the timer has to combine the server's
        // numbers with its own countdown.
        Stage.Run(() => Player.Send(new SC_Zone_TimeLimit_List { timeLimitZoneList = Player.Character.DungeonTimes }));
        Pass(0.5f);
        var left = TimeSpan.Parse(Markup.Strip(UIManager.Find<WidgetHudDungeon>()!.GetLabel("lbl_time")!), System.Globalization.CultureInfo.InvariantCulture);
        var time = DungeonTime.Of(Player, TombsTime);
        // The server stores the total and the used time, so what is left is their difference.
        // Three seconds either way are tolerated.
        Assert.InRange(left.TotalSeconds - (time.totalTime - time.processTime), -3, 3);
    }

    [Fact]
    public void The_list_of_dungeons_adapts_to_a_new_language()
    {
        EnterVillage();
        OpenDungeons(TimedTab);
        // The list has already been filled in the old language, so the second opening has to deal
        // with its old names.
        UIManager.Hide<WindowDungeon>();
        WindowOption.SetLanguage("English");
        OpenDungeons(TimedTab);
        Assert.True(Sees("Zone_4"));
    }

    [Fact]
    public void Dungeon_time_of_more_than_a_day_is_shown_in_hours()
    {
        EnterVillage();
        // 90,000 seconds are 25 hours and 0 minutes. A display that drops whole days would show 1
        // hour.
        Stage.DungeonTimeLeft(TombsTime, 90_000);
        Talk(TombKeeper);
        Assert.True(Sees(Text("UIRemainingHourandSec", 25, 0)));
    }

    [Fact]
    public void Cancelling_the_price_of_the_elevator_reopens_its_list_of_floors()
    {
        Enter(new Hero { Level = 40, ZoneId = Tombs });
        // Removes whatever else is in the zone, so nothing can interrupt the hero at the elevator.
        Stage.EmptyZone();
        Stage.Take(Gold);
        // Enough for one ride at 500 but not for two, so the 100 left at the end also prove that
        // cancelling was free.
        Stage.Give(Gold, 600);
        Talk(Lift);
        ClickText("Area_4_1300");
        Click("PopupDungeonElevator/btn_ok");
        ClickText("UICancel");
        ClickText("Area_4_1200");
        Click("PopupDungeonElevator/btn_ok");
        ClickText("500");
        // Waits for the hero to be moved, since the gold is only worth checking after the ride.
        Await(() => Player.Actor.Position.X < 60);
        Assert.Equal(100, Mine.gold);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_list_of_an_elevator_stays_closed_when_the_hero_dies_at_its_price(bool isSiege)
    {
        Enter(new Hero { Level = 40, ZoneId = Tombs });
        Stage.EmptyZone();
        // The siege elevator is opened directly, as there is none to talk to in this zone, and
        // then goes through the same steps.
        if (isSiege)
            PopupSiegeElevator.Open(npcId: 1);
        else
            Talk(Lift);
        var popup = isSiege ? nameof(PopupSiegeElevator) : nameof(PopupDungeonElevator);
        Click($"{popup}/btn_ok");
        // Makes sure that the price is open, because the list would return when it closes and
        // death closes it.
        Assert.True(UIManager.IsShown<PopUpPrice>());
        Stage.Die();
        Await(UIManager.IsShown<PopupHudRestart>);
        Assert.Empty(ScreenQuery.Objects(popup));
    }

    [Fact]
    public void Dungeon_time_is_bought_with_a_ticket_first_and_then_with_gems()
    {
        // At noon, because time cannot be bought at every hour, as the rejected purchase at half
        // past four shows.
        EnterAt(hour: 12);
        Stage.Give(TimeTicket);
        Stage.Give(Gems, 60);
        var gems = Wallet.Cash;
        // The numbers are what has been spent since the start. The first round uses up the only
        // ticket and costs no gems, and the second has to pay 50.
        foreach (var spent in (int[])[0, 50])
        {
            ChooseUsedUpMines();
            Click("WindowDungeon/btn_enter");
            Click("bt_Ok4");
            // Waits for the teleport to begin before waiting for the forest, so the arrival
            // belongs to this purchase.
            Await(() => !Stage.IsPlaying);
            AwaitZone(Forest);
            // Brings the hero back so that the second round starts from the same place.
            Play(Stage.Travel(Village));
            Assert.Equal((gems - spent, 7200), (Wallet.Cash, DungeonManager.Instance.GetTimeData(MinesTime)));
        }
        AssertBothSidesAgree();
    }

    [Theory]
    [InlineData(4.5, 0, "UI_Dungeon_UI_Text_7", eCommonResult.CannotBuyTimeLimitZoneOverTime)]
    [InlineData(12, 3, "UI_Dungeon_UI_Text_8", eCommonResult.LimitEnterCount)]
    [InlineData(12, 2, "UIInstantDungeonEnterFail", eCommonResult.NotEnoughCash)]
    public void A_rejected_purchase_of_dungeon_time_shows_the_reason(double hour, int bought, string refusal, eCommonResult onServer)
    {
        EnterAt(hour);
        Stage.Take(Gems);
        Stage.Give(Gems, 100);
        // Sets how often time was already bought. At 3 the limit is reached, and at 2 another
        // purchase is allowed but costs more than the 100 gems he has.
        DungeonTime.Of(Player, MinesTime).buyCount = bought;
        ChooseUsedUpMines();
        Click("WindowDungeon/btn_enter");
        Assert.Equal(Text(refusal), ToastMessage);

        // Sends the purchase past the window, so the server has to refuse it by itself. The answer
        // starts as null, so a missing reply cannot be mistaken for a result.
        eCommonResult? answer = null;
        NetworkManager.Instance.SendPacket(new CS_Zone_TimeLimit_Buy { timeGroupId = MinesTime }, new SC_Zone_TimeLimit_Buy().PacketType,
            reply => answer = ((SC_Zone_TimeLimit_Buy)reply).result, PacketHook.ExtendRemoveType.Onece);
        Frames(4);
        Assert.Equal((onServer, 100), (answer, Wallet.Cash));
    }

    [Fact]
    public void A_player_who_buys_dungeon_time_but_closes_the_window_is_not_teleported()
    {
        EnterAt(hour: 12);
        Stage.Give(TimeTicket);
        ChooseUsedUpMines();
        // The new list of times clears the selection, so entering is refused until a dungeon is
        // chosen again.
        Send(new CS_Zone_TimeLimit_List());
        Click("WindowDungeon/btn_enter");
        Assert.Equal(Text("UIDungeonNoSelect"), ToastMessage);

        Choose("Zone_18");
        Click("WindowDungeon/btn_enter");
        // Calls the handler directly, so the window can be closed before any frame passes and
        // before the server's answer arrives.
        UIManager.Find<PopupDungeonPrice>()!.OnUIEvent("bt_Ok4", UIEventType.Click, null!);
        UIManager.Hide<WindowDungeon>();
        Pass(1);
        // The purchase itself goes through. Only the teleport that would follow it is dropped.
        Assert.Single(Sent<CS_Zone_TimeLimit_Buy>());
        Assert.Empty(Sent<CS_Zone_Move>());
    }

    [Fact]
    public void No_dungeon_is_selected_after_a_tutorial_changed_the_tab()
    {
        EnterVillage();
        UIManager.Open<WindowDungeon>()!.SetTutorial();
        Frames(1);
        // Presses the button without the usual checks of a click, so the window has to notice by
        // itself that nothing is selected.
        UIManager.Shown<WindowDungeon>()!.OnUIEvent("btn_enter", UIEventType.Click, null!);
        Assert.Equal(Text("UIDungeonNoSelect"), ToastMessage);

        Press(UIManager.Shown<WindowDungeon>()!.FindFirstDungeonCard()!.GetUIEventObjectMust<Widget>("btn_detail").Object);
        Assert.True(UIManager.IsShown<PopupDungeonReward>());
        // The reward popup was opened from this window and must close along with it.
        UIManager.Hide<WindowDungeon>();
        Assert.False(UIManager.IsShown<PopupDungeonReward>());
    }

    [Theory]
    [InlineData(4)]
    [InlineData(19)]
    public void A_timed_dungeon_lists_rewards_that_its_monsters_drop(int zoneId)
    {
        var tables = ServerTables.All;
        List<DropItemGroup> drops = [];
        // The call adds to the same list for every monster, so in the end it holds the drops of
        // the whole zone.
        foreach (var monster in tables.loaderSpawn.GetMonsterSpawnDataByZoneId(zoneId)!.SelectMany(static spawner => spawner.spawnTargetKey!))
            tables.loaderDropItem.CheatDropItems(tables.GetCharacterStatData(monster)!.GetDropGroup(), ref drops);
        var rewards = tables.loaderZoneSetting.GetAwakeningDungeonData(zoneId)!.rewardItemIDs!;
        // Each listed reward must come from some monster. The reverse is not required: monsters
        // may drop things that the list leaves out.
        Assert.Empty(rewards.Except(drops.Select(static drop => drop.itemId)));
    }

    /// <summary>
    /// Finds the card by its translated name in the open window. Single fails if no card or more
    /// than one matches, for example on the wrong tab.
    /// </summary>
    void Choose(string nameKey)
    {
        Press(UIManager.Shown<WindowDungeon>()!.Object.AllInChildren<ListCardDungeon>(false).Single(card => card.data!.name == Text(nameKey)).Object);
        Frames(2);
    }

    /// <summary>
    /// The time is set to zero before the window opens, so that entering leads to the offer to buy
    /// more.
    /// </summary>
    void ChooseUsedUpMines()
    {
        Stage.DungeonTimeLeft(MinesTime, 0);
        OpenDungeons(SpecialTab);
        Choose("Zone_18");
    }

    void EnterAt(double hour)
    {
        // Goes to the given hour of the next day, so the clock never moves back. At 15:00 an hour
        // of 4.5 gives 28.5 - 15 = 13.5 hours, which ends at 04:30. The day changes before the
        // hero enters, so the daily reset cannot disturb the test.
        Servers.Clock.Advance(TimeSpan.FromHours(24 + hour) - Servers.Clock.LocalNow.TimeOfDay);
        EnterVillage();
    }
}
