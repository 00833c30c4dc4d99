/*
 * Maps the name of a subject to an action that paints it with vector shapes, and nothing is
 * painted until the caller runs that action on a canvas. Subjects that follow the caller's colour
 * are wrapped in lambdas that capture it; the others are bare methods with fixed colours, for
 * which the colour has no effect. Larger subjects are put together from smaller painters such as
 * Tongue, Bolt, Arrow and Icicle. Painting goes from back to front, so the order of calls decides
 * what covers what. The only shared state is a set of read-only colours.
 */
using Builder.Art.Items;
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Icons;

/// <summary>Draws subjects of skill icons, such as fire, ice and storms. Each is 96 units wide.</summary>
static class Powers
{
    /// <summary>
    /// Ember, Fire and Flash form a ramp from the dark rim of a flame to its bright heart. Flame
    /// and Comet rely on this order when they nest their tongues.
    /// </summary>
    static readonly SKColor Ember = Hex("#E8401E"), Fire = Hex("#FF9A28"), Flash = Hex("#FFF3B8"), Rock = Hex("#6E564A"), Ice = Hex("#8FD6FF");

    /// <summary>Returns the method that draws a subject; null for an unknown name.</summary>
    public static Action<SKCanvas>? Find(string name, SKColor color) => name switch
    {
        "flame" => Flame,
        "fireball" => canvas => Comet(canvas, () => canvas.Fill(Disc(60, 62, 17), Round(56, 56, 22, SKColors.White, Flash, Fire))),
        "meteor" => canvas => Comet(canvas, () => Boulder(canvas, 60, 62, radius: 21)),
        "frost" => IceStar,
        "hail" => Hail,
        "bolt" => canvas => Bolt(canvas, 0, 0, size: 1),
        "thunder" => Thunder,
        "whirlwind" => canvas => Whirlwind(canvas, color),
        "drop" => canvas => Drop(canvas, color),
        "heart" => Heart,
        "flask" => canvas => Goods.Potion(canvas, color, "round"),
        "herb" => canvas => Nature.Herb(canvas, Hex("#6CBE4E"), Hex("#F2DC7A")),
        "tower" => Tower,
        "eye" => canvas => Eye(canvas, color),
        "arrow" => canvas => canvas.Turned(45, 48, 48, () => Arrow(canvas, 48, 48, size: 1)),
        "arrows" => Arrows,
        "volley" => canvas => canvas.Turned(196, 48, 48, () =>
        {
            // The half turn and 16 degrees more make the upright arrows point down and slightly to
            // the left. The positions turn as well, so the arrow listed at the left, (22, 58),
            // lands at the right, near (76, 46).
            foreach (var (x, y) in ((float, float)[])[(22, 58), (74, 62), (48, 40)])
                Arrow(canvas, x, y, size: .74f);
        }),
        "spires" => Spires,
        "moon" => Moon,
        "claws" => canvas => Claws(canvas, color),
        "horn" => Horn,
        _ => null,
    };

    static void Hail(SKCanvas canvas)
    {
        // The largest icicle comes last, so it lies in front where they overlap.
        foreach (var (x, y, size) in ((float, float, float)[])[(30, 34, .8f), (70, 30, .66f), (54, 64, 1.05f)])
            Icicle(canvas, x, y, size);
    }

    static void Thunder(SKCanvas canvas)
    {
        // The bolt has to come before the cloud. At this size it spans y = 39 to 93, and the
        // cloud, which reaches down to y = 55, hides its upper end.
        Bolt(canvas, 22, 38, size: .58f);
        Cloud(canvas);
    }

    static void Arrows(SKCanvas canvas)
    {
        // The pivot (48, 88) is close to the tails, so the arrows fan out from a common foot. The
        // upright one is drawn last to lie on top.
        foreach (var turn in (float[])[-34, 34, 0])
            canvas.Turned(turn, 48, 88, () => Arrow(canvas, 48, 46, size: .9f));
    }

    static void Flame(SKCanvas canvas)
    {
        // Each tongue lies within the one before and takes that one's heart colour as its rim, so
        // the colours run on from Ember to white. Drawn in another order, the large tongue would
        // hide the small ones.
        Tongue(canvas, Path("M50 4 C56 20 78 32 79 56 C80 78 66 91 48 91 C30 91 17 77 18 57 C19 44 27 38 28 24 C36 30 39 38 39 45 C47 36 52 22 50 4 Z"), Ember, Fire);
        Tongue(canvas, Path("M53 34 C56 46 67 50 67 65 C67 79 59 87 48 87 C37 87 29 79 30 67 C31 58 36 56 37 48 C42 52 44 56 45 61 C51 54 54 45 53 34 Z"), Fire, Flash);
        Tongue(canvas, Path("M50 58 C53 66 57 68 57 75 C57 82 53 85 48 85 C43 85 39 81 39 75 C40 69 46 67 50 58 Z"), Flash, SKColors.White);
    }

    /// <summary>Draws a flame that is brightest in its lower part.</summary>
    static void Tongue(SKCanvas canvas, SKPath shape, SKColor rim, SKColor heart)
    {
        // The gradient is derived from the bounds, so it fits a tongue of any size. The outer
        // flame spans y = 4 to 91, which puts the centre at 91 - 87 * .25 = 69.25 and the radius
        // at about 62.6.
        var bounds = shape.Bounds;
        // The fill covers the inner half of this line, which leaves a thin dark contour outside
        // the shape.
        canvas.Line(shape, rim.Dark(.6f), 2);
        canvas.Fill(shape, Round(bounds.MidX, bounds.Bottom - bounds.Height * .25f, bounds.Height * .72f, heart, rim.Mix(heart, .4f), rim));
        canvas.InnerShadow(shape, heart.Light(.4f).Fade(.7f), 1, 1.2f, blur: 1);
    }

    /// <summary>Draws a trail of flames from the upper left, then <paramref name="head"/> at its end.</summary>
    static void Comet(SKCanvas canvas, Action head)
    {
        // The paths are fixed and both swell around (60, 62), so a head has to be centred there.
        // It is drawn last to cover the flames behind it.
        Tongue(canvas, Path("M84 76 C72 94 44 92 34 72 C27 57 22 38 4 14 C20 24 32 30 42 38 C38 26 30 16 24 4 C40 14 52 26 60 36 C60 28 58 20 54 12 C74 24 94 52 84 76 Z"), Ember, Fire);
        Tongue(canvas, Path("M78 74 C68 86 50 84 43 70 C38 58 34 46 24 32 C36 40 44 46 50 50 C49 42 46 34 42 26 C56 36 64 42 70 48 C80 56 84 64 78 74 Z"), Fire, Flash);
        head();
    }

    /// <summary>
    /// The cracks have fixed offsets, up to about 15 units from the centre, and don't scale with
    /// the radius. A much smaller boulder would leave them sticking out.
    /// </summary>
    static void Boulder(SKCanvas canvas, float x, float y, float radius)
    {
        var rim = Enumerable.Range(0, 9).Select(i =>
        {
            // Nine corners, 40 degrees apart. Every third one is pulled in to make the rock
            // uneven: with a radius of 21, corners 0, 3 and 6 are 18.9 from the centre and the
            // others about 22.3.
            float angle = i * MathF.Tau / 9, reach = radius * (i % 3 == 0 ? .9f : 1.06f);
            return new SKPoint(x + MathF.Cos(angle) * reach, y + MathF.Sin(angle) * reach);
        }).ToArray();
        canvas.Facets(rim, new(x - 4, y - 5), Rock);
        // Glowing cracks in the boulder
        canvas.Line(Path($"M{x - 14} {y + 6} L{x - 4} {y + 2} L{x + 2} {y + 11} M{x - 4} {y + 2} L{x + 3} {y - 9} L{x + 13} {y - 6}"), Fire, 2.2f);
    }

    static void IceStar(SKCanvas canvas)
    {
        for (var arm = 0; arm < 6; arm++)
            canvas.Turned(arm * 60, 48, 48, () =>
            {
                // One arm pointing up, with a barb on each side. The turn around the centre makes
                // the other five from the same path.
                var spike = Path("M48 48 L41 30 L48 3 L55 30 Z M46 26 L33 20 L35 12 L47 19 Z M50 26 L63 20 L61 12 L49 19 Z");
                canvas.Line(spike, Hex("#12324E"), 3);
                // The gradient turns with the canvas, so each arm is white at its tip and blue at
                // the centre, whatever its direction.
                canvas.Fill(spike, Down(3, 48, SKColors.White, Ice, Hex("#3A8ED0")));
                // Shades the right side of each arm, less on the arms towards the light.
                canvas.Fill(Path("M48 48 L48 3 L55 30 Z"), Hex("#1E6AB0").Fade(arm is 0 or 5 ? .2f : .5f));
            });
        // Covers the place where the six arms meet, so it has to come after the loop.
        canvas.Gem(48, 48, 8, Ice);
    }

    static void Icicle(SKCanvas canvas, float x, float y, float size)
    {
        // Points are scaled first, then turned, then moved to (x, y), so the corners below are
        // relative to the icicle's own origin. Without the restore at the end, the next icicle
        // would start from this one's transform.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(32);
        canvas.Scale(size);
        canvas.Facets([new(-10, -14), new(0, -26), new(10, -14), new(7, 10), new(0, 32), new(-7, 10)], new(-2, -8), Ice);
        canvas.Restore();
    }

    static void Bolt(SKCanvas canvas, float x, float y, float size)
    {
        // Here x and y shift the whole 96-unit drawing, not the centre of the bolt. Size scales
        // only the shape; the glow and the line widths stay the same.
        var shape = Path("M58 2 L22 54 H43 L32 94 L76 38 H53 L70 2 Z").Placed(x, y, size);
        canvas.Glow(shape, Hex("#FFE27A"), blur: 5);
        canvas.Line(shape, Hex("#4A2A08"), 3);
        // The bounds are those of the placed shape, so the gradient follows the bolt when it is
        // moved or scaled.
        canvas.Fill(shape, Along(shape.Bounds.Left, shape.Bounds.Top, shape.Bounds.Right, shape.Bounds.Bottom, SKColors.White, Hex("#FFE46A"), Hex("#F08A1C")));
        canvas.InnerShadow(shape, SKColors.White, 1, 1.2f, blur: .6f);
    }

    static void Cloud(SKCanvas canvas)
    {
        // The parts are joined into one path so that the contour runs around the whole cloud and
        // not around each disc.
        var cloud = Together(Disc(28, 38, 17), Disc(48, 26, 20), Disc(69, 37, 17), Box(22, 36, 52, 19, round: 9));
        canvas.Solid(cloud, Hex("#7C88B8"), shine: .8f, contour: 3);
        canvas.Inside(cloud, () =>
        {
            // Light on the top of the cloud, and shade at its bottom
            canvas.Soft(Disc(42, 16, 17), SKColors.White.Fade(.55f), blur: 5);
            canvas.Soft(Box(14, 48, 70, 14), Hex("#1E2448").Fade(.7f), blur: 5);
        });
    }

    /// <summary>Draws rings of air with dark insides, wider towards the top.</summary>
    static void Whirlwind(SKCanvas canvas, SKColor color)
    {
        var air = color.Light(.55f);
        // Rings go from the bottom up, so each one overlaps the ring below it.
        foreach (var (x, y, wide) in ((float, float, float)[])[(44, 86, 8), (49, 74, 14), (45, 60, 22), (50, 44, 30), (46, 25, 39)])
        {
            var band = Oval(x, y, wide, wide * .3f + 3);
            canvas.Line(band, color.Dark(.75f), 3);
            canvas.Fill(band, Across(x - wide, x + wide, SKColors.White, air, color.Dark(.25f)));
            // The dark inside is moved up to make the front wall look thicker than the back. On
            // the top ring about 2.6 units of the band show behind it and 12.4 in front.
            canvas.Fill(Oval(x + wide * .06f, y - wide * .1f - 1, wide * .74f, wide * .16f + 1), color.Dark(.6f).Fade(.85f));
        }
    }

    static void Drop(SKCanvas canvas, SKColor color)
    {
        var shape = Path("M50 4 C58 26 77 41 77 62 C77 79 64 91 48 91 C32 91 19 79 19 62 C19 41 42 28 50 4 Z");
        canvas.Line(shape, color.Dark(.85f), 3);
        // The brightest point is at the lower right, opposite the highlight, as if light shone
        // through the drop.
        canvas.Fill(shape, Round(54, 74, 62, color.Light(.5f), color.Light(.1f), color.Dark(.45f)));
        canvas.InnerShadow(shape, color.Light(.8f).Fade(.8f), 1.4f, 1.6f, blur: 1);
        // The highlight on the drop
        canvas.Turned(24, 34, 56, () => canvas.Soft(Oval(34, 56, 4.5f, 13), SKColors.White.Fade(.95f), blur: 1.2f));
    }

    static void Heart(SKCanvas canvas)
    {
        var color = Hex("#F04A5C");
        var shape = Path("M48 88 C18 64 8 50 9 33 C11 13 35 8 48 27 C61 8 85 13 87 33 C88 50 78 64 48 88 Z");
        canvas.Glow(shape, color.Light(.5f), blur: 5);
        canvas.Line(shape, color.Dark(.85f), 3);
        canvas.Fill(shape, Round(34, 30, 66, color.Light(.65f), color.Light(.12f), color.Dark(.4f)));
        canvas.InnerShadow(shape, SKColors.White.Fade(.75f), 1.4f, 1.6f, blur: 1);
        // The highlight on the heart
        canvas.Turned(-38, 27, 30, () => canvas.Soft(Oval(27, 30, 9, 5), SKColors.White.Fade(.95f), blur: 1.4f));
    }

    static void Eye(SKCanvas canvas, SKColor color)
    {
        var lids = Path("M2 50 C20 18 76 18 94 50 C76 78 20 78 2 50 Z");
        canvas.Solid(lids, Hex("#F4E8D2"), shine: .8f, contour: 3.4f);
        // The shadow is a plain band across the full width, from y = 14 to 31. The clip cuts it to
        // the shape of the lids.
        canvas.Inside(lids, () =>
        {
            // The iris with a slit pupil, and the shadow of the upper lid
            canvas.Fill(Disc(48, 48, 21), color.Dark(.8f));
            // Leaves a dark ring 2 units wide around the iris. The gradient is centred 8 units
            // below the middle, so the iris darkens towards the upper lid.
            canvas.Fill(Disc(48, 48, 19), Round(48, 56, 22, color.Light(.6f), color.Light(.1f), color.Dark(.4f)));
            canvas.Fill(Oval(48, 48, 6, 14), Hex("#0C0806"));
            canvas.Soft(Box(0, 14, 96, 17), Hex("#2A1408").Fade(.55f), blur: 4);
        });
        // The highlight on the eye
        canvas.Fill(Disc(40, 40, 4.6f), SKColors.White);
    }

    static void Arrow(SKCanvas canvas, float x, float y, float size)
    {
        // The arrow is drawn upright around its own origin, from -50 at the tip to 48 at the
        // feathers, so (x, y) is about its middle. Callers turn the canvas to aim it.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size);
        // The shaft, feathers and head of the arrow
        canvas.Solid(Box(-2.8f, -30, 5.6f, 70, round: 2), Hex("#A8723C"), shine: .7f, contour: 2.4f);
        foreach (var side in (int[])[-1, 1])
            canvas.Solid(Path($"M{side * 2} 20 L{side * 12} 30 V48 L{side * 2} 40 Z"), Hex("#E8DCC0"), shine: .8f, contour: 2.2f);
        // The head follows the shaft to cover its upper end.
        canvas.Blade(Path("M0 -50 L13 -22 L0 -28 L-13 -22 Z"), Hex("#C8D6E4"), ridge: 0);
        canvas.Restore();
    }

    static void Spires(SKCanvas canvas)
    {
        // Sorted from back to front: the two outer spires first, the middle one last.
        foreach (var (x, top, wide) in ((float, float, float)[])[(18, 40, 15), (79, 36, 15), (34, 18, 17), (64, 12, 17), (49, 42, 15)])
        {
            // The outer spires stand farther back, so their feet are higher.
            float foot = 86 - MathF.Abs(x - 48) * .2f, tip = x + (x - 48) * .25f;
            // Tips lean outwards by a quarter of the distance from the middle. The spire at x = 18
            // has its foot at y = 80 and its tip at x = 10.5.
            canvas.Facets([new(tip, top), new(x + wide, foot), new(x, foot + 5), new(x - wide, foot)], new(x - wide * .1f, foot - (foot - top) * .28f), Hex("#B08A5C"));
        }
        canvas.Soft(Oval(48, 90, 40, 6), Hex("#FFD9A0").Fade(.55f), blur: 3);
    }

    static void Tower(SKCanvas canvas)
    {
        var stone = Hex("#B4AC9C");
        // The wall of the tower, then its battlements
        canvas.Solid(Path("M28 38 H68 L74 90 H22 Z"), stone, shine: .8f, contour: 3.2f);
        // Reaches down to y = 42, over the top of the wall at y = 38, so no gap shows between
        // them.
        canvas.Solid(Path("M16 8 H31 V18 H41 V8 H55 V18 H65 V8 H80 V34 L70 42 H26 L16 34 Z"), stone.Light(.15f), shine: .9f, contour: 3.2f);
        // Single stones in the wall
        foreach (var (x, y) in ((float, float)[])[(30, 52), (56, 50), (42, 62), (27, 72), (60, 70), (46, 80)])
            canvas.Fill(Box(x, y, 11, 5, round: 1), stone.Dark(.4f).Fade(.55f));
        // The gate of the tower
        canvas.Fill(Path("M42 90 V76 C42 66 54 66 54 76 V90 Z"), Hex("#2A1C12"));
    }

    static void Moon(SKCanvas canvas)
    {
        var shape = Path("M62 6 C32 10 12 36 19 62 C27 90 64 98 86 74 C62 80 42 64 43 42 C44 27 51 14 62 6 Z");
        canvas.Glow(shape, Hex("#B8A8FF"), blur: 6);
        canvas.Solid(shape, Hex("#D8D0F4"), shine: .9f, contour: 2.8f);
        canvas.Inside(shape, () =>
        {
            // Craters on the moon
            foreach (var (x, y, radius) in ((float, float, float)[])[(30, 48, 5), (38, 68, 6), (54, 80, 4), (40, 26, 3.5f)])
                canvas.Solid(Disc(x, y, radius), Hex("#A89CD0"), shine: .2f, contour: .6f);
        });
    }

    static void Claws(SKCanvas canvas, SKColor color)
    {
        foreach (var (x, y, size) in ((float, float, float)[])[(0, 4, .92f), (24, 0, 1), (50, 4, .92f)])
        {
            var cut = Path("M30 2 C40 30 34 62 4 92 C16 62 20 32 30 2 Z").Placed(x + 2, y, size);
            canvas.Glow(cut, color.Light(.3f), blur: 4);
            canvas.Line(cut, color.Dark(.85f), 3);
            // The gradient uses fixed offsets from x, not the bounds of the cut, so a change to
            // the path needs a change here too.
            canvas.Fill(cut, Along(x, 0, x + 34, 90, SKColors.White, Hex("#FFE6BE"), color.Light(.15f)));
        }
    }

    static void Horn(SKCanvas canvas)
    {
        canvas.Solid(Path("M6 30 L13 24 C22 46 40 50 55 26 L86 10 C96 24 94 44 86 56 C62 88 16 74 6 30 Z"), Hex("#E6D2A6"), shine: .8f, contour: 3);
        // Two gold bands around the horn, and its wide opening
        canvas.Solid(Path("M22 58 L34 43 L42 46 L34 68 Z"), Hex("#C8922E"), shine: .9f, contour: 2);
        canvas.Solid(Path("M55 26 L63 21 L78 65 L70 70 Z"), Hex("#C8922E"), shine: .9f, contour: 2);
        canvas.Turned(-12, 87, 33, () =>
        {
            // The dark oval on top is centred one unit farther right, so the gold ring is wider on
            // the left, about 4.4 units against 2.4.
            canvas.Solid(Oval(87, 33, 8, 24), Hex("#E0A840"), shine: .9f, contour: 2.6f);
            canvas.Fill(Oval(88, 33, 4.6f, 18.5f), Hex("#2A1608"));
        });
    }
}
