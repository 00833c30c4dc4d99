/*
 * Runs a single download as a small state machine. BeginTask sends the request, and UpdateTask
 * must then be called once per frame, because it adds up frame times to detect a lost connection
 * or a stalled transfer. A finished transfer goes to onComplete. A problem either counts as
 * success with a null response, if canIgnore is set, or waits in WaitUserReply until OnUserReply
 * retries or restarts the game. DownloadTask_AssetBundle changes only the kind of request.
 */
using Engine;

namespace VYRClient;

public partial class LoadingManager
{
    /// <summary>Downloads one file. After an error, skips it or offers a retry.</summary>
    public class DownloadTask(
        string displayFilename, string url, DownloadTask.OnDownloadComplete onComplete,
        IDonwloadProgressMsgHandler progressMsgHandler, IRetryMsgBoxHandler msgboxHandler, bool canIgnore)
    {
        public enum TaskStatus { Wait, Running, Success, Failed, WaitUserReply, InteralError }

        /// <summary>Runs after the download, and must dispose the response. The response is null if an error was ignored.</summary>
        public delegate void OnDownloadComplete(WebRequest? response);
        public delegate void OnReplyMessageBox(bool retry);

        const int Samples = 10;
        const float UnreachableSeconds = 3, StallSeconds = 60;

        protected readonly string displayFilename = displayFilename;
        protected readonly string url = url;
        protected WebRequest? www;

        /// <summary>Total bytes received, with one sample per frame.</summary>
        readonly List<long> lastDownloadBytes = new(Samples);
        float notProgressingTime;
        float notNetworkReachabilityTime;

        public TaskStatus Status { get; private set; }

        public bool BeginTask()
        {
            // Both timers start again, so that a retry gets the full waiting times.
            notNetworkReachabilityTime = 0;
            notProgressingTime = 0;
            // An empty address ends in InteralError without a request, and UpdateTask then does
            // nothing.
            if (url.Length == 0)
            {
                Status = TaskStatus.InteralError;
                return false;
            }
            MakeWebRequest();
            Status = TaskStatus.Running;
            return true;
        }

        public void UpdateTask()
        {
            if (Status != TaskStatus.Running)
                return;
            if (www is { IsDone: true, Error: null })
            {
                Complete(www);
                return;
            }
            progressMsgHandler.OnDownloading(displayFilename, www!.Progress);
            // Checks the connection in each frame, because the method measures how long it has been lost.
            var reachable = CheckInternetReachability();
            var error = CheckError();
            // All three checks run before the test below, because the box is told the result of
            // each.
            var stalled = CheckTimeout();
            if (reachable && !error && !stalled)
                return;
            if (canIgnore)
            {
                // Disposes the failed request here, since the callback receives null and has
                // nothing to dispose.
                Release();
                Complete(response: null);
                return;
            }
            // Set before the box opens, so that the next frames return early and do not open it
            // again.
            Status = TaskStatus.WaitUserReply;
            if (error)
                Log.Warning($"{url}: {www.Error}");
            msgboxHandler.ShowRetryMsgBox(OnUserReply, !reachable, error, stalled);
        }

        /// <summary>
        /// Also true for a file that was skipped after an error.
        /// </summary>
        public bool IsDoneSuccess() => Status == TaskStatus.Success;

        public void OnUserReply(bool retry)
        {
            Status = TaskStatus.Running;
            if (retry)
                RetryTask();
            else
                msgboxHandler.RestartApp();
        }

        public void RetryTask()
        {
            // Must come before BeginTask, which overwrites www and would leave the old request
            // undisposed.
            Release();
            BeginTask();
        }

        /// <summary>Cancels the transfer.</summary>
        public void Release()
        {
            www?.Dispose();
            www = null;
        }

        protected virtual void MakeWebRequest() => www = WebRequest.Get(url);

        bool CheckInternetReachability()
        {
            // One reachable frame resets the time. With frames of 0.5 seconds, the sixth lost
            // frame gives 3.0 and still passes, and the seventh fails.
            notNetworkReachabilityTime = WebRequest.CanReach(url) ? 0 : notNetworkReachabilityTime + Clock.Delta;
            return notNetworkReachabilityTime <= UnreachableSeconds;
        }

        bool CheckError() => www is { IsDone: true, Error.Length: > 0 };

        /// <summary>Whether the number of received bytes has not changed for longer than <see cref="StallSeconds"/>.</summary>
        bool CheckTimeout()
        {
            // Drops the oldest sample, so the list covers the last ten frames.
            if (lastDownloadBytes.Count >= Samples)
                lastDownloadBytes.RemoveAt(0);
            lastDownloadBytes.Add(www!.Received);
            if (lastDownloadBytes.Count < Samples)
                return false;
            // Any difference between newest and oldest counts as progress. Clearing the list means
            // that ten new samples are needed before time is counted again.
            if (lastDownloadBytes[^1] != lastDownloadBytes[0])
            {
                notProgressingTime = 0;
                lastDownloadBytes.Clear();
                return false;
            }
            if (notProgressingTime > StallSeconds)
                return true;
            // Counts only frames with a full list and no progress, so a stall is reported slightly
            // later than StallSeconds.
            notProgressingTime += Clock.Delta;
            return false;
        }

        void Complete(WebRequest? response)
        {
            Status = TaskStatus.Success;
            // The response now belongs to the callback. Without this, a later Release would
            // dispose it too.
            www = null;
            onComplete(response);
        }
    }

    /// <summary>Downloads one version of a bundle into the cache.</summary>
    public class DownloadTask_AssetBundle(
        string bundleName, string url, DownloadTask.OnDownloadComplete onComplete,
        IDonwloadProgressMsgHandler progressMsgHandler, IRetryMsgBoxHandler msgboxHandler, string hash)
        : DownloadTask(bundleName, url, onComplete, progressMsgHandler, msgboxHandler, canIgnore: false)
    {
        /// <summary>
        /// Runs for each attempt, so a retry asks for the same hash and cache. The base class keeps
        /// the bundle name in displayFilename.
        /// </summary>
        protected override void MakeWebRequest() => www = WebRequest.Bundle(url, displayFilename, hash, BundleCache.Current);
    }
}
