using Engine;

namespace VYRClient;

// Object pools, one for each template. The caller places and activates the instances.
public partial class ResourceManager
{
    const int hitObjectDefaultSize = 100;

    static int hitObjectSize = hitObjectDefaultSize;

    static readonly EngineObjectPool<HitObject> hitObjectPool = new(
        hitObjectDefaultSize, onPop: static pool => pool.Pop(), onPush: static pool => pool.Push(),
        onCreate: static pool => pool.Create(), onDelete: static pool => pool.Delete());

    readonly Dictionary<EngineObject, HitObject> mHitObjectDic = [];
    readonly Dictionary<SceneObject, HitObject> mActiveObjectDic = [];
    /// <summary>All pools, the least recently used or checked first.</summary>
    readonly LinkedList<HitObject> mHitObjectList = new();

    /// <summary>The parent object of pets.</summary>
    public static Transform? PetObjects { get; set; }

    public static SceneObject? PopGameobject(EngineObject? template, Action<SceneObject?>? pop = null, Action<SceneObject?>? push = null) =>
        Instance.PopHitObject(template, pop, push);

    public static HitObject? CreateGameobjectPool(EngineObject? template, Action<SceneObject?>? pop = null, Action<SceneObject?>? push = null) =>
        Instance.CreateHitObject(template, pop, push);

    /// <summary>Returns an instance to its pool. Destroys an object that is not from a pool.</summary>
    public static void PushGameobject(SceneObject? instance)
    {
        // Uses the pool only if there is a resource manager. Otherwise, the object is destroyed.
        if (IsInstall)
            Instance.PushHitObject(instance);
        else
            SafeDelete(instance);
    }

    public static void PushGameobject(Component? component)
    {
        if (component != null)
            PushGameobject(component.Object);
    }

    [PublicAPI]
    public static void PushGameobject(SceneObject?[] instances)
    {
        foreach (var instance in instances)
            PushGameobject(instance);
    }

    public static void SafeDeleteGameObject(SceneObject? instance) => PushGameobject(instance);
    [PublicAPI] public static void SafeDeleteGameObject(Component? component) => PushGameobject(component);

    /// <summary>Returns an instance of the template at a path. Loads the template immediately if necessary.</summary>
    public static SceneObject? GetGameObject(string path, bool resourceData = false, bool dynamicCache = true)
    {
        var template = Instance.GetCache<Asset>(path, resourceData, dynamicCache);
        return template != null ? PopGameobject(template) : null;
    }

    /// <summary>Returns a component of a template's instance. Null if the template is not loaded yet.</summary>
    [PublicAPI]
    public static T? GetGameObject<T>(string path, bool resourceData = false, bool dynamicCache = true) where T : Component
    {
        var template = Instance.IsCache(path);
        var instance = template != null ? PopGameobject(template) : null;
        return instance != null ? instance.GetComponent<T>() : null;
    }

    /// <summary>Returns an instance from the template's pool. Ignores the callbacks if the pool already exists.</summary>
    public SceneObject? PopHitObject(EngineObject? template, Action<SceneObject?>? pop = null, Action<SceneObject?>? push = null)
    {
        if (template == null)
        {
            pop?.Invoke(null);
            return null;
        }
        if (!mHitObjectDic.TryGetValue(template, out var pool))
            pool = CreateHitObject(template, pop, push)!;
        return Take(pool);
    }

    /// <summary>Returns or creates the template's pool. Replaces the callbacks of an existing pool.</summary>
    /// <param name="pop">runs for each instance that leaves the pool</param>
    /// <param name="push">runs for each instance that is created or returns to the pool</param>
    public HitObject? CreateHitObject(EngineObject? template, Action<SceneObject?>? pop, Action<SceneObject?>? push)
    {
        if (template == null)
        {
            pop?.Invoke(null);
            return null;
        }
        if (mHitObjectDic.TryGetValue(template, out var pool))
        {
            pool.UpdateAction(pop, push);
            return pool;
        }
        pool = hitObjectPool.Pop();
        pool.CreatePool(this, template, pop, push);
        mHitObjectDic.Add(template, pool);
        return pool;
    }

    /// <summary>Returns an instance if the template has a pool, else null.</summary>
    public SceneObject? TryHitObject(EngineObject? template) =>
        template != null && mHitObjectDic.TryGetValue(template, out var pool) ? Take(pool) : null;

    public void PushHitObject(SceneObject? instance)
    {
        if (instance == null)
            return;
        if (mActiveObjectDic.Remove(instance, out var pool))
            pool.PushObject(instance);
        else
            SafeDelete(instance);
    }

    /// <summary>Destroys idle instances. Deletes the pool if no instances are in use or <paramref name="force"/> is true.</summary>
    public bool DeleteHitObject(HitObject? pool, bool force = false)
    {
        if (pool is null || !pool.DeleteObject(force))
            return false;
        mHitObjectDic.Remove(pool.Template!);
        // Keeps the HitObject, so that it can be reused for another template.
        hitObjectPool.Push(pool);
        return true;
    }

    /// <summary>Reduces the use count of the oldest pools. Deletes unused ones if there are more than <see cref="hitObjectSize"/> pools.</summary>
    void UpdateObject()
    {
        if (mHitObjectList.Count > 0 && mHitObjectList.Count <= hitObjectSize)
        {
            mHitObjectList.First!.Value.Reduce();
            return;
        }
        for (var steps = mHitObjectList.Count / hitObjectSize; steps > 0; steps--)
        {
            var oldest = mHitObjectList.First!.Value;
            // Affect reduces the use count, and returns whether it is now 0.
            var isUnused = oldest.Affect();
            if (isUnused)
                DeleteHitObject(oldest);
        }
    }

    void ClearHitObject()
    {
        foreach (var instance in mActiveObjectDic.Keys.ToArray())
            PushHitObject(instance);
        // Forces the deletion, because destroyed instances still count as in use and would keep their pool.
        DeleteAll(force: true);
        mActiveObjectDic.Clear();
    }

    void FlushHitObject() => DeleteAll(force: false);

    void DeleteAll(bool force)
    {
        for (var steps = mHitObjectList.Count; steps > 0; steps--)
            DeleteHitObject(mHitObjectList.First!.Value, force);
        hitObjectSize = hitObjectDefaultSize;
    }

    /// <summary>Takes an instance from a template's pool, and registers it as in use.</summary>
    SceneObject? Take(HitObject pool)
    {
        var instance = pool.PopObject();
        if (instance == null)
            return null;
        mActiveObjectDic[instance] = pool;
        return instance;
    }
}
