using Engine;

namespace VYRClient;

/// <summary>Creates an instance from a path: loads the template, then passes the request to an <see cref="ObjectLoader"/>.</summary>
public class AssetObjectLoader : BalanceLoader
{
    static byte assetLoaderCount;

    protected string path = "";
    protected bool resourceData, dynamicCache = true;
    /// <summary><c>isLoading</c>: whether loading has started. It stays true when loading ends. <c>isDone</c>: whether loading has ended.</summary>
    protected bool isDone, isLoading;
    byte priority;

    public override eBalanceLoader GetLoaderType() => eBalanceLoader.AssetObject;

    public static void ResetCount() => assetLoaderCount = 0;

    public void SetData(string? path, uint key, Action<uint, SceneObject?>? callBack, byte priority, bool resourceData = false, bool dynamicCache = true)
    {
        this.path = path ?? "";
        this.key = key;
        this.callBack = callBack;
        this.priority = priority;
        this.resourceData = resourceData;
        this.dynamicCache = dynamicCache;
        var isEmpty = this.path.Length == 0;
        // Marks the load as started and ended if the path is empty, because there is nothing to load.
        isLoading = isEmpty;
        isDone = isEmpty;
        if (isEmpty)
            Answer(instance: null);
    }

    public override bool Excute()
    {
        TryLoad(typeof(Asset));
        return isDone;
    }

    /// <summary>Resets the loader when it returns to its pool.</summary>
    public override void Push()
    {
        base.Push();
        path = "";
        priority = 0;
        resourceData = false;
        isDone = false;
        isLoading = false;
        dynamicCache = true;
    }

    protected void TryLoad(Type type)
    {
        if (isLoading || assetLoaderCount >= ResourceManager.Instance.LoadLimit)
            return;
        assetLoaderCount++;
        isLoading = true;
        ResourceManager.Instance.TryGetCache(path, type, OnLoaded, resourceData, dynamicCache);
    }

    /// <summary>Runs when loading has ended. <paramref name="asset"/> is null if loading has failed.</summary>
    protected virtual void CbExcute(EngineObject? asset)
    {
        var waiting = callBack;
        var request = key;
        callBack = null;
        key = 0;
        // Queues the creation of an object from the loaded template.
        ResourceManager.AddGetGameObject(asset, waiting, priority, request);
    }

    void OnLoaded(EngineObject? asset)
    {
        // The count may already be 0, because the ResourceManager resets it when it is destroyed.
        if (assetLoaderCount > 0)
            assetLoaderCount--;
        isDone = true;
        CbExcute(asset);
    }
}
