using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Kit;

/// <summary>Windows, panels and everything else that lies behind text.</summary>
sealed class Frames(Palette colors)
{
    /// <summary>How dense the ground under each group of the HUD is: it is read over snow, sand and house fronts.</summary>
    public const float HudInk = .78f;

    SKColor Ink => colors["ink"];

    public IEnumerable<Picture> All() =>
    [
        new("frame_window", 192, 240, canvas => Panel(canvas, 192, 240, top: 88, side: 56, bottom: 56, head: 72)),
        new("frame_panel", 192, 208, canvas => Panel(canvas, 192, 208, top: 56, side: 56, bottom: 56, head: 0)),
        new("frame_screen", 128, 192, Screen),
        new("frame_inner", 64, 64, Inner),
        new("frame_card", 64, 96, canvas => Card(canvas, false)),
        new("frame_card_on", 128, 96, canvas => Card(canvas, true)),
        new("frame_tooltip", 80, 104, Tooltip),
        new("frame_parchment", 160, 160, Parchment),
        new("toast", 480, 64, canvas => Band(canvas, 480, 64, 160)),
        new("notice", 640, 120, Notice),
        new("bubble", 72, 64, Bubble),
        new("bubble_arrow", 24, 16, canvas => canvas.Fill(Path("M0 0 H24 L12 14 Z"), colors["panelBottom"].Fade(.86f))),
        new("name_plate", 120, 32, canvas => canvas.Fill(Box(0, 0, 120, 32), Stops(0, 0, 120, 0,
            [Ink.Fade(0), Ink.Fade(HudInk), Ink.Fade(HudInk), Ink.Fade(0)], [0, .33f, .67f, 1]))),
        new("shadow", 120, 120, canvas => canvas.Soft(Box(0, 0, 120, 120, 8), SKColors.Black.Fade(.6f), 14), Scale: 1),
        new("glow", 96, 96, canvas => canvas.Outside(Box(2, 2, 92, 92, 4), () => canvas.Soft(Box(0, 0, 96, 96, 6), colors.Amber.Fade(.85f), 8)), Scale: 1),
        new("glow_white", 96, 96, canvas => canvas.Outside(Box(2, 2, 92, 92, 4), () => canvas.Soft(Box(0, 0, 96, 96, 6), SKColors.White, 8)), Scale: 1),
        new("glow_round", 128, 128, canvas => canvas.Fill(Disc(64, 64, 64), Round(64, 64, 64, [colors.Pale.Fade(.9f), colors.Amber.Fade(.35f), colors.Amber.Fade(0)], [0, .4f, 1])), Scale: 1),
        new("dark", 24, 24, canvas => canvas.Fill(Box(0, 0, 24, 24, 5), Ink.Fade(HudInk))),
        new("white", 16, 16, canvas => canvas.Fill(Box(0, 0, 16, 16), SKColors.White), Scale: 1),
        new("divider", 320, 9, Divider),
        new("divider_plain", 64, 2, canvas => canvas.Fill(Box(0, 0, 64, 1), colors["lineSoft"])),
    ];

    void Panel(SKCanvas canvas, float width, float height, float top, float side, float bottom, float head)
    {
        var shape = Box(0, 0, width, height, 6);
        canvas.Outside(shape, () => canvas.Moved(0, 16, () => canvas.Soft(shape, SKColors.Black.Fade(.6f), 17)));
        canvas.Fill(shape, Down(top, height - bottom, colors["panelTop"], colors["panelBottom"]));
        if (head > 0)
        {
            canvas.Inside(shape, () => canvas.Fill(Box(0, 0, width, head), Across(side, width - side, colors.Gold.Fade(.18f), colors.Gold.Fade(.03f))));
            canvas.Fill(Box(2, head - 1, width - 4, 1), colors.Line);
            canvas.Fill(Box(2, head, width - 4, 1), SKColors.Black.Fade(.4f));
        }
        Edge(canvas, width, height);
        Corners(canvas, width, height, inset: 6, arm: 14);
    }

    /// <summary>A dull gold edge between two black hairlines, a light from above, and a fine line within.</summary>
    void Edge(SKCanvas canvas, float width, float height)
    {
        canvas.Line(Box(-.5f, -.5f, width + 1, height + 1, 6.5f), SKColors.Black.Fade(.85f), 1);
        canvas.Line(Box(1, 1, width - 2, height - 2, 5), Down(0, 40, colors.Line.Light(.16f), colors.Line), 2);
        canvas.Fill(Box(6, 2, width - 12, 1), colors.Pale.Fade(.16f));
        canvas.Line(Box(6.5f, 6.5f, width - 13, height - 13, 3), colors.Gold.Fade(.17f), 1);
    }

    void Corners(SKCanvas canvas, float width, float height, float inset, float arm)
    {
        for (int corner = 0; corner < 4; corner++)
        {
            canvas.Save();
            canvas.Scale(corner % 2 == 0 ? 1 : -1, corner < 2 ? 1 : -1, width / 2, height / 2);
            var bracket = Path($"M{inset + .5f} {inset + arm} V{inset + 3.5f} L{inset + 3.5f} {inset + .5f} H{inset + arm}");
            canvas.Line(bracket, Along(inset, inset, inset + arm, inset + arm, colors.Gold.Fade(.85f), colors.Gold.Fade(.25f)), 1);
            canvas.Fill(Diamond(inset + 6, inset + 6, 4, 4), colors.Gold.Fade(.7f));
            canvas.Restore();
        }
    }

    /// <summary>Fills the whole canvas behind a window without an edge of its own; its top 96 units are the top bar.</summary>
    void Screen(SKCanvas canvas)
    {
        canvas.Fill(Box(0, 0, 128, 192), Down(104, 168, colors["panelTop"].WithAlpha(250), colors["panelBottom"].WithAlpha(250)));
        canvas.Fill(Box(0, 0, 128, 96), Down(0, 96, SKColors.Black.Fade(.5f), colors.Gold.Fade(.08f)));
        canvas.Fill(Box(0, 95, 128, 1), colors.Line);
        canvas.Fill(Box(0, 96, 128, 6), Down(96, 102, SKColors.Black.Fade(.45f), SKColors.Black.Fade(0)));
    }

    void Inner(SKCanvas canvas)
    {
        var shape = Box(0, 0, 64, 64, 4);
        canvas.Fill(shape, SKColors.Black.Fade(.3f));
        canvas.InnerShadow(shape, SKColors.Black.Fade(.5f), 0, 2, 3);
        canvas.Line(Box(.5f, .5f, 63, 63, 3.5f), colors["lineSoft"], 1);
    }

    void Card(SKCanvas canvas, bool on)
    {
        float width = on ? 128 : 64;
        var shape = Box(0, 0, width, 96, 4);
        if (on) canvas.Outside(shape, () => canvas.Soft(shape, colors.Amber.Fade(.5f), 2));
        canvas.Fill(shape, Down(0, 96, Hex("#1F1B16"), Hex("#191611")));
        if (on) canvas.Fill(shape, Across(12, width - 12, colors.Amber.Fade(.3f), colors.Amber.Fade(.08f)));
        canvas.Fill(Box(4, 1, width - 8, 1), colors.Pale.Fade(.08f));
        canvas.Line(Box(.5f, .5f, width - 1, 95, 3.5f), on ? colors.Amber : colors["lineSoft"], 1);
    }

    void Tooltip(SKCanvas canvas)
    {
        var shape = Box(0, 0, 80, 104, 5);
        canvas.Outside(shape, () => canvas.Moved(0, 6, () => canvas.Soft(shape, SKColors.Black.Fade(.6f), 7)));
        canvas.Fill(shape, Down(20, 84, Hex("#1C1813F7"), Hex("#0F0D0BF7")));
        canvas.Line(Box(.5f, .5f, 79, 103, 4.5f), colors["buttonEdge"], 1);
        canvas.Line(Box(3.5f, 3.5f, 73, 97, 2.5f), colors.Gold.Fade(.14f), 1);
    }

    /// <summary>The sheet that maps and letters lie on.</summary>
    void Parchment(SKCanvas canvas)
    {
        var sheet = Box(2, 2, 156, 156, 5);
        canvas.Fill(sheet, Hex("#CDB68A"));
        canvas.InnerShadow(sheet, Hex("#5B3C17").Fade(.75f), 0, 0, 11);
        canvas.InnerShadow(sheet, Hex("#2E1C08").Fade(.6f), 0, 0, 3);
        canvas.Line(Box(10.5f, 10.5f, 139, 139, 2), Hex("#6E4E24").Fade(.55f), 1);
        canvas.Line(Box(13.5f, 13.5f, 133, 133, 1), Hex("#6E4E24").Fade(.3f), 1);
        canvas.Line(sheet, Hex("#3A2710"), 1.5f);
    }

    /// <summary>A dark band that fades out to both sides.</summary>
    void Band(SKCanvas canvas, float width, float height, float fade)
    {
        const int Steps = 10;
        SKShader Wing(SKColor color)
        {
            float[] at = [.. Enumerable.Range(0, Steps + 1).Select(step => step / (float)Steps)];
            SKColor[] wing = [.. at.Select(t => color.Fade(color.Alpha / 255f * t * t * t * (t * (t * 6 - 15) + 10)))];
            return Stops(0, 0, width, 0, [.. wing, .. wing.Reverse()], [.. at.Select(t => t * fade / width), .. at.Reverse().Select(t => 1 - t * fade / width)]);
        }
        canvas.Fill(Box(0, 0, width, height), Wing(SKColors.Black.Fade(.72f)));
        canvas.Fill(Box(0, 0, width, 1), Wing(colors.Gold.Fade(.7f)));
        canvas.Fill(Box(0, height - 1, width, 1), Wing(colors.Gold.Fade(.7f)));
    }

    void Notice(SKCanvas canvas)
    {
        Band(canvas, 640, 120, 280);
        foreach (float y in (float[])[6, 113])
            canvas.Fill(Box(0, y, 640, 1), Stops(0, 0, 640, 0, [colors.Gold.Fade(0), colors.Gold.Fade(.3f), colors.Gold.Fade(.3f), colors.Gold.Fade(0)], [0, .35f, .65f, 1]));
    }

    void Bubble(SKCanvas canvas)
    {
        var shape = Box(0, 0, 72, 64, 14);
        canvas.Outside(shape, () => canvas.Moved(0, 3, () => canvas.Soft(shape, SKColors.Black.Fade(.5f), 2.5f)));
        canvas.Fill(shape, colors["panelBottom"].Fade(.86f));
        canvas.Line(Box(.5f, .5f, 71, 63, 13.5f), colors.Gold.Fade(.45f), 1);
    }

    void Divider(SKCanvas canvas)
    {
        canvas.Fill(Box(0, 4, 320, 1), Stops(0, 0, 320, 0, [colors.Gold.Fade(0), colors.Gold.Fade(.7f), colors.Gold.Fade(.7f), colors.Gold.Fade(0)], [0, .18f, .82f, 1]));
        foreach (float x in (float[])[58, 262]) canvas.Fill(Diamond(x, 4.5f, 7, 7), colors.Gold);
    }
}
