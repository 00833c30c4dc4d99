/*
 * Checks the text form of a sprite atlas: one test writes an index and parses it back, the other
 * adds one bad line to a valid index and expects an error that names it.
 */
using Engine;

namespace EngineTests;

public class SpriteAtlasTests
{
    [Fact]
    public void A_sprite_atlas_index_is_read_as_it_was_written()
    {
        AtlasPage[] pages = [new("kit-0.png", 512, 256), new("kit-1.png", 64, 64)];
        AtlasSprite[] sprites =
        [
            new("frame", 0, 4, 4, 400, 200, 2, new Edges(56, 88, 56, 56), new Edges(4, 2, 4, 6.5f)),
            new("icon", 1, 0, 0, 64, 64, 1, default, default),
        ];
        var atlas = SpriteAtlas.Parse(new SpriteAtlas(pages, sprites).ToText(), "kit.atlas");

        Assert.Equal(pages, atlas.Pages);
        // Compared in name order, since the values of a lookup by name need not come in the order
        // written.
        Assert.Equal(sprites, atlas.Sprites.Values.OrderBy(sprite => sprite.Name));
        // Width 400 at scale 2 gives 200, less 4 on either side, which makes 192.
        Assert.Equal(192, atlas.Find("frame")!.OwnWidth);
        Assert.Null(atlas.Find("none"));
    }

    [Theory]
    [InlineData("icon 0 0 0 65 10 1")]
    [InlineData("icon 0 2147483647 0 10 10 1")]
    [InlineData("icon 0 -1 0 10 10 1")]
    [InlineData("icon 1 0 0 10 10 1")]
    [InlineData("icon 0 0 0 10 10 0")]
    [InlineData("icon 0 0 0 10")]
    [InlineData("icon 0 0 0 10 10 1 4 4")]
    [InlineData("first 0 0 0 10 10 1")]
    public void An_invalid_atlas_line_throws_an_error_with_its_line_number(string line)
    {
        // The tested line comes third, after a 64 x 64 page and a valid sprite "first", so width
        // 65 is too wide and a second "first" is a duplicate.
        var error = Assert.Throws<FormatException>(() => SpriteAtlas.Parse($"page a.png 64 64\nfirst 0 0 0 10 10 1\n{line}\n", "a.atlas"));
        Assert.StartsWith("a.atlas(3)", error.Message);
    }
}
