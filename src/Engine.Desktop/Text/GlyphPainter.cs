using SkiaSharp;

namespace Engine.Desktop;

/// <summary>Renders single glyphs for the UI's text.</summary>
sealed class GlyphPainter : IGlyphPainter
{
    readonly Dictionary<FontFace, SKTypeface?> _faces = [];

    public GlyphPicture Paint(in GlyphRequest request)
    {
        if (!_faces.TryGetValue(request.Face, out var face))
        {
            face = Open(request.Face);
            _faces[request.Face] = face;
        }
        if (face is null)
            return default;
        using var font = new SKFont(face, request.Size) { Embolden = request.Bolder, Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None, Subpixel = true };
        using var shape = font.GetGlyphPath((ushort)request.Glyph);
        if (shape is null || shape.IsEmpty)
            return default;
        var bounds = shape.Bounds;
        var edge = (int)MathF.Ceiling(request.Outline) + 1;
        var left = (int)MathF.Floor(bounds.Left) - edge;
        var top = (int)MathF.Floor(bounds.Top) - edge;
        var width = (int)MathF.Ceiling(bounds.Right) + edge - left;
        var height = (int)MathF.Ceiling(bounds.Bottom) + edge - top;
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(bitmap);
        canvas.Translate(-left, -top);
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        if (request.Outline > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = request.Outline * 2;
            paint.StrokeJoin = SKStrokeJoin.Round;
        }
        canvas.DrawPath(shape, paint);
        canvas.Flush();
        var coverage = new byte[width * height];
        var rows = bitmap.GetPixelSpan();
        for (var y = 0; y < height; y++)
            rows.Slice(y * bitmap.RowBytes, width).CopyTo(coverage.AsSpan(y * width));
        return new GlyphPicture(width, height, left, -top, coverage);
    }

    static SKTypeface? Open(FontFace face)
    {
        var opened = SKTypeface.FromFile(face.File, face.Index);
        if (opened is null)
            Log.Warning($"The font {face.File} cannot be opened");
        return opened;
    }
}
