using Engine;

namespace VYRClient;

/// <summary>Work on a bundle that spans frames. The manager advances it, a coroutine can wait for it.</summary>
public abstract class AssetBundleLoadOperation : IWaitable
{
    /// <summary>Advances by a frame; false when it needs no further one.</summary>
    public abstract bool Update();

    public abstract bool IsDone { get; }

    public abstract float GetProgress();
}
