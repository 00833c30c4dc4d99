using StbImageSharp;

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
        try
        {
            if (ImageInfo.FromStream(new MemoryStream(file)) is not { Width: > 0 and <= LargestSide, Height: > 0 and <= LargestSide })
                throw new FormatException($"The picture {name} has no size that can be shown");
            var (width, height, pixels) = Unpack(file);
            return new Texture(name, width, height, pixels, unpack: pixels.Length < LargePicture ? null : () => Unpack(file).Pixels);
        }
        catch (InvalidOperationException error) { throw new FormatException($"The picture {name} cannot be read: {error.Message}"); }
    }

    static (int Width, int Height, byte[] Pixels) Unpack(byte[] file)
    {
        if (PlainPng.Read(file) is { } plain)
            return plain;
        var picture = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
        return (picture.Width, picture.Height, picture.Data);
    }
}
