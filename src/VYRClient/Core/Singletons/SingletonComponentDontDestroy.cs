namespace VYRClient;

/// <summary>A manager that outlives its scene. It is destroyed when the game restarts within the running program.</summary>
public abstract class SingletonComponentDontDestroy<T> : PersistentSingleton<T> where T : SingletonComponentDontDestroy<T>, new()
{
    protected override bool ServesQuitting => true;

    [PublicAPI]
    public static void DeleteSingleton()
    {
        if (Uninstall())
            ReleaseLock();
    }

    protected override void Keep() => DontDestroyOnLoadManager.DontDestroyOnLoad(Object);

    protected override void Leave() => Destroy(Object);
}
