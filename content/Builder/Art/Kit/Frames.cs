/*
 * Builds the list of background pictures: windows and their parts, cards, message bands, shadows,
 * glows and dividers. All gives each one a name, a size and a drawing function. Wooden pieces get
 * their boards from the shared Timber instance, and Panel and frame_rim take brass edges and
 * corners from its static methods. HeadFade reuses Head, and Notice builds on Band. Many pictures
 * are stretched by the UI, so gradients and details are placed with regard to the parts that keep
 * their size.
 */
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Kit;

/// <summary>Draws windows, panels and other backgrounds of text.</summary>
sealed class Frames(Palette colors)
{
    /// <summary>Alpha of most HUD backgrounds behind text. It keeps the text readable over snow and sand.</summary>
    public const float HudInk = .87f;

    const int BoardCount = 4;

    /// <summary>
    /// Panel, Head and Side share this instance, so their boards come from the same palette.
    /// </summary>
    readonly Timber _timber = new(colors);

    SKColor Ink => colors["ink"];

    public IEnumerable<Picture> All() =>
    [
        new("frame_window", 192, 440, canvas => Panel(canvas, 192, 440, head: 72)),
        new("frame_panel", 192, 440, canvas => Panel(canvas, 192, 440, head: 0)),
        new("frame_rim", 192, 440, canvas =>
        {
            // These are the last two steps of Panel, without the boards. The size equals that of
            // the panels, so the rim lines up with theirs.
            Timber.DrawEdge(canvas, 192, 440);
            Timber.DrawCorners(canvas, 192, 440);
        }),
        new("frame_head", 64, 88, Head),
        new("head_fade", 64, 84, HeadFade),
        new("frame_side", 64, 440, Side),
        new("frame_inner", 64, 64, Inner),
        new("frame_card", 64, 96, canvas => Card(canvas, on: false)),
        new("frame_card_on", 128, 96, canvas => Card(canvas, on: true)),
        new("frame_tooltip", 80, 104, Tooltip),
        new("frame_parchment", 240, 240, Parchment),
        new("toast", 480, 64, canvas => Band(canvas, 480, 64, fade: 100)),
        new("notice", 640, 120, Notice),
        new("bubble", 72, 64, Bubble),
        new("bubble_arrow", 24, 16, canvas => canvas.Fill(Path("M0 0 H24 L12 14 Z"), colors["panelBottom"].Fade(.86f))),
        new("name_plate", 120, 32, canvas => canvas.Fill(Box(0, 0, 120, 32), Stops(0, 0, 120, 0,
            [Ink.Fade(0), Ink.Fade(HudInk), Ink.Fade(HudInk), Ink.Fade(0)], [0, .33f, .67f, 1]))),
        new("name_ground", 96, 40, canvas => canvas.Soft(Box(11, 7, 74, 26, round: 12), Ink.Fade(.8f), blur: 4)),
        // Blurred and plain sprites need only 1 pixel for each unit.
        new("shadow", 120, 120, canvas => canvas.Soft(Box(0, 0, 120, 120, round: 8), SKColors.Black.Fade(.6f), blur: 14), Scale: 1),
        new("glow", 96, 96, canvas => canvas.Outside(Box(2, 2, 92, 92, round: 4), () => canvas.Soft(Box(0, 0, 96, 96, round: 6), colors.Amber.Fade(.85f), blur: 8)), Scale: 1),
        new("glow_white", 96, 96, canvas => canvas.Outside(Box(2, 2, 92, 92, round: 4), () => canvas.Soft(Box(0, 0, 96, 96, round: 6), SKColors.White, blur: 8)), Scale: 1),
        new("glow_round", 128, 128, canvas => canvas.Fill(Disc(64, 64, 64), Round(64, 64, 64, [colors.Pale.Fade(.9f), colors.Amber.Fade(.35f), colors.Amber.Fade(0)], [0, .4f, 1])), Scale: 1),
        new("dark", 24, 24, canvas => canvas.Fill(Box(0, 0, 24, 24, round: 5), Ink.Fade(.78f))),
        new("white", 16, 16, canvas => canvas.Fill(Box(0, 0, 16, 16), SKColors.White), Scale: 1),
        new("divider", 320, 9, Divider),
        new("divider_plain", 64, 2, canvas => canvas.Fill(Box(0, 0, 64, 1), colors["lineSoft"])),
    ];

    /// <summary>Draws a window or panel: wooden boards with a brass edge.</summary>
    /// <param name="head">Height of the title bar; 0 for none.</param>
    void Panel(SKCanvas canvas, float width, float height, float head)
    {
        // Width of the border that the UI does not stretch, as in theme.xml.
        const float Still = 56;
        var shape = Box(0, 0, width, height, round: 6);
        canvas.Outside(shape, () => canvas.Moved(0, 16, () => canvas.Soft(shape, SKColors.Black.Fade(.6f), blur: 17)));
        _timber.DrawBoards(canvas, shape, top: head, bottom: height, count: BoardCount);
        canvas.InnerShadow(shape, SKColors.Black.Fade(.55f), 0, 0, blur: 12);
        // The warm light changes only where stretching suits it. In a title bar of width 192 it
        // fades across x = 56 to 136, between the fixed borders. Without a title bar it fades
        // downwards within the top 56 units, which are not stretched, so it keeps its height.
        if (head > 0)
        {
            canvas.Inside(shape, () =>
            {
                canvas.Fill(Box(0, 0, width, head), Down(0, head, Hex("#5E3618").Fade(.7f), Hex("#2E190C").Fade(.7f)));
                canvas.Fill(Box(0, 0, width, head), Across(Still, width - Still, Hex("#FFC070").Fade(.08f), Hex("#FFC070").Fade(0)));
            });
            // A brass line closes the title bar just above head, at y = 70 to 72 for a head of 72,
            // and a shadow 5 units high falls on the boards below it.
            canvas.Fill(Box(4, head - 2, width - 8, 2), colors.Line.Light(.12f));
            canvas.Fill(Box(4, head, width - 8, 5), Down(head, head + 5, SKColors.Black.Fade(.5f), SKColors.Black.Fade(0)));
        }
        else
            canvas.Inside(shape, () => canvas.Fill(Box(0, 0, width, Still), Down(0, Still, Hex("#FFC070").Fade(.08f), Hex("#FFC070").Fade(0))));
        // The edge and corners come last, because they have to cover the ends of the title bar and
        // its line.
        Timber.DrawEdge(canvas, width, height);
        Timber.DrawCorners(canvas, width, height);
    }

    /// <summary>The title bar of a window that fills the screen.</summary>
    void Head(SKCanvas canvas)
    {
        _timber.DrawBoards(canvas, Box(0, 0, 64, 88), top: 0, bottom: 88, count: 1);
        canvas.Fill(Box(0, 0, 64, 88), Down(0, 84, SKColors.Black.Fade(.25f), Hex("#7A4A22").Fade(.18f)));
        canvas.Fill(Box(0, 84, 64, 4), Timber.Bar(84, 88));
        // The shadow starts at the lower end of the 88 units given to the picture, so it falls on
        // whatever lies below the bar.
        canvas.Fill(Box(0, 88, 64, 10), Down(88, 98, SKColors.Black.Fade(.5f), SKColors.Black.Fade(0)));
    }

    /// <summary>Draws wood over a title bar's picture, opaque at the right end.</summary>
    void HeadFade(SKCanvas canvas)
    {
        // DstIn multiplies what is already drawn by the alpha of the new paint. The layer limits
        // that to the wood; without it, anything drawn on the canvas earlier would fade as well.
        // Restore then puts the faded wood back.
        canvas.SaveLayer();
        // The clip at y = 84 drops the brass bar and the shadow that Head draws below the wood.
        canvas.Inside(Box(0, 0, 64, 84), () => Head(canvas));
        using (var fade = Across(0, 64, SKColors.Black.Fade(0), SKColors.Black))
        using (var paint = new SKPaint { Shader = fade, BlendMode = SKBlendMode.DstIn })
            canvas.DrawRect(0, 0, 64, 84, paint);
        canvas.Restore();
    }

    /// <summary>Dark background of the sidebar that lists the pages of a full-screen window.</summary>
    void Side(SKCanvas canvas)
    {
        var shape = Box(0, 0, 64, 440);
        _timber.DrawBoards(canvas, shape, top: 0, bottom: 440, count: BoardCount);
        canvas.Fill(shape, Across(0, 64, SKColors.Black.Fade(.42f), SKColors.Black.Fade(.3f)));
        canvas.Fill(Box(61, 0, 3, 440), Across(61, 64, Hex("#8C6836"), Hex("#5E4222")));
        // Like the shadow of Head, this one lies past the picture's size, to the right of the
        // brass strip at x = 61 to 64.
        canvas.Fill(Box(64, 0, 10, 440), Across(64, 74, SKColors.Black.Fade(.45f), SKColors.Black.Fade(0)));
    }

    /// <summary>A sunken area within a panel.</summary>
    void Inner(SKCanvas canvas)
    {
        var shape = Box(0, 0, 64, 64, round: 4);
        canvas.Fill(shape, SKColors.Black.Fade(.3f));
        canvas.InnerShadow(shape, SKColors.Black.Fade(.5f), 0, 2, blur: 3);
        canvas.Line(Box(.5f, .5f, 63, 63, round: 3.5f), colors["lineSoft"], 1);
    }

    void Card(SKCanvas canvas, bool on)
    {
        // The selected card is twice as wide and has a gradient across it, from x = 12 to 116. Its
        // glow is clipped to the outside, so the dark fill keeps its colour.
        float width = on ? 128 : 64;
        var shape = Box(0, 0, width, 96, round: 4);
        if (on)
            canvas.Outside(shape, () => canvas.Soft(shape, colors.Amber.Fade(.5f), blur: 2));
        canvas.Fill(shape, Down(0, 96, Hex("#25160E"), Hex("#1D110A")));
        if (on)
            canvas.Fill(shape, Across(12, width - 12, colors.Amber.Fade(.3f), colors.Amber.Fade(.08f)));
        canvas.Fill(Box(4, 1, width - 8, 1), colors.Pale.Fade(.08f));
        canvas.Line(Box(.5f, .5f, width - 1, 95, round: 3.5f), on ? colors.Amber : colors["lineSoft"], 1);
    }

    void Tooltip(SKCanvas canvas)
    {
        var shape = Box(0, 0, 80, 104, round: 5);
        canvas.Outside(shape, () => canvas.Moved(0, 6, () => canvas.Soft(shape, SKColors.Black.Fade(.6f), blur: 7)));
        // The gradient runs from y = 20 to 84, which leaves 20 units at the top and at the bottom
        // free of change.
        canvas.Fill(shape, Down(20, 84, Hex("#24150DF7"), Hex("#150C07F7")));
        canvas.Line(Box(.5f, .5f, 79, 103, round: 4.5f), colors["buttonEdge"], 1);
        canvas.Line(Box(3.5f, 3.5f, 73, 97, round: 2.5f), colors.Gold.Fade(.14f), 1);
    }

    /// <summary>The background of letters and posters. Its stains have soft edges, because the sprite is stretched.</summary>
    void Parchment(SKCanvas canvas)
    {
        var sheet = Box(2, 2, 236, 236, round: 5);
        // The stains that follow have a fixed colour, and their alpha is .5 * red - .17 of the
        // noise. Noise below .34 leaves the sheet bare, .6 gives an alpha of .13, and the highest
        // possible is .33. The fixed seed repeats the same pattern on each run.
        canvas.Fill(sheet, Hex("#CFB88C"));
        // The noise becomes the alpha of brown stains.
        using (var noise = SKShader.CreatePerlinNoiseFractalNoise(.016f, .02f, numOctaves: 3, seed: 5))
        using (var stains = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, .42f, 0, 0, 0, 0, .27f, 0, 0, 0, 0, .1f, .5f, 0, 0, 0, -.17f]))
        using (var paint = new SKPaint { Shader = noise, ColorFilter = stains })
            canvas.Inside(sheet, () => canvas.DrawRect(0, 0, 240, 240, paint));
        // Two shadows add up at the border: a wide brown one for the aged look and a narrow,
        // darker one close to the edge.
        canvas.InnerShadow(sheet, Hex("#5B3C17").Fade(.75f), 0, 0, blur: 13);
        canvas.InnerShadow(sheet, Hex("#2E1C08").Fade(.6f), 0, 0, blur: 3);
        canvas.Line(Box(10.5f, 10.5f, 219, 219, round: 2), Hex("#6E4E24").Fade(.55f), 1);
        canvas.Line(Box(13.5f, 13.5f, 213, 213, round: 1), Hex("#6E4E24").Fade(.3f), 1);
        canvas.Line(sheet, Hex("#3A2710"), 1.5f);
    }

    /// <summary>A dark band that fades out to both sides. Its middle is opaque, because messages often lie over other text.</summary>
    void Band(SKCanvas canvas, float width, float height, float fade)
    {
        const int Steps = 10;
        // Returns the gradient of a colour that fades out smoothly at both ends.
        SKShader Wing(SKColor color)
        {
            float[] steps = [.. Enumerable.Range(0, Steps + 1).Select(step => step / (float)Steps)];
            // The polynomial rises from 0 to 1 and is flat at both ends, so no edge shows where
            // the fade begins or stops; t = .5 gives .5. It is multiplied by the colour's own
            // alpha, so gold at .7 reaches .7 and not full strength.
            SKColor[] wing = [.. steps.Select(t => color.Fade(color.Alpha / 255f * t * t * t * (t * (t * 6 - 15) + 10)))];
            // The stops must be in ascending order, so the right wing is reversed in both arrays.
            // For a width of 480 and a fade of 100 they run from 0 to .208 and from .792 to 1,
            // with full colour between. A fade above half the width would make the wings overlap.
            float[] places = [.. steps.Select(t => t * fade / width), .. steps.Reverse().Select(t => 1 - t * fade / width)];
            return Stops(0, 0, width, 0, [.. wing, .. wing.Reverse()], places);
        }
        canvas.Fill(Box(0, 0, width, height), Wing(Hex("#140B05")));
        canvas.Fill(Box(0, 0, width, 1), Wing(colors.Gold.Fade(.7f)));
        canvas.Fill(Box(0, height - 1, width, 1), Wing(colors.Gold.Fade(.7f)));
    }

    void Notice(SKCanvas canvas)
    {
        Band(canvas, 640, 120, fade: 160);
        // The two faint lines lie 6 units in from the upper and lower edges: 120 - 113 - 1 = 6.
        foreach (var y in (float[])[6, 113])
            canvas.Fill(Box(0, y, 640, 1), Stops(0, 0, 640, 0, [colors.Gold.Fade(0), colors.Gold.Fade(.3f), colors.Gold.Fade(.3f), colors.Gold.Fade(0)], [0, .35f, .65f, 1]));
    }

    void Bubble(SKCanvas canvas)
    {
        var shape = Box(0, 0, 72, 64, round: 14);
        canvas.Outside(shape, () => canvas.Moved(0, 3, () => canvas.Soft(shape, SKColors.Black.Fade(.5f), blur: 2.5f)));
        // The bubble_arrow picture uses the same colour and alpha, so change both together or the
        // arrow will stand out from the bubble.
        canvas.Fill(shape, colors["panelBottom"].Fade(.86f));
        canvas.Line(Box(.5f, .5f, 71, 63, round: 13.5f), colors.Gold.Fade(.45f), 1);
    }

    void Divider(SKCanvas canvas)
    {
        // The line reaches its full strength at .18 * 320 = 57.6 and starts to fade at 262.4, and
        // the diamonds sit at these two points. Their centre at y = 4.5 is the middle of the line.
        canvas.Fill(Box(0, 4, 320, 1), Stops(0, 0, 320, 0, [colors.Gold.Fade(0), colors.Gold.Fade(.7f), colors.Gold.Fade(.7f), colors.Gold.Fade(0)], [0, .18f, .82f, 1]));
        foreach (var x in (float[])[58, 262])
            canvas.Fill(Diamond(x, 4.5f, 7, 7), colors.Gold);
    }
}
