using Engine;
using SkiaSharp;

namespace Builder.Art;

/// <summary>Draws sprites, and packs them into the pages of an atlas or writes a file for each.</summary>
/// <param name="handmade">Bitmaps made by hand, by the name of the sprite that they replace.</param>
sealed class AtlasDrawer(Theme theme, IReadOnlyDictionary<string, SKBitmap>? handmade = null)
{
    const int PageSize = 2048;

    /// <summary>Minimum number of pixels between two sprites.</summary>
    const int Gap = 8;

    /// <summary>Width in pixels of the padding around a sprite. The padding repeats the sprite's edge pixels.</summary>
    const int Rim = 2;

    readonly record struct Drawn(Picture Picture, NineSlice Frame, SKBitmap Bitmap);

    /// <param name="folder">The folder for "NAME.atlas" and its pages "NAME-0.png", "NAME-1.png" and so on.</param>
    /// <param name="aliases">Further names of sprites: first the new name, then the name of the existing sprite.</param>
    public SpriteAtlas Write(string folder, string name, IReadOnlyList<Picture> pictures, IEnumerable<(string Name, string Of)> aliases)
    {
        var drawn = pictures.AsParallel().AsOrdered().Select(Draw).ToList();
        drawn.Sort(ByHeight);

        var packer = new AtlasPacker(PageSize, Gap);
        var sprites = new Dictionary<string, AtlasSprite>();
        foreach (var (picture, frame, bitmap) in drawn)
        {
            var (page, x, y) = packer.Place(bitmap.Width, bitmap.Height);
            sprites.Add(picture.Name, new AtlasSprite(picture.Name, page, x, y, bitmap.Width, bitmap.Height, picture.Scale, frame.Border, frame.Beyond));
        }
        var pages = packer.Pages.Select((size, number) => new AtlasPage($"{name}-{number}.png", size.Width, size.Height)).ToList();

        Parallel.For(0, pages.Count, number =>
        {
            using var sheet = new SKBitmap(NewInfo(pages[number].Width, pages[number].Height));
            sheet.Erase(SKColors.Transparent);
            foreach (var one in drawn)
            {
                var sprite = sprites[one.Picture.Name];
                if (sprite.Page == number)
                    Copy(one.Bitmap, sheet, sprite.X, sprite.Y);
            }
            PictureFiles.WritePremultiplied(sheet, Path.Combine(folder, pages[number].File));
        });
        foreach (var one in drawn)
            one.Bitmap.Dispose();

        var further = aliases.Select(alias => sprites[alias.Of] with { Name = alias.Name }).ToList();
        var atlas = new SpriteAtlas(pages, sprites.Values.Concat(further));
        File.WriteAllText(Path.Combine(folder, name + ".atlas"), atlas.ToText());
        return atlas;
    }

    /// <summary>Sorts the tallest sprites first, as <see cref="AtlasPacker"/> expects them, and equally tall ones by name.</summary>
    static int ByHeight(Drawn a, Drawn b)
    {
        var order = b.Bitmap.Height.CompareTo(a.Bitmap.Height);
        return order != 0 ? order : string.CompareOrdinal(a.Picture.Name, b.Picture.Name);
    }

    /// <summary>Writes each picture to a file of its own, for icons that the game loads by path.</summary>
    public void WriteEach(string folder, IEnumerable<Picture> pictures)
    {
        Directory.CreateDirectory(folder);
        pictures.AsParallel().ForAll(picture =>
        {
            using var bitmap = Draw(picture).Bitmap;
            PictureFiles.WritePlain(bitmap, Path.Combine(folder, picture.Name + ".png"));
        });
    }

    Drawn Draw(Picture picture)
    {
        var frame = theme.Frame(picture.Name);
        var beyond = frame.Beyond;
        // Adds a margin for shadows and glows, which are drawn outside of the widget.
        var width = Pixels(picture.Width + beyond.Left + beyond.Right);
        var height = Pixels(picture.Height + beyond.Top + beyond.Bottom);
        var bitmap = new SKBitmap(NewInfo(width, height));
        bitmap.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(bitmap);
        if (handmade?.GetValueOrDefault(picture.Name) is { } replacement)
            canvas.DrawBitmap(replacement, new SKRect(0, 0, width, height), new SKSamplingOptions(SKCubicResampler.Mitchell));
        else
        {
            canvas.Scale(picture.Scale);
            canvas.Translate(beyond.Left, beyond.Top);
            picture.Draw(canvas);
        }
        canvas.Flush();
        return new Drawn(picture, frame, bitmap);

        int Pixels(float length) => (int)MathF.Ceiling(length * picture.Scale);
    }

    /// <summary>Copies a sprite and repeats its edge pixels around it, so that filtering does not fade the edges.</summary>
    static unsafe void Copy(SKBitmap from, SKBitmap to, int left, int top)
    {
        var source = new ReadOnlySpan<uint>((void*)from.GetPixels(), from.Width * from.Height);
        var target = new Span<uint>((void*)to.GetPixels(), to.Width * to.Height);
        for (var y = -Rim; y < from.Height + Rim; y++)
        {
            var row = source.Slice(Math.Clamp(y, 0, from.Height - 1) * from.Width, from.Width);
            var start = (top + y) * to.Width + left;
            row.CopyTo(target[start..]);
            target.Slice(start - Rim, Rim).Fill(row[0]);
            target.Slice(start + from.Width, Rim).Fill(row[^1]);
        }
    }

    static SKImageInfo NewInfo(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
}
