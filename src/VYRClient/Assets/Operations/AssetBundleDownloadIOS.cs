/*
 * Gets a bundle through a file in the cache path. The constructor settles at once if the hash is
 * unknown or the file exists; otherwise it hands this object to the platform manager, and the
 * FromNative methods record how the transfer goes. They only set fields: the bundle is opened
 * later, when the base class sees downloadIsDone and calls FinishDownload.
 */
using Engine;

namespace VYRClient;

/// <summary>Opens a bundle that the device's background transfer service downloads. The file's name is the bundle's hash.</summary>
public class AssetBundleDownloadIOS : AssetBundleDownloadOperation
{
    readonly string _url;
    readonly string _cachePath = "";
    string? _err;
    bool _downloadIsDone;
    float _progress;

    public AssetBundleDownloadIOS(string assetBundleName, string url) : base(assetBundleName)
    {
        _url = url;
        // Also taken when no manifest is loaded. The operation then counts as done with an error,
        // and no download is requested.
        if (AssetBundleManager.AssetBundleManifestObject?.HashOf(assetBundleName) is not { } hash)
        {
            _err = "[AssetBundleSystem] AssetBundleDownloadIOS : AssetbundleName not found - " + assetBundleName;
            _progress = 1;
            _downloadIsDone = true;
            return;
        }
        _cachePath = Path.Combine(LoadingManager.TemporaryCachePath, hash);
        // A file named by this hash is already there, so progress is 1 at once and the next Update
        // opens it.
        if (Path.Exists(_cachePath))
            _downloadIsDone = true;
        else
            PlatformManager.Instance.AddDownloadRequest(this);
    }

    protected override bool downloadIsDone => _downloadIsDone;

    public override float GetProgress() => _downloadIsDone ? 1 : _progress;

    public override string GetSourceURL() => _url;

    [PublicAPI] public void OnProgressFromNative(float progress) => _progress = progress;

    [PublicAPI] public void OnSuccessFromNative() => _downloadIsDone = true;

    [PublicAPI]
    public void OnErrorFromNative(string err)
    {
        _err = err;
        _downloadIsDone = true;
    }

    protected override void FinishDownload()
    {
        // _err is null if the download has succeeded.
        error = _err;
        // Leaves before the path is used, since it is still empty when the hash was not found.
        if (error is not null)
            return;
        var bundle = AssetBundle.Open(assetBundleName, _cachePath);
        if (bundle != null)
            assetBundle = new LoadedAssetBundle(bundle);
        else
            error = $"{assetBundleName} is not a valid asset bundle.";
    }
}
