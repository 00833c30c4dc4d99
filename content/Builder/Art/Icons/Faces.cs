using Builder.Art.Items;
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Icons;

/// <summary>Draws the emoticons of the chat. Portraits of NPCs are drawn from their models instead.</summary>
static class Faces
{
    /// <summary>Draws an emoticon. Entry in the sprite list: <c>face MOOD [color=#]</c></summary>
    public static Picture Emoticon(SpriteEntry entry)
    {
        var color = Hex(entry.Option("color", "#F2C04A"));
        // DrawFeatures explains the format of eyes and mouth. Each "T" in extra is a tear.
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
            canvas.Solid(Disc(48, 50, 39), color, shine: .7f, contour: 3.2f);
            // Red cheeks
            foreach (var x in (float[])[25, 71])
                canvas.Soft(Oval(x, 58, 6, 4), Hex("#E8603C").Fade(.5f), blur: 2.4f);
            DrawFeatures(canvas, eyes);
            DrawFeatures(canvas, mouth);
            float[] tears = extra switch { "T" => [72], "TT" => [28, 68], _ => [] };
            foreach (var x in tears)
                canvas.Solid(Path("M0 -10 C5 -2 7 2 7 6 C7 11 4 14 0 14 C-4 14 -7 11 -7 6 C-7 2 -5 -2 0 -10 Z").Placed(x, 62, scale: .9f), Hex("#5AB4F0"), shine: .8f, contour: 1.8f);
            if (extra == "Z")
                canvas.Line(Path("M64 8 H78 L64 22 H78 M80 26 H89 L80 35 H89"), Hex("#CFE4F8"), 3.4f);
        }));
    }

    /// <summary>Draws the eyes or the mouth of an emoticon.</summary>
    /// <param name="data">
    /// "F PATH" fills an SVG path. "PATH" alone draws lines along it.
    /// "D X Y" draws a round eye, "H X Y" a heart-shaped one. A "PATH" may follow the eyes.
    /// </param>
    static void DrawFeatures(SKCanvas canvas, string data)
    {
        var ink = Hex("#4A2412");
        if (data.StartsWith("F "))
        {
            canvas.Fill(Path(data[2..]), ink);
            return;
        }
        var words = data.Split(' ');
        var index = 0;
        while (index < words.Length && (words[index] is "D" or "H"))
        {
            float x = int.Parse(words[index + 1]), y = int.Parse(words[index + 2]);
            if (words[index] == "H")
                canvas.Solid(Path("M0 12 L-11 0 C-15 -8 -4 -14 0 -6 C4 -14 15 -8 11 0 Z").Placed(x, y), Hex("#E0343C"), shine: .8f, contour: 1.6f);
            else
            {
                canvas.Fill(Oval(x, y, 5, 7), ink);
                canvas.Fill(Disc(x - 1.6f, y - 2.8f, 1.8f), SKColors.White);
            }
            index += 3;
        }
        if (index < words.Length)
            canvas.Line(Path(string.Join(' ', words[index..])), ink, 4);
    }
}
