namespace Engine;

/// <summary>A scene, whose objects are created and destroyed together.</summary>
public sealed class Scene(string name)
{
    internal readonly List<SceneObject> RootList = [];
    /// <summary>False while the scene is being built or closed: all its objects are then inactive.</summary>
    internal bool IsLive;

    public string Name { get; } = name;
    public bool IsLoaded { get; internal set; }
    public IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>Returns the first component of a type, in the order of the tree.</summary>
    public T? Find<T>(bool inactiveToo = false) where T : class
    {
        for (var i = 0; i < RootList.Count; i++)
        {
            var found = RootList[i].GetInChildren<T>(inactiveToo);
            if (found is not null)
                return found;
        }
        return null;
    }

    internal void SetLive(bool live)
    {
        if (IsLive == live)
            return;
        IsLive = live;
        // Components that wake may add or remove roots. Added ones are up to date already.
        for (int i = 0, count = RootList.Count; i < count && i < RootList.Count; i++)
            RootList[i].RefreshActivity();
    }
}
