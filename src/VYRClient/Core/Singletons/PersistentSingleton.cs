using Engine;

namespace VYRClient;

/// <summary>What the two kinds of managers that outlive their scenes have in common.</summary>
public abstract class PersistentSingleton<T> : Component where T : PersistentSingleton<T>, new()
{
    static readonly Lock _lock = new();
    static T? _instance;

    /// <summary>After <see cref="Uninstall"/> no new manager is made until <see cref="Install"/>.</summary>
    static bool lockInstance;

    public static bool applicationIsQuitting { get => field && FrameLoop.IsQuitting; private set; }

    /// <summary>The manager, found in a scene or made now. None is made while the program ends.</summary>
    public static T Instance
    {
        get
        {
            if (applicationIsQuitting)
                return Exists(_instance) && _instance.ServesQuitting ? _instance : null!;
            lock (_lock)
            {
                if (Exists(_instance) || lockInstance)
                    return _instance!;
                _instance = Scenes.Find<T>();
                if (Exists(_instance))
                    return _instance;
                _instance = new SceneObject("(singletonG) " + typeof(T).FullName).AddComponent<T>();
                _instance.Keep();
                return _instance;
            }
        }
    }

    public static bool IsInstall => !applicationIsQuitting && Exists(_instance);

    public static bool Install()
    {
        if (applicationIsQuitting || Exists(_instance))
            return false;
        lockInstance = false;
        return Exists(Instance);
    }

    public static bool Uninstall()
    {
        if (applicationIsQuitting || !Exists(_instance))
            return false;
        lockInstance = true;
        _instance.Leave();
        return true;
    }

    /// <summary>Makes nothing in the frame of the old manager's destruction, which still counts as present.</summary>
    public static bool Reinstall()
    {
        if (applicationIsQuitting)
            return false;
        Uninstall();
        return Install();
    }

    public static bool IsLock() => lockInstance;
    public static void SetLock() => lockInstance = true;
    public static void ReleaseLock() => lockInstance = false;

    protected static void PrintLog(string text) { }
    protected static void PrintLogWarning(string text) { }
    protected static void PrintLogError(string text) { }

    /// <summary>Whether others still reach the manager while the program ends.</summary>
    protected abstract bool ServesQuitting { get; }

    /// <summary>Carries the new manager over scene loads.</summary>
    protected abstract void Keep();

    protected abstract void Leave();

    protected override void OnQuit() => applicationIsQuitting = true;

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(this, _instance))
            _instance = null;
    }
}
