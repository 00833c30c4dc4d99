using System.Runtime.CompilerServices;
using Builder.Bundles;
using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>Runs the game with a patch server whose content the test writes.</summary>
public abstract class PatchGame : HeadlessGame
{
    readonly IAssetSource[] _loose = AssetBundleManager.LooseAssets;
    readonly string _root = Directory.CreateTempSubdirectory("patch-test-").FullName;

    protected FaultyPatchServer Server { get; private set; }

    protected string PatchFolder => Path.Combine(_root, "patch");

    // Runs UIGame's static constructor, which sets LooseAssets, before the first test saves their value to restore it later.
    static PatchGame() => RuntimeHelpers.RunClassConstructor(typeof(UIGame).TypeHandle);

    protected PatchGame()
    {
        AssetBundleManager.LooseAssets = [];
        GameManager.streamingAssetsPath = Path.Combine(UserFiles.Folder, "shipped");
        Directory.CreateDirectory(Path.Combine(_root, "content"));
        Directory.CreateDirectory(Path.Combine(_root, "artifacts", "content"));
        Server = new FaultyPatchServer(PatchFolder);
    }

    public override void Dispose()
    {
        Server.Dispose();
        AssetBundleManager.LooseAssets = _loose;
        AssetBundleManager.InitAssetBundleManager();
        AssetBundleManager.versionInfo.Init();
        AssetBundleManager.SetPatchDataRevision(0);
        base.Dispose();
        Directory.Delete(_root, recursive: true);
    }

    protected void Put(string path, string text)
    {
        var file = Path.Combine(_root, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    protected void Build() => new BundleStep(_root, PatchFolder).Run();

    protected string FileOf(string bundle) => Path.Combine(PatchFolder, "bundles", "1", BundleStep.Platform, bundle + ".bundle");

    /// <summary>Restarts the server at the same address.</summary>
    protected void RestartServer()
    {
        var port = new Uri(Server.Address).Port;
        Server.Dispose();
        Server = new FaultyPatchServer(PatchFolder, port);
    }

    /// <summary>Runs frames until the condition holds, with 1 ms of real time between them for downloads. Fails after 5 minutes: a machine that is short of memory can hang that long.</summary>
    protected void UntilReal(Func<bool> condition, float frame = 1f / 60) => UntilReal(condition, () => frame);

    protected void UntilReal(Func<bool> condition, Func<float> frame)
    {
        var end = Environment.TickCount64 + 300_000;
        while (!condition())
        {
            Assert.True(Environment.TickCount64 < end, $"Timed out. Log: {string.Join('\n', Lines.TakeLast(20))}");
            FrameLoop.Step(frame());
            Thread.Sleep(1);
        }
    }

    /// <summary>Builds the content and reads its manifest, as the game does when it starts.</summary>
    protected void ReadManifest()
    {
        Build();
        AssetBundleManager.SetSourceAssetBundleURL(Server.Address + "/bundles/1/");
        AssetBundleManager.Initialize();
        UntilReal(() => AssetBundleManager.AssetBundleManifestObject is not null);
    }
}
