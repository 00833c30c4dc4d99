/*
 * Builds the list of pictures for form controls, list rows, bars, badges and the spinner's
 * animation. All pairs each name and size with a drawing function: short ones are written in
 * place, and the others call a helper that takes the state, width, size or frame as an argument.
 * Colours come mostly from the palette, so the helpers that read it are instance methods. Thin
 * outlines are inset by half their width, which keeps them within the shape they border.
 */
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Kit;

/// <summary>Draws check boxes, switches, input fields, list rows, bars, sliders, badges and the loading spinner.</summary>
sealed class Controls(Palette colors)
{
    /// <summary>
    /// This sets both the number of spinner pictures and the turn between them. With 12 the names
    /// run from spinner_01 to spinner_12, in steps of 30 degrees.
    /// </summary>
    const int SpinnerFrames = 12;

    public IEnumerable<Picture> All() =>
    [
        new("check_off", 32, 32, canvas => Tick(canvas, on: false)),
        new("check_on", 32, 32, canvas => Tick(canvas, on: true)),
        new("radio_off", 32, 32, canvas => Radio(canvas, on: false)),
        new("radio_on", 32, 32, canvas => Radio(canvas, on: true)),
        new("toggle_off", 64, 32, canvas => Switch(canvas, on: false)),
        new("toggle_on", 64, 32, canvas => Switch(canvas, on: true)),

        new("input", 48, 60, canvas => Field(canvas, 48, colors.Line)),
        new("input_on", 48, 60, canvas =>
        {
            // The glow is clipped to the outside of the field, so it does not tint the inside, and
            // the field is then drawn with an amber edge.
            canvas.Outside(Box(0, 0, 48, 60, round: 4), () => canvas.Soft(Box(0, 0, 48, 60, round: 4), colors.Amber.Fade(.5f), blur: 2));
            Field(canvas, 48, colors.Amber);
        }),
        new("select_box", 96, 60, canvas =>
        {
            Field(canvas, 96, colors.Line);
            canvas.Line(Path("M68 26 L75 33 L82 26"), colors.Pale, 2.5f);
        }),

        new("row", 32, 88, canvas => canvas.Fill(Box(0, 87, 32, 1), colors["lineSoft"])),
        new("row_on", 256, 88, canvas =>
        {
            // The fill and the amber bar stop at y = 87, which leaves the last row for the same
            // separating line as in the plain row.
            canvas.Fill(Box(0, 0, 256, 87), Across(8, 252, colors.Amber.Fade(.24f), colors.Amber.Fade(.03f)));
            canvas.Fill(Box(0, 0, 4, 87), colors.Amber);
            canvas.Fill(Box(4, 87, 252, 1), colors["lineSoft"]);
        }),
        new("row_stripe", 16, 16, canvas => canvas.Fill(Box(0, 0, 16, 16), colors.Pale.Fade(.035f))),
        new("row_head", 32, 48, canvas =>
        {
            canvas.Fill(Box(0, 0, 32, 48), colors.Gold.Fade(.1f));
            canvas.Fill(Box(0, 47, 32, 1), colors.Line);
        }),

        new("bar_back", 32, 22, BarBack),
        Bar("bar_hp", colors["hp"]), Bar("bar_mp", colors["mp"]), Bar("bar_xp", colors["xp"]),
        Bar("bar_green", colors["stamina"]), Bar("bar_plain", Hex("#C9C2B4")),

        new("slider_back", 24, 10, canvas =>
        {
            canvas.Fill(Box(0, 0, 24, 10, round: 5), Hex("#0B0908"));
            canvas.Line(Box(.5f, .5f, 23, 9, round: 4.5f), colors.Line, 1);
        }),
        new("slider_fill", 24, 10, canvas => canvas.Fill(Box(1, 1, 22, 8, round: 4), Down(1, 9, colors["mainTop"], colors["mainBottom"]))),
        new("slider_thumb", 36, 36, Thumb),
        new("scroll_back", 8, 32, canvas => canvas.Fill(Box(2, 0, 4, 32, round: 2), SKColors.Black.Fade(.45f))),
        new("scroll_thumb", 8, 32, canvas => canvas.Fill(Box(1, 0, 6, 32, round: 3), Across(1, 7, colors.Gold.Fade(.85f), colors.Gold.Dark(.35f).Fade(.85f)))),

        new("badge", 28, 28, canvas => Badge(canvas, 28, colors["red"])),
        new("common_icon_new", 20, 20, canvas => Badge(canvas, 20, colors["red"])),
        new("badge_new", 36, 36, canvas => Badge(canvas, 36, colors["red"])),
        new("common_icon_new_01", 36, 36, canvas =>
        {
            Badge(canvas, 36, colors["red"]);
            canvas.Fill(Path("M16 8 H20 L19.3 21 H16.7 Z"), SKColors.White);
            canvas.Fill(Disc(18, 25.5f, 2.2f), SKColors.White);
        }),
        new("level_plate", 56, 28, canvas =>
        {
            canvas.Fill(Box(0, 0, 56, 28, round: 14), Hex("#14110EF2"));
            canvas.Line(Box(.75f, .75f, 54.5f, 26.5f, round: 13.2f), colors["buttonEdge"], 1.5f);
        }),

        .. Enumerable.Range(0, SpinnerFrames).Select(frame => new Picture($"spinner_{frame + 1:00}", 64, 64, canvas => Spinner(canvas, frame))),
    ];

    void Tick(SKCanvas canvas, bool on)
    {
        // Both states cover the same square from 3 to 29. The off line is 2 wide on a box inset by
        // 1, and the on line is 1 wide on a box inset by .5, so the check box does not change size
        // when it is switched.
        var shape = Box(3, 3, 26, 26, round: 4);
        if (!on)
        {
            canvas.Fill(shape, colors.Well);
            canvas.Line(Box(4, 4, 24, 24, round: 3), colors["dim"], 2);
            return;
        }
        canvas.Fill(shape, Down(3, 29, colors["mainTop"].Light(.08f), colors["mainBottom"].Light(.1f)));
        canvas.Line(Box(3.5f, 3.5f, 25, 25, round: 3.5f), colors["mainEdge"], 1);
        canvas.Line(Path("M9.5 16.5 L14 21 L22.5 11"), colors["onAmber"], 3.4f);
    }

    void Radio(SKCanvas canvas, bool on)
    {
        canvas.Fill(Disc(16, 16, 13), colors.Well);
        // The ring covers radii 11 to 13 in both states. The dot's radius of 6.5 leaves a gap of
        // 4.5 within it.
        canvas.Line(Disc(16, 16, 12), on ? colors.Amber : colors["dim"], 2);
        if (on)
            canvas.Fill(Disc(16, 16, 6.5f), Down(9, 23, colors["mainTop"].Light(.15f), colors["mainBottom"].Light(.12f)));
    }

    void Switch(SKCanvas canvas, bool on)
    {
        var track = Box(0, 2, 64, 28, round: 14);
        if (on)
            canvas.Fill(track, Down(2, 30, colors["mainBottom"], colors["mainTop"].Dark(.12f)));
        else
            canvas.Fill(track, Hex("#0B0908"));
        canvas.InnerShadow(track, SKColors.Black.Fade(.5f), 0, 2, blur: 2);
        canvas.Line(Box(.5f, 2.5f, 63, 27, round: 13.5f), on ? colors["mainEdge"].Fade(.8f) : colors.Line, 1);
        // The knob has a radius of 11, so these centres leave 4 units to the near end of the
        // track: 15 - 11 = 4 on the left and 64 - 49 - 11 = 4 on the right.
        float x = on ? 49 : 15;
        canvas.Moved(0, 1.5f, () => canvas.Soft(Disc(x, 16, 11), SKColors.Black.Fade(.6f), blur: 1.5f));
        canvas.Fill(Disc(x, 16, 11), on ? Down(5, 27, Hex("#FFF6E0"), Hex("#E3CD9B")) : Down(5, 27, Hex("#A89B85"), Hex("#6F6455")));
    }

    void Field(SKCanvas canvas, float width, SKColor edge)
    {
        // The height is fixed at 60, so the pictures that use this must have that height. Only the
        // width and the colour of the edge vary.
        var shape = Box(0, 0, width, 60, round: 4);
        canvas.Fill(shape, colors.Well);
        canvas.InnerShadow(shape, SKColors.Black.Fade(.8f), 0, 2, blur: 2.5f);
        canvas.Line(Box(.5f, .5f, width - 1, 59, round: 3.5f), edge, 1);
    }

    void BarBack(SKCanvas canvas)
    {
        canvas.Fill(Box(0, 0, 32, 22, round: 3), Hex("#0B0908E6"));
        canvas.Line(Box(.5f, .5f, 31, 21, round: 3), colors.Line.Fade(.8f), 1);
        // The two lines lie side by side and fill the outer 2 units. That leaves 22 - 4 = 18 in
        // height, which is the height of the pictures from Bar.
        canvas.Line(Box(1.5f, 1.5f, 29, 19, round: 2), SKColors.Black, 1);
    }

    /// <summary>The fill of a progress bar. It has straight ends, because the UI crops it.</summary>
    static Picture Bar(string name, SKColor color) => new(name, 16, 18, canvas =>
    {
        canvas.Fill(Box(0, 0, 16, 18), Stops(0, 0, 0, 18, [color.Light(.28f), color, color.Dark(.36f)], [0, .45f, 1]));
        canvas.Fill(Box(0, 0, 16, 1), SKColors.White.Fade(.22f));
        canvas.Fill(Box(0, 17, 16, 1), SKColors.Black.Fade(.3f));
    });

    void Thumb(SKCanvas canvas)
    {
        // The diamond spans 2 to 34, the same range as its gradient. Its shadow goes first, moved
        // down by 3, so that it shows only past the lower edges.
        var gem = Diamond(18, 18, 32, 32);
        canvas.Moved(0, 3, () => canvas.Soft(gem, SKColors.Black.Fade(.7f), blur: 2));
        canvas.Fill(gem, Down(2, 34, colors["mainTop"].Light(.2f), colors["mainBottom"]));
        canvas.Line(Diamond(18, 18, 30, 30), colors["mainEdge"], 1.5f);
        canvas.Fill(Diamond(18, 18, 12, 12), colors["onAmber"].Fade(.55f));
    }

    static void Badge(SKCanvas canvas, float size, SKColor color)
    {
        var half = size / 2;
        // The dark disc is 1 unit larger than half the size and the coloured one 1 unit smaller,
        // so the rim is 2 wide at any size. For a size of 28 the radii are 15 and 13, and the rim
        // reaches 1 unit past the picture.
        canvas.Fill(Disc(half, half, half + 1), Hex("#1A0D0A"));
        canvas.Fill(Disc(half, half, half - 1), Down(0, size, color.Light(.14f), color.Dark(.14f)));
    }

    void Spinner(SKCanvas canvas, int frame)
    {
        // The faint ring is drawn before the turn, as it looks the same in each frame. Only the
        // arc and the diamond move: frame 3 turns them by 3 * 360 / 12 = 90 degrees.
        canvas.Line(Disc(32, 32, 25), colors.Gold.Fade(.14f), 3);
        canvas.Turned(frame * 360f / SpinnerFrames, 32, 32, () =>
        {
            // Gradient positions are parts of a full circle, clockwise from the right. The arc
            // ends at 20 + 250 = 270 degrees, which is .75, so its palest point meets the diamond
            // at the top, where y = 32 - 25 = 7. Towards its start the arc fades out like a tail.
            using var sweep = SKShader.CreateSweepGradient(new(32, 32), [colors.Gold.Fade(0), colors.Gold, colors.Pale], [0, .55f, .75f]);
            canvas.Line(Arc(32, 32, 25, start: 20, sweep: 250), sweep, 4);
            canvas.Soft(Diamond(32, 7, 14, 14), colors.Amber.Fade(.8f), blur: 3);
            canvas.Fill(Diamond(32, 7, 11, 11), colors.Pale);
        });
    }
}
