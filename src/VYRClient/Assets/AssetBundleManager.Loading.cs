using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>
/// Takes assets out of bundles by path. The folder of a path, in lower case, names the bundle; the file's name without
/// extension names the asset. A scene lies in "map/" and its name.
/// </summary>
public partial class AssetBundleManager
{
    const string MapFolder = "map/";

    /// <summary>Files that stand in for bundles, for tests and for people who edit them.</summary>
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

    /// <summary>The asset when its bundle is open; nothing is downloaded. With <paramref name="unload"/> the caller gives up one need of the bundle.</summary>
    public static T? LoadAssetSync<T>(string assetPath, bool unload = false) where T : Asset => (T?)LoadAssetSync(assetPath, typeof(T), unload);

    public static Asset? LoadAssetSync(string assetPath, Type type, bool unload = false)
    {
        if (!TrySplit(assetPath, out var bundleName, out var assetName))
            return null;
        if (GetLoadedAssetBundle(RemapVariantName(bundleName), out _) is not { } bundle)
            return FindLoose(bundleName, assetName, type);
        var asset = bundle.m_AssetBundle.Load(assetName, type);
        if (unload)
            UnloadAssetBundle(bundleName, false);
        return asset;
    }

    /// <summary>The bytes of a file, such as a table.</summary>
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
            UnloadAssetBundle(bundleName, false);
        return all;
    }

    public static void LoadAssetAsync<T>(string assetPath, Action<T?> callBack, bool unload = false) where T : Asset =>
        LoadAssetAsync(assetPath, typeof(T), asset => callBack(asset as T), unload);

    public static void LoadAssetAsync(string assetPath, Type type, Action<Asset?> callBack, bool unload = false)
    {
        if (TrySplit(assetPath, out var bundleName, out var assetName))
            Instance.assetsLoader.Load(bundleName, assetName, type, callBack, unload);
        else
            callBack(null);
    }

    public static void LoadAssetAsync<T>(string bundlePath, string assetPath, Action<T?> callBack, bool unload = false) where T : Asset =>
        LoadAssetAsync(bundlePath, assetPath, typeof(T), asset => callBack(asset as T), unload);

    public static void LoadAssetAsync(string bundlePath, string assetPath, Type type, Action<Asset?> callBack, bool unload = false)
    {
        if (TryJoin(bundlePath, assetPath, out var bundleName, out var assetName))
            Instance.assetsLoader.Load(bundleName, assetName, type, callBack, unload);
        else
            callBack(null);
    }

    /// <summary>Answers only an unusable path; use <see cref="CoLoadAssetAll"/> to load.</summary>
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

    public static IEnumerator CoLoadAsset<T>(string bundlePath, string assetPath, Action<T?> callBack, bool unload = false) where T : Asset
    {
        if (TryJoin(bundlePath, assetPath, out var bundleName, out var assetName))
            yield return Instance.assetsLoader.Start(bundleName, assetName, typeof(T), asset => callBack(asset as T), unload);
        else
            callBack(null);
    }

    /// <summary>Fetches a bundle if need be and answers once for each of its assets of the type, or with none when it has failed.</summary>
    public static IEnumerator CoLoadAssetAll<T>(string bundlePath, Action<T?> callBack, bool unload = false) where T : Asset
    {
        if (bundlePath.Length == 0)
        {
            callBack(null);
            yield break;
        }
        yield return Instance.preAssetBundleLoader.Start([bundlePath], null);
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

    /// <summary>
    /// Opens a scene out of its bundle. The callback comes once a frame with false while the bundle is loading. When the
    /// returned coroutine has ended without a true one, the scene cannot be opened.
    /// </summary>
    public static Coroutine? LoadSceneAsync(string sceneName, Action<string, bool, SceneOperation?>? callBack, bool loadLevelAdditive) =>
        LoadSceneAsync(sceneName, sceneName, callBack, loadLevelAdditive);

    public static Coroutine? LoadSceneAsync(string sceneName, string streamSceneName, Action<string, bool, SceneOperation?>? callBack, bool loadLevelAdditive) =>
        Instance.scenesLoader.LoadScene(MapFolder + sceneName.ToLowerInvariant(), streamSceneName, loadLevelAdditive, callBack);

    /// <summary>Opens bundles, all of the manifest by default.</summary>
    public static Coroutine? LoadPreAssetBundle(string[]? assetBundleNames, Action<bool>? callBack) =>
        Instance.preAssetBundleLoader.Load(assetBundleNames, callBack);

    /// <summary>Begins to read an asset of an open bundle on another thread; none when there is no such asset.</summary>
    internal static AssetRequest<Asset>? ReadAhead(string assetPath) =>
        TrySplit(assetPath, out var bundleName, out var assetName) && GetLoadedAssetBundle(RemapVariantName(bundleName), out _) is { } bundle
            && bundle.m_AssetBundle.Contains(assetName) ? bundle.m_AssetBundle.LoadAsync(assetName, typeof(Asset)) : null;

    /// <summary>Whatever lies at a path in an open bundle, on any thread.</summary>
    internal static Asset? ReadNow(string assetPath) =>
        TrySplit(assetPath, out var bundleName, out var assetName) && m_LoadedAssetBundles.TryGetValue(RemapVariantName(bundleName), out var bundle)
            ? bundle.m_AssetBundle.Load(assetName, typeof(Asset)) : null;

    /// <summary>An open scene bundle that holds a scene.</summary>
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
        var cut = assetPath is null ? -1 : assetPath.AsSpan().LastIndexOfAny('/', '\\');
        return TryJoin(cut > 0 ? assetPath![..cut] : "", assetPath, out bundleName, out assetName);
    }

    /// <summary>Paths may come written in either way, on every system.</summary>
    static bool TryJoin(string bundlePath, string? assetPath, out string bundleName, out string assetName)
    {
        bundleName = bundlePath.Replace('\\', '/').ToLowerInvariant();
        assetName = assetPath is null ? "" : Path.GetFileNameWithoutExtension(assetPath[(assetPath.AsSpan().LastIndexOfAny('/', '\\') + 1)..]);
        return bundleName.Length > 0 && assetName.Length > 0;
    }
}
