using System.Buffers.Binary;
using System.IO.Compression;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Reads PNG pictures with 8 bits a channel, not interlaced, into RGBA rows from the top.</summary>
public static class PngReader
{
    const int LargestSide = 16384;

    public static Texture Read(string name, byte[] file)
    {
        var data = file.AsSpan();
        if (!data.StartsWith((ReadOnlySpan<byte>)[0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10])) throw Wrong(name, "is no PNG");
        int width = 0, height = 0, channels = 0;
        byte[] palette = [], alphas = [];
        using var packed = new MemoryStream();
        for (var at = 8; at + 12 <= data.Length;)
        {
            var size = BinaryPrimitives.ReadInt32BigEndian(data[at..]);
            if (size < 0 || size > data.Length - at - 12) throw Wrong(name, "is cut off");
            var kind = data.Slice(at + 4, 4);
            var body = data.Slice(at + 8, size);
            if (kind.SequenceEqual("IHDR"u8) && size >= 13)
            {
                width = BinaryPrimitives.ReadInt32BigEndian(body);
                height = BinaryPrimitives.ReadInt32BigEndian(body[4..]);
                if (width is <= 0 or > LargestSide || height is <= 0 or > LargestSide) throw Wrong(name, $"is {width} x {height}");
                if (body[8] != 8 || body[12] != 0) throw Wrong(name, "needs 8 bits a channel and no interlacing");
                channels = body[9] switch { 0 => 1, 2 => 3, 3 => 1, 4 => 2, 6 => 4, _ => throw Wrong(name, "has an unknown colour type") };
                if (body[9] == 3) palette = [0];
            }
            else if (kind.SequenceEqual("PLTE"u8)) palette = body.ToArray();
            else if (kind.SequenceEqual("tRNS"u8) && palette.Length > 0) alphas = body.ToArray();
            else if (kind.SequenceEqual("IDAT"u8)) packed.Write(body);
            at += size + 12;
        }
        if (channels == 0 || packed.Length == 0) throw Wrong(name, "has no picture");
        packed.Position = 0;
        var rows = Unpack(name, packed, width * channels, height, channels);
        return new Texture(name, width, height, ToRgba(rows, width * height, channels, palette, alphas));
    }

    static byte[] Unpack(string name, Stream packed, int stride, int height, int channels)
    {
        var rows = new byte[stride * height];
        var filter = new byte[1];
        using var stream = new ZLibStream(packed, CompressionMode.Decompress);
        try
        {
            for (var y = 0; y < height; y++)
            {
                stream.ReadExactly(filter);
                var row = rows.AsSpan(y * stride, stride);
                stream.ReadExactly(row);
                Unfilter(filter[0], row, y > 0 ? rows.AsSpan((y - 1) * stride, stride) : default, channels);
            }
        }
        catch (Exception error) when (error is EndOfStreamException or InvalidDataException) { throw Wrong(name, "is damaged"); }
        return rows;
    }

    /// <summary>The first large picture comes while the player waits: compiled well at once.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Unfilter(byte filter, Span<byte> row, ReadOnlySpan<byte> above, int step)
    {
        switch (filter)
        {
            case 1:
                for (var i = step; i < row.Length; i++) row[i] += row[i - step];
                break;
            case 2:
                AddAbove(row, above);
                break;
            case 3:
                for (var i = 0; i < row.Length; i++) row[i] += (byte)(((i >= step ? row[i - step] : 0) + (above.IsEmpty ? 0 : above[i])) / 2);
                break;
            case 4:
                for (var i = 0; i < row.Length; i++)
                {
                    int left = i >= step ? row[i - step] : 0, up = above.IsEmpty ? 0 : above[i], corner = i >= step && !above.IsEmpty ? above[i - step] : 0;
                    int byLeft = Math.Abs(up - corner), byUp = Math.Abs(left - corner), byCorner = Math.Abs(left + up - 2 * corner);
                    row[i] += (byte)(byLeft <= byUp && byLeft <= byCorner ? left : byUp <= byCorner ? up : corner);
                }
                break;
        }
    }

    /// <summary>Most rows of a painted picture are written as what they differ by from the one above.</summary>
    static void AddAbove(Span<byte> row, ReadOnlySpan<byte> above)
    {
        var i = 0;
        for (; i <= above.Length - Vector<byte>.Count; i += Vector<byte>.Count) (new Vector<byte>(row[i..]) + new Vector<byte>(above[i..])).CopyTo(row[i..]);
        for (; i < above.Length; i++) row[i] += above[i];
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static byte[] ToRgba(byte[] rows, int count, int channels, byte[] palette, byte[] alphas)
    {
        if (channels == 4) return rows;
        var pixels = new byte[count * 4];
        if (channels == 3)
        {
            for (int from = 0, to = 0; to < pixels.Length; from += 3, to += 4)
                (pixels[to], pixels[to + 1], pixels[to + 2], pixels[to + 3]) = (rows[from], rows[from + 1], rows[from + 2], 255);
            return pixels;
        }
        for (int i = 0, from = 0, to = 0; i < count; i++, from += channels, to += 4)
        {
            var value = rows[from];
            if (palette.Length > 0)
            {
                var color = Math.Min(value * 3, palette.Length - 3);
                if (color >= 0) palette.AsSpan(color, 3).CopyTo(pixels.AsSpan(to));
                pixels[to + 3] = value < alphas.Length ? alphas[value] : (byte)255;
                continue;
            }
            pixels[to] = value;
            pixels[to + 1] = value;
            pixels[to + 2] = value;
            pixels[to + 3] = channels == 2 ? rows[from + 1] : (byte)255;
        }
        return pixels;
    }

    static FormatException Wrong(string name, string problem) => new($"The picture {name} {problem}");
}
