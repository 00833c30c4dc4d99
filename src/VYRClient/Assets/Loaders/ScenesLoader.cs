/*
 * Runs a scene load as nested coroutines on the bundle manager: LoadScene starts Start, which
 * waits for InitializeLevelAsync, which in turn waits for the manager's load operation.
 */
using System.Collections;
using Engine;

namespace VYRClient.AssetBundles;

/// <summary>Opens scenes from their bundles.</summary>
public class ScenesLoader : BaseLoader
{
    public Coroutine? LoadScene(string assetBundleName, string levelName, bool isAdditive, Action<string, bool, SceneOperation?>? callBack) =>
        StartCoroutine(Start(assetBundleName, levelName, isAdditive, callBack));

    /// <summary>Opens a scene, and holds a reference to its bundle until the scene is open.</summary>
    public IEnumerator Start(string assetBundleName, string levelName, bool isAdditive, Action<string, bool, SceneOperation?>? callBack)
    {
        yield return StartCoroutine(InitializeLevelAsync(assetBundleName, levelName, isAdditive, callBack));
        // Must come after the wait above, because the scene needs its bundle while it opens.
        // Passing false spares the objects already loaded from the bundle, which the open scene
        // uses.
        AssetBundleManager.UnloadAssetBundle(assetBundleName, unloadAllLoadedObjects: false);
    }

    public IEnumerator InitializeLevelAsync(string assetBundleName, string levelName, bool isAdditive, Action<string, bool, SceneOperation?>? callBack)
    {
        yield return AssetBundleManager.LoadLevelAsync(assetBundleName, levelName, isAdditive, callBack);
    }
}
