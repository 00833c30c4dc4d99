namespace Engine;

/// <summary>A font family in one weight, with fallback families for characters that it lacks.</summary>
public sealed class Font : Asset
{
    const int BoldWeight = 600;

    static readonly Dictionary<(string, int), Font> Known = [];

    readonly string[] _families;
    readonly FontGlyph[]?[] _pages = new FontGlyph[]?[256];
    readonly Dictionary<int, FontGlyph> _rare = [];
    readonly FontFace? _main;

    public override string Name { get; set; }
    public int Weight { get; }
    public float Spacing { get; }
    /// <summary>From the base line up to the top of a line and down to its bottom, at size 1.</summary>
    public float Ascent { get; }
    public float Descent { get; }
    public float LineHeight => Ascent + Descent;

    /// <param name="spacing">canvas units added after each character, whatever the size</param>
    public Font(string family, int weight = 400, float spacing = 0, params string[] fallback)
    {
        Name = family;
        Weight = weight;
        Spacing = spacing;
        _families = [family, .. fallback];
        foreach (var name in _families)
        {
            _main = SystemFonts.Find(name, weight);
            if (_main is not null)
                break;
        }
        _main ??= SystemFonts.FindFor('A', weight);
        Ascent = _main is null ? 0.92f : _main.Ascent + _main.LineGap / 2;
        Descent = _main is null ? 0.23f : _main.Descent + _main.LineGap / 2;
    }

    public static Font Get(string family, int weight = 400)
    {
        if (!Known.TryGetValue((family, weight), out var font))
        {
            font = new Font(family, weight);
            Known[(family, weight)] = font;
        }
        return font;
    }

    /// <summary>The same family in bold, for the mark-up "[b]".</summary>
    public Font Bold
    {
        get
        {
            if (Weight >= BoldWeight)
                return this;
            if (field == null)
                field = new Font(_families[0], 700, Spacing, _families[1..]);
            return field;
        }
    }

    /// <summary>How far a character moves the pen, in canvas units.</summary>
    public float AdvanceOf(int character, float size, bool bold = false)
    {
        var font = bold ? Bold : this;
        return font.Find(character).Advance * size + Spacing;
    }

    public FontGlyph Find(int character)
    {
        if ((uint)character >= 0x10000)
        {
            if (!_rare.TryGetValue(character, out var rare))
            {
                rare = Search(character);
                _rare[character] = rare;
            }
            return rare;
        }
        var page = _pages[character >> 8] ??= new FontGlyph[256];
        ref var entry = ref page[character & 255];
        if (entry.Face is null)
            entry = Search(character);
        return entry;
    }

    FontGlyph Search(int character)
    {
        // The first family is Korean. It has only some Chinese characters, which would not match the rest of a word, so it is tried last for them.
        var first = IsChinese(character) ? 1 : 0;
        for (var i = 0; i < _families.Length; i++)
        {
            var face = SystemFonts.Find(_families[(first + i) % _families.Length], Weight);
            if (face is null)
                continue;
            var glyph = face.Glyph(character);
            if (glyph != 0)
                return Entry(face, glyph);
        }
        var isControl = character is < ' ' or (>= 0x7F and < 0xA0);
        var other = isControl ? null : SystemFonts.FindFor(character, Weight);
        if (other is not null)
            return Entry(other, other.Glyph(character));
        // Returns the main face's box for unknown characters, or a blank of normal width if there is no font.
        return _main is null ? new FontGlyph(null!, Glyph: 0, Advance: 0.5f, IsBolder: false) : Entry(_main, glyph: 0);
    }

    static bool IsChinese(int character) => character is '、' or '。' or (>= 0x3400 and <= 0x9FFF) or (>= '！' and <= '～');

    FontGlyph Entry(FontFace face, int glyph) => new(face, glyph, face.Advance(glyph), IsBolder: Weight >= BoldWeight && face.Weight < 550);
}
