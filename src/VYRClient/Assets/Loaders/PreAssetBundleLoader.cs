using System.Collections;
using Engine;

namespace VYRClient.AssetBundles;

/// <summary>Opens bundles one after another. If one fails, the next ones are still opened.</summary>
public class PreAssetBundleLoader : BaseLoader
{
    public Coroutine? Load(string[]? assetBundleNames, Action<bool>? callBack) => StartCoroutine(Start(assetBundleNames, callBack));

    public IEnumerator Start(string[]? assetBundleNames, Action<bool>? callBack)
    {
        yield return StartCoroutine(PreLoadAssetBundle(assetBundleNames, callBack));
    }

    public IEnumerator PreLoadAssetBundle(string[]? assetBundleNames, Action<bool>? callBack)
    {
        foreach (var name in assetBundleNames ?? AssetBundleManager.GetAllAssetBundleNames())
            yield return AssetBundleManager.DownloadAssetBundle(name, callBack);
        // Runs callBack here, because DownloadAssetBundle never runs it.
        callBack?.Invoke(true);
        yield return null;
    }

    /// <summary>Simulates <see cref="Load"/>: calls <paramref name="callBack"/> with true, but opens no bundles.</summary>
    [PublicAPI] public Coroutine? LoadSimulate(Action<bool>? callBack) => StartCoroutine(StartSimulate(callBack));

    [PublicAPI]
    public IEnumerator StartSimulate(Action<bool>? callBack)
    {
        yield return null;
        callBack?.Invoke(true);
        yield return null;
    }
}
