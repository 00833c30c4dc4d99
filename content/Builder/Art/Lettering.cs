/*
 * Holds hand-drawn letter shapes and joins them into words. The table is built once, from paths
 * and the helpers Stem and Foot, and Word places copies of its shapes side by side. Callers scale
 * and move the result themselves, with the width that Word reports.
 */
using SkiaSharp;
using static Builder.Art.Shapes;

namespace Builder.Art;

/// <summary>Letters and digits for logos and age ratings, as paths 100 units high.</summary>
static class Lettering
{
    /// <summary>
    /// The width is the distance to the next letter before spacing, not the exact extent of the
    /// shape. Overlapping strokes are joined by Together, because Word's fill rule would turn an
    /// overlap into a hole.
    /// </summary>
    static readonly Dictionary<char, (SKPath Shape, float Width)> Letters = new()
    {
        ['A'] = (Together(Path("M39 -2 H45 L13 98 H6 Z"), Path("M39 -2 H46 L81 98 H64 L36 16 Z"), Path("M21 60 H62 V65 H21 Z"), Foot(10, 12, 97), Foot(72, 17, 97)), 86),
        ['E'] = (Together(Stem(9), Path("M20 0 H58 L60 21 H57 C55 11 52 6 46 6 H20 Z"), Path("M20 46 H40 C45 46 46 42 47 36 H50 V62 H47 C46 56 45 52 40 52 H20 Z"), Path("M20 94 H48 C54 94 58 88 61 77 H64 L61 100 H20 Z")), 68),
        ['H'] = (Together(Stem(9), Stem(62), Path("M20 46 H66 V52 H20 Z")), 89),
        ['L'] = (Together(Stem(9), Path("M20 94 H46 C53 94 57 88 60 75 H63 L60 100 H20 Z")), 66),
        ['N'] = (Together(Path("M10 3 H16 V97 H10 Z"), Path("M70 3 H76 V101 H70 Z"), Path("M4 0 H24 L76 78 V101 H73 L10 10 Z"), Foot(13, 12, 97), Foot(73, 12, 0)), 88),
        ['O'] = (Oval(47, 50, 45, 52).Without(Oval(0, 0, 29.5f, 47).Placed(47, 50, scale: 1, degrees: -7)), 94),
        ['R'] = (Together(Stem(9), Path("M20 0 H40 C62 0 71 11 71 26 C71 41 60 52 40 52 H20 V46 H37 C50 46 55 38 55 26 C55 13 50 6 37 6 H20 Z"), Path("M35 49 L49 47 L76 90 C80 95 83 97 88 97 V100 H68 Z")), 84),
        ['T'] = (Together(Stem(33), Path("M3 0 H77 L79 23 H76 C74 12 70 6 62 6 H18 C10 6 6 12 4 23 H1 Z")), 80),
        ['V'] = (Together(Path("M5 2 H22 L50 84 L46 102 H42 Z"), Path("M73 2 H80 L46 102 H41 Z"), Foot(14, 17, 0), Foot(76, 12, 0)), 88),
        ['1'] = (Path("M22 0 H40 V100 H22 V22 L6 28 V12 Z"), 50),
        ['2'] = (Path("M6 32 C6 11 19 -1 36 -1 C54 -1 66 11 66 28 C66 43 57 52 46 64 L30 82 H67 V100 H4 V86 L34 53 C43 43 47 38 47 29 C47 21 43 16 36 16 C28 16 24 22 24 34 Z"), 74),
        ['5'] = (Path("M12 0 H62 V17 H28 L26 36 C30 33 35 32 40 32 C57 32 68 46 68 65 C68 87 55 101 35 101 C16 101 5 90 4 71 L22 69 C23 79 27 84 35 84 C44 84 49 77 49 65 C49 54 44 47 36 47 C30 47 26 49 23 54 L8 52 Z"), 76),
        ['8'] = (Together(Oval(37, 26, 29, 27), Oval(37, 73, 33, 28)).Without(Together(Oval(37, 27, 12, 11), Oval(37, 72, 14.5f, 12))), 76),
        [' '] = (new SKPath(), 40),
    };

    /// <summary>Returns a word as one path that starts at x = 0.</summary>
    public static SKPath Word(string text, float spacing, out float width)
    {
        // EvenOdd keeps the insides of letters such as O and R empty, whichever way their outlines
        // run. Letters must not overlap each other for the same reason.
        using var word = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        float x = 0;
        foreach (var letter in text)
        {
            // Throws KeyNotFoundException for a character that is not in the table, which includes
            // small letters.
            var (shape, advance) = Letters[letter];
            word.AddPath(shape, x, 0, SKPathAddMode.Append);
            x += advance + spacing;
        }
        // Takes off the spacing after the last letter, so that centring works: "12" with spacing 8
        // gives 50 + 8 + 74 = 132. The text needs at least one letter.
        width = x - spacing;
        return word.Detach();
    }

    /// <summary>A thick upright stroke with serifs at both ends. Its left edge is at <paramref name="x"/>.</summary>
    static SKPath Stem(float x) => Path($"M{x - 9} 0 H{x + 24} V3 C{x + 17} 4 {x + 15} 7 {x + 15} 14 V86 C{x + 15} 93 {x + 17} 96 {x + 24} 97 V100 H{x - 9} V97 C{x - 2} 96 {x} 93 {x} 86 V14 C{x} 7 {x - 2} 4 {x - 9} 3 Z");

    /// <summary>A serif of a slanted or thin stroke.</summary>
    static SKPath Foot(float middle, float half, float y) => Box(middle - half, y, half * 2, 3);
}
