using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Items;

/// <summary>Draws animal heads from the front, such as the icon of the pet menu.</summary>
static class Pets
{
    /// <param name="Ears">SVG path of the ear on the right, mirrored for the other one.</param>
    /// <param name="Head">SVG path of the right half of the head, mirrored for the left.</param>
    /// <param name="Muzzle">Distance from nose to chin, in units of the picture; 0 for a head without a muzzle.</param>
    sealed record Kind(string Ears, string Head, float Muzzle, bool Beak = false);

    static readonly Dictionary<string, Kind> Kinds = new()
    {
        ["fox"] = new("M54 28 L82 2 L84 42 Z", "M48 20 C66 20 78 32 84 50 C76 56 70 66 62 72 C58 82 54 88 48 88 Z", 15),
        ["wolf"] = new("M56 24 L76 2 L80 38 Z", "M48 16 C64 16 74 26 78 40 L86 54 L76 58 L78 68 L66 70 C62 82 56 90 48 90 Z", 18),
        ["bear"] = new("M60 26 C58 12 70 6 78 12 C86 18 84 32 76 36 Z", "M48 16 C72 16 86 34 86 52 C86 76 70 88 48 88 Z", 17),
        ["griffin"] = new("M58 22 L80 2 L82 34 Z", "M48 12 C68 12 80 26 82 44 L90 56 L80 58 L82 70 L70 70 C64 82 56 88 48 90 Z", 0, Beak: true),
        ["spirit"] = new("M60 26 C70 14 72 6 68 -4 C84 6 84 28 74 40 Z", "M48 18 C68 18 80 34 80 52 C80 68 70 76 66 90 C60 82 56 82 52 92 L48 86 Z", 0),
    };

    public static void Head(SKCanvas canvas, SpriteEntry entry, SKColor coat, SKColor belly, SKColor eyes)
    {
        if (!Kinds.TryGetValue(entry.Word(0), out var kind))
            throw entry.Mistake($"there is no pet \"{entry.Word(0)}\"");
        var head = Path(kind.Head).Mirrored(48);
        if (entry.Options.ContainsKey("glow"))
            canvas.Glow(head, eyes, blur: 7);
        var ears = Path(kind.Ears).Mirrored(48);
        canvas.Solid(ears, coat, shine: .5f);
        canvas.InnerShadow(ears, belly.Dark(.25f), 0, 0, blur: 4);
        canvas.Solid(head, coat, shine: .55f, contour: 3);

        canvas.Inside(head, () =>
        {
            // Cheeks in the colour of the belly, and a dark stripe on the forehead
            canvas.Soft(Path("M48 54 C58 54 64 60 84 56 L76 96 H48 Z").Mirrored(48), belly.Fade(.92f), blur: 2.4f);
            canvas.Soft(Path("M45 14 H51 L50 38 L48 44 L46 38 Z"), coat.Dark(.5f).Fade(.5f), blur: 1.4f);
        });
        if (kind.Beak)
        {
            // A light ring around each eye, then the beak
            foreach (var x in (float[])[32, 64])
                canvas.Solid(Disc(x, 48, 14), belly, shine: .4f, contour: 1.8f);
            canvas.Solid(Path("M48 50 C56 52 58 60 55 68 L48 78 L41 68 C38 60 40 52 48 50 Z"), Hex("#E8A93C"), shine: .8f, contour: 2.2f);
        }
        else if (kind.Muzzle > 0)
        {
            var nose = 88 - kind.Muzzle;
            var mouth = nose + 4;
            // The nose, and the mouth below it
            canvas.Solid(Path($"M48 {nose} L54 {nose - 6} C54 {nose - 11} 42 {nose - 11} 42 {nose - 6} Z"), Hex("#2A1D18"), shine: .8f, contour: 1.4f);
            canvas.Line(Path($"M48 {nose} V{mouth} M48 {mouth} C52 {mouth + 5} 57 {mouth + 4} 59 {mouth} M48 {mouth} C44 {mouth + 5} 39 {mouth + 4} 37 {mouth}"), Hex("#2A1D18"), 1.7f);
        }
        else
            canvas.Line(Path("M40 70 C44 75 52 75 56 70"), Hex("#2A1D18").Fade(.8f), 2.2f);
        var (aside, eyeLevel) = kind.Beak ? (16, 48) : (17, 51);
        foreach (var side in (int[])[-1, 1])
            Eye(canvas, 48 + side * aside, eyeLevel, eyes);
    }

    /// <summary>Draws a dark rim, the iris, the pupil and two highlights.</summary>
    static void Eye(SKCanvas canvas, float x, float y, SKColor color)
    {
        canvas.Fill(Oval(x, y, 7.4f, 8.4f), Hex("#17100D"));
        canvas.Fill(Oval(x, y + .8f, 5.8f, 6.6f), Down(y - 6, y + 8, color.Dark(.55f), color.Light(.35f)));
        canvas.Fill(Oval(x, y, 2.8f, 4), Hex("#100A08"));
        canvas.Fill(Disc(x - 2.3f, y - 3, 2.1f), SKColors.White);
        canvas.Fill(Disc(x + 2.2f, y + 3, 1), SKColors.White.Fade(.7f));
    }
}
