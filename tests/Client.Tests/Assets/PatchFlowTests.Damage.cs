using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>Files damaged on the disk or in transit cost at most one restart.</summary>
public sealed partial class PatchFlowTests
{
    static void FlipLastBit(string file)
    {
        var bytes = File.ReadAllBytes(file);
        bytes[^3] ^= 1;
        File.WriteAllBytes(file, bytes);
    }

    [Fact]
    public void A_cached_bundle_that_turns_out_damaged_is_fetched_again()
    {
        Start();
        Finish();
        var cached = BundleCache.Current.PathOf("props", AssetBundleManager.AssetBundleManifestObject!.HashOf("props")!);
        AssetBundleManager.InitAssetBundleManager();
        FlipLastBit(cached);
        Start();
        Finish();
        Assert.Null(AssetBundleManager.LoadAssetSync<Template>("props/Chest"));
        ExpectError("is damaged");

        Start();
        Finish();
        Assert.Equal(["props"], SentBundles);
        Assert.NotNull(AssetBundleManager.LoadAssetSync<Template>("props/Chest"));
    }

    [Fact]
    public void A_damaged_manifest_is_forgotten_before_the_next_one_comes()
    {
        FlipLastBit(FileOf("Any"));
        Start();
        AwaitBox("29");
        ExpectError("is damaged");
        Assert.False(AssetBundleManager.IsLoadedAssetBundle(AssetBundleManager.GetPlatformName()!));
    }

    [Fact]
    public void What_a_killed_download_left_is_swept_away()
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
