using Engine;
using SkiaSharp;

namespace Builder.Art;

/// <summary>Draws an overview of all sprites and icons, below two sample screens.</summary>
static class ArtSheet
{
    const int Width = 1920, ScreenHeight = 1080, Margin = 12, Caption = 18;

    sealed record Piece(string Name, float Width, float Height, Action<SheetPainter, float, float> Draw);

    public static void Write(string atlasFolder, string iconFolder, IReadOnlyDictionary<string, SpriteAtlas> atlases, Theme theme, string path)
    {
        var pieces = Sprites(atlases).Concat(Icons(iconFolder)).ToList();
        var height = LayOut(pieces, draw: null);
        using var sheet = new SKBitmap(new SKImageInfo(Width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using (var canvas = new SKCanvas(sheet))
        using (var painter = new SheetPainter(canvas, atlasFolder, iconFolder, atlases, theme))
        {
            canvas.Clear(SKColor.Parse("#4A5560"));
            using var font = new SKFont(SKTypeface.Default, 11);
            using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
            LayOut(pieces, (piece, x, y) =>
            {
                piece.Draw(painter, x, y);
                canvas.DrawText(piece.Name, x, y + piece.Height + 12, SKTextAlign.Left, font, ink);
            });
            canvas.Inside(Shapes.Box(0, 0, Width, ScreenHeight), () =>
            {
                canvas.Clear(SKColor.Parse("#2A2825"));
                SampleScreen.Draw(painter);
            });
            canvas.Translate(0, ScreenHeight);
            canvas.Inside(Shapes.Box(0, 0, Width, ScreenHeight), () => SampleHud.Draw(canvas, painter));
        }
        PictureFiles.WritePlain(sheet, path);
    }

    /// <summary>Returns each sprite as a piece of the sheet, with room for the shadow around the sprite.</summary>
    static IEnumerable<Piece> Sprites(IReadOnlyDictionary<string, SpriteAtlas> atlases) =>
        from atlas in atlases.Values
        from sprite in atlas.Sprites.Values
        select new Piece(sprite.Name, sprite.Width / sprite.Scale, sprite.Height / sprite.Scale,
            (painter, x, y) => painter.Sprite(atlas, sprite, x + sprite.Beyond.Left, y + sprite.Beyond.Top));

    static IEnumerable<Piece> Icons(string folder)
    {
        foreach (var file in Directory.GetFiles(folder, "*.png", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var path = Path.ChangeExtension(Path.GetRelativePath(folder, file), null);
            var name = Path.GetFileName(path);
            using var codec = SKCodec.Create(file);
            // Most icons have 2 pixels for each UI unit.
            float width = codec.Info.Width / 2f, height = codec.Info.Height / 2f;
            var slot = SlotFor(name);
            yield return new Piece(name, width, height, (painter, x, y) =>
            {
                if (slot != null)
                    painter.Sprite(slot, x, y);
                painter.Icon(path, x, y, width, height);
            });
        }
    }

    /// <summary>Returns the slot sprite behind an item's icon; null for other icons.</summary>
    static string? SlotFor(string icon)
    {
        if (!icon.StartsWith("item_"))
            return null;
        var grade = icon[^1];
        return grade is >= '1' and <= '7' ? $"slot_{grade}" : "slot";
    }

    /// <summary>Places the pieces in rows, and returns the height of the sheet.</summary>
    /// <param name="draw">Draws a piece at x and y; null to get only the height.</param>
    static int LayOut(List<Piece> pieces, Action<Piece, float, float>? draw)
    {
        // The first row begins below the two sample screens.
        float x = Margin, y = ScreenHeight * 2 + Margin;
        var rowHeight = 0f;
        foreach (var piece in pieces)
        {
            // A letter of the name is about 6 pixels wide.
            var width = Math.Max(piece.Width, piece.Name.Length * 6.2f);
            if (x + width > Width - Margin)
            {
                x = Margin;
                y += rowHeight + Margin;
                rowHeight = 0;
            }
            draw?.Invoke(piece, x, y);
            x += width + Margin;
            rowHeight = Math.Max(rowHeight, piece.Height + Caption);
        }
        return (int)(y + rowHeight + Margin);
    }
}
