/*
 * Turns a finished web request into an open bundle or an error text. The base class polls
 * downloadIsDone and then calls FinishDownload, which reads the result and disposes of the
 * request.
 */
using Engine;

namespace VYRClient;

/// <summary>Downloads a bundle from the patch server, or opens it from the cache.</summary>
public class AssetBundleDownloadFromWebOperation(string assetBundleName, WebRequest request) : AssetBundleDownloadOperation(assetBundleName), IDisposable
{
    /// <summary>
    /// Copied from the request, so that GetSourceURL still works after Dispose has cleared it.
    /// </summary>
    readonly string m_Url = request.Address;
    WebRequest? m_WebRequest = request;

    protected override bool downloadIsDone => m_WebRequest is null || m_WebRequest.IsDone;

    public override float GetProgress() => m_WebRequest?.Progress ?? 0;

    public override string GetSourceURL() => m_Url;

    public void Dispose()
    {
        m_WebRequest?.Dispose();
        m_WebRequest = null;
        GC.SuppressFinalize(this);
    }

    protected override void FinishDownload()
    {
        if (m_WebRequest is not { } request)
            return;
        error = request.Error;
        if (error is null)
        {
            // The bundle has to be taken before Dispose below gives up the request. A null bundle
            // becomes an error, although the transfer itself succeeded.
            var bundle = request.TakeBundle(assetBundleName);
            if (bundle != null)
                assetBundle = new LoadedAssetBundle(bundle);
            else
                error = $"{assetBundleName} is not a valid asset bundle.";
        }
        Dispose();
    }
}
