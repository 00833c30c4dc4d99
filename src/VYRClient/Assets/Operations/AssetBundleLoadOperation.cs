using Engine;

namespace VYRClient;

/// <summary>
/// Base class of work on a bundle that takes several frames. The <see cref="AssetBundleManager"/> updates it, and coroutines can
/// wait for it.
/// </summary>
public abstract class AssetBundleLoadOperation : IWaitable
{
    /// <summary>Continues the work. Called once a frame until it returns false.</summary>
    public abstract bool Update();

    public abstract bool IsDone { get; }

    public abstract float GetProgress();
}
