using Engine;

namespace VYRClient;

/// <summary>Base class of operations that load a scene, which may be in a bundle.</summary>
public abstract class AssetBundleLoadAsyncOperation(string assetBundleName) : AssetBundleWaitOperation(assetBundleName)
{
    protected SceneOperation? m_Operation;

    [PublicAPI] public SceneOperation? GetOperation() => m_Operation;

    public override float GetProgress() => m_Operation?.Progress ?? 0;
}
