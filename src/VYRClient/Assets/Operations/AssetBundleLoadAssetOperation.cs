using Engine;

namespace VYRClient;

/// <summary>Base class of operations that load one asset from a bundle.</summary>
public abstract class AssetBundleLoadAssetOperation(string assetBundleName) : AssetBundleWaitOperation(assetBundleName)
{
    /// <summary>Returns the asset, or null if it is not loaded or has another type.</summary>
    public abstract T? GetAsset<T>() where T : Asset;

    public Asset? GetAsset() => GetAsset<Asset>();

    public override float GetProgress() => 1;
}
