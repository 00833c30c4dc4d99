using System.Numerics;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class TrackerTests : QuestGame
{
    const int Thief = 1005;

    static float WayTo(int questId) => Me.Transform.Position.Distance2D(Manager.GetQuestData(questId)!.GetTargetPos());

    [Fact]
    public void The_map_opens_on_the_way_to_the_quests_land_until_another_quest_is_chosen()
    {
        const int Board = 29001;
        EnterAt(10022, Village, 73, 119);
        Stage.GiveQuest(Board);
        Until(() => Tracked.Contains(Board));
        TapCard(10022);
        for (int opened = 0; opened < 2; opened++)
            Assert.InRange(CentreOfMap().X, 150, 200);
        Assert.InRange(CentreOfMap("btn_findme2").X, 60, 100);
        TapCard(Board);
        Assert.InRange(CentreOfMap().X, 60, 110);

        Vector3 CentreOfMap(string? button = null)
        {
            UIManager.Open<WindowMap>();
            Pass(0.2f);
            if (button is not null)
                Click(button);
            Pass(0.2f);
            var centre = WindowMap.OpenMap!.GetMapCenterPos();
            UI.HideUI(UIName.WINDOW_MAP);
            Pass(0.2f);
            return centre;
        }
    }

    [Fact]
    public void A_journey_waits_at_the_gate_for_whoever_has_opened_a_window()
    {
        EnterAt(10022, Village, 165, 101);
        TapCard(10022);
        UIManager.Open<WindowPet>();
        Pass(10);
        Assert.True(UIManager.Shown<WindowPet>() != null && Player.Zone.Id == Village);
        UIManager.Find<WindowPet>()!.Hide();
        Until(() => Stage.IsPlaying && Player.Zone.Id == Meadow, 10);
    }

    [Fact]
    public void A_journey_waits_at_the_gate_until_the_line_is_sent()
    {
        EnterAt(10022, Village, 165, 101);
        TapCard(10022);
        Press(Key.Enter);
        Input.FeedText("on my way");
        Pass(10);
        Assert.Equal(Village, Player.Zone.Id);
        // The caret stays in the field.
        Press(Key.Enter);
        Until(() => Stage.IsPlaying && Player.Zone.Id == Meadow, 10);
        Assert.Equal("on my way", Assert.Single(Sent<CS_Chat>()).chat);
    }

    /// <summary>The way to Hans leads around the hunters' tents, on either side.</summary>
    [Theory]
    [InlineData(21, 155)]
    [InlineData(14, 188)]
    public void Who_is_led_past_a_gate_does_not_go_through_it(int x, int z)
    {
        EnterAt(10144, Forest, x, z, level: 14);
        TapCard(10144);
        Until(() => !Tracker.IsAutoQuest(), 20);
        Assert.Equal(Forest, Player.Zone.Id);
    }

    [Fact]
    public void Who_fights_by_himself_is_led_through_a_gate_to_fight_on()
    {
        EnterAt(10022, Village, 165, 101);
        ZonePlayer.Instance.StartAutoPlay(eAutoPlayType.BattleAround, Me.Transform.Position);
        TapCard(10022);
        Until(() => Stage.IsPlaying && Player.Zone.Id == Meadow, 30);
        Until(() => ZonePlayer.Instance.GetAutoPlayType() == eAutoPlayType.BattleAround, 60);
    }

    [Theory]
    [InlineData(Village)]
    [InlineData(Meadow)]
    public void Who_fights_by_himself_and_pays_for_the_way_to_his_prey_fights_on_there(int from)
    {
        EnterAt(10022, from, 165, 101);
        Stage.Give(Gold, 1000);
        if (from == Meadow)
            Stage.Spawn(Thief, 0, 3);
        ZonePlayer.Instance.StartAutoPlay(eAutoPlayType.BattleAround, Me.Transform.Position);
        Until(() => from == Village || ZonePlayer.Instance.IsBattleState, 10);
        TapCard(10022);
        Click("btn_teleport");
        Until(() => Stage.IsPlaying && Player.Zone.Id == Meadow && WayTo(10022) < 20, 20);
        Until(() => ZonePlayer.Instance.GetAutoPlayType() == eAutoPlayType.BattleAround, 10);
    }

    [Fact]
    public void A_tap_on_a_quest_in_the_next_land_walks_through_the_gate_and_a_step_by_hand_ends_the_walk()
    {
        EnterAt(10022, Village, 150, 101);
        Tracker.SetTutorialQuestStart();
        TapCard(10022);
        Pass(1);
        Assert.Equal(150, Me.Transform.Position.X, 1f);
        Tracker.ClearInstantBlockAutoPlay();

        TapCard(10022);
        Assert.True(Sees("길목까지 걸어갑니다"));
        Pass(1);
        Assert.Equal(30, Tracker.GetActiveTeleportCard()!.teleportPrice);
        Input.FeedKey(Key.S, true);
        Pass(0.3f);
        Input.FeedKey(Key.S, false);
        Pass(0.5f);
        Assert.Null(Tracker.GetActiveTeleportCard());
        var halted = Me.Transform.Position;
        Assert.InRange(halted.X, 152, 165);
        Pass(1);
        Assert.Equal(0, Me.Transform.Position.Distance2D(halted), 0.1f);

        TapCard(10022);
        Until(() => Stage.IsPlaying && Player.Zone.Id == Meadow, 30);
        // Behind the gate the way goes on.
        Until(() => ZonePlayer.Instance.GetAutoPlayType() == eAutoPlayType.QuestMove, 5);
        Assert.True(Tracker.IsAutoQuest());
    }

    [Fact]
    public void A_tap_walks_to_the_quest_and_moving_by_hand_ends_the_walk()
    {
        EnterAt(10011, Village, 100, 112);
        TapCard(10011);
        Assert.True(Tracker.IsAutoQuest());
        Assert.Equal(20, Tracker.GetActiveTeleportCard()!.teleportPrice);
        Input.FeedKey(Key.S, true);
        Pass(0.5f);
        Input.FeedKey(Key.S, false);
        Assert.False(Tracker.IsAutoQuest());
        Assert.Null(Tracker.GetActiveTeleportCard());

        TapCard(10011);
        Until(() => Sees("목적지에 도착했습니다"));
        Assert.InRange(WayTo(10011), 0, 6);
    }

    [Fact]
    public void The_hand_points_at_the_storys_person_who_stands_near_not_at_a_bounty_far_away()
    {
        const int Shadewood = 3, Bounty = 20061, Talk = 10144;
        EnterAt(Talk, Shadewood, 20, 214, level: 14);
        Stage.GiveQuest(Bounty);
        Until(() => Tracked is [Talk, Bounty]);
        Until(() => Tracker.FindQuestCards().Exists(static card => card.IsTouchHereEffectPlaying));
        Assert.Equal([true, false], Tracker.FindQuestCards().Select(static card => card.IsTouchHereEffectPlaying));
        Pass(2);
        Assert.True(Tracker.FindFirstQuestCard()!.IsTouchHereEffectPlaying);
    }

    [Fact]
    public void Where_no_teleport_leads_none_is_offered_and_the_mark_on_the_map_is_named()
    {
        EnterAt(10302, Village, 100, 112, level: 38);
        TapCard(10302);
        Assert.Null(Tracker.GetActiveTeleportCard());
        Until(() => Sees(Localization.Get("Object_3023")!));
    }

    [Theory]
    [InlineData(10023, 146)]
    [InlineData(10061, 40)]
    public void The_walk_to_a_guard_does_not_take_the_gate(int questId, float x)
    {
        EnterAt(questId, Village, x, 101);
        // No talk begins then on arrival, and the same walk can be taken again.
        UI.SetOnTutorial(true);
        for (int walk = 0; walk < 2; walk++)
        {
            TapCard(questId);
            Until(() => Sees("목적지에 도착했습니다"));
            Pass(3);
            Assert.Equal(Village, Player.Zone.Id);
            Play(Stage.Travel(Village, x, 101));
        }
    }

    [Fact]
    public void A_tap_near_the_prey_turns_the_view_to_it()
    {
        const int Wolf = 1004;
        EnterAt(10062, Meadow, 176, 112);
        Stage.EmptyZone();
        Stage.Spawn(Wolf, 0, -14);
        Until(() => ZoneManager.Instance.FindCharacterByCharId(Wolf) != null);
        var wolf = ZoneManager.Instance.FindCharacterByCharId(Wolf)!.Transform;
        Pass(3);
        Assert.False(ZoneCameraMain.Instance.IsInViewPost(wolf.Position));
        TapCard(10062);
        Until(() => ZoneCameraMain.Instance.IsInViewPost(wolf.Position), 3);
    }

    [Fact]
    public void An_archers_walk_to_a_hunt_ends_within_bowshot()
    {
        const int Archer = 3, Wolf = 1004;
        Enter(new Hero { ZoneId = Meadow, At = new Vector2(176, 145), Level = 10, CharacterId = Archer, Prepare = saved => saved.Quests = [new Quest { questId = 10062 }] });
        Stage.EmptyZone();
        Stage.Spawn(Wolf, 0, -33);
        TapCard(10062);
        Until(() => Sees("목적지에 도착했습니다"));
        // From where the wolf was: it may have come to meet her.
        Assert.InRange(Me.Transform.Position.Distance2D(new Vector3(176, 0, 112)), 5, 25);
    }

    [Theory]
    [InlineData(1009, Meadow, 330, 240, 10092, 10102, false)]
    [InlineData(1009, Meadow, 330, 240, 10092, 10102, true)]
    [InlineData(1019, Forest, 310, 220, 10181, 10182, false)]
    public void A_chief_who_was_beaten_before_his_quest_began_is_back_for_it(int chief, int zone, int x, int z, int before, int quest, bool fromVillage)
    {
        EnterAt(before, zone, x, z);
        Actor? Chief() => Player.Zone.Actors.FirstOrDefault(actor => actor.Ai.charId == chief);
        Until(() => Chief() is not null);
        Stage.Run(() => Stage.Server.Fight.Slay(Chief()!, Player.Actor));
        Until(() => Chief() is null, 30);
        Pass(15);
        Assert.Null(Chief());
        if (fromVillage)
            Play(Stage.Travel(Village));
        Stage.GiveQuest(quest);
        if (fromVillage)
            Play(Stage.Travel(zone, x, z));
        Until(() => Chief() is not null, 10);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_hunts_automatically_goes_on_where_the_card_leads(bool isHunting)
    {
        EnterAt(10022, Meadow, 60, 200);
        Stage.EmptyZone();
        if (isHunting)
            ZonePlayer.Instance.StartAutoPlay(eAutoPlayType.BattleAround, Me.Transform.Position);
        TapCard(10022);
        Assert.Equal((eAutoPlayType.QuestMove, true), (ZonePlayer.Instance.GetAutoPlayType(), Sees("Hud_AutoOn")));
        Until(() => Sees("목적지에 도착했습니다"));
        Assert.Equal(isHunting ? eAutoPlayType.BattleAround : eAutoPlayType.None, ZonePlayer.Instance.GetAutoPlayType());
    }

    [Fact]
    public void Two_blows_in_a_row_do_not_end_the_walk()
    {
        EnterAt(10011, Village, 178, 100);
        TapCard(10011);
        Pass(1);
        for (int blow = 0; blow < 2; blow++)
        {
            Me.Model!.ApplyHitAnimation(1);
            Pass(0.2f);
        }
        float left = WayTo(10011);
        Pass(3);
        Assert.InRange(WayTo(10011), 0, left - 5);
    }

    [Theory]
    [InlineData(10232, Forest, 205, 330, false)]
    [InlineData(10022, Meadow, 20, 200, false)]
    [InlineData(10022, Meadow, 20, 200, true)]
    public void Who_strikes_back_on_his_way_goes_on_after_the_fight_unless_he_takes_a_step(int quest, int zone, int x, int z, bool steps)
    {
        EnterAt(quest, zone, x, z, level: 38);
        if (zone == Meadow)
            Stage.EmptyZone();
        TapCard(quest);
        Pass(1);
        var foe = Stage.Spawn(Thief, 2);
        Stage.Run(() => foe.Mind!.Resent(Player.Actor, 1));
        Until(() => ZoneManager.Instance.FindCharacterByZid(foe.Id) is { } shown && shown.TargetCur.Is(Me), 9);
        Press(Key.E);
        Until(() => ZonePlayer.Instance.currentState == ZonePlayer.eState.NormalAttack, 5);
        Assert.Null(Tracker.GetActiveTeleportCard());
        if (steps)
        {
            Input.FeedKey(Key.S, true);
            Pass(0.3f);
            Input.FeedKey(Key.S, false);
        }
        if (foe.IsSpawned)
            Stage.Run(() => Stage.Server.Fight.Slay(foe, Player.Actor));
        var left = Me.Transform.Position;
        Pass(5);
        Assert.Equal(!steps, Me.Transform.Position.Distance2D(left) > 8);
        Assert.Equal(!steps, Tracker.GetActiveTeleportCard() != null);
    }

    [Theory]
    [InlineData("hunts")]
    [InlineData("falls")]
    [InlineData("opens the bag")]
    public void Who_strikes_back_on_his_way_and_then_turns_to_something_else_is_not_led_on(string deed)
    {
        EnterAt(10022, Meadow, 20, 200, level: 38);
        Stage.EmptyZone();
        TapCard(10022);
        Pass(1);
        var foe = StrikeBack();
        if (deed == "falls")
        {
            Stage.Die();
            Until(() => UI.IsShow(UIName.POPUP_HUD_RESTART), 5);
            Pass(1);
            Click("btn_restartstartpoint");
            Until(() => !Me.GetCharacterAi().IsDead());
        }
        else if (deed == "hunts")
        {
            Click("btn_autoplay");
            Pass(0.2f);
            Click("btn_autoplay");
            Assert.False(ZonePlayer.Instance.HasAutoPlay());
        }
        else
        {
            Assert.True(UIManager.Open<PopupInventory>() != null);
        }
        Stage.Run(() => Stage.Server.Fight.Slay(foe, Player.Actor));
        Pass(2);
        var place = Me.Transform.Position;
        Pass(3);
        Assert.Equal((0, false), (Me.Transform.Position.Distance2D(place), Tracker.IsAutoQuest()));
        if (deed != "opens the bag")
            return;
        Click("PopupInventory/btn_close");
        Until(() => Tracker.IsAutoQuest(), 2);
    }

    Actor StrikeBack()
    {
        var foe = Stage.Spawn(Thief, 2);
        Until(() => ZoneManager.Instance.FindCharacterByZid(foe.Id) != null);
        ZonePlayer.Instance.SetBattleState(battle: true, weaponAni: false, forceSet: true, skipAni: true);
        ZoneManager.Instance.FindCharacterByZid(foe.Id)!.TargetCur.Set(Me);
        Press(Key.E);
        Until(() => ZonePlayer.Instance.currentState == ZonePlayer.eState.NormalAttack, 5);
        Assert.False(Tracker.IsAutoQuest());
        return foe;
    }

    [Fact]
    public void A_walk_goes_on_after_a_lost_connection_and_Auto_has_ended()
    {
        EnterAt(10022, Meadow, 20, 200, level: 38);
        Stage.EmptyZone();
        TapCard(10022);
        Pass(1);
        CutLine();
        var left = Me.Transform.Position;
        Pass(6);
        Assert.InRange(Me.Transform.Position.Distance2D(left), 8, float.MaxValue);

        UIBtnAutoPlay.EndQuestMove();
        UIBtnAutoPlay.StartBattleAround();
        Pass(1);
        CutLine();
        Assert.False(ZonePlayer.Instance.HasAutoPlay());
    }

    [Theory]
    [InlineData(Village, 178, 100)]
    [InlineData(Meadow, 100, 130)] // The same coordinates as the elder's, in another zone.
    public void A_teleport_takes_its_price_and_leaves_the_hero_free(int zoneId, float x, float z)
    {
        EnterAt(10011, zoneId, x, z);
        if (zoneId == Meadow)
            Stage.EmptyZone();
        Stage.Run(() => Goods.Pay(Player, eCurrencyType.Gold, Purse));
        TapCard(10011);
        Assert.Equal(zoneId == Meadow, Sees("별골에서 할 일입니다"));
        Click("btn_teleport");
        Assert.True(Sees("UI_GuildBattle_Nomoney"));

        Stage.Give(Gold, 150);
        Click("btn_teleport");
        Until(() => Stage.IsPlaying && Player.Zone.Id == Village && WayTo(10011) < 6 && ZonePlayer.Instance.isCanInputcontrol);
        Assert.Equal((130, 130), (Purse, Mine.gold));
    }

    [Fact]
    public void A_step_above_the_heros_level_waits_for_it()
    {
        EnterAt(10022, Meadow, 20, 200, level: 1);
        Stage.EmptyZone();
        TapCard(10022);
        Assert.True(Sees("UI_GuildBattle_Field") && Sees("2레벨 필요"));
        Stage.Level(2);
        Until(() => Sees("(0/6)"));
    }

    [Fact]
    public void Cards_follow_a_change_made_while_hidden_and_a_record_that_was_replaced()
    {
        EnterAt(10022, Meadow, 20, 200);
        Stage.EmptyZone();
        Tracker.Hide();
        Stage.GiveQuest(20021);
        Frames(6);
        Tracker.Show();
        Until(() => Tracked is [10022, 20021]);

        Stage.GiveQuest(10022);
        Frames(6);
        Stage.Hunt(Slime);
        Frames(3);
        Assert.StartsWith("(1/6)", Tracker.FindFirstQuestCard()!.GetLabel("lbl_questunit"));
    }

    [Fact]
    public void Cards_behind_the_partys_tab_are_not_made_twice()
    {
        EnterAt(10022, Meadow, 20, 200);
        Until(() => Tracked is [10022]);
        Click("WidgetHudQuest/btn_party");
        Stage.GiveQuest(20021);
        Frames(6);
        Click("WidgetHudQuest/btn_quest");
        Assert.Equal([10022, 20021], Tracked);
    }
}
