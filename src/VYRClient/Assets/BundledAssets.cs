using Engine;

namespace VYRClient;

/// <summary>Lets templates use the assets of open bundles: loads an asset by its path.</summary>
class BundledAssets : IAssetSource
{
    public T? Load<T>(string path) where T : Asset => AssetBundleManager.LoadAssetSync<T>(path);
    public Asset? Load(string path, Type type) => AssetBundleManager.LoadAssetSync(path, type);
}
