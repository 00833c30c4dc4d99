/*
 * Paints three dungeon views that share one construction and differ in colors, opening and
 * furnishing. All pairs each name with a function that calls Vault, so nothing is painted until a
 * caller invokes it. Vault starts with the light at the far end and works towards the viewer; each
 * arch is a wall over the whole picture with a hole in it, through which the earlier arches stay
 * visible. The shape methods work in units of the nearest arch, and Vault scales them for the
 * others.
 */
using SkiaSharp;
using static Builder.Art.Scenery.Air;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Scenery;

/// <summary>Looks into the dungeons, for their lists: arch behind arch towards a light.</summary>
static class Interiors
{
    /// <summary>
    /// Each arch has .74 times the size of the one before it. The floor line is at 620 + 440 *
    /// size, so it climbs from 1060 at the nearest arch to about 692 at the seventh, towards the
    /// horizon.
    /// </summary>
    const float Middle = Painting.Width / 2f, Horizon = 620, Shrink = .74f;
    const int Arches = 7;

    public static readonly (string Name, Func<Painting> Paint)[] All =
    [
        ("UI/Dungeon/dungeon_crypt", () => Vault(Hex("#1A1830"), Hex("#A88CFF"), Hex("#8CD0FF"), Pointed, Coffin)),
        ("UI/Dungeon/dungeon_halls", () => Vault(Hex("#241C1C"), Hex("#FFE0A0"), Hex("#FFA850"), Rounded, Guard)),
        ("UI/Dungeon/dungeon_mines", () => Vault(Hex("#1C0E0C"), Hex("#FF7A28"), Hex("#FFC850"), Hewn, Ore)),
    ];

    // Openings stand on the floor at 0, and are about 1000 high.
    static SKPath Pointed(int _) => Path("M-640 0V-520Q-640 -900 0 -1120Q640 -900 640 -520V0Z");

    static SKPath Rounded(int _) => Path("M-600 0V-560H-560V-600A560 480 0 0 1 560 -600V-560H600V0Z");

    /// <summary>
    /// Goes around half a circle in 14 steps, from the right foot to the left, with a rough radius
    /// that depends on the seed, so each arch is hewn differently. The square root makes the sides
    /// steeper than an ellipse.
    /// </summary>
    static SKPath Hewn(int seed) => Polygon([.. Enumerable.Range(0, 15).Select(i =>
    {
        // At the last step the sine can fall just below 0 through rounding; its square root would
        // then be NaN, hence the lower bound of 0.
        var (sin, cos) = MathF.SinCos(i * MathF.PI / 14);
        return new SKPoint(cos * (660 + Noise.Cell(i, seed, 1) * 150), -MathF.Sqrt(MathF.Max(sin, 0)) * (850 + Noise.Cell(i, seed, 2) * 190));
    })]);

    static SKPath Coffin(int _) => Path("M-170 0V-30H-150V-130H-170V-160H-120Q-110 -215 -70 -180L120 -160H170V-130H150V-30H170V0Z");

    static SKPath Guard(int _) => Together(Path("M-90 0V-70H-60L-42 -330L-78 -350Q-70 -410 -25 -410H25Q70 -410 78 -350L42 -330L60 -70H90V0Z"),
        Path("M-30 -400V-470L0 -510L30 -470V-400Z"), Path("M88 -70V-590L76 -600L94 -680L112 -600L100 -590V-70Z"));

    static SKPath Ore(int seed) => Path("M-170 0L-190 -130L-110 -70L-80 -260L-10 -110L50 -200L80 -80L170 -120L150 0Z").Placed(0, 0, .7f + Noise.Cell(seed, 0, 3) * .5f);

    static Painting Vault(SKColor stone, SKColor light, SKColor sparks, Func<int, SKPath> opening, Func<int, SKPath> furnishing)
    {
        var painting = new Painting(new Air(Tones("#000000", "#000000"), default, default, 0, 0, default, 1), Horizon, 1);
        var canvas = painting.Canvas;
        var all = Box(0, 0, Painting.Width, Painting.Height);
        canvas.Fill(all, Round(Middle, Horizon - 40, 240, light.Light(.75f), light));
        // Must run from the farthest arch to the nearest, since each wall and floor paints over
        // what lies behind.
        for (int arch = Arches - 1; arch >= 0; arch--)
        {
            float size = MathF.Pow(Shrink, arch), foot = Horizon + 440 * size;
            // Distant stone takes on the light's color: 72 percent at the farthest arch, about 25
            // at the middle one and none at the nearest.
            var tone = stone.Mix(light, .72f * MathF.Pow(arch / (Arches - 1f), 1.5f));
            var hole = opening(arch).Placed(Middle, foot, size);
            canvas.Fill(all.Without(hole), Round(Middle, foot - 250 * size, 1150 * size, tone.Mix(light, .22f), tone, tone.Dark(.45f)));
            canvas.Outside(hole, () => canvas.SoftLine(hole, light.Fade(.4f), 22 * size, 9 * size));
            // The floor up to the next arch, with the light's path on it.
            canvas.Fill(Box(0, foot - 1, Painting.Width, Painting.Height), Across(Middle - 900 * size, Middle + 900 * size, tone.Dark(.4f), tone.Mix(light, .4f), tone.Dark(.4f)));
            foreach (int side in (int[])[-1, 1])
            {
                // The two sides get different numbers, such as 3 and 5 for arch 2, so that shapes
                // which use them differ. Both are placed on the right, and the left one is then
                // mirrored.
                var thing = furnishing(arch * 2 + side).Placed(Middle + 560 * size, foot + 70 * size, size);
                thing = side < 0 ? thing.Mirrored(Middle) : thing;
                canvas.Soft(Disc(Middle + side * 735 * size, foot - 470 * size, 120 * size), sparks.Fade(.5f), 70 * size, SKBlendMode.Plus);
                canvas.Fill(Path("M-34 0H34L8 50V130H-8V50Z").Placed(Middle + side * 735 * size, foot - 440 * size, size), tone.Dark(.6f));
                canvas.Fill(Path("M-26 0Q-44 -50 4 -120Q0 -70 26 -44Q36 -20 26 0Z").Placed(Middle + side * 735 * size, foot - 440 * size, size), sparks.Light(.5f));
                canvas.Fill(thing, tone.Dark(.55f));
                canvas.InnerShadow(thing, light.Fade(.8f), side * 9 * size, 5 * size, 3 * size);
            }
        }
        // Walker and sparks come after the loop because they are in front of the arches.
        Figures.Walker(canvas, Middle - 70, 940, 300, stone.Dark(.3f), light, staff: false);
        Figures.Sparks(canvas, 300, 200, 1620, 950, 70, 3.4f, sparks, 47);
        painting.Frame(.45f);
        return painting;
    }
}
