namespace VYRClient;

/// <summary>Reaches the device's own services.</summary>
public partial class PlatformManager
{
    /// <summary>What the device's own system does for the game.</summary>
    public NativeCall nativeCall { get; } = new();

    public void AddDownloadRequest(AssetBundleDownloadIOS request) => nativeCall.AddDownloadRequest(request);

    public void DownloadExternData(string url, Action<string, float> progress, Action<string, bool, string> finish) =>
        nativeCall.DownloadExtern(url, progress, finish);

    /// <summary>Tells the publisher's tracking service how far a new player has come. A desktop has none.</summary>
    public void EventTracking(string evtName) { }
}
