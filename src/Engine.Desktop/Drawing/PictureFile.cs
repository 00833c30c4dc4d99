using SkiaSharp;

namespace Engine.Desktop;

static class PictureFile
{
    /// <summary>Saves RGBA rows, top row first, as an opaque PNG file. Sets their alpha to 255.</summary>
    public static void Save(string path, byte[] pixels, int width, int height)
    {
        for (var i = 3; i < pixels.Length; i += 4)
            pixels[i] = 255;
        using var picture = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), pixels);
        using var rows = picture.PeekPixels();
        // Compresses quickly: the best compression takes longer than drawing the frame, and saves little.
        using var png = rows.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 2))!;
        UserFiles.WriteAtomically(path, png.AsSpan());
    }
}
