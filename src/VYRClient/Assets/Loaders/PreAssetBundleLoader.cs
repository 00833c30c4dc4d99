using System.Collections;
using Engine;

namespace VYRClient.AssetBundles;

/// <summary>Opens bundles one after the other. One that fails does not stop the others.</summary>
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
        callBack?.Invoke(true);
        yield return null;
    }

    /// <summary>Answers like <see cref="Load"/> without opening anything.</summary>
    public Coroutine? LoadSimulate(Action<bool>? callBack) => StartCoroutine(StartSimulate(callBack));

    public IEnumerator StartSimulate(Action<bool>? callBack)
    {
        yield return null;
        callBack?.Invoke(true);
        yield return null;
    }
}
