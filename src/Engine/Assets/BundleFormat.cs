using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>
/// Reads and writes bundles. A bundle contains the mark "VYRB", a version, the size and MD5 of the index, the index (file name, offset, packed size, size
/// and MD5 of each file, sorted by name), then the files, each compressed on its own, or stored unchanged if compression saves less than 3 %. The same
/// content gives the same bytes.
/// </summary>
public static class BundleFormat
{
    const int Version = 2, HeaderSize = 28, LargestFile = 1 << 29;
    /// <summary>Brotli's quality, from 0 to 11. A higher one takes ten times as long and saves two percent.</summary>
    const int Effort = 7;
    const int Window = 24;
    static ReadOnlySpan<byte> Mark => "VYRB"u8;

    /// <summary>Writes a bundle and returns its 128-bit hash, 32 hexadecimal digits, which depends on names and contents only.</summary>
    public static string Write(Stream to, IEnumerable<(string File, byte[] Bytes)> files)
    {
        var entries = new List<BundleEntry>();
        var packed = new List<byte[]>();
        long offset = 0;
        var sorted = files.OrderBy(f => f.File, StringComparer.Ordinal);
        foreach (var (file, bytes, body) in sorted.AsParallel().AsOrdered().Select(f => (f.File, f.Bytes, Pack(f.Bytes))))
        {
            entries.Add(new BundleEntry(file, offset, body.Length, bytes.Length, Convert.ToHexStringLower(MD5.HashData(bytes))));
            packed.Add(body);
            offset += body.Length;
        }
        using var index = new MemoryStream();
        using (var writer = new BinaryWriter(index, Encoding.UTF8, leaveOpen: true))
        {
            writer.Write(entries.Count);
            foreach (var entry in entries)
            {
                writer.Write(entry.File);
                writer.Write(entry.Offset);
                writer.Write(entry.PackedSize);
                writer.Write(entry.Size);
                writer.Write(Convert.FromHexString(entry.Hash));
            }
        }
        var indexBytes = index.ToArray();
        using var output = new BinaryWriter(to, Encoding.UTF8, leaveOpen: true);
        output.Write(Mark);
        output.Write(Version);
        output.Write(indexBytes.Length);
        output.Write(MD5.HashData(indexBytes));
        output.Write(indexBytes);
        foreach (var body in packed)
            output.Write(body);
        return HashOf(entries);
    }

    /// <summary>Reads the index; nothing of the files yet.</summary>
    /// <exception cref="FormatException">The file is damaged or no bundle.</exception>
    public static List<BundleEntry> ReadIndex(Stream from, out long start)
    {
        Span<byte> header = stackalloc byte[HeaderSize];
        if (from.ReadAtLeast(header, HeaderSize, throwOnEndOfStream: false) < HeaderSize || !header.StartsWith(Mark))
            throw new FormatException("This is not a bundle");
        if (BitConverter.ToInt32(header[4..]) != Version)
            throw new FormatException("The bundle has an unknown version");
        var size = BitConverter.ToInt32(header[8..]);
        if (size < 4 || size > from.Length - HeaderSize)
            throw new FormatException("The bundle is cut off");
        var index = new byte[size];
        from.ReadExactly(index);
        if (!header[12..].SequenceEqual(MD5.HashData(index)))
            throw new FormatException("The bundle's index is damaged");

        start = HeaderSize + size;
        using var reader = new BinaryReader(new MemoryStream(index), Encoding.UTF8);
        var entries = new List<BundleEntry>();
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var entry = new BundleEntry(reader.ReadString(), reader.ReadInt64(), reader.ReadInt32(), reader.ReadInt32(), Convert.ToHexStringLower(reader.ReadBytes(16)));
            if (entry.Offset < 0 || entry.PackedSize < 0 || entry.Size is < 0 or > LargestFile || entry.Offset > from.Length - start - entry.PackedSize)
                throw new FormatException("The bundle is cut off");
            entries.Add(entry);
        }
        return entries;
    }

    public static string HashOf(IEnumerable<BundleEntry> entries) => HashOf(entries.Select(e => (e.File, e.Hash)));

    /// <summary>Returns the hash that a bundle of these files would have, without packing them.</summary>
    public static string HashOf(IEnumerable<(string File, byte[] Bytes)> files) =>
        HashOf(files.OrderBy(f => f.File, StringComparer.Ordinal).Select(f => (f.File, Convert.ToHexStringLower(MD5.HashData(f.Bytes)))));

    /// <summary>Includes the format's version in the hash, so that clients replace bundles of an older format.</summary>
    static string HashOf(IEnumerable<(string File, string Hash)> files) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes($"{Version}\n" + string.Concat(files.Select(f => $"{f.File}\n{f.Hash}\n")))));

    /// <summary>Verifies a downloaded bundle: its hash, and the contents of every file.</summary>
    /// <exception cref="FormatException">The bundle is damaged, or its hash is not the expected one.</exception>
    public static void Check(Stream bundle, string hash)
    {
        var entries = ReadIndex(bundle, out var start);
        if (HashOf(entries) != hash)
            throw new FormatException("The bundle is not the expected version");
        foreach (var entry in entries)
            ReadFile(bundle, start, entry);
    }

    public static byte[] ReadFile(Stream bundle, long start, BundleEntry entry) => Unpack(ReadPacked(bundle, start, entry), entry);

    internal static byte[] ReadPacked(Stream bundle, long start, BundleEntry entry)
    {
        bundle.Position = start + entry.Offset;
        var packed = new byte[entry.PackedSize];
        bundle.ReadExactly(packed);
        return packed;
    }

    /// <exception cref="FormatException">The size or MD5 differs from the index.</exception>
    internal static byte[] Unpack(byte[] packed, BundleEntry entry)
    {
        var bytes = packed;
        if (packed.Length != entry.Size)
        {
            bytes = new byte[entry.Size];
            if (!BrotliDecoder.TryDecompress(packed, bytes, out var size) || size != entry.Size)
                throw new FormatException($"{entry.File} is damaged");
        }
        if (Convert.ToHexStringLower(MD5.HashData(bytes)) != entry.Hash)
            throw new FormatException($"{entry.File} is damaged");
        return bytes;
    }

    static byte[] Pack(byte[] bytes)
    {
        var packed = new byte[BrotliEncoder.GetMaxCompressedLength(bytes.Length)];
        if (!BrotliEncoder.TryCompress(bytes, packed, out var size, Effort, Window))
            throw new InvalidOperationException("The file cannot be packed");
        // Stores files unchanged that are already compressed, such as images. Unpack recognises them by their length.
        return size < bytes.Length * 0.97 ? packed[..size] : bytes;
    }
}
