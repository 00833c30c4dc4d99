using SkiaSharp;

namespace Builder.Art;

/// <summary>Writes picture files.</summary>
static class PictureFiles
{
    /// <summary>Of 9. From here on a picture takes several times as long to pack for one percent less.</summary>
    const int Effort = 6;

    /// <summary>
    /// A PNG whose bytes are the premultiplied colours as they are: they go to the graphics card unchanged, soft rims get
    /// no dark fringe, and light can be added by colour without alpha.
    /// </summary>
    public static void WritePremultiplied(SKBitmap bitmap, string path)
    {
        using var pixels = new SKPixmap(bitmap.Info.WithAlphaType(SKAlphaType.Unpremul), bitmap.GetPixels());
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub | SKPngEncoderFilterFlags.Up, Effort))
            ?? throw new IOException($"cannot encode {path}");
        Save(data, path);
    }

    /// <summary>A common PNG; what is opaque takes three bytes a pixel.</summary>
    public static void WritePlain(SKBitmap bitmap, string path)
    {
        using var pixels = bitmap.PeekPixels();
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub | SKPngEncoderFilterFlags.Up, Effort)) ?? throw new IOException($"cannot encode {path}");
        Save(data, path);
    }

    static void Save(SKData data, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var file = File.Create(path);
        data.SaveTo(file);
    }
}
