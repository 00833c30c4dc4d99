/*
 * Runs one coroutine that silences the network, lets asset bundles finish, destroys the persistent
 * objects and loads the loading scene.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Takes the whole game down, then loads the loading scene as if the program had just started.</summary>
public class RestartingScene : Component
{
    public const string SceneName = "Restarting";

    const float LongestWaitSeconds = 10;
    const float SettleSeconds = 3;

    protected override void OnStart() => StartRoutine(ClearScene());

    static IEnumerator ClearScene()
    {
        if (NetworkManager.IsInstall)
        {
            // Clears the handlers first, so that a connection that closes during the teardown does
            // not call them.
            NetworkManager.Instance.onClosed = null;
            NetworkManager.Instance.onNetworkError = null;
            NetworkManager.Instance.SendChannelLogout(eChannelLogoutType.ChannelLogout);
        }
        // Stops waiting after LongestWaitSeconds of frame time, so that a stuck download cannot
        // block the restart.
        for (var waited = 0f; AssetBundleManager.IsAssetBundleLoading && waited < LongestWaitSeconds; waited += Clock.Delta)
            yield return null;

        // Static state outlives the objects that DestroyAll removes, so it is reset explicitly.
        AssetBundleManager.BaseDownloadingURL = "";
        DontDestroyOnLoadManager.DestroyAll();
        LoadingManager.initLoadingManager = false;
        ZoneUtil.ForgetZoneLeave();
        DataManager.Reinstall();

        yield return Waiters.Seconds(SettleSeconds);
        yield return null;
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // Passing false replaces this scene, whereas SceneLoader passes true to lay the loading
        // scene over another.
        Scenes.LoadAsync(SceneLoader.cstrLoadingSceneName, false);
    }
}
