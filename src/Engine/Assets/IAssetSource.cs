namespace Engine;

/// <summary>Provides assets by path, from the program itself or from loaded bundles.</summary>
public interface IAssetSource
{
    T? Load<T>(string path) where T : Asset;

    Asset? Load(string path, Type type)
    {
        var asset = Load<Asset>(path);
        return type.IsInstanceOfType(asset) ? asset : null;
    }
}
