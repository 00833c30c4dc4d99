using System.Collections;
using Engine;

namespace VYRClient;

// Downloads by the device's transfer service, which continue while the game is in the background.
public partial class LoadingManager
{
    /// <summary>Bundles to download first. "loading" contains the loading screen's images.</summary>
    static readonly string[] FirstBundles = ["loading", "testimg"];

    readonly Dictionary<string, float> _iosdownload = [];
    string _iosExternErr = "";

    public static bool UseIOSBackgroundDownload => NativeCall.HasBackgroundDownload;

    /// <summary>The folder in which the device's background download service saves files.</summary>
    public static string TemporaryCachePath => Path.Combine(UserFiles.Folder, "temporary");

    public void OnIOSExternPg(string name, float progress) => _iosdownload[name] = progress;

    public void OnIOSExternFinish(string name, bool finished, string error)
    {
        _iosdownload[name] = 1;
        if (!string.IsNullOrEmpty(error))
            _iosExternErr = error;
    }

    /// <summary>Requests the download of bundles and their dependencies, beginning with <see cref="FirstBundles"/>.</summary>
    public static void RequestAssetbundleDownloadIOS(IEnumerable<string> assetBundleNames)
    {
        var names = OrderForDownload(assetBundleNames);
        PlatformManager.Instance.DownloadAssetBundle(AssetBundleManager.BaseDownloadingURL, [.. names], [.. names.Select(HashOf)]);
    }

    /// <summary>Returns the bundles and their dependencies, <see cref="FirstBundles"/> first. A bundle may be listed twice.</summary>
    public static List<string> OrderForDownload(IEnumerable<string> assetBundleNames)
    {
        // Lists the bundles to download. A bundle may precede its dependencies, because it is not used until they are open.
        var names = new List<string>();
        foreach (var name in assetBundleNames)
        {
            var isFirst = FirstBundles.Contains(name);
            foreach (var dependency in AssetBundleManager.AssetBundleManifestObject!.AllDependenciesOf(name))
            {
                if (!names.Contains(dependency))
                    Add(dependency, isFirst);
            }
            Add(name, isFirst);
        }
        return names;

        void Add(string name, bool isFirst) => names.Insert(isFirst ? 0 : names.Count, name);
    }

    /// <summary>Deletes the downloaded bundles whose hashes are not in <paramref name="hashList"/>.</summary>
    public static void RemoveUnusedCache_IOS(string folder, Dictionary<string, List<string>> hashList)
    {
        if (!Directory.Exists(folder))
            return;
        var kept = hashList.Values.SelectMany(hashes => hashes).ToHashSet();
        foreach (var file in Directory.GetFiles(folder))
        {
            // Compares the file name with the hashes, because each file is named after its bundle's hash.
            if (!kept.Contains(Path.GetFileName(file)))
                DeleteFile(file);
        }
    }

    /// <summary>Waits for files that were already requested from the device's transfer service.</summary>
    public IEnumerator DownloadExternalDataIOS(IEnumerable<string> fileNames, bool showsProgress)
    {
        _iosdownload.Clear();
        string[] names = [.. fileNames.Distinct()];
        foreach (var name in names)
            _iosdownload[name] = 0;
        foreach (var name in names)
        {
            while (_iosdownload[name] < 1)
            {
                if (showsProgress)
                    OnDownloadExternalPregress(name, _iosdownload[name]);
                if (_iosExternErr.Length > 0)
                {
                    yield return ShowRestartBox(TextId.Notice, Text(TextId.DownloadFailed), TextId.Restart);
                    yield break;
                }
                yield return null;
            }
            if (showsProgress)
                OnDownloadExternalPregress(name, 1);
        }
        _iosdownload.Clear();
    }

    IEnumerator PatchStep_RequestAllDownloadFiles_IOS_Only(List<string> externalNames, List<string> bundleNames)
    {
        yield return null;
        foreach (var name in externalNames)
            PlatformManager.Instance.DownloadExternData(ExternalAddress + name, OnIOSExternPg, OnIOSExternFinish);
        if (bundleNames.Count > 0)
            RequestAssetbundleDownloadIOS(bundleNames);
    }

    IEnumerator PatchStep_DownloadAssetBundle_IOS_Only()
    {
        ShowStep(TextId.DownloadingBundles);
        var names = AssetBundleManager.GetAllAssetBundleNames();
        downloadDone = false;
        downloadProgressData.Clear();
        downloadingErrorList.Clear();
        if (names.Length == 0)
            yield break;
        yield return CoInternetReachability();
        var manager = AssetBundleManager.Instance;
        manager.onDownloadProgress += OnDownloadPregress;
        manager.onDownloadingError += OnDownloadingError;
        AssetBundleManager.LoadPreAssetBundle(names, OnDownloadDone);
        while (!downloadDone)
        {
            SetProgress(eLoadingProcessType.DownloadAssetBundle, SumProgress() / downloadCount);
            yield return null;
        }
        manager.onDownloadProgress -= OnDownloadPregress;
        manager.onDownloadingError -= OnDownloadingError;
        downloadProgressData.Clear();
        downloadDone = false;
    }

    /// <summary>Returns the summed progress of all bundles. A failed bundle counts as 1.</summary>
    float SumProgress()
    {
        var sum = 0f;
        foreach (var (name, progress) in downloadProgressData)
        {
            if (progress < 0)
                Log.Warning("LoadingManager : downloadAsset error " + name);
            sum += progress < 0 ? 1 : progress;
        }
        return sum;
    }
}
