/*
 * Runs the patch steps as coroutines, each of which waits for its download and leaves its result
 * in shared state for later steps. PatchStep_SetAssetBundleVersionInfo has to come first, because
 * the version check reads AssetBundleManager.versionInfo and the later downloads build their
 * addresses from BaseDownloadingURL. A download's callback stores its outcome in a local variable,
 * which the step tests after the wait. If a file is missing or damaged, the step shows a restart
 * box and stores no usable result.
 */
using System.Collections;
using Engine;

namespace VYRClient;

// The steps that check the client's version, and download the server addresses, the manifest and the patch list.
public partial class LoadingManager
{
    PatchList patchList = new();

    IEnumerator PatchStep_SetAssetBundleVersionInfo()
    {
        ShowStep(TextId.CheckingVersion);
        // An address that is already set skips this step. RestartingScene empties it, so that a
        // restarted game reads the version file again.
        if (AssetBundleManager.BaseDownloadingURL.Length > 0)
            yield break;
        var address = AssetBundleManager.GetPackagedServerURL();
        if (address.Length == 0)
        {
            yield return ShowRestartBox(TextId.ServerNotice, Text(TextId.NoServerAddress));
            yield break;
        }
        var isOK = false;
        yield return DownloadFile(address + stVersionInfo.fileName, response =>
        {
            // The response is never null, because this download does not ignore errors.
            isOK = AssetBundleManager.SetVersionInfo(response!, address);
            response!.Dispose();
        });
        if (!isOK)
            yield return ShowRestartBox(TextId.ServerNotice, Text(TextId.DamagedVersionFile));
    }

    /// <summary>Checks the client's version. If it is outdated, opens the store page and restarts the game.</summary>
    IEnumerator PatchStep_CheckRecentVersion()
    {
        ShowStep(TextId.CheckingVersion);
        var address = AssetBundleManager.versionInfo.RecentVersionURL;
        if (address.Length == 0)
            yield break;
        // Starts at 0, which counts as recent enough, so only a negative answer from
        // IsRecentVersion leads to the store.
        var versionCheckResult = 0;
        yield return DownloadFile(address + stVersionInfo.RecentfileName, response =>
        {
            versionCheckResult = AssetBundleManager.versionInfo.IsRecentVersion(response!.Text);
            response.Dispose();
        });
        // A negative result means that this client is too old to play.
        if (versionCheckResult >= 0)
            yield break;
        yield return ShowConfirmMessageBox(Text(TextId.Notice), Text(TextId.UpdateRequired), Text(TextId.Confirm), () =>
        {
            OpenUrlGotoMarket();
            RestartApp();
        }, onCheckAutoClose: null);
    }

    IEnumerator PatchStep_WaitCacheReady()
    {
        ShowStep(TextId.PreparingStorage);
        // Checks once per frame and has no time limit.
        while (!BundleCache.Current.IsReady)
            yield return null;
        WebRequest.DeletePartialDownloads(BundleCache.Current.Folder);
        WebRequest.DeletePartialDownloads(GameManager.externalDataPath);
    }

    IEnumerator PatchStep_InitalizeAssetBundleManager()
    {
        ShowStep(TextId.DownloadingFileList);
        var name = AssetBundleManager.GetPlatformName()!;
        AssetBundle? bundle = null;
        yield return DownloadFile(GetBundleDownloadUrl(name), response =>
        {
            // Takes the bundle out before the response is disposed, because the rest of the step
            // still reads from it.
            bundle = response!.TakeBundle(name);
            response.Dispose();
        });
        if (bundle == null)
        {
            yield return ShowRestartBox(TextId.ServerNotice, $"{Text(TextId.DamagedManifestBundle)}\n{name}");
            yield break;
        }
        var asset = bundle.LoadAsync<TextAsset>(BundleManifest.AssetName);
        while (!asset.IsDone)
            yield return null;
        if (AssetBundleLoadManifestOperation.ReadManifest(asset.Asset) is not { } manifest)
        {
            // The bundle is not registered yet at this point, so this step has to unload it
            // itself.
            bundle.Unload(assetsToo: false);
            yield return ShowRestartBox(TextId.ServerNotice, Text(TextId.DamagedManifest));
            yield break;
        }
        // Registers the bundle under the platform's name only after its manifest has proved
        // readable.
        AssetBundleManager.RegistLoadedAssetBundleOrIncRefCount(name, bundle);
        AssetBundleManager.SetAssetBundleManifestObject(manifest);
    }

    IEnumerator PatchStep_DownloadPatchList()
    {
        var isSuccess = false;
        yield return DownloadFile(AssetBundleManager.BaseDownloadingURL + PatchList.FILENAME, response =>
        {
            // Starts from an empty list, so that a repeated download does not add to earlier
            // entries.
            patchList = new PatchList();
            isSuccess = patchList.Load(response!.Text);
            response.Dispose();
        });
        if (!isSuccess)
            yield return ShowRestartBox(TextId.ServerNotice, Text(TextId.DamagedPatchList));
    }

    public static string GetBundleDownloadUrl(string assetBundleName)
    {
        var address = AssetBundleManager.BaseDownloadingURL;
        // Adds a slash only where it is missing: "a/b" and "a/b/" both give "a/b/x" for the bundle
        // "x".
        return (address.EndsWith('/') ? address : address + "/") + assetBundleName;
    }

    IEnumerator CoInternetReachability()
    {
        // Passes the check itself as the last argument, onCheckAutoClose, so the box can close
        // without a click when the network returns.
        if (!CheckInternetReachable())
            yield return ShowConfirmMessageBox(Text(TextId.Notice), Text(TextId.WaitingForNetwork), Text(TextId.Restart), RestartApp, CheckInternetReachable);
    }

    static bool CheckInternetReachable() => WebRequest.CanReach(AssetBundleManager.BaseDownloadingURL);

    public static void OpenUrlGotoMarket() => App.OpenAddress(StorePages.Find());
}
