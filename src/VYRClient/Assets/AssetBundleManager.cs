namespace VYRClient;

public partial class AssetBundleManager
{
    /// <summary>The revision of the patch data in use.</summary>
    public static int PatchDataRevision { get; set; }
}
