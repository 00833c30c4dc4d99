using SkiaSharp;

namespace Builder.Art;

/// <summary>Writes PNG files.</summary>
static class PictureFiles
{
    /// <summary>Compression level, up to 9. Higher levels take several times as long, for files one percent smaller.</summary>
    const int Effort = 6;

    /// <summary>Writes a PNG with premultiplied colours. The game must load it with <see cref="Engine.Texture.AsPremultiplied"/>.</summary>
    public static void WritePremultiplied(SKBitmap bitmap, string path)
    {
        // Keeps the encoder from dividing the colours by their alpha.
        using var pixels = new SKPixmap(bitmap.Info.WithAlphaType(SKAlphaType.Unpremul), bitmap.GetPixels());
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub | SKPngEncoderFilterFlags.Up, Effort))
            ?? throw new IOException($"cannot encode {path}");
        Save(data, path);
    }

    /// <summary>Writes a standard PNG, whose colours are not premultiplied.</summary>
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
