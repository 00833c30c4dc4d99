/*
 * Lets a DownloadTask report progress to LoadingManager, which ignores empty names.
 */
namespace VYRClient;

public interface IDonwloadProgressMsgHandler
{
    void OnDownloading(string name, float progress);
}
