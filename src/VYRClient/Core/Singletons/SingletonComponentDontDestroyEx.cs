using Engine;

namespace VYRClient;

/// <summary>A manager that lives until the program ends, even if the game restarts.</summary>
public abstract class SingletonComponentDontDestroyEx<T> : PersistentSingleton<T> where T : SingletonComponentDontDestroyEx<T>, new()
{
    protected override bool ServesQuitting => false;

    protected override void Keep() => Scenes.MakePersistent(Object);

    protected override void Leave() => Destroy(this);
}
