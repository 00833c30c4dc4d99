/*
 * Tests how cutscenes, camera flights and screen fades take over the camera, the input and the UI,
 * and how they give them back. Many tests enter a zone, run a script from HeroScene through Play,
 * wait for a sign of progress and finish with AssertAllIsBack or a narrower check. Others take a
 * Cutscene from Load and drive it directly or through a CutscenePlayer. Time advances through
 * Frames, Seconds and Until, so the order and length of these waits decide which phase of a scene
 * a check sees.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class CutsceneTests : ScenarioGame
{
    const string Starfall = "Data/Event/Cutscene/Starfall";
    /// <summary>
    /// The first three are effect ids for EffectManager.PlayEffect; the last is the id of a
    /// creature for Stage.Spawn.
    /// </summary>
    const int GroundShake = 53, LookAtWinner = 2601, Nest = 2602, Bristleback = 1008;

    /// <summary>
    /// The 'over' event stands behind the cutscene in the script, so Said shows whether the script
    /// got past it: after the scene normally, or at once with waitActionFinish='0'. The long wait
    /// behind it keeps the script from ending during a test. The first argument extends the
    /// cutscene tag, the second the tag that casts the hero.
    /// </summary>
    static string HeroScene(string attributes = "", string part = "") => $"<PlayCutsceneAdvanced cutscene='{Starfall}' _isHideCharacter='1' {attributes}>"
        + $"<_replacementCutsceneChars><part groupName='Hero' orgZCCGameObj='$Zone/MyChar' {part}/></_replacementCutsceneChars></PlayCutsceneAdvanced>"
        + "<SendVYREvent eventName='over'/><Wait seconds='100'/>";

    /// <summary>
    /// Bypasses the script and its graph, so the caller has to start and stop the new instance
    /// itself.
    /// </summary>
    static Cutscene Load(string path) => ResourceManager.GetAsset<Template>(path)!.Instantiate().GetComponent<Cutscene>()!;

    /// <summary>
    /// The shared end state. The fader must be transparent while the widget panel is opaque, and no
    /// Cutscene component may remain in the scene. The model's local position matters because a
    /// scene can move an actor far from the place where the hero stands.
    /// </summary>
    void AssertAllIsBack()
    {
        Assert.Equal((0, 1), (CameraFader.current.alpha, UI.GetUIPanel(UIManager.eUIPanelType.Widget)!.Alpha));
        Assert.True(Camera.Main == ZoneCameraMain.Instance.mainCam);
        Assert.True(ZonePlayer.Instance.isCanInputcontrol);
        Assert.True(Me.Model!.IsVisible());
        Assert.False(Graphs.isHideCharacter);
        Assert.False(Graphs.isHideCharacterBillboard);
        Assert.False(UIManager.IsShown<CutsceneSkipUI>());
        Assert.False(UIManager.IsShown<CutsceneCaptionUI>());
        Assert.Empty(Scenes.FindAll<Cutscene>());
        Assert.Equal(Vector3.Zero, Me.Model!.Transform.LocalPosition);
    }

    [Theory]
    [InlineData("end", "1")]
    [InlineData("skip", "1")]
    [InlineData("stop", "1")]
    [InlineData("end", "0")]
    public void Camera_UI_and_hero_are_restored_however_a_cutscene_ends(string end, string isInstance)
    {
        // The hero stands at (77, 119) but the actor is expected near (92, 91), so the position
        // check below cannot pass by chance with a model that was left in place.
        EnterAt(Village, 77, 119);
        var graph = Play(HeroScene("_isFadeIn='1' _fadeInTime='0.5'", $"isInstance='{isInstance}'"));
        Until(() => Sees("Scene_Starfall_Splinter"));
        var model = Scenes.Find<CutsceneCharacterControl>()!.modelCtrl!;
        Assert.Equal((Me.Model!.GetModelId(), Me.Model.GetHairColor()), (model.GetModelId(), model.GetHairColor()));
        // With isInstance '1' the hero's own model is hidden while the actor plays; with '0' it
        // stays visible. Both ways must lead to the same end state.
        Assert.Equal(isInstance == "0", Me.Model.IsVisible());
        Assert.InRange(Vector3.Distance(model.Transform.Position, new(92, 2.4f, 91)), 0, 0.5f);
        Assert.True(DirectorCamera.IsDrawing);
        Assert.False(ZonePlayer.Instance.isCanInputcontrol);
        if (end == "skip")
            Click("CutsceneSkipUI/btn_skip");
        else if (end == "stop")
            graph.StopBehaviour(false);
        // A scene left alone needs time to play out, while a skipped or stopped one must have
        // cleaned up within a second.
        Seconds(end == "end" ? 8 : 1, Coarse);
        // Skipping ends just the cutscene, so the script goes on and sends 'over'. Stopping the
        // graph ends the script before it reaches that event, hence 0.
        Assert.Equal(end == "stop" ? 0 : 1, Said.Count);
        AssertAllIsBack();
    }

    [Fact]
    public void The_camera_stays_in_its_place_if_the_first_shot_of_a_cutscene_has_no_steps()
    {
        // The shot gets no steps, so it has no position of its own to offer, and FirstShotPos must
        // fall back to where the director camera is now.
        var cutscene = new SceneObject("Cutscene").AddComponent<Cutscene>();
        new SceneObject("Shot", cutscene.Object).AddComponent<DirectorShot>();
        DirectorCamera.Current.Transform.Position = new(1, 2, 3);
        Assert.Equal(new(1, 2, 3), cutscene.FirstShotPos());
    }

    [Fact]
    public void A_cutscene_keeps_the_unfinished_chat_line_as_a_draft()
    {
        EnterAt(Village, 77, 119);
        WidgetHudChatExpand.StartTyping();
        Input.FeedText("one ");
        // Lets the typed text reach the input field before the cutscene takes the focus away.
        Frames(2);
        Play(HeroScene());
        Until(() => Sees("Scene_Starfall_Splinter"));
        // Typed during the scene, when no field should have the focus: the draft must stay "one "
        // without "two", and Enter must send no chat message.
        Input.FeedText("two");
        Frames(2);
        Press(Key.Enter);
        Assert.Null(GameManager.FocusedInput);
        Assert.Equal("one ", ChatManager.Instance.Drafts.Line);
        Assert.Empty(Sent<CS_Chat>());
    }

    /// <summary>A cutscene plays these effects at the hero's position, so parts made for a bone would appear at the feet.</summary>
    [Fact]
    public void Cutscene_effects_of_each_class_are_not_attached_to_a_bone()
    {
        EnterAt(Village, 77, 119);
        var effects = Load(Starfall).Object.GetInChildren<CutsceneCharCtrlPlayEffectActionClip>()!._classTypeEffectInfoList;
        // Assert.All passes on an empty list, so the count makes sure that there is something to
        // check.
        Assert.Equal(4, effects.Length);
        // Looks up each part of the linked effect by its id. A part whose bone is null or empty
        // does not match the pattern and is accepted.
        Assert.All(effects, static effect => Assert.DoesNotContain(((EffectLinkData)EffectManager.GetEffectData(effect.effectID)!).addEffect!,
            static part => EffectManager.GetEffectData(part) is EffectPrefabData { bone.Length: > 0 }));
    }

    [Fact]
    public void A_late_click_on_the_skip_button_does_not_open_the_map_below_it()
    {
        EnterAt(Village, 77, 119);
        // The scene is about 10 seconds long, so starting at 9 leaves about one second in which to
        // find the skip button.
        Play(HeroScene("startTime='9' _isFadeIn='1' _fadeInTime='0.5'"));
        Until(UIManager.IsShown<CutsceneSkipUI>);
        // Keeps the screen position, because the clicks below come when the button may already be
        // gone.
        var skip = CenterOf(UIManager.Find<CutsceneSkipUI>()!.GetUIEventObject("btn_skip")!.Object);
        // From here the normal UI is back, and a click at this position could reach the map
        // button.
        Until(() => !UIManager.Instance.IsHiddenForScene);
        for (var i = 0; i < 2; i++)
        {
            Press(skip);
            Seconds(0.2f, Coarse);
        }
        Seconds(1, Coarse);
        Assert.False(UIManager.IsShown<WindowMap>());
        // The same click opens the map once the pause is over. This shows that the earlier clicks
        // did hit the map's button and were held back, rather than missing it.
        Press(skip);
        Until(UIManager.IsShown<WindowMap>);
    }

    [Fact]
    public void Repeated_clicks_on_the_attack_button_after_a_cutscene_start_an_attack()
    {
        EnterAt(Village, 77, 119);
        Stage.Spawn(Bristleback);
        Play(HeroScene("startTime='9'"));
        Until(UIManager.IsShown<CutsceneSkipUI>);
        Press(UIManager.Find<CutsceneSkipUI>()!, "btn_skip");
        Until(() => !UIManager.Instance.IsHiddenForScene);
        // Five presses 0.2 seconds apart cover a whole second, so the protection against late
        // clicks must not be prolonged by each new press.
        for (var i = 0; i < 5; i++)
        {
            Press(UIManager.Find<WidgetHudBtn>()!, "btn_attack");
            Seconds(0.2f, Coarse);
        }
        Until(() => ZonePlayer.Instance.currentState == ZonePlayer.eState.NormalAttack, 1);
    }

    [Fact]
    public void A_cutscene_restores_the_game_even_if_its_task_does_not_wait()
    {
        EnterAt(Village, 77, 119);
        Play(HeroScene("waitActionFinish='0' startTime='9'"));
        Frames(2);
        // Two frames are enough for 'over' because the script does not wait, yet the next line
        // shows that the scene is still on screen.
        Assert.True(Said.Count == 1);
        Assert.True(DirectorCamera.IsDrawing);
        // Starting at 9 of about 10 seconds, the scene runs out within 1.2 seconds. The cleanup
        // then has to happen although the script has long moved on.
        Seconds(1.2f, Coarse);
        AssertAllIsBack();
    }

    /// <summary>
    /// 0 stops the player right after its start and 20 stops it after twenty updates. With -1 there
    /// is one update, then the cutscene itself is stopped before the player, which must still clean
    /// up.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    [InlineData(-1)]
    public void CutscenePlayer_removes_the_black_screen_whenever_it_is_stopped(int frames)
    {
        EnterAt(Village, 77, 119);
        // Stop must report the end exactly once, even if the cutscene has already stopped, whereas
        // Reset must not report it. Both have to clear the screen.
        foreach (var callsBack in new[] { true, false })
        {
            var calls = 0;
            var cutscene = Load(Starfall);
            var player = new CutscenePlayer(cutscene, isFadeIn: true, 0.3f, () => calls++);
            player.Start(0, -1, Cutscene.WrapMode.Once);
            // The screen is black as soon as Start returns, before the first update, so a stop at
            // this point already has something to remove.
            Assert.Equal(1, CameraFader.current.alpha);
            for (var i = 0; i < Math.Abs(frames); i++)
            {
                player.Update();
                Frames(1, Coarse);
            }
            if (frames < 0)
                cutscene.Stop();
            if (callsBack)
                player.Stop();
            else
                player.Reset();
            // Longer than the fade of 0.3 seconds, so a fade that is still running can finish.
            Seconds(0.5f, Coarse);
            Assert.Equal(callsBack ? 1 : 0, calls);
            Assert.Equal(0f, CameraFader.current.alpha);
            Assert.False(cutscene.IsActive);
            Assert.False(DirectorCamera.IsDrawing);
        }
    }

    [Fact]
    public void A_distant_cutscene_starts_only_after_its_scenery_is_loaded()
    {
        const int forest = 3;
        HasScenery = true;
        Enter(new Showcase.Hero { ZoneId = forest, Level = 60 });
        Stage.EmptyZone();
        StreamingManager.Install().ApplyPerformanceMode(true);
        Frames(2);
        // Waits for the scenery around the hero, so that the streaming seen after Start is due to
        // the cutscene.
        Until(() => !StreamingManager.IsStreaming);
        var cutscene = Load(Starfall);
        // Picks the far side of the zone: a hero at x = 150 gets a scene at 350, one at x = 250
        // gets a scene at 50. The distance along x is at least 150 either way.
        cutscene.Transform.Position = new Vector3(Me.Transform.Position.X < 200 ? 350 : 50, 0, 350);
        var isOver = false;
        var player = new CutscenePlayer(cutscene, isFadeIn: true, 0.3f, () => isOver = true);
        // The test owns this player, so nothing else updates it. The update is therefore part of
        // the condition that Until evaluates again and again.
        void UpdateUntil(Func<bool> isSo) => Until(() =>
        {
            player.Update();
            return isSo();
        });
        player.Start(0, 1, Cutscene.WrapMode.Once);
        Assert.True(cutscene.IsPaused);
        Assert.True(StreamingManager.IsStreaming);
        // The fade begins to clear when the scenery is ready. The scene must still be at its very
        // start then, so nothing of it was played behind the black screen.
        UpdateUntil(() => CameraFader.current.alpha < 1);
        Assert.InRange(cutscene.Time, 0, 0.1f);
        UpdateUntil(() => !cutscene.IsActive);
        // When the scene has ended the screen is black again and the callback has not come yet; it
        // is due before the view of the hero is fully clear.
        Assert.Equal((1, false), (CameraFader.current.alpha, isOver));
        UpdateUntil(() => isOver && CameraFader.current.alpha == 0);
    }

    [Fact]
    public void Skipping_a_cutscene_jumps_to_the_next_section_and_Rewind_resets_its_actors()
    {
        EnterAt(Village, 77, 119);
        var cutscene = Load(Starfall);
        var actor = cutscene.Object.FindDeep("Double")!.Transform;
        var stops = 0;
        cutscene.Play(0, cutscene.length, Cutscene.WrapMode.Loop, () => stops++);
        cutscene.Skip();
        // The skip goes from 0 to the section at 6.5 seconds and must move the actor to its place
        // there at once, without waiting for a frame.
        Assert.Equal((6.5f, 92), (cutscene.Time, MathF.Round(actor.Position.X)));
        Assert.DoesNotContain(2611, EffectManager.PlayingIds);
        // From 6.5 the time runs to 10.5, and the loop of about 10 seconds wraps it to roughly
        // 0.5.
        Seconds(4, Coarse);
        Assert.InRange(cutscene.Time, 0.4f, 0.6f);
        // Rewind puts the actor back to x = 86. The second stop finds an inactive scene and must
        // not raise the callback again.
        cutscene.Stop(Cutscene.StopMode.Rewind);
        cutscene.Stop();
        Assert.Equal((1, 86), (stops, actor.Position.X));
    }

    [Fact]
    public void Leaving_to_the_lobby_during_a_cutscene_removes_its_fade_and_restores_the_UI()
    {
        EnterAt(Village, 77, 119);
        Play(HeroScene("_isFadeIn='1' _fadeInTime='0.5'"));
        Until(() => DirectorCamera.IsDrawing);
        ZoneUtil.SendZoneLeave(VYRShareLib.eZoneChangeType.GoLobby);
        Until(() => Graphs.SceneType == eSceneType.Lobby);
        Frames(2);
        // Looks for the cutscene's fader by name, as other faders may be dark for reasons of their
        // own after the change of scene.
        Assert.DoesNotContain(Scenes.FindAll<CameraFader>(), fader => fader.alpha > 0 && fader.Name == "_DefaultCameraFader");
        Assert.Equal(1, UI.GetUIPanel(UIManager.eUIPanelType.Window)!.Alpha);
    }

    [Fact]
    public void A_camera_flight_during_a_walk_ends_behind_the_hero()
    {
        EnterAt(Village, 103, 84);
        Seconds(1, Coarse);
        var camera = EffectManager.CameraObj!.Transform;
        var before = camera.LocalRotation;
        var first = EffectManager.PlayEffect(LookAtWinner, Me.Object);
        Seconds(1, Coarse);
        // Playing the effect again replaces the running flight. The flight must still return to
        // the rotation from before the first one, not to one taken in mid-flight.
        var second = EffectManager.PlayEffect(LookAtWinner, Me.Object);
        Assert.False(EffectManager.IsEffectPlay(first));
        Stage.HeadFor(103, 70);
        Seconds(2, Coarse);
        Assert.NotEqual(before, camera.LocalRotation);
        // Together with the 2 seconds before, this makes 4.2 seconds, by which time the second
        // flight must be over.
        Seconds(2.2f, Coarse);
        Assert.False(EffectManager.IsEffectPlay(second));
        Assert.Equal(before, camera.LocalRotation);

        var scene = EffectManager.PlayEffect(Nest);
        Until(() => DirectorCamera.IsDrawing);
        Until(() => !EffectManager.IsEffectPlay(scene));
        Seconds(2.1f, Coarse);
        AssertAllIsBack();
    }

    [Fact]
    public void A_camera_flight_goes_on_and_ends_behind_the_hero_although_the_ground_shakes()
    {
        EnterAt(Village, 103, 84);
        Seconds(1, Coarse);
        var camera = EffectManager.CameraObj!.Transform;
        var before = (camera.LocalPosition, camera.LocalRotation);
        Shake();
        // The flight starts from a script while the shakes of the line before may still be
        // running, which covers the order "shake, then flight".
        Play($"<Wait seconds='0.01'/><PlayEffectAtSceneObject effectID='{LookAtWinner}' target='$Zone/MyChar'/>");
        AssertFlies();
        Seconds(1, Coarse);
        Shake();
        AssertFlies();
        Seconds(1.5f, Coarse);
        Shake();
        AssertFlies();
        // The steps since the first check add up to 3.8 seconds, so the short limit shows that the
        // shakes did not prolong a flight of about 4.2 seconds.
        Until(() => !EffectManager.PlayingIds.Contains(LookAtWinner), 0.5f);
        Seconds(1, Coarse);
        Assert.Equal(before, (camera.LocalPosition, camera.LocalRotation));

        // Starts two shakes, the second one during the first.
        void Shake()
        {
            for (var i = 0; i < 2; i++)
            {
                EffectManager.PlayEffect(GroundShake, Me.Object);
                Seconds(0.1f, Coarse);
            }
        }

        // Compares the rotation across 0.3 seconds, so a flight that a shake has halted or ended
        // is noticed.
        void AssertFlies()
        {
            var last = camera.LocalRotation;
            Seconds(0.3f, Coarse);
            Assert.NotEqual(last, camera.LocalRotation);
        }
    }

    [Fact]
    public void The_teleport_fade_blocks_keys_while_it_waits_and_clicks_until_it_is_half_transparent()
    {
        EnterAt(Village, 77, 119);
        var fader = CameraFader.teleportFader;
        fader.FadeIn(1, 20, isShowProgressText: false, isShowProgressSprite: true);
        // Frames add up from here: at 18 the fade still waits in full black, at 29 keys work again
        // but clicks do not, at 31 clicks work too, and at 42 it is gone.
        Frames(18, Coarse);
        Assert.True(fader.alpha == 1);
        Assert.False(ZonePlayer.Instance.isCanInputcontrol);
        Assert.True(Gui.Commands.Count(command => command.Kind == GuiKind.Picture) == 2);
        Frames(11, Coarse);
        Assert.True(ZonePlayer.Instance.isCanInputcontrol);
        AssertClicks(areBlocked: true, 0.5f, 0.6f);
        Frames(2, Coarse);
        AssertClicks(areBlocked: false, 0.3f, 0.5f);
        Frames(11, Coarse);
        Assert.False(fader.alpha > 0);

        // Clearing the fade while it is still waiting must release the keys and the touch block at
        // once, with no frame in between.
        fader.FadeIn(1, 20, isShowProgressText: false, isShowProgressSprite: true);
        fader.ClearFadeOut();
        Assert.True(ZonePlayer.Instance.isCanInputcontrol);
        Assert.False(fader._touchBlockRect!.Object.Active);

        // Two fades in the same frame: the later colour has to win.
        CameraFader.current.FadeOut(0, Color.Black, 0);
        CameraFader.current.FadeOut(0, Color.White, 0);
        Frames(1);
        Assert.Contains(Gui.Commands, command => command is { Kind: GuiKind.Fill } && command.Color == Color.White);

        void AssertClicks(bool areBlocked, float lowest, float highest)
        {
            Assert.InRange(fader.alpha, lowest, highest);
            // Tests one point in the middle of the width, 70 percent down the screen.
            Assert.Equal(areBlocked, UIEvents.IsOverWidget(new(Screen.Width / 2, Screen.Height * 0.7f)));
        }
    }
}
