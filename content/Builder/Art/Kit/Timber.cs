using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Kit;

/// <summary>Draws the background of UI windows: dark boards with brass fittings.</summary>
sealed class Timber(Palette colors)
{
    static readonly SKColor BrassLight = Hex("#E0BC78"), Brass = Hex("#A47C42"), BrassDark = Hex("#5E4222"), Side = Hex("#8C6836");

    /// <summary>Draws horizontal boards. The first and the last extend to the edges of the shape.</summary>
    public void DrawBoards(SKCanvas canvas, SKPath shape, float top, float bottom, int count)
    {
        var bounds = shape.Bounds;
        canvas.Fill(shape, Down(top, bottom, colors["panelTop"], colors["panelBottom"]));
        canvas.Inside(shape, () =>
        {
            var random = new Random(7);
            var breadth = (bottom - top) / count;
            for (var board = 0; board < count; board++)
            {
                var upper = board == 0 ? bounds.Top : top + board * breadth;
                var lower = board == count - 1 ? bounds.Bottom : top + (board + 1) * breadth;
                var isDark = random.Next(2) == 0;
                canvas.Fill(Box(bounds.Left, upper, bounds.Width, lower - upper), isDark ? SKColors.Black.Fade(.07f) : Hex("#FFB870").Fade(.014f));
                DrawGrain(canvas, bounds, upper, lower, random);
                if (board == 0)
                    continue;
                // The joint above the board, with a bright edge below it
                canvas.Fill(Box(bounds.Left, upper - 1, bounds.Width, 1.5f), SKColors.Black.Fade(.34f));
                canvas.Fill(Box(bounds.Left, upper + .5f, bounds.Width, 1), Hex("#FFC890").Fade(.05f));
            }
        });
    }

    /// <summary>Draws the grain horizontally, so that frames can stretch to any width.</summary>
    static void DrawGrain(SKCanvas canvas, SKRect bounds, float top, float bottom, Random random)
    {
        for (var y = top + 2; y < bottom; y += 2 + random.NextSingle() * 5)
        {
            float bend = (random.NextSingle() - .5f) * 7, end = y + (random.NextSingle() - .5f) * 4;
            var line = Path(FormattableString.Invariant($"M{bounds.Left} {y} C{bounds.Left + bounds.Width * .35f} {y + bend} {bounds.Left + bounds.Width * .65f} {end + bend} {bounds.Right} {end}"));
            var isDark = random.Next(3) > 0;
            var color = isDark ? SKColors.Black.Fade(.05f + random.NextSingle() * .13f) : Hex("#FFB870").Fade(.012f + random.NextSingle() * .03f);
            var width = .7f + random.NextSingle() * 1.6f;
            canvas.Line(line, color, width);
        }
    }

    /// <summary>Draws the rounded brass edge of a frame, lit from above.</summary>
    public static void DrawEdge(SKCanvas canvas, float width, float height)
    {
        // Keeps the gradient's middle in one colour, because the UI stretches it.
        float[] still = [0, 48 / height, 1 - 48 / height, 1];
        canvas.Line(Box(-.5f, -.5f, width + 1, height + 1, round: 6.5f), Hex("#0A0604"), 1);
        canvas.Line(Box(2, 2, width - 4, height - 4, round: 4.5f), Stops(0, 0, 0, height, [Brass.Light(.15f), Side, Side, BrassDark.Mix(Brass, .3f)], still), 4);
        canvas.Line(Box(1.2f, 1.2f, width - 2.4f, height - 2.4f, round: 5), Stops(0, 0, 0, height, [BrassLight.Fade(.9f), BrassLight.Fade(.4f), BrassLight.Fade(.4f), BrassLight.Fade(.15f)], still), .9f);
        canvas.Line(Box(4.4f, 4.4f, width - 8.8f, height - 8.8f, round: 3), Hex("#0A0604").Fade(.8f), 1);
    }

    /// <summary>Returns the gradient of a horizontal brass bar.</summary>
    public static SKShader Bar(float top, float bottom) => Down(top, bottom, BrassLight, Brass, BrassDark);

    /// <summary>Covers each corner of a frame with a riveted brass plate.</summary>
    public static void DrawCorners(SKCanvas canvas, float width, float height)
    {
        // Mirrors the upper left plate, but keeps the light from above.
        for (var corner = 0; corner < 4; corner++)
        {
            var isLower = corner >= 2;
            canvas.Save();
            canvas.Scale(corner % 2 == 0 ? 1 : -1, isLower ? -1 : 1, width / 2, height / 2);
            var plate = Path("M0 5 C0 2 2 0 5 0 H30 L26 7 H15 C12 7 12.5 12 9.5 12.5 C12 12.5 7 12 7 15 V26 L0 30 Z");
            canvas.Moved(0, isLower ? -1.5f : 1.5f, () => canvas.Soft(plate, SKColors.Black.Fade(.55f), blur: 1.5f));
            canvas.Fill(plate, Along(0, 0, 24, 24, isLower ? Brass : BrassLight, isLower ? BrassDark : Brass));
            canvas.Line(plate, Hex("#2A1A0A"), .8f);
            canvas.Fill(Disc(6.5f, 6.5f, 2.6f), Hex("#2A1A0A").Fade(.7f));
            canvas.Fill(Disc(6.5f, 6.5f, 2), Round(6, isLower ? 7.5f : 5.5f, 2.4f, Hex("#FFF0C8"), Brass));
            canvas.Restore();
        }
    }
}
