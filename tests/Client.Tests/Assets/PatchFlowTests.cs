/*
 * Runs LoadingManager's patch coroutine against a local patch server and checks what is
 * downloaded, what is kept on disk and which message box appears. The constructor builds three
 * bundles and a movie; each Start then imitates a new process, and Finish or AwaitBox steps frames
 * until the flow ends or asks something. Tests set a fault before Start, and clear it before they
 * press the retry button, because the retry sends its requests at once to the same server. Static
 * state of the game is changed here, so Dispose must put it back.
 */
using System.Net.Sockets;
using Engine;
using LocalServer.Patch;
using VYRClient;

namespace ClientTests;

/// <summary>Patches the game from the real patch server, with faults of network and disk.</summary>
public sealed partial class PatchFlowTests : PatchGame
{
    readonly InMemoryAssets _packaged = new();
    readonly BuiltInScenes _scenes = new();
    LoadingManager _loading = null!;
    Coroutine _flow = null!;
    /// <summary>
    /// Counts loads of the restarting scene. PressToRestart sets it back to zero, so that a later
    /// press in the same test waits for its own restart.
    /// </summary>
    int _restarts;

    /// <summary>
    /// Bar.xml uses a template from PetWindow.xml, which makes ui/hud depend on ui/pet. The tests
    /// of reference counts and of single changed bundles rely on these three bundles.
    /// </summary>
    public PatchFlowTests()
    {
        Put("ui/Pet/PetWindow.xml", """<obj name="pet"/>""");
        Put("ui/Hud/Bar.xml", """<obj name="bar"><use template="ui/pet/PetWindow"/></obj>""");
        Put("props/Chest.xml", """<obj name="chest"/>""");
        Put("movies/opening.mp4", "a film");
        Build();
        // The game reads the server's address from this packaged asset. It is written once, so a
        // server that is started again must keep its port.
        _packaged.Add("AssetBundleServerURL", Server.Address + "/\n");
        Engine.Assets.AddSource(_packaged);
        _scenes.Add(RestartingScene.SceneName, _ => _restarts++);
        Scenes.AddSource(_scenes);
    }

    /// <summary>
    /// The network check and the download consent are static and would leak into later tests. The
    /// base class then stops the server and deletes the folders.
    /// </summary>
    public override void Dispose()
    {
        Engine.Assets.RemoveSource(_packaged);
        Scenes.RemoveSource(_scenes);
        WebRequest.FindNetwork = static () => true;
        LoadingManager.IsDownloadAgreed = false;
        base.Dispose();
    }

    MonoMessageBox Box => _loading.msgBox!;
    bool IsAsked => Box.Object.Active;
    string Message => Box.labelMsg!.Text;
    static string Movie => GameManager.externalDataPath + "opening.mp4";

    /// <summary>Starts the patch flow as a new process does. Files on the disk stay.</summary>
    void Start()
    {
        if (_loading != null)
            EngineObject.DestroyNow(_loading.Object);
        // Forgets the bundles in memory but not the cached files, so the second Start of a test
        // finds the disk as the first one left it.
        AssetBundleManager.InitAssetBundleManager();
        AssetBundleManager.SetPatchDataRevision(0);
        // SentBundles therefore lists only what the latest start has downloaded.
        Server.Sent.Clear();
        var box = new SceneObject("box", active: false).AddComponent<MonoMessageBox>();
        box.labelMsg = new SceneObject("message", box.Object).AddComponent<Label>();
        _loading = new SceneObject("loading").AddComponent<LoadingManager>();
        _loading.msgBox = box;
        // Lets LoadingManager start its coroutines, then stops them: the test runs only the patch flow.
        Frames(1);
        _loading.StopAllCoroutines();
        _flow = _loading.StartCoroutine(_loading.CoDownloadAssetBundle_New())!;
    }

    /// <summary>
    /// Expects a start without any question. It also stops waiting when a box opens, so that an
    /// unexpected box fails at once and shows its message and the last log line. All bundles must
    /// be loaded and the movie must have its full content.
    /// </summary>
    void Finish()
    {
        UntilReal(() => _flow.IsDone || IsAsked);
        Assert.False(IsAsked, IsAsked ? Message + Lines[^1] : "");
        Assert.Equal(["props", "ui/hud", "ui/pet"], AssetBundleManager.GetAllAssetBundleNames());
        Assert.All(AssetBundleManager.GetAllAssetBundleNames(), name => Assert.True(AssetBundleManager.IsLoadedAssetBundle(name)));
        Assert.Equal("a film", File.ReadAllText(Movie));
    }

    /// <summary>
    /// Waits for a box whose text belongs to the given key suffix. A flow that ends without asking
    /// fails here at once instead of running into the long timeout. The frame length sets how fast
    /// the game's clock runs, which timeout tests raise to 0.3 s.
    /// </summary>
    void AwaitBox(string key, float frame = 1f / 60)
    {
        UntilReal(() => IsAsked || _flow.IsDone, frame);
        Assert.True(IsAsked, "no box");
        Assert.Equal(Localization.Get("UITitle_MsgGameLoadingTxt" + key), Message);
    }

    void PressToRestart(Action press)
    {
        press();
        UntilReal(() => _restarts > 0);
        _restarts = 0;
    }

    /// <summary>
    /// Splitting /bundles/1/Any/ui/pet into at most five parts leaves "ui/pet" whole at index 4,
    /// because the path begins with a slash and so the first part is empty. JSON files and the
    /// manifest bundle, which is named after the platform, are left out.
    /// </summary>
    IEnumerable<string> SentBundles => Server.Sent.Where(path => path.Contains("/bundles/") && !path.EndsWith(".json")).Select(path => path.Split('/', 5)[4])
        .Where(name => name != AssetBundleManager.GetPlatformName());

    [Fact]
    public void Only_new_or_changed_files_are_downloaded_at_a_start()
    {
        Start();
        Finish();
        Assert.Equal(["props", "ui/hud", "ui/pet"], SentBundles);
        Assert.Equal(1, AssetBundleManager.PatchDataRevision);
        // ui/pet has two references: its own load and the one as a dependency of ui/hud.
        Assert.Equal((1, 2), (AssetBundleManager.GetLoadedAssetBundle("ui/hud", out _)!.m_ReferencedCount, AssetBundleManager.GetLoadedAssetBundle("ui/pet", out _)!.m_ReferencedCount));

        // The movie list does not name old.mp4, so the next start deletes it. Of the two
        // unfinished .new files only the one that is a day old goes; the fresh one stays, as
        // another running game could still be writing it.
        File.WriteAllText(GameManager.externalDataPath + "old.mp4", "an older film");
        var ofAnotherGame = Movie + ".1.new";
        var leftBehind = Movie + ".2.new";
        File.WriteAllText(ofAnotherGame, "half a f");
        File.WriteAllText(leftBehind, "half a f");
        File.SetLastWriteTimeUtc(leftBehind, DateTime.UtcNow.AddDays(-1));
        Start();
        Finish();
        Assert.Empty(SentBundles);
        Assert.DoesNotContain("/external/opening.mp4", Server.Sent);
        Assert.False(File.Exists(GameManager.externalDataPath + "old.mp4"));
        Assert.True(File.Exists(ofAnotherGame));
        Assert.False(File.Exists(leftBehind));

        Put("props/Chest.xml", """<obj name="better chest"/>""");
        Build();
        Start();
        Finish();
        Assert.Equal(["props"], SentBundles);
        // The changed bundle has replaced the old one: a single version folder is left in the
        // cache.
        Assert.Single(Directory.GetDirectories(BundleCache.Current.FolderOf("props")));
    }

    [Fact]
    public void ServerBuild_changes_with_the_content_of_the_patch_folder()
    {
        // Building the same content twice must give the same value, so the value may not depend on
        // file times or on the build itself.
        var old = ServerBuild.Of(PatchFolder);
        Build();
        Assert.Equal(old, ServerBuild.Of(PatchFolder));
        Put("props/Chest.xml", """<obj name="better chest"/>""");
        Build();
        Assert.NotEqual(old, ServerBuild.Of(PatchFolder));
    }

    [Fact]
    public void A_truncated_cached_bundle_is_reported_and_downloaded_again()
    {
        Start();
        Finish();
        AssetBundleManager.InitAssetBundleManager();
        var file = Directory.GetFiles(BundleCache.Current.FolderOf("ui/pet"), "*", SearchOption.AllDirectories).Single();
        // Drops the last five bytes. Unlike a flipped bit, this is noticed while the start loads
        // the bundle, so the box names ui/pet before the flow can end.
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..^5]);

        Start();
        UntilReal(() => IsAsked);
        Assert.StartsWith("Download Error\nui/pet - ", Message);
        PressToRestart(Box.OnClickConfirm);
        // The restart must not meet the short file again: only ui/pet is fetched, and the two
        // intact bundles come from the cache.
        Start();
        Finish();
        Assert.Equal(["ui/pet"], SentBundles);
    }

    [Fact]
    public void The_player_can_retry_or_restart_if_the_patch_server_is_unreachable()
    {
        Server.Dispose();
        Start();
        AwaitBox("41");
        Box.OnClickCancel();
        // The failed download must not open another message box before the restart.
        UntilReal(() => IsAsked || _restarts > 0);
        Assert.False(IsAsked);

        Start();
        AwaitBox("41");
        // Must come before the retry button, and at the same port, because the waiting flow keeps
        // using the old address.
        RestartServer();
        Box.OnClickOk();
        Finish();
    }

    /// <summary>
    /// Covers the version file, the patch list, a bundle and a movie. The victim is matched as a
    /// part of the path, and the connection breaks after the first byte of the content.
    /// </summary>
    [Theory]
    [InlineData(FaultyPatchServer.Fault.Cut, "VersionInfo.txt")]
    [InlineData(FaultyPatchServer.Fault.Cut, "patchlist.json")]
    [InlineData(FaultyPatchServer.Fault.Cut, "ui/pet")]
    [InlineData(FaultyPatchServer.Fault.Cut, "opening.mp4")]
    public void An_interrupted_download_can_be_retried(FaultyPatchServer.Fault fault, string victim)
    {
        Server.Victim = victim;
        Server.Line = fault;
        Start();
        AwaitBox("41");
        // A cut movie may not appear under its final name, where a later start could take it for
        // complete. With other victims the movie may exist already, so the check is limited to
        // this case.
        Assert.False(File.Exists(Movie) && victim == "opening.mp4");
        Server.Line = FaultyPatchServer.Fault.None;
        Box.OnClickOk();
        Finish();
    }

    [Fact]
    public void A_silent_patch_server_times_out_but_a_slow_one_does_not()
    {
        // Victim is still empty, and each path contains the empty text, so the fault hits all
        // responses, beginning with the first one.
        Server.Line = FaultyPatchServer.Fault.Silent;
        Start();
        // Passes the time in frames of 0.3 s, because Clock limits a frame's delta time to a third of a second.
        AwaitBox("44", 0.3f);
        // The slow server takes long too, but its content keeps arriving, and this must be enough
        // to prevent the timeout.
        Server.Line = FaultyPatchServer.Fault.Slow;
        Box.OnClickOk();
        Finish();
    }

    [Fact]
    public void A_download_without_response_headers_times_out_and_can_be_retried()
    {
        // Only the movie's response is held back, even before its headers, so the steps before it
        // run normally and the timeout has to work without any response.
        Server.Victim = "opening.mp4";
        Server.Line = FaultyPatchServer.Fault.Mute;
        Start();
        AwaitBox("44", 0.3f);
        Server.Line = FaultyPatchServer.Fault.None;
        Box.OnClickOk();
        Finish();
    }

    [Fact]
    public void A_bundle_that_differs_from_the_manifest_is_not_cached()
    {
        var good = File.ReadAllBytes(FileOf("ui/pet"));
        // The server now sends an intact bundle under the wrong name. It can be read, so only the
        // comparison with the manifest reveals it.
        File.Copy(FileOf("props"), FileOf("ui/pet"), overwrite: true);
        Start();
        AwaitBox("41");
        // Nothing of the refused download may stay in the cache, or the retry could pick it up.
        // The good file is put back before the button is pressed.
        Assert.Empty(Directory.GetFiles(BundleCache.Current.FolderOf("ui/pet"), "*", SearchOption.AllDirectories));
        File.WriteAllBytes(FileOf("ui/pet"), good);
        Box.OnClickOk();
        Finish();
    }

    [Fact]
    public void A_missing_server_file_or_a_full_disk_offers_a_retry()
    {
        File.Move(FileOf("ui/pet"), FileOf("ui/pet") + ".away");
        Start();
        AwaitBox("41");
        File.Move(FileOf("ui/pet") + ".away", FileOf("ui/pet"));
        // A file with the folder's name makes each write fail, as on a full disk.
        File.WriteAllText(BundleCache.Current.FolderOf("ui/pet"), "");
        Box.OnClickOk();
        // Waits until the first box has closed. Otherwise AwaitBox would see that old box, which
        // has the same text, and return before the retry has failed.
        UntilReal(() => !IsAsked);
        AwaitBox("41");
        File.Delete(BundleCache.Current.FolderOf("ui/pet"));
        Box.OnClickOk();
        Finish();
    }

    /// <summary>
    /// Each row overwrites one server file with wrong content and names the message that must
    /// follow. A retry would read the same content again, so confirming restarts the game and ends
    /// the flow.
    /// </summary>
    [Theory]
    [InlineData("VersionInfo.txt", "LoginServerPort = 1", "26")]
    [InlineData("RecentVersion.txt", "7\n8", "49")]
    [InlineData("bundles/1/Any/Any.bundle", "", "28")]
    [InlineData("bundles/1/Any/patchlist.json", "{}", "27")]
    public void A_damaged_file_on_the_patch_server_offers_only_a_restart(string file, string text, string key)
    {
        File.WriteAllText(Path.Combine(PatchFolder, file), text);
        Start();
        UntilReal(() => IsAsked);
        // Compares only the beginning, because the message may go on with details after the
        // localized text.
        Assert.StartsWith(Localization.Get("UITitle_MsgGameLoadingTxt" + key)!, Message);
        PressToRestart(Box.OnClickConfirm);
        Assert.True(_flow.IsDone);
    }

    [Fact]
    public void File_names_outside_of_the_patch_folder_are_refused()
    {
        // Writes the movie list by hand: the number of entries, then for each a length-prefixed
        // name and the 16 bytes of its MD5. Both sums are right, so nothing but the name can be
        // the reason to refuse the first entry.
        using (var list = new BinaryWriter(File.Create(Path.Combine(PatchFolder, "external", "external.md5"))))
        {
            list.Write(2);
            foreach (var name in (string[])["../escaped.mp4", "opening.mp4"])
            {
                list.Write(name);
                list.Write(System.Security.Cryptography.MD5.HashData("a film"u8));
            }
        }
        // Makes the first entry downloadable: external/../escaped.mp4 exists on the server, so its
        // absence from the user's folder is not due to a failed request. Finish shows that the
        // second entry still arrives.
        File.Copy(Path.Combine(PatchFolder, "external", "opening.mp4"), Path.Combine(PatchFolder, "escaped.mp4"));
        Start();
        Finish();
        Assert.False(File.Exists(Path.Combine(UserFiles.Folder, "escaped.mp4")));
        // Uses a raw socket, because Uri and HttpClient would resolve the dots before sending.
        // Decoded, the path climbs from bundles through the patch folder to its sibling content,
        // where Bar.xml does exist.
        using var client = new TcpClient("127.0.0.1", new Uri(Server.Address).Port);
        client.GetStream().Write("GET /bundles/%2e%2e/../../content/ui/Hud/Bar.xml HTTP/1.1\r\n\r\n"u8);
        Assert.StartsWith("HTTP/1.1 404", new StreamReader(client.GetStream()).ReadLine());
    }

    [Fact]
    public void A_damaged_movie_list_keeps_the_downloaded_movies()
    {
        Start();
        Finish();
        var list = Path.Combine(PatchFolder, "external", "external.md5");
        // Without its last three bytes the list is unreadable. It must not count as an empty list,
        // for movies that are not listed are deleted; Finish checks that the movie is still there.
        File.WriteAllBytes(list, File.ReadAllBytes(list)[..^3]);
        Start();
        Finish();
    }

    /// <summary>
    /// Up to 1,000,000 bytes pass without consent, and one byte more asks for it (52) unless it was
    /// given before. Consent does not help if space is short: 3,500,000 bytes with 1,000,000 free
    /// lead to message 51.
    /// </summary>
    [Theory]
    [InlineData(1_000_000, 0, false, null)]
    [InlineData(1_000_001, 9_000_000, false, "52")]
    [InlineData(1_000_001, 9_000_000, true, null)]
    [InlineData(3_500_000, 1_000_000, true, "51")]
    public void Large_downloads_need_consent_and_enough_disk_space(long size, long free, bool isAgreed, string? key)
    {
        LoadingManager.IsDownloadAgreed = isAgreed;
        Start();
        // Stops the whole flow and runs only the step that checks the space, with the size and
        // free space of the row.
        _flow.Stop();
        _loading.totalDownloadSize = size;
        _flow = _loading.StartCoroutine(_loading.PatchStep_CheckCacheFreeSpace(new SmallCache(free)))!;
        // Without a question the step ends within StartCoroutine itself, so no frame is needed.
        // With a question it stays unfinished until a button is pressed.
        Assert.Equal(key is null, _flow.IsDone);
        if (key is null)
            return;
        // The missing 2.5 MB are rounded to even, so to 2.
        Assert.Equal(key == "51" ? LoadingManager.MakeNoticeText_OutOfStorage(2) : LoadingManager.MakeNoticeText_Download(1, 0), Message);
        PressToRestart(key == "51" ? Box.OnClickConfirm : Box.OnClickCancel);
    }

    sealed class SmallCache(long free) : BundleCache("none")
    {
        public override long FreeSpace => free;
    }

    /// <summary>
    /// Ships three bundles with the game: ui/pet is intact, ui/hud is garbage, and props is
    /// outdated by the second build. Only the last two may be downloaded.
    /// </summary>
    [Fact]
    public void A_full_build_downloads_only_outdated_or_damaged_bundles()
    {
        GameConfig.System.buildStandalone = "true";
        var shipped = LoadingManager.MakeBundleFilePath_FullBuild("");
        try
        {
            Directory.CreateDirectory(Path.Combine(shipped, "ui"));
            // Copied before the second build, so the shipped list describes the shipped files and
            // not the newer props.
            File.Copy(Path.Combine(PatchFolder, "bundles/1/Any/patchlist.json"), Path.Combine(shipped, PatchList.FILENAME));
            File.Copy(FileOf("ui/pet"), Path.Combine(shipped, "ui/pet"));
            File.WriteAllText(Path.Combine(shipped, "ui/hud"), "damaged");
            File.Copy(FileOf("props"), Path.Combine(shipped, "props"));
            Put("props/Chest.xml", """<obj name="newer"/>""");
            Build();
            Start();
            UntilReal(() => _flow.IsDone || IsAsked);
            Assert.Equal(["props", "ui/hud"], SentBundles);
            Assert.All(AssetBundleManager.GetAllAssetBundleNames(), name => Assert.True(AssetBundleManager.IsLoadedAssetBundle(name)));
        }
        finally
        {
            // The manager is reset before the folder that ui/pet was loaded from is deleted.
            AssetBundleManager.InitAssetBundleManager();
            Directory.Delete(GameManager.streamingAssetsPath, recursive: true);
        }
    }

    [Fact]
    public void Downloads_begin_with_the_loading_screen_and_iOS_failures_offer_a_retry()
    {
        string hash = new('0', 32);
        AssetBundleManager.SetAssetBundleManifestObject(new BundleManifest([new("a", hash, ["b"]), new("b", hash, []), new("loading", hash, ["c", "d"]), new("c", hash, []), new("d", hash, [])]));
        // Dependencies are added to the two requested names. Although a is requested first,
        // loading and its dependencies d and c come before b and a.
        Assert.Equal(["loading", "d", "c", "b", "a"], LoadingManager.OrderForDownload(["a", "loading"]));

        Start();
        _flow.Stop();
        _flow = _loading.StartCoroutine(_loading.DownloadExternalDataIOS(["one", "two"], showsProgress: false))!;
        // Reports finished as true together with an error text, and the player must still be
        // offered a retry.
        _loading.OnIOSExternFinish("one", finished: true, "no room");
        UntilReal(() => IsAsked);
        Assert.Equal(Localization.Get("UITitle_MsgGameLoadingTxt41"), Message);
    }

    [Fact]
    public void AssetBundleManager_reads_the_version_file_or_reports_why_it_failed()
    {
        // An empty result means success; otherwise the text is the error to show.
        Assert.Equal("", ReadVersion());
        Assert.Equal($"{Server.Address}/bundles/1/{AssetBundleManager.GetPlatformName()}/", AssetBundleManager.BaseDownloadingURL);

        // A slow download never times out. On the game's clock each block takes 0.3 s, whatever the machine's speed.
        Server.Line = FaultyPatchServer.Fault.Slow;
        var counted = 0;
        Assert.Equal("", ReadVersion(() =>
        {
            // A frame lasts 0.3 s only if a block has arrived since the last frame, else 0.0001 s.
            // Ten blocks thus take about 3 s of game time, but the wait between two of them stays
            // short.
            var sent = Server.Parts;
            var isNew = sent != counted;
            counted = sent;
            return isNew ? 0.3f : 0.0001f;
        }));

        Server.Line = FaultyPatchServer.Fault.Silent;
        Assert.Equal(Localization.Get("UIHUD_Popup_NetworkErrorText1"), ReadVersion(() => 0.3f));
        // After a timeout no download address may remain, whereas after the 404 below the server's
        // address is kept.
        Assert.Equal("", AssetBundleManager.BaseDownloadingURL);

        Server.Line = FaultyPatchServer.Fault.None;
        File.Delete(Path.Combine(PatchFolder, "VersionInfo.txt"));
        Assert.EndsWith($"{Server.Address}/\n404 Not Found", ReadVersion());
        Assert.StartsWith(Server.Address, AssetBundleManager.BaseDownloadingURL);

        // By default, frames are short, so that the game's clock does not outrun the server on a busy machine.
        string? ReadVersion(Func<float>? frame = null)
        {
            string? result = null;
            // Clears what an earlier call has read, so each result comes from a new request.
            AssetBundleManager.InitAssetBundleManager();
            AssetBundleManager.SetCoroutine(AssetBundleManager.CoSetVersionInfo(text => result = text));
            UntilReal(() => result is not null, frame ?? (() => 0.001f));
            return result;
        }
    }

    [Fact]
    public void A_lost_network_is_reported_after_three_seconds()
    {
        WebRequest.FindNetwork = static () => false;
        // Connections are accepted by the system but never answered, so the download neither ends
        // nor fails by itself.
        using var silent = new TcpListener(System.Net.IPAddress.Loopback, 0);
        silent.Start();
        var asked = new Questions();
        var task = new SilentDownload(asked, $"http://{silent.LocalEndpoint}/");
        Assert.True(task.BeginTask());
        for (var i = 0; i < 30; i++)
        {
            Frames(1, 0.1f);
            // At i = 28, 29 frames of 0.1 s have passed, which is 2.9 s, so nothing may be
            // reported yet. The frame after the loop brings the time to 3.1 s, so rounding in the
            // sum of 0.1 s steps cannot decide the result.
            if (i == 28)
                Assert.Null(asked.IsDisconnected);
            task.UpdateTask();
        }
        Frames(1, 0.1f);
        task.UpdateTask();
        Assert.True(asked.IsDisconnected);
        task.Release();
    }

    /// <summary>
    /// Downloads from <paramref name="silent"/>, a local server that never replies, because an external download would fail at once without a network.
    /// The base class gets an external address, because a local one always counts as reachable.
    /// </summary>
    sealed class SilentDownload(Questions asked, string silent) : LoadingManager.DownloadTask("", "http://192.0.2.1/file", _ => { }, asked, asked, false)
    {
        protected override void MakeWebRequest() => www = WebRequest.Get(silent);
    }

    sealed class Questions : IRetryMsgBoxHandler, IDonwloadProgressMsgHandler
    {
        /// <summary>
        /// Stays null until the task asks for a box, which separates "not asked yet" from "asked
        /// for another reason".
        /// </summary>
        public bool? IsDisconnected;
        public void ShowRetryMsgBox(LoadingManager.DownloadTask.OnReplyMessageBox onReply, bool bDisconnected, bool bError, bool bTimeout) =>
            IsDisconnected = bDisconnected;
        public void RestartApp() { }
        public void OnDownloading(string name, float progress) { }
    }
}
