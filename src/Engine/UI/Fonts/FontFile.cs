/*
 * Reads a font file's directory of tables, and single tables on request, without loading the whole
 * file. ReadHeaders yields one FontHeader per face; for each, ReadHeader collects the table
 * positions, then reads the names and style through them. Read later fetches a table by the
 * position in such a header, which also works from another FontFile opened on the same path. Every
 * read passes through Bytes, which checks the range against the length taken at opening, so the
 * handle must stay open until the last read.
 */
using System.Buffers.Binary;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>Reads single tables of a font file: a font for Chinese text has 20 MB, its metrics a few hundred kilobytes.</summary>
sealed class FontFile : IDisposable
{
    /// <summary>
    /// Counts and lengths come from the file, so these limits bound the work and memory that a
    /// damaged one can demand; 16 &lt;&lt; 20 is 16 MiB.
    /// </summary>
    const int MostTables = 100, MostNames = 2000, LargestTable = 16 << 20;

    readonly SafeFileHandle _handle;
    readonly long _length;

    public string Path { get; }

    public FontFile(string path)
    {
        Path = path;
        _handle = File.OpenHandle(path);
        _length = RandomAccess.GetLength(_handle);
    }

    public void Dispose() => _handle.Dispose();

    /// <exception cref="FormatException">if the file is no font</exception>
    public List<FontHeader> ReadHeaders()
    {
        var faces = new List<FontHeader>();
        var start = Bytes(0, 12);
        if (start.AsSpan().StartsWith("ttcf"u8))
        {
            var count = Math.Min(U32(start, 8), 64);
            var offsets = Bytes(12, (int)count * 4);
            for (var i = 0; i < count; i++)
                faces.Add(ReadHeader(i, U32(offsets, i * 4)));
        }
        else
            faces.Add(ReadHeader(index: 0, at: 0));
        return faces;
    }

    public byte[] Read(FontHeader header, string table, int least)
    {
        // U16 and U32 throw past the end of an array, so a caller passes as least the bytes that
        // it reads at fixed offsets; 0 accepts an empty table.
        if (!header.Tables.TryGetValue(table, out var place) || place.Length < least)
            throw new FormatException($"{Path}: table {table} is missing or truncated");
        return Bytes(place.At, place.Length);
    }

    FontHeader ReadHeader(int index, long at)
    {
        const uint trueType = 0x00010000, appleTrueType = 0x74727565, openType = 0x4F54544F;
        var start = Bytes(at, 12);
        if (U32(start, 0) is not (trueType or appleTrueType or openType))
            throw new FormatException($"{Path}: unknown font format");
        var count = Math.Min(U16(start, 4), MostTables);
        var rows = Bytes(at + 12, count * 16);
        var tables = new Dictionary<string, (long, int)>();
        for (var i = 0; i < count; i++)
        {
            long from = U32(rows, i * 16 + 8), length = U32(rows, i * 16 + 12);
            // A skipped row counts as a missing table, so the face fails only if that table is
            // read later. Both values are long, so their sum cannot overflow.
            if (from + length > _length || length > LargestTable)
                continue;
            var name = Encoding.ASCII.GetString(rows, i * 16, 4);
            var place = (from, (int)length);
            tables[name] = place;
        }
        var header = new FontHeader(index, [], Weight: 400, IsItalic: false, tables);
        ReadNames(Read(header, "name", least: 6), header.Families);
        if (header.Families.Count == 0)
            throw new FormatException($"{Path}: the font has no name");
        // Without this table the zeros lead to weight 400 and an upright face.
        var style = tables.ContainsKey("OS/2") ? Read(header, "OS/2", least: 64) : new byte[64];
        var weight = U16(style, 4);
        var selectionFlags = U16(style, 62);
        // The copy shares the list of families that ReadNames has filled.
        return header with { Weight = weight is > 0 and <= 1000 ? weight : 400, IsItalic = (selectionFlags & 1) != 0 };
    }

    /// <summary>Adds the family names in all languages, typographic families first.</summary>
    static void ReadNames(byte[] names, List<string> into)
    {
        const int family = 1, typographicFamily = 16;
        const int unicode = 0, windows = 3;
        int count = Math.Min(U16(names, 2), MostNames), texts = U16(names, 4);
        for (var i = 0; i < count; i++)
        {
            var row = 6 + i * 12;
            if (row + 12 > names.Length)
                break;
            int platform = U16(names, row), kind = U16(names, row + 6), length = U16(names, row + 8), at = texts + U16(names, row + 10);
            if (kind is not (family or typographicFamily) || platform is not (unicode or windows) || at + length > names.Length)
                continue;
            var name = Encoding.BigEndianUnicode.GetString(names, at, length);
            if (name.Length == 0 || into.Contains(name))
                continue;
            // FontFace takes the first name as its family. Each typographic name goes to the
            // front, so the last one read leads.
            if (kind == typographicFamily)
                into.Insert(0, name);
            else
                into.Add(name);
        }
    }

    byte[] Bytes(long at, int length)
    {
        if (at < 0 || length < 0 || at + length > _length)
            throw new FormatException($"{Path}: the file is truncated");
        var bytes = new byte[length];
        // A short read also counts as truncation, so callers get all the bytes or an exception.
        if (RandomAccess.Read(_handle, bytes, at) != length)
            throw new FormatException($"{Path}: the file is truncated");
        return bytes;
    }

    static int U16(byte[] data, int at) => BinaryPrimitives.ReadUInt16BigEndian(data.AsSpan(at));
    static uint U32(byte[] data, int at) => BinaryPrimitives.ReadUInt32BigEndian(data.AsSpan(at));
}
