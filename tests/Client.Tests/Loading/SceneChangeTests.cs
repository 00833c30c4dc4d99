/*
 * Sends SceneLoader to zones whose scene is missing, throws while it is built, or has a broken
 * prefab, and checks the message box on the loading screen. The constructor registers the scenes,
 * installs a small zone table that points to them, and sets an empty bundle manifest. Dispose
 * removes the sources and reinstalls the static data, since later tests share them.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Changes to scenes that are missing or fail to open.</summary>
public sealed class SceneChangeTests : UIGame
{
    const int Meadow = 3, Nowhere = 4, Ruin = 5;

    /// <summary>
    /// Nowhere is left out here although the zone table names it, which makes it the missing scene.
    /// The restart scene does nothing when built, so a test can see that it opened without the game
    /// starting over.
    /// </summary>
    readonly BuiltInScenes _scenes = new BuiltInScenes()
        .Add("Meadow", static _ => { })
        .Add("Ruin", static _ => throw new FormatException("broken walls"))
        .Add(RestartingScene.SceneName, static _ => { });

    public SceneChangeTests()
    {
        Scenes.AddSource(ClientScenes.All);
        Scenes.AddSource(_scenes);
        Scenes.Create("start");
        DataManager.Instance.AddLoader(new LoaderZoneSetting
        {
            _zoneSettingDataDict = new()
            {
                [Meadow] = new ZoneSettingData { zoneId = Meadow, sceneName = "Meadow" },
                [Nowhere] = new ZoneSettingData { zoneId = Nowhere, sceneName = "Nowhere" },
                [Ruin] = new ZoneSettingData { zoneId = Ruin, sceneName = "Ruin" },
            },
        }, 0);
        // The loader has to be added before this call.
        DataManager.Instance.InitLoaderInstance();
        UIManager.Instance.InitUI();
        AssetBundleManager.SetAssetBundleManifestObject(new BundleManifest([]));
    }

    static MonoMessageBox LoadingBox => Scenes.Find<LoadingManager>()!.msgBox!;
    static bool IsAsked => LoadingManager.IsShow && LoadingBox.Object.Active;

    public override void Dispose()
    {
        Scenes.RemoveSource(_scenes);
        Scenes.RemoveSource(ClientScenes.All);
        DataManager.Reinstall();
        AssetBundleManager.InitAssetBundleManager();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [Theory]
    [InlineData(Nowhere, "Nowhere cannot be opened")]
    [InlineData(Ruin, "broken walls")]
    public void A_scene_that_cannot_be_opened_offers_a_restart(int zone, string error)
    {
        SceneLoader.Instance.LoadScene(eSceneType.Zone, zone);
        Until(() => IsAsked);
        ExpectError(error);
        // Ruin leaves two errors, the exception from its builder and the report that the scene did
        // not open. Each expected error is named.
        if (zone == Ruin)
            ExpectError("did not open");
        Assert.Equal(NetworkManager.RestartAppPopupMsg, LoadingBox.labelMsg!.Text);
        LoadingBox.OnClickConfirm();
        Until(() => Scenes.ByName(RestartingScene.SceneName) is not null);
    }

    [Fact]
    public void A_failed_zone_prefab_is_reported_and_the_others_are_still_created()
    {
        // The template names an unknown component, so building this one prefab fails while the
        // zone scene itself opens.
        Written.Put("Prefabs/Loading/ZoneUIRoot", """<obj><comp class="NoSuchComponent"/></obj>""");
        // Destroys SceneLoader, because only a new instance reads the template.
        EngineObject.DestroyNow(SceneLoader.Instance.Object);
        SceneLoader.Instance.LoadScene(eSceneType.Zone, Meadow);
        Until(() => IsAsked);
        ExpectError("NoSuchComponent");
        Assert.Equal(Localization.Get("UICharacterGenErrorPopUnknownError") + "(1)", LoadingBox.labelMsg!.Text);
        // The extra seconds give loading time to go on: PacketHandler is still created, but the
        // box stays and the zone does not count as loaded.
        Seconds(3);
        Assert.NotNull(Scenes.FindObject("PacketHandler"));
        Assert.True(IsAsked);
        Assert.False(SceneLoader.Instance.zoneLoadingDone);
    }
}
