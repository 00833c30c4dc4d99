namespace VYRClient;

/// <summary>Asks the player whether to retry a failed or stalled download.</summary>
public interface IRetryMsgBoxHandler
{
    void ShowRetryMsgBox(LoadingManager.DownloadTask.OnReplyMessageBox onReply, bool bDisconnected, bool bError, bool bTimeout);
    void RestartApp();
}
