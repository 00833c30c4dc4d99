namespace Engine;

/// <summary>Finds assets by path, for example in a folder or in loaded bundles.</summary>
public interface IAssetSource
{
    T? Load<T>(string path) where T : Asset;

    Asset? Load(string path, Type type)
    {
        var asset = Load<Asset>(path);
        return type.IsInstanceOfType(asset) ? asset : null;
    }
}
