namespace VYRShareLib;

/// <summary>The disposable base class of <see cref="Singleton{T}"/>.</summary>
public abstract class iSingleton : IDisposable
{
    protected bool disposedValue;
    protected bool canDispose = true;

    ~iSingleton() => _Dispose(false);

    /// <summary>Releases the singleton's resources. Runs once.</summary>
    protected abstract void Dispose(bool disposing);

    public void Dispose()
    {
        _Dispose(true);
        GC.SuppressFinalize(this);
    }

    void _Dispose(bool disposing)
    {
        if (disposedValue)
            return;
        Dispose(disposing);
        disposedValue = true;
    }
}
