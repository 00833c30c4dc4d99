using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Icons;

/// <summary>
/// Skills and effects as round paintings that fit a round button as well as a slot: the colour tells the element, the
/// movement behind the sign what it does.
/// </summary>
static class Skills
{
    const float Size = 96, Middle = 48;

    /// <summary>skill KIND color=#RRGGBB move=slash|burst|ring|rise|spin|calm</summary>
    public static Picture Make(SpriteEntry entry)
    {
        var color = Hex(entry.Option("color", "#E89B2E"));
        var sign = Outlines.Find(entry, entry.Word(0));
        string move = entry.Option("move", "calm");
        bool passive = entry.Options.ContainsKey("passive");
        return new Picture(entry.Name, Size, Size, canvas =>
        {
            var ground = passive ? Diamond(Middle, Middle, 94, 94) : Disc(Middle, Middle, 46);
            canvas.Fill(ground, Round(40, 34, 66, color.Light(.12f), color.Dark(.42f), color.Dark(.86f)));
            canvas.Inside(ground, () => Move(canvas, entry, move, color));
            canvas.InnerShadow(ground, SKColors.Black.Fade(.7f), 0, 0, 5);
            canvas.Line(ground, Hex("#120D0A"), 2);
            if (passive) canvas.Line(Diamond(Middle, Middle, 88, 88), color.Light(.45f).Fade(.8f), 1.4f);
            Sign(canvas, sign, color, passive ? 42 : 54);
        });
    }

    static void Sign(SKCanvas canvas, SKPath outline, SKColor color, float size)
    {
        var sign = outline.Placed(Middle - size / 2, Middle - size / 2, size / 24);
        canvas.Soft(sign, color.Light(.4f).Fade(.8f), 5);
        canvas.Moved(0, 2, () => canvas.Soft(sign, SKColors.Black.Fade(.8f), 1.5f));
        canvas.Line(sign, color.Dark(.85f), 2.6f);
        canvas.Fill(sign, Down(Middle - size / 2, Middle + size / 2, Hex("#FFFDF4"), color.Light(.62f)));
    }

    static void Move(SKCanvas canvas, SpriteEntry entry, string move, SKColor color)
    {
        var light = color.Light(.55f);
        switch (move)
        {
            case "slash":
                foreach (var (turn, alpha) in ((float, float)[])[(0, .95f), (24, .55f), (-22, .4f)])
                    canvas.Turned(turn, Middle, Middle, () =>
                    {
                        var cut = Path("M2 78 C20 64 62 50 92 12 C76 56 36 78 2 78 Z");
                        canvas.Soft(cut, light.Fade(alpha * .7f), 3);
                        canvas.Fill(cut, Along(2, 78, 92, 12, light.Fade(0), SKColors.White.Fade(alpha)));
                    });
                break;
            case "burst":
                canvas.Fill(Star(Middle, Middle, 14, 60, 16, 9), Round(Middle, Middle, 54, SKColors.White.Fade(.85f), light.Fade(.5f), light.Fade(.1f)));
                canvas.Soft(Disc(Middle, Middle, 18), SKColors.White.Fade(.7f), 7);
                break;
            case "ring":
                foreach (float radius in (float[])[41, 36, 24]) canvas.Line(Disc(Middle, Middle, radius), light.Fade(.75f), radius == 41 ? 1.8f : 1.1f);
                canvas.Line(Star(Middle, Middle, 3, 36, 18), light.Fade(.55f), 1.2f);
                canvas.Line(Star(Middle, Middle, 3, 36, 18, 60), light.Fade(.55f), 1.2f);
                for (int i = 0; i < 12; i++) canvas.Turned(i * 30, Middle, Middle, () => canvas.Fill(Diamond(Middle, 9.5f, 3, 4.6f), SKColors.White.Fade(.8f)));
                break;
            case "rise":
                foreach (var (x, top, width) in ((float, float, float)[])[(14, 34, 5), (26, 12, 6), (40, 24, 4), (58, 6, 6), (70, 22, 5), (82, 38, 4)])
                    canvas.Fill(Path($"M{x} 96 L{x + width / 2} {top} L{x + width} 96 Z"), Down(top, 92, SKColors.White.Fade(.85f), light.Fade(.05f)));
                break;
            case "spin":
                for (int arm = 0; arm < 4; arm++)
                    canvas.Turned(arm * 90, Middle, Middle, () =>
                    {
                        var blade = Path("M48 48 C50 26 66 10 92 12 C72 18 62 30 58 50 Z");
                        canvas.Fill(blade, Along(48, 48, 90, 12, SKColors.White.Fade(.1f), light.Fade(.85f)));
                    });
                break;
            case "calm":
                canvas.Soft(Oval(Middle, 30, 30, 20), light.Fade(.4f), 9);
                break;
            default: throw entry.Mistake($"there is no movement \"{move}\"");
        }
    }
}
