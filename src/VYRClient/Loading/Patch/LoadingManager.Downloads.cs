using System.Collections;
using Engine;

namespace VYRClient;

// The download queue, which downloads one file at a time.
public partial class LoadingManager : IRetryMsgBoxHandler, IDonwloadProgressMsgHandler
{
    readonly Queue<DownloadTask> DownloadTasks = new();
    DownloadTask? CurrentTask;

    public IEnumerator DownloadFile(string url, DownloadTask.OnDownloadComplete onComplete, bool canIgnoreError = false, string displayFileName = "") =>
        Download(done => new DownloadTask(displayFileName, url, done, this, this, canIgnoreError), onComplete);

    public IEnumerator DownloadAssetBundle(string bundleName, string url, string hash, DownloadTask.OnDownloadComplete onComplete) =>
        Download(done => new DownloadTask_AssetBundle(bundleName, url, done, this, this, hash), onComplete);

    public void OnDownloading(string name, float progress)
    {
        if (name.Length > 0)
            OnDownloadPregress(name, progress);
    }

    /// <summary>Asks the player whether to retry a failed download or restart the game.</summary>
    public void ShowRetryMsgBox(DownloadTask.OnReplyMessageBox onReply, bool bDisconnected, bool bError, bool bTimeout)
    {
        // Disables the skill preview's buttons until the player has replied.
        EnableLobbyButton(false);
        StartCoroutine(ShowMessageBox(
            MakeMsgBoxTitleText(bDisconnected, bError, bTimeout), MakeMsgBoxMessageText(bDisconnected, bError, bTimeout),
            Text(TextId.Retry), Text(TextId.CancelRetry), () => Reply(true), () => Reply(false), onCheckAutoClose: null));

        void Reply(bool retry)
        {
            EnableLobbyButton(true);
            onReply(retry);
        }
    }

    public string MakeMsgBoxTitleText(bool bDisconnected, bool bError, bool bTimeout) => Text(TextId.Notice);

    /// <param name="bError">not used: the message says that the download failed, unless another flag is true</param>
    public string MakeMsgBoxMessageText(bool bDisconnected, bool bError, bool bTimeout) => Text(
        bDisconnected ? TextId.NoNetwork
        : bTimeout ? TextId.NoResponse
        : TextId.DownloadFailed);

    protected override void OnDestroyed() => DropDownloads();

    /// <summary>Cancels all download tasks, so that none can fail and ask the player whether to retry.</summary>
    void DropDownloads()
    {
        DownloadTasks.Clear();
        CurrentTask?.Release();
        CurrentTask = null;
    }

    IEnumerator Download(Func<DownloadTask.OnDownloadComplete, DownloadTask> make, DownloadTask.OnDownloadComplete onComplete)
    {
        while (CurrentTask is not null)
            yield return null;
        WebRequest? response = null;
        var task = make(received => response = received);
        DownloadTasks.Enqueue(task);
        // Waits until the download or a retry has succeeded. Ignored errors count as success.
        while (!task.IsDoneSuccess())
            yield return null;
        onComplete(response);
    }

    void UpdateDownloadTask()
    {
        while (CurrentTask is null)
        {
            if (!DownloadTasks.TryDequeue(out var next))
                return;
            // Starts the task. Without an address, the task is dropped, and the coroutine that requested it waits forever.
            var hasBegun = next.BeginTask();
            if (hasBegun)
                CurrentTask = next;
        }
        CurrentTask.UpdateTask();
        // Clears CurrentTask only after success, so that a failed task can be retried.
        if (CurrentTask.IsDoneSuccess())
            CurrentTask = null;
    }
}
