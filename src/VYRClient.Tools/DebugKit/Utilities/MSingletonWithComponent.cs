using Engine;

namespace M;

/// <summary>A component that is found or made at its first use and outlives the scenes.</summary>
public abstract class MSingletonWithComponent<T> : Component where T : Component, new()
{
    static readonly Lock _lock = new();
    static T? _instance;

    public static T instance
    {
        get
        {
            lock (_lock)
                return _instance != null ? _instance : _instance = MUtilEngine.FindOrKeep<T>($"[{typeof(T).FullName}]");
        }
    }

    public virtual void Init() { }
    protected virtual void InternalInit() { }
}
