using Engine;

namespace M;

/// <summary>A singleton component that is found or created at its first use and survives scene changes.</summary>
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
