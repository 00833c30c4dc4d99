using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Reads table files from the asset bundles. <see cref="ToStringFromFiles"/> also reads the Resources folder.</summary>
public class EngineDataLoader : IDataLoader
{
    /// <summary>Returns the name and text of each matching file.</summary>
    /// <param name="searchPattern">part of the name in a bundle, wildcard pattern in the Resources folder</param>
    public string[][] ToStringFromFiles(string dataFilePath, string searchPattern)
    {
        var found = new List<string[]>();
        foreach (var asset in AssetBundleManager.LoadAssetAllSync<TextAsset>(dataFilePath) ?? [])
        {
            if (asset.Name.Contains(searchPattern, StringComparison.Ordinal))
                found.Add([Path.GetFileNameWithoutExtension(asset.Name), asset.Text]);
        }
        var folder = Path.Combine(AppContext.BaseDirectory, "Resources", dataFilePath);
        if (searchPattern.Length > 0 && Directory.Exists(folder))
            found.AddRange(Directory.GetFiles(folder, searchPattern).Select(file => new[] { Path.GetFileNameWithoutExtension(file), File.ReadAllText(file) }));
        return [.. found];
    }

    /// <summary>Returns an asset's text. Removes the extension and all dots from the path.</summary>
    public string? ToStringFromFile(string dataFilePath)
    {
        var parts = dataFilePath.Split('.');
        var file = Load(parts.Length == 1 ? dataFilePath : string.Concat(parts[..^1]));
        return file == null ? null : file.Text;
    }

    /// <summary>Returns the bytes of an asset. Ignores the extension in the path.</summary>
    public byte[]? ToBytesFromFile(string dataFilePath)
    {
        var parts = dataFilePath.Split('.');
        var file = Load(parts.Length == 2 ? parts[0] : dataFilePath);
        return file == null ? null : file.Bytes;
    }

    public bool FileExists(string dataFilePath) => AssetBundleManager.LoadAssetSync<TextAsset>(dataFilePath) != null;

    static TextAsset? Load(string path)
    {
        try { return AssetBundleManager.LoadAssetSync<TextAsset>(path); }
        catch (Exception error) when (error is IOException or FormatException or InvalidDataException)
        {
            Log.Warning($"{path} cannot be read: {error.Message}");
            return null;
        }
    }
}
