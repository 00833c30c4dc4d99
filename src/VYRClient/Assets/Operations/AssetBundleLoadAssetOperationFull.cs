using Engine;

namespace VYRClient;

/// <summary>
/// Works in two stages: Update looks for the bundle until it is open, then starts the asset request
/// once.
/// </summary>
public class AssetBundleLoadAssetOperationFull(string bundleName, string assetName, Type type) : AssetBundleLoadAssetOperation(bundleName)
{
    readonly string m_AssetName = assetName;
    readonly Type m_Type = type;
    protected AssetRequest<Asset>? m_Request;

    /// <summary>
    /// Without a request, this is true only after the bundle has failed, so a waiting coroutine
    /// does not hang.
    /// </summary>
    public override bool IsDone => m_Request?.IsDone ?? ReportFailure();

    public override bool Update()
    {
        if (m_Request is not null)
            return false;
        // FindBundle also sets m_DownloadingError if the bundle has failed to load.
        if (FindBundle() is { } bundle)
            m_Request = bundle.m_AssetBundle.LoadAsync(m_AssetName, m_Type, AssetBundleManager.ReadNow);
        // False means that no more updates are needed, not that the asset is loaded; IsDone
        // follows the request from then on.
        var isWaitingForBundle = m_Request is null && m_DownloadingError is null;
        return isWaitingForBundle;
    }

    public override float GetProgress() => m_Request?.Progress ?? 0;

    public override T? GetAsset<T>() where T : class => m_Request is { IsDone: true } ? m_Request.Asset as T : null;
}
