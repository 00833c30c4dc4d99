/*
 * Answers requests for single assets and instances from the cache or the instance pool if it can,
 * and otherwise queues a loader. A request first takes a key from ResourceKeyBox, then goes to
 * AskAsset or AskObject, which either call Answer at once or pass key and callback on to a loader.
 * Requests for several items at once are queued without a cache lookup. The coroutines wrap the
 * same requests, and yield until the callback has reported their key.
 */
using System.Collections;
using Engine;

namespace VYRClient;

// Requests for assets and instances. The callback may run before the request method returns.
public partial class ResourceManager
{
    /// <summary>
    /// Ignores the key and puts the instance into the pool. Being a static lambda in a field, it is
    /// one delegate that all preloads share.
    /// </summary>
    static readonly Action<uint, SceneObject?> GiveBack = static (_, instance) => PushGameobject(instance);

    /// <summary>
    /// Passes typeof(T) on for the lookup and the loading. An asset of another type becomes null
    /// through "as T", so callBack can't tell it from a failed load.
    /// </summary>
    public static void TryGetAsset<T>(string? path, out uint key, Action<uint, T?> callBack, byte priority = 0, bool resourceData = false, bool dynamicCache = true)
        where T : Asset =>
        TryGetAsset(path, typeof(T), out key, (answered, asset) => callBack(answered, asset as T), priority, resourceData, dynamicCache);

    [PublicAPI]
    public static void TryGetAsset<T>(string? path, Action<uint> keyCallBack, Action<uint, T?> callBack, byte priority = 0, bool resourceData = false,
        bool dynamicCache = true) where T : Asset
    {
        // The caller gets the key through keyCallBack before the request starts, so it knows the
        // key even if the cache answers within the next call.
        var key = NewKey(keyCallBack);
        AskAsset(path, typeof(T), key, (answered, asset) => callBack(answered, asset as T), priority, resourceData, dynamicCache);
    }

    public static void TryGetAsset(string? path, Type? type, out uint key, Action<uint, EngineObject?> callBack, byte priority = 0, bool resourceData = false,
        bool dynamicCache = true)
    {
        // Sets key before asking. A cached asset is answered inside AskAsset, and callBack may
        // already compare its first argument with the caller's key.
        key = ResourceKeyBox.PopKey();
        AskAsset(path, type, key, callBack, priority, resourceData, dynamicCache);
    }

    [PublicAPI]
    public static void TryGetAssets<T>(string?[]? paths, out uint key, Action<uint, T?[]?> callBack, byte priority = 0) where T : Asset
    {
        key = ResourceKeyBox.PopKey();
        // Builds a new array of T with the same length and order, so that each result keeps its
        // index. If the second of three assets is not a T, callBack gets a null between the two
        // others. If the whole array is null, it stays null.
        Instance.AddLoaderPs2As(paths, typeof(T), key,
            (answered, assets) => callBack(answered, assets is null ? null : Array.ConvertAll(assets, asset => asset as T)), priority);
    }

    /// <summary>Passes an instance of a template (prefab) to <paramref name="callBack"/>; null if loading fails.</summary>
    public static void TryGetGameObject(string? path, out uint key, Action<uint, SceneObject?> callBack,
        byte priority = 0, bool resourceData = false, bool dynamicCache = true)
    {
        key = ResourceKeyBox.PopKey();
        AskObject(path, key, callBack, priority, resourceData, dynamicCache);
    }

    public static void TryGetGameObject(string? path, Action<uint> keyCallBack, Action<uint, SceneObject?> callBack, byte priority = 0, bool resourceData = false,
        bool dynamicCache = true) =>
        AskObject(path, NewKey(keyCallBack), callBack, priority, resourceData, dynamicCache);

    public static void TryGetGameObject(EngineObject? template, out uint key, Action<uint, SceneObject?> callBack, byte priority = 0)
    {
        key = ResourceKeyBox.PopKey();
        AskObject(template, key, callBack, priority);
    }

    [PublicAPI]
    public static void TryGetGameObject(EngineObject? template, Action<uint> keyCallBack, Action<uint, SceneObject?> callBack, byte priority = 0) =>
        AskObject(template, NewKey(keyCallBack), callBack, priority);

    [PublicAPI]
    public static void TryGetGameObjects(string?[]? paths, out uint key, Action<uint, SceneObject?[]?> callBack, byte priority = 0)
    {
        key = ResourceKeyBox.PopKey();
        // Goes straight to a loader, without the checks of AskObject, so callBack does not run
        // from the cache here even if all paths were loaded before.
        Instance.AddLoaderPs2Gs(paths, key, callBack, priority);
    }

    [PublicAPI]
    public static void TryGetGameObjects(EngineObject?[]? templates, out uint key, Action<uint, SceneObject?[]?> callBack, byte priority = 0)
    {
        key = ResourceKeyBox.PopKey();
        Instance.AddLoaderAs2Gs(templates, key, callBack, priority);
    }

    /// <summary>Loads a template, and keeps one idle instance of it ready.</summary>
    public static void TryPreloadGameObject(string? path, bool resourceData = false, bool dynamicCache = true) =>
        TryGetGameObject(path, out _, GiveBack, 0, resourceData, dynamicCache);

    /// <summary>Queues the creation of an instance for an existing request, which <paramref name="key"/> identifies.</summary>
    public static void AddGetGameObject(EngineObject? template, Action<uint, SceneObject?>? callBack, byte priority, uint key) =>
        Instance.AddLoaderA2G(template, key, callBack, priority);

    /// <summary>
    /// Hands over the asset without a key, for callers that can wait in a coroutine. Nothing is
    /// requested until the coroutine takes its first step.
    /// </summary>
    public static IEnumerator CoTryGetAsset<T>(string? path, Action<T?> callBack, byte priority = 0, bool resourceData = false, bool dynamicCache = true) where T : Asset
    {
        // 0 means "no answer yet", so the wait below relies on keys that are not 0. With a key of
        // 0 the loop would end at once, and callBack would get null.
        uint answered = 0;
        T? found = null;
        // For a cached asset, OnLoaded runs inside this call. Then answered equals key already,
        // and callBack follows without a frame of waiting.
        TryGetAsset<T>(path, out var key, OnLoaded, priority, resourceData, dynamicCache);
        // Waits until OnLoaded has run, which also happens if loading fails.
        while (answered != key)
            yield return null;
        callBack(found);

        void OnLoaded(uint request, T? asset)
        {
            answered = request;
            found = asset;
        }
    }

    public static IEnumerator CoTryGetAsset<T>(string directoryPath, string assetName, Action<T?> callBack, byte priority = 0, bool resourceData = false,
        bool dynamicCache = true) where T : Asset
    {
        // Yields the inner coroutine as a single step, so whatever runs this one must also run
        // nested enumerators to their end. PathMaker puts only the folder in lower case, so the
        // case of assetName matters.
        yield return CoTryGetAsset(PathMaker(directoryPath, assetName), callBack, priority, resourceData, dynamicCache);
    }

    [PublicAPI]
    public static IEnumerator CoGetGameObject(string? path, Action<SceneObject?> callBack, byte priority = 0, bool resourceData = false, bool dynamicCache = true)
    {
        uint answered = 0;
        SceneObject? found = null;
        // A pooled instance of a cached template is answered within this call, so the loop below
        // may not wait at all.
        TryGetGameObject(path, out var key, OnCreated, priority, resourceData, dynamicCache);
        // Waits until OnCreated has run, which also happens if loading fails.
        while (answered != key)
            yield return null;
        callBack(found);

        void OnCreated(uint request, SceneObject? instance)
        {
            answered = request;
            found = instance;
        }
    }

    [PublicAPI]
    public static IEnumerator CoGetGameObject(EngineObject? template, Action<SceneObject?> callBack, byte priority = 0)
    {
        uint answered = 0;
        SceneObject? found = null;
        // The template is already there, so only the pool or the creation of an instance decides
        // how long the wait is.
        TryGetGameObject(template, out var key, OnCreated, priority);
        // Waits until OnCreated has run, which also happens if no instance can be created.
        while (answered != key)
            yield return null;
        callBack(found);

        void OnCreated(uint request, SceneObject? instance)
        {
            answered = request;
            found = instance;
        }
    }

    /// <summary>
    /// Reports the key before returning it, and so before the caller of this method can start the
    /// request.
    /// </summary>
    static uint NewKey(Action<uint> keyCallBack)
    {
        var key = ResourceKeyBox.PopKey();
        keyCallBack(key);
        return key;
    }

    static void AskAsset(string? path, Type? type, uint key, Action<uint, EngineObject?> callBack, byte priority, bool resourceData, bool dynamicCache)
    {
        // Without a type neither the lookup nor the loader can work. The request is still
        // answered, with null, so that waiting callers go on and the key is returned.
        if (type is null)
        {
            Answer(key, null, callBack);
            return;
        }
        // IsCache returns the asset, or null.
        var cached = Instance.IsCache(path, type);
        if (cached != null)
            Answer(key, cached, callBack);
        else
            // P2A stands for "path to asset".
            Instance.AddLoaderP2A(path, type, key, callBack, priority, resourceData, dynamicCache);
    }

    /// <summary>
    /// Looks for the template first. If it is cached, the overload below takes over and can reuse a
    /// pooled instance. If not, the loader gets the path and does both the loading and the
    /// creation.
    /// </summary>
    static void AskObject(string? path, uint key, Action<uint, SceneObject?> callBack, byte priority, bool resourceData, bool dynamicCache)
    {
        // IsCache returns the template, or null.
        var cachedTemplate = Instance.IsCache(path);
        if (cachedTemplate != null)
            AskObject(cachedTemplate, key, callBack, priority);
        else
            // P2G stands for "path to game object".
            Instance.AddLoaderP2G(path, key, callBack, priority, resourceData, dynamicCache);
    }

    /// <summary>
    /// Prefers an idle instance to a new one. When it queues a loader, the key stays taken, because
    /// the request is still open under it.
    /// </summary>
    static void AskObject(EngineObject? template, uint key, Action<uint, SceneObject?> callBack, byte priority)
    {
        var pooled = Instance.TryHitObject(template);
        if (pooled != null)
            Answer(key, pooled, callBack);
        else
            // Queues the creation of an instance.
            AddGetGameObject(template, callBack, priority, key);
    }

    static void Answer<T>(uint key, T? found, Action<uint, T?> callBack) where T : EngineObject
    {
        // Runs the callback before the key goes back. In the other order, a request made inside
        // callBack could pop the same key while this one is still being answered. After the answer
        // the key may serve another request, so callers should not keep it.
        callBack(key, found);
        ResourceKeyBox.PushKey(key);
    }
}
