using Engine;

namespace VYRClient;

/// <summary>Loads the assets of open bundles for templates that refer to them by path.</summary>
class BundledAssets : IAssetSource
{
    public T? Load<T>(string path) where T : Asset => AssetBundleManager.LoadAssetSync<T>(path);
    public Asset? Load(string path, Type type) => AssetBundleManager.LoadAssetSync(path, type);
}
