namespace VYRClient;

/// <summary>Waits for a bundle and then does something with it. Where the bundle has failed it is done with nothing, after telling so once.</summary>
public abstract class AssetBundleWaitOperation(string assetBundleName) : AssetBundleLoadOperation
{
    protected string m_AssetBundleName = assetBundleName;
    protected string? m_DownloadingError;
    bool _errorTold;

    /// <summary>The bundle once it is open.</summary>
    protected LoadedAssetBundle? FindBundle() => AssetBundleManager.GetLoadedAssetBundle(m_AssetBundleName, out m_DownloadingError);

    protected bool HasFailed()
    {
        if (m_DownloadingError is null)
            return false;
        if (!_errorTold)
        {
            _errorTold = true;
            AssetBundleManager.OnDownloadingError(m_AssetBundleName, m_DownloadingError);
        }
        return true;
    }
}
