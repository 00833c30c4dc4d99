/*
 * Turns each request into a loader: a method pops one from the pool for its kind, fills it with
 * SetData or SetDataAsset, and hands it to AddLoader. The filling comes before the queueing, so
 * that the queue only receives loaders that know their request. Nothing is returned here. The
 * outcome goes to callBack under the key, which the caller must have taken beforehand.
 */
using Engine;

namespace VYRClient;

// Methods that queue loaders. In their names, P is a path, A an asset, and G an instance.
public partial class ResourceManager
{
    void AddLoaderP2A(string? path, Type type, uint key, Action<uint, EngineObject?> callBack, byte priority, bool resourceData, bool dynamicCache)
    {
        var loader = balanceAssetPool.Pop();
        loader.SetDataAsset(path, key, type, callBack, priority, resourceData, dynamicCache);
        AddLoader(loader, priority);
    }

    void AddLoaderPs2As(string?[]? paths, Type type, uint key, Action<uint, EngineObject?[]?> callBack, byte priority)
    {
        var loader = balanceAssetsPool.Pop();
        loader.SetDataAsset(paths, key, type, callBack, priority);
        AddLoader(loader, priority);
    }

    void AddLoaderP2G(string? path, uint key, Action<uint, SceneObject?> callBack, byte priority, bool resourceData, bool dynamicCache)
    {
        var loader = balanceAssetObjectPool.Pop();
        loader.SetData(path, key, callBack, priority, resourceData, dynamicCache);
        AddLoader(loader, priority);
    }

    void AddLoaderPs2Gs(string?[]? paths, uint key, Action<uint, SceneObject?[]?> callBack, byte priority)
    {
        var loader = balanceAssetObjectsPool.Pop();
        loader.SetData(paths, key, callBack, priority);
        AddLoader(loader, priority);
    }

    /// <summary>
    /// Starts from a template instead of a path, so there are no resourceData or dynamicCache
    /// options to pass on. AskObject gets here, through AddGetGameObject, when the pool has no
    /// instance to offer.
    /// </summary>
    void AddLoaderA2G(EngineObject? template, uint key, Action<uint, SceneObject?>? callBack, byte priority)
    {
        var loader = balanceObjectPool.Pop();
        loader.SetData(template, key, callBack);
        AddLoader(loader, priority);
    }

    void AddLoaderAs2Gs(EngineObject?[]? templates, uint key, Action<uint, SceneObject?[]?> callBack, byte priority)
    {
        var loader = balanceObjectsPool.Pop();
        loader.SetData(templates, key, callBack, priority);
        AddLoader(loader, priority);
    }
}
