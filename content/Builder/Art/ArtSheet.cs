using Engine;
using SkiaSharp;

namespace Builder.Art;

/// <summary>For people to look at: a screen put together from the kit, and below it every sprite with its name.</summary>
static class ArtSheet
{
    const int Width = 1920, ScreenHeight = 1080, Margin = 12, Caption = 18;

    public static void Write(string folder, IReadOnlyDictionary<string, SpriteAtlas> atlases, Theme theme, string path)
    {
        int height = Lay(atlases, null);
        using var sheet = new SKBitmap(new SKImageInfo(Width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(sheet))
        using (var painter = new SheetPainter(canvas, folder, atlases, theme))
        {
            canvas.Clear(SKColor.Parse("#4A5560"));
            using var font = new SKFont(SKTypeface.Default, 11);
            using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
            Lay(atlases, (atlas, sprite, x, y) =>
            {
                if (sprite.Name.StartsWith("item_") || sprite.Name.StartsWith("pet_") && !sprite.Name.StartsWith("pet_grade")) painter.Sprite(SlotOf(sprite.Name), x, y);
                painter.Sprite(atlas, sprite, x + sprite.Beyond.Left, y + sprite.Beyond.Top);
                canvas.DrawText(sprite.Name, x, y + sprite.Height / sprite.Scale + 12, SKTextAlign.Left, font, ink);
            });
            canvas.ClipRect(SKRect.Create(Width, ScreenHeight));
            canvas.Clear(SKColor.Parse("#2A2825"));
            SampleScreen.Draw(painter);
        }
        PictureFiles.WritePlain(sheet, path);
    }

    /// <summary>Items are judged on the ground that they will lie on.</summary>
    static string SlotOf(string name) => name[^1] is >= '1' and <= '7' ? $"slot_{name[^1]}" : "slot";

    static int Lay(IReadOnlyDictionary<string, SpriteAtlas> atlases, Action<SpriteAtlas, AtlasSprite, float, float>? draw)
    {
        float x = Margin, y = ScreenHeight + Margin, row = 0;
        foreach (var atlas in atlases.Values)
            foreach (var sprite in atlas.Sprites.Values)
            {
                float width = Math.Max(sprite.Width / sprite.Scale, sprite.Name.Length * 6.2f), height = sprite.Height / sprite.Scale + Caption;
                if (x + width > Width - Margin) (x, y, row) = (Margin, y + row + Margin, 0);
                draw?.Invoke(atlas, sprite, x, y);
                x += width + Margin;
                row = Math.Max(row, height);
            }
        return (int)(y + row + Margin);
    }
}
