/*
 * Checks the drawn interface pictures: that drawing twice gives the same bytes, that message
 * backgrounds hide what is behind them, and that each listed sprite exists. Input comes from the
 * repository, and the trial atlases go to a temporary folder that Dispose deletes.
 */
using Builder.Art;
using Engine;
using SkiaSharp;

namespace Builder.Tests;

public sealed class PictureTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("pictures").FullName;
    readonly string _root = Repository.FindRoot();

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Sprite_atlases_are_generated_reproducibly()
    {
        var theme = Theme.Load(Path.Combine(_root, "content", "theme.xml"));
        byte[][] Draw(string folder)
        {
            var path = Directory.CreateDirectory(Path.Combine(_folder, folder)).FullName;
            new AtlasDrawer(theme).Write(path, "kit", PictureStep.Kit(new Palette(theme)), [("further", "slot")]);
            // Sorting the names pairs up the same files from both folders, since the order of a
            // listing is not fixed.
            return [.. Directory.GetFiles(path).Order(StringComparer.Ordinal).Select(File.ReadAllBytes)];
        }

        byte[][] first = Draw("a"), second = Draw("b");
        // Without this, a drawer that wrote nothing would pass the comparison.
        Assert.True(first.Length >= 2);
        for (var i = 0; i < first.Length; i++)
            Assert.True(first[i].AsSpan().SequenceEqual(second[i]));
    }

    [Theory]
    [InlineData("toast")]
    [InlineData("notice")]
    public void The_background_of_a_message_is_opaque_behind_the_text(string name)
    {
        var theme = Theme.Load(Path.Combine(_root, "content", "theme.xml"));
        var picture = PictureStep.Kit(new Palette(theme)).Single(picture => picture.Name == name);
        using var bitmap = new SKBitmap((int)picture.Width, (int)picture.Height);
        using (var canvas = new SKCanvas(bitmap))
            picture.Draw(canvas);
        Assert.Equal(byte.MaxValue, bitmap.GetPixel(bitmap.Width / 2, bitmap.Height / 2).Alpha);
    }

    [Fact]
    public void Every_listed_sprite_is_drawn()
    {
        var names = new PictureStep(_root).RenewAtlases().Values.SelectMany(atlas => atlas.Sprites.Keys).ToList();
        // Sprites are looked up by name across the atlases together, so no name may occur twice.
        Assert.Equal(names.Count, names.Distinct().Count());

        var icons = Path.Combine(_root, "artifacts", "content", "pictures", "icons");
        // Entries whose group is a folder must exist as separate files in that folder of icons.
        // All others must be in an atlas.
        Assert.DoesNotContain(SpriteList.Read(Path.Combine(_root, "content", "sprites")), entry =>
            SpriteList.IsFolder(entry.Group) ? !File.Exists(Path.Combine(icons, entry.Group, entry.Name + ".png")) : !names.Contains(entry.Name));
    }
}
