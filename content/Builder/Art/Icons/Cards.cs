/*
 * Turns a sprite entry into a Picture whose drawing runs later, when the picture's Draw is called
 * with a canvas. Make picks the drawing method by the entry's recipe. Back and Face first paint
 * the shared Sheet and then add their own decoration, while Ground and Frame draw on the bare
 * canvas. The coordinates are units within the width and height given to the Picture, so both must
 * change together.
 */
using Builder.Art.Items;
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Icons;

/// <summary>Draws the fronts and backs of cards, coloured backgrounds and skill frames.</summary>
sealed class Cards(Palette colors)
{
    /// <summary>
    /// Returns null for a recipe that this class does not know. At a scale of 1.5, a card of 256 x
    /// 360 units covers 384 x 540 pixels, before any margin for shadows.
    /// </summary>
    public Picture? Make(SpriteEntry entry)
    {
        var color = colors.Of(entry, "color", "line");
        return entry.Recipe switch
        {
            "cardback" => new Picture(entry.Name, 256, 360, canvas => Back(canvas, color), Scale: 1.5f),
            "cardface" => new Picture(entry.Name, 256, 360, canvas => Face(canvas, color), Scale: 1.5f),
            "ground" => new Picture(entry.Name, 640, 640, canvas => Ground(canvas, color), Scale: 1),
            "skillframe" => new Picture(entry.Name, 112, 112, canvas => Frame(canvas, color, entry.Options.ContainsKey("rich"))),
            "clear" => new Picture(entry.Name, 4, 4, _ => { }, Scale: 1),
            _ => null,
        };
    }

    static void Back(SKCanvas canvas, SKColor color)
    {
        Sheet(canvas, color);
        // Two rings around a star with a gem
        canvas.Line(Disc(128, 180, 78), Hex("#E3B552").Fade(.8f), 2);
        canvas.Line(Disc(128, 180, 70), Hex("#E3B552").Fade(.5f), 1);
        canvas.Fill(Star(128, 180, rays: 8, outer: 70, inner: 22), Down(110, 250, Hex("#F6DC98"), Hex("#B07A2C")));
        // The turn of 22.5 degrees is half the angle between two of the eight rays, so the dark
        // rays point between the golden ones.
        canvas.Fill(Star(128, 180, rays: 8, outer: 44, inner: 14, turn: 22.5f), color.Dark(.5f));
        canvas.Gem(128, 180, 16, color.Light(.25f));
        // A diamond above the rings, and one below
        foreach (var y in (float[])[58, 302])
            canvas.Fill(Diamond(128, y, 30, 18), Hex("#E3B552"));
    }

    static void Face(SKCanvas canvas, SKColor color)
    {
        Sheet(canvas, color);
        // The area for the card's picture, with rays of light
        canvas.Fill(Box(20, 20, 216, 248, round: 6), Shades.Round(128, 140, 170, color.Light(.35f), color.Dark(.2f), color.Dark(.7f)));
        // The rays reach 210 units from the centre, past the edges of the picture area, so they
        // are clipped to its box.
        canvas.Inside(Box(20, 20, 216, 248, round: 6), () => canvas.Fill(Star(128, 144, rays: 16, outer: 210, inner: 20), Shades.Round(128, 144, 170, SKColors.White.Fade(.22f), SKColors.White.Fade(0))));
        canvas.Line(Box(20, 20, 216, 248, round: 6), Hex("#E3B552").Fade(.8f), 2);
        // The area for the card's name
        canvas.Fill(Box(20, 282, 216, 56, round: 5), SKColors.Black.Fade(.45f));
    }

    static void Sheet(SKCanvas canvas, SKColor color)
    {
        // The inset of 3 units leaves room for the outer half of the border line, which is 5 wide.
        var sheet = Box(3, 3, 250, 354, round: 14);
        canvas.Fill(sheet, Down(0, 360, color.Dark(.35f), color.Dark(.75f)));
        canvas.Line(sheet, Down(0, 360, Hex("#F6DC98"), Hex("#9A6A28")), 5);
        canvas.Line(Box(12, 12, 232, 336, round: 8), Hex("#E3B552").Fade(.5f), 1.2f);
    }

    static void Ground(SKCanvas canvas, SKColor color)
    {
        // The colour fades to nothing at radius 320, the edge of the picture, so that no border
        // shows.
        canvas.Fill(Disc(320, 320, 320), Shades.Round(320, 320, 320, [color.Light(.2f).Fade(.6f), color.Fade(.28f), color.Fade(0)], [0, .45f, 1]));
        // A magic circle: rings, two triangles that form a star, and small diamonds
        foreach (var (radius, width) in ((float, float)[])[(250, 2), (240, 1), (170, 1.4f), (120, 1)])
            canvas.Line(Disc(320, 320, radius), color.Light(.4f).Fade(.4f), width);
        // An inner radius of half the outer one makes the sides of a three-rayed star straight,
        // which gives a triangle. The second is turned by 60 degrees.
        foreach (var turn in (float[])[0, 60])
            canvas.Line(Star(320, 320, rays: 3, outer: 240, inner: 120, turn), color.Light(.4f).Fade(.3f), 1.4f);
        // 24 steps of 15 degrees close the circle, with long and short diamonds in turn. Their
        // centres lie 245 units out, between the rings of radius 240 and 250.
        for (var i = 0; i < 24; i++)
            canvas.Turned(i * 15, 320, 320, () => canvas.Fill(Diamond(320, 75, 5, i % 2 == 0 ? 14 : 7), color.Light(.6f).Fade(.6f)));
    }

    static void Frame(SKCanvas canvas, SKColor color, bool isRich)
    {
        var outer = Diamond(56, 56, 110, 110);
        // The dark line goes first and is wider, so 1.5 units of it remain visible on each side of
        // the coloured line.
        canvas.Line(outer, Hex("#120D0A"), 8);
        canvas.Line(outer, Down(0, 112, color.Light(.4f), color.Dark(.3f)), 5);
        canvas.Line(Diamond(56, 56, 98, 98), color.Light(.5f).Fade(.6f), 1.2f);
        if (!isRich)
            return;
        // A gold stud on each corner
        foreach (var side in (int[])[0, 1, 2, 3])
            canvas.Turned(side * 90, 56, 56, () => canvas.Solid(Diamond(56, 5, 14, 9), Hex("#F0C25A"), shine: .9f, contour: 1.6f));
    }
}
