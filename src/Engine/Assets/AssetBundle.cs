namespace Engine;

/// <summary>An open bundle. Assets are found by their file name without extension, whatever its case.</summary>
public sealed class AssetBundle : EngineObject
{
    static readonly HashSet<AssetBundle> OpenBundles = [];

    readonly Lock _lock = new();
    readonly Stream _stream;
    readonly long _start;
    readonly List<BundleEntry> _entries;
    readonly Dictionary<string, List<int>> _byName = new(StringComparer.OrdinalIgnoreCase);
    /// <summary>Assets that were read, by entry index. Unused ones can be collected, and are read again at the next request.</summary>
    readonly WeakReference<Asset>?[] _loaded;

    public override string Name { get; set; }
    /// <summary>128-bit hash of names and contents, as 32 hexadecimal digits.</summary>
    public string Hash => BundleFormat.HashOf(_entries);
    public IEnumerable<string> Files => _entries.Select(e => e.File);

    /// <summary>The bundle's file in the cache. Deleted if an asset in it is damaged, so that the next start downloads it again.</summary>
    internal string? CacheFile { get; set; }

    AssetBundle(string name, Stream stream)
    {
        Name = name;
        _stream = stream;
        _entries = BundleFormat.ReadIndex(stream, out _start);
        _loaded = new WeakReference<Asset>?[_entries.Count];
        for (var i = 0; i < _entries.Count; i++)
        {
            var asset = Path.GetFileNameWithoutExtension(_entries[i].File);
            if (!_byName.TryGetValue(asset, out var list))
            {
                list = [];
                _byName[asset] = list;
            }
            list.Add(i);
        }
    }

    /// <summary>Opens a file, on any thread. Returns null and logs a warning if it is missing or damaged.</summary>
    public static AssetBundle? Open(string name, string path) =>
        Open(name, () => new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete));

    /// <summary>Opens a bundle that is held in memory.</summary>
    public static AssetBundle? Open(string name, byte[] bytes) => Open(name, () => new MemoryStream(bytes, writable: false));

    static AssetBundle? Open(string name, Func<Stream> open)
    {
        Stream? stream = null;
        try
        {
            stream = open();
            var bundle = new AssetBundle(name, stream);
            lock (OpenBundles) OpenBundles.Add(bundle);
            return bundle;
        }
        catch (Exception error) when (error is IOException or FormatException or UnauthorizedAccessException)
        {
            stream?.Dispose();
            Log.Warning($"The bundle {name} cannot be opened: {error.Message}");
            return null;
        }
    }

    public bool Contains(string asset) => _byName.ContainsKey(asset);

    /// <summary>Reads an asset, or returns the one already read. Null if it is missing or damaged; a damaged one is logged.</summary>
    public T? Load<T>(string asset) where T : Asset => (T?)Load(asset, typeof(T));

    public Asset? Load(string asset, Type type)
    {
        if (!_byName.TryGetValue(asset, out var indices))
            return null;
        foreach (var index in indices)
        {
            var found = Read(index);
            if (type.IsInstanceOfType(found))
                return found;
        }
        return null;
    }

    public List<T> LoadAll<T>() where T : Asset
    {
        var all = new List<T>();
        for (var i = 0; i < _entries.Count; i++)
        {
            if (Read(i) is T found)
                all.Add(found);
        }
        return all;
    }

    /// <summary>Reads an asset on another thread; a coroutine can wait for it.</summary>
    public AssetRequest<T> LoadAsync<T>(string asset) where T : Asset => new(() => Load<T>(asset));
    public AssetRequest<Asset> LoadAsync(string asset, Type type) => new(() => Load(asset, type));

    /// <summary>Reads an asset on another thread. Also reads all assets that a template refers to, so that creating its first instance reads no files.</summary>
    /// <param name="loadPart">finds an asset by its path, on any thread</param>
    public AssetRequest<Asset> LoadAsync(string asset, Type type, Func<string, Asset?> loadPart) => new(() =>
    {
        var found = Load(asset, type);
        if (found is Template template)
            template.ReadParts(loadPart);
        return found;
    });
    public AssetRequest<T>[] LoadAllAsync<T>() where T : Asset => [.. Enumerable.Range(0, _entries.Count).Select(i => new AssetRequest<T>(() => Read(i) as T))];

    public static void UnloadAll(bool assetsToo)
    {
        AssetBundle[] all;
        lock (OpenBundles) all = [.. OpenBundles];
        foreach (var bundle in all)
            bundle.Unload(assetsToo);
    }

    /// <summary>Closes the bundle's file. Also destroys its loaded assets if <paramref name="assetsToo"/> is true.</summary>
    public void Unload(bool assetsToo)
    {
        if (IsDestroyed)
            return;
        lock (OpenBundles) OpenBundles.Remove(this);
        lock (_lock)
        {
            IsDestroyed = true;
            _stream.Dispose();
        }
        if (!assetsToo)
            return;
        foreach (var asset in _loaded)
        {
            if (asset is not null && asset.TryGetTarget(out var held))
                DestroyNow(held);
        }
    }

    Asset? Read(int index)
    {
        var entry = _entries[index];
        try
        {
            byte[] packed;
            lock (_lock)
            {
                var known = Known(index);
                if (known != null)
                    return known;
                if (IsDestroyed)
                    return null;
                packed = BundleFormat.ReadPacked(_stream, _start, entry);
            }
            // Unpacking takes long: other threads may read from the bundle meanwhile, also the same asset.
            var asset = AssetKinds.Read(entry.File, Unpack(packed, entry));
            lock (_lock)
            {
                var known = Known(index);
                if (known != null)
                    return known;
                _loaded[index] = new WeakReference<Asset>(asset);
                return asset;
            }
        }
        catch (Exception error) when (error is FormatException or IOException or TemplateError)
        {
            Log.Error($"{Name}: {error.Message}");
            return null;
        }
    }

    /// <summary>Unpacks a file. If it is damaged, deletes the cached bundle, so that the next request downloads it again.</summary>
    byte[] Unpack(byte[] packed, BundleEntry entry)
    {
        try { return BundleFormat.Unpack(packed, entry); }
        catch (FormatException) when (CacheFile is not null)
        {
            File.Delete(CacheFile);
            throw;
        }
    }

    Asset? Known(int index) => _loaded[index] is { } held && held.TryGetTarget(out var asset) && asset != null ? asset : null;
}
