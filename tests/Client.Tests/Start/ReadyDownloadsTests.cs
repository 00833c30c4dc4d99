/*
 * Builds a small patch folder, hard-links one of its files and builds again with other content. A
 * hard link shares its data with the original, so the link keeps the old content only if the
 * builder puts a new file in place instead of writing into the old one.
 */
using Game;

namespace ClientTests;

/// <summary>Tests <see cref="ReadyDownloads.HardLink"/>, which links the patch server's files instead of downloading them.</summary>
public sealed class ReadyDownloadsTests : PatchGame
{
    string Linked => Path.Combine(PatchFolder, "linked");

    [Theory]
    [InlineData("props/Chest.xml", "bundles/1/Any/props.bundle")]
    [InlineData("movies/opening.mp4", "external/opening.mp4")]
    public void A_linked_file_keeps_its_content_when_the_builder_replaces_the_original_during_a_game(string source, string built)
    {
        var original = Path.Combine(PatchFolder, built);
        Put(source, """<obj name="chest"/>""");
        Build();
        var old = File.ReadAllBytes(original);
        ReadyDownloads.HardLink(Linked, original);

        Put(source, """<obj name="box"/>""");
        // The open stream plays the running game. It shares reading and deletion but not writing.
        using (new FileStream(Linked, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete)) Build();
        // Proves that the second build really changed the original, without which the next check
        // would mean nothing.
        Assert.NotEqual(old, File.ReadAllBytes(original));
        Assert.Equal(old, File.ReadAllBytes(Linked));
    }

    [Fact]
    public void A_link_to_a_missing_file_is_not_created()
    {
        ReadyDownloads.HardLink(Linked, Path.Combine(PatchFolder, "missing"));
        Assert.False(Path.Exists(Linked));
    }
}
