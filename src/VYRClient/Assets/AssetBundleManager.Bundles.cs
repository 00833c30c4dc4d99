using Engine;

namespace VYRClient;

// Opens and closes bundles, and counts the references to them.
public partial class AssetBundleManager
{
    const string FailedDownload = "Failed downloading bundle {0} from {1}: {2}";
    const int InactiveVariantRank = int.MaxValue - 1, NoVariantRank = int.MaxValue;

    /// <summary>The progress that is reported for a bundle that could not be downloaded.</summary>
    const float FailedProgress = -1;

    [PublicAPI] public static AssetBundleLoadManifestOperation? Initialize() => Initialize(GetPlatformName()!);

    /// <summary>Loads the manifest from its own bundle.</summary>
    [PublicAPI]
    public static AssetBundleLoadManifestOperation? Initialize(string manifestAssetBundleName)
    {
        LoadAssetBundle(manifestAssetBundleName, isLoadingAssetBundleManifest: true);
        return Queue(new AssetBundleLoadManifestOperation(manifestAssetBundleName, BundleManifest.AssetName, typeof(TextAsset)));
    }

    public static string[] GetAllAssetBundleNames() => m_AssetBundleManifest is { } manifest ? [.. manifest.Names] : [];

    /// <summary>Registers a bundle, or adds a reference if it is already registered. Closes <paramref name="assetBundle"/> if it is a second copy.</summary>
    public static void RegistLoadedAssetBundleOrIncRefCount(string assetBundleName, AssetBundle assetBundle)
    {
        if (!m_LoadedAssetBundles.TryGetValue(assetBundleName, out var loaded))
        {
            m_LoadedAssetBundles[assetBundleName] = new LoadedAssetBundle(assetBundle);
            return;
        }
        loaded.m_ReferencedCount++;
        if (assetBundle != loaded.m_AssetBundle)
            assetBundle.Unload(assetsToo: false);
    }

    public static bool IsLoadedAssetBundle(string assetBundleName) => m_LoadedAssetBundles.ContainsKey(assetBundleName);

    /// <summary>Returns the bundle, or null if it or a dependency is not open or has failed.</summary>
    public static LoadedAssetBundle? GetLoadedAssetBundle(string assetBundleName, out string? error)
    {
        if (m_DownloadingErrors.TryGetValue(assetBundleName, out error) || !m_LoadedAssetBundles.TryGetValue(assetBundleName, out var bundle))
            return null;
        if (!m_Dependencies.TryGetValue(assetBundleName, out var dependencies))
            return bundle;
        foreach (var dependency in dependencies)
        {
            if (m_DownloadingErrors.TryGetValue(dependency, out error) || !m_LoadedAssetBundles.ContainsKey(dependency))
                return null;
        }
        return bundle;
    }

    /// <summary>Adds all open bundles to <paramref name="assetBundles"/>. Unloads each bundle that this replaces.</summary>
    public static void GetAllRegistedAssetBundle(Dictionary<string, AssetBundle> assetBundles)
    {
        foreach (var (name, loaded) in m_LoadedAssetBundles)
        {
            if (assetBundles.TryGetValue(name, out var copy) && copy != loaded.m_AssetBundle)
                copy.Unload(assetsToo: false);
            assetBundles[name] = loaded.m_AssetBundle;
        }
    }

    /// <summary>Returns how many bundles of the manifest depend on this bundle.</summary>
    [PublicAPI]
    public static int CalculateRefCountFromDependencies(string assetBundleName) =>
        m_AssetBundleManifest is { } manifest ? manifest.Names.Count(name => manifest.AllDependenciesOf(name).Contains(assetBundleName)) : 0;

    public static bool LoadAssetBundle(string assetBundleName) => LoadAssetBundle(assetBundleName, isLoadingAssetBundleManifest: false);

    /// <summary>Starts to load a bundle and its dependencies, or adds a reference to an open bundle.</summary>
    /// <returns>whether the bundle was already open or downloading</returns>
    public static bool LoadAssetBundle(string assetBundleName, bool isLoadingAssetBundleManifest)
    {
        if (!isLoadingAssetBundleManifest && m_AssetBundleManifest is null)
            return false;
        var wasRequested = LoadAssetBundleInternal(assetBundleName, isLoadingAssetBundleManifest);
        if (!wasRequested && !isLoadingAssetBundleManifest)
            LoadDependencies(assetBundleName);
        return wasRequested;
    }

    public static string GetAssetBundleBaseDownloadingURL(string bundleName)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(overrideBaseDownloadingURL))
        {
            if (handler(bundleName) is { } address)
                return address;
        }
        return BaseDownloadingURL;
    }

    [PublicAPI] public static bool UsesExternalBundleVariantResolutionMechanism(string baseAssetBundleName) => false;

    /// <summary>Returns the name of the bundle's preferred variant. A bundle without variants keeps its name.</summary>
    public static string RemapVariantName(string assetBundleName)
    {
        if (m_AssetBundleManifest is not { } manifest)
            return assetBundleName;
        var baseName = assetBundleName.Split('.')[0];
        var best = assetBundleName;
        var bestRank = NoVariantRank;
        foreach (var name in manifest.NamesWithVariant)
        {
            var parts = name.Split('.');
            if (parts[0] != baseName)
                continue;
            var rank = parts.Length > 1 ? Array.IndexOf(ActiveVariants, parts[1]) : -1;
            // Ranks inactive variants last, so that they are only selected if no variant is active.
            if (rank < 0)
                rank = InactiveVariantRank;
            if (rank < bestRank)
            {
                best = name;
                bestRank = rank;
            }
        }
        return best;
    }

    /// <summary>Removes a reference to a bundle, and releases its dependencies. Closes bundles without references.</summary>
    public static void UnloadAssetBundle(string assetBundleName, bool unloadAllLoadedObjects)
    {
        if (m_AssetBundleManifest is null)
            return;
        assetBundleName = RemapVariantName(assetBundleName);
        UnloadAssetBundleInternal(assetBundleName, unloadAllLoadedObjects);
        UnloadDependencies(assetBundleName, unloadAllLoadedObjects);
    }

    /// <summary>Cancels all operations, closes all bundles, and clears the address and manifest. Loaded assets stay usable.</summary>
    public static void InitAssetBundleManager()
    {
        foreach (var operation in m_InProgressOperations)
            (operation as IDisposable)?.Dispose();
        m_InProgressOperations.Clear();

        foreach (var loaded in m_LoadedAssetBundles.Values.ToArray())
            loaded.OnUnload(unloadAllLoadedObjects: false);
        m_LoadedAssetBundles.Clear();
        m_DownloadingErrors.Clear();
        m_Dependencies.Clear();
        m_DownloadingBundles.Clear();

        BaseDownloadingURL = "";
        ActiveVariants = [];
        m_AssetBundleManifest = null;
        AssetBundle.UnloadAll(assetsToo: false);
    }

    /// <summary>Starts to download a bundle, or adds a reference if it is open. Returns whether it was open or downloading.</summary>
    static bool LoadAssetBundleInternal(string assetBundleName, bool isLoadingAssetBundleManifest)
    {
        if (m_LoadedAssetBundles.TryGetValue(assetBundleName, out var loaded))
        {
            loaded.m_ReferencedCount++;
            return true;
        }
        // Limitation: adds no reference, so the bundle may be closed while still needed.
        if (m_DownloadingBundles.Contains(assetBundleName))
            return true;

        var address = GetAssetBundleBaseDownloadingURL(assetBundleName);
        if (IsForOtherPlatform(address))
        {
            Fail(assetBundleName, address, "this platform has no such resources");
            return false;
        }
        address = (address.EndsWith('/') ? address : address + "/") + assetBundleName;
        var hash = isLoadingAssetBundleManifest ? null : m_AssetBundleManifest!.HashOf(assetBundleName);
        if (hash is null && !isLoadingAssetBundleManifest)
        {
            Fail(assetBundleName, address, "the manifest does not name it");
            return false;
        }
        Queue(CreateDownload(assetBundleName, address, hash));
        m_DownloadingBundles.Add(assetBundleName);
        UpdateDownloadProgress(assetBundleName, 0);
        return false;
    }

    /// <param name="hash">the bundle's version in the cache, or null for the manifest's bundle, which is never cached</param>
    static AssetBundleDownloadOperation CreateDownload(string assetBundleName, string address, string? hash)
    {
        if (hash is null)
            return new AssetBundleDownloadFromWebOperation(assetBundleName, WebRequest.Get(address));
        if (LoadingManager.UseIOSBackgroundDownload)
            return new AssetBundleDownloadIOS(assetBundleName, address);
        return new AssetBundleDownloadFromWebOperation(assetBundleName, WebRequest.Bundle(address, assetBundleName, hash, BundleCache.Current));
    }

    static void LoadDependencies(string assetBundleName)
    {
        if (m_AssetBundleManifest?.AllDependenciesOf(assetBundleName) is not { Length: > 0 } names)
            return;
        var dependencies = Array.ConvertAll(names, RemapVariantName);
        m_Dependencies[assetBundleName] = dependencies;
        foreach (var dependency in dependencies)
            LoadAssetBundleInternal(dependency, isLoadingAssetBundleManifest: false);
    }

    /// <summary>Releases the references that <see cref="LoadDependencies"/> has added, even if the bundle itself stays open.</summary>
    static void UnloadDependencies(string assetBundleName, bool unloadAllLoadedObjects)
    {
        if (!m_Dependencies.Remove(assetBundleName, out var dependencies))
            return;
        // Releases the dependencies. Bundles that the patch process has opened stay open, because it keeps its own references.
        foreach (var dependency in dependencies)
            UnloadAssetBundleInternal(dependency, unloadAllLoadedObjects);
    }

    static void UnloadAssetBundleInternal(string assetBundleName, bool unloadAllLoadedObjects)
    {
        if (GetLoadedAssetBundle(assetBundleName, out _) is not { } bundle)
            return;
        bundle.m_ReferencedCount--;
        if (bundle.m_ReferencedCount > 0)
            return;
        bundle.OnUnload(unloadAllLoadedObjects);
        m_LoadedAssetBundles.TryRemove(assetBundleName, out _);
    }

    static void ProcessFinishedDownload(AssetBundleDownloadOperation download)
    {
        var name = download.assetBundleName;
        m_DownloadingBundles.Remove(name);
        if (!string.IsNullOrEmpty(download.error) || download.assetBundle is not { } bundle)
        {
            Fail(name, download.GetSourceURL(), download.error);
            return;
        }
        UpdateDownloadProgress(name, 1);
        if (m_LoadedAssetBundles.TryAdd(name, bundle))
            return;
        // The patch process has already opened the bundle: adds a reference to it, and closes the downloaded copy.
        m_LoadedAssetBundles[name].m_ReferencedCount++;
        bundle.m_AssetBundle.Unload(assetsToo: false);
    }

    static void Fail(string name, string address, string? error)
    {
        m_DownloadingErrors[name] = string.Format(FailedDownload, name, address, error);
        UpdateDownloadProgress(name, FailedProgress);
    }

    static bool IsForOtherPlatform(string address) =>
        address.StartsWith("odr://", StringComparison.OrdinalIgnoreCase) || address.StartsWith("res://", StringComparison.OrdinalIgnoreCase);

    static T Queue<T>(T operation) where T : AssetBundleLoadOperation
    {
        // Creates the manager if necessary: it advances the operation in each frame.
        _ = Instance;
        m_InProgressOperations.Add(operation);
        return operation;
    }
}
