using System.Collections;
using Engine;

namespace VYRClient;

// The steps that synchronize the movie folder with the server's list. Movies are plain files outside the asset bundles.
public partial class LoadingManager
{
    const string _MD5FILE_ = "external.md5";
    const float LongestSizeRequest = 60;

    /// <summary>File names of missing and outdated movies, which are to be downloaded.</summary>
    readonly List<string> listDownload = [];

    static string ExternalAddress => AssetBundleManager.versionInfo.ExternalDataURL;

    IEnumerator PatchStep_CalculateExternalDataDownloadSize()
    {
        ShowStep(TextId.CheckingVideos);
        yield return coCheckMovies();
    }

    /// <summary>Collects missing and changed movies for download, and deletes movies that are not in the server's list.</summary>
    public IEnumerator coCheckMovies()
    {
        listDownload.Clear();
        if (IsStandaloneBuild())
            yield break;
        var folder = GameManager.externalDataPath;
        var reading = Task.Run(() => ExternalDataList.ReadFolder(folder));
        while (!reading.IsCompleted)
            yield return null;
        var local = reading.GetAwaiter().GetResult();

        if (UseIOSBackgroundDownload)
        {
            // Only requests the download. The next statement waits for its end.
            PlatformManager.Instance.DownloadExternData(ExternalAddress + _MD5FILE_, OnIOSExternPg, OnIOSExternFinish);
            yield return DownloadExternalDataIOS([_MD5FILE_], showsProgress: false);
        }
        else
            yield return DownloadExternalData(_MD5FILE_, showsProgress: false);

        var list = folder + _MD5FILE_;
        var files = File.Exists(list) ? ExternalDataList.Parse(File.ReadAllBytes(list)) : null;
        if (files is null)
        {
            Log.Warning("The list of external files is damaged: the files stay as they are");
            yield break;
        }
        foreach (var (name, md5) in files)
        {
            // Removes the file from local. After the loop, local has only files that are not in the server's list.
            local.Remove(name, out var ownMd5);
            if (ownMd5 != md5)
                listDownload.Add(name);
        }
        // Deletes files that are not in the server's list.
        foreach (var name in local.Keys)
            DeleteFile(folder + name);
        foreach (var name in listDownload)
            yield return AddSize(ExternalAddress + name);
    }

    IEnumerator PatchStep_DownloadExternalData()
    {
        ShowStep(TextId.DownloadingVideos);
        downloadExtProgressData.Clear();
        yield return DownloadExternalData();
        downloadExtProgressData.Clear();
    }

    IEnumerator DownloadExternalData()
    {
        // Skips the file that lists the movies, because it is already downloaded.
        listDownload.Remove(_MD5FILE_);
        if (UseIOSBackgroundDownload)
            yield return DownloadExternalDataIOS(listDownload, showsProgress: true);
        else
        {
            foreach (var name in listDownload)
                yield return DownloadExternalData(name, showsProgress: true);
        }
        listDownload.Clear();
    }

    IEnumerator DownloadExternalData(string filename, bool showsProgress)
    {
        WebRequest? response = null;
        yield return DownloadFile(ExternalAddress + filename, received => response = received, canIgnoreError: false, filename);
        UserFiles.WriteAtomically(GameManager.externalDataPath + filename, response!.Bytes);
        response.Dispose();
        if (showsProgress)
            OnDownloadExternalPregress(filename, 1);
    }

    /// <summary>Adds a file's size to the download size. An unknown size counts as 0.</summary>
    IEnumerator AddSize(string address)
    {
        using var request = WebRequest.Head(address);
        for (var waited = 0f; !request.IsDone && waited < LongestSizeRequest; waited += Clock.Delta)
            yield return null;
        totalDownloadSize += new CustomDownloadHandlerScript(request).GetContentLength();
    }

    static void DeleteFile(string path)
    {
        try { File.Delete(path); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"{path} cannot be deleted: {error.Message}"); }
    }
}
