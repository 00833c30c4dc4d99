using Builder.Art.Icons;
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Items;

/// <summary>Draws icons of gems, crystals, ores, ingots and magic stones, each 96 units wide.</summary>
static class Stones
{
    public static void Gem(SKCanvas canvas, SKColor color, string cut)
    {
        SKPoint[] rim = cut switch
        {
            "square" => [new(26, 14), new(70, 14), new(84, 28), new(84, 68), new(70, 82), new(26, 82), new(12, 68), new(12, 28)],
            "drop" => [new(48, 6), new(68, 34), new(78, 58), new(68, 80), new(48, 90), new(28, 80), new(18, 58), new(28, 34)],
            "hex" => [new(48, 8), new(82, 28), new(82, 68), new(48, 88), new(14, 68), new(14, 28)],
            _ => [new(28, 18), new(68, 18), new(88, 40), new(48, 88), new(8, 40)],
        };
        SKPoint middle = cut == "brilliant" ? new(48, 40) : new(48, 48);
        canvas.Soft(Polygon(rim), color.Fade(.5f), blur: 5);
        canvas.Facets(rim, middle, color);
        // The table: the flat face in the middle, a smaller copy of the rim
        var table = new SKPoint[rim.Length];
        for (var i = 0; i < rim.Length; i++)
            table[i] = new(middle.X + (rim[i].X - middle.X) * .5f, middle.Y + (rim[i].Y - middle.Y) * (cut == "brilliant" ? .38f : .5f));
        canvas.Fill(Polygon(table), Along(24, 20, 72, 76, color.Light(.62f), color.Light(.08f)));
        canvas.Line(Polygon(table), color.Light(.75f).Fade(.7f), 1);
        canvas.Sparkle(32, 26, 10, color);
    }

    /// <summary>One to five crystals that grow from one base.</summary>
    public static void Crystal(SKCanvas canvas, SKColor color, int count)
    {
        // The crystals from back to front
        (float Turn, float Height, float Width)[] spikes = [(-34, 50, 12), (34, 54, 13), (-16, 70, 15), (20, 66, 14), (0, 80, 18)];
        canvas.Soft(Oval(48, 60, 30, 28), color.Fade(.45f), blur: 9);
        foreach (var (turn, height, width) in spikes.Skip(spikes.Length - Math.Clamp(count, 1, spikes.Length)))
            canvas.Turned(turn, 48, 90, () =>
            {
                float top = 90 - height, half = width / 2;
                // The outline, the lit left side and the dark right side
                canvas.Line(Path($"M48 {top} L{48 + half} {top + 16} L{48 + half * .8f} 88 H{48 - half * .8f} L{48 - half} {top + 16} Z"), color.Dark(.8f), 3);
                canvas.Fill(Path($"M48 {top} L{48 - half} {top + 16} L{48 - half * .8f} 88 H46 V{top + 20} Z"), Down(top, 90, color.Light(.8f), color.Light(.05f)));
                canvas.Fill(Path($"M48 {top} L{48 + half} {top + 16} L{48 + half * .8f} 88 H46 V{top + 20} Z"), Down(top, 90, color.Light(.2f), color.Dark(.5f)));
            });
        // The rock at the base
        canvas.Solid(Path("M18 88 C22 78 34 80 40 82 C48 76 58 80 62 82 C72 78 78 84 80 90 Z"), Hex("#5A5048"), shine: .4f, contour: 2.4f);
        canvas.Sparkle(56, 22, 8, color);
    }

    public static void Ore(SKCanvas canvas, SKColor vein)
    {
        SKPoint[] rim = [new(26, 26), new(48, 14), new(72, 24), new(88, 48), new(78, 76), new(50, 86), new(20, 78), new(8, 52)];
        canvas.Facets(rim, new(46, 46), Hex("#6E655C"));
        // Flecks of metal
        foreach (var data in (string[])["M30 34 L44 28 L50 38 L38 46 Z", "M58 34 L72 38 L70 52 L58 48 Z", "M28 58 L42 56 L46 70 L32 72 Z", "M56 62 L68 62 L64 74 L54 74 Z"])
        {
            var fleck = Path(data);
            canvas.Soft(fleck, vein.Fade(.45f), blur: 3);
            canvas.Solid(fleck, vein, shine: .95f, contour: 1.6f);
        }
        canvas.Sparkle(62, 36, 7, vein);
    }

    public static void Ingot(SKCanvas canvas, SKColor metal)
    {
        foreach (var (x, y) in ((float, float)[])[(-14, 12), (14, 12), (0, -10)])
            canvas.Moved(x, y, () =>
            {
                // The front of the ingot, then its top
                canvas.Solid(Path("M24 48 H72 L80 70 H16 Z"), metal, shine: .6f);
                canvas.Solid(Path("M30 40 H66 L72 49 H24 Z"), metal.Light(.35f), shine: .9f, contour: 1.6f);
            });
    }

    /// <summary>A stone with a glowing symbol.</summary>
    public static void Rune(SKCanvas canvas, SKColor light, SKPath mark)
    {
        var stone = Path("M48 6 L72 14 L86 38 L80 70 L60 90 H34 L14 70 L10 38 L24 14 Z");
        canvas.Soft(stone, light.Fade(.35f), blur: 6);
        canvas.Solid(stone, Hex("#57504B").Mix(light, .16f), shine: .45f, contour: 3);
        // A line along the edge of the stone, then the glowing symbol
        canvas.Line(Path("M48 14 L67 20 L78 40 L73 66 L57 82 H38 L21 66 L18 40 L29 20 Z"), light.Fade(.55f), 1.4f);
        var sign = mark.Placed(24, 24, scale: 2);
        canvas.Soft(sign, light, blur: 5);
        canvas.Soft(sign, light.Light(.3f), blur: 1.6f);
        canvas.Fill(sign, light.Light(.75f));
    }

    /// <summary>A crystal shard of an element in a gold setting.</summary>
    public static void Shard(SKCanvas canvas, SKColor color, SKPath? mark)
    {
        canvas.Soft(Disc(48, 48, 34), color.Fade(.5f), blur: 8);
        canvas.Facets([new(48, 4), new(66, 24), new(74, 52), new(48, 92), new(22, 52), new(30, 24)], new(46, 42), color);
        if (mark != null)
        {
            var sign = mark.Placed(32, 30, scale: 32 / Outlines.Grid);
            canvas.Soft(sign, color.Dark(.7f), blur: 2);
            canvas.Fill(sign, SKColors.White.Fade(.95f));
        }
        // The gold setting that holds the shard
        canvas.Solid(Path("M18 56 L34 62 L48 74 L62 62 L78 56 L70 74 L48 95 L26 74 Z"), Hex("#DDB55A"), shine: .8f, contour: 2.2f);
        canvas.Sparkle(62, 18, 8, color);
    }
}
