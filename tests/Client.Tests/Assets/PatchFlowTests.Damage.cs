/*
 * Alters files between two runs of the patch flow and checks when the damage is noticed and what
 * the next start downloads or deletes. The helpers Start and Finish play one process start each.
 */
using Engine;
using VYRClient;

namespace ClientTests;

// Files damaged on the disk or in transit cost at most one restart.
public sealed partial class PatchFlowTests
{
    /// <summary>
    /// Changes one bit of the third byte from the end. The length stays the same, so only a check
    /// of the content can notice it. The file needs at least three bytes.
    /// </summary>
    static void FlipLastBit(string file)
    {
        var bytes = File.ReadAllBytes(file);
        bytes[^3] ^= 1;
        File.WriteAllBytes(file, bytes);
    }

    [Fact]
    public void A_damaged_cached_bundle_is_downloaded_again()
    {
        Start();
        Finish();
        var cached = BundleCache.Current.PathOf("props", AssetBundleManager.AssetBundleManifestObject!.HashOf("props")!);
        AssetBundleManager.InitAssetBundleManager();
        FlipLastBit(cached);
        Start();
        Finish();
        // The start above still succeeds with the damaged file; the damage shows only when an
        // asset is read. The next start then downloads props alone.
        Assert.Null(AssetBundleManager.LoadAssetSync<Template>("props/Chest"));
        ExpectError("is damaged");

        Start();
        Finish();
        Assert.Equal(["props"], SentBundles);
        Assert.NotNull(AssetBundleManager.LoadAssetSync<Template>("props/Chest"));
    }

    [Fact]
    public void A_damaged_bundle_manifest_is_unloaded()
    {
        FlipLastBit(FileOf("Any"));
        Start();
        AwaitBox("29");
        ExpectError("is damaged");
        Assert.False(AssetBundleManager.IsLoadedAssetBundle(AssetBundleManager.GetPlatformName()!));
    }

    [Fact]
    public void Partial_files_of_an_interrupted_download_are_deleted()
    {
        Start();
        Finish();
        string[] parts = [Directory.GetFiles(BundleCache.Current.Folder, "*", SearchOption.AllDirectories)[0] + ".0123.part", Movie + ".4567.part"];
        foreach (var part in parts)
            File.WriteAllText(part, "half");
        Start();
        Finish();
        Assert.DoesNotContain(parts, File.Exists);
    }
}
