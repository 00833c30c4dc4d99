namespace Engine;

/// <summary>A named node in a scene's tree, with components.</summary>
public sealed class SceneObject : EngineObject
{
    readonly List<Component> _components = [];
    bool _active = true;

    public Transform Transform { get; }
    public Scene Scene { get; internal set; }
    /// <summary>Whether the object itself is active. Its parents may still be inactive.</summary>
    public bool Active => _active;
    public bool ActiveInHierarchy { get; private set; }
    public string Tag { get; set; } = "";
    public IReadOnlyList<Component> Components => _components;

    public int Layer
    {
        get;
        set => field = value is >= 0 and < Layers.Count ? value : throw new ArgumentOutOfRangeException(nameof(value));
    }

    public SceneObject(string name = "", SceneObject? parent = null, bool active = true)
        : this(name, parent, parent == null ? Scenes.Active : parent.Scene, active) { }

    /// <summary>Creates a root object in a scene, which need not be the active one.</summary>
    public SceneObject(string name, Scene scene, bool active = true) : this(name, null, scene, active) { }

    SceneObject(string name, SceneObject? parent, Scene scene, bool active)
    {
        Name = name;
        _active = active;
        Scene = scene;
        Transform = new Transform();
        Transform.Attach(this);
        _components.Add(Transform);
        if (parent == null)
            Scene.RootList.Add(this);
        else
            Transform.JoinParent(parent.Transform);
        ActiveInHierarchy = active && (parent == null ? Scene.IsLive : parent.ActiveInHierarchy);
    }

    public void SetActive(bool active)
    {
        if (_active == active || IsDestroyed)
            return;
        _active = active;
        RefreshActivity();
    }

    public T AddComponent<T>() where T : Component, new() => (T)AddComponent(new T());

    /// <summary>Adds a new component. Its OnWake runs inside this call if the object is active.</summary>
    public Component AddComponent(Component component)
    {
        component.Attach(this);
        _components.Add(component);
        component.Refresh();
        return component;
    }

    public T GetOrAdd<T>() where T : Component, new()
    {
        var found = GetComponent<T>();
        return found ?? AddComponent<T>();
    }

    public T? GetComponent<T>() where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found && !component.IsDestroyed)
                return found;
        }
        return null;
    }

    public void GetComponents<T>(List<T> into) where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found && !component.IsDestroyed)
                into.Add(found);
        }
    }

    /// <summary>Returns the first component of the type on this object or below, in the order of the tree.</summary>
    public T? GetInChildren<T>(bool inactiveToo = false) where T : class
    {
        if (!inactiveToo && !ActiveInHierarchy)
            return null;
        var found = GetComponent<T>();
        if (found is not null)
            return found;
        foreach (var child in Transform.ChildList)
        {
            found = child.Object.GetInChildren<T>(inactiveToo);
            if (found is not null)
                return found;
        }
        return null;
    }

    public List<T> AllInChildren<T>(bool inactiveToo = false) where T : class
    {
        var list = new List<T>();
        AllInChildren(list, inactiveToo);
        return list;
    }

    public void AllInChildren<T>(List<T> into, bool inactiveToo = false) where T : class
    {
        if (!inactiveToo && !ActiveInHierarchy)
            return;
        // Adds to the list, without clearing it.
        GetComponents(into);
        foreach (var child in Transform.ChildList)
            child.Object.AllInChildren(into, inactiveToo);
    }

    public T? GetInParents<T>() where T : class
    {
        for (var at = Transform; at != null; at = at.Parent)
        {
            var found = at.Object.GetComponent<T>();
            if (found is not null)
                return found;
        }
        return null;
    }

    /// <summary>Finds this object or one below it by name, at any depth, inactive ones included.</summary>
    public SceneObject? FindDeep(string name)
    {
        if (Name == name)
            return this;
        foreach (var child in Transform.ChildList)
        {
            var found = child.Object.FindDeep(name);
            if (found != null)
                return found;
        }
        return null;
    }

    /// <summary>Puts this object and everything below it on a layer.</summary>
    public void SetLayerDeep(int layer)
    {
        Layer = layer;
        foreach (var child in Transform.ChildList)
            child.Object.SetLayerDeep(layer);
    }

    internal void RefreshActivity()
    {
        var parent = Transform.Parent;
        var active = _active && !IsDestroyed && (parent == null ? Scene.IsLive : parent.Object.ActiveInHierarchy);
        if (active == ActiveInHierarchy)
            return;
        ActiveInHierarchy = active;
        // Skips components and children that a hook such as OnEnabled adds: they are already up to date.
        for (int i = 0, count = _components.Count; i < count && i < _components.Count; i++)
        {
            if (!active)
                _components[i].StopAllCoroutines();
            _components[i].Refresh();
            // Stops if a hook has changed the object's activity again, which has refreshed the rest.
            if (ActiveInHierarchy != active)
                return;
        }
        for (int i = 0, count = Transform.ChildList.Count; i < count && i < Transform.ChildList.Count; i++)
            Transform.ChildList[i].Object.RefreshActivity();
    }

    internal void Remove(Component component)
    {
        component.Enabled = false;
        component.TellDestroyed();
        component.IsDestroyed = true;
        _components.Remove(component);
    }

    /// <summary>Destroys the object with everything below it.</summary>
    internal void TearDown()
    {
        SetActive(false);
        TellDestroyed();
        Transform.LeaveParent();
        Scene.RootList.Remove(this);
        MarkDestroyed();
    }

    void TellDestroyed()
    {
        for (var i = 0; i < _components.Count; i++)
            _components[i].TellDestroyed();
        for (var i = 0; i < Transform.ChildList.Count; i++)
            Transform.ChildList[i].Object.TellDestroyed();
    }

    void MarkDestroyed()
    {
        foreach (var component in _components)
            component.IsDestroyed = true;
        foreach (var child in Transform.ChildList)
            child.Object.MarkDestroyed();
        IsDestroyed = true;
        Transform.ForgetTree();
    }

    internal void TellParentChanged()
    {
        for (var i = 0; i < _components.Count; i++)
            _components[i].TellParentChanged();
        for (var i = 0; i < Transform.ChildList.Count; i++)
            Transform.ChildList[i].Object.TellParentChanged();
    }

    internal void MoveTo(Scene scene)
    {
        Scene = scene;
        foreach (var child in Transform.ChildList)
            child.Object.MoveTo(scene);
    }
}
