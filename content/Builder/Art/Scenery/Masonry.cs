using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Scenery;

/// <summary>Draws buildings. All colours except <see cref="Window"/> already include the haze.</summary>
sealed record Masonry(SKColor Lit, SKColor Shade, SKColor Roof, SKColor RoofShade, SKColor Window, bool LitFromLeft)
{
    /// <summary>Returns the colours of a building in the haze, <paramref name="z"/> metres away.</summary>
    public static Masonry At(Painting painting, float x, float y, float z, SKColor lit, SKColor shade, SKColor roof, SKColor window) => new(
        painting.Far(lit, z, x, y), painting.Far(shade, z, x, y), painting.Far(roof, z, x, y), painting.Far(roof.Mix(shade, .7f), z, x, y),
        window, painting.Air.Sun.X * Painting.Width < x);

    /// <summary>Returns a horizontal gradient that makes a tower's wall or roof look round.</summary>
    SKShader Body(float left, float right, SKColor lit, SKColor shade) =>
        LitFromLeft ? Stops(left, 0, right, 0, [lit, lit.Mix(shade, .35f), shade, shade.Dark(.12f)], [0, .3f, .72f, 1])
                    : Stops(left, 0, right, 0, [shade.Dark(.12f), shade, lit.Mix(shade, .35f), lit], [0, .28f, .7f, 1]);

    /// <summary>Draws a round tower, with battlements if <paramref name="roof"/> is 0.</summary>
    public void DrawTower(SKCanvas canvas, float x, float foot, float width, float height, float roof = 0)
    {
        float top = foot - height, half = width / 2, rim = half * 1.18f;
        // The tower, its wider top and the shadow below it
        canvas.Fill(Path($"M{x - half * 1.08f} {foot} L{x - half} {top} H{x + half} L{x + half * 1.08f} {foot} Z"), Body(x - half, x + half, Lit, Shade));
        var collar = width * .26f;
        canvas.Fill(Path($"M{x - rim} {top - collar} H{x + rim} V{top} L{x + half} {top + collar * .7f} H{x - half} L{x - rim} {top} Z"), Body(x - rim, x + rim, Lit.Light(.05f), Shade));
        canvas.Fill(Box(x - half, top + collar * .7f, width, MathF.Max(1, collar * .22f)), Shade.Dark(.4f).Fade(.55f));
        if (roof > 0)
        {
            float eaves = rim * 1.12f, edge = top - collar;
            canvas.Fill(Path($"M{x} {edge - roof} L{x + eaves} {edge + 1} C{x + eaves * .4f} {edge + collar * .35f} {x - eaves * .4f} {edge + collar * .35f} {x - eaves} {edge + 1} Z"), Body(x - eaves, x + eaves, Roof, RoofShade));
            // The tip of the roof, unless the tower is too small for it
            if (width > 9)
                canvas.Line(Path($"M{x} {edge - roof} V{edge - roof * 1.16f}"), Shade.Dark(.3f), MathF.Max(1, width * .04f));
        }
        else
            DrawBattlements(canvas, x - rim, x + rim, top - collar, width * .2f);
        DrawWindows(canvas, x, top + height * .18f, width, MathF.Min(height * .6f, width * 3));
    }

    public void DrawWall(SKCanvas canvas, float left, float right, float foot, float height, float stone)
    {
        canvas.Fill(Box(left, foot - height, right - left, height), Down(foot - height, foot, Lit.Mix(Shade, .3f), Shade.Mix(Lit, .12f)));
        DrawBattlements(canvas, left, right, foot - height, stone);
    }

    void DrawBattlements(SKCanvas canvas, float left, float right, float y, float size)
    {
        var count = Math.Max(2, (int)((right - left) / (size * 1.9f)));
        var step = (right - left) / count;
        for (var i = 0; i < count; i++)
            canvas.Fill(Box(left + step * (i + .2f), y - size, step * .6f, size + .5f), Lit.Mix(Shade, LitFromLeft ? i / (float)count : 1 - i / (float)count));
    }

    void DrawWindows(SKCanvas canvas, float x, float top, float width, float height)
    {
        if (width < 7)
            return;
        float high = width * .26f, wide = width * .1f;
        for (var row = 0; row * high * 2.6f < height; row++)
        {
            float at = x + (row % 2 == 0 ? -.16f : .18f) * width, y = top + row * high * 2.6f;
            var shape = Path($"M{at - wide} {y + high} V{y + wide} C{at - wide} {y - wide * .4f} {at + wide} {y - wide * .4f} {at + wide} {y + wide} V{y + high} Z");
            // Two of three windows are lit, if the building has a colour for them.
            var isLit = Window.Alpha > 0 && (row * 7 + (int)x) % 3 != 0;
            if (isLit)
            {
                canvas.Soft(shape, Window.Fade(.8f), width * .14f);
                canvas.Fill(shape, Window);
            }
            else
                canvas.Fill(shape, Shade.Dark(.6f));
        }
    }

    /// <summary>Draws a castle on its rock.</summary>
    public void DrawCastle(SKCanvas canvas, float x, float foot, float size)
    {
        // The parameters of Tower and Wall are fractions of the castle's size.
        void Tower(float at, float low, float width, float height, float roof) =>
            DrawTower(canvas, x + at * size, foot - low * size, width * size, height * size, roof * size);
        void Wall(float left, float right, float low, float height) => DrawWall(canvas, x + left * size, x + right * size, foot - low * size, height * size, size * .018f);

        DrawCrag(canvas, x + size * .02f, foot, size);
        // Draws from back to front: first the keep, last the outer wall.
        Tower(at: .02f, low: .3f, width: .085f, height: .62f, roof: .26f);
        Tower(-.11f, .28f, .06f, .44f, .2f);
        Tower(.14f, .28f, .07f, .38f, .2f);
        Wall(left: -.16f, right: .2f, low: .2f, height: .26f);
        Tower(-.2f, .16f, .075f, .38f, .19f);
        Tower(.25f, .14f, .08f, .34f, .2f);
        Tower(.07f, .2f, .055f, .36f, .15f);
        Wall(-.3f, .34f, .06f, .2f);
        Tower(-.06f, .06f, .09f, .3f, 0);
        Tower(-.34f, .02f, .085f, .3f, .15f);
        Tower(.38f, 0, .09f, .27f, .16f);
        Wall(-.46f, .5f, -.04f, .14f);
        Tower(-.48f, -.05f, .07f, .2f, 0);
        Tower(.52f, -.05f, .075f, .2f, 0);
        Tower(.05f, -.05f, .08f, .2f, 0);
        Tower(.15f, -.05f, .08f, .2f, 0);
        // The gate
        canvas.Fill(Path($"M{x + size * .07f} {foot + size * .04f} V{foot - size * .05f} C{x + size * .07f} {foot - size * .1f} {x + size * .13f} {foot - size * .1f} {x + size * .13f} {foot - size * .05f} V{foot + size * .04f} Z"), Shade.Dark(.7f));
    }

    /// <summary>Draws the castle's rock, which fades into the slope below.</summary>
    void DrawCrag(SKCanvas canvas, float x, float foot, float size)
    {
        // The rock's lower edge, half an oval with bumps
        var rim = new List<SKPoint>();
        for (var i = 0; i <= 24; i++)
        {
            float across = i / 12f - 1, low = MathF.Sqrt(Math.Max(0, 1 - across * across));
            rim.Add(new(x + across * size * .64f, foot + size * (.03f + low * .26f + (Noise.Cell(i, 1, seed: 12) - .5f) * .06f)));
        }
        // The rock's upper edge, mostly hidden by the outer wall
        rim.Add(new(x + size * .6f, foot - size * .02f));
        rim.Add(new(x - size * .6f, foot - size * .02f));
        var rock = Polygon([.. rim]);
        canvas.Fill(rock, Down(foot, foot + size * .27f, Shade.Mix(Lit, .3f), Shade.Mix(Lit, .12f), Shade.Fade(0)));
        canvas.Inside(rock, () =>
        {
            // Light and dark cracks
            for (var i = 0; i < 26; i++)
            {
                float at = x + (Noise.Cell(i, 2, seed: 12) - .5f) * size * 1.3f, wide = size * (.02f + Noise.Cell(i, 3, seed: 12) * .05f), top = foot + size * Noise.Cell(i, 4, seed: 12) * .08f;
                canvas.Fill(Path($"M{at} {top} L{at + wide} {top + size * .08f} L{at + wide * .5f} {top + size * .24f} L{at - wide} {top + size * .1f} Z"), (i % 2 == 0 ? Lit : Shade.Dark(.3f)).Fade(.14f));
            }
        });
    }
}
