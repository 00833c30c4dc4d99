using Engine;

namespace VYRClient;

/// <summary>The base class of managers that are destroyed with their scene.</summary>
public abstract class iSingletonComponent : Component, IDisposable
{
    /// <summary>Methods that each destroy one manager, the newest last.</summary>
    protected static readonly List<Action> singletonStack = [];

    protected bool disposedValue;
    protected bool canDispose = true;

    public bool IsDispose => disposedValue;
    public bool CanDispose => canDispose;

    ~iSingletonComponent() => _Dispose(disposing: false);

    public virtual void Dispose()
    {
        _Dispose(disposing: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Releases the manager's resources. Engine objects may only be used if <paramref name="disposing"/> is true.</summary>
    protected abstract void Dispose(bool disposing);

    protected void _Dispose(bool disposing)
    {
        if (disposedValue)
            return;
        Dispose(disposing);
        disposedValue = true;
    }

    /// <summary>Moves the managers on a scene's root objects to another scene.</summary>
    public static void MoveAll(Scene from, Scene to)
    {
        foreach (var root in from.Roots.ToArray())
        {
            if (root.GetComponent<iSingletonComponent>() != null)
                Scenes.Move(root, to);
        }
    }

    [PublicAPI]
    public static void UninstallAll()
    {
        for (var i = singletonStack.Count - 1; i >= 0; i--)
            singletonStack[i]();
        singletonStack.Clear();
    }
}
