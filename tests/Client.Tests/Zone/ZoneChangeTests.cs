/*
 * Sends the hero between zones and the lobby on a local server and checks what the player has at
 * the end: position, model, windows, controls or a message box. Journeys start either by a request
 * of the client or by a command run on the server. Failures are produced at the connection, which
 * can be cut, made deaf from a certain request on, or given a reply the server never sent. After a
 * failure the test presses the offered button and waits for the zone, the lobby or a restart.
 * Objects such as the hero may be replaced on the way, so values needed later are saved first.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests how the hero enters and leaves zones, also if the connection is lost on the way.</summary>
public sealed class ZoneChangeTests : ZoneGame
{
    [Fact]
    public void The_back_key_does_not_end_the_game_between_two_scenes()
    {
        Enter(new Hero());
        SceneLoader.Instance.LoadScene(eSceneType.LobbyCreate, 0);
        // Presses the key again and again for as long as the change of scene takes, with an upper
        // bound of 200 turns if the window never opens.
        for (var frame = 0; frame < 200 && Scenes.Find<WindowLobbyCreate>() == null; frame++)
            PressBack();
        Assert.False(FrameLoop.IsQuitting);
    }

    [Fact]
    public void The_hero_is_at_his_last_position_after_a_new_login()
    {
        Enter(new Hero { Name = "Alice", Level = 12 });
        Assert.False(IsBoxShown);
        Assert.Equal(("Alice", 12), (Me.GetCharacterAi().GetName(), Me.GetCharacterAi().level));
        Assert.Contains(Zone.ZCCList, other => other.GetCharacterAi().IsNpc() && other.Model != null);

        Play(Stage.Travel(Meadow));
        // Saved before the new login, because Me refers to another object afterwards.
        var place = Me.Transform.Position;
        LogInAnew();
        Assert.Equal(Meadow, SceneLoader.Instance.enterZoneId);
        Assert.InRange(Vector3.Distance(place, Me.Transform.Position), 0, 0.5f);
    }

    [Fact]
    public void The_navmesh_of_the_next_zone_is_read_after_the_first_frame_of_the_loading_screen()
    {
        Enter();
        var ground = (KnownGround)PathFindManager.ThreadOverride!;
        Stage.Run(() => Servers.Game.Travel.To(Player, LocalServer.Place.AtSpawner(Meadow)));
        Until(() => LoadingManager.IsShow);
        // The loading screen is already requested, but the next navmesh is not. One frame later it
        // is, so the screen can be drawn before the reading starts.
        Assert.Equal(Village, ground.ZoneAhead);
        Frames(1);
        Assert.Equal(Meadow, ground.ZoneAhead);
    }

    [Fact]
    public void The_loading_screen_stays_until_the_hero_is_dressed()
    {
        Enter(new Hero { ZoneId = Meadow });
        var hasModel = false;
        // The "|=" keeps the value true when models of other characters are created after the
        // hero's.
        EventManager.Trigger.GetUnitTrigger().onCreateModel += (_, _, isOwn, _) => hasModel |= isOwn;
        ZoneUtil.SendZoneLeave(eZoneChangeType.GoCity);
        Until(() => hasModel);
        // Pauses all loading, so that the weapon's model is missing.
        ResourceManager.Instance.Enabled = false;
        Me.Model!.EquipWeapon(1011100);
        Frames(30);
        Assert.False(SceneLoader.IsEndingUnloadLoadingScene);
        ResourceManager.Instance.Enabled = true;
        Until(() => SceneLoader.IsEndingUnloadLoadingScene);
        Assert.True(Me.Model!.IsComplete);
    }

    [Fact]
    public void The_bag_can_be_opened_while_the_loading_screen_fades_out()
    {
        Enter();
        SetOut(Meadow);
        Until(() => SceneLoader.IsEndingUnloadLoadingScene);
        Click("btn_inventory");
        Assert.True(UIManager.IsShown<PopupInventory>());
        // Checks that the click really fell into the fade-out, and not after the loading screen
        // was gone.
        Assert.True(LoadingManager.IsShow);
    }

    [Fact]
    public void Pending_messages_and_requests_of_one_hero_do_not_reach_the_next()
    {
        Stage.Run(() => Stage.Own(new Hero { Name = "Second", CharacterId = 2 }));
        Enter(new Hero { Name = "First" });
        // Leaves two things pending for the first hero: a message to be shown and, below, a second
        // request to leave.
        Zone.ShowGoldPenaltyMessage(500, -100);
        ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby);
        SceneLoader.ForceSendZoneLeave(eZoneChangeType.GoCity);
        Until(IsInLobby);

        Scenes.Find<LobbyPacketHandler>()!.SendCharacterSelect(Stage.Own(new Hero { Name = "Second" }).Info.id);
        Until(() => Stage.IsPlaying);
        // Leaves time for the old message or request to appear late. Only the one leave to the
        // lobby may have been sent.
        Seconds(4, 0.1f);
        Assert.Equal("Second", Me.GetCharacterAi().GetName());
        Assert.Single(Sent<CS_ZoneLeave>());
        Assert.False(UIManager.IsShown<PopupHudMessageBox2>());
    }

    [Fact]
    public void A_rejected_change_of_zone_unlocks_the_controls_and_sends_the_pending_change()
    {
        const int potion = 1001, defaultLootEffect = 14;
        Enter();
        var ownEffect = DataManager.Instance.GetItemData(potion)!.dropEffect;
        // An item without a drop effect of its own falls back to the default one.
        var lootEffect = ownEffect > 0 ? ownEffect : defaultLootEffect;
        Zone.PlayEffectLootItem(Me, Me.Transform.Position, 1, [new Item { itemId = potion }]);
        Assert.Contains(lootEffect, EffectManager.PlayingIds);
        // Keeps the server from answering, so the test decides when and how the requests are
        // rejected.
        Pipe.IsDeaf = true;
        ZoneUtil.SendZoneLeave(eZoneChangeType.GoCity);
        ZoneUtil.SendZoneLeave(eZoneChangeType.GoCity);
        // The controls are locked from the request until its reply.
        Assert.False(ZonePlayer.Instance.isCanInputcontrol);
        Receive(new SC_ZoneLeave { result = eCommonResult.CannotTeleportDuringBattle });
        Assert.True(ZonePlayer.Instance.isCanInputcontrol);
        // The loot effect must still come to its end after the rejected journey.
        Seconds(3);
        Assert.DoesNotContain(lootEffect, EffectManager.PlayingIds);

        ZoneUtil.SendZoneLeave(eZoneChangeType.GoCity);
        // Both forced changes arrive while the request to the city is unanswered, so they wait.
        // Only the later one is kept and sent once the rejection arrives.
        Receive(new SC_ZoneForceChange { zoneChangeType = eZoneChangeType.BattleFieldEnd });
        Receive(new SC_ZoneForceChange { zoneChangeType = eZoneChangeType.Raid });
        Receive(new SC_ZoneLeave { result = eCommonResult.CannotTeleportDuringBattle });
        // The first pair of calls sent one request, the third call another, and the rejection
        // released the raid. BattleFieldEnd was replaced and never sent.
        Assert.Equal([eZoneChangeType.GoCity, eZoneChangeType.GoCity, eZoneChangeType.Raid], Sent<CS_ZoneLeave>().Select(leave => leave.zoneChangeType));
        Assert.False(ZonePlayer.Instance.isCanInputcontrol);
    }

    [Fact]
    public void A_teleport_within_a_zone_keeps_the_heros_object()
    {
        Enter();
        var before = Me;
        Play(Stage.Travel(Village, 178, 100));
        Seconds(0.3f);
        Assert.Same(before, Me);
        Assert.Equal(178, Me.Transform.Position.X, 0.5f);
        // This request belongs to entering a zone, so its absence shows that the client did not
        // enter again.
        Assert.Empty(Sent<CS_FreeTeleportList>());
        // Characters around the old place must be gone from the list, as only those near the new
        // one remain in range.
        Assert.All(Zone.ZCCList, shown => Assert.InRange(Vector3.Distance(shown.Transform.Position, Me.Transform.Position), 0, 71));
    }

    [Fact]
    public void An_area_trigger_reports_that_the_hero_is_out_after_a_change_of_zone()
    {
        Enter();
        var here = Me.Transform.Position;
        var box = new AreaBox(here - new Vector3(3), here + new Vector3(3));
        List<eAreaTriggerType> answers = [];
        // Serves both as handler of the event and as callback of the second call. Even so, the
        // list must end up with exactly one In and one Out.
        void Answer(TriggerObject trigger, eAreaTriggerType type) => answers.Add(type);
        var area = EventManager.Trigger.GetAreaTrigger(box);
        area.onArea += Answer;
        area.ExecuteTrigger();
        Play(Stage.Travel(Meadow));
        Assert.True(Vector3.Distance(here, Me.Transform.Position) > 5);
        area.ExecuteTrigger(Answer);
        Assert.Equal([eAreaTriggerType.In, eAreaTriggerType.Out], answers);
    }

    [Fact]
    public void The_elevator_leads_to_its_floor_when_the_fare_is_paid()
    {
        const int secondFloor = 2, gold = 1;
        Enter(new Hero { ZoneId = Tombs, Level = 30 });
        var gate = Me.Transform.Position;
        Stage.Spawn(3006);
        // The first attempt is made without gold and has to end in the message about money. The
        // second, after the gift, moves the hero.
        ZonePacketHandler.SendDungeonElevator(secondFloor);
        Frames(3);
        Assert.True(Sees(DataManager.Instance.GetPacketMsgTable((int)eCommonResult.NotEnoughMoney)!.LocalKey!));

        Stage.Give(gold, 500);
        ZonePacketHandler.SendDungeonElevator(secondFloor);
        Until(() => Vector3.Distance(gate, Me.Transform.Position) > 20, 2);
    }

    [Fact]
    public void A_flight_is_refused_without_the_fare_and_ends_on_the_ground()
    {
        const int aroundTheBay = 1, gold = 1;
        Enter(new Hero { At = new Vector2(24, 100) });
        // The same flight is asked for twice: without gold it is refused, with 100 gold it starts.
        Stage.Fly(aroundTheBay);
        Until(() => Sees(DataManager.Instance.GetPacketMsgTable((int)eCommonResult.NotEnoughMoney)!.LocalKey!), 1);

        Stage.Give(gold, 100);
        Stage.Fly(aroundTheBay);
        Until(() => Me.IsFlight && Me.HasRideModel());
        var lean = 0f;
        var view = 0f;
        // Follows the flight for 500 steps of 0.1 seconds, which is 50 seconds, and keeps the
        // largest values seen on the way.
        for (var step = 0; step < 500; step++)
        {
            // The mount is gone after the landing, so the lean is measured only while there is
            // one.
            if (Me.rideModel is { } flyer && flyer != null)
                lean = MathF.Max(lean, MathF.Abs(MathF.IEEERemainder(flyer.Transform.LocalAngles.Z, 360)));
            view = MathF.Max(view, ZoneCameraMain.Instance.mainCam!.FieldOfView);
            Frames(1, 0.1f);
        }
        // The lower bound proves that the mount leans into its turns at all, the upper one that it
        // never tips over.
        Assert.InRange(lean, 5, 45);
        Assert.InRange(view, 60, 70);
        Assert.False(Me.IsFlight);
    }

    [Theory]
    [InlineData(Key.W, true)]
    [InlineData(Key.S, false)]
    [InlineData(Key.D, false)]
    public void Only_the_forward_key_keeps_moving_the_hero_through_a_gate(Key key, bool leadsOn)
    {
        Enter(new Hero { At = new(186, 101) });
        ZonePlayer.Instance.CommandMove(eMoveMethod.Long, new Vector3(194, 0, 101), auto: false);
        // Waits for the moment between two zones, when the server has assigned the new zone but
        // has not yet put the hero into its world. The key is pressed there.
        Until(() => Player is { IsInZone: true, IsInWorld: false });
        Input.FeedKey(key, down: true);
        Arrive();
        var start = Me.GetCharacterAi().position;
        Seconds(1);
        var way = Me.GetCharacterAi().position - start;
        // The camera looks along x, so forward means a growing X. W must carry the hero more than
        // 4 units in a second, while the other keys must not move him at all.
        Assert.True((leadsOn ? way.X > 4 : way.X == 0) && MathF.Abs(way.Z) < 1.5f, $"From {start} he has gone {way}");
        Assert.Equal(90, ZoneCameraMain.Instance.Transform.EulerAngles.Y, 15f);

        Input.FeedKey(key, down: false);
        Frames(3);
        start = Me.GetCharacterAi().position;
        // After the held key is released, S has to work as usual, so ignoring it on arrival must
        // not outlast the arrival.
        Input.FeedKey(Key.S, down: true);
        Seconds(0.5f);
        Input.FeedKey(Key.S, down: false);
        Assert.True(Me.GetCharacterAi().position.X < start.X - 1);
    }

    [Fact]
    public void A_rider_arrives_in_the_next_zone_in_the_saddle()
    {
        const int horse = 1701;
        Enter();
        Stage.Wear(horse);
        Click("btn_ride");
        Until(Me.HasRideModel);
        Play(Stage.Travel(Meadow));
        // The state of riding and the visible mount are checked separately, since one could
        // survive the journey without the other. The same holds after the reconnection below.
        Assert.True(Me.IsRide);
        Assert.True(Me.HasRideModel());
        CutLine();
        Assert.True(Me.IsRide);
        Assert.True(Me.HasRideModel());
    }

    [Fact]
    public void The_chat_tells_of_each_arrival_also_after_a_lost_connection()
    {
        Enter();
        Until(() => Arrivals() == 1);
        CutLine();
        Until(() => Arrivals() == 2);
        Play(Stage.Travel(Meadow));
        Until(() => Arrivals() == 3);

        // A chat list that does not exist yet counts as zero arrivals.
        static int Arrivals() => ChatManager.Instance.GetChatListData(eChatType.System)?.Count(line => line.chat.Contains("들어왔습니다")) ?? 0;
    }

    [Fact]
    public void The_warning_of_the_tombs_appears_after_the_loading_screen()
    {
        Enter(new Hero { ZoneId = Tombs, Level = 30 });
        // Waits for the warning, which appears only after the notice of the first visit's achievement.
        Until(() => Sees("UI_DesertAreaNotice"), 5);
    }

    [Fact]
    public void The_hero_continues_at_his_position_after_a_lost_connection()
    {
        Enter();
        var before = Me;
        var around = Zone.ZCCList.Count;
        Pipe.Cut();
        Click("btn_ok2");
        // Waits until the zone was entered exactly once more and as many characters are around as
        // before the cut.
        Until(() => Sent<CS_ZoneEnter>().Count == 1 && Stage.IsPlaying && Zone.ZCCList.Count == around);
        // Me must belong to the actor the server has now, and not to the one from before the cut.
        Assert.Equal(Player.Actor.Id, Me.GetCharacterAi().zId);
        Assert.InRange(Me.Transform.Position.Distance2D(Player.Actor.Position), 0, 0.5f);
    }

    /// <summary>
    /// The type names the request from which on the server hears nothing, so each row breaks the
    /// entry at a different step. The flag tells whether the hero comes from the lobby or from
    /// another zone.
    /// </summary>
    [Theory]
    [InlineData(typeof(CS_Character_Select), true)]
    [InlineData(typeof(CS_ZoneInfoRequest), true)]
    [InlineData(typeof(CS_ZoneEnter), true)]
    [InlineData(typeof(CS_ZoneMySpawnInfo), true)]
    [InlineData(typeof(CS_ZoneLeave), false)]
    [InlineData(typeof(CS_ZoneInfoRequest), false)]
    [InlineData(typeof(CS_ZoneEnter), false)]
    [InlineData(typeof(CS_ZoneMySpawnInfo), false)]
    [InlineData(typeof(CS_ZoneLoadingFinish), false)]
    [InlineData(typeof(CS_FreeTeleportList), false)]
    public void A_connection_lost_while_a_zone_is_entered_leads_to_the_zone_or_the_lobby(Type lostRequest, bool fromLobby)
    {
        Enter();
        if (fromLobby)
        {
            ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby);
            Until(IsInLobby);
        }
        Pipe.DeafFrom = lostRequest;
        if (fromLobby)
            Click("btn_start");
        else
            Stage.Run(() => Servers.Game.Travel.To(Player, LocalServer.Place.AtSpawner(Meadow)));
        Until(() => Pipe.IsDeaf);
        Pipe.Cut();
        // Hearing is restored only after the cut: the lost request stays lost, but a new
        // connection gets replies.
        Pipe.IsDeaf = false;

        // The boxes differ by the step at which the entry broke. So each turn presses the first of
        // three possible buttons that can be pressed, then waits a second, for at most 30 turns.
        for (var turn = 0; turn < 30 && !HasRecovered(); turn++)
        {
            if (new[] { "box_ok", "btn_ok2", "btn_ok" }.SelectMany(ScreenQuery.Objects).FirstOrDefault(ScreenQuery.CanBePressed) is { } agree)
                Press(agree);
            Seconds(1, 0.05f);
        }
        Assert.True(HasRecovered(), $"On screen: {string.Join(" | ", ScreenQuery.Texts())}");
        if (IsInLobby())
        {
            // The lobby must not enter the zone before btn_start is pressed.
            Seconds(1, 0.05f);
            Click("btn_start");
        }
        // Playing is not enough: the controls have to be free and the server must have spawned the
        // hero.
        Until(() => Stage.IsPlaying && ZonePlayer.Instance.isCanInputcontrol && Player.Actor.IsSpawned);

        // Recovered means connected, with no request holding a lock and no box open, and either in
        // the lobby or in a zone on both client and server.
        bool HasRecovered() => NetworkManager.IsInstall && NetworkManager.Instance is { IsConnected: true, lockPacketCount: 0 } && !IsBoxShown
            && (IsInLobby() || (Stage.IsPlaying && Servers.Game.Players.Any(player => player.IsInZone)));
    }

    [Theory]
    [InlineData(typeof(CS_ZoneMySpawnInfo))]
    [InlineData(typeof(CS_ZoneLoadingFinish))]
    public void A_server_that_stops_replying_while_a_zone_is_entered_leads_to_a_restart(Type lastHeard)
    {
        Enter();
        Pipe.DeafFrom = lastHeard;
        Stage.Run(() => Servers.Game.Travel.To(Player, LocalServer.Place.AtSpawner(Meadow)));
        Until(() => Pipe.IsDeaf);
        // The connection stays open and only falls silent, so it is the wait for a reply that has
        // to run out before the box appears.
        Seconds(32, 0.1f);
        Click("box_confirm");
        Until(() => Scenes.ByName(RestartingScene.SceneName) is not null, 1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_failure_on_the_loading_screen_shows_only_one_message_box(bool hasNearlyArrived)
    {
        Enter();
        Stage.CutConnection();
        Click("btn_ok2");
        if (hasNearlyArrived)
        {
            // In this case the second failure comes late, when the hero's character already
            // exists; in the other case it comes as soon as the loading screen is shown.
            Until(static () => LoadingManager.IsShow && ZonePlayer.OwnCharacter != null);
            Receive(new SC_ErrorMessage { errorCode = eCommonResult.Duplication });
        }
        else
        {
            Until(static () => LoadingManager.IsShow);
            Stage.CutConnection();
        }
        // Leaves time for a second box to open before the labels are counted.
        Seconds(5);
        Assert.Single(ScreenQuery.Labels(hasNearlyArrived ? "UITitle_MsgOtherDeviceConnect" : "UI_PopUp_ConnectFail_Msg"));
        Click("box_confirm");
        Until(() => Scenes.ByName(RestartingScene.SceneName) is not null, 1);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_message_box_for_a_restart_stays_open_when_the_lobby_opens(int framesLater)
    {
        Enter();
        // Removes older log lines, so the wait below ends at the unloading of this journey and not
        // at an earlier one.
        Lines.Clear();
        ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby);
        Until(() => Lines.Exists(static line => line.Contains("Loading: SceneUnload")));
        // With 0 the message arrives in the very frame in which the unloading was noticed, with 1
        // a frame later.
        Frames(framesLater);
        Receive(new SC_ErrorMessage { errorCode = eCommonResult.Duplication });
        Seconds(3);
        Assert.Single(ScreenQuery.Labels("UITitle_MsgOtherDeviceConnect"));
        Click("box_confirm");
        Until(() => Scenes.ByName(RestartingScene.SceneName) is not null, 1);
    }

    [Fact]
    public void A_rejected_reconnection_while_a_zone_is_entered_leads_to_a_restart()
    {
        Enter();
        Pipe.DeafFrom = typeof(CS_ZoneMySpawnInfo);
        SetOut(Meadow);
        Until(() => Pipe.IsDeaf);
        Pipe.Cut();
        Click("box_ok");
        Until(() => Sent<CS_LoginFastGameServer>().Count == 1);
        // The reply is made up by the test, once the client has asked to resume its session. A
        // rejection there leaves only the restart.
        Receive(new SC_LoginFastGameServer { result = eCommonResult.InternalError });
        Click("box_confirm");
        Until(() => Scenes.ByName(RestartingScene.SceneName) is not null, 1);
    }

    [Fact]
    public void The_hero_returns_to_his_last_position_if_the_new_zone_has_closed()
    {
        Enter();
        Pipe.DeafFrom = typeof(CS_ZoneLoadingFinish);
        Stage.Run(() => Servers.Game.Travel.To(Player, LocalServer.Place.AtSpawner(Meadow)));
        Until(() => Pipe.IsDeaf);
        // The real reply is already lost by now. The server has to hear again before the made-up
        // one arrives, because the client answers it with a new request to leave.
        Pipe.IsDeaf = false;
        Receive(new SC_ZoneLoadingFinish { result = eCommonResult.AlreadyDisposeZone });
        Until(() => Stage.IsPlaying && ZonePlayer.Instance.isCanInputcontrol && !LoadingManager.IsShow);
        Assert.Equal(eZoneChangeType.LastPosition, Sent<CS_ZoneLeave>()[^1].zoneChangeType);
    }

    [Fact]
    public void A_dead_hero_who_reconnects_can_return_to_the_lobby_by_the_back_key()
    {
        Enter(new Hero { ZoneId = Meadow });
        Stage.Die();
        Until(() => Me.GetCharacterAi().IsDead());
        Pipe.Cut();
        Click("btn_ok2");
        Until(() => Sees("UINetworkErrorReturnLobbyMsg"));
        // Waits until the restart popup would open. The message box must stay open.
        Seconds(4);
        Assert.True(Sees("UINetworkErrorReturnLobbyMsg"));
        Assert.Empty(ScreenQuery.Objects("bt_close"));
        // The back key has to act like the button of the message box and lead to the lobby.
        UI.OnBtnBack();
        Until(IsInLobby);
    }

    [Fact]
    public void A_dead_hero_reaches_the_lobby_even_if_the_connection_is_lost_again()
    {
        Enter(new Hero { ZoneId = Meadow });
        Stage.Die();
        Until(() => Me.GetCharacterAi().IsDead());
        Pipe.Cut();
        Click("btn_ok2");
        Until(() => Sees("UINetworkErrorReturnLobbyMsg"));
        var pipe = Pipe;
        // The request to return to the lobby falls into this deaf phase and is lost. The cut that
        // follows must bring the same message again, and the second attempt has to succeed.
        pipe.IsDeaf = true;
        UI.OnBtnBack();
        Frames(2);
        pipe.IsDeaf = false;
        Pipe.Cut();
        Click("btn_ok2");
        Until(() => Sees("UINetworkErrorReturnLobbyMsg"));
        UI.OnBtnBack();
        Until(IsInLobby);
    }

    [Fact]
    public void A_connection_cut_while_the_scene_loads_starts_the_game_anew()
    {
        Enter();
        Stage.Run(() => Servers.Game.Travel.To(Player, LocalServer.Place.AtSpawner(Meadow)));
        Until(() => LoadingManager.IsShow);
        Pipe.Cut();
        // A cut at this point offers only the confirmation of a restart, unlike a cut during play,
        // where btn_ok2 reconnects.
        Click("box_confirm");
        Until(() => Scenes.ByName(RestartingScene.SceneName) is not null, 1);
    }

    [Fact]
    public void Error_replies_that_arrive_while_the_game_restarts_are_ignored()
    {
        Enter();
        SystemManager.RestartApp();
        // Repeats an error reply during the shutdown, when the windows and managers that would
        // normally handle it may be going away.
        for (var frame = 0; frame < 10; frame++)
            Receive(new SC_ItemTrade_Cancel { result = eCommonResult.AlreadyTradeState });
        Until(() => !NetworkManager.IsInstall);
    }

    [Fact]
    public void A_hero_who_enters_from_the_lobby_has_his_weapon()
    {
        Enter();
        ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby);
        Until(IsInLobby);
        Click("btn_start");
        // Polls for the weapon inside the hero's model, as the model and its parts can be loaded
        // after play has begun.
        Until(() => Stage.IsPlaying && Me.Model != null && Me.Model.Object.FindDeep("weapon_axe_plain") != null);
    }

    [Fact]
    public void Fifty_changes_of_zone_do_not_leak_memory_or_scene_objects()
    {
        Enter();
        (int Objects, long Bytes) early = default;
        for (var change = 1; change <= 50; change++)
        {
            // The first five journeys lead to Forest, Meadow, Forest, Meadow and Village. Every
            // fifth ends in the village, so the measurements after 5 and 50 changes compare the
            // same zone.
            var wilderness = change % 2 == 0 ? Meadow : Forest;
            Play(Stage.Travel(change % 5 == 0 ? Village : wilderness));
            Seconds(1.2f, 0.1f);
            // Measures only after each zone has been visited, so that what is loaded once and kept
            // does not count as a leak.
            if (change == 5)
                early = Measure();
        }
        var late = Measure();
        // Objects may vary by a tenth in either direction. Memory may shrink freely but grow by a
        // tenth at most.
        Assert.InRange(late.Objects, early.Objects * 0.9, early.Objects * 1.1);
        Assert.InRange(late.Bytes, 0, early.Bytes * 1.1);

        (int Objects, long Bytes) Measure()
        {
            // Drops the messages and log lines that the test itself collects, which would
            // otherwise grow with each journey. The memory is read after a forced collection.
            Pipe.Forget();
            Lines.Clear();
            return (Scenes.FindAll<Transform>(true).Count, GC.GetTotalMemory(true));
        }
    }

    /// <summary>
    /// The button has to be pressable and not merely present, because the lobby can exist while
    /// something still covers it.
    /// </summary>
    static bool IsInLobby() => !LoadingManager.IsShow && ScreenQuery.Objects("WindowLobby/btn_start").Exists(ScreenQuery.CanBePressed);
}
