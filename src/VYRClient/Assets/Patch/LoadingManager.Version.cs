/*
 * Runs the early patch steps as coroutines that wait for each download and show a box when
 * something is missing or unreadable. The version info must be set first, since the version check
 * takes its address from it, and the manifest and the patch list are fetched from
 * BaseDownloadingURL. In each download the callback takes what it needs from the response,
 * disposes it and leaves the outcome in a local variable, which the step reads after the wait.
 */
using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>The steps that download the server addresses, the manifest and the patch list.</summary>
public partial class LoadingManager
{
    PatchList patchList = new();

    IEnumerator PatchStep_SetAssetBundleVersionInfo()
    {
        ShowStep(11);
        // A base address that is already known makes the download needless.
        if (AssetBundleManager.BaseDownloadingURL.Length > 0)
            yield break;
        var address = AssetBundleManager.GetPackagedServerURL();
        if (address.Length == 0)
        {
            yield return ShowRestartBox(23, Text(24));
            yield break;
        }
        var isOK = false;
        yield return DownloadFile(address + stVersionInfo.fileName, response =>
        {
            // Reads the response before it is disposed. isOK starts as false, so the restart box
            // also appears if no response was taken in.
            isOK = AssetBundleManager.SetVersionInfo(response!, address);
            response!.Dispose();
        });
        if (!isOK)
            yield return ShowRestartBox(23, Text(26));
    }

    /// <summary>Checks the client's version. Opens the store page if the client is too old to play.</summary>
    IEnumerator PatchStep_CheckRecentVersion()
    {
        ShowStep(11);
        var address = AssetBundleManager.versionInfo.RecentVersionURL;
        if (address.Length == 0)
            yield break;
        var versionCheckResult = 0;
        yield return DownloadFile(address + stVersionInfo.RecentfileName, response =>
        {
            versionCheckResult = AssetBundleManager.versionInfo.IsRecentVersion(response!.Text);
            response.Dispose();
        });
        // Only a negative result means that the client is too old. 0, the starting value, lets the
        // player go on.
        if (versionCheckResult >= 0)
            yield break;
        yield return ShowConfirmMessageBox(Text(39), Text(49), Text(25), () =>
        {
            OpenUrlGotoMarket();
            RestartApp();
        }, null);
    }

    IEnumerator PatchStep_WaitCacheReady()
    {
        ShowStep(12);
        while (!BundleCache.Current.IsReady)
            yield return null;
        // Waits for IsReady above before it touches the cache's folder, then clears unfinished
        // downloads there and in the folder for external data.
        WebRequest.DeletePartialDownloads(BundleCache.Current.Folder);
        WebRequest.DeletePartialDownloads(GameManager.externalDataPath);
    }

    IEnumerator PatchStep_InitalizeAssetBundleManager()
    {
        ShowStep(13);
        var name = AssetBundleManager.GetPlatformName()!;
        AssetBundle? bundle = null;
        yield return DownloadFile(GetBundleDownloadUrl(name), response =>
        {
            // The bundle is taken out before the response is disposed. It stays null if the
            // response yields none, which the check below catches.
            bundle = response!.TakeBundle(name);
            response.Dispose();
        });
        if (bundle == null)
        {
            yield return ShowRestartBox(23, $"{Text(28)}\n{name}");
            yield break;
        }
        var asset = bundle.LoadAsync<TextAsset>(BundleManifest.AssetName);
        while (!asset.IsDone)
            yield return null;
        if (AssetBundleLoadManifestOperation.ReadManifest(asset.Asset) is not { } manifest)
        {
            // The bundle is registered only after its manifest was read, so on this path the step
            // must unload it itself.
            bundle.Unload(false);
            yield return ShowRestartBox(23, Text(29));
            yield break;
        }
        AssetBundleManager.RegistLoadedAssetBundleOrIncRefCount(name, bundle);
        AssetBundleManager.SetAssetBundleManifestObject(manifest);
    }

    IEnumerator PatchStep_DownloadPatchList()
    {
        var isSuccess = false;
        yield return DownloadFile(AssetBundleManager.BaseDownloadingURL + PatchList.FILENAME, response =>
        {
            // A fresh list replaces the old one even if Load then fails, so isSuccess decides
            // whether its content counts.
            patchList = new PatchList();
            isSuccess = patchList.Load(response!.Text);
            response.Dispose();
        });
        if (!isSuccess)
            yield return ShowRestartBox(23, Text(27));
    }

    public static string GetBundleDownloadUrl(string assetBundleName)
    {
        var address = AssetBundleManager.BaseDownloadingURL;
        // Adds the slash only where it is missing: "base" and "base/" both give "base/ui" for the
        // bundle "ui".
        return (address.EndsWith('/') ? address : address + "/") + assetBundleName;
    }

    IEnumerator CoInternetReachability()
    {
        if (!CheckInternetReachable())
            yield return ShowConfirmMessageBox(Text(39), Text(50), Text(47), RestartApp, CheckInternetReachable);
    }

    /// <summary>
    /// Tests the download server's address, not the network in general, so it needs
    /// BaseDownloadingURL to be set.
    /// </summary>
    static bool CheckInternetReachable() => WebRequest.CanReach(AssetBundleManager.BaseDownloadingURL);

    public static void OpenUrlGotoMarket() => App.OpenAddress(StorePages.Find());
}
