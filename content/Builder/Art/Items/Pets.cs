using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Items;

/// <summary>Heads of companions and monsters, seen from the front: ears and muzzle tell the kind, colours the breed.</summary>
static class Pets
{
    sealed record Kind(string Ears, string Head, float Muzzle, bool Beak = false, string Horns = "");

    static readonly Dictionary<string, Kind> Kinds = new()
    {
        ["fox"] = new("M54 28 L82 2 L84 42 Z", "M48 20 C66 20 78 32 84 50 C76 56 70 66 62 72 C58 82 54 88 48 88 Z", 15),
        ["wolf"] = new("M56 24 L76 2 L80 38 Z", "M48 16 C64 16 74 26 78 40 L86 54 L76 58 L78 68 L66 70 C62 82 56 90 48 90 Z", 18),
        ["cat"] = new("M54 26 L78 6 L82 40 Z", "M48 20 C70 20 84 36 84 54 C84 74 68 84 48 84 Z", 12),
        ["rabbit"] = new("M54 34 C52 16 56 -4 66 0 C76 4 72 26 66 42 Z", "M48 30 C68 30 80 44 80 60 C80 78 66 88 48 88 Z", 12),
        ["bear"] = new("M60 26 C58 12 70 6 78 12 C86 18 84 32 76 36 Z", "M48 16 C72 16 86 34 86 52 C86 76 70 88 48 88 Z", 17),
        ["deer"] = new("M66 36 C76 26 88 28 94 34 C88 44 76 48 68 46 Z", "M48 24 C62 24 72 34 72 46 C72 62 64 68 62 78 C60 86 54 92 48 92 Z", 14, Horns: "M54 28 C56 18 58 12 56 2 L61 0 C62 6 62 8 62 12 C68 10 70 4 70 -2 L75 -1 C76 8 70 16 62 19 C61 24 60 28 59 31 Z"),
        ["owl"] = new("M56 22 L82 4 L80 34 Z", "M48 16 C72 16 86 34 86 54 C86 76 70 90 48 90 Z", 0, Beak: true),
        ["griffin"] = new("M58 22 L80 2 L82 34 Z", "M48 12 C68 12 80 26 82 44 L90 56 L80 58 L82 70 L70 70 C64 82 56 88 48 90 Z", 0, Beak: true),
        ["dragon"] = new("M66 40 L94 30 L86 46 L94 52 L74 56 Z", "M48 16 C66 16 78 28 78 42 C78 56 70 60 68 72 C66 84 58 90 48 90 Z", 17, Horns: "M54 20 C58 8 70 2 82 2 C76 10 72 20 66 28 Z"),
        ["boar"] = new("M60 28 L82 14 L82 40 Z", "M48 18 C72 18 84 34 84 52 C84 74 68 88 48 88 Z", 20, Horns: "M60 76 C70 76 76 68 74 56 L80 60 C82 74 74 84 62 84 Z"),
        ["slime"] = new("M48 30 Z", "M48 18 C64 22 74 34 80 52 C88 72 84 86 68 88 H48 Z", 0),
        ["spirit"] = new("M60 26 C70 14 72 6 68 -4 C84 6 84 28 74 40 Z", "M48 18 C68 18 80 34 80 52 C80 68 70 76 66 90 C60 82 56 82 52 92 L48 86 Z", 0),
        ["bat"] = new("M58 36 L82 -2 C92 18 90 36 78 50 Z", "M48 24 C66 24 78 36 78 53 C78 72 66 86 48 88 Z", 22, Horns: "M52 79 L58 78 L55.5 88 Z"),
        ["spider"] = new("M66 40 L86 14 L97 34 L87 24 L74 48 Z M72 52 L97 46 L97 70 L90 54 L74 60 Z M68 66 L92 76 L88 95 L83 80 L64 76 Z", "M48 20 C70 20 80 38 80 54 C80 74 66 84 48 84 Z", 0, Horns: "M51 74 C60 73 63 82 57 94 C55 88 52 84 51 80 Z"),
        ["goblin"] = new("M72 40 L97 22 L92 50 L76 62 Z", "M48 22 C66 22 78 32 80 47 C81 62 66 74 61 83 C57 89 52 91 48 91 Z", 24),
        ["orc"] = new("M76 42 L93 32 L89 54 L78 60 Z", "M48 14 C68 14 78 26 80 42 C88 56 87 72 77 82 C67 91 56 93 48 93 Z", 26, Horns: "M59 82 C58 72 61 66 66 60 C70 68 70 76 67 84 Z"),
        ["golem"] = new("M80 32 L95 38 L92 58 L80 56 Z", "M48 12 L70 15 L84 30 L81 52 L88 64 L80 86 L62 93 H48 Z", 0),
        ["skull"] = new("M48 30 Z", "M48 12 C74 12 85 32 83 50 C82 60 77 66 72 69 L71 83 L64 80 L61 91 L55 85 L48 91 Z", 26),
    };

    public static void Head(SKCanvas canvas, SpriteEntry entry, SKColor coat, SKColor belly, SKColor eyes)
    {
        if (!Kinds.TryGetValue(entry.Word(0), out var kind)) throw entry.Mistake($"there is no pet \"{entry.Word(0)}\"");
        var head = Path(kind.Head).Mirrored(48);
        if (entry.Options.ContainsKey("glow")) canvas.Glow(head, eyes, 7);
        if (kind.Ears.Length > 8)
        {
            var ears = Path(kind.Ears).Mirrored(48);
            canvas.Solid(ears, coat, .5f);
            canvas.InnerShadow(ears, belly.Dark(.25f), 0, 0, 4);
        }
        canvas.Solid(head, coat, .55f, 3);

        canvas.Inside(head, () =>
        {
            canvas.Soft(Path("M48 54 C58 54 64 60 84 56 L76 96 H48 Z").Mirrored(48), belly.Fade(.92f), 2.4f);
            canvas.Soft(Path("M45 14 H51 L50 38 L48 44 L46 38 Z"), coat.Dark(.5f).Fade(.5f), 1.4f);
        });
        if (kind.Horns.Length > 0) canvas.Solid(Path(kind.Horns).Mirrored(48), Hex("#EADFC4"), .7f, 2.2f);
        if (kind.Beak)
        {
            foreach (float x in (float[])[32, 64]) canvas.Solid(Disc(x, 48, 14), belly, .4f, 1.8f);
            canvas.Solid(Path("M48 50 C56 52 58 60 55 68 L48 78 L41 68 C38 60 40 52 48 50 Z"), Hex("#E8A93C"), .8f, 2.2f);
        }
        else if (kind.Muzzle > 0)
        {
            canvas.Solid(Path($"M48 {88 - kind.Muzzle} L{48 + 6} {82 - kind.Muzzle} C54 {77 - kind.Muzzle} 42 {77 - kind.Muzzle} 42 {82 - kind.Muzzle} Z"), Hex("#2A1D18"), .8f, 1.4f);
            canvas.Line(Path($"M48 {88 - kind.Muzzle} V{92 - kind.Muzzle} M48 {92 - kind.Muzzle} C52 {97 - kind.Muzzle} 57 {96 - kind.Muzzle} 59 {92 - kind.Muzzle} M48 {92 - kind.Muzzle} C44 {97 - kind.Muzzle} 39 {96 - kind.Muzzle} 37 {92 - kind.Muzzle}"), Hex("#2A1D18"), 1.7f);
        }
        else canvas.Line(Path("M40 70 C44 75 52 75 56 70"), Hex("#2A1D18").Fade(.8f), 2.2f);
        foreach (float side in (float[])[-1, 1]) Eye(canvas, 48 + side * (kind.Beak ? 16 : 17), kind.Beak ? 48 : 51, eyes);
    }

    static void Eye(SKCanvas canvas, float x, float y, SKColor color)
    {
        canvas.Fill(Oval(x, y, 7.4f, 8.4f), Hex("#17100D"));
        canvas.Fill(Oval(x, y + .8f, 5.8f, 6.6f), Down(y - 6, y + 8, color.Dark(.55f), color.Light(.35f)));
        canvas.Fill(Oval(x, y, 2.8f, 4), Hex("#100A08"));
        canvas.Fill(Disc(x - 2.3f, y - 3, 2.1f), SKColors.White);
        canvas.Fill(Disc(x + 2.2f, y + 3, 1), SKColors.White.Fade(.7f));
    }
}
