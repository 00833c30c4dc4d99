using StbImageSharp;

namespace Engine;

/// <summary>Reads PNG images into textures.</summary>
public static class PngReader
{
    const int LargestSide = 16384;

    /// <summary>From this many bytes of pixels on, a texture keeps its file, from which the pixels can be unpacked again.</summary>
    const int LargePicture = 1 << 20;

    /// <exception cref="FormatException">The file is damaged, no image, or too large.</exception>
    public static Texture Read(string name, byte[] file)
    {
        try
        {
            if (ImageInfo.FromStream(new MemoryStream(file)) is not { Width: > 0 and <= LargestSide, Height: > 0 and <= LargestSide })
                throw new FormatException($"The picture {name} has no size that can be shown");
            var (width, height, pixels) = Unpack(file);
            // The texture of a large picture can free its pixels, and unpack them again when they are needed.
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
