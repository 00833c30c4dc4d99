using Builder.Art.Icons;
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Items;

/// <summary>Draws icons of potions, scrolls, books, chests, coins and other goods, each 96 units wide.</summary>
static class Goods
{
    /// <summary>Draws a bottle, whose shape shows the size of health and mana potions.</summary>
    public static void Potion(SKCanvas canvas, SKColor liquid, string shape)
    {
        // level and neck are y coordinates, highlight is a radius.
        var (glass, level, neck, highlight) = shape switch
        {
            "vial" => (Path("M36 26 H60 V78 C60 87 55 91 48 91 C41 91 36 87 36 78 Z"), 48f, 26f, 8f),
            "small" => (Path("M41 30 H55 V42 C66 46 72 54 72 64 C72 78 62 86 48 86 C34 86 24 78 24 64 C24 54 30 46 41 42 Z"), 54f, 30f, 22f),
            "tall" => (Path("M40 24 H56 V34 C64 38 66 44 66 50 V80 C66 86 62 90 56 90 H40 C34 90 30 86 30 80 V50 C30 44 32 38 40 34 Z"), 46f, 24f, 22f),
            "flask" => (Path("M40 20 H56 V42 L78 76 C82 84 78 90 70 90 H26 C18 90 14 84 18 76 L40 42 Z"), 56f, 20f, 22f),
            _ => (Path("M40 24 H56 V36 C72 40 82 50 82 64 C82 80 68 91 48 91 C28 91 14 80 14 64 C14 50 24 40 40 36 Z"), 50f, 24f, 22f),
        };
        canvas.Line(glass, Hex("#0F1418"), 3.4f);
        canvas.Fill(glass, Across(14, 82, Hex("#DDEBF2").Fade(.55f), Hex("#8FA6B4").Fade(.35f), Hex("#D6E6EE").Fade(.45f)));
        // The liquid with its surface and bubbles
        canvas.Inside(glass, () =>
        {
            canvas.Fill(Path($"M8 {level} C26 {level - 4} 40 {level + 4} 54 {level} C68 {level - 4} 80 {level + 2} 90 {level} V96 H8 Z"), Round(40, 62, 46, liquid.Light(.45f), liquid, liquid.Dark(.55f)));
            canvas.Fill(Oval(48, level, 34, 3.4f), liquid.Light(.55f).Fade(.55f));
            foreach (var (x, y, size) in ((float, float, float)[])[(56, 72, 3), (42, 80, 2), (60, 62, 1.8f), (36, 68, 2.4f)])
                canvas.Fill(Disc(x, y, size), SKColors.White.Fade(.35f));
        });
        canvas.InnerShadow(glass, SKColors.Black.Fade(.45f), -2, -2, blur: 2.5f);
        canvas.InnerShadow(glass, SKColors.White.Fade(.9f), 2, 1.5f, blur: 1);
        canvas.SoftLine(Arc(48, 64, highlight, start: 160, sweep: 60), SKColors.White.Fade(.85f), width: 4, blur: .8f);
        // The rim of the neck, and the cork
        canvas.Solid(Box(37, neck - 2, 22, 7, round: 2.5f), Hex("#B9C7CE"), shine: .8f, contour: 2);
        canvas.Solid(Path($"M41 {neck - 2} L40 {neck - 14} H56 L55 {neck - 2} Z"), Hex("#A87848"), shine: .5f, contour: 2.2f);
    }

    public static void Scroll(SKCanvas canvas, SKColor ribbon, SKPath? mark) => canvas.Turned(-14, 48, 48, () =>
    {
        var paper = Path("M22 18 H74 V78 H22 Z");
        canvas.Solid(paper, Hex("#E6D3A4"), shine: .5f);
        canvas.Inside(paper, () => canvas.InnerShadow(paper, Hex("#7A5424").Fade(.5f), 0, 0, blur: 5));
        if (mark != null)
        {
            var rune = mark.Placed(31, 31, scale: 34 / Outlines.Grid);
            canvas.Soft(rune, ribbon.Fade(.6f), blur: 2.5f);
            canvas.Fill(rune, Down(30, 66, ribbon, ribbon.Dark(.5f)));
        }
        // The rolled ends of the scroll, with their knobs
        foreach (var y in (float[])[13, 75])
        {
            canvas.Solid(Box(15, y, 66, 12, round: 6), Hex("#D9C08A"), shine: .7f);
            foreach (var x in (float[])[10, 78])
                canvas.Solid(Box(x, y + 1.5f, 8, 9, round: 3), ribbon, shine: .7f, contour: 2);
        }
    });

    public static void Letter(SKCanvas canvas, SKColor seal) => canvas.Turned(-8, 48, 48, () =>
    {
        canvas.Solid(Box(10, 22, 76, 54, round: 3), Hex("#E6D6B0"), shine: .5f);
        canvas.Line(Path("M11 75 L40 48 M85 75 L56 48"), Hex("#8A6C3C").Fade(.6f), 1.6f);
        // The flap of the envelope
        canvas.Solid(Path("M11 23 H85 L52 54 C50 56 46 56 44 54 Z"), Hex("#F0E2C0"), shine: .5f, contour: 2);
        // The wax seal of the letter
        canvas.Solid(Star(48, 53, rays: 12, outer: 12, inner: 10.4f), seal, shine: .7f, contour: 2.2f);
        canvas.Line(Disc(48, 53, 6), seal.Dark(.4f), 1.6f);
    });

    public static void Book(SKCanvas canvas, SKColor cover, SKPath? mark) => canvas.Turned(-10, 48, 48, () =>
    {
        // The pages of the book
        canvas.Solid(Path("M24 84 H80 V14 H84 V90 H28 C22 90 22 84 24 84 Z"), Hex("#E8DAB8"), shine: .3f);
        foreach (var y in (float[])[85.5f, 87.5f])
            canvas.Line(Path($"M28 {y} H82"), Hex("#9A8458"), .7f);
        // The cover with a darker spine, a gold line and two gold corners
        var front = Box(18, 8, 62, 76, round: 4);
        canvas.Solid(front, cover, shine: .5f);
        canvas.Fill(Box(18, 8, 10, 76, round: 3), cover.Dark(.6f).Fade(.55f));
        canvas.Line(Box(32.5f, 13.5f, 42, 65, round: 2), Hex("#E3BE6C"), 1.8f);
        foreach (var (x, y) in ((float, float)[])[(75, 11), (75, 81)])
            canvas.Solid(Diamond(x, y, 11, 11), Hex("#E3BE6C"), shine: .8f, contour: 1.6f);
        if (mark == null)
            return;
        var rune = mark.Placed(37, 29.5f, scale: 33 / Outlines.Grid);
        canvas.Soft(rune, Hex("#FFD880").Fade(.5f), blur: 2.5f);
        canvas.Fill(rune, Down(30, 62, Hex("#FFF0C0"), Hex("#D9A94E")));
    });

    public static void Chest(SKCanvas canvas, SKColor wood, SKColor metal)
    {
        var lid = Path("M10 46 C10 22 22 14 34 14 H62 C74 14 86 22 86 46 Z");
        canvas.Solid(Path("M12 44 H84 V80 C84 84 82 86 78 86 H18 C14 86 12 84 12 80 Z"), wood.Dark(.1f), shine: .3f);
        canvas.Solid(lid, wood, shine: .45f);
        // Joints between the boards of the chest
        foreach (var y in (float[])[58, 71])
            canvas.Line(Path($"M14 {y} H82"), wood.Dark(.6f), 1.6f);
        // Two upright metal bands, cut to the shape of the chest, and one across
        foreach (var x in (float[])[18, 68])
            canvas.Solid(Path($"M{x} 16 H{x + 10} V86 H{x} Z").Op(Together(lid, Box(12, 44, 72, 42, round: 3)), SKPathOp.Intersect), metal, shine: .8f, contour: 1.8f);
        canvas.Solid(Box(9, 42, 78, 8, round: 2), metal, shine: .8f, contour: 2);
        // The lock with its keyhole
        canvas.Solid(Path("M38 38 H58 V58 L48 66 L38 58 Z"), metal.Light(.15f), shine: .9f, contour: 2.2f);
        canvas.Fill(Disc(48, 49, 3.6f), Hex("#1A120C"));
        canvas.Fill(Path("M46.4 50 H49.6 L50.6 58 H45.4 Z"), Hex("#1A120C"));
    }

    public static void Pouch(SKCanvas canvas, SKColor cloth, SKColor cord)
    {
        canvas.Solid(Path("M34 30 C22 40 12 56 14 72 C16 86 30 90 48 90 C66 90 80 86 82 72 C84 56 74 40 62 30 Z"), cloth, shine: .4f);
        canvas.SoftLine(Path("M40 36 C32 50 28 62 30 80 M56 36 C64 50 68 62 66 80"), SKColors.Black.Fade(.35f), width: 3, blur: 1.2f);
        // The opening of the pouch, tied with a cord
        canvas.Solid(Path("M34 28 C28 20 26 14 28 8 L38 14 L48 7 L58 14 L68 8 C70 14 68 20 62 28 Z"), cloth.Light(.08f), shine: .4f);
        canvas.Solid(Box(31, 26, 34, 7, round: 3), cord, shine: .8f, contour: 2);
        // An emblem on the pouch
        canvas.Solid(Disc(48, 60, 12), cord, shine: .8f, contour: 2);
        canvas.Line(Disc(48, 60, 7), cord.Dark(.5f), 1.6f);
    }

    public static void Coin(SKCanvas canvas, SKColor metal, SKPath? mark)
    {
        // The edge of the coin, then its face
        canvas.Solid(Disc(48, 51, 37), metal.Dark(.35f), shine: .3f, contour: 3);
        canvas.Solid(Disc(48, 46, 37), metal, shine: .9f, contour: 1.6f);
        canvas.Line(Disc(48, 46, 29), metal.Dark(.45f), 2);
        canvas.Line(Arc(48, 47, 29, start: 10, sweep: 160), metal.Light(.6f), 1.2f);
        if (mark == null)
            return;
        var stamp = mark.Placed(27, 25, scale: 42 / Outlines.Grid);
        canvas.Moved(0, 1.6f, () => canvas.Fill(stamp, metal.Light(.6f)));
        canvas.Fill(stamp, Down(25, 67, metal.Dark(.62f), metal.Dark(.35f)));
    }

    public static void Coins(SKCanvas canvas, SKColor metal, int count)
    {
        // Bottom of the pile first, because later coins cover earlier ones.
        (float X, float Y)[] places = [(34, 74), (62, 76), (48, 66), (34, 64), (62, 66), (48, 56), (34, 54), (62, 56), (48, 46), (34, 44), (48, 36)];
        foreach (var (x, y) in places.Take(count))
        {
            canvas.Solid(Oval(x, y + 4, 18, 9), metal.Dark(.3f), shine: .3f, contour: 2);
            canvas.Solid(Oval(x, y, 18, 9), metal, shine: .9f, contour: 1.4f);
            canvas.Line(Oval(x, y, 12, 5.4f), metal.Dark(.4f), 1.2f);
        }
    }

    public static void Ticket(SKCanvas canvas, SKColor color, SKPath? mark) => canvas.Turned(-12, 48, 48, () =>
    {
        var paper = Box(8, 24, 80, 48, round: 4).Without(Together(Disc(8, 48, 6), Disc(88, 48, 6)));
        canvas.Solid(paper, color, shine: .5f);
        canvas.Line(Box(17, 29, 62, 38, round: 2), Hex("#FFE9B8").Fade(.7f), 1.4f);
        if (mark != null)
            canvas.Fill(mark.Placed(33, 33, scale: 30 / Outlines.Grid), Hex("#FFF3D6"));
        // The perforated line, where a part of the ticket is torn off
        foreach (var y in (float[])[34, 42, 50, 58])
            canvas.Fill(Box(71, y, 2, 4), SKColors.Black.Fade(.35f));
    });

    /// <summary>Draws an outline from the Material Icons package as a solid object with light and shadow.</summary>
    public static void Carved(SKCanvas canvas, SKPath outline, SKColor color)
    {
        var shape = outline.Placed(6, 6, scale: 84 / Outlines.Grid);
        canvas.Solid(shape, color, shine: .6f, contour: 3);
    }
}
