using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Engine;

/// <summary>Places the letters of one text at a time, reading the tags b, color and size, and paints the text placed last.</summary>
static class GuiText
{
    const float LineHeight = 1.25f, BaseLine = 0.97f;

    record struct Pen(Color Color, float Size, bool IsBold);
    record struct Letter(FontGlyph Glyph, Pen Pen, float X, int At);
    record struct Line(int End, float Width, float Size);

    static readonly List<Letter> Letters = [];
    static readonly List<Line> Lines = [];
    static readonly Stack<Pen> Pens = [];
    static readonly Font Face = Font.Get("Nanum Barun Gothic");
    static float _width;

    public static int LineCount => Lines.Count;

    /// <summary>Places the letters of a text and returns its size. Lines break at <paramref name="width"/> if the style wraps and the width is not 0.</summary>
    public static Vector2 Place(string text, GuiStyle style, float width)
    {
        Letters.Clear();
        Lines.Clear();
        Pens.Clear();
        _width = 0;
        if (text.Length == 0)
            return Vector2.Zero;
        var pen = new Pen(style.TextColor, style.FontSize, style.IsBold);
        var x = 0f;
        var wordStart = 0;
        var at = 0;
        while (at < text.Length)
        {
            var tag = style.RichText ? ReadTag(text.AsSpan(at), ref pen) : 0;
            if (tag > 0)
            {
                at += tag;
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(at), out var rune, out var length);
            if (rune.Value == '\n')
            {
                EndLine(Letters.Count, x, pen.Size);
                x = 0;
            }
            else if (rune.Value != '\r')
            {
                var glyph = (pen.IsBold ? Face.Bold : Face).Find(rune.Value == '\t' ? ' ' : rune.Value);
                var advance = glyph.Advance * pen.Size;
                var isTooWide = width > 0 && x + advance > width + 0.01f;
                if (style.Wrap && isTooWide && x > 0 && rune.Value != ' ')
                    // Breaks before the word. A word that began with this line, or on an earlier one, is broken here.
                    x = Break(wordStart, x, pen.Size);
                Letters.Add(new Letter(glyph, pen, x, at));
                x += advance;
                if (rune.Value == ' ')
                    wordStart = Letters.Count;
            }
            at += length;
        }
        EndLine(Letters.Count, x, pen.Size);
        var height = 0f;
        foreach (var line in Lines)
            height += line.Size * LineHeight;
        return new Vector2(_width, height);
    }

    public static float CaretX(int at)
    {
        foreach (var letter in Letters)
        {
            if (letter.At >= at)
                return letter.X;
        }
        return _width;
    }

    /// <param name="across">alignment of shorter lines: 0 left, 1 right</param>
    public static void Paint(Vector2 corner, float across)
    {
        var next = 0;
        foreach (var line in Lines)
        {
            for (; next < line.End; next++)
            {
                var (glyph, pen, x, _) = Letters[next];
                // Sizes are rounded to quarters of a pixel, because each size has glyphs of its own in the atlas.
                var spot = GlyphAtlas.Find(new GlyphRequest(glyph.Face, glyph.Glyph, MathF.Round(pen.Size * Gui.Scale * 4) / 4, Outline: 0, glyph.IsBolder));
                if (spot.Page == null)
                    continue;
                // Whole pixels keep the letters sharp.
                var at = Vector2.Round(Gui.ToPixels(corner + new Vector2(x + (_width - line.Width) * across, line.Size * BaseLine)));
                float pageWidth = spot.Page.Width, pageHeight = spot.Page.Height;
                var uv = new Rect(spot.X / pageWidth, spot.Y / pageHeight, spot.Width / pageWidth, spot.Height / pageHeight);
                Gui.AddQuad(new Rect(at.X + spot.Left, at.Y - spot.Top, spot.Width, spot.Height), spot.Page, uv, pen.Color);
            }
            corner.Y += line.Size * LineHeight;
        }
    }

    public static string Strip(string text)
    {
        var plain = new StringBuilder();
        var pen = default(Pen);
        var at = 0;
        while (at < text.Length)
        {
            var tag = ReadTag(text.AsSpan(at), ref pen);
            if (tag > 0)
            {
                at += tag;
                continue;
            }
            plain.Append(text[at]);
            at++;
        }
        return plain.ToString();
    }

    /// <summary>Moves the unfinished word to a new line, and returns the pen's position there.</summary>
    static float Break(int wordStart, float x, float size)
    {
        var lineStart = Lines.Count == 0 ? 0 : Lines[^1].End;
        // A word that fills the whole line is broken before the next letter.
        var end = wordStart > lineStart ? wordStart : Letters.Count;
        var width = end < Letters.Count ? Letters[end].X : x;
        EndLine(end, width, size);
        foreach (ref var letter in CollectionsMarshal.AsSpan(Letters)[end..])
            letter.X -= width;
        return x - width;
    }

    static void EndLine(int end, float width, float size)
    {
        for (var i = Lines.Count == 0 ? 0 : Lines[^1].End; i < end; i++)
            size = Math.Max(size, Letters[i].Pen.Size);
        Lines.Add(new Line(end, width, size));
        _width = Math.Max(_width, width);
    }

    /// <summary>Applies the tag that the text begins with to the pen, and returns its length; 0 if there is none. Other text in angle brackets is plain text.</summary>
    static int ReadTag(ReadOnlySpan<char> text, ref Pen pen)
    {
        if (text[0] != '<')
            return 0;
        var end = text.IndexOf('>');
        if (end <= 1)
            return 0;
        var tag = text[1..end];
        if (tag is "/b" or "/color" or "/size")
        {
            if (Pens.TryPop(out var before))
                pen = before;
            return end + 1;
        }
        Pen next;
        if (tag is "b")
            next = pen with { IsBold = true };
        else if (tag.StartsWith("color=") && ColorOf(tag[6..]) is { } color)
            next = pen with { Color = color };
        else if (tag.StartsWith("size=") && float.TryParse(tag[5..], CultureInfo.InvariantCulture, out var size) && size is > 0 and <= 200)
            next = pen with { Size = size };
        else
            return 0;
        Pens.Push(pen);
        pen = next;
        return end + 1;
    }

    static Color? ColorOf(ReadOnlySpan<char> name) => name switch
    {
        "white" => Color.White,
        "black" => Color.Black,
        "grey" or "gray" => new Color(0.5f, 0.5f, 0.5f),
        "red" => new Color(1, 0.25f, 0.2f),
        "orange" => new Color(1, 0.65f, 0),
        "yellow" => new Color(1, 1, 0),
        "green" or "lime" => new Color(0.2f, 0.9f, 0.2f),
        "cyan" => new Color(0, 1, 1),
        "blue" => new Color(0.3f, 0.45f, 1),
        "magenta" => new Color(1, 0, 1),
        _ => Color.TryParse(name, out var color) ? color : null,
    };
}
