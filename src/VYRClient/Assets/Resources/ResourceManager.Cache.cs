using System.Collections;
using Engine;

namespace VYRClient;

// The asset cache. The parameter resourceData is true for an asset that ships with the program, not in a bundle.
public partial class ResourceManager
{
    const int hitCacheSize = 200;

    static readonly EngineObjectPool<HitCache> hitCachePool = new(
        hitCacheSize, onPop: static entry => entry.Pop(), onPush: static entry => entry.Push(), onCreate: static entry => entry.InitCache());

    /// <summary>Entries that can expire, the least recently used or checked first.</summary>
    readonly LinkedList<HitCache> mHitCacheList = new();
    readonly Dictionary<string, HitCache> mHitCacheDic = new(hitCacheSize);

    public static T? GetAsset<T>(string? path, bool resourceData = false, bool dynamicCache = true) where T : Asset =>
        Instance.GetCache<T>(path, resourceData, dynamicCache);

    [PublicAPI] public static Asset? GetAsset(string? path, bool resourceData = false, bool dynamicCache = true) => GetAsset<Asset>(path, resourceData, dynamicCache);

    [PublicAPI] public static void PreloadAsset(string? path, bool resourceData = false, bool dynamicCache = true) => GetAsset<Asset>(path, resourceData, dynamicCache);

    /// <summary>Starts to load an asset, unless it is cached.</summary>
    public static void TryPreloadAsset<T>(string? path, bool resourceData = false, bool dynamicCache = true) where T : Asset =>
        Instance.TryGetCache(path, typeof(T), null, resourceData, dynamicCache);

    public static void TryPreloadAsset(string? path, bool resourceData = false, bool dynamicCache = true) => TryPreloadAsset<Asset>(path, resourceData, dynamicCache);

    [PublicAPI]
    public static IEnumerator CoGetAsset<T>(string? path, Action<T?> callBack, bool resourceData = false, bool dynamicCache = true) where T : Asset
    {
        yield return Instance.CoGetCache(path, callBack, resourceData, dynamicCache);
    }

    /// <summary>Returns the asset, and loads it immediately if it is not cached.</summary>
    /// <param name="resourceData">true for an asset that ships with the program, false for an asset in a bundle</param>
    /// <param name="dynamicCache">true to let the cache remove the asset later, false to keep it</param>
    public T? GetCache<T>(string? path, bool resourceData = false, bool dynamicCache = true) where T : Asset
    {
        if (string.IsNullOrEmpty(path))
            return null;
        if (!TryTouch(path, dynamicCache, out var entry))
            entry = AddCache(path, Load(path, typeof(T), resourceData), done: true, dynamicCache);
        else if (!entry.IsDone())
            entry.SetObject(Load(path, typeof(T), resourceData));
        return entry.GetObject<T>();
    }

    /// <summary>Requests an asset. If it is cached, <paramref name="callBack"/> runs immediately.</summary>
    [PublicAPI]
    public void TryGetCache<T>(string? path, Action<T?>? callBack, bool resourceData = false, bool dynamicCache = true) where T : Asset =>
        TryGetCache(path, typeof(T), callBack is null ? null : resource => callBack(resource as T), resourceData, dynamicCache);

    /// <summary>Passes an asset to the callback, and loads it first if it is not in the cache.</summary>
    /// <param name="resourceData">true for an asset that ships with the program, false for an asset in a bundle</param>
    /// <param name="dynamicCache">true to let the cache remove the asset later, false to keep it</param>
    public void TryGetCache(string? path, Type type, ResourceEvent? callBack, bool resourceData = false, bool dynamicCache = true)
    {
        if (string.IsNullOrEmpty(path))
        {
            callBack?.Invoke(null);
            return;
        }
        if (TryTouch(path, dynamicCache, out var entry))
        {
            if (entry.IsDone())
                callBack?.Invoke(entry.GetObject());
            else
                entry.callBack += callBack;
            return;
        }
        AddCache(path, resource: null, done: false, dynamicCache).callBack += callBack;
        if (resourceData)
            StartCoroutine(CoResourceLoadAsync(path, type));
        else
            AssetBundleManager.LoadAssetAsync(path, type, resource => AsyncCacheRecv(resource, path));
    }

    [PublicAPI]
    public IEnumerator CoGetCache<T>(string? path, Action<T?> callBack, bool resourceData = false, bool dynamicCache = true) where T : Asset
    {
        var isAnswered = false;
        T? found = null;
        TryGetCache<T>(path, OnLoaded, resourceData, dynamicCache);
        while (!isAnswered)
            yield return null;
        callBack(found);
        // Ends this coroutine one frame after the callback.
        yield return null;

        void OnLoaded(T? asset)
        {
            found = asset;
            isAnswered = true;
        }
    }

    /// <summary>Returns the cached asset or null. Does not change the asset's use count.</summary>
    public EngineObject? IsCache(string? path) => path is not null && mHitCacheDic.TryGetValue(path, out var entry) ? entry.GetObject() : null;

    [PublicAPI] public T? IsCache<T>(string? path) where T : EngineObject => IsCache(path) as T;

    /// <summary>Returns the cached asset only if it has exactly this type.</summary>
    public EngineObject? IsCache(string? path, Type type)
    {
        var found = IsCache(path);
        return found != null && found.GetType() == type ? found : null;
    }

    /// <summary>Returns an asset's cache entry. Ignores entries that cannot expire.</summary>
    [PublicAPI]
    public HitCache? IsCache(EngineObject resource)
    {
        foreach (var entry in mHitCacheList)
        {
            if (entry.GetObject() == resource)
                return entry;
        }
        return null;
    }

    /// <summary>Stores a loaded asset, unless another load of its path was faster.</summary>
    public void AsyncCacheRecv(EngineObject? resource, string path)
    {
        if (mHitCacheDic.TryGetValue(path, out var entry) && !entry.IsDone())
            entry.SetObject(resource);
    }

    public IEnumerator CoResourceLoadAsync(string path, Type type)
    {
        yield return null;
        AsyncCacheRecv(Engine.Assets.Load(path, type), path);
    }

    /// <summary>Reduces the use count of the oldest entries. Removes expired ones if there are more than <see cref="hitCacheSize"/> entries.</summary>
    void UpdateCache()
    {
        if (mHitCacheList.Count is > 0 and <= hitCacheSize)
        {
            mHitCacheList.First!.Value.Reduce();
            return;
        }
        for (var steps = mHitCacheList.Count / hitCacheSize; steps > 0; steps--)
            AgeOldest(evenIfUsed: false);
    }

    void ClearHitCache()
    {
        for (var steps = mHitCacheList.Count; steps > 0; steps--)
            AgeOldest(evenIfUsed: true);
    }

    void AgeOldest(bool evenIfUsed)
    {
        var oldest = mHitCacheList.First!.Value;
        // Affect reduces the use count, and removes an expired entry from the cache.
        var hasExpired = oldest.Affect(force: evenIfUsed);
        if (hasExpired)
            hitCachePool.Push(oldest);
    }

    bool TryTouch(string path, bool dynamicCache, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out HitCache? entry)
    {
        if (!mHitCacheDic.TryGetValue(path, out entry))
            return false;
        entry.Hit();
        // The latest request decides whether the entry can expire.
        entry.SetDynamicCache(dynamicCache);
        return true;
    }

    HitCache AddCache(string path, EngineObject? resource, bool done, bool dynamicCache)
    {
        var entry = hitCachePool.Pop();
        entry.SetCache(this, path, resource, done, dynamicCache);
        return entry;
    }

    static Asset? Load(string path, Type type, bool resourceData) =>
        resourceData ? Engine.Assets.Load(path, type) : AssetBundleManager.LoadAssetSync(path, type);
}
