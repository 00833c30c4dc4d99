using Engine;

namespace VYRClient;

/// <summary>Base class of bundle operations that take several frames. Coroutines can wait for them.</summary>
public abstract class AssetBundleLoadOperation : IWaitable
{
    /// <summary>Continues the work. Called once a frame until it returns false.</summary>
    public abstract bool Update();

    public abstract bool IsDone { get; }

    public abstract float GetProgress();
}
