using System.Collections;
using Engine;

namespace VYRClient.AssetBundles;

/// <summary>Loads single assets. The callback gets null if an asset cannot be loaded.</summary>
public class AssetsLoader : BaseLoader
{
    public Coroutine? Load(string assetBundleName, string assetName, Type type, Action<Asset?> callBack, bool unload) =>
        StartCoroutine(Start(assetBundleName, assetName, type, callBack, unload));

    [PublicAPI]
    public Coroutine? Load<T>(string assetBundleName, string assetName, Action<T?> callBack, bool unload) where T : Asset =>
        Load(assetBundleName, assetName, typeof(T), asset => callBack(asset as T), unload);

    public IEnumerator Start(string assetBundleName, string assetName, Type type, Action<Asset?> callBack, bool unload)
    {
        yield return StartCoroutine(LoadObjectAsync(assetBundleName, assetName, type, callBack, unload));
    }

    /// <summary>Loads an asset. <paramref name="unload"/> has no effect: the reference to the bundle is never removed.</summary>
    public IEnumerator LoadObjectAsync(string assetBundleName, string assetName, Type type, Action<Asset?> callBack, bool unload)
    {
        var operation = AssetBundleManager.LoadAssetAsync(assetBundleName, assetName, type);
        yield return operation;
        callBack(operation.GetAsset());
    }
}
