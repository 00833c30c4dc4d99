using Engine;

namespace VYRClient;

/// <summary>
/// A manager that outlives its scene: a <see cref="SingletonComponentDontDestroy{T}"/>, or a <see cref="SingletonComponentDontDestroyEx{T}"/>, which also
/// outlives a restart of the game within the running program.
/// </summary>
public abstract class PersistentSingleton<T> : Component where T : PersistentSingleton<T>, new()
{
    static readonly Lock _lock = new();
    static T? _instance;

    /// <summary>Whether no new manager may be created: from <see cref="Uninstall"/> until <see cref="Install"/>.</summary>
    static bool lockInstance;

    /// <summary>Whether the program is ending. False again if another game starts in the same process.</summary>
    public static bool applicationIsQuitting { get => field && FrameLoop.IsQuitting; private set; }

    /// <summary>The manager, found in a scene or created now. While the program ends, none is created.</summary>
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
        // Reading Instance creates the manager.
        return Exists(Instance);
    }

    public static bool Uninstall()
    {
        if (applicationIsQuitting || !Exists(_instance))
            return false;
        // Until Install is called, Instance creates no new manager.
        lockInstance = true;
        _instance.Leave();
        return true;
    }

    /// <summary>
    /// Creates a manager if there is none. If there is one, only uninstalls it and returns false: it exists until the end of the frame, and
    /// <see cref="Install"/> can create a new one after that.
    /// </summary>
    [PublicAPI]
    public static bool Reinstall()
    {
        if (applicationIsQuitting)
            return false;
        Uninstall();
        // Fails if there was a manager, because that one still exists.
        return Install();
    }

    [PublicAPI] public static bool IsLock() => lockInstance;
    [PublicAPI] public static void SetLock() => lockInstance = true;
    public static void ReleaseLock() => lockInstance = false;

    protected static void PrintLog(string text) { }
    protected static void PrintLogWarning(string text) { }
    protected static void PrintLogError(string text) { }

    /// <summary>Whether <see cref="Instance"/> still returns the manager while the program ends.</summary>
    protected abstract bool ServesQuitting { get; }

    /// <summary>Makes the new manager outlive its scene.</summary>
    protected abstract void Keep();

    /// <summary>Destroys the manager when it is uninstalled.</summary>
    protected abstract void Leave();

    protected override void OnQuit() => applicationIsQuitting = true;

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(this, _instance))
            _instance = null;
    }
}
