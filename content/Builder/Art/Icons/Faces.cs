using Builder.Art.Items;
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Icons;

/// <summary>The four classes and the townsfolk as half-length portraits, and the small round faces of the chat. Townsfolk wear what their figures wear.</summary>
static class Faces
{
    sealed record Person(SKColor Skin, SKColor Hair, SKColor Cloth, SKColor Armour, SKColor Eyes, SKColor Ground, string HairShape, bool Long, bool Beard = false, string Hat = "", SKColor HatColor = default,
        bool Spectacles = false);

    const string BaldFringe = "M38 50 C30 54 28 72 35 86 L43 78 C40 68 40 58 42 50 Z M90 50 C98 54 100 72 93 86 L85 78 C88 68 88 58 86 50 Z";
    const string Temples = "M36 42 C32 52 33 64 37 74 L42 60 L44 46 H84 L86 60 L91 74 C95 64 96 52 92 42 Z";
    const string StrawHat = "M16 44 C36 38 92 38 112 44 C108 54 88 50 64 50 C40 50 20 54 16 44 Z M38 42 C38 18 90 18 90 42 C74 38 54 38 38 42 Z";

    static readonly Dictionary<string, Person> People = new()
    {
        ["warrior"] = new(Hex("#E8B48C"), Hex("#2A221F"), Hex("#7A4426"), Hex("#98A0A8"), Hex("#5A3A24"), Hex("#8E3A28"),
            "M64 30 C40 26 30 48 34 74 L40 62 L48 52 C60 58 74 56 84 48 L90 62 L95 74 C100 46 88 24 64 30 Z M52 32 C58 22 80 18 94 30 C84 28 70 30 62 38 Z", false),
        ["assassin"] = new(Hex("#F0C29C"), Hex("#7A3E22"), Hex("#A82E2C"), Hex("#E0E2E8"), Hex("#8A4A2A"), Hex("#5A4390"),
            "M64 26 C38 24 28 50 35 82 L42 66 L46 50 L58 58 L62 46 L74 58 L82 48 L87 66 L94 82 C100 48 90 24 64 26 Z", false),
        ["archer"] = new(Hex("#F2C8A2"), Hex("#E6B93E"), Hex("#3F7A46"), Hex("#A8743E"), Hex("#3F8A4A"), Hex("#3A7A48"),
            "M64 26 C38 22 28 48 34 84 L30 104 L42 96 L42 62 C52 60 62 52 68 42 C74 52 82 58 88 60 L87 96 L98 104 L94 84 C100 46 90 22 64 26 Z", true),
        ["sorcerer"] = new(Hex("#F0C8A8"), Hex("#EDEBF2"), Hex("#37489C"), Hex("#D9B050"), Hex("#4A6AE0"), Hex("#34549E"),
            "M62 24 C36 24 28 48 33 86 L26 112 L43 104 L42 64 C54 62 70 54 78 42 C82 52 86 58 88 62 L86 104 L102 112 L95 86 C100 46 88 22 62 24 Z", true),
        ["smith"] = new(Hex("#B98460"), Hex("#2A1A14"), Hex("#B9AF9C"), Hex("#7A4C2C"), Hex("#4A3424"), Hex("#8A5A34"),
            "M38 54 C34 60 34 70 37 78 L43 75 C41 68 41 60 42 53 Z M90 54 C94 60 94 70 91 78 L85 75 C87 68 87 60 86 53 Z", false, Beard: true),
        ["merchant"] = new(Hex("#E0AC86"), Hex("#3A2418"), Hex("#EDE2CC"), Hex("#2F7D74"), Hex("#5A4A2A"), Hex("#9A7A34"), Temples, false, Beard: true,
            Hat: "M32 48 C22 26 46 12 72 13 C100 14 108 34 95 48 C78 41 50 41 32 48 Z", HatColor: Hex("#B5473A")),
        ["guard"] = new(Hex("#F0C3A0"), Hex("#5A3A24"), Hex("#3F5F94"), Hex("#9DA5B2"), Hex("#3A5A7A"), Hex("#4A6A8A"), Temples, false,
            Hat: "M64 20 C38 20 32 44 34 72 L42 72 L43 52 H85 L86 72 L94 72 C96 44 90 20 64 20 Z", HatColor: Hex("#9DA5B2")),
        ["captain"] = new(Hex("#E0AC86"), Hex("#8A8580"), Hex("#2E3F78"), Hex("#B4BAC4"), Hex("#3A4A6A"), Hex("#4A5A8A"),
            "M64 24 C40 22 30 44 35 72 L41 58 L50 46 C62 52 76 50 86 44 L88 58 L94 72 C99 44 88 22 64 24 Z", false, Beard: true),
        ["elder"] = new(Hex("#F0C3A0"), Hex("#EFEBE2"), Hex("#D8CBA8"), Hex("#6E5B86"), Hex("#5A7A8A"), Hex("#5A7A5A"), BaldFringe, false, Beard: true),
        ["priestess"] = new(Hex("#F4CEAE"), Hex("#E8C878"), Hex("#6FA3C8"), Hex("#EDEAF0"), Hex("#3A6AA0"), Hex("#6AA0B0"),
            "M63 25 C36 24 28 48 33 86 L27 112 L43 102 L42 62 C54 58 66 50 74 40 C80 50 86 56 88 62 L86 102 L101 112 L95 86 C100 48 88 24 63 25 Z", true),
        ["innkeeper"] = new(Hex("#F0C3A0"), Hex("#9A4E26"), Hex("#EDE2CC"), Hex("#A8503F"), Hex("#5A6A3A"), Hex("#B07A3A"),
            "M64 26 C38 24 30 48 36 78 L42 60 C50 58 58 50 62 42 C70 52 80 56 87 58 L92 78 C98 48 90 26 64 26 Z M54 24 C50 8 78 8 74 24 Z", false),
        ["herbalist"] = new(Hex("#F2CBA6"), Hex("#E0BC6A"), Hex("#EDE2CC"), Hex("#5E8A4E"), Hex("#3F7A46"), Hex("#6A9A5A"),
            "M64 26 C38 22 28 48 34 84 L30 104 L42 96 L42 62 C52 60 62 52 68 42 C74 52 82 58 88 60 L87 96 L98 104 L94 84 C100 46 90 22 64 26 Z", true),
        ["wayfinder"] = new(Hex("#F0CAB0"), Hex("#F0D894"), Hex("#4A3F78"), Hex("#2F5A6E"), Hex("#2F6A8A"), Hex("#3A7A8A"),
            "M62 24 C36 24 28 48 33 86 L26 112 L43 104 L42 64 C54 62 70 54 78 42 C82 52 86 58 88 62 L86 104 L102 112 L95 86 C100 46 88 22 62 24 Z", true),
        ["farmer"] = new(Hex("#DDA27A"), Hex("#8A5A30"), Hex("#EDE2CC"), Hex("#6C8A4A"), Hex("#4A3A24"), Hex("#B8923A"), Temples, false,
            Hat: StrawHat, HatColor: Hex("#E3C271")),
        ["librarian"] = new(Hex("#F0D2BA"), Hex("#D8D4D0"), Hex("#D8CBA8"), Hex("#6E5B86"), Hex("#5A5A6A"), Hex("#7A6A8A"), BaldFringe, false, Beard: true,
            Spectacles: true),
        ["tombkeeper"] = new(Hex("#D8B090"), Hex("#8A8580"), Hex("#B23A34"), Hex("#B4BAC4"), Hex("#6A7A6A"), Hex("#5A6470"),
            "M64 24 C38 24 28 50 35 84 L42 68 L46 50 L58 44 L70 50 L82 46 L87 68 L94 84 C100 48 90 24 64 24 Z", false, Beard: true),
        ["clerk"] = new(Hex("#F0C3A0"), Hex("#8A5A30"), Hex("#EDE2CC"), Hex("#4F7396"), Hex("#6A4A2A"), Hex("#C87A4A"),
            Temples + " M92 60 C108 60 108 88 98 96 C90 88 88 74 89 66 Z", false,
            Hat: "M64 20 C38 20 30 44 33 66 L40 61 C44 46 54 40 64 40 C74 40 84 46 88 61 L95 66 C98 44 90 20 64 20 Z", HatColor: Hex("#C75A3E")),
        ["child"] = new(Hex("#F8D4B4"), Hex("#9A5E30"), Hex("#EDE2CC"), Hex("#E2B23F"), Hex("#4A7AC0"), Hex("#8AC0E0"),
            "M64 26 C38 24 30 48 36 72 L43 58 C52 58 60 52 64 46 C70 52 78 57 86 58 L92 72 C98 48 90 26 64 26 Z M34 62 C16 56 10 72 22 80 C32 78 38 72 38 66 Z M94 62 C112 56 118 72 106 80 C96 78 90 72 90 66 Z", false),
    };

    /// <summary>portrait NAME [awaken=1] [plain=1]: plain leaves the ground away. part=eyes or mouth makes only that piece, shut or open.</summary>
    public static Picture Portrait(SpriteEntry entry)
    {
        if (!People.TryGetValue(entry.Word(0), out var person)) throw entry.Mistake($"there is nobody called \"{entry.Word(0)}\"");
        bool awaken = entry.Options.ContainsKey("awaken"), plain = entry.Options.ContainsKey("plain");
        string part = entry.Option("part", "");
        if (part != "")
        {
            var piece = part == "eyes" ? SKRectI.Create(42, 54, 44, 20) : SKRectI.Create(54, 79, 20, 14);
            return new Picture(entry.Name, piece.Width, piece.Height, canvas =>
            {
                canvas.Translate(-piece.Left, -piece.Top);
                Paint(canvas, person, awaken, part);
            });
        }
        return new Picture(entry.Name, 128, 128, canvas =>
        {
            if (!plain)
            {
                var ground = Box(0, 0, 128, 128);
                canvas.Fill(ground, Round(64, 46, 92, awaken ? Hex("#F2C25A") : person.Ground.Light(.3f), person.Ground.Dark(.25f), person.Ground.Dark(.78f)));
                canvas.Fill(Star(64, 52, 16, 110, 10), Round(64, 52, 90, SKColors.White.Fade(awaken ? .5f : .16f), SKColors.White.Fade(0)));
            }
            canvas.Save();
            canvas.ClipRect(SKRect.Create(128, 128));
            Paint(canvas, person, awaken);
            canvas.Restore();
        });
    }

    static void Paint(SKCanvas canvas, Person person, bool awaken, string moved = "")
    {
        var trim = Hex("#E3B552");
        if (person.Long) canvas.Solid(Path("M34 50 C28 80 24 104 22 124 H106 C104 104 100 80 94 50 Z"), person.Hair.Dark(.28f), .2f);
        canvas.Solid(Path("M54 84 H74 V106 H54 Z"), person.Skin.Dark(.22f), .1f);
        canvas.Solid(Path("M50 96 C56 106 72 106 78 96 L104 106 C116 112 120 124 121 140 H7 C8 124 12 112 24 106 Z"), person.Cloth, .35f);
        canvas.Solid(Path("M44 100 L64 118 L84 100 L92 104 L88 140 H40 L36 104 Z"), awaken ? trim : person.Armour, .8f);
        canvas.Line(Path("M64 119 V140"), SKColors.Black.Fade(.4f), 1.6f);
        canvas.Solid(Path("M88 102 C104 98 122 106 126 128 C112 130 98 126 90 118 Z").Mirrored(64), awaken ? trim.Light(.15f) : person.Armour, .85f);

        foreach (float x in (float[])[36, 92]) canvas.Solid(Oval(x, 64, 5.5f, 8), person.Skin, .3f, 2.2f);
        var head = Path("M64 28 C84 28 92 44 91 60 C90 78 78 95 64 95 C50 95 38 78 37 60 C36 44 44 28 64 28 Z");
        canvas.Solid(head, person.Skin, .35f, 2.6f);
        canvas.Inside(head, () =>
        {
            canvas.Soft(Path("M64 20 C40 20 32 44 34 66 L50 56 L64 50 L78 56 L94 66 C96 44 88 20 64 20 Z"), Hex("#7A4630").Fade(.4f), 3);
            foreach (float x in (float[])[46, 82]) canvas.Soft(Oval(x, 76, 7, 4.6f), Hex("#E0705A").Fade(.38f), 3);
        });
        foreach (float side in (float[])[-1, 1])
        {
            float x = 64 + side * 12.5f;
            canvas.Line(Path($"M{x - side * 6} 53 L{x + side * 7} 51.5"), person.Hair.Dark(.45f), 2.6f);
            if (moved == "eyes")
            {
                canvas.Line(Path($"M{x - 6.4f} 65 C{x - 3} 69 {x + 3} 69 {x + 6.4f} 65"), Hex("#2A1A14"), 2.4f);
                continue;
            }
            canvas.Fill(Oval(x, 65, 5.8f, 7), Hex("#FFFCF6"));
            canvas.Fill(Oval(x - side * .6f, 65.6f, 4.4f, 6), Down(59, 72, person.Eyes.Dark(.6f), person.Eyes.Light(.25f)));
            canvas.Fill(Oval(x - side * .6f, 65.6f, 2, 3.2f), Hex("#120C0A"));
            canvas.Fill(Disc(x - 1.8f, 62.6f, 1.7f), SKColors.White);
            canvas.Line(Path($"M{x - side * 6.4f} 60.5 C{x - side * 2} 56.6 {x + side * 4} 57 {x + side * 7} 61.5"), Hex("#2A1A14"), 2.4f);
        }
        canvas.Line(Path("M64.5 70 L62.5 76 L65 76.6"), person.Skin.Dark(.42f), 1.7f);
        if (person.Spectacles)
        {
            canvas.Line(Oval(51.5f, 65, 9.6f, 9.2f), trim.Dark(.25f), 1.8f);
            canvas.Line(Oval(76.5f, 65, 9.6f, 9.2f), trim.Dark(.25f), 1.8f);
            canvas.Line(Path("M61 63.5 C62.5 61.8 65.5 61.8 67 63.5"), trim.Dark(.25f), 1.8f);
        }
        canvas.Line(Path("M57.5 84.5 C61 87 67 87 70.5 84"), Hex("#8A3A30"), 2.2f);
        if (person.Beard) canvas.Solid(Path("M38 66 C44 76 50 79 56 79 C60 76 68 76 72 79 C78 79 84 76 90 66 C92 88 82 108 64 114 C46 108 36 88 38 66 Z M57 85 C61 88 67 88 71 85 C67 83 61 83 57 85 Z"), person.Hair, .4f, 2.2f);
        if (moved == "mouth") canvas.Fill(Oval(64, 86, 6.4f, 3.8f), Hex("#5A1E1C"));
        canvas.Solid(Path(person.HairShape), person.Hair, .55f, 2.4f);
        if (person.Hat != "") canvas.Solid(Path(person.Hat), person.HatColor, .55f, 2.4f);
        if (awaken)
        {
            canvas.Solid(Path("M40 46 C50 38 78 38 88 46 L87 51 C78 44 50 44 41 51 Z"), trim, .9f, 2);
            canvas.Gem(64, 42, 4.6f, person.Eyes.Light(.3f));
        }
    }

    /// <summary>face MOOD [color=#]: an emoticon.</summary>
    public static Picture Emoticon(SpriteEntry entry)
    {
        var color = Hex(entry.Option("color", "#F2C04A"));
        var (eyes, mouth, extra) = entry.Word(0) switch
        {
            "smile" => ("M27 44 C30 38 38 38 41 44 M55 44 C58 38 66 38 69 44", "M30 58 C36 72 60 72 66 58", ""),
            "laugh" => ("M26 44 L40 38 M26 38 L40 44 M56 44 L70 38 M56 38 L70 44", "F M28 55 H68 C66 76 30 76 28 55 Z", ""),
            "sad" => ("D 34 44 D 62 44", "M34 70 C40 60 56 60 62 70", "T"),
            "cry" => ("M27 46 C30 40 38 40 41 46 M55 46 C58 40 66 40 69 46", "F M36 72 C38 58 58 58 60 72 Z", "TT"),
            "angry" => ("D 34 46 D 62 46 M24 34 L42 42 M72 34 L54 42", "M34 68 C42 60 54 60 62 68", ""),
            "wink" => ("D 34 43 M55 44 L69 41", "M32 58 C40 70 58 70 66 56", ""),
            "love" => ("H 34 42 H 62 42", "M30 60 C36 72 60 72 66 60", ""),
            "wonder" => ("D 34 42 D 62 42", "F M48 56 C56 56 56 74 48 74 C40 74 40 56 48 56 Z", ""),
            "sleep" => ("M27 43 C30 48 38 48 41 43 M55 43 C58 48 66 48 69 43", "F M44 62 H54 V68 H44 Z", "Z"),
            "cool" => ("F M22 36 H46 V48 C40 54 28 54 24 48 Z M50 36 H74 V48 C70 54 56 54 50 48 Z M22 35 H74 V39 H22 Z", "M34 64 C42 70 56 70 64 60", ""),
            "sweat" => ("D 34 44 D 62 44", "M34 64 L41 60 L48 65 L55 60 L62 64", "T"),
            "dead" => ("M28 38 L40 50 M40 38 L28 50 M56 38 L68 50 M68 38 L56 50", "M32 66 H64", ""),
            var other => throw entry.Mistake($"there is no mood \"{other}\""),
        };
        return new Picture(entry.Name, 96, 96, canvas => canvas.Raised(() =>
        {
            canvas.Solid(Disc(48, 50, 39), color, .7f, 3.2f);
            foreach (float x in (float[])[25, 71]) canvas.Soft(Oval(x, 58, 6, 4), Hex("#E8603C").Fade(.5f), 2.4f);
            Features(canvas, eyes);
            Features(canvas, mouth);
            if (extra.Contains('T'))
                foreach (float x in extra.Length > 1 ? (float[])[28, 68] : [72])
                    canvas.Solid(Path("M0 -10 C5 -2 7 2 7 6 C7 11 4 14 0 14 C-4 14 -7 11 -7 6 C-7 2 -5 -2 0 -10 Z").Placed(x, 62, .9f), Hex("#5AB4F0"), .8f, 1.8f);
            if (extra == "Z") canvas.Line(Path("M64 8 H78 L64 22 H78 M80 26 H89 L80 35 H89"), Hex("#CFE4F8"), 3.4f);
        }));
    }

    /// <summary>"D x y" is a round eye, "H x y" a heart, "F ..." a filled outline; all else are lines.</summary>
    static void Features(SKCanvas canvas, string data)
    {
        var ink = Hex("#4A2412");
        if (data.StartsWith("F "))
        {
            canvas.Fill(Path(data[2..]), ink);
            return;
        }
        string[] words = data.Split(' ');
        int at = 0;
        for (; at + 2 < words.Length && words[at] is "D" or "H"; at += 3)
        {
            float x = int.Parse(words[at + 1]), y = int.Parse(words[at + 2]);
            if (words[at] == "H") canvas.Solid(Path("M0 12 L-11 0 C-15 -8 -4 -14 0 -6 C4 -14 15 -8 11 0 Z").Placed(x, y), Hex("#E0343C"), .8f, 1.6f);
            else
            {
                canvas.Fill(Oval(x, y, 5, 7), ink);
                canvas.Fill(Disc(x - 1.6f, y - 2.8f, 1.8f), SKColors.White);
            }
            if (at + 3 >= words.Length) return;
        }
        canvas.Line(Path(string.Join(' ', words[at..])), ink, 4);
    }
}
