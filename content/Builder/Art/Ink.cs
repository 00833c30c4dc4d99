/*
 * Wraps SkiaSharp's canvas calls in extension methods that each build their own paint, draw once
 * and dispose it, so no drawing settings leak from one shape to the next. The methods that take a
 * draw callback change the canvas (clip, offset, rotation or layer), run the callback and restore
 * the canvas, so they can be nested freely. InnerShadow is built from three of the others.
 */
using SkiaSharp;

namespace Builder.Art;

/// <summary>Shortcuts to fill, outline, blur and clip shapes.</summary>
static class Ink
{
    public static void Fill(this SKCanvas canvas, SKPath shape, SKColor color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawPath(shape, paint);
    }

    public static void Fill(this SKCanvas canvas, SKPath shape, SKShader shader, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        using var paint = new SKPaint { IsAntialias = true, Shader = shader, BlendMode = blend };
        canvas.DrawPath(shape, paint);
    }

    /// <summary>
    /// The stroke is centred on the outline, so half of the width falls outside the shape.
    /// </summary>
    public static void Line(this SKCanvas canvas, SKPath shape, SKColor color, float width)
    {
        using var paint = Pen(width);
        paint.Color = color;
        canvas.DrawPath(shape, paint);
    }

    public static void Line(this SKCanvas canvas, SKPath shape, SKShader shader, float width)
    {
        using var paint = Pen(width);
        paint.Shader = shader;
        canvas.DrawPath(shape, paint);
    }

    /// <summary>Fills a shape with blurred edges, for shadows, glows and mist.</summary>
    public static void Soft(this SKCanvas canvas, SKPath shape, SKColor color, float blur, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { IsAntialias = true, Color = color, MaskFilter = filter, BlendMode = blend };
        canvas.DrawPath(shape, paint);
    }

    public static void SoftLine(this SKCanvas canvas, SKPath shape, SKColor color, float width, float blur)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = Pen(width);
        paint.Color = color;
        paint.MaskFilter = filter;
        canvas.DrawPath(shape, paint);
    }

    /// <summary>
    /// The clip is combined with any clip already in force, so nested calls can only narrow the
    /// area that is drawn.
    /// </summary>
    public static void Inside(this SKCanvas canvas, SKPath shape, Action draw) => Clipped(canvas, shape, SKClipOperation.Intersect, draw);
    public static void Outside(this SKCanvas canvas, SKPath shape, Action draw) => Clipped(canvas, shape, SKClipOperation.Difference, draw);

    public static void Moved(this SKCanvas canvas, float x, float y, Action draw)
    {
        canvas.Save();
        canvas.Translate(x, y);
        draw();
        canvas.Restore();
    }

    /// <summary>
    /// Rotates around the point (x, y) in current coordinates. Positive angles turn clockwise,
    /// because y grows downwards.
    /// </summary>
    public static void Turned(this SKCanvas canvas, float degrees, float x, float y, Action draw)
    {
        canvas.Save();
        canvas.RotateDegrees(degrees, x, y);
        draw();
        canvas.Restore();
    }

    /// <summary>
    /// Blurs the area around the shape into it. The clip is set before the move, so it stays in
    /// place while the surroundings shift: x = 2, y = 2 shades the left and top edges, and negative
    /// values shade the right and bottom ones.
    /// </summary>
    public static void InnerShadow(this SKCanvas canvas, SKPath shape, SKColor color, float x, float y, float blur) =>
        canvas.Inside(shape, () => canvas.Moved(x, y, () => canvas.Soft(Shapes.Around(shape), color, blur)));

    /// <summary>Draws in gray and a little transparent.</summary>
    public static void Gray(this SKCanvas canvas, Action draw)
    {
        // Rows give red, green, blue and alpha; the last column is added. White becomes about .82,
        // .81, .79 and black .12, a slightly warm gray. Alpha is only multiplied by .8, so empty
        // pixels stay empty.
        using var filter = SKColorFilter.CreateColorMatrix([.24f, .36f, .1f, 0, .12f, .24f, .35f, .1f, 0, .12f, .23f, .34f, .1f, 0, .12f, 0, 0, 0, .8f, 0]);
        using var paint = new SKPaint { ColorFilter = filter };
        // The layer collects the whole drawing first, so overlapping shapes are filtered as one
        // picture and don't show through each other.
        canvas.SaveLayer(paint);
        draw();
        canvas.Restore();
    }

    static void Clipped(SKCanvas canvas, SKPath shape, SKClipOperation operation, Action draw)
    {
        canvas.Save();
        canvas.ClipPath(shape, operation, antialias: true);
        draw();
        canvas.Restore();
    }

    /// <summary>
    /// The caller owns the returned paint and disposes it.
    /// </summary>
    static SKPaint Pen(float width) => new()
    {
        IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
    };
}
