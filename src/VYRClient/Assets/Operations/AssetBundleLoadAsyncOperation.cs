using Engine;

namespace VYRClient;

/// <summary>Opens a scene.</summary>
public abstract class AssetBundleLoadAsyncOperation(string assetBundleName) : AssetBundleWaitOperation(assetBundleName)
{
    protected SceneOperation? m_Operation;

    [PublicAPI] public SceneOperation? GetOperation() => m_Operation;

    public override float GetProgress() => m_Operation?.Progress ?? 0;
}
