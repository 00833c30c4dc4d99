namespace VYRClient;

/// <summary>Waits until a bundle and its dependencies are open or one has failed. Never calls <paramref name="callBack"/>.</summary>
public class AssetBundlePreLoadOperation(string assetBundleName, Action<bool>? callBack) : AssetBundleWaitOperation(assetBundleName)
{
    protected readonly Action<bool>? m_CallBack = callBack;
    LoadedAssetBundle? m_Bundle;

    public override bool IsDone => m_Bundle is not null || ReportFailure();

    public override bool Update()
    {
        // FindBundle also sets m_DownloadingError if the bundle has failed to load.
        m_Bundle = FindBundle();
        return m_Bundle is null && m_DownloadingError is null;
    }

    public override float GetProgress() => 0;
}
