namespace VYRClient;

// Object pools, one for each C# class. ClearResource does not clear them.
public partial class ResourceManager
{
    const int defaultCreatePoolSize = 5;

    readonly Dictionary<Type, IEngineObjectPool> mTypePool = [];

    /// <summary>Creates the pool of a class, unless it exists.</summary>
    public static void CreateTypePool<T>(int count, EngineObjectPool<T>.EngineFunc? onNew = null, Action<T>? onPop = null, Action<T>? onPush = null,
        Action<T>? onCreate = null, Action<T>? onDelete = null) where T : class
    {
        if (!HasTypePool(typeof(T)))
            Instance.mTypePool.Add(typeof(T), new EngineObjectPool<T>(count, onNew, onPop, onPush, onCreate, onDelete));
    }

    public static T PopType<T>() where T : class => GetOrCreateTypePool<T>().Pop();

    public static void PushType<T>(T value) where T : class
    {
        if (Exists(Instance))
            GetOrCreateTypePool<T>().Push(value);
    }

    public static void ClearTypePool<T>() where T : class => ClearTypePool(typeof(T));

    /// <summary>Clears the object pool of a class.</summary>
    public static void ClearTypePool(Type type)
    {
        // Checks IsInstall first, because Instance would create a new resource manager if the old one was destroyed.
        if (IsInstall)
            Instance.mTypePool.GetValueOrDefault(type)?.ClearPool();
    }

    public static bool HasTypePool(Type type) => Instance.mTypePool.ContainsKey(type);

    public static EngineObjectPool<T>? GetTypePool<T>() where T : class => Instance.mTypePool.GetValueOrDefault(typeof(T)) as EngineObjectPool<T>;

    public static int CountActiveMemory<T>() where T : class => GetTypePool<T>()?.GetActiveCount() ?? 0;
    [PublicAPI] public static int CountInactiveMemory<T>() where T : class => GetTypePool<T>()?.GetInactiveCount() ?? 0;

    [PublicAPI]
    public static void ClearAllTypePool(ePoolType flags)
    {
        foreach (var pool in Instance.mTypePool.Values)
            pool.ClearPoolType(flags);
    }

    static EngineObjectPool<T> GetOrCreateTypePool<T>() where T : class
    {
        CreateTypePool<T>(defaultCreatePoolSize);
        return GetTypePool<T>()!;
    }
}
