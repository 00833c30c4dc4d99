namespace VYRShareLib;

/// <summary>Reaches the one instance of a class, which its first use creates.</summary>
public abstract class Singleton<T> : iSingleton where T : Singleton<T>, new()
{
    static T? _instance;

    /// <summary>While set, this thread reaches it in place of the one instance: a server in a client's process has its own.</summary>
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

    /// <summary>False when there was an instance already.</summary>
    public static bool Install()
    {
        if (IsInstall)
            return false;
        _ = Instance;
        return true;
    }

    /// <summary>False when there was none.</summary>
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

    public static void DeleteSingleton() => Uninstall();
}
