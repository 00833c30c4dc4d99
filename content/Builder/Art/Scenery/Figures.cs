/*
 * Draws figures, fire, smoke and light as vector shapes onto a canvas the caller provides.
 * Positions and sizes are in the canvas's units, and y grows downwards, so heights are subtracted
 * from the foot or water line. Large figures are drawn in a small space of their own, between Save
 * and Restore, which is moved and scaled into place. Scattered shapes take their variation from
 * Noise, by index and seed, so equal arguments give an equal picture. Shapes drawn later cover
 * earlier ones, which fixes the order inside each method.
 */
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Scenery;

/// <summary>What moves through a landscape or burns in it.</summary>
static class Figures
{
    /// <summary>A ship and, below it, its broken image in the water.</summary>
    public static void Afloat(SKCanvas canvas, float x, float water, float size, SKColor hull, SKColor sail, SKColor shade, bool toLeft)
    {
        // Blurs the image more in height than in width, as ripples do, and shows it at 42 percent.
        using (var blur = SKImageFilter.CreateBlur(size * .012f, size * .03f))
        using (var paint = new SKPaint { ImageFilter = blur, Color = SKColors.White.Fade(.42f) })
        {
            // The layer gathers the whole ship and gets blur and opacity once, at Restore. Without
            // it, overlapping sails and masts would shine through each other.
            canvas.SaveLayer(paint);
            // Mirrors at the water line and flattens: a point 100 above the water appears 80 below
            // it.
            canvas.Scale(1, -.8f, x, water);
            Ship(canvas, x, water, size, hull, sail, shade, toLeft);
            canvas.Restore();
        }
        // The ship itself comes after its image, because the hull reaches a little below the water
        // line and must cover the image there.
        Ship(canvas, x, water, size, hull, sail, shade, toLeft);
        canvas.Soft(Oval(x, water + size * .03f, size * .62f, size * .012f), SKColors.White.Fade(.6f), size * .008f);
    }

    /// <summary>
    /// Draws the ship in a space where 1 is its size, the origin lies on the water line and the bow
    /// points to the right; a negative x scale turns it to the left. Line widths are scaled too, so
    /// .018 becomes 3.6 at size 200. Masts start at about -.1, inside the hull, whose deck is at
    /// -.2, so the hull has to be drawn after them.
    /// </summary>
    static void Ship(SKCanvas canvas, float x, float water, float size, SKColor hull, SKColor sail, SKColor shade, bool toLeft)
    {
        canvas.Save();
        canvas.Translate(x, water);
        canvas.Scale(toLeft ? -size : size, size);
        canvas.Line(Path("M-.2 -.1 V-1.02 M.12 -.1 V-1.16 M.4 -.12 V-.86 M.5 -.16 L.86 -.36"), hull.Dark(.2f), .018f);
        canvas.Line(Path("M.12 -1.12 L.86 -.36 M.4 -.84 L.8 -.34 M-.2 -1 L-.54 -.22"), hull.Dark(.3f).Fade(.6f), .006f);
        // Both upright edges curve to the right, which makes the sail look full. The right one
        // bulges past the given corner, so the shading runs on to right + .08.
        void Sail(float left, float top, float right, float bottom) => canvas.Fill(
            Path($"M{left} {top} C{left + .05f} {top + .04f} {right - .05f} {top + .04f} {right} {top} C{right + .09f} {(top + bottom) / 2} {right + .07f} {bottom - .05f} {right + .02f} {bottom} C{right - .1f} {bottom - .05f} {left + .1f} {bottom - .05f} {left - .02f} {bottom} C{left + .07f} {bottom - .06f} {left + .08f} {(top + bottom) / 2} {left} {top} Z"),
            Across(left, right + .08f, shade, sail, sail.Mix(shade, .35f)));
        Sail(-.32f, -.92f, -.08f, -.68f);
        Sail(-.38f, -.66f, -.04f, -.3f);
        Sail(-.02f, -1.08f, .26f, -.82f);
        Sail(-.08f, -.8f, .32f, -.34f);
        Sail(.3f, -.78f, .5f, -.58f);
        Sail(.28f, -.56f, .54f, -.28f);
        canvas.Fill(Path("M.84 -.36 L.56 -.18 L.6 -.42 Z"), sail.Mix(shade, .2f));
        canvas.Fill(Path("M-.62 -.34 L-.42 -.32 L-.38 -.2 H.46 L.64 -.24 C.56 -.08 .48 0 .42 .03 H-.44 C-.54 -.04 -.6 -.16 -.62 -.34 Z"), Down(-.34f, .03f, hull.Light(.18f), hull.Dark(.35f)));
        canvas.Line(Path("M-.56 -.18 H.52"), hull.Light(.4f).Fade(.7f), .012f);
        canvas.Fill(Path("M.12 -1.16 L-.04 -1.22 L.12 -1.27 Z"), Hex("#B8402E"));
        canvas.Restore();
    }

    /// <summary>Flames of soft sparks that rise and redden, as the game has them.</summary>
    public static void Fire(SKCanvas canvas, float x, float foot, float size, bool isCold)
    {
        var (core, rim) = isCold ? (Hex("#B0F0FF"), Hex("#2A6AFF")) : (Hex("#FFD870"), Hex("#FF5A14"));
        // A wide, faint glow lies behind the sparks.
        canvas.Soft(Disc(x, foot - size * .5f, size * 1.6f), core.Mix(rim, .7f).Fade(.3f), size * .8f, SKBlendMode.Screen);
        for (int spark = 0; spark < 44; spark++)
        {
            // way is the spark's height, from 0 at the foot to 1 at the tip. The spread narrows
            // from .42 to about .1 of the size on the way up, while the sway grows from nothing.
            // The sway also depends on x, so fires side by side differ.
            float way = Noise.Cell(spark, 1, 3), wide = size * .42f * (1 - way * .75f), at = x + (Noise.Cell(spark, 2, 3) * 2 - 1) * wide + Noise.At(way * 2.5f, x, 4) * size * .2f * way;
            float radius = size * (.17f - way * .11f);
            // Sparks get smaller, redder and fainter as they rise; the rim color is reached at way
            // .77, since .77 * 1.3 is 1. Screen blending brightens the places where many overlap,
            // near the foot.
            canvas.Soft(Oval(at, foot - way * size * 1.25f, radius, radius * 1.6f), core.Mix(rim, MathF.Min(1, way * 1.3f)).Fade(.5f - way * .25f), radius * .5f, SKBlendMode.Screen);
        }
    }

    /// <summary>Smoke that leans with the wind and thins out.</summary>
    public static void Smoke(SKCanvas canvas, float x, float foot, float size, float lean, SKColor color)
    {
        // Counts down, so that the high, wide and thin puffs come first and the small, dense ones
        // near the foot lie over them.
        for (int puff = 26; puff >= 0; puff--)
        {
            // The lean grows with the square of the height: halfway up, the smoke has moved only a
            // quarter of it. The topmost puff has way 1 and thus no opacity, so the column ends
            // without an edge.
            float way = puff / 26f, y = foot - size * way * 3.2f, at = x + lean * way * way * size + Noise.At(way * 5, x, 8) * size * .28f;
            float radius = size * (.1f + way * .55f);
            canvas.Soft(Oval(at, y, radius, radius * .8f), color.Mix(color.Light(.25f), Noise.Cell(puff, (int)x, 9)).Fade((1 - way) * .3f), radius * .4f);
        }
    }

    /// <summary>
    /// The pole is centered on x and as high as size. The cloth hangs from its top 36 percent,
    /// flies to the right with a notch at its end, and covers the pole's right half because it is
    /// drawn second.
    /// </summary>
    public static void Banner(SKCanvas canvas, float x, float foot, float size, SKColor cloth, SKColor pole)
    {
        canvas.Fill(Box(x - size * .02f, foot - size, size * .04f, size), pole);
        canvas.Fill(Path($"M{x} {foot - size} C{x + size * .2f} {foot - size * 1.05f} {x + size * .3f} {foot - size * .9f} {x + size * .52f} {foot - size * .96f} L{x + size * .42f} {foot - size * .8f} L{x + size * .5f} {foot - size * .62f} C{x + size * .3f} {foot - size * .56f} {x + size * .2f} {foot - size * .72f} {x} {foot - size * .64f} Z"),
            Across(x, x + size * .5f, cloth, cloth.Light(.2f), cloth.Dark(.3f)));
    }

    /// <summary>A walker from behind, in cloak and hood or with a shield on the back.</summary>
    public static void Walker(SKCanvas canvas, float x, float foot, float size, SKColor cloak, SKColor rim, bool staff)
    {
        canvas.Soft(Oval(x, foot, size * .24f, size * .05f), SKColors.Black.Fade(.5f), size * .03f);
        if (staff) canvas.Line(Path($"M{x + size * .21f} {foot} L{x + size * .17f} {foot - size * 1.08f}"), cloak.Dark(.5f), size * .028f);
        // The legs reach up to .3, but the cloak, drawn over them, ends at about .1, so little
        // more than the feet shows. The cloak also hides part of the staff.
        canvas.Fill(Path($"M{x - size * .09f} {foot} V{foot - size * .3f} H{x + size * .09f} V{foot} H{x + size * .02f} V{foot - size * .2f} H{x - size * .02f} V{foot} Z"), cloak.Dark(.6f));
        var body = Path($"M{x} {foot - size * .82f} C{x + size * .17f} {foot - size * .8f} {x + size * .19f} {foot - size * .5f} {x + size * .23f} {foot - size * .13f} C{x + size * .1f} {foot - size * .08f} {x - size * .1f} {foot - size * .08f} {x - size * .23f} {foot - size * .13f} C{x - size * .19f} {foot - size * .5f} {x - size * .17f} {foot - size * .8f} {x} {foot - size * .82f} Z");
        canvas.Fill(body, Across(x - size * .2f, x + size * .2f, cloak.Mix(rim, .25f), cloak, cloak.Dark(.45f)));
        canvas.Fill(Path($"M{x} {foot - size} C{x + size * .1f} {foot - size} {x + size * .12f} {foot - size * .88f} {x + size * .1f} {foot - size * .76f} H{x - size * .1f} C{x - size * .12f} {foot - size * .88f} {x - size * .1f} {foot - size} {x} {foot - size} Z"), Across(x - size * .1f, x + size * .1f, cloak.Mix(rim, .4f), cloak.Dark(.2f)));
        // Lays the rim color along the inside of the cloak's edge, which sets the dark figure off
        // from its background.
        canvas.InnerShadow(body, rim.Fade(.8f), size * .012f, size * .01f, size * .012f);
    }

    /// <summary>A dragon that flies away from the viewer; from wing tip to wing tip it measures one and a half sizes.</summary>
    public static void Dragon(SKCanvas canvas, float x, float y, float size, float bank, SKColor body, SKColor skin, SKColor light)
    {
        canvas.Save();
        canvas.Translate(x, y);
        // Comes after Translate and before Scale, so the dragon tilts around its own middle at x
        // and y; positive degrees turn clockwise.
        canvas.RotateDegrees(bank);
        canvas.Scale(size / 100, size / 100);
        foreach (int side in (int[])[-1, 1])
        {
            canvas.Save();
            // One set of coordinates serves both wings: side -1 mirrors it. The left wing is 8
            // percent flatter, so the two don't look like copies. The inner Save and Restore keep
            // the mirroring from the next wing and the body.
            canvas.Scale(side, side < 0 ? .92f : 1);
            var wing = Path("M3 -6 C9 -18 15 -27 24 -32 C42 -33 60 -22 74 -2 C64 -6 57 -4 53 4 C47 -2 40 0 37 10 C31 4 24 6 21 15 C15 9 8 9 3 13 Z");
            canvas.Fill(wing, Shades.Round(30, -6, 52, skin.Mix(light, .5f), skin, skin.Dark(.5f)));
            var fingers = Path("M3 -6 C9 -18 15 -27 24 -32 M24 -32 C42 -33 60 -22 74 -2 M24 -32 C38 -24 48 -12 53 4 M24 -32 C32 -20 36 -6 37 10 M24 -32 C25 -16 23 0 21 15");
            canvas.Line(fingers, body, 1.5f);
            canvas.Line(Path("M3 -6 C9 -18 15 -27 24 -32"), body, 3.4f);
            canvas.Line(Path("M4 -8.5 C10 -20 16 -28 24 -33 C42 -34 60 -23 74 -3"), light.Fade(.6f), .5f);
            canvas.Fill(Path("M22 -31 L25 -39 L27 -31 Z"), body);
            canvas.Fill(Path("M3 12 C8 15 9 20 7 25 L5 21 L3 24 L1 16 Z"), body.Dark(.2f));
            canvas.Restore();
        }
        // Runs from the neck through the trunk to the tail. Each of the ten points needs its half
        // width at the same place in the second array. The body comes after the wings and covers
        // their roots.
        canvas.Fill(Taper([new(-4, -38), new(-5, -29), new(-1, -18), new(0, -6), new(0, 8), new(1, 20), new(7, 32), new(4, 46), new(-7, 56), new(-6, 68)], [2.4f, 2.6f, 3.4f, 6, 5.2f, 3.2f, 2.4f, 1.7f, 1.1f, .3f]),
            Across(-7, 7, body.Mix(light, .35f), body, body.Dark(.35f)));
        canvas.Fill(Path("M-6 66 L-10 74 L-5.5 84 L-2 73 Z"), body);
        // The spikes follow the spine downwards from -20. The last two move right by 2 and 4,
        // because the tail bends to the right there.
        for (int spike = 0; spike < 9; spike++) canvas.Fill(Diamond(-.6f + MathF.Max(0, spike - 6) * 2, -20 + spike * 5.4f, 1.8f, 4.6f), body.Mix(light, .55f));
        canvas.Fill(Path("M-4.6 -50 C-2 -47 -.6 -43 -.8 -39 L3 -30 L-1.6 -35 H-6.6 L-11 -30 L-8.2 -39 C-8.4 -43 -7 -47 -4.6 -50 Z"), Across(-10, 2, body.Mix(light, .4f), body.Dark(.2f)));
        canvas.Restore();
    }

    /// <summary>A limb along the points with a half width at each.</summary>
    static SKPath Taper(SKPoint[] line, float[] half)
    {
        // Samples each stretch between two points at t = 0, 1/8 and so on to 1. The half widths
        // need at least as many entries as the points, else the index runs out of range.
        const int Steps = 8;
        var left = new List<SKPoint>();
        var right = new List<SKPoint>();
        for (int i = 0; i < line.Length - 1; i++)
            for (int step = 0; step <= Steps; step++)
            {
                float t = step / (float)Steps, width = half[i] + (half[i + 1] - half[i]) * t;
                // The curve needs a neighbor on either side of the stretch from b to c; at the
                // ends of the limb, the end point stands in for the missing one.
                SKPoint a = line[Math.Max(0, i - 1)], b = line[i], c = line[i + 1], d = line[Math.Min(line.Length - 1, i + 2)];
                // A Catmull-Rom curve: it gives q at t = 0 and r at t = 1, so the limb passes
                // through each given point, and p and s only shape the bend.
                float Curve(float p, float q, float r, float s) => .5f * (2 * q + (r - p) * t + (2 * p - 5 * q + 4 * r - s) * t * t + (3 * q - p - 3 * r + s) * t * t * t);
                SKPoint at = new(Curve(a.X, b.X, c.X, d.X), Curve(a.Y, b.Y, c.Y, d.Y)), way = new(c.X - b.X, c.Y - b.Y);
                // The lower bound avoids a division by zero where two neighboring points coincide.
                // The offsets go at right angles to the stretch: for one that runs straight down
                // with width 3, left is 3 to the right of the curve and right is 3 to the left.
                float length = MathF.Max(.01f, way.Length);
                left.Add(new(at.X + way.Y / length * width, at.Y - way.X / length * width));
                right.Add(new(at.X - way.Y / length * width, at.Y + way.X / length * width));
            }
        // The outline goes down one side and back up the other; without the reversal it would
        // cross itself.
        right.Reverse();
        return Polygon([.. left, .. right]);
    }

    /// <summary>A war engine before it lets go; it stands on the ground and looks to the right.</summary>
    public static void Trebuchet(SKCanvas canvas, float x, float foot, float size, SKColor wood, SKColor rim)
    {
        canvas.Save();
        canvas.Translate(x, foot);
        canvas.Scale(size / 100, size / 100);
        // Lists the frame, the throwing arm, the sling and the rope of the weight, each with its
        // line width. The long arm is down on the left and the weight up on the right.
        foreach (var (line, width) in ((string, float)[])[("M-46 0 H44 M-30 0 L0 -62 L30 0 M-18 -26 H18 M-46 0 L-8 -40", 5), ("M-62 -22 L38 -84", 5.5f), ("M-62 -22 C-70 -10 -66 -4 -56 -2", 1.2f), ("M36 -83 V-66", 2.4f)])
        {
            canvas.Line(Path(line), wood, width);
            // Draws the same lines again, thin and shifted to the upper left, as light on the
            // wood's edge: a line of width 5 gets a highlight of 1.1.
            canvas.Moved(-.8f, -.8f, () => canvas.Line(Path(line), rim.Fade(.45f), width * .22f));
        }
        canvas.Fill(Path("M22 -66 H52 L48 -40 H26 Z"), Down(-66, -40, wood.Mix(rim, .4f), wood));
        // The axles are at the height of the foot, so the wheels reach below it.
        foreach (float wheel in (float[])[-36, 34])
        {
            canvas.Line(Disc(wheel, 0, 9), wood, 4);
            canvas.Line(Path($"M{wheel - 8} 0 H{wheel + 8} M{wheel} -8 V8"), wood, 2);
        }
        canvas.Restore();
    }

    /// <summary>
    /// Scatters birds over 14 sizes in width and 6 in height around x and y, each a single line
    /// through both wings. The line never gets thinner than 1, which keeps small, distant birds
    /// visible.
    /// </summary>
    public static void Birds(SKCanvas canvas, float x, float y, float size, int count, SKColor color)
    {
        for (int i = 0; i < count; i++)
        {
            float at = x + (Noise.Cell(i, 1, 20) - .5f) * size * 14, high = y + (Noise.Cell(i, 2, 20) - .5f) * size * 6, wing = size * (.6f + Noise.Cell(i, 3, 20) * .7f);
            canvas.Line(Path($"M{at - wing} {high - wing * .32f} C{at - wing * .5f} {high - wing * .5f} {at - wing * .2f} {high - wing * .2f} {at} {high} C{at + wing * .2f} {high - wing * .24f} {at + wing * .5f} {high - wing * .55f} {at + wing} {high - wing * .26f}"), color, MathF.Max(1, size * .12f));
        }
    }

    /// <summary>Light that falls through leaves or clouds in long beams.</summary>
    public static void Beams(SKCanvas canvas, float x, float y, float length, float from, float to, int count, SKColor color)
    {
        for (int i = 0; i < count; i++)
        {
            // Each beam has its own slice of the angle and wanders over at most 80 percent of it,
            // so beams keep their order. From 60 to 90 degrees with three beams, the second lies
            // between 70 and 78. Angles turn clockwise from the right, so 90 points down.
            float angle = (from + (to - from) * (i + Noise.Cell(i, 1, 30) * .8f) / count) * MathF.PI / 180, half = (.008f + Noise.Cell(i, 2, 30) * .028f);
            var beam = Polygon([new(x, y), new(x + MathF.Cos(angle - half) * length, y + MathF.Sin(angle - half) * length), new(x + MathF.Cos(angle + half) * length, y + MathF.Sin(angle + half) * length)]);
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7);
            // The shading runs out to full transparency at the beam's length, so no far edge
            // shows; the opacity near the source varies from beam to beam.
            using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur, BlendMode = SKBlendMode.Screen, Shader = Shades.Round(x, y, length, color.Fade(.34f * (.4f + Noise.Cell(i, 3, 30))), color.Fade(0)) };
            canvas.DrawPath(beam, paint);
        }
    }

    /// <summary>
    /// Lays 16 wide, soft ovals over the painting's width, with their middles at most half of
    /// height above or below y. Each is faint, and the mist thickens where they overlap. The seed
    /// chooses the arrangement.
    /// </summary>
    public static void Mist(SKCanvas canvas, float y, float height, SKColor color, int seed)
    {
        for (int i = 0; i < 16; i++)
        {
            float x = Noise.Cell(i, 1, seed) * Painting.Width, at = y + (Noise.Cell(i, 2, seed) - .5f) * height, wide = 160 + Noise.Cell(i, 3, seed) * 380;
            canvas.Soft(Oval(x, at, wide, height * (.1f + Noise.Cell(i, 4, seed) * .16f)), color.Fade(.13f), height * .4f);
        }
    }

    /// <summary>
    /// Places each spark by its index and the seed alone, so a higher count adds sparks and leaves
    /// the earlier ones where they were. A soft halo in screen blending surrounds a small, lighter
    /// core.
    /// </summary>
    public static void Sparks(SKCanvas canvas, float left, float top, float right, float bottom, int count, float size, SKColor color, int seed)
    {
        for (int i = 0; i < count; i++)
        {
            float x = left + Noise.Cell(i, 1, seed) * (right - left), y = top + Noise.Cell(i, 2, seed) * (bottom - top), radius = size * (.3f + Noise.Cell(i, 3, seed));
            canvas.Soft(Disc(x, y, radius * 2.2f), color.Fade(.45f), radius * 1.4f, SKBlendMode.Screen);
            canvas.Fill(Disc(x, y, radius * .6f), color.Light(.6f));
        }
    }
}
