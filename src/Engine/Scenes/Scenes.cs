namespace Engine;

/// <summary>The open scenes. Objects that outlive their scene are in <see cref="Persistent"/>.</summary>
public static class Scenes
{
    static readonly List<Scene> OpenList = [];
    static readonly List<SceneOperation> Operations = [];
    static readonly List<ISceneSource> Sources = [];

    public static Scene Persistent { get; private set; } = NewPersistent();
    public static Scene Active { get; private set; } = Persistent;
    /// <summary>All open scenes except <see cref="Persistent"/>, in the order they were opened.</summary>
    public static IReadOnlyList<Scene> Open => OpenList;

    public static event Action<Scene, Scene>? ActiveChanged;
    public static event Action<Scene>? Unloaded;

    /// <summary>Adds a source of scenes. The last one added is searched first.</summary>
    public static void AddSource(ISceneSource source) => Sources.Insert(0, source);
    public static void RemoveSource(ISceneSource source) => Sources.Remove(source);

    public static Scene? ByName(string name) =>
        OpenList.Find(scene => scene.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Whether a scene of the name can be opened now.</summary>
    public static bool Has(string name) => Sources.Exists(source => source.Has(name));

    /// <summary>Opens a scene, in place of all others or beside them. Returns null if no source has it.</summary>
    public static SceneOperation? LoadAsync(string name, bool additive)
    {
        foreach (var source in Sources)
        {
            if (!source.Has(name))
                continue;
            var operation = new SceneOperation(name, source, additive);
            Operations.Add(operation);
            return operation;
        }
        return null;
    }

    public static SceneOperation? UnloadAsync(Scene scene)
    {
        if (!OpenList.Contains(scene))
            return null;
        var operation = new SceneOperation(sceneToClose: scene);
        Operations.Add(operation);
        return operation;
    }

    /// <summary>Opens an empty scene at once, for tools and tests.</summary>
    public static Scene Create(string name)
    {
        var scene = new Scene(name) { IsLive = true, IsLoaded = true };
        OpenList.Add(scene);
        if (Active == Persistent)
            SetActive(scene);
        return scene;
    }

    public static bool SetActive(Scene scene)
    {
        if (!scene.IsLoaded || (!OpenList.Contains(scene) && scene != Persistent))
            return false;
        if (scene != Active)
            SetActiveUnchecked(scene);
        return true;
    }

    /// <summary>Keeps a root object alive through all later scene loads.</summary>
    public static void MakePersistent(SceneObject sceneObject) => Move(sceneObject, Persistent);

    public static void Move(SceneObject sceneObject, Scene to)
    {
        if (sceneObject.Transform.Parent != null)
            throw new InvalidOperationException($"{sceneObject} is not a root object");
        if (sceneObject.Scene == to)
            return;
        sceneObject.Scene.RootList.Remove(sceneObject);
        to.RootList.Add(sceneObject);
        sceneObject.MoveTo(to);
        sceneObject.RefreshActivity();
    }

    /// <summary>Returns the first component of a type in all open scenes.</summary>
    public static T? Find<T>(bool inactiveToo = false) where T : class
    {
        foreach (var scene in OpenList)
        {
            var found = scene.Find<T>(inactiveToo);
            if (found is not null)
                return found;
        }
        return Persistent.Find<T>(inactiveToo);
    }

    public static List<T> FindAll<T>(bool inactiveToo = false) where T : class
    {
        var list = new List<T>();
        foreach (var scene in OpenList)
            foreach (var root in scene.RootList)
                root.AllInChildren(list, inactiveToo);
        foreach (var root in Persistent.RootList)
            root.AllInChildren(list, inactiveToo);
        return list;
    }

    /// <summary>Finds the first active object by its name, or by a path of names such as "Panel/Player", in all open scenes.</summary>
    public static SceneObject? FindObject(string path)
    {
        var cut = path.IndexOf('/');
        foreach (var scene in OpenList.Append(Persistent))
        {
            foreach (var root in scene.RootList)
            {
                if (cut < 0)
                {
                    var found = FindActive(root, path);
                    if (found != null)
                        return found;
                }
                else if (root.Name.AsSpan().SequenceEqual(path.AsSpan(0, cut)))
                {
                    var found = root.Transform.Find(path[(cut + 1)..]);
                    if (found != null && found.Object.ActiveInHierarchy)
                        return found.Object;
                }
            }
        }
        return null;
    }

    /// <summary>Every active object of every scene, parents before their children.</summary>
    internal static List<SceneObject> ActiveObjects()
    {
        var found = new List<SceneObject>();
        foreach (var root in OpenList.Append(Persistent).SelectMany(static scene => scene.RootList))
            Add(root);
        return found;

        void Add(SceneObject at)
        {
            if (!at.ActiveInHierarchy)
                return;
            found.Add(at);
            foreach (var child in at.Transform.ChildList)
                Add(child.Object);
        }
    }

    static SceneObject? FindActive(SceneObject at, string name)
    {
        if (!at.ActiveInHierarchy)
            return null;
        if (at.Name == name)
            return at;
        foreach (var child in at.Transform.ChildList)
        {
            var found = FindActive(child.Object, name);
            if (found != null)
                return found;
        }
        return null;
    }

    internal static void Step()
    {
        for (var i = 0; i < Operations.Count; i++)
            Operations[i].Step();
        Operations.RemoveAll(static o => o.IsDone);
    }

    internal static void OpenBuilt(Scene scene, bool additive)
    {
        // Closes the old scenes before any object of the new one wakes.
        if (!additive)
        {
            foreach (var old in OpenList.ToArray())
                Close(old);
        }
        OpenList.Add(scene);
        if (!additive || Active == Persistent)
            SetActiveUnchecked(scene);
        scene.IsLoaded = true;
        scene.SetLive(true);
    }

    internal static void Close(Scene scene)
    {
        scene.SetLive(false);
        foreach (var root in scene.RootList.ToArray())
            EngineObject.DestroyNow(root);
        scene.IsLoaded = false;
        OpenList.Remove(scene);
        Unloaded?.Invoke(scene);
        if (Active == scene)
            SetActiveUnchecked(OpenList.Count > 0 ? OpenList[0] : Persistent);
    }

    static void SetActiveUnchecked(Scene scene)
    {
        var before = Active;
        Active = scene;
        ActiveChanged?.Invoke(before, scene);
    }

    internal static void ForEachComponent(Action<Component> action)
    {
        foreach (var component in FindAll<Component>(inactiveToo: true))
            action(component);
    }

    internal static void Clear()
    {
        Operations.Clear();
        foreach (var scene in OpenList.ToArray())
            Close(scene);
        foreach (var root in Persistent.RootList.ToArray())
            EngineObject.DestroyNow(root);
        ActiveChanged = null;
        Unloaded = null;
        // Keeps the scene if an object's OnDestroyed has created a manager again, so that the next Clear destroys that manager.
        if (Persistent.RootList.Count == 0)
            Persistent = NewPersistent();
        Active = Persistent;
    }

    static Scene NewPersistent() => new("Persistent") { IsLive = true, IsLoaded = true };
}
