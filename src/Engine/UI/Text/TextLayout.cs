using System.Runtime.CompilerServices;

namespace Engine;

[Flags]
enum GlyphStyle : byte { None, Bold = 1, Italic = 2, Underline = 4, Strike = 8, Colored = 16 }

/// <summary>A placed character: <c>X</c> is the pen's position on the line, <c>At</c> the index in the text with its marks.</summary>
struct PlacedGlyph
{
    public FontGlyph Glyph;
    public float X, Advance;
    public uint Color;
    public int At;
    public short Line, Link;
    public GlyphStyle Style;
    public char First;
}

/// <summary>A line with the glyphs from <c>Start</c> to before <c>End</c>. <c>At</c> is the index in the text with its marks at which it begins.</summary>
struct TextLine
{
    public int Start, End, At;
    public float Width;
}

/// <summary>The settings for laying out a text. With a width of 0, only line breaks in the text end a line.</summary>
record struct TextRules(Font Font, float Size, Color Color, bool ReadsMarkup, float Width, float LineGap, int MostLines, char Mask);

/// <summary>Breaks a text into lines and places its characters. Reuses its lists, so that laying out again allocates nothing.</summary>
sealed class TextLayout
{
    public readonly List<PlacedGlyph> Glyphs = [];
    public readonly List<TextLine> Lines = [];
    public readonly List<string> Links = [];
    readonly List<uint> _colors = [];

    /// <summary>Colour, style, link and pen position of the next character.</summary>
    uint _color;
    GlyphStyle _style;
    int _link;
    float _pen;

    /// <summary>Indices in <see cref="Glyphs"/>: the first of the line, and the last one before which the line may break, -1 for none.</summary>
    int _lineStart, _wrapAt;
    /// <summary>Index in the text at which the current line begins.</summary>
    int _lineAt;

    public float Width { get; private set; }
    public float Height { get; private set; }
    public float LineStep { get; private set; }
    /// <summary>Whether part of the text did not fit the allowed number of lines.</summary>
    public bool IsCut { get; private set; }
    /// <summary>Whether a word was broken, because it is wider than the line.</summary>
    public bool HasBrokenWord { get; private set; }

    public void Build(string text, in TextRules rules)
    {
        Begin(rules);
        var i = 0;
        while (i < text.Length)
        {
            var letter = text[i];
            if (letter == '[' && rules.ReadsMarkup && Markup.Read(text, i) is { Kind: not MarkupKind.None } mark)
            {
                Apply(mark, text, i, alpha: rules.Color.A);
                i += mark.Length;
                continue;
            }
            var length = char.IsHighSurrogate(letter) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]) ? 2 : 1;
            var hasRoom = letter switch
            {
                '\n' => BreakLine(rules, from: Glyphs.Count, at: i + 1),
                '\r' or '\u200B' => true,
                _ => Place(text, i, length, rules),
            };
            // No line is left for the rest of the text. EndLine has already added the last one.
            if (!hasRoom)
                return;
            i += length;
        }
        EndLine(rules, Glyphs.Count, more: false);
    }

    /// <summary>Ends the last line with three dots, and removes glyphs that leave no room for them.</summary>
    public void Ellipsize(in TextRules rules)
    {
        if (Lines.Count == 0)
            return;
        // Three full stops, because the ellipsis character stands at half height in Korean fonts.
        const int dots = 3;
        var dot = rules.Font.Find('.');
        var advance = dot.Advance * rules.Size;
        var line = Lines[^1];
        var end = line.End;
        while (end > line.Start && !MayPrecedeDots(Glyphs[end - 1], advance * dots, rules.Width))
            end--;
        // If no glyph is left, the dots begin the line.
        var last = end > line.Start ? Glyphs[end - 1] : new PlacedGlyph { Color = UIMesh.Pack(rules.Color), Link = -1, Line = (short)(Lines.Count - 1) };
        Glyphs.RemoveRange(end, Glyphs.Count - end);
        for (var i = 0; i < dots; i++)
            Glyphs.Add(last with { Glyph = dot, X = last.X + last.Advance + advance * i, Advance = advance, First = '.' });
        line = line with { End = Glyphs.Count, Width = last.X + last.Advance + advance * dots };
        Lines[^1] = line;
        Width = Math.Max(Width, line.Width);
    }

    static bool MayPrecedeDots(in PlacedGlyph glyph, float dotsWidth, float lineWidth)
    {
        var hasRoom = lineWidth <= 0 || glyph.X + glyph.Advance + dotsWidth <= lineWidth;
        return hasRoom && glyph.First != ' ';
    }

    /// <summary>Returns the caret's x and line index at a text position.</summary>
    public (float X, int Line) CaretAt(int position)
    {
        var number = Lines.Count - 1;
        while (number > 0 && Lines[number].At > position)
            number--;
        var x = 0f;
        for (var i = Lines[number].Start; i < Lines[number].End && Glyphs[i].At < position; i++)
            x = Glyphs[i].X + Glyphs[i].Advance;
        return (x, number);
    }

    static bool MayBreakBefore(char letter, char before)
    {
        // A hyphen before a digit is a minus sign.
        if (before == '-' && char.IsAsciiDigit(letter))
            return false;
        if (before is ' ' or '-' or '/' or '\t')
            return letter != ' ';
        // Korean breaks between words; Chinese and Japanese between any two characters, but no line starts with a closing mark.
        var isIdeograph = letter is (>= '\u2E80' and <= '\u9FFF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFF60');
        var wasIdeograph = before is (>= '\u2E80' and <= '\u9FFF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFF60');
        if (!isIdeograph && !wasIdeograph)
            return false;
        return !"、。，．：；！？）」』】〉》…,.!?:;)]}%".Contains(letter) && !"（「『【〈《([{".Contains(before);
    }

    void Begin(in TextRules rules)
    {
        Glyphs.Clear();
        Lines.Clear();
        Links.Clear();
        _colors.Clear();
        Width = 0;
        IsCut = false;
        HasBrokenWord = false;
        LineStep = rules.Font.LineHeight * rules.Size + rules.LineGap;
        _color = UIMesh.Pack(rules.Color);
        _style = GlyphStyle.None;
        _link = -1;
        _pen = 0;
        _lineStart = 0;
        _lineAt = 0;
        _wrapAt = -1;
    }

    /// <summary>Places a character after the last one, on a new line if it is too wide for this one. False if no line is left.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    bool Place(string text, int at, int length, in TextRules rules)
    {
        var letter = text[at];
        var character = length == 2 ? char.ConvertToUtf32(letter, text[at + 1]) : letter;
        if (rules.Mask != 0)
            character = rules.Mask;
        var font = (_style & GlyphStyle.Bold) != 0 ? rules.Font.Bold : rules.Font;
        var glyph = font.Find(character);
        var advance = glyph.Advance * rules.Size + rules.Font.Spacing;
        var isTooWide = rules.Width > 0 && _pen + advance > rules.Width + 0.01f;
        if (isTooWide && Glyphs.Count > _lineStart && letter != ' ')
        {
            // Breaks the word itself if there is no other position for a break in this line.
            if (_wrapAt <= _lineStart)
            {
                _wrapAt = Glyphs.Count;
                HasBrokenWord = true;
            }
            if (!BreakLine(rules, _wrapAt, _wrapAt < Glyphs.Count ? Glyphs[_wrapAt].At : at))
                return false;
        }
        if (Glyphs.Count > _lineStart && MayBreakBefore(letter, Glyphs[^1].First))
            _wrapAt = Glyphs.Count;
        Glyphs.Add(new PlacedGlyph
        {
            Glyph = glyph, X = _pen, Advance = advance, Color = _color, Style = _style, At = at, Line = (short)Lines.Count, Link = (short)_link, First = letter,
        });
        _pen += advance;
        return true;
    }

    /// <summary>Moves the glyphs from an index on to a new line, which begins at an index of the text. False if no line is left.</summary>
    bool BreakLine(in TextRules rules, int from, int at)
    {
        if (!EndLine(rules, from, more: true))
            return false;
        _pen = MoveToNewLine(from);
        _lineStart = from;
        _lineAt = at;
        _wrapAt = -1;
        return true;
    }

    /// <summary>Adds the line up to a glyph. False if <paramref name="more"/> text follows, but no line is left for it.</summary>
    bool EndLine(in TextRules rules, int end, bool more)
    {
        var start = _lineStart;
        var visible = end;
        while (visible > start && Glyphs[visible - 1].First == ' ')
            visible--;
        var width = visible > start ? Glyphs[visible - 1].X + Glyphs[visible - 1].Advance : 0;
        Lines.Add(new TextLine { Start = start, End = end, At = _lineAt, Width = width });
        Width = Math.Max(Width, width);
        Height = Lines.Count * LineStep - rules.LineGap;
        if (!more || rules.MostLines == 0 || Lines.Count < rules.MostLines)
            return true;
        // This was the last allowed line, so the rest of the text is dropped.
        IsCut = true;
        if (Glyphs.Count > end)
            Glyphs.RemoveRange(end, Glyphs.Count - end);
        return false;
    }

    /// <summary>Moves the glyphs from an index on to the start of a new line, and returns the pen's position after them.</summary>
    float MoveToNewLine(int from)
    {
        if (from >= Glyphs.Count)
            return 0;
        var shift = Glyphs[from].X;
        for (var i = from; i < Glyphs.Count; i++)
            Glyphs[i] = Glyphs[i] with { X = Glyphs[i].X - shift, Line = (short)Lines.Count };
        return Glyphs[^1].X + Glyphs[^1].Advance;
    }

    void Apply(in Mark mark, string text, int at, float alpha)
    {
        switch (mark.Kind)
        {
            case MarkupKind.Color:
                _colors.Add(_color);
                _color = UIMesh.Pack(mark.Color with { A = mark.Color.A * alpha });
                break;
            case MarkupKind.ColorBack when _colors.Count > 0:
                _color = _colors[^1];
                _colors.RemoveAt(_colors.Count - 1);
                break;
            case MarkupKind.Bold: Switch(ref _style, GlyphStyle.Bold, mark.IsCloser); break;
            case MarkupKind.Italic: Switch(ref _style, GlyphStyle.Italic, mark.IsCloser); break;
            case MarkupKind.Underline: Switch(ref _style, GlyphStyle.Underline, mark.IsCloser); break;
            case MarkupKind.Strike: Switch(ref _style, GlyphStyle.Strike, mark.IsCloser); break;
            case MarkupKind.Link when mark.IsCloser: _link = -1; break;
            case MarkupKind.Link:
                _link = Links.Count;
                // The text between "[url=" and "]".
                Links.Add(text.Substring(at + 5, mark.Length - 6));
                break;
        }
    }

    static void Switch(ref GlyphStyle style, GlyphStyle flag, bool off) => style = off ? style & ~flag : style | flag;
}
