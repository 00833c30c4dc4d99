using Engine;

namespace VYRClient;

/// <summary>Creates instances from several paths, and returns them together in the same order.</summary>
public class AssetObjectsLoader : BalanceLoader
{
    protected class AssetEntity
    {
        public uint key;
        public string path = "";
        public SceneObject? go;
        public EngineObject? asset;
        public bool isAnswered;

        public void Reset()
        {
            key = 0;
            path = "";
            go = null;
            asset = null;
            isAnswered = false;
        }
    }

    static readonly EngineObjectPool<AssetEntity> entityPool = new(1, onPush: static entity => entity.Reset());

    protected readonly List<AssetEntity> entityList = [];
    Action<uint, SceneObject?[]?>? callBacks;
    /// <summary>Whether the requests have started. Stays true when they end.</summary>
    bool isLoading;
    /// <summary>Number of completed requests.</summary>
    int excuteCount;

    protected bool isDone => isLoading && excuteCount == entityList.Count;

    public override eBalanceLoader GetLoaderType() => eBalanceLoader.AssetObjects;

    public void SetData(string?[]? paths, uint key, Action<uint, SceneObject?[]?>? callBack, byte priority)
    {
        SetEntities(paths?.Length ?? 0, key, callBack);
        for (var i = 0; i < paths?.Length; i++)
            entityList[i].path = paths[i] ?? "";
    }

    public override bool Excute()
    {
        // Begin starts the requests only once. Later calls do nothing.
        Begin();
        if (isDone)
            AnswerAll([.. entityList.Select(entity => entity.go)]);
        return isDone;
    }

    public override void Push()
    {
        AnswerAll(instances: null);
        foreach (var entity in entityList)
            entityPool.Push(entity);
        entityList.Clear();
        isLoading = false;
        excuteCount = 0;
        base.Push();
    }

    /// <summary>Prepares the given number of requests. Runs the callback immediately if there are none.</summary>
    protected void SetEntities(int count, uint key, Action<uint, SceneObject?[]?>? callBack)
    {
        this.key = key;
        callBacks = callBack;
        // Marks the loader as started if there are no requests, so that isDone is true.
        isLoading = count == 0;
        excuteCount = 0;
        for (var i = 0; i < count; i++)
            entityList.Add(entityPool.Pop());
        if (count == 0)
            AnswerAll(instances: null);
    }

    /// <summary>Starts all requests at the first call. Some may be complete when it returns.</summary>
    protected void Begin()
    {
        if (isLoading)
            return;
        isLoading = true;
        foreach (var entity in entityList)
        {
            var isRequested = Request(entity);
            // Counts an entry without a path or template as a completed request.
            if (!isRequested)
                excuteCount++;
        }
    }

    /// <summary>Starts the request for one entry. False if the entry is empty.</summary>
    protected virtual bool Request(AssetEntity entity)
    {
        if (entity.path.Length == 0)
            return false;
        // CbExcute may run within this call, after entity.key is set.
        ResourceManager.TryGetGameObject(entity.path, out entity.key, CbExcute);
        return true;
    }

    /// <summary>Receives the instance that was requested with <paramref name="key"/>; null if it could not be created.</summary>
    protected void CbExcute(uint key, SceneObject? instance)
    {
        var entity = Complete(key);
        if (entity is not null)
            entity.go = instance;
        else
            // Returns the instance to its pool, because the loader was reset and no entry waits for the instance.
            ResourceManager.PushGameobject(instance);
    }

    /// <summary>Marks the entry that waits for this key as answered, and returns it. Null if the loader was reset.</summary>
    protected AssetEntity? Complete(uint key)
    {
        foreach (var entity in entityList)
        {
            if (entity.key != key || entity.isAnswered)
                continue;
            entity.isAnswered = true;
            excuteCount++;
            return entity;
        }
        return null;
    }

    void AnswerAll(SceneObject?[]? instances)
    {
        var waiting = callBacks;
        callBacks = null;
        waiting?.Invoke(key, instances);
    }
}
