/*
 * Checks how ResourceManager loads, caches, pools and hands out assets, using a bundle of 500 tiny
 * templates built in memory. The constructor writes that bundle, registers a manifest carrying its
 * hash, then the loaded bundle itself, and keeps the templates in _props so that tests can compare
 * results by identity. Each test reaches the one shared manager through static calls or Manager.
 * Loading and clean-up go on from frame to frame, so tests let Frames or UntilReal run before they
 * look at a later state.
 */
using System.Text;
using Engine;
using VYRClient;

namespace ClientTests;

public sealed class ResourceManagerTests : PatchGame
{
    /// <summary>
    /// The time budget test indexes _props up to 499, so a smaller number breaks it. Three digits
    /// in the file names keep name order equal to number order.
    /// </summary>
    const int Props = 500;

    readonly List<Template> _props;

    static ResourceManager Manager => ResourceManager.Instance;

    public ResourceManagerTests()
    {
        using var bytes = new MemoryStream();
        BundleFormat.Write(bytes, Enumerable.Range(0, Props).Select(i => ($"{i:000}.xml", Encoding.UTF8.GetBytes($"""<obj name="prop{i}"/>"""))));
        var bundle = AssetBundle.Open("props", bytes.ToArray())!;
        AssetBundleManager.SetAssetBundleManifestObject(new BundleManifest([new("props", bundle.Hash, [])]));
        AssetBundleManager.RegistLoadedAssetBundleOrIncRefCount("props", bundle);
        // Tests rely on index i holding the template of file i, so that _props[1] is the asset at
        // "props/001".
        _props = bundle.LoadAll<Template>();
        // Only the access to Instance counts here; its value is discarded.
        _ = AssetBundleManager.Instance;
    }

    /// <summary>
    /// Joins the bundle name and the file name without its extension: 1 becomes "props/001".
    /// </summary>
    static string PathOf(int prop) => $"props/{prop:000}";

    [Fact]
    public void An_asset_is_loaded_once_and_all_waiting_callbacks_run_in_order()
    {
        var answers = new List<string>();
        // Throws only after noting its answer, so the test sees both that it ran and that its
        // failure does not keep the next listener from running.
        Manager.TryGetCache<Template>(PathOf(1), found => { answers.Add($"a {found!.Name}"); throw new InvalidOperationException("a listener's fault"); });
        Manager.TryGetCache<Template>(PathOf(1), found => answers.Add($"b {found!.Name}"));
        Assert.Empty(answers);
        // The synchronous call finishes the pending load and runs both waiting callbacks before it
        // returns, which is why the answers can be checked without a frame in between.
        Assert.Same(_props[1], Manager.GetCache<Template>(PathOf(1)));
        Assert.Equal(["a 001", "b 001"], answers);
        ExpectError("a listener's fault");
        // Waits for the loading begun by TryGetCache to end as well. If its late result ran the
        // callbacks again, the count would rise above 2.
        UntilReal(() => !AssetBundleManager.IsAssetBundleLoading);
        Frames(5);
        Assert.Equal(2, answers.Count);
        // The path exists but holds a Template, so asking for another type gives null, just like
        // an unknown path.
        Assert.Null(ResourceManager.GetAsset<Texture>(PathOf(1)));

        Assert.Null(ResourceManager.GetAsset<Template>("props/none"));
    }

    [Fact]
    public void A_full_cache_drops_only_rarely_used_assets()
    {
        for (var i = 0; i < 200; i++)
            ResourceManager.PreloadAsset(PathOf(i));
        // At 200 assets the cache still keeps everything, however long nobody asks for it.
        Frames(1000);
        Assert.NotNull(Manager.IsCache(PathOf(0)));

        // Gives two assets a reason to stay: number 0 gets an object pool, and number 1 is asked
        // for three more times.
        ResourceManager.CreateGameobjectPool(_props[0]);
        for (var asked = 0; asked < 3; asked++)
            ResourceManager.PreloadAsset(PathOf(1));
        ResourceManager.PreloadAsset(PathOf(200));
        Frames(2);
        // The 201st asset pushes out exactly one other. Assert.Single fails both when none is
        // missing and when two are.
        Assert.Single(Enumerable.Range(0, 201), i => Manager.IsCache(PathOf(i)) == null);
        Assert.NotNull(Manager.IsCache(PathOf(0)));
        Assert.NotNull(Manager.IsCache(PathOf(1)));

        Manager.ClearResource();
        Assert.All(Enumerable.Range(0, 201), i => Assert.Null(Manager.IsCache(PathOf(i))));
    }

    [Fact]
    public void Pooled_instances_are_reused()
    {
        var popped = 0;
        var pushed = 0;
        var first = ResourceManager.PopGameobject(_props[1], _ => popped++, _ => pushed++)!;
        var second = ResourceManager.PopGameobject(_props[1])!;
        Assert.NotSame(first, second);
        Assert.False(first.Active);
        Assert.Same(Manager.Transform, first.Transform.Parent);
        // The second pop passes no callbacks, yet both counters reach 2: the callbacks of the
        // first pop stay with the pool, and the push callback runs even before the test gives
        // anything back.
        Assert.Equal((2, 2), (popped, pushed));

        ResourceManager.PushGameobject(first);
        // A returned instance moves under the pool root, and the next pop hands out that same
        // instance.
        Assert.Same(Manager.GetPoolRootTR(), first.Transform.Parent);
        Assert.Same(first, ResourceManager.PopGameobject(_props[1]));

        // An instance that was destroyed in the pool is replaced.
        ResourceManager.PushGameobject(first);
        EngineObject.DestroyNow(first);
        Assert.True(ResourceManager.PopGameobject(_props[1]) != null);

        // An object that comes from no pool is destroyed.
        var stranger = new SceneObject("stranger");
        ResourceManager.PushGameobject(stranger);
        Frames(1);
        // The variable still refers to an object, so this holds only because == treats a destroyed
        // engine object as null. Assert.Null would look at the bare reference and fail.
        Assert.True(stranger == null);

        Manager.ClearResource();
        Frames(1);
        // This instance was never given back, but clearing the resources destroys instances in use
        // too.
        Assert.True(second == null);
        Assert.Null(Manager.TryHitObject(_props[1]));
    }

    [Fact]
    public void A_pool_forgets_destroyed_instances()
    {
        // The instance is destroyed while it counts as handed out, not while it rests in the pool.
        EngineObject.DestroyNow(ResourceManager.PopGameobject(_props[1]));
        Manager.ClearResource();
        // Creates so many pools that one reuses the HitObject of the destroyed instance. FlushResource must not take that instance for one in use and keep the pool.
        for (var i = 2; i <= 102; i++)
            ResourceManager.PushGameobject(ResourceManager.PopGameobject(_props[i]));
        Manager.FlushResource();
        // Each of the pools 2 to 102 has its only popped instance back, so none may survive the
        // flush.
        Assert.All(Enumerable.Range(2, 101), i => Assert.Null(Manager.TryHitObject(_props[i])));
    }

    [Fact]
    public void Idle_pools_are_removed_before_used_ones()
    {
        // Stays handed out for the whole test, which marks pool 0 as used while the pools 1 to 100
        // are idle.
        var kept = ResourceManager.PopGameobject(_props[0])!;
        for (var i = 1; i <= 100; i++)
            ResourceManager.PushGameobject(ResourceManager.PopGameobject(_props[i]));
        Frames(101);
        Assert.True(kept != null);
        // 101 pools were made and 100 must be left; the added 1 stands for the removed pool. That
        // it was not pool 0 follows from the kept instance, which would have been destroyed along
        // with its pool.
        Assert.Equal(101, Enumerable.Range(0, 101).Count(i => Manager.TryHitObject(_props[i]) != null) + 1);
    }

    [Fact]
    public void Type_pools_create_objects_in_batches_and_ignore_a_second_creation()
    {
        // Pushing to a type without a pool first creates a batch of 5, so 5 + 1 = 6 objects lie
        // ready. After the pool is cleared, a pop creates 5 again and takes one, which leaves 4.
        ResourceManager.PushType(new List<int>());
        Assert.Equal(6, ResourceManager.CountInactiveMemory<List<int>>());
        ResourceManager.CreateTypePool<List<int>>(10);
        Assert.Equal(6, ResourceManager.CountInactiveMemory<List<int>>());
        ResourceManager.ClearTypePool<List<int>>();
        Assert.NotNull(ResourceManager.PopType<List<int>>());
        Assert.Equal(4, ResourceManager.CountInactiveMemory<List<int>>());
    }

    [Fact]
    public void Asset_requests_call_back_with_their_key_at_once_or_later()
    {
        // Answers are filed under the key that each request returns. Add throws on a key it
        // already holds, so a second answer to one request would not pass silently.
        var answers = new Dictionary<uint, SceneObject?>();
        ResourceManager.TryGetGameObject(PathOf(1), out var first, answers.Add);
        ResourceManager.TryGetGameObject("props/none", out var none, answers.Add);
        ResourceManager.TryGetGameObject("", out var empty, answers.Add);
        // A missing asset and an empty path must be answered too, with null, or this wait never
        // ends.
        UntilReal(() => answers.Count == 3);
        Assert.Equal("prop1", answers[first]!.Name);
        Assert.Null(answers[none]);
        Assert.Null(answers[empty]);

        uint early = 0;
        // The prop is loaded by now, so the answer comes within the call, before an out parameter
        // could be read. This overload therefore hands over the key through a callback that runs
        // first.
        ResourceManager.TryGetGameObject(PathOf(1), key => early = key, (key, instance) =>
        {
            Assert.Equal(early, key);
            answers.Add(key, instance);
        });
        Assert.NotNull(answers[early]);

        SceneObject?[]? batch = null;
        // A batch answers once, with results in the order of the paths; a null path leaves null in
        // its place.
        ResourceManager.TryGetGameObjects([PathOf(2), null, PathOf(3)], out _, (_, all) => batch = all);
        UntilReal(() => batch is not null);
        Assert.Equal(["prop2", null, "prop3"], batch!.Select(instance => instance == null ? null : instance.Name));

        Template?[]? templates = null;
        ResourceManager.TryGetAssets<Template>([PathOf(2), "props/none"], out _, (_, all) => templates = all);
        UntilReal(() => templates is not null);
        Assert.Equal([_props[2], null], templates);
    }

    [Fact]
    public void A_failing_callback_does_not_block_other_asset_requests()
    {
        var answered = 0;
        // The failing requests go first: if an exception kept a loader occupied, the four requests
        // behind them would never be answered.
        for (var i = 0; i < 4; i++)
            ResourceManager.TryGetAsset<Template>(PathOf(i), out _, (_, _) => throw new InvalidOperationException("a caller's fault"));
        for (var i = 4; i < 8; i++)
            ResourceManager.TryGetAsset<Template>(PathOf(i), out _, (_, _) => answered++);
        UntilReal(() => answered == 4);
        ExpectError("a caller's fault");
    }

    /// <summary>
    /// The budget is half the time by which the current frame beat the last one, and at least 1 ms:
    /// 16 - 12 = 4 gives 2, while 10 - 20 is negative and gives 1. The data is in milliseconds,
    /// BudgetOf works in seconds.
    /// </summary>
    [Theory]
    [InlineData(16, 12, 2)]
    [InlineData(30, 10, 10)]
    [InlineData(10, 20, 1)]
    [InlineData(60, 55, 2.5)]
    public void The_loading_time_budget_is_half_of_the_saved_frame_time(float last, float current, float budget) =>
        Assert.Equal(budget, ResourceManager.BudgetOf(last / 1000, current / 1000) * 1000, 0.001);

    [Fact]
    public void Loading_many_models_stays_within_the_time_budget_of_a_frame()
    {
        // The callbacks below spin until the clock has moved on, so time must run within a frame.
        Clock.IsStepped = false;
        // Each callback costs 0.3 ms. Frames of equal length save nothing, so the budget is the
        // least one, 1 ms: 1 / 0.3 gives 3 whole callbacks, plus the one that may overrun, so at
        // most 4 in a frame.
        const double step = 0.0003;
        var answered = 0;
        var most = 0;
        var inFrame = 0;
        for (var i = 0; i < 500; i++)
        {
            ResourceManager.TryGetGameObject(_props[i], out _, (_, _) =>
            {
                for (var end = Clock.RealTime + step; Clock.RealTime < end;) { }
                answered++;
                inFrame++;
            });
        }
        while (answered < 500)
        {
            FrameLoop.Step(1f / 60);
            most = Math.Max(most, inFrame);
            inFrame = 0;
        }
        // The last callback may begin just before the time budget is used up.
        Assert.InRange(most, 1, (int)(0.001 / step) + 1);

        answered = 0;
        ResourceManager.TryGetAsset<Template>(PathOf(1), out _, (_, _) => answered++);
        // In a frame as slow as 60 ms the loaders pause, so the request stays unanswered.
        FrameLoop.Step(0.06f);
        Assert.Equal(0, answered);
        // Behind a loading screen, slow frames do not stop the loaders.
        Manager.IsHurried = true;
        // Every frame is longer than the one before and thus saves no time, so only the hurry flag
        // can let the loaders go on. The limit of 5 ends the loop if no answer comes.
        for (var length = 0.07f; answered == 0 && length < 5; length += 0.001f)
        {
            FrameLoop.Step(length);
            Thread.Sleep(1);
        }
        Assert.Equal(1, answered);
    }

    [Fact]
    public void Repeated_asset_requests_allocate_nothing()
    {
        // The strings are built beforehand and the lambda is static, so that the test itself
        // allocates nothing in the measured rounds.
        string path = PathOf(1), other = PathOf(2);
        Action<uint, SceneObject?> giveBack = static (_, instance) => ResourceManager.PushGameobject(instance);
        ResourceManager.PreloadAsset(other);
        // Warms up caches and pools, so that their first filling is not measured.
        Use(200);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Use(1000);
        // The limit is about one byte a round; even a single small object in each of the 1000
        // rounds would exceed it many times over.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);

        void Use(int times)
        {
            for (var i = 0; i < times; i++)
            {
                ResourceManager.GetAsset<Template>(path);
                // The callback returns the instance at once, so the next round can take it from
                // the pool again.
                ResourceManager.TryGetGameObject(other, out _, giveBack);
                Manager.EachFrame();
            }
        }
    }

    [Fact]
    public void ResourceManager_builds_paths_and_formatted_texts()
    {
        // The folder is put in lower case, but the name keeps its capitals.
        Assert.Equal("ui/pet/PetCard", ResourceManager.PathMaker("UI/Pet", "PetCard"));
        Assert.Equal("1 of 2", ResourceManager.AppendFormat("{0} of {1}", 1, 2));
        // The calls share one text, so their order matters: clear drops what was there before, and
        // the next call without it appends to "a".
        Assert.Equal("a", ResourceManager.Append("a", clear: true));
        Assert.Equal("ab", ResourceManager.Append("b"));
    }

    [Fact]
    public void Building_many_paths_keeps_no_memory()
    {
        var before = GC.GetTotalMemory(forceFullCollection: true);
        for (var i = 0; i < 20_000; i++)
            ResourceManager.PathMaker("UI/Pet", "PetCard");
        // The 14 characters of one path take 28 bytes, so keeping all 20,000 strings would cost at
        // least 560,000 bytes.
        Assert.True(GC.GetTotalMemory(forceFullCollection: true) - before < 500_000);
    }
}
