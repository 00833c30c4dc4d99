using Engine;

namespace VYRClient;

/// <summary>Object pool for one type. Creates objects in batches. Not thread-safe.</summary>
public class EngineObjectPool<T> : IEngineObjectPool where T : class
{
    public delegate T EngineFunc();

    readonly Queue<T> objectQueue = new();
    readonly EngineFunc onNew;
    readonly Action<T>? onPop, onPush, onCreate, onDelete;
    readonly int poolCapacity;
    readonly bool isEngineObject;
    int poolingCount;

    /// <param name="count">The batch size. The constructor creates the first batch, unless this is 0.</param>
    /// <param name="onNew">Creates an object. By default, calls the constructor without parameters.</param>
    /// <param name="onPop">Runs on each object that <see cref="Pop"/> returns.</param>
    /// <param name="onPush">Runs on each object that returns to the pool.</param>
    /// <param name="onCreate">Runs on every new object; <paramref name="onPush"/> by default.</param>
    /// <param name="onDelete">Runs on each idle object that <see cref="ClearPool"/> removes.</param>
    public EngineObjectPool(int count, EngineFunc? onNew = null, Action<T>? onPop = null, Action<T>? onPush = null,
        Action<T>? onCreate = null, Action<T>? onDelete = null)
    {
        ObjectType = typeof(T);
        isEngineObject = IsSameOrSubclass(typeof(EngineObject), typeof(T));
        if (isEngineObject)
        {
            AddTypeFlag(ePoolType.Engine_Object);
            if (IsSameOrSubclass(typeof(Component), typeof(T)))
                AddTypeFlag(ePoolType.Engine_Component);
            else if (typeof(T) == typeof(SceneObject))
                AddTypeFlag(ePoolType.Engine_SceneObject);
        }
        this.onNew = onNew ?? Activator.CreateInstance<T>;
        this.onPop = onPop;
        this.onPush = onPush;
        this.onCreate = onCreate ?? onPush;
        this.onDelete = onDelete;
        poolCapacity = Math.Max(count, 1);
        if (count != 0)
            Reserve();
    }

    public bool IsPooling => GetActiveCount() != 0;

    public void Reserve() => Reserve(poolCapacity);

    public void Reserve(int count)
    {
        poolingCount += count;
        for (var i = 0; i < count; i++)
            objectQueue.Enqueue(CreatePoolObject());
    }

    public T CreatePoolObject()
    {
        var made = onNew();
        onCreate?.Invoke(made);
        return made;
    }

    public T Pop()
    {
        if (objectQueue.Count == 0)
            Reserve();
        var taken = objectQueue.Dequeue();
        // Replaces an idle object that has been destroyed.
        if (IsNullObject(taken))
            taken = CreatePoolObject();
        onPop?.Invoke(taken);
        return taken;
    }

    /// <summary>Returns an object to its pool. Call this once for each <see cref="Pop"/>.</summary>
    public void Push(T value)
    {
        onPush?.Invoke(value);
        objectQueue.Enqueue(value);
    }

    /// <summary>Whether the object is null or a destroyed engine object.</summary>
    public bool IsNullObject(T? value) => value is null || (isEngineObject && !EngineObject.Exists((EngineObject)(object)value));

    public override void FlushPool(uint countPerSize) => ClearPool();

    public override void ClearPool()
    {
        poolingCount -= objectQueue.Count;
        while (objectQueue.TryDequeue(out var idle))
            onDelete?.Invoke(idle);
    }

    [PublicAPI] public int GetPoolingCount() => poolingCount;
    public int GetActiveCount() => poolingCount - objectQueue.Count;
    [PublicAPI] public int GetInactiveCount() => objectQueue.Count;

    public static bool IsSameOrSubclass(Type baseType, Type subType) => baseType.IsAssignableFrom(subType);
}
