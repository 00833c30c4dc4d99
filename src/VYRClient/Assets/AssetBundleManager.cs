using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Engine;

namespace VYRClient;

/// <summary>Loads bundles and their assets, and advances the running operations.</summary>
public partial class AssetBundleManager : SingletonComponentDontDestroy<AssetBundleManager>, IEachFrame
{
    public enum LogMode { All, JustErrors }

    public enum LogType { Info, Warning, Error }

    public delegate string? OverrideBaseDownloadingURLDelegate(string bundleName);
    public delegate void downloadProgressDelegate(string bundleName, float progress);
    public delegate void downloadingErrorDelegate(string bundleName, string error);

    const string cstrServerURLResource = "AssetBundleServerURL";

    /// <summary>The open bundles by name. The dictionary is concurrent, because other threads load assets from the bundles.</summary>
    static readonly ConcurrentDictionary<string, LoadedAssetBundle> m_LoadedAssetBundles = new();
    static readonly Dictionary<string, string> m_DownloadingErrors = [];
    static readonly List<string> m_DownloadingBundles = [];
    static readonly List<AssetBundleLoadOperation> m_InProgressOperations = [];
    static readonly Dictionary<string, string[]> m_Dependencies = [];
    static BundleManifest? m_AssetBundleManifest;

    public readonly AssetBundles.AssetsLoader assetsLoader = new();
    public readonly AssetBundles.ScenesLoader scenesLoader = new();
    public readonly AssetBundles.PreAssetBundleLoader preAssetBundleLoader = new();

    public event downloadProgressDelegate? onDownloadProgress;
    public event downloadingErrorDelegate? onDownloadingError;

    /// <summary>Raised before LoadAssetBundle downloads a bundle. The first address from a handler replaces <see cref="BaseDownloadingURL"/> for this bundle.</summary>
    public static event OverrideBaseDownloadingURLDelegate? overrideBaseDownloadingURL;

    static AssetBundleManager()
    {
        Engine.Assets.AddSource(new BundledAssets());
        Scenes.AddSource(new BundledScenes());
    }

    /// <summary>The address of the folder with this platform's bundles. Ends in "/".</summary>
    public static string BaseDownloadingURL { get; set; } = "";

    /// <summary>The preferred variants of bundles, the most preferred first.</summary>
    public static string[] ActiveVariants { get; set; } = [];

    public static LogMode logMode { get; set; }

    public static BundleManifest? AssetBundleManifestObject => m_AssetBundleManifest;

    public static bool IsAssetBundleLoading => m_InProgressOperations.Count > 0;

    public static void SetAssetBundleManifestObject(BundleManifest? manifest) => m_AssetBundleManifest = manifest;

    [PublicAPI] public static void Log(LogType type, string text) { }

    public static void SetSourceAssetBundleURL(string absolutePath) => BaseDownloadingURL = absolutePath + GetPlatformName() + "/";

    public static string? GetPlatformName() => GetPlatformForAssetBundles(
        OperatingSystem.IsAndroid() ? OSPlatform.Create("ANDROID")
        : OperatingSystem.IsIOS() ? OSPlatform.Create("IOS")
        : OperatingSystem.IsWindows() ? OSPlatform.Windows
        : OperatingSystem.IsMacOS() ? OSPlatform.OSX
        : OperatingSystem.IsBrowser() ? OSPlatform.Create("BROWSER")
        : OSPlatform.Linux);

    /// <summary>Returns the name of the platform's folder on the patch server, or null for an unknown platform.</summary>
    public static string? GetPlatformForAssetBundles(OSPlatform platform) => platform.ToString() switch
    {
        "ANDROID" => "Android",
        "IOS" => "iOS",
        "WINDOWS" => "Windows",
        "OSX" => "OSX",
        "BROWSER" => "WebGL",
        "LINUX" => "Linux",
        _ => null,
    };

    /// <summary>Sets <see cref="BaseDownloadingURL"/> from <see cref="GetPackagedServerURL"/>, unless it is already set.</summary>
    [PublicAPI]
    public static void SetDevelopmentAssetBundleServer()
    {
        if (BaseDownloadingURL.Length > 0)
            return;
        var address = GetPackagedServerURL();
        if (address.Length > 0)
            SetSourceAssetBundleURL(address);
    }

    /// <summary>Returns the address of the version file's folder, or "" if none is set.</summary>
    public static string GetPackagedServerURL()
    {
        var resource = Engine.Assets.Load<TextAsset>(cstrServerURLResource);
        return resource != null ? resource.Text.Trim() : "";
    }

    public static Coroutine? SetCoroutine(System.Collections.IEnumerator routine) => Instance.StartCoroutine(routine);
    public static void ResetCoroutine(Coroutine? coroutine) => coroutine?.Stop();
    public static void ResetAllCoroutine() => Instance.StopAllCoroutines();

    public static void UpdateDownloadProgress(string bundleName, float progress)
    {
        if (IsInstall)
            Instance.onDownloadProgress?.Invoke(bundleName, progress);
    }

    public static void OnDownloadingError(string bundleName, string error)
    {
        if (IsInstall)
            Instance.onDownloadingError?.Invoke(bundleName, error);
    }

    public void EachFrame()
    {
        var i = 0;
        while (i < m_InProgressOperations.Count)
        {
            var operation = m_InProgressOperations[i];
            var download = operation as AssetBundleDownloadOperation;
            var isWorking = Advance(operation);
            if (isWorking)
            {
                if (download is not null)
                    UpdateDownloadProgress(download.assetBundleName, download.GetProgress());
                i++;
                continue;
            }
            // Removes the finished operation. wasQueued is false if the operation's callback has cancelled all operations.
            var wasQueued = m_InProgressOperations.Remove(operation);
            if (wasQueued && download is not null)
                ProcessFinishedDownload(download);
        }
    }

    /// <summary>Advances an operation. False if the operation has finished or thrown an exception.</summary>
    static bool Advance(AssetBundleLoadOperation operation)
    {
        try { return operation.Update(); }
        catch (Exception error)
        {
            ThrottledErrorLog.Write(operation.GetType().Name, error);
            return false;
        }
    }

    protected override void OnDestroyed()
    {
        InitAssetBundleManager();
        base.OnDestroyed();
    }
}
