/*
 * Polls downloadIsDone in each Update and, once it is true, has the subclass's FinishDownload set
 * assetBundle or error.
 */
namespace VYRClient;

/// <summary>Base class of operations that download one bundle.</summary>
public abstract class AssetBundleDownloadOperation(string assetBundleName) : AssetBundleLoadOperation
{
    bool done;

    public string assetBundleName { get; } = assetBundleName;
    public LoadedAssetBundle? assetBundle { get; protected set; }
    public string? error { get; protected set; }

    protected abstract bool downloadIsDone { get; }

    public override bool IsDone => done;

    public override bool Update()
    {
        if (!done && downloadIsDone)
        {
            FinishDownload();
            // Set last, so that whoever sees IsDone finds the result in place, and FinishDownload
            // is not run again.
            done = true;
        }
        return !done;
    }

    public abstract string GetSourceURL();

    protected abstract void FinishDownload();
}
