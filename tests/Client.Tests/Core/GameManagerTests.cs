/*
 * Exercises GameManager through its singleton: graphics quality, battery saving, memory flushing,
 * the back key, resuming after a pause or sleep, and bingo data. The constructor opens a scene,
 * connects to a PipeServer and zeroes the static flush times, so that a test begins from known
 * values. Tests then change shared state such as the scene loader's fields or Clock.Scale, let
 * simulated time pass with Frames and Seconds, and read the outcome from GraphicsQuality, from
 * GameManager or from the packets the server received. StandInZone has to come before steps that
 * depend on the player being in a loaded zone.
 */
using System.Net;
using System.Net.Sockets;
using System.Numerics;
using Engine;
using Engine.Desktop;
using VYRClient;
using VYRShareLib;
using static VYRClient.GameConfig;

namespace ClientTests;

public sealed class GameManagerTests : UIGame
{
    readonly PipeServer _server = new();

    public GameManagerTests()
    {
        Scenes.Create("start");
        UI.InitUI();
        // Creates the platform manager before the game manager, as the game does, because components quit in the order of their creation.
        _ = PlatformManager.Instance;
        Assert.True(NetworkManager.Instance.ConnectServer(connected: null, closed: null, error: null, "127.0.0.1", 30001));
        // The flush times are static and would keep the values of an earlier test, which would
        // shift the intervals measured here. The periodic flush test also relies on the soft time
        // being 0 at its start.
        GameManager.lastFlushTickLow = 0;
        GameManager.lastFlushTickSoft = 0;
        GameManager.lastFlushTickHard = 0;
        GameManager.lastFlushInputTick = 0;
        ResourceManager.Install();
        // Reading the property is what creates the manager. Without this line it would first
        // appear somewhere inside a test, after the frame below that lets it start.
        _ = Game;
        Frames(1);
    }

    static GameManager Game => GameManager.Instance;
    static SceneLoader Loader => SceneLoader.Instance;

    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Imitates a player in a fully loaded zone by setting three loader fields. No scene is loaded
    /// and no character exists, so a test that needs one adds it itself.
    /// </summary>
    static void StandInZone()
    {
        Loader.mSceneType = eSceneType.Zone;
        Loader.zoneLoadingDone = true;
        Loader.zoneLoadingImageHide = true;
    }

    /// <summary>
    /// Reports a battle animation at any time, so that the back key test can have a character in
    /// combat without playing animations.
    /// </summary>
    public sealed class FightingModel : ModelController
    {
        public override bool IsBattleAniState() => true;
    }

    /// <summary>
    /// Levels 0 and 7 lie outside 1 to 5. They share the frame rate, height and shadows of level 3
    /// but skip no texture levels, and only the character limit tells them apart: 15 for 0 and 40
    /// for 7.
    /// </summary>
    [Theory]
    [InlineData(1, 18, 540, false, 3, 2, 100, 15)]
    [InlineData(2, 20, 540, true, 2, 2, 150, 15)]
    [InlineData(3, 30, 720, true, 2, 1, 200, 25)]
    [InlineData(4, 60, 900, true, 1, 0, 250, 40)]
    [InlineData(5, 60, int.MaxValue, true, 0, 0, 300, 40)]
    [InlineData(7, 30, 720, true, 0, 0, 300, 40)]
    [InlineData(0, 30, 720, true, 0, 0, 300, 15)]
    public void Each_graphics_quality_level_sets_its_values(int value, int frames, int height, bool shadows, int levelsInZone, int levels, int shaders, int characters)
    {
        var quality = (eGameQuality)value;
        // Turns the shadows on first, so that the false expected for level 1 can only come from
        // applying that level.
        Game.ApplyShadowQuality(eGameQuality.High);
        Game.ApplyFrameRate(quality);
        Game.ApplyResolutionQuality(quality);
        Game.ApplyShadowQuality(quality);
        Game.ApplyShaderQuality(quality);
        Game.ApplyDetailCharacterLimit(quality);
        Game.ApplyTextureResQuality(quality);
        Assert.Equal(frames, GraphicsQuality.FrameRate);
        Assert.Equal(shadows, GraphicsQuality.SunShadows);
        Assert.Equal(levels, GraphicsQuality.SkippedTextureLevels);
        Assert.Equal(shaders, GraphicsQuality.ShaderDetail);
        Assert.Equal(characters, Game.DetailCharacterLimit);
        // With 1080 rows, level 1 gives 540 / 1080 = 0.5 and level 4 gives 900 / 1080 = 0.83. The
        // int.MaxValue of level 5 is capped at 1.
        Assert.Equal(Math.Min(1, height / 1080f), GraphicsQuality.RenderScale);
        StandInZone();
        // The number of skipped levels depends on the scene at the time of the call, so the
        // quality is applied again inside the zone. Level 1 then goes from 2 to 3.
        Game.ApplyTextureResQuality(quality);
        Assert.Equal(levelsInZone, GraphicsQuality.SkippedTextureLevels);

        // The render height in pixels does not grow with the window, except at the highest quality.
        Screen.TellSize(2560, 1440);
        // No quality is applied after the resize, so the scale must follow the window by itself:
        // level 1 now gives 540 / 1440 = 0.375.
        Assert.Equal(Math.Min(1, height / 1440f), GraphicsQuality.RenderScale);
    }

    [Fact]
    public void Automatic_quality_reduction_survives_changes_of_settings_and_window_size()
    {
        // Level 2 holds the shadows off and the scale at 0.75, although High and VeryHigh ask for
        // more. The level is static, so the finally block resets it even when an assertion fails.
        GraphicsQuality.ReductionLevel = 2;
        try
        {
            Game.ApplyShadowQuality(eGameQuality.High);
            Game.ApplyResolutionQuality(eGameQuality.VeryHigh);
            Assert.Equal((false, 0.75f), (GraphicsQuality.SunShadows, GraphicsQuality.RenderScale));
            Screen.TellSize(1280, 720);
            Assert.Equal((false, 0.75f), (GraphicsQuality.SunShadows, GraphicsQuality.RenderScale));
        }
        finally { GraphicsQuality.ReductionLevel = 0; }
        // Nothing is applied again here. The requested settings are kept beneath the reduction and
        // show once the level is back at 0.
        Assert.Equal((true, 1), (GraphicsQuality.SunShadows, GraphicsQuality.RenderScale));
    }

    [Fact]
    public void The_graphics_are_reduced_while_frames_are_slow_and_return_afterwards()
    {
        try
        {
            // Fifty frames of 0.1 s are 5 s at 10 frames per second, which is long enough to reach
            // level 2.
            for (var frame = 0; frame < 50; frame++)
                GraphicsReduction.FitToSpeed(0.1f);
            Assert.Equal(2, GraphicsQuality.ReductionLevel);
            // One frame a second takes longer, as on any machine.
            for (var frame = 0; frame < 720; frame++)
                GraphicsReduction.FitToSpeed(frame % 60 == 0 ? 0.05f : 1 / 60f);
            // The 720 frames last about 12 s. Twelve of them, one in sixty, take 0.05 s, and these
            // lone slow frames must not hold up the recovery.
            Assert.Equal(0, GraphicsQuality.ReductionLevel);
        }
        finally { GraphicsQuality.ReductionLevel = 0; }
    }

    /// <summary>
    /// A recognised model takes precedence over the GPU: SM-G930 gives Low even with a Mali-G72,
    /// which gives High when the model is empty. An unknown GPU falls back to Low.
    /// </summary>
    [Theory]
    [InlineData("SM-G960", "", eGameQuality.High)]
    [InlineData("SM-G930", "Mali-G72", eGameQuality.Low)]
    [InlineData("LG-F800", "", eGameQuality.Normal)]
    [InlineData("", "Mali-G72", eGameQuality.High)]
    [InlineData("", "Mali-T880", eGameQuality.Normal)]
    [InlineData("", "Mali-T760", eGameQuality.Low)]
    [InlineData("", "Adreno (TM) 540", eGameQuality.High)]
    [InlineData("", "Adreno (TM) 530", eGameQuality.Normal)]
    [InlineData("", "Adreno (TM) 512", eGameQuality.Low)]
    [InlineData("", "Other", eGameQuality.Low)]
    public void The_default_quality_of_a_phone_depends_on_its_model_and_GPU(string model, string graphics, eGameQuality level)
    {
        Game.CheckAutoQuality(model, graphics);
        // The frame rate limit is Normal in every row, whatever the graphics level, and hence the
        // rate is 30.
        Assert.Equal((level, eGameQuality.Normal), (Device.graphicQuality, Device.frameRateLimit));
        Assert.Equal(30, GraphicsQuality.FrameRate);
    }

    [Fact]
    public void Battery_saving_is_off_by_default_on_a_computer()
    {
        StandInZone();
        // No interval is applied before this, so the wait tests the default setting. It is far
        // longer than the 10 s that suffice in the next test.
        Seconds(70);
        Assert.False(Game.IsSafeBattery);
    }

    [Fact]
    public void Battery_saving_starts_when_the_player_is_idle_in_a_zone()
    {
        Game.ApplyGraphicQuality(false);
        Game.ApplyBatteryInterval(10);
        // Twelve idle seconds exceed the interval of 10, but outside a zone they have no effect.
        Seconds(12);
        Assert.False(Game.IsSafeBattery);

        StandInZone();
        // The idle time spent before entering the zone does not count: saving is still off after
        // 9.5 s here and on after 10.5 s.
        Seconds(9.5f);
        Assert.False(Game.IsSafeBattery);
        Seconds(1);
        Assert.True(Game.IsSafeBattery);
        // These are the values of quality level 1 in the table above: 18 frames, 540 / 1080 = 0.5,
        // no shadows and 15 characters.
        Assert.Equal(18, GraphicsQuality.FrameRate);
        Assert.Equal(0.5f, GraphicsQuality.RenderScale);
        Assert.False(GraphicsQuality.SunShadows);
        Assert.Equal(15, Game.DetailCharacterLimit);
        Assert.Equal(eGameQuality.VeryLow, Game.EffectQuality);
        Assert.Contains(Gui.Commands, command => command.Kind == GuiKind.Fill);
        Assert.True(UI.IsShow("Hud/PopupHudMessageBox2"));

        Input.FeedKey(Key.W, down: true);
        Frames(1);
        Assert.False(Game.IsSafeBattery);
        Assert.Equal((1, true, eGameQuality.Normal), (GraphicsQuality.RenderScale, GraphicsQuality.SunShadows, Game.EffectQuality));
        // W is still held down, which counts as activity the whole time. The idle time starts over
        // at the release, so 11 s are enough afterwards.
        Seconds(15);
        Assert.False(Game.IsSafeBattery);
        Input.FeedKey(Key.W, down: false);
        Seconds(11);
        Assert.True(Game.IsSafeBattery);
        Input.FeedWheel(1);
        Frames(1);
        Assert.False(Game.IsSafeBattery);
        Seconds(11);
        Assert.True(Game.IsSafeBattery);
        Input.FeedPointer(Input.Pointer + new Vector2(5, 0));
        Frames(1);
        Assert.False(Game.IsSafeBattery);
        Seconds(11);
        Assert.True(Game.IsSafeBattery);
        // Unlike a click, the back key both ends the saving and does its usual work, here opening
        // the box.
        PressBack();
        Assert.False(Game.IsSafeBattery);
        Assert.True(IsBoxShown);
        Seconds(11);
        Assert.True(Game.IsSafeBattery);
        App.TellFocused(false);
        Seconds(11);
        Assert.False(Game.IsSafeBattery);
        App.TellFocused(true);
        // An interval of 0 turns battery saving off; it does not mean that saving starts at once.
        Game.ApplyBatteryInterval(0);
        Seconds(11);
        Assert.False(Game.IsSafeBattery);
    }

    [Fact]
    public void A_click_that_ends_battery_saving_does_not_press_a_button()
    {
        var answers = 0;
        StandInZone();
        Game.ApplyBatteryInterval(10);
        ConfirmDialog.Confirm("Buy it?", () => answers++);
        Seconds(11);
        Assert.True(Game.IsSafeBattery);
        // The first press only wakes the screen, so the answer count stays 0 and the dialog stays
        // open. The same press a second later reaches the button.
        Press(Box!, "btn_ok2");
        Assert.Equal((false, 0), (Game.IsSafeBattery, answers));
        Seconds(1);
        Press(Box!, "btn_ok2");
        Assert.Equal(1, answers);
    }

    /// <summary>
    /// Each row fills just one of the two strings: typed is finished text, begun is a composition
    /// still in progress. Input methods can deliver either without a key press that would count as
    /// activity.
    /// </summary>
    [Theory]
    [InlineData("?", "")]
    [InlineData("好", "")]
    [InlineData("", "ㅎ")]
    public void Text_input_without_key_presses_ends_battery_saving(string typed, string begun)
    {
        StandInZone();
        Game.ApplyBatteryInterval(10);
        Seconds(11);
        Assert.True(Game.IsSafeBattery);
        if (typed.Length > 0)
            Input.FeedText(typed);
        else
            Input.FeedComposition(begun);
        Frames(1);
        Assert.False(Game.IsSafeBattery);
        // An unfinished text composition does not keep the screen bright.
        Seconds(11);
        Assert.True(Game.IsSafeBattery);
    }

    [Fact]
    public void Restarting_the_game_ends_battery_saving()
    {
        StandInZone();
        Game.ApplyBatteryInterval(10);
        Seconds(11);
        // Keeps the manager that was saving battery. Reading Game after the restart could give a
        // new instance, whose false flag would prove nothing.
        var idle = Game;
        Assert.True(idle.IsSafeBattery);
        new SceneObject(RestartingScene.SceneName).AddComponent<RestartingScene>();
        Frames(2);
        Assert.False(idle.IsSafeBattery);
    }

    [Fact]
    public void A_restart_ends_battery_saving_even_after_a_stalled_download()
    {
        // Port 0 lets the system pick a free port. The listener takes connections but never
        // replies, so a download from it neither succeeds nor fails at once.
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        AssetBundleManager.SetSourceAssetBundleURL($"http://{silent.LocalEndpoint}/");
        AssetBundleManager.Initialize();
        StandInZone();
        Game.ApplyBatteryInterval(3);
        var idle = Game;
        new SceneObject(RestartingScene.SceneName).AddComponent<RestartingScene>();
        // After 5 s the 3 s interval has passed and the restart is still held up by the download.
        // By 11 s the loading has ended and the restart has switched the saving off.
        Seconds(5);
        Assert.True(AssetBundleManager.IsAssetBundleLoading);
        Assert.True(idle.IsSafeBattery);
        Seconds(6);
        Assert.False(AssetBundleManager.IsAssetBundleLoading);
        Assert.False(idle.IsSafeBattery);
    }

    [Fact]
    public void The_game_can_quit_while_it_saves_battery()
    {
        StandInZone();
        Game.ApplyBatteryInterval(10);
        Seconds(11);
        Assert.True(Game.IsSafeBattery);
        App.Quit();
    }

    [Fact]
    public void Memory_is_flushed_periodically_and_more_often_for_idle_players()
    {
        Clock.Scale = 30;
        // With true, a flush depends on the time since the last one, and none is due yet. With
        // false it starts at once, but a second call in the same frame returns null.
        Assert.Null(Game.FlushMemory(true));
        Assert.Equal(0, GameManager.lastFlushTickSoft);
        var work = Game.FlushMemory(false);
        Assert.NotNull(work);
        Assert.Null(Game.FlushMemory(false));
        Frames(3);
        Assert.True(work.IsDone);

        // Clock.Scale makes each of these frames last 10 s of game time.
        Frames(59, 1f / 3);
        Game.FlushMemory(true);
        // About 590 s after the first flush a soft one is not yet due, so both times still agree.
        // Two frames later, at about 610 s, it runs and records the current time.
        Assert.Equal(GameManager.lastFlushTickHard, GameManager.lastFlushTickSoft);
        Frames(2, 1f / 3);
        Game.FlushMemory(true);
        Assert.Equal(Clock.ExactTime, GameManager.lastFlushTickSoft);

        StandInZone();
        Game.ApplyBatteryInterval(0);
        var last = GameManager.lastFlushTickHard;
        Frames(120, 1f / 3);
        // The last hard flush was about 610 s old before these 1200 s. The next one comes once its
        // age reaches 1200 s, and the range allows for frames of 10 s.
        Assert.InRange(GameManager.lastFlushTickHard - last, 1200, 1220);
        Input.FeedKey(Key.W, down: true);
        last = GameManager.lastFlushTickHard;
        Frames(120, 1f / 3);
        // Holding W makes the player active, which doubles the interval. The flush was about 600 s
        // old, so 1200 s more make only 1800; the following 1000 s take it past 2400.
        Assert.Equal(last, GameManager.lastFlushTickHard);
        Frames(100, 1f / 3);
        Assert.InRange(GameManager.lastFlushTickHard - last, 2400, 2420);
    }

    [Fact]
    public void Low_memory_warnings_flush_memory_at_most_once_a_minute()
    {
        // The last flush time is 0, so a warning in the first minute would count as too soon.
        Seconds(61, 1);
        App.TellLowMemory();
        var first = GameManager.lastFlushTickLow;
        Assert.Equal(Clock.RealTime, first);
        // A warning after 30 s is ignored and does not restart the minute: the next 31 s add up to
        // 61 s since the first flush, and that is enough.
        Seconds(30, 1);
        App.TellLowMemory();
        Assert.Equal(first, GameManager.lastFlushTickLow);
        Seconds(31, 1);
        App.TellLowMemory();
        Assert.NotEqual(first, GameManager.lastFlushTickLow);
    }

    [Fact]
    public void The_back_key_offers_to_leave_the_game_or_the_zone()
    {
        Loader.mSceneType = eSceneType.Loading;
        PressBack();
        Assert.False(IsBoxShown);

        Loader.mSceneType = eSceneType.Lobby;
        var field = new SceneObject("field").AddComponent<InputField>();
        // A selected input field uses up the first back key press, which just deselects it. The
        // second press opens the box and the third closes it.
        field.IsSelected = true;
        PressBack();
        Assert.False(IsBoxShown);
        Assert.False(field.IsSelected);
        PressBack();
        Assert.True(IsBoxShown);
        Assert.Equal(Localization.Get("UIHUDMsgExitGameConfirm"), BoxMessage);
        PressBack();
        Assert.False(IsBoxShown);

        StandInZone();
        // The back key is ignored for a moment after it has closed a box.
        Seconds(1, 1);
        PressBack();
        Assert.Equal(Localization.Get("UIBackToLobby"), BoxMessage);
        Answer(PopUpMessageBox.ePopupResult.Cancel);
        Assert.DoesNotContain(typeof(CS_ZoneLeave), _server.ReceivedTypes);

        var own = new SceneObject("own").AddComponent<ZoneCharacterControl>();
        ZonePlayer.Instance.PC = own;
        own.Model = own.Object.AddComponent<FightingModel>();
        // Nobody answers this time. With the character in battle, the leave packet goes out by
        // itself between 9 and 11 s after the key press.
        PressBack();
        Seconds(9);
        Assert.DoesNotContain(typeof(CS_ZoneLeave), _server.ReceivedTypes);
        Seconds(2);
        Assert.Contains(typeof(CS_ZoneLeave), _server.ReceivedTypes);
        ZoneUtil.ForgetZoneLeave();
    }

    [Fact]
    public void The_character_state_is_requested_once_after_a_pause()
    {
        App.TellPaused(false);
        Assert.DoesNotContain(typeof(CS_ZoneActorCheck), _server.ReceivedTypes);
        StandInZone();
        App.TellPaused(true);
        App.TellPaused(false);
        // A second resume sends nothing while the first request is unanswered. The reply, passed
        // on by the ZonePacketHandler added below, makes the next request possible.
        App.TellPaused(false);
        Assert.Equal(1, _server.Count<CS_ZoneActorCheck>());

        new SceneObject("PacketHandler").AddComponent<ZonePacketHandler>();
        _server.Send(new SC_ZoneActorCheck());
        Frames(1);
        App.TellPaused(false);
        Assert.Equal(2, _server.Count<CS_ZoneActorCheck>());
    }

    [Fact]
    public void The_character_state_is_requested_after_the_computer_slept()
    {
        StandInZone();
        // The date is arbitrary, as only the gaps count. Steps of 10 s are normal running, the
        // jump from 20 to 3600 s counts as sleep, and the second after it adds no further request.
        var dusk = new DateTime(2030, 1, 2);
        foreach (var (seconds, asked) in new[] { (0, 0), (10, 0), (20, 0), (3600, 1), (3601, 1) })
        {
            App.NoticeSleep(dusk.AddSeconds(seconds));
            Assert.Equal(asked, _server.Count<CS_ZoneActorCheck>());
        }
    }

    [Fact]
    public void A_bug_capture_requests_screenshots_for_one_frame_only()
    {
        Game.SaveDebugScreenshotAndLog();
        Assert.True(FrameLoop.FrameOutput.IsScreenshotWanted);
        Frames(1);
        Assert.False(FrameLoop.FrameOutput.IsScreenshotWanted);
    }

    [Fact]
    public void Bingo_changes_within_a_frame_raise_one_event()
    {
        var told = 0;
        // Three properties change before a frame runs, yet the handler must be called once in the
        // two frames that follow.
        Game.bingoInfo.onChanged += () => told++;
        Game.bingoInfo.decisionPoint = 1;
        Game.bingoInfo.decisionPoint = 2;
        Game.bingoInfo.rewardGainBitFlags = 2046;
        Frames(2);
        // 2046 sets bits 1 to 10 and leaves bits 0 and 11 clear, so rewards are still missing.
        // 4095 sets all of bits 0 to 11, and the answer changes without another frame.
        Assert.Equal((1, false), (told, Game.bingoInfo.IsGotAllReward()));
        Game.bingoInfo.rewardGainBitFlags = 4095;
        Assert.True(Game.bingoInfo.IsGotAllReward());
    }

    [Fact]
    public void Bingo_dice_are_looked_up_once_the_tables_are_loaded()
    {
        // Without tables the lookups give -1 and a count of 0 instead of failing.
        Assert.Equal((-1, 0, -1),
            (Game.bingoInfo.GetBingoDiceItemInfo().itemID, Game.bingoInfo.GetBingoDiceItemInfo().needCount, Game.bingoInfo.GetBingoDecisionDiceNeedCount()));
        DataManager.Instance.AddLoader(new LoaderEvent { _serverEventList = [new ServerEventData { eventType = eEventType.BingoItem }] }, 0);
        DataManager.Instance.AddLoader(new LoaderWebEvent
        {
            _webEventDataDic = new()
            {
                [1] = new WebEventData { eventType = (int)eEventType.BingoItem, exchangeItemID = 77, eventValue = 2 },
                [2] = new WebEventData { eventType = (int)eEventType.BingoPoint, eventValue = 3 },
            },
        }, 0);
        DataManager.Instance.InitLoaderInstance();
        Assert.Equal(new GameManager.BingoInfo.BingoDiceItemInfo(77, 2), Game.bingoInfo.GetBingoDiceItemInfo());
        // The web table has a BingoPoint row with the value 3, but the server's event list holds
        // only BingoItem, and the count stays -1.
        Assert.Equal(-1, Game.bingoInfo.GetBingoDecisionDiceNeedCount());
        // Drops the tables added above, which later tests would otherwise find in the shared
        // DataManager.
        DataManager.Reinstall();
    }
}
