using Engine;
using SkiaSharp;

namespace Builder.Art;

/// <summary>Draws sprites of finished atlases as the UI does: borders keep their size, and middles are stretched.</summary>
sealed class SheetPainter(SKCanvas canvas, string atlasFolder, string iconFolder, IReadOnlyDictionary<string, SpriteAtlas> atlases, Theme theme) : IDisposable
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>Pages of atlases by file name, and icons by path.</summary>
    readonly Dictionary<string, SKImage> _images = [];

    /// <param name="width">0 for the sprite's own size.</param>
    public void Sprite(string name, float x, float y, float width = 0, float height = 0)
    {
        var atlas = atlases.Values.First(atlas => atlas.Find(name) != null);
        Sprite(atlas, atlas.Find(name)!, x, y, width, height);
    }

    /// <summary>Draws an icon that the game loads by path.</summary>
    public void Icon(string path, float x, float y, float width, float height)
    {
        if (!_images.TryGetValue(path, out var picture))
        {
            picture = SKImage.FromEncodedData(Path.Combine(iconFolder, path + ".png"));
            _images.Add(path, picture);
        }
        canvas.DrawImage(picture, SKRect.Create(x, y, width, height), Smooth);
    }

    /// <param name="width">0 for the sprite's own size.</param>
    public void Sprite(SpriteAtlas atlas, AtlasSprite sprite, float x, float y, float width = 0, float height = 0)
    {
        if (width == 0)
        {
            width = sprite.OwnWidth;
            height = sprite.OwnHeight;
        }
        var page = Page(atlas.Pages[sprite.Page].File);
        var source = SKRect.Create(sprite.X, sprite.Y, sprite.Width, sprite.Height);
        Edges beyond = sprite.Beyond, border = sprite.Border;
        var target = new SKRect(x - beyond.Left, y - beyond.Top, x + width + beyond.Right, y + height + beyond.Bottom);
        if (!sprite.IsSliced)
        {
            canvas.DrawImage(page, source, target, Smooth);
            return;
        }

        // Nine-slice scaling: stretches only the middle column and row.
        var fromX = Cuts(source.Left, source.Right, (beyond.Left + border.Left) * sprite.Scale, (beyond.Right + border.Right) * sprite.Scale);
        var fromY = Cuts(source.Top, source.Bottom, (beyond.Top + border.Top) * sprite.Scale, (beyond.Bottom + border.Bottom) * sprite.Scale);
        var toX = Cuts(target.Left, target.Right, beyond.Left + border.Left, beyond.Right + border.Right);
        var toY = Cuts(target.Top, target.Bottom, beyond.Top + border.Top, beyond.Bottom + border.Bottom);
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                if (toX[column + 1] > toX[column] && toY[row + 1] > toY[row])
                    canvas.DrawImage(page, new SKRect(fromX[column], fromY[row], fromX[column + 1], fromY[row + 1]),
                        new SKRect(toX[column], toY[row], toX[column + 1], toY[row + 1]), Smooth);
    }

    public void Text(string text, float x, float y, string size = "textM", string color = "text", string font = "body", SKTextAlign align = SKTextAlign.Left)
    {
        var themeFont = theme.Font(font);
        using var face = SKTypeface.FromFamilyName(themeFont.Family, themeFont.Weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        using var skFont = new SKFont(face, theme.Size(size)) { Subpixel = true };
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.Convert(theme.Color(color)) };
        canvas.DrawText(text, x, y, align, skFont, paint);
    }

    /// <param name="state">"down", "off", or "" for the normal state.</param>
    public void Button(string style, string text, float x, float y, float width, float height, string state = "")
    {
        var button = theme.Button(style);
        var drop = state == "down" ? button.Drop : 0;
        var sprite = state switch { "down" => button.Pressed, "off" => button.Disabled, _ => button.Sprite };
        var color = state == "off" ? button.DisabledText : button.Text;
        Sprite(sprite, x, y + drop, width, height);
        // The baseline lies about a third of the font size below the button's middle.
        Text(text, x + width / 2, y + drop + height / 2 + theme.Size(button.Size) * .36f, button.Size, color, button.Font, SKTextAlign.Center);
    }

    public void Dispose()
    {
        foreach (var page in _images.Values)
            page.Dispose();
    }

    /// <summary>Cuts a range into three parts, and returns their four edges.</summary>
    static float[] Cuts(float from, float to, float first, float last) => [from, from + first, to - last, to];

    /// <summary>Loads an atlas page as premultiplied, which a PNG file cannot declare.</summary>
    SKImage Page(string file)
    {
        if (_images.TryGetValue(file, out var page))
            return page;
        using var codec = SKCodec.Create(Path.Combine(atlasFolder, file));
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var bitmap = new SKBitmap(info);
        codec.GetPixels(info, bitmap.GetPixels());
        page = SKImage.FromPixelCopy(info.WithAlphaType(SKAlphaType.Premul), bitmap.GetPixels());
        _images.Add(file, page);
        return page;
    }
}
