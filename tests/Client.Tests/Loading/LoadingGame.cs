/*
 * Prepares tests that run the loading screen for real. The constructor resets static loading state
 * and registers an in-memory asset source and the built-in scenes; a test then calls UseServer
 * before loading begins, and the static properties look up the current LoadingManager on each
 * read. Dispose takes the registrations back.
 */
using System.Runtime.CompilerServices;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Runs the game from its first frame, with its built-in scenes and a patch server.</summary>
public abstract class LoadingGame : PatchGame
{
    readonly InMemoryAssets _packaged = new();

    protected LoadingGame()
    {
        // Loads templates, theme, textures and texts of the built-in scenes.
        RuntimeHelpers.RunClassConstructor(typeof(UIGame).TypeHandle);
        AssetBundleManager.LooseAssets = [];
        AssetBundleManager.BaseDownloadingURL = "";
        Engine.Assets.AddSource(_packaged);
        Scenes.AddSource(ClientScenes.All);
        LoadingManager.initLoadingManager = false;
        DataManager.Reinstall();
        Localization.Language = "한국어";
    }

    protected static LoadingManager Loading => Scenes.Find<LoadingManager>()!;
    protected static MonoMessageBox Box => Loading.msgBox!;
    /// <summary>
    /// IsShow is tested first because Box fails when no LoadingManager is in a scene.
    /// </summary>
    protected static bool IsAsked => LoadingManager.IsShow && Box.Object.Active;
    protected static string Message => Box.labelMsg!.Text;
    protected static bool IsCovered => Scenes.ByName(SceneLoader.cstrLoadingSceneName) is not null;

    protected void UseServer(FaultyPatchServer server) => _packaged.Add("AssetBundleServerURL", server.Address + "/\n");

    public override void Dispose()
    {
        // The sources sit in static registries, so leaving them there would carry them into the
        // next test.
        Scenes.RemoveSource(ClientScenes.All);
        Engine.Assets.RemoveSource(_packaged);
        base.Dispose();
        DataManager.Reinstall();
        AssetBundleManager.BaseDownloadingURL = "";
        GC.SuppressFinalize(this);
    }
}
