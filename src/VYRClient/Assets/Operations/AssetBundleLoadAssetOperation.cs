using Engine;

namespace VYRClient;

/// <summary>Base class of operations that load one asset from a bundle. When it is done, GetAsset returns the asset.</summary>
public abstract class AssetBundleLoadAssetOperation(string assetBundleName) : AssetBundleWaitOperation(assetBundleName)
{
    /// <summary>Returns the asset. Null before the operation is done, or if the asset is missing or has another type.</summary>
    public abstract T? GetAsset<T>() where T : Asset;

    public Asset? GetAsset() => GetAsset<Asset>();

    public override float GetProgress() => 1;
}
