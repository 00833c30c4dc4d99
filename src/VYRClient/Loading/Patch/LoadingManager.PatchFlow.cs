using System.Collections;
using Engine;

namespace VYRClient;

// The order of the patch steps, which check the client's version, download missing files and open all bundles.
public partial class LoadingManager
{
    const double MegaByte = 1_000_000;

    readonly Dictionary<string, float> downloadProgressData = [];
    readonly Dictionary<string, float> downloadExtProgressData = [];
    readonly Dictionary<string, string> downloadingErrorList = [];
    bool downloadDone;

    /// <summary>Whether large downloads start without asking the player.</summary>
    public static bool IsDownloadAgreed { get; set; }

    /// <summary>Total size of the files to download, in bytes.</summary>
    public long totalDownloadSize;

    /// <summary>Number of movies and bundles that the progress bar counts.</summary>
    int downloadCount;

    public IEnumerator CoDownloadAssetBundle_New()
    {
        ShowProcessText(true);
        yield return PatchStep_SetAssetBundleVersionInfo();
        yield return PatchStep_CheckRecentVersion();
        yield return PatchStep_WaitCacheReady();
        var cache = BundleCache.Current;
        yield return PatchStep_InitalizeAssetBundleManager();
        ShowDownloadingTip();
        yield return PatchStep_DownloadPatchList();
        yield return PatchStep_CalculateAssetBundleDownloadSize_RemoveUnusedBundleInCache(cache.Folder);
        yield return PatchStep_CalculateExternalDataDownloadSize();
        yield return PatchStep_CheckCacheFreeSpace(cache);
        // Counts cached bundles too, because opening them also advances the progress bar.
        downloadCount = listDownload.Count + AssetBundleManager.GetAllAssetBundleNames().Length;
        if (UseIOSBackgroundDownload)
            yield return PatchStep_RequestAllDownloadFiles_IOS_Only(listDownload, BundleDownloadList);
        yield return PatchStep_DownloadExternalData();
        yield return UseIOSBackgroundDownload ? PatchStep_DownloadAssetBundle_IOS_Only() : PatchStep_DownloadAssetBundle();
        yield return PatchStep_RegistAssetBundles();
        yield return PatchStep_ClearOtherCachedVersionsInCache();
        yield return PatchStep_CheckDownloadErrorList(cache);
        ShowProcessText(false);
    }

    /// <summary>Checks the free space and the player's consent before downloads of more than 1 MB.</summary>
    public IEnumerator PatchStep_CheckCacheFreeSpace(BundleCache cache)
    {
        ShowStep(TextId.CheckingFreeSpace);
        if (totalDownloadSize / MegaByte <= 1)
            yield break;
        var lack = totalDownloadSize - cache.FreeSpace;
        if (lack > 0)
        {
            yield return ShowRestartBox(TextId.Notice, MakeNoticeText_OutOfStorage((int)Math.Round(lack / MegaByte)));
            yield break;
        }
        if (IsDownloadAgreed)
        {
            ReportAgreement();
            yield break;
        }
        var question = MakeNoticeText_Download((int)Math.Round(totalDownloadSize / MegaByte), AssetBundleManager.PatchDataRevision);
        yield return ShowMessageBox(Text(TextId.Notice), question, Text(TextId.Confirm), Text(TextId.Restart), ReportAgreement, RestartApp, onCheckAutoClose: null);

        static void ReportAgreement() => PlatformManager.Instance.EventTracking(ThirdPartySymbols._FUNNEL_02_AddDownLoad);
    }

    /// <summary>Deletes failed bundles from the cache, and makes the player restart the game to download them again.</summary>
    IEnumerator PatchStep_CheckDownloadErrorList(BundleCache cache)
    {
        ShowStep(TextId.CheckingDownloads);
        if (downloadingErrorList.Count == 0)
        {
            yield return null;
            SetProgress(eLoadingProcessType.DownloadAssetBundle, 1);
            // Shows the full progress bar for one frame.
            yield return null;
            yield break;
        }
        var (name, error) = downloadingErrorList.First();
        var message = $"Download Error\n{name} - {error}\n{(downloadingErrorList.Count > 1 ? "...\n" : "")}";
        foreach (var failed in downloadingErrorList.Keys)
            BundleCache.Delete(cache.FolderOf(failed));
        yield return ShowRestartBox(TextId.Notice, $"{message}\n{MakeNoticeText_DownloadFailed(downloadingErrorList.Count)}", TextId.Restart);
    }

    public void OnDownloadPregress(string name, float progress)
    {
        downloadProgressData[name] = progress;
        ShowFileProgress(name, progress);
    }

    public void OnDownloadExternalPregress(string name, float progress)
    {
        downloadExtProgressData[name] = progress;
        ShowFileProgress(name, progress);
        SetProgress(eLoadingProcessType.DownloadAssetBundle, downloadExtProgressData.Values.Sum() / downloadCount);
    }

    public void OnDownloadingError(string name, string error)
    {
        Log.Warning($"The bundle {name} is missing: {error}");
        downloadingErrorList[name] = error;
    }

    /// <summary>Runs when every bundle is open or has failed.</summary>
    public void OnDownloadDone(bool result)
    {
        downloadDone = result;
        SetProcessText(detail: Text(TextId.DownloadComplete));
        ShowSkillPreview(false);
        ShowSkillPreviewButton(false);
    }

    public static string MakeNoticeText_OutOfStorage(int lackOfSpace) => Localization.Format(Key(TextId.OutOfStorage), lackOfSpace);

    public static string MakeNoticeText_Download(int totalDonwloadAmount, int dataversion) =>
        Localization.Format(Key(TextId.ConfirmDownload), totalDonwloadAmount, $"{GameConfig.System.buildProductVersion} ({dataversion})");

    public static string MakeNoticeText_DownloadFailed(int totalFailedCount) => Localization.Format(Key(TextId.FilesMissing), totalFailedCount);

    void ShowFileProgress(string name, float progress)
    {
        var parts = name.Split('/');
        var shown = parts.Length > 2 ? $"{parts[0]}/.../{parts[^1]}" : name;
        var percent = (int)MathF.Round(progress * 100);
        // Stores the text for CoDots, which shows it within a second.
        progressText = Text(percent != 0 ? TextId.DownloadingFile : TextId.CheckingNextFile);
        SetProcessText(detail: percent != 0 ? $"{shown} ({percent}%)" : Localization.Format(Key(TextId.CheckingFile), shown));
    }

    void ShowStep(TextId step)
    {
        SetTipText(Text(TextId.DoNotClose));
        SetProcessText(detail: "");
        SetProgressText(step: Text(step));
    }

    /// <summary>Shows a box whose only button restarts the game.</summary>
    IEnumerator ShowRestartBox(TextId title, string message, TextId button = TextId.Confirm) =>
        ShowConfirmMessageBox(Text(title), message, Text(button), RestartApp, onCheckAutoClose: null);
}
