using Engine;

namespace VYRClient;

/// <summary>A queued request for assets or instances. Each call of <see cref="Excute"/> does one short step.</summary>
public abstract class BalanceLoader
{
    protected uint key;
    protected Action<uint, SceneObject?>? callBack;

    /// <summary>The request's key. 0 if another loader has taken over the request.</summary>
    public uint GetKey() => key;

    public abstract eBalanceLoader GetLoaderType();

    /// <summary>Does the next step. Returns whether this loader is finished.</summary>
    public abstract bool Excute();

    /// <summary>Resets the loader for its next request. A callback that still waits gets null.</summary>
    public virtual void Push()
    {
        Answer(instance: null);
        key = 0;
    }

    /// <summary>Runs the callback. Clears it first, so that it cannot run twice.</summary>
    protected void Answer(SceneObject? instance)
    {
        var waiting = callBack;
        callBack = null;
        waiting?.Invoke(key, instance);
    }
}
