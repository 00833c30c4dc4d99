using SkiaSharp;
using static Builder.Art.Shapes;

namespace Builder.Art.Scenery;

/// <summary>Draws smoke, birds and sparks in the air.</summary>
static class Airborne
{
    /// <summary>Draws smoke that leans with the wind and thins out.</summary>
    public static void DrawSmoke(SKCanvas canvas, float x, float foot, float size, float lean, SKColor color)
    {
        for (var puff = 26; puff >= 0; puff--)
        {
            // Height in the smoke: 0 at its foot, 1 at its top
            var way = puff / 26f;
            var y = foot - size * way * 3.2f;
            var middle = x + lean * way * way * size + Noise.At(way * 5, x, seed: 8) * size * .28f;
            var radius = size * (.1f + way * .55f);
            canvas.Soft(Oval(middle, y, radius, radius * .8f), color.Mix(color.Light(.25f), Noise.Cell(puff, (int)x, seed: 9)).Fade((1 - way) * .3f), radius * .4f);
        }
    }

    /// <summary>Draws birds around a point.</summary>
    /// <param name="size">Average length of a wing, in pixels.</param>
    public static void DrawBirds(SKCanvas canvas, float x, float y, float size, int count, SKColor color)
    {
        for (var i = 0; i < count; i++)
        {
            var at = x + (Noise.Cell(i, 1, seed: 20) - .5f) * size * 14;
            var high = y + (Noise.Cell(i, 2, seed: 20) - .5f) * size * 6;
            var wing = size * (.6f + Noise.Cell(i, 3, seed: 20) * .7f);
            // The left wing, from its tip to the body, then the right wing.
            var wings = Path($"M{X(-1)} {Y(.32f)} C{X(-.5f)} {Y(.5f)} {X(-.2f)} {Y(.2f)} {at} {high} C{X(.2f)} {Y(.24f)} {X(.5f)} {Y(.55f)} {X(1)} {Y(.26f)}");
            canvas.Line(wings, color, MathF.Max(1, size * .12f));

            // Converts wing lengths from the body to pixels.
            float X(float right) => at + wing * right;
            float Y(float up) => high - wing * up;
        }
    }

    /// <summary>Spreads glowing sparks, snowflakes or insects over a part of the picture.</summary>
    public static void DrawSparks(SKCanvas canvas, float left, float top, float right, float bottom, int count, float size, SKColor color, int seed)
    {
        for (var i = 0; i < count; i++)
        {
            var x = left + Noise.Cell(i, 1, seed) * (right - left);
            var y = top + Noise.Cell(i, 2, seed) * (bottom - top);
            var radius = size * (.3f + Noise.Cell(i, 3, seed));
            canvas.Soft(Disc(x, y, radius * 2.2f), color.Fade(.45f), radius * 1.4f, SKBlendMode.Screen);
            canvas.Fill(Disc(x, y, radius * .6f), color.Light(.6f));
        }
    }
}
