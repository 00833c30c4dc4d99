namespace Engine;

/// <summary>Reads assets from the plain files of a folder, so that tests and editing need no built bundles.</summary>
public sealed class FolderAssets : IAssetSource
{
    readonly Dictionary<string, List<string>> _files = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Asset> _loaded = new(StringComparer.OrdinalIgnoreCase);

    public FolderAssets(string folder)
    {
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            var path = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
            if (!_files.TryGetValue(path, out var known))
            {
                known = [];
                _files.Add(path, known);
            }
            known.Add(file);
        }
    }

    /// <summary>Returns all paths that begin with <paramref name="start"/>, sorted.</summary>
    public IEnumerable<string> PathsFrom(string start) =>
        _files.Keys.Where(path => path.StartsWith(start, StringComparison.OrdinalIgnoreCase)).Order(StringComparer.Ordinal);

    public T? Load<T>(string path) where T : Asset => (T?)Load(path, typeof(T));

    public Asset? Load(string path, Type type)
    {
        // An asset that was destroyed equals null, and is read again.
        if (_loaded.TryGetValue(path, out var known) && type.IsInstanceOfType(known) && known != null)
            return known;
        if (!_files.TryGetValue(path, out var files))
            return null;
        foreach (var file in files)
        {
            // Finds the file with the requested type, because files that differ only in their extension share a path.
            var asset = AssetKinds.Read(file, File.ReadAllBytes(file));
            if (!type.IsInstanceOfType(asset))
                continue;
            _loaded[path] = asset;
            return asset;
        }
        return null;
    }
}
