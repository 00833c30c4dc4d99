using StbImageSharp;

namespace Engine;

/// <summary>Reads PNG pictures into RGBA rows from the top.</summary>
public static class PngReader
{
    const int LargestSide = 16384;

    /// <exception cref="FormatException">The file is damaged, no picture, or too large.</exception>
    public static Texture Read(string name, byte[] file)
    {
        try
        {
            if (ImageInfo.FromStream(new MemoryStream(file)) is not { Width: > 0 and <= LargestSide, Height: > 0 and <= LargestSide })
                throw new FormatException($"The picture {name} has no size that can be shown");
            if (PlainPng.Read(name, file) is { } plain) return plain;
            var picture = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
            return new Texture(name, picture.Width, picture.Height, picture.Data);
        }
        catch (InvalidOperationException error) { throw new FormatException($"The picture {name} cannot be read: {error.Message}"); }
    }
}
