/*
 * Mixes colours channel by channel and wraps Skia's gradient shaders. Light and Dark build on Mix,
 * while Down and Across are Along with one coordinate fixed. Beyond its ends, a gradient continues
 * with its outermost colours.
 */
using Engine;
using SkiaSharp;

namespace Builder.Art;

/// <summary>Colour arithmetic and gradients.</summary>
static class Shades
{
    /// <summary>
    /// Replaces the colour's alpha instead of multiplying it: .5 gives 128, even for a colour that
    /// was already translucent.
    /// </summary>
    public static SKColor Fade(this SKColor color, float alpha) => color.WithAlpha((byte)MathF.Round(Math.Clamp(alpha, 0, 1) * 255));

    /// <summary>
    /// Needs a part from 0 (from) to 1 (to), as nothing clamps it and a channel could leave the
    /// range of a byte. Alpha is mixed like the others: 200 and 100 with .25 give 175.
    /// </summary>
    public static SKColor Mix(this SKColor from, SKColor to, float part)
    {
        byte Channel(byte a, byte b) => (byte)MathF.Round(a + (b - a) * part);
        return new SKColor(Channel(from.Red, to.Red), Channel(from.Green, to.Green), Channel(from.Blue, to.Blue), Channel(from.Alpha, to.Alpha));
    }

    /// <summary>
    /// White takes over the colour's alpha, so that mixing changes the brightness but not the
    /// opacity.
    /// </summary>
    public static SKColor Light(this SKColor color, float part) => color.Mix(SKColors.White.WithAlpha(color.Alpha), part);
    public static SKColor Dark(this SKColor color, float part) => color.Mix(SKColors.Black.WithAlpha(color.Alpha), part);

    /// <summary>Parses "#RRGGBB" or "#RRGGBBAA", as in the theme.</summary>
    public static SKColor Hex(string text) =>
        Color.TryParse(text, out var color) ? Palette.Convert(color) : throw new FormatException($"\"{text}\" is no colour");

    /// <summary>Returns a vertical gradient.</summary>
    public static SKShader Down(float top, float bottom, params SKColor[] colors) => Along(0, top, 0, bottom, colors);

    /// <summary>Returns a horizontal gradient.</summary>
    public static SKShader Across(float left, float right, params SKColor[] colors) => Along(left, 0, right, 0, colors);

    /// <summary>
    /// Spreads the colours evenly: three lie at 0, .5 and 1.
    /// </summary>
    public static SKShader Along(float x1, float y1, float x2, float y2, params SKColor[] colors) =>
        SKShader.CreateLinearGradient(new(x1, y1), new(x2, y2), colors, SKShaderTileMode.Clamp);

    /// <summary>Returns a radial gradient.</summary>
    public static SKShader Round(float x, float y, float radius, params SKColor[] colors) =>
        SKShader.CreateRadialGradient(new(x, y), radius, colors, SKShaderTileMode.Clamp);

    /// <summary>
    /// Needs one position for each colour, ascending from 0 at the centre to 1 at the radius.
    /// </summary>
    public static SKShader Round(float x, float y, float radius, SKColor[] colors, float[] at) =>
        SKShader.CreateRadialGradient(new(x, y), radius, colors, at, SKShaderTileMode.Clamp);

    /// <summary>Returns a gradient between two points. <paramref name="at"/> holds the colours' positions, 0 to 1.</summary>
    public static SKShader Stops(float x1, float y1, float x2, float y2, SKColor[] colors, float[] at) =>
        SKShader.CreateLinearGradient(new(x1, y1), new(x2, y2), colors, at, SKShaderTileMode.Clamp);
}
