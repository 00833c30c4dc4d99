using Engine;

namespace VYRClient;

/// <summary>A request that waits for its turns. Each turn advances it by one cheap step.</summary>
public abstract class BalanceLoader
{
    protected uint key;
    protected Action<uint, SceneObject?>? callBack;

    /// <summary>0 when the request was handed on.</summary>
    public uint GetKey() => key;

    public abstract eBalanceLoader GetLoaderType();

    /// <summary>Takes a turn. True when the answer was given.</summary>
    public abstract bool Excute();

    /// <summary>Makes ready for the next request. Whoever still waits gets none.</summary>
    public virtual void Push()
    {
        Answer(null);
        key = 0;
    }

    /// <summary>Forgets the callback first, so that none is called twice.</summary>
    protected void Answer(SceneObject? instance)
    {
        var waiting = callBack;
        callBack = null;
        waiting?.Invoke(key, instance);
    }
}
