using Engine;

namespace VYRClient;

/// <summary>Loads one asset.</summary>
public abstract class AssetBundleLoadAssetOperation(string assetBundleName) : AssetBundleWaitOperation(assetBundleName)
{
    /// <summary>None until it is done, or when the asset is of another type.</summary>
    public abstract T? GetAsset<T>() where T : Asset;

    public Asset? GetAsset() => GetAsset<Asset>();

    public override float GetProgress() => 1;
}
