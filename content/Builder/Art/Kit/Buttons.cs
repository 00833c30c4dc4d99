/*
 * Builds the list of button and tab pictures, each with a name, a size and a function that draws
 * it. All combines three helpers: Block returns a raised and a pressed picture, Flat a single
 * disabled one, and Round draws the circular buttons. A Look carries the colours of a state into
 * the drawing methods, which paint from the shadow up to the edge line.
 */
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Kit;

/// <summary>Draws buttons and tabs in each state.</summary>
sealed class Buttons(Palette colors)
{
    /// <param name="Shine">Alpha of the bright line along the upper edge.</param>
    readonly record struct Look(SKColor Top, SKColor Bottom, SKColor Edge, float Shine);

    /// <summary>
    /// Normal and Main follow the palette, while Danger and Off have fixed colours, so a change to
    /// the palette does not reach those two.
    /// </summary>
    Look Normal => new(colors["buttonTop"], colors["buttonBottom"], colors["buttonEdge"], .18f);
    Look Main => new(colors["mainTop"], colors["mainBottom"], colors["mainEdge"], .45f);
    Look Danger => new(Hex("#B4483A"), Hex("#7A2219"), Hex("#E08A72"), .35f);
    Look Off => new(Hex("#2B2926E0"), Hex("#1F1D1BE0"), Hex("#55524DE0"), .08f);

    public IEnumerable<Picture> All() =>
    [
        .. Block("btn_normal", 48, 64, Normal),
        .. Block("btn_main", 48, 64, Main),
        .. Block("btn_danger", 48, 64, Danger),
        .. Block("btn_small", 40, 48, Normal),
        .. Block("btn_icon", 72, 72, Normal),
        Flat("btn_off", 48, 64), Flat("btn_small_off", 40, 48), Flat("btn_icon_off", 72, 72),

        new("btn_round", 72, 72, canvas => Round(canvas, Normal, down: false)),
        new("btn_round_down", 72, 72, canvas => Round(canvas, Normal, down: true)),
        new("btn_round_off", 72, 72, canvas => Round(canvas, Off, down: true)),

        new("tab_off", 32, 60, canvas => canvas.Fill(Box(0, 59, 32, 1), colors["lineSoft"])),
        new("tab_on", 32, 60, canvas =>
        {
            canvas.Fill(Box(0, 0, 32, 60), Down(0, 60, colors.Amber.Fade(0), colors.Amber.Fade(.2f)));
            canvas.Fill(Box(0, 57, 32, 3), colors.Amber);
        }),
        new("side_off", 96, 64, canvas => canvas.Fill(Box(0, 63, 96, 1), colors["lineSoft"])),
        new("side_on", 96, 64, canvas =>
        {
            canvas.Fill(Box(0, 0, 96, 64), Across(8, 92, colors.Amber.Fade(.28f), colors.Amber.Fade(.02f)));
            canvas.Fill(Box(0, 0, 4, 64), colors.Amber);
            canvas.Fill(Box(4, 63, 92, 1), colors["lineSoft"]);
        }),
    ];

    /// <summary>
    /// Yields the raised picture under the plain name and the pressed one with "_down" added. The
    /// static overload does the drawing.
    /// </summary>
    IEnumerable<Picture> Block(string name, float width, float height, Look look) =>
    [
        new(name, width, height, canvas => Block(canvas, width, height, look, down: false)),
        new(name + "_down", width, height, canvas => Block(canvas, width, height, look, down: true)),
    ];

    Picture Flat(string name, float width, float height) => new(name, width, height, canvas =>
    {
        canvas.Fill(Box(0, 0, width, height, round: 5), Down(0, height, Off.Top, Off.Bottom));
        canvas.Line(Box(.5f, .5f, width - 1, height - 1, round: 4.5f), Off.Edge, 1);
    });

    static void Block(SKCanvas canvas, float width, float height, Look look, bool down)
    {
        // The shadow is clipped to the outside of the shape and moved down by 3, so with a height
        // of 64 its strip lies at y = 64 to 67, beyond the size given to the picture.
        var shape = Box(0, 0, width, height, round: 5);
        // A raised button casts a shadow below itself.
        if (!down)
            canvas.Outside(shape, () => canvas.Moved(0, 3, () =>
            {
                canvas.Soft(shape, SKColors.Black.Fade(.35f), blur: 1.2f);
                canvas.Fill(shape, SKColors.Black.Fade(.5f));
            }));

        canvas.Fill(shape, Down(0, height, down ? look.Top.Dark(.22f) : look.Top, down ? look.Bottom.Dark(.1f) : look.Bottom));
        if (down)
            canvas.InnerShadow(shape, SKColors.Black.Fade(.6f), 0, 3, blur: 3);
        else
        {
            // Both lines are inset by 4 to keep clear of the rounded corners. They lie at y = 1
            // and height - 2, next to the outer rows that the edge line covers.
            canvas.Fill(Box(4, 1, width - 8, 1), Hex("#FFF0C8").Fade(look.Shine));
            canvas.Fill(Box(4, height - 2, width - 8, 1), SKColors.Black.Fade(.22f));
        }
        canvas.Line(Box(.5f, .5f, width - 1, height - 1, round: 4.5f), down ? look.Edge.Dark(.25f) : look.Edge, 1);
    }

    static void Round(SKCanvas canvas, Look look, bool down)
    {
        var shape = Disc(36, 36, 36);
        if (!down)
            canvas.Outside(shape, () => canvas.Moved(0, 3, () => canvas.Soft(shape, SKColors.Black.Fade(.6f), blur: 2.5f)));
        canvas.Fill(shape, Down(0, 72, down ? look.Top.Dark(.2f) : look.Top, look.Bottom));
        if (down)
            canvas.InnerShadow(shape, SKColors.Black.Fade(.5f), 0, 3, blur: 3);
        canvas.Line(Disc(36, 36, 35), Down(0, 72, look.Edge.Light(.15f), look.Edge.Dark(.2f)), 2);
        // The arc runs from 200 to 340 degrees, across the top. Unlike the bright line in Block,
        // it is also drawn on a pressed button.
        canvas.Line(Arc(36, 36, 32.5f, start: 200, sweep: 140), Hex("#FFF0C8").Fade(look.Shine * .7f), 1);
    }
}
