namespace Engine;

/// <summary>Gives assets by path: what the program brings along, and what loaded bundles hold.</summary>
public interface IAssetSource
{
    T? Load<T>(string path) where T : Asset;

    Asset? Load(string path, Type type)
    {
        var asset = Load<Asset>(path);
        return type.IsInstanceOfType(asset) ? asset : null;
    }
}
