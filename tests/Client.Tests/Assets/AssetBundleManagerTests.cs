/*
 * Checks how AssetBundleManager loads, counts and releases bundles that a local server offers. The
 * constructor writes the source files, ReadManifest makes the bundles known to the manager, and
 * only then can a test load anything. Loading runs in the background, so tests wait with UntilReal
 * before they look at a result. The manager is static and its reference counts are the state most
 * tests follow: each user adds one, and the bundle closes when the count returns to zero.
 */
using Engine;
using VYRClient;

namespace ClientTests;

public sealed class AssetBundleManagerTests : PatchGame
{
    public AssetBundleManagerTests()
    {
        Put("ui/Pet/PetWindow.xml", """<obj name="pet"/>""");
        // The chest uses a template from the other folder, which makes the bundle props depend on
        // ui/pet. Several tests rely on this link.
        Put("props/Chest.xml", """<obj name="chest"><use template="ui/pet/petwindow"/></obj>""");
        Put("scenes/10Lobby.xml", """<scene><obj name="stage"/></scene>""");
    }

    /// <summary>
    /// A bundle that is not loaded counts as 0, so tests can compare counts without checking for
    /// null first.
    /// </summary>
    static int CountOf(string bundle) => AssetBundleManager.GetLoadedAssetBundle(bundle, out _)?.m_ReferencedCount ?? 0;

    /// <summary>
    /// Returns once each bundle has at least one reference. The call itself adds one to each, which
    /// the counts in the tests include.
    /// </summary>
    void Open(params string[] bundles)
    {
        AssetBundleManager.LoadPreAssetBundle(bundles, callBack: null);
        UntilReal(() => bundles.All(bundle => CountOf(bundle) > 0));
    }

    [Fact]
    public void Loading_an_asset_loads_its_bundle_and_dependencies_until_it_is_unloaded()
    {
        ReadManifest();
        var found = new List<Template?>();
        // The two paths differ in slash, case and extension but name one asset. Both callbacks
        // must get the same object, from a single download and with one reference per bundle.
        AssetBundleManager.LoadAssetAsync<Template>(@"Props\Chest.prefab", found.Add);
        AssetBundleManager.LoadAssetAsync<Template>("props/CHEST", found.Add);
        UntilReal(() => found.Count == 2);
        Assert.Equal("Chest", found[0]!.Name);
        Assert.Same(found[0], found[1]);
        Assert.Equal((1, 1), (CountOf("props"), CountOf("ui/pet")));
        Assert.Single(Server.Sent, path => path.EndsWith("/props"));

        // Unloading after the load takes away the last reference to props, and its dependency
        // ui/pet goes with it.
        Assert.Same(found[0], AssetBundleManager.LoadAssetSync<Template>("props/Chest", unload: true));
        // The synchronous load does not open a bundle by itself, so it finds nothing once props is
        // unloaded.
        Assert.Null(AssetBundleManager.LoadAssetSync<Template>("props/Chest"));
        Assert.False(AssetBundleManager.IsLoadedAssetBundle("ui/pet"));
        Frames(2);

        // The second load comes from the cache.
        Server.Dispose();
        Open("props");
        Assert.NotNull(AssetBundleManager.LoadAssetSync<Template>("props/Chest"));
        Assert.Null(AssetBundleManager.LoadAssetSync<Template>("props/None"));
    }

    [Fact]
    public void A_bundle_stays_loaded_until_its_last_user_unloads_it()
    {
        ReadManifest();
        Open("props");
        var bundle = AssetBundleManager.GetLoadedAssetBundle("props", out _)!;
        AssetBundleManager.RegistLoadedAssetBundleOrIncRefCount("props", bundle.m_AssetBundle);
        AssetBundleManager.LoadAssetBundle("props");
        // One reference each comes from Open, from registering the bundle and from loading it
        // again.
        Assert.Equal(3, CountOf("props"));
        for (var i = 0; i < 3; i++)
        {
            // The check comes before each unload, so the bundle must still be there at counts 3, 2
            // and 1, and gone only after the third unload.
            Assert.True(AssetBundleManager.IsLoadedAssetBundle("props"));
            AssetBundleManager.UnloadAssetBundle("props", unloadAllLoadedObjects: false);
        }
        Assert.False(AssetBundleManager.IsLoadedAssetBundle("props"));
        Assert.True(bundle.m_AssetBundle == null);
    }

    [Fact]
    public void A_bundle_opened_twice_is_kept_in_memory_once()
    {
        ReadManifest();
        // The patch flow opens the bundle while the loading screen's request for it is still running.
        AssetBundleManager.LoadAssetBundle("ui/pet");
        var own = AssetBundle.Open("ui/pet", FileOf("ui/pet"))!;
        AssetBundleManager.RegistLoadedAssetBundleOrIncRefCount("ui/pet", own);
        UntilReal(() => !AssetBundleManager.IsAssetBundleLoading);
        // The running request and the registration each hold one reference, though only the
        // registered copy is kept.
        Assert.Equal(2, CountOf("ui/pet"));

        // A copy that the patch flow opens later is replaced by the registered one.
        var late = AssetBundle.Open("ui/pet", FileOf("ui/pet"))!;
        var opened = new Dictionary<string, AssetBundle> { ["ui/pet"] = late };
        AssetBundleManager.GetAllRegistedAssetBundle(opened);
        Assert.Same(own, opened["ui/pet"]);
        // The variable still holds its object. The engine's == reports a closed bundle as null,
        // which Assert.Null would not notice.
        Assert.True(late == null);

        // Registering another copy closes that copy, and only raises the reference count.
        var copy = AssetBundle.Open("ui/pet", FileOf("ui/pet"))!;
        AssetBundleManager.RegistLoadedAssetBundleOrIncRefCount("ui/pet", copy);
        // The count goes from 2 to 3 by this registration alone, so fetching the registered
        // bundles above added nothing.
        Assert.Equal(3, CountOf("ui/pet"));
        Assert.True(copy == null);
        Assert.True(own != null);
    }

    [Fact]
    public void A_failed_bundle_download_answers_all_waiting_requests()
    {
        ReadManifest();
        // The manifest still lists ui/pet, so the manager asks for it and the server answers 404.
        File.Delete(FileOf("ui/pet"));
        var errors = new List<string>();
        // This start value tells a callback that never ran from one that ran with null, which sets
        // "none".
        var asset = "none yet";
        var level = 0;
        var done = false;
        AssetBundleManager.Instance.onDownloadingError += (name, error) => errors.Add($"{name}: {error}");
        AssetBundleManager.LoadAssetAsync<Template>("ui/Pet/PetWindow", found => asset = found == null ? "none" : found.Name);
        AssetBundleManager.LoadPreAssetBundle(["map/10lobby", "ui/pet", "props"], result => done = result);
        // The preload reports true although one of its bundles failed, so its result does not
        // prove that each bundle is loaded.
        UntilReal(() => done && !AssetBundleManager.IsAssetBundleLoading);
        Assert.Equal("none", asset);
        Assert.True(AssetBundleManager.IsLoadedAssetBundle("props"));
        // props reports the error too, because it depends on ui/pet.
        Assert.Equal(["props", "ui/pet", "ui/pet"], errors.Select(error => error.Split(':')[0]).Order());
        Assert.All(errors, error => Assert.Matches("Failed downloading bundle ui/pet from http://127.0.0.1:.*/ui/pet: 404 Not Found", error));

        var all = new List<Template?>();
        AssetBundleManager.SetCoroutine(AssetBundleManager.CoLoadAssetAll<Template>("ui/pet", all.Add));
        UntilReal(() => all.Count > 0);
        // The callback runs once with null for a failed bundle. Without that call, a caller
        // waiting for the assets would never go on.
        Assert.Equal([null], all);

        // Loading a scene that is in no bundle finishes too.
        var loading = AssetBundleManager.LoadSceneAsync("Nowhere", (_, started, _) => level += started ? 1 : 0, loadLevelAdditive: true)!;
        UntilReal(() => loading.IsDone && !AssetBundleManager.IsAssetBundleLoading);
        Assert.Equal(0, level);
    }

    [Fact]
    public void Opening_a_scene_does_not_change_the_reference_count_of_its_bundle()
    {
        ReadManifest();
        Open("map/10lobby");
        SceneOperation? opening = null;
        var loading = AssetBundleManager.LoadSceneAsync("10Lobby", (_, _, operation) => opening = operation, loadLevelAdditive: true)!;
        UntilReal(() => loading.IsDone);
        Assert.True(opening!.IsDone);
        Assert.NotNull(Scenes.FindObject("stage"));
        // The single reference is the one from Open. If opening the scene added or released one,
        // later unloading would come too late or too early.
        Assert.Equal(1, CountOf("map/10lobby"));
    }

    [Fact]
    public void The_active_variant_of_a_bundle_is_selected()
    {
        string hash = new('0', 32);
        AssetBundleManager.SetAssetBundleManifestObject(new BundleManifest([new("ui.sd", hash, [], "sd"), new("ui.hd", hash, [], "hd"), new("map", hash, [])]));
        // No variant has been chosen yet, so the manager falls back to ui.sd, the first one
        // listed.
        Assert.Equal("ui.sd", AssetBundleManager.RemapVariantName("ui"));
        // The order is a preference: hd wins here although the manifest lists sd first. A bundle
        // without variants, such as map, keeps its name.
        AssetBundleManager.ActiveVariants = ["hd", "sd"];
        Assert.Equal("ui.hd", AssetBundleManager.RemapVariantName("ui"));
        Assert.Equal("map", AssetBundleManager.RemapVariantName("map"));
        // Starting the manager again clears both the manifest and the chosen variants, so they
        // have to be set anew afterwards.
        AssetBundleManager.InitAssetBundleManager();
        Assert.Null(AssetBundleManager.AssetBundleManifestObject);
        Assert.Empty(AssetBundleManager.ActiveVariants);
    }

    [Fact]
    public void Bundle_names_outside_of_their_folder_are_ignored()
    {
        string hash = new('0', 32);
        // The names cover parent and current folder parts, a leading slash, an empty part, a
        // backslash, a drive, an empty name and a line break.
        string[] bad = ["../x", "a/../../x", "/x", "a//x", "a\\x", "c:x", "", "a/.", "a\nb"];
        var listed = new BundleManifest(
        [
            .. bad.Select(name => new BundleManifest.Bundle(name, hash, [])),
            new("good/x", hash, []),
            new("hash", "../../../../../../../../../../../", []),
        ]);
        // Going through text matters for the name with the line break, which could otherwise come
        // back as entries of its own. The last bundle has a plain name, so it is dropped for its
        // hash.
        var manifest = BundleManifest.Parse(listed.ToText());
        Assert.Equal(["good/x"], manifest.Names);
    }
}
