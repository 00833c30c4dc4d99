/*
 * Drives SceneLoader through whole scene changes, using built-in scenes that hold little more than
 * the loader looks for. The constructor registers them, adds a table that maps zone 3 to the scene
 * Meadow, and connects to the server. EnterMeadow then plays the server's part by announcing the
 * zone and answering the client's spawn request, and CreateModel raises the event that the loading
 * screen waits for. Tests judge the progress by the open scenes, the loader's fields and the
 * packets received.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests the changes between login, lobby and zones, with simple scenes and a server that replies only when a test tells it to.</summary>
public sealed class SceneFlowTests : UIGame
{
    const int Meadow = 3;

    readonly PipeServer _server = new();
    readonly BuiltInScenes _scenes = new BuiltInScenes()
        .Add(SceneLoader.cstrLoadingSceneName, BuildLoading)
        .Add(SceneLoader.cstrLoginSceneName, _ => { })
        .Add(SceneLoader.cstrLobbySceneName, _ => { })
        .Add(SceneLoader.cstrLobbyCreateSceneName, _ => { });

    /// <summary>
    /// Read while the Meadow scene is being built, so a test must set it before EnterMeadow.
    /// </summary>
    bool _isStreamed;

    public SceneFlowTests()
    {
        Scenes.AddSource(_scenes.Add("Meadow", BuildMeadow));
        Scenes.Create("start");
        DataManager.Instance.AddLoader(new LoaderZoneSetting
        {
            _zoneSettingDataDict = new() { [Meadow] = new ZoneSettingData { zoneId = Meadow, sceneName = "Meadow", zoneTheme = ZoneSettingData.eZoneTheme.Type2 } },
        }, 0);
        DataManager.Instance.InitLoaderInstance();
        UIManager.Instance.InitUI();
        GameManager.UserLoginID = "me";
        Assert.True(NetworkManager.Instance.ConnectServer(connected: null, closed: null, error: null, "127.0.0.1", 30001));
        Frames(1);
    }

    static SceneLoader Loader => SceneLoader.Instance;
    static IEnumerable<string> Open => Scenes.Open.Select(scene => scene.Name);
    /// <summary>
    /// True as long as the loading scene is open, which includes the time its panel takes to fade
    /// out.
    /// </summary>
    static bool IsCovered => Scenes.ByName(SceneLoader.cstrLoadingSceneName) is not null;

    static void BuildLoading(Scene scene)
    {
        var cover = new SceneObject("cover", scene);
        cover.AddComponent<LoadingManager>().loadingPanel = cover.AddComponent<Panel>();
    }

    /// <summary>Creates the zone's terrain and, if <see cref="_isStreamed"/>, a streaming cell that never loads.</summary>
    void BuildMeadow(Scene scene)
    {
        _ = new SceneObject("Terrain", scene);
        if (!_isStreamed)
            return;
        var info = new SceneObject("StreamingInfo", scene).AddComponent<StreamingInfo>();
        info.countX = 1;
        info.streamingBounds = [default];
        info.streamingLOD5Names = [""];
        // Disabling the manager keeps the single cell from loading, so the zone has to run into
        // its time limit.
        new SceneObject("StreamingManager", scene).AddComponent<StreamingManager>().Enabled = false;
    }

    public override void Dispose()
    {
        // These tests need no navmesh.
        Errors.RemoveAll(static error => error.StartsWith($"Zone {Meadow} has no navmesh", StringComparison.Ordinal));
        _server.Dispose();
        // The scene sources and the DataManager are shared between tests, so what the constructor
        // registered is taken out here.
        Scenes.RemoveSource(_scenes);
        DataManager.Reinstall();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Enters the zone, but leaves the player's model to <see cref="CreateModel"/>.</summary>
    void EnterMeadow()
    {
        // Forgets earlier packets, so that the wait below ends with the spawn request of this
        // entry. Packet counts checked after this method start from here too.
        _server.Received.Clear();
        GlobalPacketHandler.ZoneChange(new SC_ZoneEnter { zoneId = Meadow });
        Until(() => _server.Count<CS_ZoneMySpawnInfo>() > 0);
        _server.Send(new SC_ZoneMySpawnInfo());
        Frames(1);
    }

    static void CreateModel(int zid = 1) => EventManager.UnitCreateModel(zid, 10, isMyPlayer: true, changeModel: false);

    [Fact]
    public void The_lobby_replaces_the_login_scene_without_a_loading_screen()
    {
        Loader.LoadScene(eSceneType.Lobby, 0);
        Frames(2);
        Assert.Equal([SceneLoader.cstrLobbySceneName], Open);
        Assert.Equal((eSceneType.Lobby, eSceneType.Login), (Loader.mSceneType, Loader.mPrevSceneType));

        Loader.LoadScene(eSceneType.Lobby, 7);
        Frames(2);
        // Going from the lobby to the lobby takes over the new zone id but leaves the previous
        // scene type at Login.
        Assert.Equal((eSceneType.Login, 7), (Loader.mPrevSceneType, Loader.enterZoneId));
    }

    [Fact]
    public void The_loading_screen_stays_until_the_players_character_is_loaded()
    {
        Loader.mSceneType = eSceneType.Lobby;
        EnterMeadow();
        Assert.Equal(1, _server.Count<CS_ZoneLoadingFinish>());
        Assert.Equal((ZoneSettingData.eZoneTheme.Type2, Meadow), (SceneLoader.zoneThemeProfile, Loader.enterZoneId));
        Assert.True(Loader.zoneLoadingDone);
        Assert.True(UIManager.IsInitialized());

        // A request to leave waits until the zone is shown, because it would disturb the loading.
        SceneLoader.ForceSendZoneLeave(eZoneChangeType.GoLobby);
        // Twice the ten seconds after which a missing map is ignored: there is no such limit for
        // the player's character.
        Seconds(20);
        Assert.True(IsCovered);
        Assert.False(SceneLoader.IsEndingUnloadLoadingScene);
        Assert.Equal(0, _server.Count<CS_ZoneLeave>());

        CreateModel();
        Frames(7);
        Assert.True(SceneLoader.IsEndingUnloadLoadingScene);
        // The fade takes about one second. Halfway through, the alpha is near 0.5; after 1.1 s the
        // loading scene is gone and the postponed request to leave is sent.
        Seconds(0.5f);
        Assert.InRange(Scenes.Find<LoadingManager>()!.loadingPanel!.Alpha, 0.4f, 0.6f);
        Assert.False(Loader.zoneLoadingImageHide);
        Seconds(0.6f);
        Assert.True(Loader.zoneLoadingImageHide);
        Assert.Equal(["Meadow"], Open);
        Assert.Equal(1, _server.Count<CS_ZoneLeave>());
    }

    [Fact]
    public void A_zone_is_entered_after_ten_seconds_even_if_its_map_does_not_load()
    {
        _isStreamed = true;
        EnterMeadow();
        // The character is ready, so the unloaded map is the one thing left to wait for. The
        // packet is missing after 9.5 s and there after 10.2 s.
        CreateModel();
        Seconds(9.5f);
        Assert.Equal(0, _server.Count<CS_ZoneLoadingFinish>());
        Seconds(0.7f);
        Assert.Equal(1, _server.Count<CS_ZoneLoadingFinish>());
        // This event lets the loading screen go, and must not cause a second finish packet.
        EventManager.StreammingOnOffEvent(isOn: false, isFast: true);
        Seconds(1.5f);
        Assert.False(IsCovered);
        Assert.Equal(1, _server.Count<CS_ZoneLoadingFinish>());
    }

    /// <summary>
    /// Reports whichever animation trigger a test sets, so that mounting can be acted out without
    /// real animations.
    /// </summary>
    public sealed class StandingModel : ModelController
    {
        public eAniTrigger Ani = eAniTrigger.Idle;
        public override eAniTrigger GetCurAniTrigger() => Ani;
    }

    /// <summary>
    /// The two rows are the two ways to end the wait: the state Ride with the riding animation, or
    /// Alive with Idle. Until then the state is Ride, a mount is requested and the animation is
    /// Idle, which keeps the screen up even for 30 s.
    /// </summary>
    [Theory]
    [InlineData(eCharacterState.Ride, eAniTrigger.IsRide)]
    [InlineData(eCharacterState.Alive, eAniTrigger.Idle)]
    public void The_loading_screen_waits_until_a_rider_is_mounted_or_dismounted(eCharacterState state, eAniTrigger ani)
    {
        EnterMeadow();
        var player = new SceneObject("me").AddComponent<ZoneCharacterControl>();
        var model = player.Object.AddComponent<StandingModel>();
        player.Model = model;
        player.GetCharacterAi().character.characterState = eCharacterState.Ride;
        player.rideCreateStep = ZoneCharacterControl.eRideCreateStep.request;
        ZonePlayer.Instance.PC = player;
        CreateModel();
        Seconds(30);
        Assert.True(IsCovered);

        player.GetCharacterAi().character.characterState = state;
        model.Ani = ani;
        Seconds(1.5f);
        Assert.False(IsCovered);
    }

    [Fact]
    public void The_loading_screen_does_not_wait_for_an_unavailable_mount()
    {
        EnterMeadow();
        var player = new SceneObject("me").AddComponent<ZoneCharacterControl>();
        player.Model = player.Object.AddComponent<StandingModel>();
        // The rider is not mounted here either, but rideCreateStep keeps its initial value. With
        // no mount requested, the screen must not wait.
        player.GetCharacterAi().character.characterState = eCharacterState.Ride;
        ZonePlayer.Instance.PC = player;
        CreateModel();
        Seconds(2);
        Assert.False(IsCovered);
    }

    [Fact]
    public void Returning_to_the_lobby_closes_all_scenes_of_the_zone()
    {
        EnterMeadow();
        CreateModel();
        Until(() => !IsCovered);
        // Kept to show that the zone's manager is destroyed: the engine's comparison with null is
        // also true for a destroyed component.
        var zone = ZoneManager.Instance;
        _server.Send(new SC_ZoneLeave { zoneChangeType = eZoneChangeType.GoLobby });
        Frames(2);
        Assert.True(IsCovered);
        // This request comes while the zone is already being left. It must be dropped and not kept
        // for the next zone, which the count of 0 at the end checks.
        SceneLoader.ForceSendZoneLeave(eZoneChangeType.None);
        Until(() => !IsCovered);
        Frames(5);
        Assert.Equal([SceneLoader.cstrLobbySceneName], Open);
        Assert.True(zone == null);

        EnterMeadow();
        CreateModel();
        Until(() => !IsCovered);
        Assert.Equal(0, _server.Count<CS_ZoneLeave>());
    }

    [Fact]
    public void A_zone_entered_while_another_is_loading_replaces_it()
    {
        EnterMeadow();
        // The first entry is still waiting for its model here. A single CreateModel must suffice
        // for the second, and just one Meadow may remain open.
        EnterMeadow();
        CreateModel();
        Until(() => !IsCovered);
        Frames(5);
        Assert.Equal(["Meadow"], Open);
    }
}
