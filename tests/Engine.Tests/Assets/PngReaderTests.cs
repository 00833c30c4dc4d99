using Engine;
using SkiaSharp;

namespace EngineTests;

public class PngReaderTests
{
    /// <summary>2 by 2 RGBA pixels. The second is transparent, but has a colour.</summary>
    static readonly byte[] Pixels = [250, 0, 0, 255, 10, 120, 30, 0, 0, 0, 250, 128, 7, 8, 9, 1];

    [Fact]
    public void A_PNG_image_is_decoded_with_the_colours_of_transparent_pixels()
    {
        var read = PngReader.Read("some", Encode());

        Assert.Equal((2, 2), (read.Width, read.Height));
        Assert.Equal(Pixels, read.Pixels);
    }

    /// <summary>Cuts the file before its pixels, which begin at byte 57, and within them.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(50)]
    [InlineData(70)]
    public void A_truncated_PNG_image_throws_a_FormatException(int length) =>
        Assert.Throws<FormatException>(() => PngReader.Read("some", Encode()[..length]));

    static byte[] Encode()
    {
        using var image = SKImage.FromPixelCopy(new SKImageInfo(2, 2, SKColorType.Rgba8888, SKAlphaType.Unpremul), Pixels);
        using var png = image.Encode();
        return png.ToArray();
    }
}
