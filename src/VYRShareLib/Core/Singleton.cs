namespace VYRShareLib;

/// <summary>Gives access to the only instance of a class, which is created at its first use.</summary>
public abstract class Singleton<T> : iSingleton where T : Singleton<T>, new()
{
    static T? _instance;

    /// <summary>Overrides <see cref="Instance"/> on this thread, for a server in the client's process that needs an instance of its own.</summary>
    [field: ThreadStatic]
    public static T? ThreadOverride { get; set; }

    public static T Instance
    {
        get
        {
            if (ThreadOverride is { } standIn)
                return standIn;
            return _instance ??= new T();
        }
    }

    public static bool IsInstall => _instance != null;

    /// <summary>Creates the instance. False if there is one already.</summary>
    public static bool Install()
    {
        if (IsInstall)
            return false;
        _ = Instance;
        return true;
    }

    /// <summary>Disposes the instance. False if there is none.</summary>
    public static bool Uninstall()
    {
        if (_instance == null)
            return false;
        _instance.Dispose();
        _instance = null;
        return true;
    }

    public static bool Reinstall()
    {
        Uninstall();
        return Install();
    }

    [PublicAPI] public static void DeleteSingleton() => Uninstall();
}
