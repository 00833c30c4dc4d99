/*
 * Sorts the bundles into three lists: cached, shipped with the program, or to be downloaded.
 * Without background download, PatchStep_DownloadAssetBundle opens the lists in that order of
 * need, and a shipped bundle that does not open is added to the download list. The sorting pass
 * also collects the current hashes, which decide what is deleted from the cache. HashOf reads the
 * manifest, so it must be loaded before these steps run.
 */
using System.Collections;
using Engine;

namespace VYRClient;

// The steps that determine which bundles must be downloaded, and delete outdated ones from the cache.
public partial class LoadingManager
{
    readonly List<string> BundleInCacheList = [];
    readonly List<string> BundleDownloadList = [];
    readonly List<string> BundleInStreamingAssets = [];
    PatchList? patchList_Local;

    public IEnumerator PatchStep_CalculateAssetBundleDownloadSize_RemoveUnusedBundleInCache(string cachePath)
    {
        ShowStep(TextId.CheckingForUpdates);
        totalDownloadSize = 0;
        BundleInCacheList.Clear();
        BundleDownloadList.Clear();
        BundleInStreamingAssets.Clear();
        var hashList = new Dictionary<string, List<string>>(StringComparer.OrdinalIgnoreCase);
        foreach (var name in AssetBundleManager.GetAllAssetBundleNames())
        {
            var hash = HashOf(name);
            AddVersion(hashList, name, hash);
            // Checks the cache first, so a bundle that is both cached and shipped is opened from
            // the cache.
            if (IsVersionCached(name, hash))
                BundleInCacheList.Add(name);
            else if (IsCachedBundle_StreamingAsset(AssetBundleManager.BaseDownloadingURL + name, hash))
                BundleInStreamingAssets.Add(name);
            else
            {
                BundleDownloadList.Add(name);
                // Counts a bundle as 0 if the patch list lacks it or gives a negative size: sizes
                // of 500, none and -1 add 500.
                totalDownloadSize += Math.Max(0, patchList.GetBundleFileInfo(name)?.size ?? 0);
            }
        }
        yield return null;
        // The transfer service's folder holds files named by hash, while the other cache has a
        // folder for each bundle with a subfolder for each hash.
        if (UseIOSBackgroundDownload)
            RemoveUnusedCache_IOS(TemporaryCachePath, hashList);
        else
            // Despite its name, RemoveUnusedCache_Android is not only for Android.
            RemoveUnusedCache_Android(cachePath, hashList);
    }

    /// <summary>Adds a bundle's hash to <paramref name="hashList"/>, whose keys are names of cache folders.</summary>
    static void AddVersion(Dictionary<string, List<string>> hashList, string bundleName, string hash)
    {
        // Takes the part after the last slash: "ui/icons" gives "icons". Without a slash,
        // LastIndexOf returns -1, so the whole name stays. Bundles with equal last parts share a
        // key, hence the list of hashes.
        var folder = bundleName[(bundleName.LastIndexOf('/') + 1)..];
        if (!hashList.TryGetValue(folder, out var hashes))
        {
            hashes = [];
            hashList.Add(folder, hashes);
        }
        if (!hashes.Contains(hash))
            hashes.Add(hash);
    }

    /// <summary>Deletes cached bundle versions that are not in <paramref name="hashList"/>. Not only for Android.</summary>
    public static void RemoveUnusedCache_Android(string? folder, Dictionary<string, List<string>> hashList)
    {
        if (!Directory.Exists(folder))
            return;
        foreach (var bundle in Directory.GetDirectories(folder))
        {
            if (!hashList.TryGetValue(Path.GetFileName(bundle), out var hashes))
            {
                // No current bundle uses this folder name, so all its versions go.
                BundleCache.Delete(bundle);
                continue;
            }
            foreach (var version in Directory.GetDirectories(bundle))
            {
                if (!hashes.Contains(Path.GetFileName(version)))
                    BundleCache.Delete(version);
            }
        }
    }

    IEnumerator PatchStep_ClearOtherCachedVersionsInCache()
    {
        ShowStep(TextId.RemovingOldBundles);
        foreach (var name in AssetBundleManager.GetAllAssetBundleNames())
            BundleCache.Current.DropOtherVersions(name, HashOf(name));
        yield return null;
    }

    public static bool IsVersionCached(string assetBundleName, string hash) => BundleCache.Current.IsCached(assetBundleName, hash);

    /// <summary>Whether the bundles ship with the program.</summary>
    public static bool IsStandaloneBuild() => GameConfig.System.buildStandalone == "true";

    public bool IsCachedBundle_StreamingAsset(string url, string hash)
    {
        if (!IsStandaloneBuild())
            return false;
        var name = url.Replace(AssetBundleManager.BaseDownloadingURL, "", StringComparison.Ordinal);
        // Compares the hash in the shipped patch list, not one computed from the file.
        return File.Exists(MakeBundleFilePath_FullBuild(name)) && GetLocalPatchList()?.GetBundleFileInfo(name)?.hash == hash;
    }

    public static string MakeBundleFilePath_FullBuild(string bundleName) => Path.Combine(GameManager.streamingAssetsPath + "/AssetBundles/iOS/", bundleName);

    PatchList? GetLocalPatchList()
    {
        var path = MakeBundleFilePath_FullBuild(PatchList.FILENAME);
        // Reads the shipped list once and keeps it. While the file is missing, each call looks
        // again and returns null.
        if (patchList_Local is null && File.Exists(path))
        {
            patchList_Local = new PatchList();
            patchList_Local.Load(File.ReadAllText(path));
        }
        return patchList_Local;
    }

    /// <summary>
    /// Calls onLoaded before returning, and only if the bundle opens. The caller notices a failure
    /// by the missing entry in CompleteAssetBundles.
    /// </summary>
    static void LoadBundleFromCache_FullBuild_Sync(string bundleName, Action<AssetBundle>? onLoaded)
    {
        var bundle = AssetBundle.Open(bundleName, MakeBundleFilePath_FullBuild(bundleName));
        if (bundle != null)
            onLoaded?.Invoke(bundle);
    }

    static string HashOf(string bundleName) => AssetBundleManager.AssetBundleManifestObject!.HashOf(bundleName)!;
}
