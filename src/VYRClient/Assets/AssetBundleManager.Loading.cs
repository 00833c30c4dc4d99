using System.Collections;
using Engine;

namespace VYRClient;

// Loads assets by path. The path's folder in lower case is the bundle's name.
public partial class AssetBundleManager
{
    const string MapFolder = "map/";

    /// <summary>Sources of assets that can be loaded without a bundle, for tests and for editing content.</summary>
    public static IAssetSource[] LooseAssets { get; set; } = [];

    public static AssetBundlePreLoadOperation DownloadAssetBundle(string bundleName, Action<bool>? callBack)
    {
        bundleName = RemapVariantName(bundleName);
        LoadAssetBundle(bundleName);
        return Queue(new AssetBundlePreLoadOperation(bundleName, callBack));
    }

    public static AssetBundleLoadAssetOperation LoadAssetAsync(string bundleName, string assetName, Type type)
    {
        var loose = FindLoose(bundleName, assetName, type);
        if (loose != null)
            return Queue(new AssetBundleLoadAssetOperationSimulation(loose));
        bundleName = RemapVariantName(bundleName);
        LoadAssetBundle(bundleName);
        return Queue(new AssetBundleLoadAssetOperationFull(bundleName, assetName, type));
    }

    public static AssetBundleLoadAsyncOperation LoadLevelAsync(string bundleName, string levelName, bool isAdditive, Action<string, bool, SceneOperation?>? callBack)
    {
        bundleName = RemapVariantName(bundleName);
        LoadAssetBundle(bundleName);
        return Queue(new AssetBundleLoadLevelOperation(bundleName, levelName, isAdditive, callBack));
    }

    /// <summary>Loads an asset from an open bundle. <paramref name="unload"/> releases one reference to the bundle afterwards.</summary>
    public static T? LoadAssetSync<T>(string assetPath, bool unload = false) where T : Asset => (T?)LoadAssetSync(assetPath, typeof(T), unload);

    public static Asset? LoadAssetSync(string assetPath, Type type, bool unload = false)
    {
        if (!TrySplit(assetPath, out var bundleName, out var assetName))
            return null;
        var variantName = RemapVariantName(bundleName);
        if (GetLoadedAssetBundle(variantName, out _) is not { } bundle)
            return FindLoose(bundleName, assetName, type);
        var asset = bundle.m_AssetBundle.Load(assetName, type);
        if (unload)
            UnloadAssetBundle(variantName, unloadAllLoadedObjects: false);
        return asset;
    }

    /// <summary>Returns the bytes of a text asset, such as a table file.</summary>
    public static byte[]? LoadAssetSyncBinary(string assetPath, bool unload = false)
    {
        var text = LoadAssetSync<TextAsset>(assetPath, unload);
        return text != null ? text.Bytes : null;
    }

    public static T[]? LoadAssetAllSync<T>(string bundlePath, bool unload = false) where T : Asset
    {
        var bundleName = RemapVariantName(bundlePath.ToLowerInvariant());
        if (bundleName.Length == 0 || GetLoadedAssetBundle(bundleName, out _) is not { } bundle)
            return null;
        T[] all = [.. bundle.m_AssetBundle.LoadAll<T>()];
        if (unload)
            UnloadAssetBundle(bundleName, unloadAllLoadedObjects: false);
        return all;
    }

    [PublicAPI]
    public static void LoadAssetAsync<T>(string assetPath, Action<T?> callBack, bool unload = false) where T : Asset =>
        LoadAssetAsync(assetPath, typeof(T), asset => callBack(asset as T), unload);

    public static void LoadAssetAsync(string assetPath, Type type, Action<Asset?> callBack, bool unload = false)
    {
        if (TrySplit(assetPath, out var bundleName, out var assetName))
            Instance.assetsLoader.Load(bundleName, assetName, type, callBack, unload);
        else
            callBack(null);
    }

    [PublicAPI]
    public static void LoadAssetAsync<T>(string bundlePath, string assetPath, Action<T?> callBack, bool unload = false) where T : Asset =>
        LoadAssetAsync(bundlePath, assetPath, typeof(T), asset => callBack(asset as T), unload);

    [PublicAPI]
    public static void LoadAssetAsync(string bundlePath, string assetPath, Type type, Action<Asset?> callBack, bool unload = false)
    {
        if (TryGetNames(bundlePath, assetPath, out var bundleName, out var assetName))
            Instance.assetsLoader.Load(bundleName, assetName, type, callBack, unload);
        else
            callBack(null);
    }

    /// <summary>Calls <paramref name="callBack"/> with null if the path is invalid, otherwise does nothing. Use <see cref="CoLoadAssetAll"/> to load assets.</summary>
    [PublicAPI]
    public static void LoadAssetAllAsync<T>(string assetPath, Action<T?> callBack, bool unload = false) where T : Asset
    {
        if (!TrySplit(assetPath, out _, out _))
            callBack(null);
    }

    public static IEnumerator CoLoadAsset<T>(string assetPath, Action<T?> callBack, bool unload = false) where T : Asset
    {
        if (TrySplit(assetPath, out var bundleName, out var assetName))
            yield return Instance.assetsLoader.Start(bundleName, assetName, typeof(T), asset => callBack(asset as T), unload);
        else
            callBack(null);
    }

    [PublicAPI]
    public static IEnumerator CoLoadAsset<T>(string bundlePath, string assetPath, Action<T?> callBack, bool unload = false) where T : Asset
    {
        if (TryGetNames(bundlePath, assetPath, out var bundleName, out var assetName))
            yield return Instance.assetsLoader.Start(bundleName, assetName, typeof(T), asset => callBack(asset as T), unload);
        else
            callBack(null);
    }

    /// <summary>Passes each asset of type <typeparamref name="T"/> to <paramref name="callBack"/>, or null if the bundle does not open.</summary>
    /// <param name="unload">has no effect</param>
    public static IEnumerator CoLoadAssetAll<T>(string bundlePath, Action<T?> callBack, bool unload = false) where T : Asset
    {
        if (bundlePath.Length == 0)
        {
            callBack(null);
            yield break;
        }
        yield return Instance.preAssetBundleLoader.Start([bundlePath], callBack: null);
        if (GetLoadedAssetBundle(bundlePath, out _) is not { } bundle)
        {
            callBack(null);
            yield break;
        }
        var requests = bundle.m_AssetBundle.LoadAllAsync<T>();
        while (!requests.All(request => request.IsDone))
            yield return null;
        foreach (var request in requests)
        {
            if (request.Asset != null)
                callBack(request.Asset);
        }
    }

    /// <summary>Opens a scene from its bundle.</summary>
    /// <param name="callBack">runs with false in each frame while the bundle loads, and with true when the scene starts to open</param>
    public static Coroutine? LoadSceneAsync(string sceneName, Action<string, bool, SceneOperation?>? callBack, bool loadLevelAdditive) =>
        LoadSceneAsync(sceneName, sceneName, callBack, loadLevelAdditive);

    public static Coroutine? LoadSceneAsync(string sceneName, string streamSceneName, Action<string, bool, SceneOperation?>? callBack, bool loadLevelAdditive) =>
        Instance.scenesLoader.LoadScene(MapFolder + sceneName.ToLowerInvariant(), streamSceneName, loadLevelAdditive, callBack);

    /// <summary>Opens the given bundles, or all if null. <paramref name="callBack"/> gets true even if some failed.</summary>
    public static Coroutine? LoadPreAssetBundle(string[]? assetBundleNames, Action<bool>? callBack) =>
        Instance.preAssetBundleLoader.Load(assetBundleNames, callBack);

    /// <summary>Starts to load an asset on another thread. Null if no open bundle contains the asset.</summary>
    internal static AssetRequest<Asset>? ReadAhead(string assetPath)
    {
        if (!TrySplit(assetPath, out var bundleName, out var assetName))
            return null;
        if (GetLoadedAssetBundle(RemapVariantName(bundleName), out _) is not { } bundle || !bundle.m_AssetBundle.Contains(assetName))
            return null;
        return bundle.m_AssetBundle.LoadAsync(assetName, typeof(Asset));
    }

    /// <summary>Loads an asset of any type from an open bundle. Can be called on any thread.</summary>
    internal static Asset? ReadNow(string assetPath)
    {
        if (!TrySplit(assetPath, out var bundleName, out var assetName))
            return null;
        if (!m_LoadedAssetBundles.TryGetValue(RemapVariantName(bundleName), out var bundle))
            return null;
        return bundle.m_AssetBundle.Load(assetName, typeof(Asset));
    }

    /// <summary>Returns the open bundle that contains the scene, or null.</summary>
    internal static AssetBundle? FindSceneBundle(string sceneName)
    {
        foreach (var (name, loaded) in m_LoadedAssetBundles)
        {
            if (name.StartsWith(MapFolder, StringComparison.Ordinal) && loaded.m_AssetBundle.Contains(sceneName))
                return loaded.m_AssetBundle;
        }
        return null;
    }

    static Asset? FindLoose(string bundleName, string assetName, Type type)
    {
        foreach (var source in LooseAssets)
        {
            var asset = source.Load($"{bundleName}/{assetName}", type);
            if (asset != null)
                return asset;
        }
        return null;
    }

    static bool TrySplit(string? assetPath, out string bundleName, out string assetName)
    {
        var end = LastSeparator(assetPath);
        var bundlePath = end > 0 ? assetPath![..end] : "";
        return TryGetNames(bundlePath, assetPath, out bundleName, out assetName);
    }

    static bool TryGetNames(string bundlePath, string? assetPath, out string bundleName, out string assetName)
    {
        bundleName = bundlePath.Replace('\\', '/').ToLowerInvariant();
        var fileName = assetPath?[(LastSeparator(assetPath) + 1)..] ?? "";
        assetName = Path.GetFileNameWithoutExtension(fileName);
        return bundleName.Length > 0 && assetName.Length > 0;
    }

    /// <summary>Returns the index of the last "/" or "\" on every operating system, or -1 if the path has neither.</summary>
    static int LastSeparator(string? path) => path.AsSpan().LastIndexOfAny('/', '\\');
}
