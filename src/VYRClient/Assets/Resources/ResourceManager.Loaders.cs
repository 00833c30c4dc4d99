using Engine;

namespace VYRClient;

// The queues of loaders, which run within a time budget per frame.
public partial class ResourceManager
{
    public enum ePriority { Effect, Skill, Model, ETC, __MAX__ }

    public enum INST_PRIORITY { OtherPlayer, MyPlayer, UIModel }

    const int LoadersMadeAtOnce = 10;
    const float SlowFrame = 0.05f, GainShare = 0.5f, ShortestBudget = 0.001f, LongestBudget = 0.01f;
    const int LoadsAtOnce = 2, HurriedLoadsAtOnce = 8;

    static readonly KeyBoxM ResourceKeyBox = new();
    static readonly EngineObjectPool<AssetLoader> balanceAssetPool = LoaderPool<AssetLoader>();
    static readonly EngineObjectPool<AssetsLoader> balanceAssetsPool = LoaderPool<AssetsLoader>();
    static readonly EngineObjectPool<AssetObjectLoader> balanceAssetObjectPool = LoaderPool<AssetObjectLoader>();
    static readonly EngineObjectPool<AssetObjectsLoader> balanceAssetObjectsPool = LoaderPool<AssetObjectsLoader>();
    static readonly EngineObjectPool<ObjectLoader> balanceObjectPool = LoaderPool<ObjectLoader>();
    static readonly EngineObjectPool<ObjectsLoader> balanceObjectsPool = LoaderPool<ObjectsLoader>();
    static readonly EngineObjectPool<Queue<BalanceLoader>> balanceListPool = new(1, onPush: static queue => queue.Clear());

    /// <summary>Queued loaders by priority. Lower numbers run first.</summary>
    readonly SortedList<byte, Queue<BalanceLoader>> balanceList = [];
    readonly List<byte> removePriorityList = [];
    float prevDeltaTime, deltaTime;

    /// <summary>Whether loading may slow down frames, because a loading screen is shown.</summary>
    public bool IsHurried { get; set; }

    /// <summary>The maximum number of assets that queued loaders load at the same time.</summary>
    public int LoadLimit => IsHurried ? HurriedLoadsAtOnce : LoadsAtOnce;

    [PublicAPI] public static byte GetPriority(ePriority priority) => 0;

    public void AddLoader(BalanceLoader loader, byte priority)
    {
        if (!balanceList.TryGetValue(priority, out var queue))
        {
            queue = balanceListPool.Pop();
            balanceList.Add(priority, queue);
        }
        queue.Enqueue(loader);
    }

    public static void RemoveLoader(BalanceLoader loader)
    {
        if (loader.GetKey() != 0)
            ResourceKeyBox.PushKey(loader.GetKey());
        switch (loader.GetLoaderType())
        {
            case eBalanceLoader.Asset: balanceAssetPool.Push((AssetLoader)loader); break;
            case eBalanceLoader.Assets: balanceAssetsPool.Push((AssetsLoader)loader); break;
            case eBalanceLoader.AssetObject: balanceAssetObjectPool.Push((AssetObjectLoader)loader); break;
            case eBalanceLoader.AssetObjects: balanceAssetObjectsPool.Push((AssetObjectsLoader)loader); break;
            case eBalanceLoader.Object: balanceObjectPool.Push((ObjectLoader)loader); break;
            case eBalanceLoader.Objects: balanceObjectsPool.Push((ObjectsLoader)loader); break;
        }
    }

    /// <summary>Removes the loader queue of a priority. False if the queue is missing or not empty.</summary>
    public bool RemoveLoaderQueue(byte priority)
    {
        if (!balanceList.TryGetValue(priority, out var queue) || queue.Count > 0)
            return false;
        balanceList.Remove(priority);
        balanceListPool.Push(queue);
        return true;
    }

    void UpdateLoader()
    {
        prevDeltaTime = deltaTime;
        deltaTime = Clock.Delta;
        var isSlowingDown = deltaTime > SlowFrame && deltaTime > prevDeltaTime;
        if (balanceList.Count == 0 || (isSlowingDown && !IsHurried))
            return;
        var end = Clock.RealTime + (IsHurried ? LongestBudget : BudgetOf(prevDeltaTime, deltaTime));
        var priorities = removePriorityList;
        priorities.Clear();
        // Copies the priorities, because running loaders may add new ones to balanceList.
        for (var i = 0; i < balanceList.Count; i++)
            priorities.Add(balanceList.GetKeyAtIndex(i));
        foreach (var priority in priorities)
        {
            var isInTime = RunEachOnce(balanceList[priority], end);
            if (!isInTime)
                break;
        }
        // Removes only the queues that are now empty: RemoveLoaderQueue keeps the others.
        foreach (var priority in priorities)
            RemoveLoaderQueue(priority);
    }

    /// <summary>Returns the loaders' time budget in seconds, which grows when frames get faster.</summary>
    public static float BudgetOf(float lastFrame, float thisFrame) => Math.Clamp((lastFrame - thisFrame) * GainShare, ShortestBudget, LongestBudget);

    /// <summary>Runs each loader of the queue once. False if the time budget ends first.</summary>
    static bool RunEachOnce(Queue<BalanceLoader> queue, double end)
    {
        for (var left = queue.Count; left > 0; left--)
        {
            if (Clock.RealTime >= end)
                return false;
            var loader = queue.Dequeue();
            var isFinished = Run(loader);
            if (isFinished)
                ReturnToPool(loader);
            else
                queue.Enqueue(loader);
        }
        return true;
    }

    /// <summary>Runs a loader, and returns whether it is finished. A loader that throws counts as finished.</summary>
    static bool Run(BalanceLoader loader)
    {
        try { return loader.Excute(); }
        catch (Exception error)
        {
            ThrottledErrorLog.Write(loader.GetType().Name, error);
            return true;
        }
    }

    static void ReturnToPool(BalanceLoader loader)
    {
        try { RemoveLoader(loader); }
        catch (Exception error) { ThrottledErrorLog.Write(loader.GetType().Name, error); }
    }

    /// <summary>Removes all loaders without calling their callbacks.</summary>
    void ClearLoader()
    {
        ResourceKeyBox.InitKeyBox();
        balanceAssetPool.ClearPool();
        balanceAssetsPool.ClearPool();
        balanceAssetObjectPool.ClearPool();
        balanceAssetObjectsPool.ClearPool();
        balanceObjectPool.ClearPool();
        balanceObjectsPool.ClearPool();
        balanceList.Clear();
        balanceListPool.ClearPool();
        AssetObjectLoader.ResetCount();
    }

    static EngineObjectPool<T> LoaderPool<T>() where T : BalanceLoader => new(LoadersMadeAtOnce, onPush: static loader => loader.Push());
}
