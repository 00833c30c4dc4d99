using System.Collections;
using Engine;

namespace VYRClient.AssetBundles;

/// <summary>Opens scenes out of their bundles.</summary>
public class ScenesLoader : BaseLoader
{
    public Coroutine? LoadScene(string assetBundleName, string levelName, bool isAdditive, Action<string, bool, SceneOperation?>? callBack) =>
        StartCoroutine(Start(assetBundleName, levelName, isAdditive, callBack));

    /// <summary>Leaves the count of the scene's bundle as it was.</summary>
    public IEnumerator Start(string assetBundleName, string levelName, bool isAdditive, Action<string, bool, SceneOperation?>? callBack)
    {
        yield return StartCoroutine(InitializeLevelAsync(assetBundleName, levelName, isAdditive, callBack));
        AssetBundleManager.UnloadAssetBundle(assetBundleName, false);
    }

    public IEnumerator InitializeLevelAsync(string assetBundleName, string levelName, bool isAdditive, Action<string, bool, SceneOperation?>? callBack)
    {
        yield return AssetBundleManager.LoadLevelAsync(assetBundleName, levelName, isAdditive, callBack);
    }
}
