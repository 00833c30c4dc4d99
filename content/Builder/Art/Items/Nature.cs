/*
 * Paints icons of materials and food from SVG paths on a square of 96 units. Each method works
 * from back to front, so the order of its calls decides which shape covers which. Solid gives a
 * shape its outline and volume, while Turned and Moved let one upright shape serve for several
 * leaves, logs or fangs. The methods share no state; the caller passes the main colours, except
 * for meat and bread, whose colours are fixed.
 */
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Items;

/// <summary>Draws icons of natural materials, food and eggs, each 96 units wide.</summary>
static class Nature
{
    public static void Herb(SKCanvas canvas, SKColor leaf, SKColor bloom)
    {
        var stem = Path("M48 92 C47 70 49 50 48 30");
        // The dark line is 5 wide and the lighter one above it 2.6, which leaves a rim of 1.2 on
        // both sides.
        canvas.Line(stem, leaf.Dark(.6f), 5);
        canvas.Line(stem, leaf.Dark(.1f), 2.6f);
        // Four leaves, each with its rib
        foreach (var (turn, y, size) in ((float, float, float)[])[(-62, 78, 1), (62, 72, 1), (-50, 60, .86f), (50, 54, .84f)])
            canvas.Turned(turn, 48, y, () =>
            {
                // Path writes numbers with a decimal point in every culture.
                var shape = Path($"M48 {y} C{48 - 13 * size} {y - 14 * size} {48 - 9 * size} {y - 32 * size} 48 {y - 42 * size} C{48 + 9 * size} {y - 32 * size} {48 + 13 * size} {y - 14 * size} 48 {y} Z");
                // The leaf is drawn upright and turned around its base at (48, y), so it stays
                // attached to the stem. With y = 78 and size 1 its tip is at y = 36 before the
                // turn.
                canvas.Solid(shape, leaf, shine: .5f, contour: 2.2f);
                // The rib starts 3 above the base and ends at 34 * size, short of the tip at 42 *
                // size.
                canvas.Line(Path($"M48 {y - 3} V{y - 34 * size}"), leaf.Dark(.45f), 1.2f);
            });
        // One petal above the centre is repeated in steps of 60 degrees, and six of them close the
        // circle. Another number of petals needs another step.
        for (var petal = 0; petal < 6; petal++)
            canvas.Turned(petal * 60, 48, 24, () => canvas.Solid(Oval(48, 13, 6.5f, 9.5f), bloom, shine: .6f, contour: 2));
        // Drawn last to hide the inner ends of the petals, which reach down to y = 22.5, while the
        // disc starts at y = 18.
        canvas.Solid(Disc(48, 24, 6), Hex("#F2C94E"), shine: .8f, contour: 1.8f);
    }

    public static void Hide(SKCanvas canvas, SKColor color)
    {
        // The outline is symmetric around x = 48, but both halves are written out: the x values of
        // a pair add up to 96, such as 30 and 66. Move both points of a pair together.
        var skin = Path("M30 8 L40 16 H56 L66 8 L72 22 L90 26 L80 44 L84 62 L92 78 L74 80 L64 90 L48 82 L32 90 L22 80 L4 78 L12 62 L16 44 L6 26 L24 22 Z");
        canvas.Solid(skin, color, shine: .45f);
        // Without an offset the pale rim is equally wide on all sides, unlike the slanted light in
        // Solid.
        canvas.InnerShadow(skin, color.Light(.5f).Fade(.6f), 0, 0, blur: 3);
        // Spots on the hide
        foreach (var (x, y) in ((float, float)[])[(34, 36), (58, 32), (46, 50), (30, 60), (62, 58), (48, 68)])
            canvas.Soft(Oval(x, y, 5, 3.4f), color.Dark(.6f).Fade(.6f), blur: 1);
    }

    public static void Timber(SKCanvas canvas, SKColor color)
    {
        // The upper log comes first, so the lower ones overlap it. The move happens inside the
        // turn, so the offsets follow the slanted axes of the logs.
        foreach (var (x, y) in ((float, float)[])[(0, -16), (-8, 4), (10, 22)])
            canvas.Turned(-16, 48, 48, () => canvas.Moved(x, y, () =>
            {
                // The trunk with its bark, then the sawn end
                canvas.Solid(Box(12, 38, 64, 20, round: 8), color, shine: .4f);
                canvas.Line(Path("M20 45 H62 M26 51 H56"), color.Dark(.5f), 1.3f);
                // The sawn end must match the trunk: its centre x = 76 is the right edge of the
                // box (12 + 64), and its radius of 10 is half the box's height.
                canvas.Solid(Oval(76, 48, 7, 10), Hex("#E0BC86"), shine: .5f, contour: 2.2f);
                canvas.Line(Oval(76, 48, 3.6f, 5.4f), Hex("#A87A48"), 1.2f);
            }));
    }

    public static void Cloth(SKCanvas canvas, SKColor color)
    {
        for (var fold = 0; fold < 3; fold++)
        {
            // The folds go from bottom to top, with y = 62, 45 and 28. Each is 18 high but only 17
            // above the last, so they overlap by 1 and leave no gap. Together they span y = 26 to
            // 78, which the ribbon from 22 to 80 has to cover.
            float y = 62 - fold * 17;
            canvas.Solid(Path($"M12 {y + 4} C12 {y} 16 {y - 2} 20 {y - 2} H78 C86 {y - 2} 88 {y + 16} 78 {y + 16} H20 C14 {y + 16} 12 {y + 12} 12 {y + 8} Z"), color.Light(fold * .09f), shine: .5f);
            canvas.Line(Path($"M20 {y + 11} H76"), color.Dark(.4f).Fade(.7f), 1.3f);
        }
        // The ribbon around the folded cloth
        canvas.Solid(Box(38, 22, 11, 58, round: 1), Hex("#DDB55A"), shine: .6f, contour: 2);
    }

    public static void Fang(SKCanvas canvas, SKColor color)
    {
        foreach (var (turn, x) in ((float, float)[])[(24, 16), (-18, -12)])
            canvas.Turned(turn, 48, 48, () => canvas.Moved(x, 0, () =>
            {
                // The root of the fang comes first because the cap hides it; both are inside the
                // same turn and move, so they stay together.
                canvas.Solid(Path("M36 16 C46 10 56 12 62 18 C62 46 56 70 40 90 C42 66 38 42 36 16 Z"), color, shine: .75f);
                // The leather cap on the root of the fang
                canvas.Solid(Path("M33 12 C44 6 56 8 65 14 L63 28 C54 24 44 24 35 28 Z"), Hex("#7A5334"), shine: .5f, contour: 2.2f);
            }));
    }

    public static void Meat(SKCanvas canvas) => canvas.Turned(38, 48, 48, () =>
    {
        // The bone, then the meat
        canvas.Solid(Path("M43 62 H53 V80 C62 78 64 90 55 90 C54 96 42 96 41 90 C32 90 34 78 43 80 Z"), Hex("#F0E6D0"), shine: .6f);
        // The bone starts at y = 62 and the meat ends at y = 68, so painting the meat second hides
        // the joint.
        canvas.Solid(Path("M48 2 C72 2 78 26 72 44 C68 58 60 68 48 68 C36 68 28 58 24 44 C18 26 24 2 48 2 Z"), Hex("#B5642F"), shine: .6f);
        canvas.SoftLine(Path("M34 16 C30 26 30 36 34 46"), Hex("#FFD9A0").Fade(.8f), width: 5, blur: 1.6f);
        // Grill marks
        foreach (var y in (float[])[24, 36, 48])
            canvas.Line(Path($"M46 {y} L62 {y - 6}"), Hex("#6E3414").Fade(.6f), 2.4f);
    });

    public static void Bread(SKCanvas canvas)
    {
        canvas.Solid(Path("M8 58 C8 34 28 24 48 24 C68 24 88 34 88 58 C88 72 80 76 70 76 H26 C16 76 8 72 8 58 Z"), Hex("#D29A52"), shine: .6f);
        // Cuts in the crust
        foreach (var x in (float[])[30, 48, 66])
            canvas.Solid(Path($"M{x - 7} 30 C{x - 2} 38 {x + 2} 46 {x + 1} 56 L{x + 8} 54 C{x + 8} 44 {x + 4} 34 {x - 1} 28 Z"), Hex("#F3D49A"), shine: .4f, contour: 1);
    }

    public static void Fish(SKCanvas canvas, SKColor color) => canvas.Turned(-24, 48, 48, () =>
    {
        // Tail and fins of the fish
        canvas.Solid(Path("M66 48 L92 28 C88 42 88 54 92 68 Z"), color.Dark(.15f), shine: .5f);
        canvas.Solid(Path("M38 28 C48 12 60 16 64 30 Z M40 66 C48 80 56 78 58 64 Z"), color.Dark(.2f), shine: .5f);
        var body = Path("M4 50 C16 26 52 20 74 48 C52 76 16 74 4 50 Z");
        // The body covers the tip of the tail, which starts at x = 66, inside the body's end at x
        // = 74.
        canvas.Solid(body, color, shine: .7f);
        // The belly reaches down to y = 76, past the lower edge of the body, so it has to be
        // clipped.
        canvas.Inside(body, () =>
        {
            // The pale belly and the scales of the fish
            canvas.Soft(Oval(38, 66, 32, 10), SKColors.White.Fade(.5f), blur: 4);
            for (var i = 0; i < 4; i++)
                canvas.Line(Arc(30 + i * 10, 48, 12, start: -60, sweep: 120), color.Dark(.4f).Fade(.6f), 1.3f);
        });
        // The eye of the fish
        canvas.Fill(Disc(18, 45, 4.4f), Hex("#FFF6DC"));
        canvas.Fill(Disc(17.5f, 45.4f, 2.4f), Hex("#17110C"));
    });

    public static void Egg(SKCanvas canvas, SKColor color, SKColor spots)
    {
        var shell = Path("M48 6 C68 6 82 36 82 58 C82 78 68 91 48 91 C28 91 14 78 14 58 C14 36 28 6 48 6 Z");
        // The shell covers the middle of this blurred copy, and only the part that spreads past
        // its edge remains as a glow.
        canvas.Soft(shell, spots.Fade(.45f), blur: 6);
        canvas.Solid(shell, color, shine: .7f, contour: 3);
        // The band runs from x = 10 to 88, wider than the shell (14 to 82), and the clip cuts it
        // at the edge.
        canvas.Inside(shell, () =>
        {
            // A zigzag band and spots on the egg
            canvas.Fill(Path("M10 62 L22 54 L34 64 L48 54 L62 64 L74 54 L88 62 V72 L74 64 L62 74 L48 64 L34 74 L22 64 L10 72 Z"), spots.Fade(.85f));
            foreach (var (x, y, size) in ((float, float, float)[])[(34, 34, 6), (60, 28, 5), (54, 44, 4), (40, 82, 4), (62, 82, 5)])
                canvas.Fill(Diamond(x, y, size * 2, size * 2.3f), spots.Fade(.85f));
        });
        // Shading after the pattern darkens the band and spots too, so they seem to lie on the
        // curved shell.
        canvas.InnerShadow(shell, SKColors.Black.Fade(.4f), -4, -5, blur: 5);
        canvas.Soft(Oval(35, 30, 6, 11), SKColors.White.Fade(.75f), blur: 2.4f);
    }
}
