using Engine;

namespace VYRClient;

/// <summary>Base class of managers that survive a change of scene.</summary>
public abstract class PersistentSingleton<T> : Component where T : PersistentSingleton<T>, new()
{
    static readonly Lock _lock = new();
    static T? _instance;

    /// <summary>Whether <see cref="Instance"/> must not create a manager, such as after <see cref="Uninstall"/>.</summary>
    static bool lockInstance;

    /// <summary>Whether the program is ending. Another game in the same process resets it.</summary>
    public static bool applicationIsQuitting { get => field && FrameLoop.IsQuitting; private set; }

    /// <summary>The manager, created when needed. Can be null after <see cref="Uninstall"/> or <see cref="OnQuit"/>.</summary>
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
        // Reads Instance, which finds or creates the manager.
        return Exists(Instance);
    }

    [PublicAPI]
    public static bool Uninstall()
    {
        if (applicationIsQuitting || !Exists(_instance))
            return false;
        // Keeps Instance from creating a new manager until Install succeeds or ReleaseLock is called.
        lockInstance = true;
        _instance.Leave();
        return true;
    }

    /// <summary>Creates the manager if there is none. Otherwise only destroys it.</summary>
    [PublicAPI]
    public static bool Reinstall()
    {
        if (applicationIsQuitting)
            return false;
        Uninstall();
        // Returns false if Uninstall destroyed a manager: it exists until the frame ends.
        return Install();
    }

    [PublicAPI] public static bool IsLock() => lockInstance;
    [PublicAPI] public static void SetLock() => lockInstance = true;
    [PublicAPI] public static void ReleaseLock() => lockInstance = false;

    protected static void PrintLog(string text) { }
    protected static void PrintLogWarning(string text) { }
    protected static void PrintLogError(string text) { }

    /// <summary>Whether <see cref="Instance"/> still returns the manager while the program ends.</summary>
    protected abstract bool ServesQuitting { get; }

    /// <summary>Makes the new manager outlive its scene.</summary>
    protected abstract void Keep();

    /// <summary>Destroys the manager. Called by <see cref="Uninstall"/>.</summary>
    protected abstract void Leave();

    protected override void OnQuit() => applicationIsQuitting = true;

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(this, _instance))
            _instance = null;
    }
}
