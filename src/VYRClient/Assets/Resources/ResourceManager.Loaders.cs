using Engine;

namespace VYRClient;

/// <summary>
/// Gives waiting requests their turns: for half of the time that a frame gained on the one before it, and not at all while
/// frames are slow and getting slower.
/// </summary>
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
    static readonly EngineObjectPool<Queue<BalanceLoader>> balanceListPool = new(1, null, null, static queue => queue.Clear());

    /// <summary>Requests by priority; lower numbers come first.</summary>
    readonly SortedList<byte, Queue<BalanceLoader>> balanceList = [];
    readonly List<byte> removePriorityList = [];
    float prevDeltaTime, deltaTime;

    /// <summary>Something covers the whole screen and waits for what is being loaded: nobody sees slow frames.</summary>
    public bool IsHurried { get; set; }

    /// <summary>So many assets load side by side.</summary>
    public int LoadLimit => IsHurried ? HurriedLoadsAtOnce : LoadsAtOnce;

    public static byte GetPriority(ePriority priority) => 0;

    public void AddLoader(BalanceLoader loader, byte priority)
    {
        if (!balanceList.TryGetValue(priority, out var queue))
            balanceList.Add(priority, queue = balanceListPool.Pop());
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
        if (balanceList.Count == 0 || (!IsHurried && deltaTime > SlowFrame && deltaTime > prevDeltaTime))
            return;
        var end = Clock.RealTime + (IsHurried ? LongestBudget : BudgetOf(prevDeltaTime, deltaTime));
        removePriorityList.Clear();
        // Answers may ask for more, also at new priorities: those wait for the next frame.
        for (var i = 0; i < balanceList.Count; i++)
            removePriorityList.Add(balanceList.GetKeyAtIndex(i));
        foreach (var priority in removePriorityList)
        {
            if (!TakeTurns(balanceList[priority], end))
                break;
        }
        foreach (var priority in removePriorityList)
            RemoveLoaderQueue(priority);
    }

    /// <summary>Seconds that loaders may take in a frame.</summary>
    public static float BudgetOf(float lastFrame, float thisFrame) => Math.Clamp((lastFrame - thisFrame) * GainShare, ShortestBudget, LongestBudget);

    /// <summary>Each loader of the queue takes one turn. False when the time is up.</summary>
    static bool TakeTurns(Queue<BalanceLoader> queue, double end)
    {
        for (var left = queue.Count; left > 0; left--)
        {
            if (Clock.RealTime >= end)
                return false;
            var loader = queue.Dequeue();
            if (IsFinished(loader))
                Remove(loader);
            else
                queue.Enqueue(loader);
        }
        return true;
    }

    /// <summary>One that fails must not hold up those behind it.</summary>
    static bool IsFinished(BalanceLoader loader)
    {
        try { return loader.Excute(); }
        catch (Exception error)
        {
            ThrottledErrorLog.Write(loader.GetType().Name, error);
            return true;
        }
    }

    static void Remove(BalanceLoader loader)
    {
        try { RemoveLoader(loader); }
        catch (Exception error) { ThrottledErrorLog.Write(loader.GetType().Name, error); }
    }

    /// <summary>Whoever still waits gets no answer.</summary>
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

    static EngineObjectPool<T> LoaderPool<T>() where T : BalanceLoader => new(LoadersMadeAtOnce, null, null, static loader => loader.Push());
}
