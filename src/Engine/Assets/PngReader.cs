using SkiaSharp;

namespace Engine;

/// <summary>Reads PNG images into textures.</summary>
public static class PngReader
{
    const int LargestSide = 16384;

    /// <summary>Bytes of pixels from which a texture keeps its PNG file, so that it can free the pixels and unpack them again.</summary>
    const int LargePicture = 1 << 20;

    /// <exception cref="FormatException">The file is damaged, no image, or too large.</exception>
    public static Texture Read(string name, byte[] file)
    {
        var (width, height, pixels) = Unpack(name, file);
        return new Texture(name, width, height, pixels, unpack: pixels.Length < LargePicture ? null : () => Unpack(name, file).Pixels);
    }

    static (int Width, int Height, byte[] Pixels) Unpack(string name, byte[] file)
    {
        using var codec = SKCodec.Create(new MemoryStream(file));
        if (codec?.Info is not { Width: <= LargestSide, Height: <= LargestSide } size)
            throw new FormatException($"The picture {name} has no size that can be shown");
        var info = new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var pixels = GC.AllocateUninitializedArray<byte>(info.BytesSize);
        var result = codec.GetPixels(info, pixels);
        if (result != SKCodecResult.Success)
            throw new FormatException($"The picture {name} cannot be read: {result}");
        return (info.Width, info.Height, pixels);
    }
}
