using System.Buffers.Binary;

namespace Engine;

/// <summary>
/// One face of a font file (.ttf, .otf, or one of several in a .ttc), read for its metrics only: the glyph of each character
/// and its advance. To draw it, open <see cref="File"/> at <see cref="Index"/>.
/// </summary>
public sealed class FontFace
{
    readonly byte[] _cmap;
    readonly byte[] _advances;
    readonly int _advanceCount;
    readonly int _map, _format;
    readonly int[] _glyphs = new int[0x10000];

    public string File { get; }
    public int Index { get; }
    public string Family { get; }
    public int Weight { get; }
    public bool IsItalic { get; }
    public int GlyphCount { get; }
    /// <summary>Heights as fractions of the font size; <see cref="Descent"/> is positive downwards.</summary>
    public float Ascent { get; }
    public float Descent { get; }
    public float LineGap { get; }
    readonly float _unit;

    /// <exception cref="FormatException">if the file lacks a table with metrics</exception>
    internal FontFace(FontFile file, FontHeader header)
    {
        File = file.Path;
        Index = header.Index;
        Family = header.Families[0];
        Weight = header.Weight;
        IsItalic = header.IsItalic;
        var head = file.Read(header, "head", 54);
        var unitsPerEm = U16(head, 18);
        if (unitsPerEm == 0)
            throw new FormatException($"{file.Path}: no units per em");
        _unit = 1f / unitsPerEm;
        var hhea = file.Read(header, "hhea", 36);
        Ascent = S16(hhea, 4) * _unit;
        Descent = -S16(hhea, 6) * _unit;
        LineGap = Math.Max(0, S16(hhea, 8) * _unit);
        _advanceCount = U16(hhea, 34);
        GlyphCount = U16(file.Read(header, "maxp", 6), 4);
        _advances = file.Read(header, "hmtx", 0);
        if (_advanceCount == 0 || _advances.Length < _advanceCount * 4)
            throw new FormatException($"{file.Path}: the table hmtx is truncated");
        _cmap = file.Read(header, "cmap", 0);
        (_map, _format) = FindMap();
        Array.Fill(_glyphs, -1);
    }

    /// <summary>The glyph for a character, or 0 when the face lacks it.</summary>
    public int Glyph(int character)
    {
        if ((uint)character >= 0x10000)
            return Find(character);
        var known = _glyphs[character];
        if (known < 0)
        {
            known = Find(character);
            _glyphs[character] = known;
        }
        return known;
    }

    /// <summary>How far the glyph moves the pen, as a fraction of the font size.</summary>
    public float Advance(int glyph) => U16(_advances, Math.Min(glyph, _advanceCount - 1) * 4) * _unit;

    int Find(int character)
    {
        var glyph = _format == 12 ? FindInGroups(character) : FindInSegments(character);
        return glyph < GlyphCount ? glyph : 0;
    }

    (int Map, int Format) FindMap()
    {
        const int unicode = 0, windows = 3;
        var map = 0;
        var mapFormat = 0;
        var count = _cmap.Length < 4 ? 0 : U16(_cmap, 2);
        for (var i = 0; i < count; i++)
        {
            var record = 4 + i * 8;
            if (record + 8 > _cmap.Length)
                break;
            int platform = U16(_cmap, record), encoding = U16(_cmap, record + 2);
            var isWindowsUnicode = platform == windows && encoding is 1 or 10;
            if (platform != unicode && !isWindowsUnicode)
                continue;
            var at = (int)U32(_cmap, record + 4);
            if (at <= 0 || at + 16 > _cmap.Length)
                continue;
            var format = U16(_cmap, at);
            var isReadable = format is 4 or 12;
            // Format 12 is preferred, because format 4 ends at U+FFFF.
            if (isReadable && format > mapFormat)
            {
                map = at;
                mapFormat = format;
            }
        }
        return (map, mapFormat);
    }

    /// <summary>Searches a map of format 4: four arrays with each segment's last character, first character, glyph delta and glyph offset.</summary>
    int FindInSegments(int character)
    {
        if (_format != 4 || character >= 0x10000)
            return 0;
        var count = U16(_cmap, _map + 6) / 2;
        var ends = _map + 14;
        // Two reserved bytes follow the first array.
        var starts = ends + count * 2 + 2;
        var deltas = starts + count * 2;
        var ranges = deltas + count * 2;
        int low = 0, high = count - 1;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (U16(_cmap, ends + middle * 2) < character)
                low = middle + 1;
            else
                high = middle;
        }
        var start = U16(_cmap, starts + low * 2);
        if (character < start || character > U16(_cmap, ends + low * 2))
            return 0;
        int delta = U16(_cmap, deltas + low * 2), range = U16(_cmap, ranges + low * 2);
        if (range == 0)
            return (character + delta) & 0xFFFF;
        var glyph = U16(_cmap, ranges + low * 2 + range + (character - start) * 2);
        return glyph == 0 ? 0 : (glyph + delta) & 0xFFFF;
    }

    /// <summary>Searches a map of format 12. Each of its groups has a first and a last character, and the first one's glyph.</summary>
    int FindInGroups(int character)
    {
        int low = 0, high = (int)U32(_cmap, _map + 12) - 1;
        while (low <= high)
        {
            var middle = (low + high) / 2;
            var group = _map + 16 + middle * 12;
            if (character < U32(_cmap, group))
                high = middle - 1;
            else if (character > U32(_cmap, group + 4))
                low = middle + 1;
            else
                return (int)(U32(_cmap, group + 8) + (uint)character - U32(_cmap, group));
        }
        return 0;
    }

    // Past its end a damaged table reads as zeros, which means "no such glyph".
    static int U16(byte[] data, int at) => at >= 0 && at + 2 <= data.Length ? BinaryPrimitives.ReadUInt16BigEndian(data.AsSpan(at)) : 0;
    static int S16(byte[] data, int at) => (short)U16(data, at);
    static uint U32(byte[] data, int at) => at >= 0 && at + 4 <= data.Length ? BinaryPrimitives.ReadUInt32BigEndian(data.AsSpan(at)) : 0;
}
