/*
 * Enters the village, goes into a dungeon with GoInto and follows the run through the states of
 * ColosseumManager, which serves both kinds. The player waits in a room until ReadyDoorOpen and
 * BattleStart have passed, is teleported into the arena, and fights waves from WaveStart on, with
 * WaitNextWave between them, up to a result. Stage and Player act on the server, while State, Sees
 * and UIManager show the client, so tests await a state before they step in. One test skips the
 * run and feeds notices straight to the client.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Plays the colosseum and the solo dungeon: entry, waves, reconnects and prizes.</summary>
public sealed class ColosseumTests : DungeonGame
{
    /// <summary>
    /// The client's view of the run, which follows the SC_ZoneColosseumNotify packets and can lag
    /// behind the server.
    /// </summary>
    static ColosseumManager.eColosseumState State => ColosseumManager.instance.CurrentState;

    [Fact]
    public void The_colosseum_admits_a_player_only_while_open_and_only_once()
    {
        EnterVillage();
        Talk(Warden);
        Click("btn_enter");
        Assert.Equal(Text("Colosseum_TimeCheck_Msg"), ToastMessage);

        // 125 s are 2 minutes and 5 seconds; the extra 0.9 s gives the check some slack.
        Stage.StartEvent(ColosseumOpens, 125.9f);
        Assert.True(Sees("02:05"));
        Click("WidgetColosseum/btn_Close");
        Click("WidgetColosseum/btn_Open");
        Play(Stage.Travel(Meadow));
        Click("btn_MoveToNpc");
        // Waits for the journey to begin before waiting for its end. The button has to bring the
        // player from another zone to within 4 of the warden.
        Await(() => !Stage.IsPlaying);
        AwaitZone(Village);
        Assert.True(Player.Actor.DistanceTo(Player.Zone.FindSpawner(142)!.Spawn(Warden)) < 4);

        Talk(Warden);
        Click("btn_enter");
        // Enter does not confirm: the key may be meant for the chat, and the player can enter only once each time the colosseum opens.
        Pass(2);
        Press(Key.Enter);
        Pass(1);
        Assert.Equal(Village, Player.Zone.Id);
        Confirm();
        AwaitZone(Arena);
        Assert.False(UIManager.IsShown<WidgetColosseum>());
        DungeonManager.ZoneForceLeave();
        AwaitZone(Village);
        Pass(1);
        Assert.False(UIManager.IsShown<WidgetColosseum>());
        Talk(Warden);
        Click("btn_enter");
        Assert.Equal(Text("Colosseum_TimeCheck_Msg"), ToastMessage);
        // Bypasses the warden's popup, which has just refused with its own message, to get the
        // answer to a second entry itself.
        ColosseumManager.instance.EnterToColosseum();
        AwaitToast("Result_CanNotReEnterColosseum");
    }

    [Fact]
    public void The_warden_shows_the_next_opening_time_even_while_the_colosseum_is_open()
    {
        // Sets the clock to 14:42 on the next day, as 0.7 h are 42 minutes. That is 3 minutes
        // before the opening at 14:45; the 0.1 h below lead to 14:48, when 15:45 is next.
        Servers.Clock.Advance(Servers.Clock.LocalNow.Date.AddHours(24 + 14.7) - Servers.Clock.LocalNow);
        EnterVillage();
        Talk(Warden);
        Assert.True(Sees(Text("Colosseum_OpenTimeText", 14, 45)));
        Click("PopupColosseumEnter/btn_close");
        Stage.PassHours(0.1f);
        Talk(Warden);
        Assert.True(Sees(Text("Colosseum_OpenTimeText", 15, 45)));
    }

    [Fact]
    public void The_HUD_buttons_for_the_colosseum_and_raids_do_not_overlap()
    {
        const int raidOpens = 41;
        EnterVillage();
        Stage.FoundGuild("Hunters", 3);
        Stage.OpenGuildRaid(GuildHunt);
        Stage.StartEvent(ColosseumOpens);
        Stage.StartEvent(raidOpens);
        Await(() => UIManager.IsShown<WidgetColosseum>() && UIManager.IsShown<WidgetHudWorldRaid>() && UIManager.IsShown<WidgetHudRaid>());
        // Gives the layout two frames to place the widgets before their areas are measured.
        Frames(2);
        var plate = AreaOf(UIManager.Find<WidgetColosseum>()!.GetUIEventObject<Engine.Widget>("obj_Open")!);
        Assert.False(plate.Overlaps(AreaOf(UIManager.Find<WidgetHudWorldRaid>()!.GetUIEventObject<Engine.Widget>("btn_worldboss")!)));
        Assert.False(plate.Overlaps(AreaOf(UIManager.Find<WidgetHudRaid>()!.GetUIEventObject<Engine.Widget>("btn_enter")!)));
    }

    [Fact]
    public void Each_colosseum_opening_is_announced_once_and_its_timer_survives_zone_changes()
    {
        EnterVillage();
        for (var opening = 0; opening < 2; opening++)
        {
            Stage.StartEvent(ColosseumOpens, 600);
            Await(() => Sees("Colosseum_Open_Msg"), 10);
            Await(() => !Sees("Colosseum_Open_Msg"), 10);
            // Passes 72 s of the 600, so the timer must still be shown after the journey.
            Stage.PassHours(0.02f);
            Play(Stage.Travel(opening == 0 ? Meadow : Village));
            // Looks for 10 s after the zone change, since a repeated announcement could come late.
            for (var i = 0; i < 50; i++)
            {
                Pass(0.2f);
                Assert.False(Sees("Colosseum_Open_Msg"));
            }
            Assert.True(UIManager.IsShown<WidgetColosseum>());
            // Ends the event so that the next round is a new opening, which must be announced
            // again.
            Stage.Run(() => Stage.Server.Schedule.End(ColosseumOpens));
            Pass(2);
        }
    }

    [Theory]
    [InlineData(Kind.Colosseum, "Colosseum_OffPopupTitle")]
    [InlineData(Kind.Solo, "EventSoloDungeon_OffPopupTitle")]
    public void The_colosseum_and_solo_dungeon_offer_to_leave_at_any_time(Kind kind, string question)
    {
        EnterVillage(60);
        GoInto(kind);
        Click("btn_exitdungeon");
        Assert.True(Sees(question));
        PressBack();
        Assert.False(Sees(question));

        Await(() => State == ColosseumManager.eColosseumState.WaveStart, 60);
        // Back could otherwise act on the wave popup instead of asking whether to leave.
        Await(() => !UIManager.IsShown<PopupColosseumWaveAlarm>());
        PressBack();
        Assert.True(Sees(question));
        // Time runs out while the question is still open, and the defeat must show all the same.
        Stage.TimeLeft(0.5f);
        Await(() => Sees("Colosseum_Defeat"));
    }

    [Fact]
    public void The_colosseum_teleports_waiting_players_into_the_arena_and_announces_each_wave()
    {
        EnterVillage(60);
        GoInto(Kind.Colosseum);
        Assert.True(UIManager.IsShown<WidgetColosseumWaitng>());
        // WayLength gives null when there is no path: the closed door separates the waiting room
        // from the arena. Once it opens, a path must exist.
        Assert.Null(Player.Zone.Ground.WayLength(Player.Actor.Position, new(60, 0, 50), 1));
        Await(() => State == ColosseumManager.eColosseumState.ReadyDoorOpen);
        Assert.NotNull(Player.Zone.Ground.WayLength(Player.Actor.Position, new(60, 0, 50), 1));
        Await(() => UIManager.IsShown<WidgetColosseumWaitngTeleport>() && UIManager.IsShown<WidgetHudTime>());
        Assert.False(AreaOf<WidgetColosseumWaitngTeleport>().Overlaps(AreaOf<WidgetHudTime>()));
        // The test never walks the player, so leaving the waiting room is due to the teleport.
        Await(() => !ColosseumManager.IsUserInWatingRoom());
        Await(() => Sees(Text("Colosseum_WaveInfoTitle", 1)) && UIManager.IsShown<PopupColosseumWaveAlarm>());
        Assert.False(ColosseumManager.IsUserInWatingRoom());

        // Defeats a single monster, after which the counter must read 3. Without a number, Defeat
        // finishes the wave.
        Play(Stage.Defeat(1));
        Assert.True(Sees(Text("Colosseum_MonsterNoInfo", 3)));
        Play(Stage.Defeat());
        Assert.True(Sees(Text("Colosseum_WaveSuccessInfoTitle", 1)));
        // Awaits the countdown from 5 to 1 in order, so a skipped second fails the test.
        for (var count = 5; count > 0; count--)
            AwaitToast("Colosseum_NextWaveTimeInfo_Msg", count);
        Play(Stage.Defeat());
        Play(Stage.Defeat());
        Assert.True(Sees("Colosseum_Victory"));
        // One of each prize for a run with all waves fought. Item 1201 is missing when a run is
        // ended as won without its waves, as the reconnect test below shows.
        Assert.Equal((1, 1), (Bags.GetBackpackItemCount(1201), Bags.GetBackpackItemCount(1601)));
    }

    [Theory]
    [InlineData(Kind.Colosseum)]
    [InlineData(Kind.Solo)]
    public void Auto_play_started_in_the_waiting_room_fights_in_the_arena(Kind kind)
    {
        EnterVillage(60);
        GoInto(kind);
        Click("btn_autoplay");
        Await(() => !ColosseumManager.IsUserInWatingRoom(), 60);
        // The test itself defeats nothing, so the cleared wave proves that auto play went on
        // fighting after the teleport.
        Await(() => Sees(Text("Colosseum_WaveSuccessInfoTitle", 1)), 60);
    }

    [Fact]
    public void An_emergency_escape_ends_auto_play_in_the_solo_dungeon()
    {
        EnterVillage(60);
        GoInto(Kind.Solo);
        Click("btn_autoplay");
        // Without this check the test would also pass if auto play had never started.
        Assert.True(ZonePlayer.Instance.HasAutoPlay());
        ZonePacketHandler.SendEmergencyEscape();
        Await(() => !ZonePlayer.Instance.HasAutoPlay(), 3);
    }

    [Theory]
    [InlineData(Kind.Colosseum)]
    [InlineData(Kind.Solo)]
    public void Skill_cooldowns_and_effects_are_reset_before_the_first_wave(Kind kind)
    {
        const int Rage = 108, RageCategory = 10801;
        EnterVillage(60);
        GoInto(kind);
        Await(() => State == ColosseumManager.eColosseumState.ReadyDoorOpen, 60);
        // Cast before the battle, so that both a cooldown and an effect exist for the reset to
        // clear.
        Play(Stage.Cast(Rage));
        Await(() => State == ColosseumManager.eColosseumState.BattleStart, 30);
        Assert.True(SkillManager.instance.IsCoolTimeEndSec(eSkillSlot.Ultimate));
        Assert.False(IsInRage());
        // A second cast shows that the skill can be used again at once, and that IsInRage does
        // detect the effect that was absent a moment ago.
        Play(Stage.Cast(Rage));
        Pass(1);
        Assert.True(IsInRage());

        // Reads the effects of the server's actor, by category and not by skill id.
        bool IsInRage() => Player.Actor.Ai.MakeCharStatusEffectList().Exists(static effect => effect.GetCategoryId() == RageCategory);
    }

    [Theory]
    [InlineData(Kind.Solo, 0)]
    [InlineData(Kind.Solo, 8)]
    [InlineData(Kind.Colosseum, 8)]
    public void A_player_who_reconnects_is_still_teleported_into_the_arena(Kind kind, float away)
    {
        EnterVillage(60);
        GoInto(kind);
        Await(() => State == ColosseumManager.eColosseumState.BattleStart, 60);
        CutLine(away);
        // After the reconnect the player is still in the waiting room, so the teleport is yet to
        // come and must not be lost with the old connection.
        Assert.True(ColosseumManager.IsUserInWatingRoom());
        Await(() => !ColosseumManager.IsUserInWatingRoom(), 6);
    }

    [Theory]
    [InlineData(ColosseumManager.eColosseumState.WaveStart)]
    [InlineData(ColosseumManager.eColosseumState.WaitNextWave)]
    public void An_emergency_escape_during_a_colosseum_wave_stays_in_the_arena(ColosseumManager.eColosseumState escapesIn)
    {
        EnterVillage(60);
        GoInto(Kind.Colosseum);
        Await(() => State == ColosseumManager.eColosseumState.WaveStart, 90);
        // WaitNextWave is reached only by clearing the first wave.
        if (escapesIn != ColosseumManager.eColosseumState.WaveStart)
            Play(Stage.Defeat());
        Await(() => State == escapesIn);
        // Puts the server's actor at the zone's spawner place first; after the escape the client
        // must still find itself outside the waiting room.
        Stage.Run(() => Player.Actor.Put(LocalServer.Place.AtSpawner(Player.Zone.Id).Position, 0));
        ZonePacketHandler.SendEmergencyEscape();
        Pass(3);
        Assert.False(ColosseumManager.IsUserInWatingRoom());
    }

    [Theory]
    [InlineData(ColosseumManager.eColosseumState.BattleStart, 0)]
    [InlineData(ColosseumManager.eColosseumState.WaveStart, 0)]
    [InlineData(ColosseumManager.eColosseumState.WaveStart, 5)]
    public void Monsters_approach_a_player_who_reconnects_in_the_solo_dungeon(ColosseumManager.eColosseumState cutIn, float fought)
    {
        EnterVillage(60);
        GoInto(Kind.Solo);
        Await(() => State == cutIn, 60);
        Pass(fought);
        CutLine(away: 20);
        // The test gives no input after the cut, so it waits for the monsters to close the
        // distance to under 4.
        Await(() => Player.Zone.Actors.Exists(actor => actor.Ai.IsMonster() && actor.DistanceTo(Player.Actor) < 4), 12);
    }

    [Fact]
    public void A_player_who_reconnects_after_the_victory_gets_the_prize()
    {
        EnterVillage(60);
        GoInto(Kind.Colosseum);
        // Kept from before the cut, so that the run can be ended on the server while the client is
        // offline.
        var run = Player.Zone.Instance!;
        Stage.CutConnection();
        Until(() => IsBoxShown);
        Stage.Run(() => run.End(isWon: true));
        Click("btn_ok2");
        Await(() => Sees("Colosseum_Victory"));
        // The victory alone pays item 1601. No wave was cleared, so there is no 1201.
        Assert.Equal((0, 1), (Bags.GetBackpackItemCount(1201), Bags.GetBackpackItemCount(1601)));
    }

    /// <summary>
    /// Takes the first sprite inside the window as its area, so the window must be open and contain
    /// one.
    /// </summary>
    static Engine.Rect AreaOf<T>() where T : UIBase => AreaOf(UIManager.Find<T>()!.Object.GetInChildren<Engine.Sprite>()!);

    [Fact]
    public void Colosseum_notices_reset_the_timer_and_reward_but_not_a_final_result()
    {
        Enter(new Hero { At = new(178, 100) });
        Tell(eZoneState.ColosseumEnter, 0);
        Tell(eZoneState.ColosseumReady, 0);
        // A second entry notice must restart the countdown at 30 s, which shows as 29 soon after.
        Tell(eZoneState.ColosseumEnter, 0);
        Assert.True(Sees(Text("Colosseum_EntryTimePopupDesc", 29)));

        Tell(eZoneState.ColosseumStart, eZoneColosseumSubState.WaveClear, new ItemIdCountPair(Potion, 2));
        var banner = UIManager.Find<PopupColosseumWaveAlarmComplete>()!;
        Assert.True(banner.GetVisible("obj_reward_slot"));
        Tell(eZoneState.ColosseumStart, eZoneColosseumSubState.WaveStart);
        // Carries no reward, so the slot filled by the previous wave must be hidden again.
        Tell(eZoneState.ColosseumStart, eZoneColosseumSubState.WaveClear);
        Assert.False(banner.GetVisible("obj_reward_slot"));

        Tell(eZoneState.ColosseumClear, eZoneColosseumSubState.StageFail);
        // A wave notice that arrives after the failure must not replace the final result.
        Tell(eZoneState.ColosseumStart, eZoneColosseumSubState.WavePlaying);
        Assert.Equal(ColosseumManager.eColosseumState.ResultFail, State);
        Assert.True(Sees(Text("UIRemainingSec", 9)));

        // Sends each notice with the same wave and 30 s left; leaving out the rewards sends an
        // empty list.
        void Tell(eZoneState state, eZoneColosseumSubState subState, params List<ItemIdCountPair> rewards) =>
            Receive(new SC_ZoneColosseumNotify { colosseumState = state, subState = subState, waveCount = 2, remainTimeSec = 30, rewardItemCountPairList = rewards });
    }

    [Theory]
    [InlineData(12, 7)]
    [InlineData(40, 36)]
    public void Monsters_in_the_solo_dungeon_scale_with_the_players_level(short level, int least)
    {
        EnterVillage(level);
        GoInto(Kind.Solo);
        // Monsters have to appear first, because Min throws on an empty sequence. The lowest level
        // lies 5 below a player of level 12, but 4 below one of level 40.
        Await(() => Player.Zone.Actors.Exists(actor => actor.Ai.IsMonster()), 60);
        Assert.Equal(least, Player.Zone.Actors.Where(actor => actor.Ai.IsMonster()).Min(actor => actor.Ai.level));
    }

    /// <summary>
    /// Each case breaks one rule only: the party has a ticket, and the player without a ticket is
    /// alone.
    /// </summary>
    [Theory]
    [InlineData(true, 1, "EventSoloDungeon_NoParty_Msg")]
    [InlineData(false, 0, "EventSoloDungeon_EnterCount_Msg")]
    public void The_solo_dungeon_rejects_parties_and_players_without_a_ticket(bool hasParty, short tickets, string refusal)
    {
        EnterVillage();
        Stage.SetTickets(tickets);
        if (hasParty)
            FoundParty();
        Talk(TrialMaster);
        Assert.True(Sees("Zone_17"));
        Click("btn_enter");
        Assert.Equal(Text(refusal), ToastMessage);

        // Asks for entry without the popup, so the refusal must not depend on its button.
        ColosseumManager.instance.EnterToSoloDungeon();
        Pass(1);
        Assert.True(IsIn(Village));
    }
}
