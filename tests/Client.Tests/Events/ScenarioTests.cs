/*
 * Plays cutscenes, boss scenes and single graph tasks in a running zone and checks both their
 * course and what they leave behind. EnterAt places the hero and begins recording graph events in
 * Said; a finished cutscene raises Complete, which several loops use as their end. Freedom takes a
 * snapshot before a scene and after it, and the two must be equal. Step advances one coarse frame
 * and closes dialogues that would otherwise hold the scene up. Sent shows which requests reached
 * the server, so a duplicate or missing call for guards is noticed there.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class ScenarioTests : ScenarioGame
{
    const string Starfall = "Quests/Starfall";
    const int Priestess = 2011;

    /// <summary>Returns the state that a cutscene changes: camera, controls, HUD and visibility.</summary>
    static object Freedom()
    {
        var camera = ZoneCameraMain.Instance.mainCam!.Transform;
        // The values form a tuple, which compares element by element, so one leftover such as a
        // locked screen makes two snapshots differ. The camera's local position and rotation are
        // compared exactly, which is why tests let the game settle before taking a snapshot.
        return (camera.LocalPosition, camera.LocalRotation, ZonePlayer.Instance.isCanInputcontrol, ZonePlayer.Instance.isLockQuestTeleport,
            Hud: UI.GetUIPanel(UIManager.eUIPanelType.Widget)!.Alpha, Cover: CameraFader.current.alpha, Locked: UI.IsShow("Common/LockUIScreen"),
            Graphs.isHideCharacter, Graphs.isHideCharacterBillboard, Camera.Main!.Name, ZonePlayer.OwnCharacter!.Model!.IsVisible(),
            Cutscenes: Scenes.FindAll<Cutscene>().Count, Skip: UIManager.IsShown<CutsceneSkipUI>(), Radar: UIManager.IsShown<WidgetHudRadar>());
    }

    /// <summary>Runs a frame and closes open dialogues, which would wait for the player.</summary>
    void Step()
    {
        Frames(1, Coarse);
        // The list is completed before the first Hide, so closing a dialogue cannot disturb the
        // search that found it.
        Scenes.FindAll<PopUpMessageNPCBase>().Where(talk => talk.IsShow).ToList().ForEach(talk => talk.Hide());
    }

    [Fact]
    public void A_cutscene_stopped_at_any_step_restores_camera_controls_and_HUD()
    {
        EnterAt(Village, 77, 119);
        // Lets the entry into the zone settle, as this snapshot is the measure for the later ones.
        Seconds(1, Coarse);
        var before = Freedom();
        var scene = Stage.PlayScene(Starfall);
        var steps = scene.Graph!.Nodes.OfType<ActionTask>().ToList();
        HashSet<ActionTask> stoppedAt = [];
        for (var frame = 0; Said.Count == 0; frame++)
        {
            // Bounds the loop at 4000 steps of 0.05 seconds, about 200 seconds of play, so a scene
            // that hangs fails instead of running on.
            Assert.InRange(frame, 0, 4000);
            Step();
            // A step must have run for more than 0.3 seconds, so that it has had time to change
            // something. Steps already stopped at are passed over, so the number of restarts is
            // limited and the scene can reach its end.
            var running = steps.Find(step => step.IsRunning && step.ElapsedTime > 0.3f && !stoppedAt.Contains(step));
            if (running is null)
                continue;
            stoppedAt.Add(running);
            // Ensures that there is something to restore; without it, the comparison after the
            // stop could pass for a step that changes nothing.
            Assert.NotEqual(before, Freedom());
            // After this time a running fade must have visibly darkened the screen, so the stop
            // really interrupts it halfway.
            if (steps.Exists(step => step is CameraFadeOut { IsRunning: true }))
                Assert.InRange(CameraFader.current.alpha, 0.4f, 1);
            scene.StopBehaviour(false);
            Seconds(1, Coarse);
            Assert.Equal(before, Freedom());
            scene.StartBehaviour();
        }
        // The first argument is the required subset: the test must have stopped at these six kinds
        // of task at least, and may have met others. This catches a scene whose steps pass too
        // quickly to be tested.
        Assert.Superset(new HashSet<Type> { typeof(CameraFadeOut), typeof(ZoneCamera), typeof(ShowMessageUI), typeof(MoveToVYRAreaPoint), typeof(ChatCharater),
            typeof(PlayCutsceneAdvanced) },
            stoppedAt.Select(step => step.GetType()).ToHashSet());
        // One Complete in total means that none of the interrupted runs reported an end.
        Assert.Equal([("Complete", null)], Said);
        Seconds(1, Coarse);
        Assert.Equal(before, Freedom());
    }

    /// <summary>The cutscene starts again after the reconnect. If its first run continued too, the camera would stop halfway.</summary>
    [Fact]
    public void A_cutscene_interrupted_by_a_lost_connection_is_not_played_twice()
    {
        EnterAt(Village, 77, 119);
        Seconds(1, Coarse);
        var before = Freedom();
        // The second round shows that a reconnect leaves the game fit for another interruption.
        for (var scenes = 0; scenes < 2; scenes++)
        {
            Stage.PlayScene(Starfall);
            // Hidden billboards are the sign that the cutscene has begun, so the line is cut in
            // the middle of it.
            Until(() => Graphs.isHideCharacterBillboard);
            CutLine();
            // Forgets events from before the cut, and those of the previous round, so that the
            // loop waits for the Complete of the replay.
            Said.Clear();
            for (var frame = 0; Said.Count == 0; frame++)
            {
                Assert.InRange(frame, 0, 4000);
                Step();
            }
            Seconds(1, Coarse);
            Assert.Equal(before, Freedom());
        }
    }

    [Fact]
    public void Escape_does_not_ask_to_quit_the_game_during_a_cutscene()
    {
        EnterAt(Village, 77, 119);
        Seconds(1, Coarse);
        var scene = Stage.PlayScene(Starfall);
        var steps = scene.Graph!.Nodes.OfType<ActionTask>().ToList();
        HashSet<Type> pressedAt = [];
        for (var frame = 0; Said.Count == 0; frame++)
        {
            Assert.InRange(frame, 0, 4000);
            Step();
            // The alternatives joined by "or" form one pattern, so the conditions before it apply
            // to the four types alike.
            var running = steps.Find(step => step.IsRunning && !pressedAt.Contains(step.GetType())
                && step is CameraFadeOut or ZoneCamera or MoveToVYRAreaPoint or ChatCharater);
            if (running is null)
                continue;
            pressedAt.Add(running.GetType());
            Input.FeedKey(Key.Escape, down: true);
            // The key is held for one frame so that the game sees the press, then released so that
            // the next one counts as new.
            Frames(1);
            Input.FeedKey(Key.Escape, down: false);
            Assert.False(UIManager.IsShown<PopUpMessageBox>(), running.GetType().Name);
        }
        // Four is the number of types in the pattern above; a smaller count means that the scene
        // skipped one and Escape was not tried there.
        Assert.Equal(4, pressedAt.Count);
    }

    [Fact]
    public void A_cutscene_ends_when_the_player_goes_to_the_lobby()
    {
        EnterAt(Village, 77, 119);
        // The event named never would land in Said if the sending graph went on after the cutscene
        // was cut short.
        Play($"<SendGraphEvent type='RemoveAdd' typeValue='{Starfall}'/><SendVYREvent eventName='never'/>");
        Until(() => Graphs.isHideCharacterBillboard);
        // Finds the cutscene by its place directly below the graph manager, and requires that
        // exactly one graph is there.
        var scene = Assert.Single(Graphs.Owners, owner => owner.Object.Transform.Parent == Graphs.Transform);
        ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby);
        // The scene has to pause first, while the zone is being left, and is gone once the lobby
        // is reached.
        Until(() => scene.IsPaused);
        Until(() => Graphs.SceneType == eSceneType.Lobby);
        Frames(2);
        Assert.Empty(Graphs.Owners);
        // The variable still holds a reference, so this relies on the type's own == operator,
        // which reports a destroyed object as null. Assert.Null would look at the reference and
        // fail.
        Assert.True(scene == null);
        Assert.False(Graphs.isHideCharacterBillboard);
        Assert.False(UI.IsShow("Common/LockUIScreen"));
        Assert.Empty(Said);
    }

    [Fact]
    public void An_ambush_takes_place_in_a_private_layer_of_the_zone()
    {
        const int thief = 1005;
        EnterAt(Village, 150, 72);
        var scene = Stage.PlayScene("Quests/Ambush");
        // The two thieves show that the layer has been entered; the checks after it read the zone
        // on the server and the hero's place on the client.
        Until(() => Zone.FindAllCharacterByCharId(thief).Length == 2);
        Assert.True(Player.Zone.IsInstanced);
        Assert.InRange(Me.Transform.Position.Z, 59, 65);
        Until(() => Me.GetCharacterAi().GetStatusEffectList().Exists(effect => effect.statusEffect!.id == 7951), 1);
        // Removing the graph in the middle of the scene must undo its effects: the layer closes,
        // the thieves vanish and the controls are free.
        Graphs.RemoveGraphBehaviour(scene);
        Until(() => !Graphs.isInLayer && Zone.FindAllCharacterByCharId(thief).Length == 0 && ZonePlayer.Instance.isCanInputcontrol);
        Assert.False(Player.Zone.IsInstanced);
        // Compares the server's position after a walk on the client, which shows that the server
        // accepts movement in the village again.
        WalkTo(148, 56);
        Assert.InRange(Player.Actor.Position.Z, 55, 58);
    }

    [Fact]
    public void Ending_the_game_during_a_cutscene_creates_no_manager_again()
    {
        EnterAt(Village, 150, 72);
        Stage.PlayScene("Quests/Ambush");
        Until(() => Player.Zone.IsInstanced);
        // Resets while the scene is running in its layer, the moment at which many tasks have
        // something to clean up. A cleanup that reached for a manager already gone would set one
        // of the flags below.
        App.Reset();
        Assert.False(GraphManager.IsInstall);
        Assert.False(NetworkManager.IsInstall);
    }

    [Fact]
    public void The_flight_of_a_quest_costs_the_price_in_the_quests_text()
    {
        var flight = LocalServer.ServerTables.All.loaderFlightData.GetFlightData(Village, 1)!;
        // The quest's text must contain the table's cost followed by the Korean word for gold. The
        // same number is then given to the hero, which ties text, table and payment together.
        Assert.Contains($"{flight.cost}골드", Localization.Get("Quest_10063_Goal"));
        EnterAt(Village, 24, 100);
        Stage.Give(1, flight.cost);
        Stage.PlayScene("Quests/BayFlight");
        Until(() => Me.IsFlight);
        Assert.Equal([("Complete", null)], Said);
    }

    [Fact]
    public void A_boss_announces_itself_and_calls_for_help_once()
    {
        EnterAt(Meadow, 335, 240, 40);
        Until(() => Sees("Boss_1009_Banner"));
        // The banner must vanish by itself within this time, while the boss is still unhurt.
        Seconds(2.5f, Coarse);
        Assert.False(Sees("Boss_1009_Banner"));
        Stage.Wound(1009, 40);
        Seconds(3, Coarse);
        // Three seconds at the lowered health would be enough for repeated requests, but a single
        // one may be sent.
        Assert.Equal("Bosses/Grizzek", Assert.Single(Sent<CS_SyncEvent>()).eventName);
    }

    [Fact]
    public void The_fiddler_sings_and_the_innkeeper_dances_when_the_hero_is_near()
    {
        EnterAt(Village, 122, 94);
        var innkeeper = Zone.FindCharacterByCharId(2005)!;
        foreach (var line in new[] { "Talk_2002022", "Talk_2102022", "Talk_2202022", "NPC_2022_Talk" })
        {
            Until(() => Sees(line));
            // The innkeeper is not required to dance during the first line, but must be dancing
            // when each of the three later ones appears. After the song he returns to waiting.
            Assert.True(line == "Talk_2002022" || innkeeper.Model!.GetCurAniTrigger() == eAniTrigger.Action);
        }
        Until(() => innkeeper.Model!.GetCurAniTrigger() == eAniTrigger.Wait);
    }

    [Fact]
    public void Movement_keys_do_not_interrupt_the_cutscene_at_the_shore()
    {
        const int theShore = 10012, theNextStep = 10013;
        EnterAt(Village, 92, 50);
        Stage.GiveQuest(theShore);
        Stage.HeadFor(92, 31);
        Until(() => Sees("Scene_Shore_Count"));
        // Holds a movement key until the cutscene leads to the next quest.
        Input.FeedKey(Key.S, down: true);
        // The arrival of the next quest marks the end of the scene, with the key held down
        // throughout. The text still showing afterwards is the proof that the movement key did not
        // break it off.
        Until(() => QuestManager.Instance.GetQuest(theNextStep) is not null);
        Input.FeedKey(Key.S, down: false);
        Assert.True(Sees("Scene_Shore_Count"));
    }

    [Fact]
    public void A_cutscene_waits_until_the_open_window_is_closed()
    {
        const int theShore = 10012;
        EnterAt(Village, 92, 50);
        Stage.GiveQuest(theShore);
        UIManager.Open<WindowOption>();
        Stage.HeadFor(92, 31);
        Seconds(8, Coarse);
        // The hero has reached the place that starts the scene, so its absence is due to the open
        // window and not to an unfinished walk.
        Assert.InRange(Me.Transform.Position.Z, 30, 32);
        Assert.True(ZonePlayer.Instance.isCanInputcontrol);
        Assert.False(Sees("Scene_Shore_Count"));
        // Closing the window is enough to start the waiting scene; the hero does not have to enter
        // the place again.
        UI.AllHide(UIType.Window, fromUI: null);
        Until(() => Sees("Scene_Shore_Count"));
        Assert.False(ZonePlayer.Instance.isCanInputcontrol);
    }

    /// <summary>The boss still calls guards, because auto play may fight him while the player has a window open.</summary>
    [Fact]
    public void An_open_window_prevents_a_boss_cutscene_but_not_the_boss_calling_guards()
    {
        const int king = 1038;
        EnterAt(Tombs, 120, 190, 60);
        UIManager.Open<WindowOption>();
        Stage.HeadFor(120, 204);
        Until(() => ZoneManager.Instance.FindCharacterByCharId(king) != null);
        Seconds(5, Coarse);
        Stage.Wound(king, 40);
        Seconds(2, Coarse);
        // The guards were requested although the window was open and no scene had played.
        Assert.Equal("Bosses/Alderic", Assert.Single(Sent<CS_SyncEvent>()).eventName);
        UI.AllHide(UIType.Window, fromUI: null);
        // Watches 100 frames of 0.05 seconds, five seconds in all, since the missed boss scene
        // must not be made up for once the window is closed.
        for (var frame = 0; frame < 100; frame++)
        {
            Frames(1, Coarse);
            Assert.False(Sees("Boss_Appears"));
            Assert.Empty(Scenes.FindAll<Cutscene>());
        }
    }

    /// <summary>
    /// The scene plays in the first row alone, with an unhurt king and no typing. The other rows
    /// change one condition each.
    /// </summary>
    [Theory]
    [InlineData(false, 100, true)]
    [InlineData(true, 100, false)]
    [InlineData(false, 90, false)]
    public void A_boss_cutscene_does_not_play_during_the_fight_or_while_the_player_types(bool isTyping, int life, bool hasScene)
    {
        const int king = 1038;
        EnterAt(Tombs, 120, 190, 60);
        Until(() => ZoneManager.Instance.FindCharacterByCharId(king) != null);
        if (life < 100)
            Stage.Wound(king, life);
        if (isTyping)
        {
            // Enter opens the text input, and the unfinished text keeps it open while the hero
            // walks up to the king.
            Press(Key.Enter);
            Input.FeedText("here he is");
        }
        Stage.HeadFor(120, 204);
        if (isTyping)
        {
            Seconds(8, Coarse);
            // Ends the typing after the hero had time to arrive. The loop below then checks that
            // the scene does not start late.
            Press(Key.Enter);
        }
        if (hasScene)
        {
            Until(() => Scenes.FindAll<Cutscene>().Count > 0);
            return;
        }
        for (var frame = 0; frame < 100; frame++)
        {
            Frames(1, Coarse);
            Assert.Empty(Scenes.FindAll<Cutscene>());
        }
        // Without a cutscene, the king still calls his guards below half of his health.
        Stage.Wound(king, 40);
        Seconds(1, Coarse);
        Assert.Single(Sent<CS_SyncEvent>());
    }

    [Fact]
    public void A_graph_waits_until_the_window_that_it_opened_is_closed()
    {
        EnterAt(Village, 100, 90);
        const string show = "<ShowUiActionTask uiPrefabName='Prefabs/Popup/PopupBossNameEff' _reuse='1' "
            + "jsonParamStr='{\"localizationKey\":\"Boss_1020_Banner\",\"nameImgName\":\"boss_golem\"}'/><SendVYREvent eventName='closed'/>";
        // The same window is opened twice in a row, with an event after each. Closing it normally
        // lets the graph go on to the second opening; closing it with NCActionTaskStopGraph ends
        // the graph, so the second event is missing and Said holds one entry.
        var graph = Play(show + show);
        Seconds(1, Coarse);
        Assert.True(Sees("Boss_1020_Banner"));
        // While the window is open, the event behind it must not have been raised.
        Assert.True(Said.Count == 0);
        var window = UI.GetUI(PopupBossNameEff.Path)!;
        window.Hide();
        Frames(5);
        window.SetInstantHideOption(UIBase.HideOption.NCActionTaskStopGraph);
        window.Hide();
        Frames(5);
        Assert.False(graph.IsRunning);
        Assert.Single(Said);
    }

    [Fact]
    public void MoveToPosition_ends_at_its_destination_or_when_the_character_is_removed()
    {
        EnterAt(Village, 103, 80);
        Play("<MoveToPosition target='$Zone/MyChar' positionType='Global' position='103 0 76' distance='0.8' autoForward='0'/><SendVYREvent eventName='there' eventValue='$Global/SceneID'/>");
        Seconds(3, Coarse);
        Assert.Equal([("there", 1)], Said);
        // The walk ends within 0.8 of z = 76, which gives the range from 75.2 to 76.8.
        Assert.InRange(Me.Transform.Position.Z, 75.2f, 76.8f);

        var guard = Stage.Spawn(2015, 3, 0);
        // The waitUntil repeats the search until the client knows the spawned guard, then stores
        // him for the move.
        Play("<variables><object name='Guard'/></variables><waitUntil><SetCharacter charId='2015' value='$Guard'/></waitUntil>"
            + "<MoveToPosition target='$Guard' position='0 0 5'/><SendVYREvent eventName='gone'/>");
        // Moving the guard needs the server. The count of one also shows that the hero's own walk
        // above sent no such request.
        Until(() => Sent<CS_SyncEvent>().Count == 1);
        Assert.Equal((eSyncEventOwnerType.Character, guard.Id), (Sent<CS_SyncEvent>()[0].ownerType, Sent<CS_SyncEvent>()[0].ownerZid));
        // The guard is removed while he is being moved. The task must end nevertheless, as the
        // event after it is expected within the given limit.
        Stage.Run(() => Player.Zone.Remove(guard));
        Until(() => Said.Count == 2, 3);
    }

    [Fact]
    public void Graph_tasks_end_with_the_expected_result_and_number_of_frames()
    {
        EnterAt(Village, 77, 119);
        Until(() => Zone.FindCharacterByCharId(Priestess) is { } her && her.Model != null);
        // Stands before the nodes of each case, so a new graph has its own empty variables and
        // finds the priestess again. The wait above makes sure that she and her model are there.
        const string variables = "<variables><object name='Her'/><objects name='All'/><bool name='b'/><float name='f'/></variables><SetCharacter charId='2011' value='$Her'/>";
        (string Nodes, bool Succeeds, int Frames)[] cases =
        [
            ("<SetCharacters charId='2011' values='$All'/><SetBool variable='$b' value='1'/><CheckBool variable='$b'/>", true, 1),
            ("<SetCharacters charId='1045' values='$All'/>", false, 1),
            ("<SetFloat variable='$f' value='0.12'/><CheckFloat variable='$f' value='0.1'/><Wait seconds='$f'/>", true, 4),
            ("<CheckLoadScene/><CheckScenes SceneIds='3, 1'/><CheckCharacterCount checkCharId='1045' checkCount='1'/>", true, 1),
            ("<selector><CheckScenes/><CheckInFieldLayer/><CheckCharacterAlliance target='$Her'/><CheckCharacterHP checkCharId='1045'/></selector>", false, 1),
            ("<CheckVYRAreaPoint target='$Her' checkPoint='$Village_Starhollow/ShrinePost' distance='4'/>", true, 1),
            ("<CheckVYRAreaCircle target='$Her' checkCircle='$Field_Meadow/GrizzeksTent' triggerType='Out'/>", true, 1),
            ("<CameraFadeIn fadeTime='0'/><CameraFadeOut noWait='1'/><CameraFadeColor ChangeTime='0.12' fadeColor='FFFFFF'/>", true, 4),
            ("<BGMPlayer/><HUDUI show='1'/><ZoneCamera/><PlayEffect/><PlayCutSceneAssetBundle/>", true, 1),
            ("<PlayEffectAtSceneObject effectID='2011' target='$Her'/>", true, 2),
            ("<PlayEffectAtPosition effectID='2011' position='79 2 117' lifeTime='0.12' deleteEffect='1'/>", true, 5),
            ("<EventActionCharacter delayTime='0'/><ChatCharaterFromTalkData target='$Her' talkId='1010021' delayTime='0.12'/>", true, 4),
            ("<CharStatusEffect statusEffectId='7301'/>", false, 1),
            ("<parallel><TeleportToVYRAreaPoint id='1' target='$Her' random='1' randomDistanse='2'/><TeleportToVYRAreaRect id='2' delayTime='0.12'/></parallel>", true, 4),
            ("<WidgetActionQuickSlotEquipActionTask/>", true, 1),
            ("<SendQuestEvent/>", true, 2),
            ("<race><SendStageEvent delay='1'/><Wait seconds='0.12'/></race>", true, 4),
        ];
        foreach (var (nodes, succeeds, frames) in cases)
        {
            bool? result = null;
            var count = 0;
            // The handler is attached after Play has returned, so the result is caught only if a
            // graph finishes in a later frame.
            Play(variables + nodes).Graph!.Finished += success => result = success;
            // Counts frames of 0.05 seconds up to 10; a graph that is still running then keeps a
            // null result and fails. A wait of 0.12 seconds spans three such frames, and the cases
            // with one expect 4 in total.
            for (; result is null && count < 10; count++)
                Frames(1, Coarse);
            // The nodes are part of the comparison so that a failure names its case.
            Assert.Equal((nodes, succeeds, frames), (nodes, result, count));
        }
        // Across the cases only the two teleports ask the server, in the order in which they stand
        // in their parallel.
        Assert.Equal([1, 2], Sent<CS_SyncEvent>().Select(request => request.eventId));
    }

    [Fact]
    public void A_camera_path_is_sampled_evenly_by_its_key_points()
    {
        var camera = new ZoneAreaCamera();
        // With loop set, the way back to the first point counts as a third section, and each
        // section takes a third of the range whatever its length. So 0.5 is one and a half
        // sections, the middle between the second and third points at z = 45, and 1 is the start
        // again.
        camera.SetPath(new() { loop = true, points = [new() { point = Vector3.Zero }, new() { point = new(10, 0, 0) }, new() { point = new(10, 0, 90) }] });
        Assert.Equal(new Vector3(10, 0, 45), camera.GetPosition(0.5f).point);
        Assert.Equal(Vector3.Zero, camera.GetPosition(1).point);
    }
}
