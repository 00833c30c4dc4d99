using Engine;

namespace VYRClient;

public partial class GameManager
{
    /// <summary>What ships with the program as plain files.</summary>
    public static string streamingAssetsPath { get; set; } = Path.Combine(AppContext.BaseDirectory, "StreamingAssets");

    /// <summary>The folder of the movies, with a closing "/".</summary>
    public static string externalDataPath =>
        (LoadingManager.UseIOSBackgroundDownload ? LoadingManager.TemporaryCachePath : LoadingManager.IsStandaloneBuild() ? streamingAssetsPath : StoredData.Folder)
        + "/externalData/";
}
