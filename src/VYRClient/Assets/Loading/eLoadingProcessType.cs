namespace VYRClient;

/// <summary>The steps of the loading scene.</summary>
public enum eLoadingProcessType
{
    Unload,
    DownloadAssetBundle,
    SceneUnload,
    SceneLoad,
    ConfigLoad,
    DataLoad,
    __MAX__,
}
