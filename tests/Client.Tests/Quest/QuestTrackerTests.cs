/*
 * Plays the client's quest tracker: the cards, the automatic walks they start, and the teleport
 * they offer. Most tests enter a zone with one quest, tap its card, and let time pass until the
 * arrival message appears or auto play ends. They then compare the hero's position, zone or auto
 * play state with what the tap should have led to. Stage changes the server's side, such as
 * monsters, gold and level, while ZonePlayer, Tracker and UIManager show what the client made of
 * it.
 */
using System.Numerics;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class QuestTrackerTests : QuestGame
{
    const int Thief = 1005;

    /// <summary>
    /// Distance on the ground from the hero to the quest's target, ignoring height. It is measured
    /// anew at each call, so two calls show how far he has walked in between.
    /// </summary>
    static float WayTo(int questId) => Me.Transform.Position.Distance2D(Manager.GetQuestData(questId)!.GetTargetPos());

    [Fact]
    public void An_automatic_walk_waits_at_a_gate_while_a_window_is_open()
    {
        EnterAt(10022, Village, 165, 101);
        // The walk leads straight along X from 165 to 194, and the gate to the meadow lies on this
        // line. The window opens only after the walk has begun, so it must hold up a walk under
        // way.
        ZonePlayer.Instance.CommandMove(eMoveMethod.AutoLong, new Vector3(194, 0, 101), auto: false);
        UIManager.Open<WindowPet>();
        Pass(10);
        Assert.True(UIManager.Shown<WindowPet>() != null);
        Assert.True(Player.Zone.Id == Village);
        UIManager.Find<WindowPet>()!.Hide();
        // Closing the window is enough to let the hero through; no new command is given.
        Until(() => Stage.IsPlaying && Player.Zone.Id == Meadow, 10);
    }

    [Fact]
    public void An_automatic_walk_waits_at_a_gate_while_the_player_types_in_the_chat()
    {
        EnterAt(10022, Village, 165, 101);
        ZonePlayer.Instance.CommandMove(eMoveMethod.AutoLong, new Vector3(194, 0, 101), auto: false);
        // The first Enter opens the chat for typing and the second one, below, sends the text and
        // releases the walk.
        Press(Key.Enter);
        Input.FeedText("on my way");
        Pass(10);
        Assert.Equal(Village, Player.Zone.Id);
        Press(Key.Enter);
        Until(() => Stage.IsPlaying && Player.Zone.Id == Meadow, 10);
        Assert.Equal("on my way", Assert.Single(Sent<CS_Chat>()).chat);
    }

    /// <summary>The path from each start position to Hans, the quest's goal, leads around the hunters' tents, on one side or the other.</summary>
    [Theory]
    [InlineData(21, 155)]
    [InlineData(14, 188)]
    public void A_quest_walk_past_a_gate_does_not_go_through_it(int x, int z)
    {
        EnterAt(10144, Forest, x, z, level: 14);
        TapCard(10144);
        // The walk may end in any way here; only the zone counts, since a path through the gate
        // would have changed it.
        Until(() => !Tracker.IsAutoQuest(), 20);
        Assert.Equal(Forest, Player.Zone.Id);
    }

    [Fact]
    public void A_tap_on_a_quest_card_of_another_zone_offers_a_teleport_but_no_walk()
    {
        EnterAt(10022, Village, 150, 101);
        TapCard(10022);
        // The active teleport card exists only while a teleport is on offer, so this call also
        // proves the offer.
        Assert.Equal(30, Tracker.GetActiveTeleportCard()!.teleportPrice);
        Pass(1);
        Assert.False(Tracker.IsAutoQuest());
        // The hero may be off by at most 1 from his start at X 150, which rules out a walk towards
        // the gate.
        Assert.Equal(150, Me.Transform.Position.X, 1f);
    }

    [Fact]
    public void A_tap_on_a_quest_card_starts_a_walk_that_movement_keys_end()
    {
        EnterAt(10011, Village, 100, 112);
        TapCard(10011);
        Assert.True(Tracker.IsAutoQuest());
        Assert.Equal(20, Tracker.GetActiveTeleportCard()!.teleportPrice);
        Input.FeedKey(Key.S, down: true);
        Pass(0.5f);
        Input.FeedKey(Key.S, down: false);
        // Walk and teleport offer end together: a movement key pressed after the tap cancels both.
        Assert.False(Tracker.IsAutoQuest());
        Assert.Null(Tracker.GetActiveTeleportCard());

        TapCard(10011);
        // The Korean text says that the hero has arrived. The tests of this class take it as the
        // sign that a walk has reached its end.
        Until(() => Sees("도착했습니다"));
        Assert.InRange(WayTo(10011), 0, 6);
    }

    [Theory]
    [InlineData(10232)]
    [InlineData(40031)]
    public void A_tap_on_a_quest_card_points_at_the_tablets_nearby(int questId)
    {
        EnterAt(questId, Tombs, 120, 166, level: 42);
        TapCard(questId);
        AssertToast("UI_GuildBattle_QuestMap", Localization.Get(Manager.GetQuestData(questId)!.completeDesc)!);
    }

    [Fact]
    public void A_quest_card_starts_a_walk_even_while_a_movement_key_is_held()
    {
        EnterAt(10011, Village, 100, 112);
        // Here the key goes down before the tap and stays down for a while after it. Only a key
        // pressed during a walk ends it, so this walk must survive.
        Input.FeedKey(Key.S, down: true);
        Pass(0.5f);
        TapCard(10011);
        Pass(0.5f);
        Input.FeedKey(Key.S, down: false);
        Until(() => Sees("도착했습니다"));
        Assert.InRange(WayTo(10011), 0, 6);
    }

    [Fact]
    public void The_pointing_hand_marks_the_first_quest_that_needs_a_walk_within_the_zone()
    {
        const int Shadewood = 3, Bounty = 20061, Talk = 10144;
        EnterAt(Talk, Shadewood, 20, 214, level: 14);
        Stage.GiveQuest(Bounty);
        Until(() => Tracked is [Talk, Bounty]);
        // The hand can appear later than the cards, so the test waits for one on any card first.
        // The comparison below then shows that it is on the second card and that the first has
        // none.
        Until(() => Tracker.FindQuestCards().Exists(static card => card.IsTouchHereEffectPlaying));
        Assert.Equal([false, true], Tracker.FindQuestCards().Select(static card => card.IsTouchHereEffectPlaying));
    }

    [Fact]
    public void A_quest_without_a_teleport_shows_the_name_of_its_zone()
    {
        EnterAt(10302, Village, 100, 112, level: 38);
        TapCard(10302);
        Assert.Null(Tracker.GetActiveTeleportCard());
        // The expected name comes from the quest's own area, so the test keeps working if the
        // quest moves to another zone that has no teleport.
        var land = Localization.Get(ZoneUtil.GetZoneNameKey(Manager.GetQuestData(10302)!.areaData!.zoneId));
        Assert.True(Sees(Localization.Format("Quest_OtherLand", land)));
    }

    [Theory]
    [InlineData(10023, 146)]
    [InlineData(10061, 40)]
    public void A_quest_walk_to_a_guard_does_not_go_through_the_gate(int questId, float x)
    {
        EnterAt(questId, Village, x, 101);
        // The second round repeats the walk after a journey back to the start, so state left over
        // from the first walk would show.
        for (var walk = 0; walk < 2; walk++)
        {
            TapCard(questId);
            Until(() => Sees("도착했습니다"));
            // Waits on after the arrival, since the hero could still slip into the gate next to
            // the guard.
            Pass(3);
            Assert.Equal(Village, Player.Zone.Id);
            Play(Stage.Travel(Village, x, 101));
        }
    }

    [Fact]
    public void A_quest_walk_to_monsters_lights_the_auto_play_button_and_starts_no_fight()
    {
        EnterAt(10022, Meadow, 60, 200);
        Stage.EmptyZone();
        // Starts a fighting mode first, so the tap has to replace it with QuestMove and not merely
        // start from idle.
        ZonePlayer.Instance.StartAutoPlay(eAutoPlayType.BattleAround, Me.Transform.Position);
        TapCard(10022);
        Assert.Equal((eAutoPlayType.QuestMove, true), (ZonePlayer.Instance.GetAutoPlayType(), Sees("Hud_AutoOn")));
        Until(() => Sees("도착했습니다"));
        // Leaves time for the earlier fighting mode to come back, which would show as auto play
        // still running.
        Pass(2);
        Assert.False(ZonePlayer.Instance.HasAutoPlay());
        Assert.False(Sees("Hud_AutoOn"));
    }

    /// <summary>The dragon's distance from the destination, then the hero's minimum and maximum distance at the end. Dragons on the way do not end the walk.</summary>
    [Theory]
    [InlineData(2.5f, 4, 8)]
    [InlineData(8, 0, 1.1f)]
    public void A_quest_walk_stops_before_a_dragon_only_if_it_is_at_the_destination(float dragonToGoal, float least, float most)
    {
        const int dragon = 1045;
        EnterAt(10022, Meadow, 64, 190, level: 38);
        Stage.EmptyZone();
        TapCard(10022);
        // The goal is read from the running auto play, after the tap, because the walk picks its
        // own point near the target.
        var goal = ZonePlayer.Instance.CurAutoPlay.pos;
        var way = goal - Me.Transform.Position;
        // Shortens the way from hero to goal by the wanted gap, as Spawn takes offsets from the
        // hero. With a goal 20 away and a gap of 2.5, the dragon stands 17.5 ahead of him on the
        // straight line.
        way -= way.Flat().Normalized() * dragonToGoal;
        Stage.Spawn(dragon, way.X, way.Z);
        Until(() => Sees("도착했습니다"), 15);
        Assert.False(ZonePlayer.Instance.HasAutoPlay());
        // With the dragon 2.5 from the goal the hero halts 4 to 8 short of it. With the dragon at
        // 8 he passes it and comes within 1.1.
        Assert.InRange(Me.Transform.Position.Distance2D(goal), least, most);
    }

    [Fact]
    public void A_cutscene_shortly_before_the_destination_does_not_end_a_quest_walk()
    {
        EnterAt(10022, Meadow, 64, 190);
        Stage.EmptyZone();
        TapCard(10022);
        var goal = ZonePlayer.Instance.CurAutoPlay.pos;
        Until(() => Me.Transform.Position.Distance2D(goal) < 4);
        // Locks the controls as a cutscene does, when less than 4 of the way is left. The walk
        // must pause and then finish by itself.
        ZonePlayer.SetControlLock(true);
        Pass(3);
        ZonePlayer.SetControlLock(false);
        Until(() => Sees("도착했습니다"), 5);
        Assert.InRange(Me.Transform.Position.Distance2D(goal), 0, 1.1f);
    }

    [Fact]
    public void Two_hits_in_a_row_do_not_end_a_quest_walk()
    {
        EnterAt(10011, Village, 178, 100);
        TapCard(10011);
        Pass(1);
        for (var blow = 0; blow < 2; blow++)
        {
            // Plays only the hit animation on the client, so no attacker is there to start a
            // fight. The second blow comes while the effects of the first may still last.
            Me.Model!.ApplyHitAnimation(1);
            Pass(0.2f);
        }
        var left = WayTo(10011);
        Pass(3);
        // He must have come at least 5 closer: with 40 left after the blows, at most 35 may
        // remain.
        Assert.InRange(WayTo(10011), 0, left - 5);
    }

    [Fact]
    public void Wanted_quests_are_listed_in_the_order_of_acceptance_and_daily_quests_by_id()
    {
        EnterAt(10022, Meadow, 20, 200);
        // Both lists are given in falling order, so the result tells sorting from keeping: daily
        // quests come out as 30011, 30012, while zone quests stay 20021, 20011.
        Manager.ResetQuests(eQuestCategory.Daily, [30012, 30011]);
        Manager.ResetQuests(eQuestCategory.Zone, [20021, 20011]);
        List<Quest> wanted = [];
        Manager.AddQuestsFromCategory(eQuestCategory.Zone, wanted, filter: null);
        Assert.Equal([20021, 20011, 30011, 30012], wanted.Concat(Manager.DailyQuestList).Select(static quest => quest.questId));
    }

    [Fact]
    public void An_attack_by_the_hero_ends_a_quest_walk()
    {
        EnterAt(10022, Meadow, 20, 200, level: 38);
        Stage.EmptyZone();
        TapCard(10022);
        Pass(1);
        var foe = Stage.Spawn(Thief, 2);
        Stage.Run(() => foe.Mind!.AddThreat(Player.Actor, 1));
        // The threat is set on the server, so the test waits until the client shows the thief
        // targeting the hero before it attacks.
        Until(() => ZoneManager.Instance.FindCharacterByZid(foe.Id) is { } shown && shown.TargetCur.Is(Me), 9);
        Press(Key.E);
        Until(() => ZonePlayer.Instance.currentState == ZonePlayer.eState.NormalAttack, 5);
        Assert.Null(Tracker.GetActiveTeleportCard());
        // Kills the thief so that no fight can move the hero. If he then strays more than 3 from
        // this place, the walk has resumed.
        Stage.Run(() => Stage.Server.Fight.Slay(foe, Player.Actor));
        var place = Me.Transform.Position;
        Pass(5);
        Assert.InRange(Me.Transform.Position.Distance2D(place), 0, 3);
    }

    [Fact]
    public void A_lost_connection_ends_auto_play()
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
    [InlineData(Meadow, 100, 130)] // At the coordinates of the elder, the quest's goal, but in another zone: the teleport must still work.
    public void A_quest_teleport_costs_its_price_and_the_hero_can_move_afterwards(int zoneId, float x, float z)
    {
        EnterAt(10011, zoneId, x, z);
        if (zoneId == Meadow)
            Stage.EmptyZone();
        // Empties the purse, so the first click on the teleport has to fail for lack of gold.
        Stage.Run(() => Goods.Pay(Player, eCurrencyType.Gold, Purse));
        TapCard(10011);
        Click("btn_teleport");
        Assert.True(Sees("UI_GuildBattle_Nomoney"));

        Stage.Give(Gold, 150);
        Click("btn_teleport");
        // Waits for the zone, for the place near the elder and for the controls to be free again,
        // since a hero who arrives locked could not move.
        Until(() => Stage.IsPlaying && Player.Zone.Id == Village && WayTo(10011) < 6 && ZonePlayer.Instance.isCanInputcontrol);
        // 150 gold less the price of 20 leaves 130, both on the server and in the client's copy.
        // The failed first click must have cost nothing.
        Assert.Equal((130, 130), (Purse, Mine.gold));
    }

    [Fact]
    public void A_quest_above_the_heros_level_starts_when_he_reaches_it()
    {
        EnterAt(10022, Meadow, 20, 200, level: 1);
        Stage.EmptyZone();
        TapCard(10022);
        Assert.True(Sees("UI_GuildBattle_Field"));
        // The Korean text says that level 2 is needed.
        Assert.True(Sees("2레벨 필요"));
        Stage.Level(2);
        // The counter replaces the level notice without another tap on the card.
        Until(() => Sees("(0/6)"));
    }

    [Fact]
    public void Quest_cards_show_changes_made_while_the_tracker_was_hidden()
    {
        EnterAt(10022, Meadow, 20, 200);
        Stage.EmptyZone();
        Tracker.Hide();
        // The quest arrives while the tracker is hidden, and the frames let that change go by
        // unseen. Show must therefore catch up by itself.
        Stage.GiveQuest(20021);
        Frames(6);
        Tracker.Show();
        Until(() => Tracked is [10022, 20021]);

        Stage.GiveQuest(10022);
        Frames(6);
        // One kill must show as 1 of 6 on the first card, although its quest was given anew just
        // before.
        Stage.Hunt(Slime);
        Frames(3);
        Assert.StartsWith("(1/6)", Tracker.FindFirstQuestCard()!.GetLabel("lbl_questunit"));
    }

    [Fact]
    public void A_quest_added_while_the_party_tab_is_open_gets_only_one_card()
    {
        EnterAt(10022, Meadow, 20, 200);
        Until(() => Tracked is [10022]);
        Click("WidgetHudQuest/btn_party");
        Stage.GiveQuest(20021);
        Frames(6);
        Click("WidgetHudQuest/btn_quest");
        // Tracked is compared at once, without waiting. A card made once on arrival and again on
        // the tab change would give three entries.
        Assert.Equal([10022, 20021], Tracked);
    }
}
