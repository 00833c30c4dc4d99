namespace Engine;

/// <summary>
/// A piece of behaviour on a scene object. Work in each frame is declared by the interfaces
/// <see cref="IEachFrame"/>, <see cref="IAnimate"/>, <see cref="ILateFrame"/> and <see cref="IGuiPass"/>.
/// </summary>
public abstract class Component : EngineObject
{
    SceneObject? _object;
    bool _enabled = true;
    bool _awake;
    internal bool IsOn { get; private set; }
    internal bool IsStarted;
    internal readonly int[] Slots = [-1, -1, -1, -1, -1];
    internal List<Coroutine>? Coroutines;

    public SceneObject Object => _object!;
    public Transform Transform => _object!.Transform;
    public override string Name { get => _object is null ? "" : _object.Name; set => _object!.Name = value; }

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            Refresh();
        }
    }

    public bool IsActiveAndEnabled => _enabled && !IsDestroyed && Object.ActiveInHierarchy;

    /// <summary>Runs inside the call that creates the component, or when its object first becomes active.</summary>
    protected virtual void OnWake() { }
    protected virtual void OnEnabled() { }
    /// <summary>Runs before the component's first frame, after the OnWake of all components that were created with it.</summary>
    protected virtual void OnStart() { }
    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }
    /// <summary>Runs when the object, or one above it, has another parent or another position among its siblings.</summary>
    protected virtual void OnParentChanged() { }
    protected virtual void OnQuit() { }
    protected virtual void OnPause(bool paused) { }
    protected virtual void OnFocus(bool focused) { }

    public T? GetComponent<T>() where T : class => Object.GetComponent<T>();
    public T? GetInChildren<T>(bool inactiveToo = false) where T : class => Object.GetInChildren<T>(inactiveToo);
    public T? GetInParents<T>() where T : class => Object.GetInParents<T>();

    /// <summary>Starts a coroutine, which runs up to its first wait at once. Returns null on an inactive object or a disabled component.</summary>
    public Coroutine? StartCoroutine(System.Collections.IEnumerator steps) => CoroutineRunner.Start(this, steps);
    public void StopCoroutine(Coroutine? coroutine) => coroutine?.Stop();

    public void StopAllCoroutines()
    {
        if (Coroutines is null)
            return;
        for (var i = Coroutines.Count - 1; i >= 0; i--)
            Coroutines[i].Stop();
    }

    /// <summary>Runs an action after <paramref name="seconds"/> of game time, unless the object is deactivated before.</summary>
    public Coroutine? Later(float seconds, Action action) => StartCoroutine(RunLater(seconds, action));

    static System.Collections.IEnumerator RunLater(float seconds, Action action)
    {
        yield return new WaitSeconds(seconds);
        action();
    }

    internal void Attach(SceneObject sceneObject) => _object = sceneObject;

    /// <summary>Wakes, enables or disables the component, as <see cref="Enabled"/> and its object's activity require.</summary>
    internal void Refresh()
    {
        var active = !IsDestroyed && Object.ActiveInHierarchy;
        if (active && !_awake)
        {
            _awake = true;
            Guard.Run(this, static c => c.OnWake());
            // OnWake may have deactivated or destroyed the object.
            active = !IsDestroyed && Object.ActiveInHierarchy;
        }
        var on = active && _enabled;
        if (on == IsOn)
            return;
        IsOn = on;
        if (on)
        {
            if (!IsStarted)
                FrameLoop.AwaitStart(this);
            FrameLoop.Add(this);
            Guard.Run(this, static c => c.OnEnabled());
        }
        else
        {
            FrameLoop.Remove(this);
            Guard.Run(this, static c => c.OnDisabled());
        }
    }

    internal void Start()
    {
        if (IsStarted || !IsOn)
            return;
        IsStarted = true;
        Guard.Run(this, static c => c.OnStart());
    }

    internal void TellDestroyed()
    {
        StopAllCoroutines();
        if (_awake)
            Guard.Run(this, static c => c.OnDestroyed());
    }

    internal void TellParentChanged() => OnParentChanged();
    internal void TellQuit() { if (_awake) Guard.Run(this, static c => c.OnQuit()); }
    internal void TellPause(bool paused) { if (IsOn) Guard.Run(this, paused ? static c => c.OnPause(true) : static c => c.OnPause(false)); }
    internal void TellFocus(bool focused) { if (IsOn) Guard.Run(this, focused ? static c => c.OnFocus(true) : static c => c.OnFocus(false)); }
}
