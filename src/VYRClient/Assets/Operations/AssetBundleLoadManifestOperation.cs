using Engine;

namespace VYRClient;

/// <summary>Loads the manifest of all asset bundles and passes it to the <see cref="AssetBundleManager"/>.</summary>
public class AssetBundleLoadManifestOperation(string bundleName, string assetName, Type type) : AssetBundleLoadAssetOperationFull(bundleName, assetName, type)
{
    public override bool Update()
    {
        var isWaitingForBundle = base.Update();
        if (isWaitingForBundle)
            return true;
        if (m_Request is null)
            return false;
        if (!m_Request.IsDone)
            return true;
        AssetBundleManager.SetAssetBundleManifestObject(ReadManifest(GetAsset<TextAsset>()));
        return false;
    }

    /// <summary>Parses the manifest. Null if it is missing or damaged. Logs a damaged one.</summary>
    public static BundleManifest? ReadManifest(TextAsset? asset)
    {
        if (asset == null)
            return null;
        try { return BundleManifest.Parse(asset.Text); }
        catch (FormatException error)
        {
            Log.Warning(error.Message);
            return null;
        }
    }
}
