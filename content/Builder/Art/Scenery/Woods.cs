/*
 * Scatters pines over the land on a jittered grid of rows across the view. DrawPines walks the
 * rows from far to near, so that nearer trees paint over farther ones, and drops grid places that
 * are too thin in the woods, too small, outside the picture or not free. DrawPine then draws each
 * remaining tree with colours that went through painting.Far. Position, size, tone and twigs
 * depend on Noise.Cell with column, row and seed as keys, so no state passes from tree to tree.
 */
using SkiaSharp;

namespace Builder.Art.Scenery;

/// <summary>Draws trees on the land of a painting, the farthest first.</summary>
static class Woods
{
    /// <param name="where">Returns the chance of a tree at x and z, 0 to 1.</param>
    public static void DrawPines(Painting painting, Terrain land, SKColor dark, SKColor lit, float size, Func<float, float, float> where, float nearest, float farthest)
    {
        var fromLeft = painting.Air.Sun.X < .5f;
        for (var z = farthest; z > nearest; z -= Math.Max(.9f, z * .012f))
        {
            // Columns get wider apart only beyond about 227 m. At z = 100, reach is 62 and step
            // 2.5, which gives columns -24 to 24.
            float reach = z * .62f, step = Math.Max(2.5f, z * .011f);
            // Rows lie at least .9 m apart, so tenths of a metre give each its own noise key.
            var row = (int)(z * 10);
            var columns = (int)(reach / step); // on each side of the middle
            for (var column = -columns; column <= columns; column++)
            {
                var x = column * step + (Noise.Cell(column, row, seed: 1) - .5f) * step * 1.7f;
                if (Noise.Cell(column, row, seed: 2) > where(x, z))
                    continue;
                var (left, foot, scale) = painting.Project(x, land.Height(x, z), z);
                var tall = size * scale * (.62f + Noise.Cell(column, row, seed: 3) * .7f);
                var isInPicture = left >= -tall && left <= Painting.Width + tall;
                // A tree centred just outside the picture can still reach into it, hence the
                // margin of one height and the clamped position for IsFree.
                if (tall < 2 || !isInPicture || !painting.IsFree(Math.Clamp(left, 0, Painting.Width - 1), foot - 2, z))
                    continue;
                var tone = Noise.Cell(column, row, seed: 4) * .3f;
                var farDark = painting.Far(dark.Mix(lit, tone * .6f), z, left, foot);
                var farLit = painting.Far(lit.Mix(dark, tone), z, left, foot);
                DrawPine(painting.Canvas, x: left, foot: foot + tall * .04f, tall, farDark, farLit, fromLeft, seed: column + row * 31);
            }
        }
    }

    /// <summary>Draws a pine from rows of boughs. The smallest pines are triangles.</summary>
    static void DrawPine(SKCanvas canvas, float x, float foot, float tall, SKColor dark, SKColor lit, bool fromLeft, int seed)
    {
        var wide = tall * .23f;
        if (tall < 14)
        {
            canvas.Fill(Shapes.Polygon([new(x, foot - tall), new(x + wide, foot), new(x - wide, foot)]), dark.Mix(lit, .3f));
            return;
        }
        // Number of rows of boughs
        var tiers = tall switch { < 60 => 4, < 150 => 7, _ => 12 };
        if (tall > 40)
            canvas.Fill(Shapes.Box(x - tall * .018f, foot - tall * .2f, tall * .036f, tall * .21f), dark.Dark(.35f));
        for (var tier = 0; tier < tiers; tier++)
        {
            // Grows to 1 at the lowest tier. With 4 tiers, the hems lie .7, .5, .3 and .1 of the
            // height above the foot. Each tier is taller than that gap, so it overlaps the one
            // above.
            var part = (tier + 1f) / tiers;
            var height = tiers > 7 ? .17f + .05f * part : .26f + .1f * part;
            var bottom = foot - tall * (.1f + .8f * (1 - part));
            var top = bottom - tall * height;
            var half = wide * (.22f + .86f * part);
            var points = tall switch { < 60 => 5, < 150 => 9, _ => 19 };
            var rim = new SKPoint[points + 1];
            rim[0] = new(x, top);
            for (var i = 0; i < points; i++)
            {
                var across = i / (points - 1f) * 2 - 1;
                // Hanging twigs would cross the upper edge at a bough's ends.
                var hang = 1 - across * across * across * across;
                // Even points hang down as twigs and odd ones form notches, since y grows
                // downwards. The number of points is odd, so both ends are even.
                var droop = ((i % 2 == 0 ? .05f : -.015f) + Noise.Cell(i, tier, seed) * .03f) * hang;
                rim[i + 1] = new(x - across * half * (1 + (Noise.Cell(i, tier, seed + 7) - .5f) * .12f * hang), bottom + tall * (droop - .05f * across * across * part));
            }
            var bough = Shapes.Polygon(rim);
            // The gradient starts with the lit colour at the sun's side.
            float edge = fromLeft ? -1 : 1;
            canvas.Fill(bough, Shades.Stops(x + edge * half, top, x - edge * half * .5f, bottom, [lit.Mix(dark, (1 - part) * .15f), dark, dark.Dark(.28f)], [0, .55f, 1]));
        }
    }
}
