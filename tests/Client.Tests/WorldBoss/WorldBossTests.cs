/*
 * Plays world raids and field boss teleports with a client and a local server, and checks both
 * what the player sees and what the server holds. A test enters a zone with a hero of a chosen
 * level, starts or ends raid events through Stage, works the windows by widget name and lets time
 * run with Pass or Await before it asserts. While RaidOpens runs the raid can be entered; once
 * RaidBegins has replaced it, entry is refused. Player is the server's view of the hero and Me the
 * client's. Changes to server actors are made inside Stage.Run.
 */
using System.Numerics;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Plays world raids, and teleports to field bosses.</summary>
public sealed class WorldBossTests : DungeonGame
{
    /// <summary>
    /// The same boss has two ids: 1009 is its characterId in the zone, 1 its id in the messages of
    /// the status board. They are not interchangeable.
    /// </summary>
    const int Grizzek = 1009, GrizzekOnTheBoard = 1;

    /// <summary>
    /// Each case breaks one condition of entry: the raid chosen is not the one now open, the level
    /// is 29 instead of 40, or the hero stands in the meadow instead of the village.
    /// </summary>
    [Theory]
    [InlineData(40, Village, true, "UI_WorldBossRaid_Join_Error4")]
    [InlineData(29, Village, false, "UI_WorldBossRaid_Join_Error1")]
    [InlineData(40, Meadow, false, "WorldRaidNotEnter")]
    public void A_refused_entry_to_the_world_raid_shows_the_reason(short level, int zoneId, bool choosesAnother, string refusal)
    {
        Enter(new Hero { Level = level, ZoneId = zoneId });
        Stage.EmptyZone();
        Stage.StartEvent(RaidOpens);
        Click("btn_worldboss");
        Pass(0.5f);
        // Steps to the next of three raid ids, so the choice differs from the open raid: 1 gives
        // 2, 2 gives 3, and 3 wraps round to 1.
        if (choosesAnother)
            UIManager.Find<PopupWorldbossRotation>()!.SetCategory(WorldRaidManager.instance.GetCurrentRaidId % 3 + 1);
        // The window swaps to a differently named button when another raid is chosen. That one
        // must still answer a click with the reason.
        Click(choosesAnother ? "guildRaid_enterBtn_disable" : "guildRaid_enterBtn");
        Assert.Equal(Text(refusal), ToastMessage);
    }

    [Fact]
    public void The_world_raid_button_warns_before_the_entry_time_ends()
    {
        EnterVillage();
        // With 302 seconds left the warning is still off, and it must come on within the next
        // five, so its threshold lies just below the starting time.
        Stage.StartEvent(RaidOpens, 302);
        var button = UIManager.Find<WidgetHudWorldRaid>()!;
        Assert.False(button.GetVisible("obj_timeeffect"));
        Await(() => button.GetVisible("obj_timeeffect"), 5);
        Stage.EndEvent(RaidOpens);
        Stage.StartEvent(RaidBegins, 3);
        Assert.True(Sees("UI_WorldBossRaid_HUDicon_2"));
        Assert.False(button.GetVisible("obj_timeeffect"));
        // Asks for entry through the manager instead of the window, so that the refusal is tested
        // although the entry phase is over.
        WorldRaidManager.instance.RequestToServerOfEnterWorldRaid();
        AwaitToast("UI_WorldBossRaid_Join_Error2");
        Await(() => !button.IsShow, 6);
    }

    [Fact]
    public void Each_world_raid_is_announced_once()
    {
        EnterVillage();
        Stage.StartEvent(RaidOpens, 30);
        AwaitToast("UI_WorldBossRaid_OpenMessage");
        // Lets the first announcement fade. If the text is seen after the journey, it has been
        // announced a second time.
        Pass(6);
        Play(Stage.Travel(Meadow));
        Pass(2);
        Assert.True(UIManager.IsShown<WidgetHudWorldRaid>());
        Assert.False(Sees("UI_WorldBossRaid_OpenMessage"));

        // Behind the loading screen, the client misses the end of the raid.
        SetOut(Village);
        // The end falls between setting out and arriving. The client must still treat the next
        // start of the same event as a new raid and announce it again.
        Stage.EndEvent(RaidOpens);
        Arrive();
        Pass(30);
        Stage.StartEvent(RaidOpens);
        AwaitToast("UI_WorldBossRaid_OpenMessage");
    }

    [Fact]
    public void A_hero_who_dies_in_a_world_raid_can_revive_for_gems()
    {
        EnterVillage(60);
        Stage.Bot("Helper", level: 35);
        // Clearing the gems before giving 30 makes the balance exact: one revival leaves 10, so it
        // costs 20.
        Stage.Take(Gems);
        Stage.Give(Gems, 30);
        GoInto(Kind.WorldRaid);
        Fall();
        // The back key asks whether to leave. Declining must bring the hero back to the restart
        // window with its revival button still usable.
        PressBack();
        Click("PopUpMessageBox/btn_cancel2");
        Click("btn_restartcash");
        Confirm();
        Pass(3);
        Assert.Equal((false, 10), (Player.Actor.IsDead, Wallet.Cash));
        Fall();
        Click("btn_restartcash");
        Assert.Equal(Text("UI_WorldBossRaid_Revival_Error"), ToastMessage);

        Play(Stage.Defeat());
        var rows = UIManager.Find<PopupWorldRaidResult>()!.Object.AllInChildren<ListCardWorldRaidResult>(false);
        // The hero's row is expected twice, before and after the helper's. Its last number counts
        // deaths, not revivals: he fell twice and was revived once.
        Assert.Equal(["1 Hero 2", "2 Helper 0", "1 Hero 2"], rows.Select(row => $"{row.GetLabel("lbl_cardrank")} {row.GetLabel("lbl_cardname")} {row.GetLabel("lbl_carddeath")}"));
        // The player receives as many raid points as the window shows for every boss.
        var points = Stage.Run(() => Goods.Count(Player, RaidPoints));
        // A boss whose rewards lack raid points makes IndexOf return -1, and the test then stops
        // with an index exception instead of a failed comparison.
        Assert.All(DataManager.Instance.GetWorldBossDataList(), boss => Assert.Equal(points, boss.rewardItemCount![Array.IndexOf(boss.rewardItemId!, RaidPoints)]));
        Click("PopupWorldRaidResult/btn_ok");
        AwaitZone(Village);
        Assert.False(UIManager.IsShown<WidgetHudWorldRaid>());

        // Kills the hero and waits for the restart window, then half a second more before the
        // caller clicks in it.
        void Fall()
        {
            Stage.Die();
            Await(() => UIManager.IsShown<PopupWorldRaidRestart>(), 5);
            Pass(0.5f);
        }
    }

    [Fact]
    public void Escape_and_Enter_do_not_make_a_dead_hero_leave_the_world_raid()
    {
        EnterVillage(60);
        GoInto(Kind.WorldRaid);
        Stage.Die();
        Await(() => UIManager.IsShown<PopupWorldRaidRestart>(), 5);
        Pass(2);
        Press(Key.Escape);
        Pass(2);
        Assert.True(IsBoxShown);
        // Escape has opened a box, and Enter must not count as its yes. The box staying open and
        // the zone staying the same prove that together.
        Press(Key.Enter);
        Pass(2);
        Assert.Equal((Throne, true), (SceneLoader.Instance.enterZoneId, IsBoxShown));
    }

    [Fact]
    public void Reconnecting_in_a_world_raid_does_not_revive_a_dead_hero()
    {
        EnterVillage(60);
        Stage.Take(Gems);
        Stage.Give(Gems, 30);
        GoInto(Kind.WorldRaid);
        // Taken before the death, so that the place after the new login can be compared with it.
        var place = Player.Actor.Position;
        FallAndLoseTheLine();
        Click("btn_start");
        AwaitZone(Throne);
        Await(() => UIManager.IsShown<PopupWorldRaidRestart>(), 5);
        Assert.True(Player.Actor.IsDead);
        Assert.True(Vector3.Distance(place, Player.Actor.Position) < 1);
        Pass(0.5f);
        Click("btn_restartcash");
        Confirm();
        Pass(3);
        // Death is checked on the server's actor and on the client's character, because a revival
        // that reaches one side alone would leave them disagreeing. The 10 gems are 30 less the
        // price of 20.
        Assert.Equal((false, false, 10), (Player.Actor.IsDead, Me.GetCharacterAi().IsDead(), Wallet.Cash));
    }

    [Fact]
    public void A_world_boss_does_not_heal_while_the_hero_is_dead()
    {
        EnterVillage(60);
        GoInto(Kind.WorldRaid);
        var boss = Player.Zone.Actors.Single(actor => actor.Ai.IsMonster());
        // Gives the boss a reason to fight the hero and cuts its health to half. Any healing in
        // the 15 seconds after his death would then lift it above the upper bound of the final
        // check.
        Stage.Run(() =>
        {
            boss.Mind!.AddThreat(Player.Actor, 5);
            boss.Ai.SetCurrentHP(boss.Record.maxHP / 2);
        });
        Pass(2);
        Stage.Die();
        Pass(15);
        Assert.InRange(boss.Record.currentHP, 1, boss.Record.maxHP / 2);
    }

    [Fact]
    public void Bots_fight_the_world_boss_and_return_to_the_village()
    {
        EnterVillage();
        var helper = Stage.Bot("Helper", level: 60).Player;
        GoInto(Kind.WorldRaid);
        var boss = Player.Zone.Actors.Single(actor => actor.Ai.IsMonster());
        // The test orders no attack by the hero, so lost health shows that the bot fights by
        // itself. It also explains the share of 100.0 % in the result.
        Await(() => boss.Record.currentHP < boss.Record.maxHP, 60);
        Stage.EndEvent(RaidBegins);
        Assert.True(Sees("UI_WorldBossRaid_Result_Success5"));
        Assert.True(Sees("100.0 %"));
        Await(() => helper.Zone.Id == Village, 3);
    }

    [Theory]
    [InlineData(0.001f, 0)]
    [InlineData(0.05f, 10)]
    [InlineData(0.5f, 20)]
    public void The_reward_of_a_world_raid_depends_on_the_damage_dealt(float share, int raidPoints)
    {
        EnterVillage();
        var helper = Stage.Bot("Helper", level: 60).Player;
        GoInto(Kind.WorldRaid);
        // The bot travels separately. Its blow needs an actor standing in the same zone as the
        // boss.
        Await(() => helper.Zone == Player.Zone && helper.IsInWorld);
        var boss = Player.Zone.Actors.Single(actor => actor.Ai.IsMonster());
        Stage.Run(() =>
        {
            // The order matters: the helper's blow equals the full health of the boss, so the hero
            // must deal his share first. With 100,000 health and a share of 0.05 he deals 5,000,
            // which earns 10 points.
            Strike(Player, share);
            Strike(helper, 1);
        });
        Pass(3);
        Assert.Equal(raidPoints, Player.Account.Info.raidPoint);

        void Strike(Player fighter, float part) =>
            Stage.Server.Fight.ApplyHit(fighter.Actor, boss, new ActionResult { actorZID = fighter.Actor.Id, amount = (int)(boss.Record.maxHP * part) });
    }

    [Fact]
    public void Teleports_to_a_field_boss_get_more_expensive_until_they_are_refused()
    {
        Enter(new Hero { Level = 60 });
        Stage.Take(Gold);
        Stage.Give(Gold, 7000);
        // Prices and gold left go together: 7000 - 0 = 7000, then 7000 - 1000 = 6000, then 6000 -
        // 5000 = 1000. The fourth try shows 0 and takes nothing, and the count of journeys below
        // stays at three.
        foreach (var (price, left) in new[] { ("0", 7000), ("1,000", 6000), ("5,000", 1000), ("0", 1000) })
        {
            OpenBoard();
            ClickText("Monster_1009");
            Assert.Equal(price, UIManager.Find<WindowWorldbossAlarm>()!.GetLabel("teleport_cost_label"));
            Click("teleport_btn");
            Click("PopUpPrice/bt_Ok2");
            // From the second round on the hero is already in the meadow, so the wait for the zone
            // returns at once and these seconds give the teleport its time.
            Pass(3);
            AwaitZone(Meadow);
            Assert.Equal(left, Mine.gold);
        }
        Assert.Equal(3, Player.Character.BossJourneys[1]);
        Assert.Contains(Player.Zone.Actors, actor => actor.Record.characterId == Grizzek && actor.DistanceTo(Player.Actor) < 40);
    }

    [Fact]
    public void A_field_boss_that_dies_loses_its_teleport_button()
    {
        Enter(new Hero { Level = 60, ZoneId = Meadow });
        OpenBoard();
        Click("sort_appear_toggle");
        ClickText("Monster_1009");
        // The boss dies on the server while the window is open. The window must change without
        // being opened again.
        Stage.Run(() => Servers.Game.Fight.Slay(Player.Zone.Actors.Find(actor => actor.Record.characterId == Grizzek)!, killer: null));
        Assert.True(Sees("WorldBoss_Away"));
        Assert.False(UIManager.Find<WindowWorldbossAlarm>()!.GetVisible("teleport_btn"));
        Click("sort_highlevel_toggle");
        Assert.False(Sees("Monster_1009"));

        // The button is gone by now, so the request is sent directly to see the server's own
        // refusal.
        Send(new CS_BossStatusBoardMove { id = GrizzekOnTheBoard });
        AwaitToast("Result_BossAlreadyDead");
    }

    /// <summary>
    /// Requests the board's data before opening the window, then leaves half a second for the
    /// answer and the window to settle.
    /// </summary>
    void OpenBoard()
    {
        Send(new CS_BossStatusBoardInfo());
        WindowWorldbossAlarm.OpenWindow();
        Pass(0.5f);
    }
}
