using Engine;

namespace VYRClient;

public partial class LoadingManager
{
    /// <summary>Whether the device's own transfer service brings the files.</summary>
    public static bool UseIOSBackgroundDownload => NativeCall.HasBackgroundDownload;

    /// <summary>Where that service puts them.</summary>
    public static string TemporaryCachePath => Path.Combine(StoredData.Folder, "temporary");
}
