/*
 * Builds two small JSON files into a bundle, loads it from the patch server, and checks how
 * EngineDataLoader maps requested names to its text files.
 */
using VYRClient;

namespace ClientTests;

/// <summary>Reads table files from real bundles.</summary>
public sealed class EngineDataLoaderTests : PatchGame
{
    [Fact]
    public void Table_files_are_found_without_extension_and_missing_ones_are_null()
    {
        Put("tabletexts/a.json", "one");
        Put("tabletexts/bc.json", "two");
        ReadManifest();
        AssetBundleManager.LoadAssetBundle("tabletexts");
        UntilReal(() => AssetBundleManager.IsLoadedAssetBundle("tabletexts"));
        var loader = new EngineDataLoader();
        // Case and extension are ignored, and the inner dot is dropped: tabletexts/b.c.json finds
        // the file stored as bc.json.
        Assert.Equal(["one", "one", "two", null], new[] { "TableTexts/a.json", "tabletexts/a", "tabletexts/b.c.json", "tabletexts/d.json" }.Select(loader.ToStringFromFile));
        Assert.Equal("one"u8.ToArray(), loader.ToBytesFromFile("tabletexts/a.bytes"));
        Assert.Null(loader.ToBytesFromFile("nowhere/a.bytes"));
        Assert.True(loader.FileExists("tabletexts/a"));
        Assert.False(loader.FileExists("tabletexts/d"));
        Assert.Equal([["a", "one"], ["bc", "two"]], loader.ToStringFromFiles("tabletexts", ""));
        // The second argument filters by name: "c" keeps bc and drops a, while "" keeps both.
        Assert.Equal([["bc", "two"]], loader.ToStringFromFiles("tabletexts", "c"));
        Assert.Empty(loader.ToStringFromFiles("nowhere", ""));
    }
}
