namespace Engine;

/// <summary>Finds assets by path in all sources, the last one added first. Paths ignore case.</summary>
public static class Assets
{
    static readonly List<IAssetSource> Sources = [];

    public static void AddSource(IAssetSource source) => Sources.Insert(0, source);
    public static void RemoveSource(IAssetSource source) => Sources.Remove(source);

    public static T? Load<T>(string path) where T : Asset
    {
        foreach (var source in Sources)
        {
            var asset = source.Load<T>(path);
            if (asset != null)
                return asset;
        }
        return null;
    }

    public static Asset? Load(string path, Type type)
    {
        foreach (var source in Sources)
        {
            var asset = source.Load(path, type);
            if (asset != null)
                return asset;
        }
        return null;
    }
}
