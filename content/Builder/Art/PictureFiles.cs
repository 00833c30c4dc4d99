using SkiaSharp;

namespace Builder.Art;

/// <summary>Writes PNG files.</summary>
static class PictureFiles
{
    /// <summary>Compression level, up to 9. Higher ones take several times as long, for files one percent smaller.</summary>
    const int Effort = 6;

    /// <summary>
    /// Writes a PNG with premultiplied colours, which the game passes to the graphics card unchanged. Soft edges get no dark
    /// fringe, and colour without alpha adds light.
    /// </summary>
    public static void WritePremultiplied(SKBitmap bitmap, string path)
    {
        // The encoder would convert the colours if it knew that they are premultiplied.
        using var pixels = new SKPixmap(bitmap.Info.WithAlphaType(SKAlphaType.Unpremul), bitmap.GetPixels());
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub | SKPngEncoderFilterFlags.Up, Effort))
            ?? throw new IOException($"cannot encode {path}");
        Save(data, path);
    }

    /// <summary>Writes a normal PNG. An opaque bitmap takes three bytes a pixel.</summary>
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
