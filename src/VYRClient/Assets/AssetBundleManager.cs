namespace VYRClient;

public partial class AssetBundleManager
{
    /// <summary>The revision of the patch data in use.</summary>
    public static int PatchDataRevision { get; set; }

    /// <summary>Where bundles are downloaded from.</summary>
    public static string BaseDownloadingURL { get; set; } = "";

    public static bool IsAssetBundleLoading => false;
}
