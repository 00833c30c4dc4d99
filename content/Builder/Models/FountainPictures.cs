/*
 * Renders the fountain once and writes two pictures from that bitmap. The gem picture must come
 * first, because the pixels are then recoloured in place for the gold one.
 */
using Builder.Art;
using Builder.Art.Scenery;
using SkiaSharp;

namespace Builder.Models;

/// <summary>Draws the fountain with golden water for payments in gold, and with blue water for gems.</summary>
static class FountainPictures
{
    const int Size = 576;

    public static void Write(SceneModels models, string folder)
    {
        using var fountain = ContactSheet.CutOut(models, "fountain", Size, turn: 20, tilt: 14, heightPercent: 42, sizePercent: 72);
        // Keeps the model's colours for gems, because its water is already blue.
        Write(fountain, new SKColor(90, 190, 255), Path.Combine(folder, "fountain_gem.png"));
        for (var y = 0; y < Size; y++)
        {
            for (var x = 0; x < Size; x++)
                fountain.SetPixel(x, y, Gilded(fountain.GetPixel(x, y)));
        }
        Write(fountain, new SKColor(255, 196, 84), Path.Combine(folder, "fountain_gold.png"));
    }

    /// <summary>Turns blue to gold. Only the water is blue.</summary>
    static SKColor Gilded(SKColor color)
    {
        // Measures how far blue exceeds red; grey and warm colours give 0 or less and stay
        // unchanged.
        var blue = color.Blue - color.Red;
        if (blue <= 0)
            return color;
        // Keeps the brightness of the water, so its highlights and shadows survive in gold.
        var light = Math.Max(color.Green, color.Blue) / 255f;
        var gold = new SKColor((byte)(255 * light), (byte)(204 * light), (byte)(84 * light), color.Alpha);
        // Blends gradually to avoid hard edges: an excess of 10 gives a quarter of gold, and 40 or
        // more gives gold alone. For example, 90, 190, 255 becomes 255, 204, 84.
        return color.Mix(gold, Math.Min(1, blue / 40f));
    }

    static void Write(SKBitmap fountain, SKColor shine, string path)
    {
        using var picture = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        using var light = new SKPaint { Shader = Shades.Round(Size / 2f, Size * 0.45f, Size / 2f, shine.Fade(0.5f), shine.Fade(0.16f), shine.Fade(0)) };
        using var shadow = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0, 6, 10, 8, SKColors.Black) };
        // The glow goes first, so that it lies behind the fountain and its shadow.
        canvas.DrawRect(0, 0, Size, Size, light);
        canvas.DrawBitmap(fountain, new SKPoint(), SKSamplingOptions.Default, shadow);
        canvas.Flush();
        PictureFiles.WritePlain(picture, path);
    }
}
