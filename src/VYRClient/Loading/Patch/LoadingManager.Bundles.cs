using System.Collections;
using System.Diagnostics;
using Engine;

namespace VYRClient;

// The steps that open every bundle of the patch and register it with the AssetBundleManager.
public partial class LoadingManager
{
    const int RegistrationsPerFrame = 50, FewestOpensPerFrame = 10;
    const double LongestOpenSeconds = 1;

    readonly Dictionary<string, AssetBundle> CompleteAssetBundles = [];
    int _handledBundles;

    IEnumerator PatchStep_DownloadAssetBundle()
    {
        ShowStep(TextId.DownloadingBundles);
        var names = AssetBundleManager.GetAllAssetBundleNames();
        downloadDone = false;
        downloadProgressData.Clear();
        downloadingErrorList.Clear();
        CompleteAssetBundles.Clear();
        if (names.Length == 0)
            yield break;
        _handledBundles = 0;
        // Bundles that this step cannot open are downloaded by PatchStep_DownloadAssetBundle_FromWeb.
        yield return PatchStep_DownloadAssetBundle_FromStreamingAssets();
        yield return PatchStep_DownloadAssetBundle_FromCache();
        yield return PatchStep_DownloadAssetBundle_FromWeb();
        foreach (var name in names)
        {
            if (!CompleteAssetBundles.ContainsKey(name) && !AssetBundleManager.IsLoadedAssetBundle(name))
                OnDownloadingError(name, "it does not open");
        }
        // Passes true even after errors, because PatchStep_CheckDownloadErrorList handles them later.
        OnDownloadDone(result: true);
        downloadProgressData.Clear();
        // Resets the flag that OnDownloadDone has set, for the next download.
        downloadDone = false;
    }

    IEnumerator PatchStep_DownloadAssetBundle_FromStreamingAssets()
    {
        ShowStep(TextId.OpeningBundles);
        foreach (var name in BundleInStreamingAssets)
        {
            if (!AssetBundleManager.IsLoadedAssetBundle(name))
                LoadBundleFromCache_FullBuild_Sync(name, bundle => CompleteAssetBundles[name] = bundle);
            if (AssetBundleManager.IsLoadedAssetBundle(name) || CompleteAssetBundles.ContainsKey(name))
                CountBundle();
            else
                BundleDownloadList.Add(name);
        }
        yield return null;
    }

    /// <summary>Opens the cached bundles, usually several in a frame. Their files are read on another thread.</summary>
    IEnumerator PatchStep_DownloadAssetBundle_FromCache()
    {
        ShowStep(TextId.OpeningBundles);
        // After this many bundles, the loop waits for the next frame if a bundle's file is still being read.
        var batchcount_max = Math.Max(FewestOpensPerFrame, BundleInCacheList.Count / 3);
        var batchcount = 0;
        foreach (var name in BundleInCacheList)
        {
            batchcount++;
            if (!AssetBundleManager.IsLoadedAssetBundle(name))
            {
                using var request = WebRequest.Bundle(AssetBundleManager.BaseDownloadingURL + name, name, HashOf(name), BundleCache.Current);
                var started = Stopwatch.GetTimestamp();
                while (!request.IsDone)
                {
                    var mustEndFrame = batchcount > batchcount_max || Stopwatch.GetElapsedTime(started).TotalSeconds > LongestOpenSeconds;
                    if (!mustEndFrame)
                    {
                        Thread.Yield();
                        continue;
                    }
                    yield return null;
                    batchcount = 0;
                    started = Stopwatch.GetTimestamp();
                }
                AddOpenBundle(name, request);
            }
            CountBundle();
        }
    }

    IEnumerator PatchStep_DownloadAssetBundle_FromWeb()
    {
        ShowStep(TextId.DownloadingBundles);
        foreach (var name in BundleDownloadList)
        {
            if (!AssetBundleManager.IsLoadedAssetBundle(name))
            {
                yield return DownloadAssetBundle(name, AssetBundleManager.BaseDownloadingURL + name, HashOf(name), response =>
                {
                    AddOpenBundle(name, response!);
                    response!.Dispose();
                });
            }
            CountBundle();
        }
    }

    /// <summary>Registers each open bundle, and adds a reference to it for each bundle that depends on it.</summary>
    IEnumerator PatchStep_RegistAssetBundles()
    {
        ShowStep(TextId.RegisteringBundles);
        // Adds the registered bundles to CompleteAssetBundles, because Regist skips bundles that are not in it.
        AssetBundleManager.GetAllRegistedAssetBundle(CompleteAssetBundles);
        var yield_count = 0;
        foreach (var name in AssetBundleManager.GetAllAssetBundleNames())
        {
            Regist(name);
            foreach (var dependency in AssetBundleManager.AssetBundleManifestObject!.AllDependenciesOf(name))
                Regist(dependency);
            yield_count++;
            if (yield_count > RegistrationsPerFrame)
            {
                yield return null;
                yield_count = 0;
            }
        }
        CompleteAssetBundles.Clear();
        BundledLook.AddSprites();

        void Regist(string name)
        {
            if (CompleteAssetBundles.TryGetValue(name, out var bundle))
                AssetBundleManager.RegistLoadedAssetBundleOrIncRefCount(name, bundle);
        }
    }

    void AddOpenBundle(string name, WebRequest response)
    {
        var bundle = response.TakeBundle(name);
        if (bundle != null)
            CompleteAssetBundles[name] = bundle;
    }

    void CountBundle()
    {
        _handledBundles++;
        SetProgress(eLoadingProcessType.DownloadAssetBundle, (float)_handledBundles / downloadCount);
    }
}
