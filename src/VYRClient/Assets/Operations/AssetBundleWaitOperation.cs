namespace VYRClient;

/// <summary>Base class of operations that can wait for a bundle and its dependencies.</summary>
public abstract class AssetBundleWaitOperation(string assetBundleName) : AssetBundleLoadOperation
{
    protected string m_AssetBundleName = assetBundleName;
    protected string? m_DownloadingError;
    bool _isErrorReported;

    /// <summary>Returns the bundle, or null until it and its dependencies are open.</summary>
    protected LoadedAssetBundle? FindBundle() => AssetBundleManager.GetLoadedAssetBundle(m_AssetBundleName, out m_DownloadingError);

    /// <summary>Returns whether the bundle could not be opened. The first call that returns true also raises onDownloadingError.</summary>
    protected bool ReportFailure()
    {
        if (m_DownloadingError is null)
            return false;
        if (!_isErrorReported)
        {
            _isErrorReported = true;
            AssetBundleManager.OnDownloadingError(m_AssetBundleName, m_DownloadingError);
        }
        return true;
    }
}
