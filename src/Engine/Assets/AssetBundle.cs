namespace Engine;

/// <summary>An open bundle. Assets are found by their file name without extension, whatever its case.</summary>
public sealed class AssetBundle : EngineObject
{
    static readonly Dictionary<string, AssetBundle> OpenFiles = new(StringComparer.OrdinalIgnoreCase);

    readonly Lock _lock = new();
    readonly FileStream _stream;
    readonly long _start;
    readonly List<BundleEntry> _entries;
    readonly Dictionary<string, List<int>> _byName = new(StringComparer.OrdinalIgnoreCase);
    readonly Asset?[] _loaded;

    public override string Name { get; set; }
    public string FilePath { get; }
    /// <summary>128 bits over names and contents, as 32 hexadecimal digits.</summary>
    public string Hash => BundleFormat.HashOf(_entries);
    public IEnumerable<string> Files => _entries.Select(e => e.File);

    AssetBundle(string name, string path, FileStream stream)
    {
        Name = name;
        FilePath = path;
        _stream = stream;
        _entries = BundleFormat.ReadIndex(stream, out _start);
        _loaded = new Asset?[_entries.Count];
        for (var i = 0; i < _entries.Count; i++)
        {
            var asset = Path.GetFileNameWithoutExtension(_entries[i].File);
            if (!_byName.TryGetValue(asset, out var list)) _byName[asset] = list = [];
            list.Add(i);
        }
    }

    /// <summary>Opens a file. Null when it is missing, damaged or open already, which the log says.</summary>
    public static AssetBundle? Open(string name, string path)
    {
        FileStream? stream = null;
        try
        {
            if (OpenFiles.ContainsKey(path)) throw new FormatException("it is open already");
            stream = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
            return OpenFiles[path] = new AssetBundle(name, path, stream);
        }
        catch (Exception error) when (error is IOException or FormatException or UnauthorizedAccessException)
        {
            stream?.Dispose();
            Log.Warning($"The bundle {name} cannot be opened: {error.Message}");
            return null;
        }
    }

    public bool Contains(string asset) => _byName.ContainsKey(asset);

    /// <summary>Reads an asset now, the same one each time. A damaged one is logged and null.</summary>
    public T? Load<T>(string asset) where T : Asset
    {
        if (!_byName.TryGetValue(asset, out var places)) return null;
        foreach (var place in places)
        {
            if (Read(place) is T found) return found;
        }
        return null;
    }

    public List<T> LoadAll<T>() where T : Asset
    {
        var all = new List<T>();
        for (var i = 0; i < _entries.Count; i++)
        {
            if (Read(i) is T found) all.Add(found);
        }
        return all;
    }

    /// <summary>Reads an asset on another thread; a routine can wait for it.</summary>
    public AssetRequest<T> LoadAsync<T>(string asset) where T : Asset => new(() => Load<T>(asset));

    public static void UnloadAll(bool assetsToo)
    {
        foreach (var bundle in OpenFiles.Values.ToArray()) bundle.Unload(assetsToo);
    }

    /// <summary>Closes the file. Assets that are in use may stay.</summary>
    public void Unload(bool assetsToo)
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        OpenFiles.Remove(FilePath);
        lock (_lock) _stream.Dispose();
        if (!assetsToo) return;
        foreach (var asset in _loaded) DestroyNow(asset);
    }

    Asset? Read(int index)
    {
        lock (_lock)
        {
            var asset = _loaded[index];
            if (asset != null || IsDestroyed) return asset == null ? null : asset;
            var entry = _entries[index];
            try { return _loaded[index] = AssetKinds.Read(entry.File, BundleFormat.ReadFile(_stream, _start, entry)); }
            catch (Exception error) when (error is FormatException or IOException or TemplateError)
            {
                Log.Error($"{Name}: {error.Message}");
                return null;
            }
        }
    }
}
