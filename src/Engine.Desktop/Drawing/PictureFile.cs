using SkiaSharp;

namespace Engine.Desktop;

static class PictureFile
{
    /// <summary>Writes RGBA rows from the top as PNG.</summary>
    public static void Save(string path, byte[] pixels, int width, int height)
    {
        for (var i = 3; i < pixels.Length; i += 4) pixels[i] = 255;
        using var picture = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), pixels);
        using var png = picture.Encode(SKEncodedImageFormat.Png, 90);
        StoredData.WriteWhole(path, png.AsSpan());
    }
}
