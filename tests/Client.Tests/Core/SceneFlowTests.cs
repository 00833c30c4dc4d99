using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Changes between scenes, with the test's own scenes and a server that replies when the test says so.</summary>
public sealed class SceneFlowTests : UIGame
{
    const int Meadow = 3;

    readonly PipeServer _server = new();
    readonly BuiltInScenes _scenes = new BuiltInScenes()
        .Add(SceneLoader.cstrLoadingSceneName, BuildLoading)
        .Add(SceneLoader.cstrLoginSceneName, _ => { })
        .Add(SceneLoader.cstrLobbySceneName, _ => { })
        .Add(SceneLoader.cstrLobbyCreateSceneName, _ => { });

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
    static bool IsCovered => Scenes.ByName(SceneLoader.cstrLoadingSceneName) is not null;

    static void BuildLoading(Scene scene)
    {
        var cover = new SceneObject("cover", scene);
        cover.AddComponent<LoadingManager>().loadingPanel = cover.AddComponent<Panel>();
    }

    /// <summary>If the zone is streamed, its only cell never loads.</summary>
    void BuildMeadow(Scene scene)
    {
        _ = new SceneObject("Terrain", scene);
        if (!_isStreamed)
            return;
        var info = new SceneObject("StreamingInfo", scene).AddComponent<StreamingInfo>();
        info.countX = 1;
        info.streamingBounds = [default];
        info.streamingLOD5Names = [""];
        new SceneObject("StreamingManager", scene).AddComponent<StreamingManager>().Enabled = false;
    }

    public override void Dispose()
    {
        // These tests need no navmesh.
        Errors.RemoveAll(static error => error.StartsWith($"Zone {Meadow} has no navmesh", StringComparison.Ordinal));
        _server.Dispose();
        Scenes.RemoveSource(_scenes);
        DataManager.Reinstall();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Enters the zone, up to the server's reply to <see cref="CS_ZoneMySpawnInfo"/>.</summary>
    void EnterMeadow()
    {
        _server.Received.Clear();
        GlobalPacketHandler.ZoneChange(new SC_ZoneEnter { zoneId = Meadow });
        Until(() => _server.Count<CS_ZoneMySpawnInfo>() > 0);
        _server.Send(new SC_ZoneMySpawnInfo());
        Frames(1);
    }

    static void CreateModel(int zid = 1) => EventManager.UnitCreateModel(zid, 10, isMyPlayer: true, changeModel: false);

    [Fact]
    public void The_lobby_takes_the_place_of_the_login_at_once()
    {
        Loader.LoadScene(eSceneType.Lobby, 0);
        Frames(2);
        Assert.Equal([SceneLoader.cstrLobbySceneName], Open);
        Assert.Equal((eSceneType.Lobby, eSceneType.Login), (Loader.mSceneType, Loader.mPrevSceneType));

        Loader.LoadScene(eSceneType.Lobby, 7);
        Frames(2);
        Assert.Equal((eSceneType.Login, 7), (Loader.mPrevSceneType, Loader.enterZoneId));
    }

    [Fact]
    public void A_zone_is_covered_until_the_player_stands_in_it()
    {
        Loader.mSceneType = eSceneType.Lobby;
        EnterMeadow();
        Assert.Equal(1, _server.Count<CS_ZoneLoadingFinish>());
        Assert.Equal((ZoneSettingData.eZoneTheme.Type2, Meadow), (SceneLoader.zoneThemeProfile, Loader.enterZoneId));
        Assert.True(Loader.zoneLoadingDone);
        Assert.True(UIManager.IsInitialized());

        // A request to leave waits until the zone is shown, because it would disturb the loading.
        SceneLoader.ForceSendZoneLeave(eZoneChangeType.GoLobby);
        Seconds(20);
        Assert.True(IsCovered);
        Assert.False(SceneLoader.IsEndingUnloadLoadingScene);
        Assert.Equal(0, _server.Count<CS_ZoneLeave>());

        CreateModel();
        Frames(7);
        Assert.True(SceneLoader.IsEndingUnloadLoadingScene);
        Seconds(0.5f);
        Assert.InRange(Scenes.Find<LoadingManager>()!.loadingPanel!.Alpha, 0.4f, 0.6f);
        Assert.False(Loader.zoneLoadingImageHide);
        Seconds(0.6f);
        Assert.True(Loader.zoneLoadingImageHide);
        Assert.Equal(["Meadow"], Open);
        Assert.Equal(1, _server.Count<CS_ZoneLeave>());
    }

    [Fact]
    public void A_map_that_never_tells_that_it_is_there_is_entered_after_ten_seconds()
    {
        _isStreamed = true;
        EnterMeadow();
        CreateModel();
        Seconds(9.5f);
        Assert.Equal(0, _server.Count<CS_ZoneLoadingFinish>());
        Seconds(0.7f);
        Assert.Equal(1, _server.Count<CS_ZoneLoadingFinish>());
        EventManager.StreammingOnOffEvent(isOn: false, isFast: true);
        Seconds(1.5f);
        Assert.False(IsCovered);
        Assert.Equal(1, _server.Count<CS_ZoneLoadingFinish>());
    }

    public sealed class StandingModel : ModelController
    {
        public eAniTrigger Ani = eAniTrigger.Idle;
        public override eAniTrigger GetCurAniTrigger() => Ani;
    }

    [Theory]
    [InlineData(eCharacterState.Ride, eAniTrigger.IsRide)]
    [InlineData(eCharacterState.Alive, eAniTrigger.Idle)]
    public void A_rider_is_shown_in_the_saddle_or_when_thrown_off(eCharacterState state, eAniTrigger ani)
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
    public void Nobody_waits_for_a_mount_that_cannot_be_had()
    {
        EnterMeadow();
        var player = new SceneObject("me").AddComponent<ZoneCharacterControl>();
        player.Model = player.Object.AddComponent<StandingModel>();
        player.GetCharacterAi().character.characterState = eCharacterState.Ride;
        ZonePlayer.Instance.PC = player;
        CreateModel();
        Seconds(2);
        Assert.False(IsCovered);
    }

    [Fact]
    public void From_a_zone_the_lobby_takes_the_place_of_everything()
    {
        EnterMeadow();
        CreateModel();
        Until(() => !IsCovered);
        var zone = ZoneManager.Instance;
        _server.Send(new SC_ZoneLeave { zoneChangeType = eZoneChangeType.GoLobby });
        Frames(2);
        Assert.True(IsCovered);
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
    public void A_zone_that_follows_on_an_unfinished_one_takes_its_place()
    {
        EnterMeadow();
        EnterMeadow();
        CreateModel();
        Until(() => !IsCovered);
        Frames(5);
        Assert.Equal(["Meadow"], Open);
    }
}
