/*
 * Plays walks to quest targets through the running client and a local server. A test places the
 * hero with EnterAt, usually starts a walk with TapCard, lets the game run with Pass or Until, and
 * then reads ZonePlayer.Instance, Tracker and the text on screen. Server state is changed through
 * Stage, so a check on the client's side often has to wait for it to arrive. Walks that must not
 * be disturbed by monsters call Stage.EmptyZone before the tap.
 */
using System.Numerics;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class TrackerTests : QuestGame
{
    const int Thief = 1005;

    /// <summary>
    /// Compares flat coordinates only and ignores height and zone, so a caller that may be in
    /// another zone has to check Player.Zone.Id as well.
    /// </summary>
    static float WayTo(int questId) => Me.Transform.Position.Distance2D(Manager.GetQuestData(questId)!.GetTargetPos());

    [Fact]
    public void A_journey_waits_at_the_gate_for_whoever_has_opened_a_window()
    {
        EnterAt(10022, Village, 165, 101);
        ZonePlayer.Instance.CommandMove(eMoveMethod.AutoLong, new Vector3(194, 0, 101), auto: false);
        UIManager.Open<WindowPet>();
        Pass(10);
        // The window must still be open after the wait; otherwise staying in the village would
        // prove nothing. Hiding it is then enough to finish the journey, without a second command.
        Assert.True(UIManager.Shown<WindowPet>() != null);
        Assert.True(Player.Zone.Id == Village);
        UIManager.Find<WindowPet>()!.Hide();
        Until(() => Stage.IsPlaying && Player.Zone.Id == Meadow, 10);
    }

    [Fact]
    public void A_journey_waits_at_the_gate_until_the_line_is_sent()
    {
        EnterAt(10022, Village, 165, 101);
        ZonePlayer.Instance.CommandMove(eMoveMethod.AutoLong, new Vector3(194, 0, 101), auto: false);
        // The first Enter opens the chat line and the second sends it. Between the two the journey
        // has to hold, and Assert.Single shows that the text left only once.
        Press(Key.Enter);
        Input.FeedText("on my way");
        Pass(10);
        Assert.Equal(Village, Player.Zone.Id);
        Press(Key.Enter);
        Until(() => Stage.IsPlaying && Player.Zone.Id == Meadow, 10);
        Assert.Equal("on my way", Assert.Single(Sent<CS_Chat>()).chat);
    }

    /// <summary>The path to Hans leads around the hunters' tents, on one side or the other.</summary>
    [Theory]
    [InlineData(21, 155)]
    [InlineData(14, 188)]
    public void Who_is_led_past_a_gate_does_not_go_through_it(int x, int z)
    {
        EnterAt(10144, Forest, x, z, level: 14);
        TapCard(10144);
        // The walk has to end by itself. Had it led through a gate, the zone checked next would no
        // longer be the forest.
        Until(() => !Tracker.IsAutoQuest(), 20);
        Assert.Equal(Forest, Player.Zone.Id);
    }

    [Fact]
    public void A_tap_on_a_quest_in_another_land_offers_the_teleport_and_starts_no_walk()
    {
        EnterAt(10022, Village, 150, 101);
        TapCard(10022);
        Assert.Equal(30, Tracker.GetActiveTeleportCard()!.teleportPrice);
        Pass(1);
        Assert.False(Tracker.IsAutoQuest());
        // The last argument is a tolerance: X may differ from 150 by 1 at most.
        Assert.Equal(150, Me.Transform.Position.X, 1f);
    }

    [Fact]
    public void A_tap_walks_to_the_quest_and_moving_by_hand_ends_the_walk()
    {
        EnterAt(10011, Village, 100, 112);
        TapCard(10011);
        Assert.True(Tracker.IsAutoQuest());
        Assert.Equal(20, Tracker.GetActiveTeleportCard()!.teleportPrice);
        // A key pressed after the tap counts as moving by hand. It ends the walk and withdraws the
        // teleport offer together with it.
        Input.FeedKey(Key.S, down: true);
        Pass(0.5f);
        Input.FeedKey(Key.S, down: false);
        Assert.False(Tracker.IsAutoQuest());
        Assert.Null(Tracker.GetActiveTeleportCard());

        // A second tap starts the walk afresh. It stops near the target, not on it, hence the
        // range up to 6.
        TapCard(10011);
        Until(() => Sees("도착했습니다"));
        Assert.InRange(WayTo(10011), 0, 6);
    }

    [Fact]
    public void A_tap_on_the_run_leads_to_the_quest_also_when_the_key_is_let_go_later()
    {
        EnterAt(10011, Village, 100, 112);
        // Here the key is already down when the card is tapped. The tap has to win, and neither
        // the key still held nor its later release may count as a new move by hand.
        Input.FeedKey(Key.S, down: true);
        Pass(0.5f);
        TapCard(10011);
        Pass(0.5f);
        Input.FeedKey(Key.S, down: false);
        Until(() => Sees("도착했습니다"));
        Assert.InRange(WayTo(10011), 0, 6);
    }

    [Fact]
    public void The_hand_points_at_the_first_quest_of_this_land_that_is_to_be_walked_to()
    {
        const int Shadewood = 3, Bounty = 20061, Talk = 10144;
        EnterAt(Talk, Shadewood, 20, 214, level: 14);
        Stage.GiveQuest(Bounty);
        // The order is pinned first, because the expected pair [false, true] relies on Talk being
        // the first card and Bounty the second. The effect starts later than the cards appear, so
        // it needs a wait of its own.
        Until(() => Tracked is [Talk, Bounty]);
        Until(() => Tracker.FindQuestCards().Exists(static card => card.IsTouchHereEffectPlaying));
        Assert.Equal([false, true], Tracker.FindQuestCards().Select(static card => card.IsTouchHereEffectPlaying));
    }

    [Fact]
    public void Where_no_teleport_leads_none_is_offered_and_the_land_is_named()
    {
        EnterAt(10302, Village, 100, 112, level: 38);
        TapCard(10302);
        Assert.Null(Tracker.GetActiveTeleportCard());
        // The expected name comes from the zone in the quest's own data, by way of the same
        // localization keys, so the check doesn't depend on the wording.
        var land = Localization.Get(ZoneUtil.GetZoneNameKey(Manager.GetQuestData(10302)!.areaData!.zoneId));
        Assert.True(Sees(Localization.Format("Quest_OtherLand", land)));
    }

    [Theory]
    [InlineData(10023, 146)]
    [InlineData(10061, 40)]
    public void The_walk_to_a_guard_does_not_take_the_gate(int questId, float x)
    {
        EnterAt(questId, Village, x, 101);
        // The second round starts from the same spot after a journey, so whatever the first walk
        // left behind is tested too.
        for (var walk = 0; walk < 2; walk++)
        {
            TapCard(questId);
            Until(() => Sees("도착했습니다"));
            // Gives a gate time to carry the hero off after the arrival has been announced.
            Pass(3);
            Assert.Equal(Village, Player.Zone.Id);
            Play(Stage.Travel(Village, x, 101));
        }
    }

    [Fact]
    public void The_walk_to_a_hunt_lights_Auto_and_starts_no_fight_at_its_end()
    {
        EnterAt(10022, Meadow, 60, 200);
        Stage.EmptyZone();
        // A battle is already running when the card is tapped. QuestMove has to replace it, and it
        // must not come back once the walk is over.
        ZonePlayer.Instance.StartAutoPlay(eAutoPlayType.BattleAround, Me.Transform.Position);
        TapCard(10022);
        Assert.Equal((eAutoPlayType.QuestMove, true), (ZonePlayer.Instance.GetAutoPlayType(), Sees("Hud_AutoOn")));
        Until(() => Sees("도착했습니다"));
        Pass(2);
        Assert.False(ZonePlayer.Instance.HasAutoPlay());
        Assert.False(Sees("Hud_AutoOn"));
    }

    /// <summary>A dragon that only attacks the hero on the way does not end the walk.</summary>
    [Theory]
    [InlineData(2.5f, 4, 8)]
    [InlineData(8, 0, 1.1f)]
    public void The_walk_ends_before_a_dragon_only_when_it_lies_on_the_goal(float dragonToGoal, float least, float most)
    {
        const int dragon = 1045;
        EnterAt(10022, Meadow, 64, 190, level: 38);
        Stage.EmptyZone();
        TapCard(10022);
        // The goal can be read only after the tap, since it belongs to the auto play that the tap
        // starts.
        var goal = ZonePlayer.Instance.CurAutoPlay.pos;
        var way = goal - Me.Transform.Position;
        // Shortens the offset from hero to goal along the ground. With a goal 40 ahead, 8 puts the
        // dragon 32 ahead of the hero and 2.5 puts it 37.5 ahead.
        way -= way.Flat().Normalized() * dragonToGoal;
        Stage.Spawn(dragon, way.X, way.Z);
        Until(() => Sees("도착했습니다"), 15);
        Assert.False(ZonePlayer.Instance.HasAutoPlay());
        // With the dragon 2.5 from the goal the walk ends 4 to 8 short of it; with the dragon 8
        // away the hero gets within 1.1.
        Assert.InRange(Me.Transform.Position.Distance2D(goal), least, most);
    }

    [Fact]
    public void A_scene_shortly_before_the_goal_does_not_end_the_walk()
    {
        EnterAt(10022, Meadow, 64, 190);
        Stage.EmptyZone();
        TapCard(10022);
        var goal = ZonePlayer.Instance.CurAutoPlay.pos;
        Until(() => Me.Transform.Position.Distance2D(goal) < 4);
        // The lock stands in for a scene. It falls within the last 4 of the way, and the walk must
        // go on without another tap when it is lifted.
        ZonePlayer.SetControlLock(true);
        Pass(3);
        ZonePlayer.SetControlLock(false);
        Until(() => Sees("도착했습니다"), 5);
        Assert.InRange(Me.Transform.Position.Distance2D(goal), 0, 1.1f);
    }

    [Fact]
    public void Two_blows_in_a_row_do_not_end_the_walk()
    {
        EnterAt(10011, Village, 178, 100);
        TapCard(10011);
        Pass(1);
        for (var blow = 0; blow < 2; blow++)
        {
            Me.Model!.ApplyHitAnimation(1);
            Pass(0.2f);
        }
        var left = WayTo(10011);
        Pass(3);
        // The hero must have come at least 5 nearer: from 60 left, for example, to 55 or less.
        Assert.InRange(WayTo(10011), 0, left - 5);
    }

    [Fact]
    public void Wanted_quests_stand_as_they_were_taken_and_the_others_by_their_numbers()
    {
        EnterAt(10022, Meadow, 20, 200);
        // Both lists are handed over in descending order. The zone quests must keep it, while the
        // daily ones come back ascending.
        Manager.ResetQuests(eQuestCategory.Daily, [30012, 30011]);
        Manager.ResetQuests(eQuestCategory.Zone, [20021, 20011]);
        List<Quest> wanted = [];
        Manager.AddQuestsFromCategory(eQuestCategory.Zone, wanted, filter: null);
        Assert.Equal([20021, 20011, 30011, 30012], wanted.Concat(Manager.DailyQuestList).Select(static quest => quest.questId));
    }

    [Fact]
    public void Who_strikes_back_on_his_way_has_ended_the_walk()
    {
        EnterAt(10022, Meadow, 20, 200, level: 38);
        Stage.EmptyZone();
        TapCard(10022);
        Pass(1);
        var foe = Stage.Spawn(Thief, 2);
        Stage.Run(() => foe.Mind!.AddThreat(Player.Actor, 1));
        // The threat is set on the server, so the test waits until the client's own copy of the
        // foe targets the hero before striking.
        Until(() => ZoneManager.Instance.FindCharacterByZid(foe.Id) is { } shown && shown.TargetCur.Is(Me), 9);
        Press(Key.E);
        Until(() => ZonePlayer.Instance.currentState == ZonePlayer.eState.NormalAttack, 5);
        Assert.Null(Tracker.GetActiveTeleportCard());
        Stage.Run(() => Stage.Server.Fight.Slay(foe, Player.Actor));
        var place = Me.Transform.Position;
        // With the foe dead nothing holds the hero back, so a walk that was only interrupted would
        // resume now and exceed the 3 allowed.
        Pass(5);
        Assert.InRange(Me.Transform.Position.Distance2D(place), 0, 3);
    }

    [Fact]
    public void Auto_has_ended_after_a_lost_connection()
    {
        EnterAt(10022, Meadow, 20, 200, level: 38);
        Stage.EmptyZone();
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
        // Empties the purse so that the first click is refused. After 150 is given, 150 - 20
        // leaves 130 in both rows.
        Stage.Run(() => Goods.Pay(Player, eCurrencyType.Gold, Purse));
        TapCard(10011);
        Click("btn_teleport");
        Assert.True(Sees("UI_GuildBattle_Nomoney"));

        Stage.Give(Gold, 150);
        Click("btn_teleport");
        // The zone is part of the condition because in the meadow row the hero's coordinates match
        // the goal from the start.
        Until(() => Stage.IsPlaying && Player.Zone.Id == Village && WayTo(10011) < 6 && ZonePlayer.Instance.isCanInputcontrol);
        Assert.Equal((130, 130), (Purse, Mine.gold));
    }

    [Fact]
    public void A_step_above_the_heros_level_waits_for_it()
    {
        EnterAt(10022, Meadow, 20, 200, level: 1);
        Stage.EmptyZone();
        TapCard(10022);
        Assert.True(Sees("UI_GuildBattle_Field"));
        Assert.True(Sees("2레벨 필요"));
        // The card must switch from the required level to the hunt's count by itself, without
        // another tap.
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

        // Gives a quest that the hero already has, which replaces its record. The card must count
        // the kill on the new record and show (1/6).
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
        // Compares the whole list, so a card made a second time on returning to the tab would fail
        // here.
        Assert.Equal([10022, 20021], Tracked);
    }
}
