using Engine;

namespace VYRClient;

/// <summary>Lets <see cref="Engine.Assets"/> load assets from open bundles by their path.</summary>
class BundledAssets : IAssetSource
{
    public T? Load<T>(string path) where T : Asset => AssetBundleManager.LoadAssetSync<T>(path);
    public Asset? Load(string path, Type type) => AssetBundleManager.LoadAssetSync(path, type);
}
