/*
 * Builds the sprites of logos, content ratings and a loading shade from paths and gradients.
 * Title, CompanyLogo and AgeMark get their text as a path from Lettering and use the width it
 * returns to centre it. CompanyLogo and Plate draw the common parts and call a delegate for the
 * sign, which places itself at fixed coordinates of that sprite. Mark draws around the origin, so
 * it serves both the title at full size and a sprite of its own at .62.
 */
using Builder.Art.Items;
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Kit;

/// <summary>Draws the logos of the game and its invented companies, and content ratings.</summary>
sealed class Logos
{
    /// <summary>
    /// Lettering has only the capitals A, E, H, L, N, O, R, T and V. A name with another letter
    /// would throw when its logo is drawn.
    /// </summary>
    const string Game = "ORVENHAL", Publisher = "THALVENOR", Developer = "NORTHEVAL", Operator = "ALTHERON";

    public IEnumerable<Picture> All() =>
    [
        new("logo_game", 800, 320, canvas => Title(canvas)),
        new("logo_mark", 160, 160, canvas => Mark(canvas, 80, 80, .62f)),
        new("logo_publisher", 640, 240, canvas => CompanyLogo(canvas, Publisher, Hex("#F2EDE2"), PublisherSign)),
        new("logo_developer", 640, 240, canvas => CompanyLogo(canvas, Developer, Hex("#E6EEF4"), DeveloperSign)),
        new("logo_operator", 640, 240, canvas => CompanyLogo(canvas, Operator, Hex("#F4E6D6"), OperatorSign)),
        new("mark_age12", 200, 240, canvas => AgeMark(canvas, "12", Hex("#C8922E"))),
        new("mark_age18", 200, 240, canvas => AgeMark(canvas, "18", Hex("#B8382E"))),
        new("mark_fights", 200, 240, canvas => Plate(canvas, Hex("#3A3F4A"), CrossedSwords)),
        new("loading_shade", 16, 256, canvas => canvas.Fill(Box(0, 0, 16, 256), Stops(0, 0, 0, 256, [Hex("#0A0806").Fade(0), Hex("#0A0806").Fade(.16f), Hex("#0A0806").Fade(.62f), Hex("#0A0806").Fade(.9f)], [0, .3f, .68f, 1]))),
    ];

    /// <summary>
    /// The name must follow the emblem, because it covers its lower part: the name starts at about
    /// y = 150, while the sword's pommel reaches 136 + 94 = 230.
    /// </summary>
    static void Title(SKCanvas canvas)
    {
        canvas.Soft(Oval(400, 190, 330, 64), SKColors.Black.Fade(.45f), blur: 26);
        Mark(canvas, 400, 136, 1);

        // Centres the name at x = 400: .49 is half of the scale.
        var name = Lettering.Word(Game, spacing: 11, out var width).Placed(400 - width * .49f, 152, scale: .98f);
        // The name in gold, with a shadow and two outlines
        canvas.Moved(0, 5, () => canvas.Soft(name, SKColors.Black.Fade(.9f), blur: 5));
        // Lines are centred on the outline, so 4.5 of this one and 2.25 of the next lie outside
        // the letters. The fill then hides their inner halves.
        canvas.Line(name, Hex("#1C1008"), 9);
        canvas.Line(name, Hex("#5E3A12"), 4.5f);
        // The O is the tallest letter, from -2 to 102. At scale .98 and y = 152 it covers 150 to
        // 252, which is the gradient's range.
        canvas.Fill(name, Stops(0, 150, 0, 252, [Hex("#FFFBEA"), Hex("#F6DFA0"), Hex("#D9A54A"), Hex("#9A6420"), Hex("#F2CC78"), Hex("#B47A2C")], [0, .3f, .5f, .56f, .64f, 1]));
        // The offset to the right and down puts light on the upper left edges. The next call has a
        // negative offset and darkens the lower right ones.
        canvas.InnerShadow(name, Hex("#FFFDF2").Fade(.95f), .9f, 1.1f, blur: .5f);
        canvas.InnerShadow(name, Hex("#4A2A0A").Fade(.75f), -1.1f, -1.5f, blur: .8f);

        // The line below the name, with three diamonds
        canvas.Fill(Box(90, 277, 620, 1.6f), Stops(90, 0, 710, 0, [Hex("#E8C070").Fade(0), Hex("#F0D08A"), Hex("#F0D08A"), Hex("#E8C070").Fade(0)], [0, .25f, .75f, 1]));
        foreach (var (x, size) in ((float, float)[])[(400, 17), (372, 8), (428, 8)])
        {
            // Drawn before the fill, so 1.5 of the outline stay visible and part the diamond from
            // the line behind it.
            canvas.Line(Diamond(x, 277.8f, size, size), Hex("#2A180A"), 3);
            canvas.Fill(Diamond(x, 277.8f, size, size), Down(270, 286, Hex("#FFF4D0"), Hex("#C48A38")));
        }
    }

    /// <summary>The game's emblem: a sword before the rising sun, between two wings.</summary>
    static void Mark(SKCanvas canvas, float x, float y, float scale)
    {
        // Save and the last Restore keep the move and the scale away from what the caller draws
        // next, such as the name in Title.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        // The sun's glow and rays
        canvas.Fill(Disc(0, 0, 132), Round(0, 0, 132, [Hex("#FFC860").Fade(.6f), Hex("#F08A30").Fade(.2f), Hex("#F08A30").Fade(0)], [0, .45f, 1]));
        // Rays start at 84, just outside the ring's 82, and reach 116 or 102 in turn. 24 steps of
        // 15 degrees close the circle.
        for (var ray = 0; ray < 24; ray++)
            canvas.Turned(ray * 15, 0, 0, () => canvas.Fill(Path($"M-2.6 -84 L0 {(ray % 2 == 0 ? -116 : -102)} L2.6 -84 Z"), Hex("#F2C468").Fade(.9f)));
        // The ring, and in it the sky above two rows of mountains
        canvas.Solid(Shapes.Ring(0, 0, outer: 82, inner: 74), Hex("#D9A548"), shine: .9f, contour: 2.4f);
        canvas.Fill(Disc(0, 0, 73), Round(0, 22, 96, Hex("#F4A64A").Fade(.95f), Hex("#A84A32").Fade(.95f), Hex("#2E1C38").Fade(.95f)));
        // The mountains reach x = -80 and 80, so the circle of 73 has to cut them. The nearer,
        // darker row comes second and covers the foot of the other.
        canvas.Inside(Disc(0, 0, 73), () =>
        {
            canvas.Fill(Path("M-80 34 L-52 2 L-38 18 L-20 -8 L2 24 L22 -2 L38 16 L54 -4 L80 32 V80 H-80 Z"), Down(-8, 60, Hex("#5A3040"), Hex("#1E1424")));
            canvas.Fill(Path("M-80 52 L-48 26 L-22 44 L6 30 L34 46 L58 30 L80 48 V80 H-80 Z"), Hex("#140E18"));
        });
        // The wings
        foreach (var side in (int[])[-1, 1])
        {
            // Without this Save and its Restore, the mirroring for -1 would still hold for 1, and
            // both wings would land on the same side.
            canvas.Save();
            canvas.Scale(side, 1);
            for (var feather = 0; feather < 5; feather++)
            {
                // Each further feather starts 11 lower, is shorter and darker, and lies over the
                // one before. The tip moves from (136, -66) for feather 0 to (76, 0) for feather
                // 4.
                float drop = feather * 11;
                canvas.Solid(Path($"M{18 + feather * 2} {-6 + drop} C{60 - feather * 4} {-16 + drop} {104 - feather * 11} {-34 + drop} {136 - feather * 15} {-66 + drop * 1.5f} C{132 - feather * 14} {-34 + drop * 1.3f} {92 - feather * 10} {4 + drop} {22 + feather * 2} {8 + drop} Z"), Hex("#E2B458").Dark(feather * .06f), shine: .85f, contour: 2.2f);
            }
            canvas.Restore();
        }
        // The sword: blade, guard, grip, pommel and gem
        canvas.Blade(Path("M0 -126 L9 -106 L7 40 H0 Z").Mirrored(0), Hex("#E4ECF4"), ridge: 0);
        canvas.Line(Path("M0 -98 V32"), Hex("#7A8A9C"), 2);
        canvas.Solid(Path("M0 38 L18 42 L34 32 L32 46 C20 54 10 52 0 54 Z").Mirrored(0), Hex("#E8B850"), shine: .9f, contour: 2.4f);
        canvas.Solid(Box(-4.5f, 52, 9, 28, round: 2), Hex("#6A2A2A"), shine: .4f, contour: 2.2f);
        canvas.Solid(Disc(0, 86, 8), Hex("#E8B850"), shine: .9f, contour: 2.2f);
        canvas.Gem(0, 46, 6, Hex("#E8503A"));
        canvas.Restore();
    }

    /// <summary>A company's logo: its sign above its name.</summary>
    static void CompanyLogo(SKCanvas canvas, string name, SKColor color, Action<SKCanvas> sign)
    {
        // The sign must stay above y = 174, where the name begins. The lowest of the three ends at
        // 146.
        sign(canvas);
        var word = Lettering.Word(name, spacing: 26, out var width);
        // Centres the name at x = 320: .24 is half of the scale.
        canvas.Fill(word.Placed(320 - width * .24f, 174, scale: .48f), color);
    }

    /// <summary>An age rating for the logo screen.</summary>
    static void AgeMark(SKCanvas canvas, string age, SKColor color) => Plate(canvas, color, ink =>
    {
        // For "12" the width is 50 + 8 + 74 = 132, so the number starts at 100 - 132 × .54 = 28.7
        // and ends at 171.3.
        var number = Lettering.Word(age, spacing: 8, out var width);
        // Centres the number at x = 100: .54 is half of the scale.
        ink.Fill(number.Placed(100 - width * .54f, 46, scale: 1.08f), Hex("#FBF7EC"));
    });

    /// <summary>Draws a mark of the content rating on a coloured plate.</summary>
    static void Plate(SKCanvas canvas, SKColor color, Action<SKCanvas> sign)
    {
        // The coloured box is 7 smaller on each side, so this one remains as a pale frame.
        canvas.Fill(Box(0, 0, 200, 240, round: 14), Hex("#FBF7EC"));
        canvas.Fill(Box(7, 7, 186, 226, round: 9), Down(7, 233, color.Light(.06f), color.Dark(.12f)));
        sign(canvas);
        // Two lines below the sign
        canvas.Fill(Box(30, 186, 140, 4, round: 2), Hex("#FBF7EC").Fade(.75f));
        // Shorter than the line above but also centred at x = 100: 58 + 84 / 2.
        canvas.Fill(Box(58, 204, 84, 6, round: 3), Hex("#FBF7EC").Fade(.75f));
    }

    static void CrossedSwords(SKCanvas canvas)
    {
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Turned(side * 42, 100, 92, () =>
            {
                // Blade, guard and grip
                canvas.Fill(Path("M93 124 V30 L100 14 L107 30 V124 Z"), Hex("#FBF7EC"));
                // The parts share one colour, so gaps set them apart: 4 units between blade and
                // guard, 2 between guard and grip.
                canvas.Fill(Box(78, 128, 44, 9, round: 4), Hex("#FBF7EC"));
                canvas.Fill(Box(95, 139, 10, 26, round: 4), Hex("#FBF7EC"));
            });
        }
    }

    static void PublisherSign(SKCanvas canvas)
    {
        // Six petals, 60 degrees apart, alternate between two colours. Each ends 2 from the
        // centre, where the disc drawn afterwards hides the points.
        for (var i = 0; i < 6; i++)
            canvas.Turned(i * 60, 320, 80, () => canvas.Fill(Path("M320 78 L338 46 L320 14 L302 46 Z"), Down(14, 78, Hex(i % 2 == 0 ? "#F0B860" : "#E88A4A"), Hex("#A84A3A"))));
        canvas.Fill(Disc(320, 80, 9), Hex("#FFF4DC"));
    }

    static void DeveloperSign(SKCanvas canvas)
    {
        canvas.Fill(Path("M258 132 L320 18 L382 132 H350 L320 76 L290 132 Z"), Down(18, 132, Hex("#BFE6F4"), Hex("#3A7AB0")));
        canvas.Fill(Star(320, 116, rays: 4, outer: 24, inner: 5), Hex("#FFFFFF"));
    }

    static void OperatorSign(SKCanvas canvas)
    {
        canvas.Fill(Path("M262 98 C290 70 350 70 378 98 C350 126 290 126 262 98 Z"), Across(262, 378, Hex("#E8B26A"), Hex("#C8685A")));
        // The lower tip at y = 84 overlaps the top of the shape before it, which is at 77, so the
        // two look joined.
        canvas.Fill(Path("M320 20 C336 44 336 66 320 84 C304 66 304 44 320 20 Z"), Down(20, 84, Hex("#FFE2A0"), Hex("#E08A4A")));
        canvas.Fill(Disc(320, 98, 12), Hex("#2A1A18"));
    }
}
