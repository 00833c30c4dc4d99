/*
 * Runs the start of the game against a patch server and follows it through logos, download, data
 * loading, login scene and restarts. Tests that need a faulty patch put files into it, build it
 * and name the server before loading begins. UntilReal waits for work such as downloads, while
 * Seconds advances the game by a given time. A restart is made through the message box or
 * SystemManager, and the bundle cache survives it, which several tests rely on.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>The start of the game, from the first logo to the login scene.</summary>
public sealed class StartTests : LoadingGame
{
    static string BuiltPatch => Path.Combine(ProgramFolder.Data, "patch");

    [Fact]
    public void The_first_start_downloads_all_bundles_and_restarts_reuse_them()
    {
        using var server = new FaultyPatchServer(BuiltPatch);
        UseServer(server);
        Scenes.LoadAsync(CIManager.SceneName, additive: false);
        // The logos must still be running at 8.4 s, and the loading screen must have opened by 8.8
        // s.
        Seconds(8.4f);
        Assert.False(IsCovered);
        Seconds(0.4f);
        Assert.True(IsCovered);

        UntilReal(() => IsAsked);
        // The question before the download states its size, and nothing is downloaded until it is
        // answered.
        Assert.Contains("MB", Message);
        Box.OnClickOk();
        Arrive();
        Assert.NotEmpty(Bundles(server));

        for (var restart = 0; restart < 2; restart++)
        {
            // The list is cleared before each restart, so it holds only requests made since then.
            // Two rounds show that the cache also survives a restart that downloaded nothing.
            server.Sent.Clear();
            SystemManager.RestartApp();
            UntilReal(() => IsCovered);
            Assert.False(DataManager.Instance.IsDataLoaded);
            Arrive();
            Assert.Empty(Bundles(server));
        }
    }

    /// <summary>
    /// Leaves only requests for bundle contents. The patch list and the manifest, which is named
    /// after the platform, do not count, because they may be fetched at each start.
    /// </summary>
    static IEnumerable<string> Bundles(FaultyPatchServer server) =>
        server.Sent.Where(path => path.Contains("/bundles/") && !path.EndsWith("patchlist.json") && !path.EndsWith("/" + AssetBundleManager.GetPlatformName()));

    void Arrive()
    {
        // The login scene must be the only one open, so neither the loading scene nor the logos
        // may remain.
        UntilReal(() => !IsCovered);
        Assert.Equal([SceneLoader.cstrLoginSceneName], Scenes.Open.Select(scene => scene.Name));
        Assert.True(UIManager.IsInitialized());
        Assert.True(GameManager.IsInstall);
        Assert.NotNull(DataManager.Instance.loaderItem);
        // Areas have separate text files. A missing one causes no error, but leaves the world without towns.
        Assert.Equal("Starhollow", DataManager.Instance.loaderArea.GetAreaName(1, 1000));
        Assert.True(DataManager.Loader.FileExists("Data/Table/ZoneSpawnData/Village_Starhollow_area.csv"));
        Assert.Equal("숲길에서 벗어나면 귀한 약초를 만날지도 모릅니다.", Localization.Get("LoadingTip_1_1"));
    }

    [Fact]
    public void Pictures_of_the_current_edition_alternate_during_a_download()
    {
        // The third picture carries the suffix of another edition and must not be shown.
        foreach (var picture in (string[])["first", "second", "first_TW"])
        {
            var file = Path.Combine(Path.GetDirectoryName(PatchFolder)!, "content", "loading", picture + ".png");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.Copy(Path.Combine(Path.GetDirectoryName(BuiltPatch)!, "resources", "atlas", "kit-0.png"), file);
        }
        ReadManifest();
        Scenes.LoadAsync(SceneLoader.cstrLoadingSceneName, additive: false);
        FrameLoop.Step(0);
        Loading.StopAllCoroutines();
        Loading.ShowDownloadingTip();
        UntilReal(() => Shown is not null);
        var seen = new HashSet<string?> { Shown };
        // Samples are taken half a second before a change is due: at 9.5 s the first picture is
        // still there, and at 19.5, 29.5 and 39.5 s it differs from the one before. Three changes
        // between two pictures show that they repeat.
        Seconds(9.5f);
        Assert.Contains(Shown, seen);
        for (var picture = 0; picture < 3; picture++)
        {
            var before = Shown;
            Seconds(10);
            Assert.NotEqual(before, Shown);
            seen.Add(Shown);
        }
        Assert.Equal(["first", "second"], seen.Order());
    }

    static string? Shown
    {
        get
        {
            var picture = Loading.backGroundTex!.MainTexture;
            return picture == null ? null : picture.Name;
        }
    }

    [Fact]
    public void An_exception_in_a_loading_step_offers_a_restart()
    {
        // This patch has a prop but no tables, so the step that loads the data throws.
        Put("props/Chest.xml", """<obj name="chest"/>""");
        Build();
        UseServer(Server);
        Scenes.LoadAsync(SceneLoader.cstrLoadingSceneName, additive: false);
        UntilReal(() => IsAsked);
        ExpectError("table file");
        Assert.Equal(NetworkManager.RestartAppPopupMsg, Message);
        Seconds(3);
        Assert.True(IsAsked);
        // Loading stopped before SceneLoader was created, and waiting three seconds did not change
        // that.
        Assert.False(SceneLoader.IsInstall);

        Box.OnClickConfirm();
        UntilReal(() => Scenes.ByName(RestartingScene.SceneName) is not null);
        // The patch is unchanged, so the restarted game has to arrive at the same error. That
        // shows the restart really runs the loading steps again.
        UntilReal(() => IsAsked);
        ExpectError("table file");
    }

    [Fact]
    public void Damaged_text_files_are_reported_and_downloaded_again_after_a_restart()
    {
        Put("texts/chest.csv", "KEY,한국어,English,中文\nChest,상자,Chest,箱子\n");
        Build();
        UseServer(Server);
        Scenes.LoadAsync(SceneLoader.cstrLoadingSceneName, additive: false);
        // Loading stops with a message, because this patch has texts, but no tables.
        UntilReal(() => IsAsked);
        ExpectError("table file");
        // The cache finds a bundle by its name and its hash from the manifest, which is available
        // because the manifest was loaded before the tables were missed.
        var texts = BundleCache.Current.PathOf("data/localization", AssetBundleManager.AssetBundleManifestObject!.HashOf("data/localization")!);
        var good = File.ReadAllBytes(texts);
        // Inverts the third byte from the end and keeps the length, so a check of the size alone
        // would not notice the damage.
        File.WriteAllBytes(texts, [.. good[..^3], (byte)~good[^3], .. good[^2..]]);

        // The first restart finds the damage and stops with one failed download. The second
        // fetches the bundle again and gets as far as the missing tables, with the original bytes
        // back in the cache.
        Restart();
        ExpectError("is damaged");
        Assert.Equal(LoadingManager.MakeNoticeText_DownloadFailed(1), Message);
        Restart();
        ExpectError("table file");
        Assert.Equal(good, File.ReadAllBytes(texts));

        void Restart()
        {
            Box.OnClickConfirm();
            UntilReal(() => Scenes.ByName(RestartingScene.SceneName) is not null);
            UntilReal(() => IsAsked);
        }
    }

    [Fact]
    public void Missing_images_of_the_logo_scene_are_skipped()
    {
        var scene = new SceneObject("logos").AddComponent<CIManager>();
        scene._tx9 = new SceneObject("no picture");
        Scenes.LoadAsync(RestartingScene.SceneName, additive: true);
        UseServer(Server);
        Build();
        // At 0.4 s the first logo has not begun. With the 4.3 s that follow, 4.7 s have passed,
        // slightly more than the 4.5 s that the three phases take.
        Seconds(0.4f);
        Assert.False(IsCovered);
        // 0.5 s before the first logo, 1 s for a logo without an image to fade, and 3 s for the age rating.
        Seconds(4.3f);
        Assert.True(IsCovered);
    }
}
