using System.Numerics;
using Engine;

namespace M;

/// <summary>Converts colours and paints textures. Pixel rows are counted from the bottom.</summary>
public static class MUtilColor
{
    const int Hues = 360;

    /// <summary>Reads RRGGBB or RRGGBBAA.</summary>
    [PublicAPI]
    public static Color ToColor(string hexString)
    {
        if (hexString.Length is not (6 or 8))
            throw new ArgumentException("[MUtilColor] ParseColor() invalid hexString length");
        var bytes = Convert.FromHexString(hexString);
        return new Color(bytes[0] / 255f, bytes[1] / 255f, bytes[2] / 255f, bytes.Length == 4 ? bytes[3] / 255f : 1);
    }

    [PublicAPI] public static Color ToColor(MHsvColor hsvColor) => ConvertHsvToRgb(hsvColor);

    [PublicAPI] public static MHsvColor ConvertRgbToHsv(Color color) => ConvertRgbToHsv(r: (int)(color.R * 255), b: (int)(color.B * 255), g: (int)(color.G * 255));

    /// <summary>Converts RGB channels from 0 to 255 to HSV. The blue parameter comes before the green one.</summary>
    [PublicAPI]
    public static MHsvColor ConvertRgbToHsv(double r, double b, double g)
    {
        var max = Math.Max(r, Math.Max(g, b));
        var delta = max - Math.Min(r, Math.Min(g, b));
        var saturation = max == 0 ? 0 : delta / max;
        var sector = saturation == 0 ? 0
            : max == r ? (g - b) / delta
            : max == g ? 2 + (b - r) / delta
            : 4 + (r - g) / delta;
        var hue = 60 * sector;
        return new MHsvColor(hue < 0 ? hue + Hues : hue, saturation, max / 255);
    }

    [PublicAPI] public static Color ConvertHsvToRgb(MHsvColor hsvColor) => ConvertHsvToRgb(hsvColor.H, hsvColor.S, hsvColor.V);

    public static Color ConvertHsvToRgb(double h, double s, double v)
    {
        var sector = h == Hues ? 0 : h / 60;
        var f = sector - (int)sector;
        float value = (float)v, p = (float)(v * (1 - s)), q = (float)(v * (1 - s * f)), t = (float)(v * (1 - s * (1 - f)));
        return (int)sector switch
        {
            0 => new Color(value, t, p),
            1 => new Color(q, value, p),
            2 => new Color(p, value, t),
            3 => new Color(p, q, value),
            4 => new Color(t, p, value),
            _ => new Color(value, p, q),
        };
    }

    /// <summary>Returns 360 colours by hue. Both the first and the last are red.</summary>
    [PublicAPI] public static List<Color> GenerateHsvSpectrum() => [.. Enumerable.Range(0, Hues).Select(static hue => ConvertHsvToRgb(hue % (Hues - 1), 1, 1))];

    [PublicAPI]
    public static Texture GenerateHSVTexture(int width, int height)
    {
        var spectrum = GenerateHsvSpectrum();
        // Short textures skip hues. In tall ones, a hue can fill several rows.
        var huesPerRow = height < Hues ? (float)Hues / height : 1;
        var rowsPerHue = Math.Max(1, height / Hues);
        return Paint(NewTexture(width, height), (_, y) =>
        {
            var hue = (int)(y / rowsPerHue * huesPerRow);
            return hue < Hues ? spectrum[hue] : Color.Clear;
        });
    }

    /// <summary>Paints the hue of a colour, with saturation growing to the right and value upwards.</summary>
    [PublicAPI]
    public static Texture GenerateColorTexture(Color mainColor, Texture texture)
    {
        var hue = ConvertRgbToHsv(mainColor).H;
        return Paint(texture, (x, y) => ConvertHsvToRgb(hue, (float)x / texture.Width, (float)y / texture.Height));
    }

    [PublicAPI] public static Texture GenerateColorTexture(int width, int height, Color mainColor) => GenerateColorTexture(mainColor, NewTexture(width, height));

    public static Color GetPixel(Texture texture, int x, int y)
    {
        var pixel = PixelOf(texture, x, y);
        return new Color(pixel[0] / 255f, pixel[1] / 255f, pixel[2] / 255f, pixel[3] / 255f);
    }

    internal static Texture NewTexture(int width, int height) => new("Colours", width, height, new byte[width * height * 4]);

    internal static Texture Paint(Texture texture, Func<int, int, Color> colorAt)
    {
        for (var y = 0; y < texture.Height; y++)
        {
            for (var x = 0; x < texture.Width; x++)
            {
                var channels = Vector4.Round(Vector4.Clamp(colorAt(x, y), Vector4.Zero, Vector4.One) * 255);
                for (var channel = 0; channel < 4; channel++)
                    PixelOf(texture, x, y)[channel] = (byte)channels[channel];
            }
        }
        texture.Changed();
        return texture;
    }

    static Span<byte> PixelOf(Texture texture, int x, int y) => texture.Pixels.AsSpan(((texture.Height - 1 - y) * texture.Width + x) * 4, 4);
}
