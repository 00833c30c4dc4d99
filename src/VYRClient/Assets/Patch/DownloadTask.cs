/*
 * Drives one download from start to hand-over. BeginTask creates the request, and UpdateTask,
 * meant to be called once per frame, watches it until it finishes, fails, stalls or its address
 * stays out of reach. A finished response goes to onComplete. Trouble is either ignored or put to
 * the player, whose answer returns through OnUserReply and can start a new request.
 */
using Engine;

namespace VYRClient;

public partial class LoadingManager
{
    /// <summary>One file on its way. When it fails, stands still or the network is gone, the player says whether to try again.</summary>
    public class DownloadTask(
        string displayFilename, string url, DownloadTask.OnDownloadComplete onComplete,
        IDonwloadProgressMsgHandler progressMsgHandler, IRetryMsgBoxHandler msgboxHandler, bool canIgnore)
    {
        public enum TaskStatus { Wait, Running, Success, Failed, WaitUserReply, InteralError }

        /// <summary>The response belongs to the receiver. There is none when the failure of the file may be ignored.</summary>
        public delegate void OnDownloadComplete(WebRequest? response);
        public delegate void OnReplyMessageBox(bool retry);

        const int Samples = 10;
        const float UnreachableSeconds = 3, StallSeconds = 60;

        protected readonly string displayFilename = displayFilename;
        protected readonly string url = url;
        /// <summary>
        /// UpdateTask needs a request here while Status is Running, so after Release the task must
        /// be begun again before it is updated.
        /// </summary>
        protected WebRequest? www;

        /// <summary>The bytes received so far, in the last frames.</summary>
        readonly List<long> lastDownloadBytes = new(Samples);
        float notProgressingTime;
        float notNetworkReachabilityTime;

        public TaskStatus Status { get; private set; }

        /// <summary>
        /// Returns false for an empty address. No request exists then, UpdateTask skips the task,
        /// and onComplete does not run.
        /// </summary>
        public bool BeginTask()
        {
            notNetworkReachabilityTime = notProgressingTime = 0;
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
            // Each of them keeps its own time.
            var reachable = CheckInternetReachability();
            var error = CheckError();
            var stalled = CheckTimeout();
            if (reachable && !error && !stalled)
                return;
            // A file that may be missing counts as a success: the receiver gets null, and the
            // request is disposed here because nobody takes it over.
            if (canIgnore)
            {
                Release();
                Complete(null);
                return;
            }
            // Set before the box is shown. A handler that replies at once sets the status back to
            // Running, and a later assignment here would undo that and halt the task.
            Status = TaskStatus.WaitUserReply;
            if (error)
                Log.Warning($"{url}: {www.Error}");
            msgboxHandler.ShowRetryMsgBox(OnUserReply, !reachable, error, stalled);
        }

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
            // Comes first because MakeWebRequest overwrites www, which would leave the old request
            // undisposed.
            Release();
            BeginTask();
        }

        /// <summary>Ends a transfer that nobody waits for any more.</summary>
        public void Release()
        {
            www?.Dispose();
            www = null;
        }

        protected virtual void MakeWebRequest() => www = WebRequest.Get(url);

        bool CheckInternetReachability()
        {
            // One reachable frame resets the time. With frames of 0.5 s, six unreachable ones add
            // up to 3 and still pass; the seventh, at 3.5, does not.
            notNetworkReachabilityTime = WebRequest.CanReach(url) ? 0 : notNetworkReachabilityTime + Clock.Delta;
            return notNetworkReachabilityTime <= UnreachableSeconds;
        }

        bool CheckError() => www is { IsDone: true, Error.Length: > 0 };

        /// <summary>Counts the time while the last samples are all equal.</summary>
        bool CheckTimeout()
        {
            if (lastDownloadBytes.Count >= Samples)
                lastDownloadBytes.RemoveAt(0);
            lastDownloadBytes.Add(www!.Received);
            if (lastDownloadBytes.Count < Samples)
                return false;
            if (lastDownloadBytes[^1] != lastDownloadBytes[0])
            {
                notProgressingTime = 0;
                lastDownloadBytes.Clear();
                return false;
            }
            // The time is compared before the frame is added. With frames of 0.5 s and no
            // progress, counting starts at call 10, reaches 60.5 at call 130, and call 131 reports
            // the stall.
            if (notProgressingTime > StallSeconds)
                return true;
            notProgressingTime += Clock.Delta;
            return false;
        }

        void Complete(WebRequest? response)
        {
            Status = TaskStatus.Success;
            // Cleared before the callback, because the response now belongs to the receiver and a
            // later Release must not dispose it.
            www = null;
            onComplete(response);
        }
    }

    /// <summary>A version of a bundle, which the cache keeps.</summary>
    public class DownloadTask_AssetBundle(
        string bundleName, string url, DownloadTask.OnDownloadComplete onComplete,
        IDonwloadProgressMsgHandler progressMsgHandler, IRetryMsgBoxHandler msgboxHandler, string hash)
        : DownloadTask(bundleName, url, onComplete, progressMsgHandler, msgboxHandler, false)
    {
        /// <summary>
        /// displayFilename holds the bundle's name here. The base class gets false for canIgnore,
        /// so onComplete receives a response whenever it runs.
        /// </summary>
        protected override void MakeWebRequest() => www = WebRequest.Bundle(url, displayFilename, hash, BundleCache.Current);
    }
}
