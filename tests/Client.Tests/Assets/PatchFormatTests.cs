/*
 * Feeds handwritten text and bytes to the parsers of the patch data and checks which input they
 * accept and what they read from it. The last test covers the boxes that hand out numeric keys. No
 * server or game is started; the one static value that is changed, the patch revision, is restored
 * by its test.
 */
using VYRClient;

namespace ClientTests;

public sealed class PatchFormatTests
{
    [Fact]
    public void The_version_file_is_parsed_for_this_platform_and_the_last_duplicate_counts()
    {
        var info = new stVersionInfo();
        Assert.False(info.FromString("LoginServerURL = a"));
        // Mixes all three kinds of line break and both kinds of comment line. The port is 30002,
        // because the aOS line applies here and comes after the plain one, while the iOS line is
        // skipped. AssetBundleRevision stays 0 although the text sets 7.
        Assert.True(info.FromString(
            "#LoginServerPort = 1\r\n// Revision = 1\r\n\r\nRevision = 12\rLoginServerURL= login \nLoginServerPort = 30001\naOS:LoginServerPort = 30002\n"
            + "iOS:LoginServerPort = 30003\nAssetBundleServerURL = http://x/88/\nExternalDataURL = a=b\nAssetBundleRevision = 7\nnonsense"));
        Assert.Equal(12, info.Revision);
        Assert.Equal("login", info.LoginServerURL);
        Assert.Equal(30002, info.LoginServerPort);
        Assert.Equal("a=b", info.ExternalDataURL);
        Assert.Equal(0, info.AssetBundleRevision);

        var copy = new stVersionInfo();
        Assert.True(copy.FromString(info.ToString()));
        Assert.Equal(info, copy);
        // A port that is no number falls back to the default and is accepted, but an explicit 0
        // makes the text invalid.
        Assert.True(copy.FromString("LoginServerPort = abc"));
        Assert.Equal(stVersionInfo.defaultLoginServerPort, copy.LoginServerPort);
        Assert.False(copy.FromString("LoginServerPort = 0"));
    }

    /// <summary>
    /// The result is 0 for a listed version, 1 for a newer one and -1 for a refused one. In the
    /// third row 99 is listed only for iOS, so it counts as older than 100.
    /// </summary>
    [Theory]
    [InlineData(101, "100\n101", 0)]
    [InlineData(102, "#7\n100\r\n101", 1)]
    [InlineData(99, "100\niOS:99\n101", -1)]
    [InlineData(99, "aOS: 99", 0)]
    [InlineData(1, "", 1)]
    [InlineData(0, "x", -1)]
    public void Listed_and_newer_client_versions_may_play(int own, string list, int result) =>
        Assert.Equal(result, new stVersionInfo { Revision = own }.IsRecentVersion(list));

    /// <summary>
    /// Numbers may be given as strings, and the hash is turned to lower case. Refused are an empty
    /// or missing list, duplicate names, null values, text that is not JSON, and sizes above
    /// int.MaxValue, such as 3,000,000,000.
    /// </summary>
    [Theory]
    [InlineData("""{"Revision":"12","AllBundleInfo":[{"Name":"a/b","Hash":"AB","Size":"5"}]}""", true)]
    [InlineData("""{"Revision":12,"AllBundleInfo":[]}""", false)]
    [InlineData("""{"Revision":12}""", false)]
    [InlineData("""{"Revision":12,"AllBundleInfo":[{"Name":"a","Hash":"","Size":1},{"Name":"a","Hash":"","Size":1}]}""", false)]
    [InlineData("""{"Revision":12,"AllBundleInfo":[{"Name":"a","Hash":"","Size":3000000000}]}""", false)]
    [InlineData("""{"Revision":12,"AllBundleInfo":[{"Name":null,"Hash":null,"Size":1}]}""", false)]
    [InlineData("<html>", false)]
    public void A_damaged_patch_list_is_refused(string json, bool isGood)
    {
        var list = new PatchList();
        Assert.Equal(isGood, list.Load(json));
        if (isGood)
            Assert.Equal((12, "ab", 5), (list.Revision, list.GetBundleFileInfo("a/b")!.hash, list.GetBundleFileInfo("a/b")!.size));
    }

    [Fact]
    public void The_patch_revision_comes_from_the_URL_and_is_shown_if_newer()
    {
        Assert.Equal([88, 0, 0, 0], ((string[])["http://x/88/", "http://x/88", "http://x/y/", ""]).Select(AssetBundleManager.ParsePatchDataRevision));
        var before = AssetBundleManager.PatchDataRevision;
        AssetBundleManager.SetPatchDataRevision(63);
        // The revision is shown only if it exceeds the last part of the version: 63 is above 57,
        // but not above 63.
        Assert.Equal([" (63)", "", "", ""], ((string[])["1.2.57", "1.2.63", "1.2.x", ""]).Select(AssetBundleManager.GetDisplayPatchRevisionNo));
        AssetBundleManager.SetPatchDataRevision(0);
        Assert.Equal("", AssetBundleManager.GetDisplayPatchRevisionNo("1.2.57"));
        AssetBundleManager.SetPatchDataRevision(before);
    }

    [Fact]
    public void A_truncated_movie_list_is_refused_and_duplicates_are_dropped()
    {
        var bytes = new MemoryStream();
        var list = new BinaryWriter(bytes);
        list.Write(3);
        foreach (var (name, sum) in ((string, byte)[])[("a.mp4", 1), ("b.mp4", 2), ("a.mp4", 3)])
        {
            list.Write(name);
            list.Write(Enumerable.Repeat(sum, 16).ToArray());
        }
        var whole = bytes.ToArray();
        // The first a.mp4 wins, with sum 01 and not 03.
        Assert.Equal([("a.mp4", string.Concat(Enumerable.Repeat("01", 16))), ("b.mp4", string.Concat(Enumerable.Repeat("02", 16)))], ExternalDataList.Parse(whole));
        Assert.Null(ExternalDataList.Parse(whole[..^1]));
        // Two bytes are too few even for the four-byte count.
        Assert.Null(ExternalDataList.Parse(whole[..2]));
        // Changes the lowest byte of the count from 3 to 4, so the list promises an entry that is
        // not there.
        Assert.Null(ExternalDataList.Parse([4, .. whole[1..]]));
    }

    [Fact]
    public void Key_boxes_count_up_and_reuse_returned_keys()
    {
        var box = new KeyBoxU(5, 3, 100);
        Assert.Equal(5, box.GetKeyCount());
        Assert.Equal<uint>([1, 2], [box.PopKey(), box.PopKey()]);
        Assert.Equal(3, box.GetKeyCount());
        box.PushKey(1);
        // Returned keys queue behind the unused ones: 1 comes after 5, and only then is the new
        // key 6 made.
        Assert.Equal<uint>([3, 4, 5, 1, 6], [box.PopKey(), box.PopKey(), box.PopKey(), box.PopKey(), box.PopKey()]);

        // The limit 4 is itself never handed out, so the fourth pop throws.
        var small = new KeyBoxU(2, 2, 4);
        Assert.Equal<uint>([1, 2, 3], [small.PopKey(), small.PopKey(), small.PopKey()]);
        Assert.Throws<InvalidOperationException>(() => small.PopKey());
        Assert.Equal(int.MinValue + 1, new KeyBox(1, 1, 0).PopKey());

        var counting = new KeyBoxM();
        Assert.Equal<uint>([1, 2], [counting.PopKey(), counting.PopKey()]);
        counting.PushKey(1);
        // Flush succeeds only when no key is in use; counting then begins at 1 again.
        Assert.False(counting.Flush());
        counting.PushKey(2);
        Assert.True(counting.Flush());
        Assert.Equal(1u, counting.PopKey());
    }
}
