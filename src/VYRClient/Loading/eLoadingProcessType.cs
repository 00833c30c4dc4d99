namespace VYRClient;

/// <summary>A step of the loading scene. The <see cref="LoadingManager"/> selects the steps and their order.</summary>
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
