using Engine;

namespace VYRClient;

/// <summary>A manager that is destroyed with its scene.</summary>
public abstract class SingletonComponent<T> : iSingletonComponent where T : SingletonComponent<T>, new()
{
    static readonly Lock _lock = new();
    static readonly Action _uninstall = DeleteSingleton;
    static T? _instance;

    /// <summary>Whether <see cref="OnQuit"/> has run. False again if another game starts in the process.</summary>
    public static bool applicationIsQuitting { get => field && FrameLoop.IsQuitting; private set; }

    /// <summary>The manager, found in a scene or created now. Null if <see cref="applicationIsQuitting"/> is true.</summary>
    public static T Instance
    {
        get
        {
            if (applicationIsQuitting)
                return null!;
            lock (_lock)
            {
                if (Exists(_instance))
                    return _instance;
                _instance = Scenes.Find<T>();
                if (Exists(_instance))
                    return _instance;
                var sceneObject = new SceneObject("(singleton) " + typeof(T).FullName);
                _instance = sceneObject.AddComponent<T>();
                singletonStack.Add(_uninstall);
                return _instance;
            }
        }
    }

    public static bool IsInstall => !applicationIsQuitting && Exists(_instance);

    public static bool Install()
    {
        if (applicationIsQuitting || Exists(_instance))
            return false;
        return Exists(Instance);
    }

    public static bool Uninstall()
    {
        if (applicationIsQuitting || !Exists(_instance))
            return false;
        _instance.Dispose();
        Destroy(_instance.Object);
        return true;
    }

    /// <summary>Creates the manager. If one exists, only destroys it.</summary>
    [PublicAPI]
    public static bool Reinstall()
    {
        if (applicationIsQuitting)
            return false;
        Uninstall();
        // Returns false if Uninstall destroyed a manager: it exists until the frame ends.
        return Install();
    }

    public static void DeleteSingleton() => Uninstall();

    protected static void PrintLog(string text) { }
    protected static void PrintLogWarning(string text) { }
    protected static void PrintLogError(string text) { }

    protected override void OnQuit() => applicationIsQuitting = true;

    protected override void OnDestroyed()
    {
        if (!ReferenceEquals(this, _instance))
            return;
        Dispose();
        _instance = null;
        singletonStack.Remove(_uninstall);
    }
}
