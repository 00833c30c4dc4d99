using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Items;

/// <summary>Draws shapes as solid objects, lit from the upper left.</summary>
static class SolidShapes
{
    /// <param name="shine">Strength of the bright edge, 0 to 1.</param>
    /// <param name="contour">Width of the dark outline. The shape covers its inner half.</param>
    public static void Solid(this SKCanvas canvas, SKPath shape, SKColor color, float shine = .5f, float contour = 2.6f)
    {
        var bounds = shape.Bounds;
        canvas.Line(shape, color.Dark(.8f), contour);
        canvas.Fill(shape, Stops(bounds.Left, bounds.Top, bounds.Left + bounds.Width * .7f, bounds.Bottom, [color.Light(.3f), color, color.Dark(.42f)], [0, .45f, 1]));
        canvas.InnerShadow(shape, color.Dark(.85f).Fade(.6f), -1.8f, -2.2f, blur: 1.8f);
        canvas.InnerShadow(shape, color.Light(.75f).Fade(shine), 1.1f, 1.3f, blur: .7f);
    }

    /// <summary>Draws metal with a bright left and a dark right side, which meet at x = <paramref name="ridge"/>.</summary>
    public static void Blade(this SKCanvas canvas, SKPath shape, SKColor color, float ridge)
    {
        canvas.Solid(shape, color, shine: .8f);
        var bounds = shape.Bounds;
        canvas.Inside(shape, () =>
        {
            canvas.Fill(Box(ridge, bounds.Top - 2, bounds.Width, bounds.Height + 4), color.Dark(.7f).Fade(.34f));
            canvas.Fill(Box(bounds.Left, bounds.Top - 2, ridge - bounds.Left, bounds.Height + 4), Across(bounds.Left, ridge, SKColors.White.Fade(.05f), SKColors.White.Fade(.38f)));
        });
    }

    /// <summary>Draws a polished round stone with a highlight.</summary>
    public static void Gem(this SKCanvas canvas, float x, float y, float radius, SKColor color)
    {
        var shape = Disc(x, y, radius);
        canvas.Line(shape, color.Dark(.82f), 2.4f);
        canvas.Fill(shape, Round(x + radius * .25f, y + radius * .35f, radius * 1.3f, color.Light(.55f), color, color.Dark(.55f)));
        canvas.Fill(Oval(x - radius * .3f, y - radius * .38f, radius * .34f, radius * .24f), SKColors.White.Fade(.9f));
    }

    /// <summary>Draws a cut stone: triangles between the rim and the middle, each lit by its direction.</summary>
    public static void Facets(this SKCanvas canvas, SKPoint[] rim, SKPoint middle, SKColor color)
    {
        canvas.Line(Polygon(rim), color.Dark(.8f), 3);
        for (var i = 0; i < rim.Length; i++)
        {
            SKPoint a = rim[i], b = rim[(i + 1) % rim.Length];
            var angle = MathF.Atan2((a.Y + b.Y) / 2 - middle.Y, (a.X + b.X) / 2 - middle.X);
            // Brightest towards the upper left, where the light comes from
            var light = MathF.Cos(angle + 2.2f);
            var facet = Polygon([a, b, middle]);
            var tone = light > 0 ? color.Light(light * .62f) : color.Dark(-light * .55f);
            canvas.Fill(facet, Along(a.X, a.Y, middle.X, middle.Y, tone, tone.Light(.14f)));
            canvas.Line(facet, color.Light(.7f).Fade(.3f), .5f);
        }
    }

    /// <summary>Draws a glow behind a shape. Draw the shape itself afterwards.</summary>
    public static void Glow(this SKCanvas canvas, SKPath shape, SKColor color, float blur = 5)
    {
        canvas.Soft(shape, color.Fade(.75f), blur);
        canvas.Soft(shape, color.Fade(.5f), blur * .4f);
    }

    /// <summary>Draws a glint of light with four rays.</summary>
    public static void Sparkle(this SKCanvas canvas, float x, float y, float size, SKColor color)
    {
        canvas.Soft(Disc(x, y, size * .5f), color.Fade(.7f), size * .3f);
        canvas.Fill(Star(x, y, rays: 4, size, size * .16f), SKColors.White.Fade(.95f));
    }

    /// <summary>Adds a single drop shadow behind everything that <paramref name="draw"/> draws.</summary>
    public static void Raised(this SKCanvas canvas, Action draw)
    {
        using var shadow = SKImageFilter.CreateDropShadow(0, 2.5f, 2.2f, 2.2f, SKColors.Black.Fade(.75f));
        using var paint = new SKPaint { ImageFilter = shadow };
        canvas.SaveLayer(paint);
        draw();
        canvas.Restore();
    }
}
