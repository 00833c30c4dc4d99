/*
 * Turns a height function and a tree density function into a square map image and saves it. The
 * paper, relief, water and shore are first computed for each pixel and written straight into the
 * bitmap's memory. A canvas on the same bitmap then adds mountains and trees, and last the frame
 * and compass rose, so each stage covers the one before. All randomness comes from fixed noise
 * seeds, so the same two functions give the same map.
 */
using System.Numerics;
using SkiaSharp;
using static Builder.Art.Scenery.Air;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Scenery;

/// <summary>Draws maps in brown ink on old paper, with relief, and north at the top.</summary>
static class Parchment
{
    /// <summary>
    /// The symbol grid and the compass rose use fixed pixel positions that fit 1024, so a new size
    /// needs new numbers there too.
    /// </summary>
    public const int Size = 1024;

    /// <param name="height">Returns the height at x and y, both from -1 to 1. Below 0 is water.</param>
    /// <param name="woods">Returns the density of trees at x and y, 0 to 1.</param>
    public static unsafe void Write(string path, Func<float, float, float> height, Func<float, float, float> woods)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Opaque));
        var pixels = (uint*)bitmap.GetPixels();
        // Maps pixel 0 to -1 and 512 to 0. The slope samples reach pixel 1025, so the height
        // function is also asked slightly beyond 1.
        float At(int x, int y) => height(x / (Size / 2f) - 1, y / (Size / 2f) - 1);
        // Rows run in parallel and write separate pixels, so they need no lock, but the height
        // function must cope with simultaneous calls.
        Parallel.For(0, Size, y =>
        {
            for (var x = 0; x < Size; x++)
            {
                var here = At(x, y);
                // Slopes that face the lower right are bright, and the opposite ones dark.
                var slope = (At(x + 2, y) - here + (At(x, y + 2) - here) * .8f) * 26;
                var paper = Vector3.Lerp(Tone("#D8C08E"), Tone("#C4A672"), .5f + Noise.Layers(x * .012f, y * .012f, octaves: 6, seed: 3) + (Noise.Cell(x, y, seed: 4) - .5f) * .12f);
                // Relief darkens land by at most 34% and brightens it by at most 16%: a slope of
                // .1 gives 6% darker paper. Height 0 counts as water.
                var color = here > 0
                    ? Vector3.Lerp(paper * (1 + Math.Clamp(-slope * .6f, -.34f, .16f)), Tone("#8E9A5C"), .16f * Smooth(.3f, 0, here))
                    : Vector3.Lerp(paper, Tone("#7E9A98"), .3f + .38f * Smooth(0, -.2f, here));
                // Ink along the shore, and fading lines beside it in the water
                color *= 1 - .6f * Smooth(.006f, 0, MathF.Abs(here));
                // The cosine peaks every 2π / 280 = .022 of depth, so the lines follow the depth
                // contours. The last factor drops to .01 at -.09, so they fade out before the
                // condition cuts them off.
                if (here < 0 && here > -.09f)
                    color *= 1 - .16f * Smooth(.7f, 1, MathF.Cos(here * 280)) * (1 + here * 11);
                // The paper is brown at its edge.
                var rim = MathF.Min(MathF.Min(x, y), MathF.Min(Size - x, Size - y)) / Size + Noise.Layers(x * .02f, y * .02f, octaves: 4, seed: 7) * .03f;
                // The rim is a fraction of the map's size, so browning starts about 92 pixels from
                // the edge, and the noise makes that limit uneven.
                color = Vector3.Lerp(color, Tone("#5E3E1C"), Smooth(.09f, 0, rim) * .72f);
                // Without the clamp, a channel above 255 would spill into the next one's bits.
                color = Vector3.Clamp(color, Vector3.Zero, Vector3.One) * 255;
                pixels[y * Size + x] = (uint)color.X | (uint)color.Y << 8 | (uint)color.Z << 16 | 0xFF000000;
            }
        });
        // Skia can't see writes through the pointer, so it must be told.
        bitmap.NotifyPixelsChanged();

        using var canvas = new SKCanvas(bitmap);
        DrawSymbols(canvas, height, woods);
        DrawBorder(canvas);
        canvas.Flush();
        PictureFiles.WritePlain(bitmap, path);
    }

    static void DrawSymbols(SKCanvas canvas, Func<float, float, float> height, Func<float, float, float> woods)
    {
        var ink = Hex("#4A2E14");
        for (var row = 0; row < 46; row++)
            for (var column = 0; column < 46; column++)
            {
                // Rows are 19.6 pixels apart and shift by at most 5, so symbols are drawn from top
                // to bottom and lower ones overlap those behind.
                float x = 70 + column * 19.6f + (Noise.Cell(column, row, seed: 1) - .5f) * 12, y = 76 + row * 19.6f + (Noise.Cell(column, row, seed: 2) - .5f) * 10;
                float u = x / (Size / 2f) - 1, v = y / (Size / 2f) - 1;
                var here = height(u, v);
                // The checkerboard keeps wide peaks apart. Heights from .44 to .46 get no symbol.
                var isMountain = here > .46f && (row + column) % 2 == 0 && Noise.Cell(column, row, seed: 5) < .8f;
                // A density of .25 plants a tree in about a quarter of the cells.
                var isTree = here is > .03f and < .44f && Noise.Cell(column, row, seed: 3) < woods(u, v);
                if (isMountain)
                {
                    var tall = 14 + here * 26;
                    canvas.Fill(Path($"M{x - tall * .7f} {y + 5} L{x} {y - tall} L{x + tall * .7f} {y + 5} Z"), Across(x - tall * .7f, x + tall * .7f, Hex("#DCC594"), Hex("#B3935C")));
                    canvas.Line(Path($"M{x - tall * .7f} {y + 5} L{x} {y - tall} L{x + tall * .7f} {y + 5} M{x} {y - tall} L{x + tall * .16f} {y - tall * .4f} L{x + tall * .06f} {y - tall * .1f}"), ink.Fade(.85f), 1.5f);
                }
                else if (isTree)
                {
                    canvas.Fill(Path($"M{x} {y - 13} L{x + 5.5f} {y} H{x - 5.5f} Z"), Hex("#7E8A50"));
                    canvas.Line(Path($"M{x} {y - 13} L{x + 5.5f} {y} H{x - 5.5f} Z M{x} {y} V{y + 3}"), ink.Fade(.8f), 1.1f);
                }
            }
    }

    static void DrawBorder(SKCanvas canvas)
    {
        var ink = Hex("#4A2E14");
        canvas.Line(Box(30, 30, Size - 60, Size - 60), ink.Fade(.75f), 3);
        canvas.Line(Box(38, 38, Size - 76, Size - 76), ink.Fade(.5f), 1);
        // The compass rose
        const float X = 912, Y = 912;
        canvas.Fill(Disc(X, Y, 52), Hex("#D8C08E").Fade(.6f));
        foreach (var radius in (float[])[50, 46, 20])
            canvas.Line(Disc(X, Y, radius), ink.Fade(.7f), 1.4f);
        canvas.Fill(Star(X, Y, rays: 4, outer: 34, inner: 6, turn: 45), ink.Fade(.6f));
        // Draws the north point, half dark and half light, once for each quarter turn.
        for (var side = 0; side < 4; side++)
            canvas.Turned(side * 90, X, Y, () =>
            {
                canvas.Fill(Path($"M{X} {Y - 62} L{X + 8} {Y - 8} L{X} {Y} Z"), ink);
                canvas.Fill(Path($"M{X} {Y - 62} L{X - 8} {Y - 8} L{X} {Y} Z"), Hex("#E8D6A8"));
                canvas.Line(Path($"M{X} {Y - 62} L{X - 8} {Y - 8} L{X} {Y} L{X + 8} {Y - 8} Z"), ink, 1);
            });
    }
}
