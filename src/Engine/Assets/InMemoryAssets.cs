namespace Engine;

/// <summary>Assets that code creates, by path.</summary>
public sealed class InMemoryAssets : IAssetSource
{
    readonly Dictionary<string, Asset> _assets = new(StringComparer.OrdinalIgnoreCase);

    public InMemoryAssets Add(string path, Asset asset)
    {
        _assets[path] = asset;
        return this;
    }

    public InMemoryAssets Add(string path, string text) => Add(path, new TextAsset(path, System.Text.Encoding.UTF8.GetBytes(text)));

    public T? Load<T>(string path) where T : Asset => _assets.GetValueOrDefault(path) as T;
}
