namespace VYRClient;

/// <summary>Asks the player what to do about a download that does not go on.</summary>
public interface IRetryMsgBoxHandler
{
    void ShowRetryMsgBox(LoadingManager.DownloadTask.OnReplyMessageBox onReply, bool bDisconnected, bool bError, bool bTimeout);
    void RestartApp();
}
