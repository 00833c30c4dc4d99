using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Reads PNG images in RGB or RGBA with 8 bits a channel, several times as fast as a general decoder. Nearly all images of the game have this format.
/// </summary>
static class PlainPng
{
    const int Rgb = 2, Rgba = 6;
    const int NoFilter = 0, Sub = 1, Up = 2, Average = 3, Paeth = 4;

    static ReadOnlySpan<byte> Signature => [0x89, (byte)'P', (byte)'N', (byte)'G', 0x0D, 0x0A, 0x1A, 0x0A];

    /// <returns>null if the image has another format or is damaged</returns>
    public static (int Width, int Height, byte[] Pixels)? Read(byte[] file)
    {
        var rest = file.AsSpan();
        if (!rest.StartsWith(Signature))
            return null;
        rest = rest[Signature.Length..];
        var packed = new MemoryStream(file.Length);
        int width = 0, height = 0, channels = 0;
        // Bytes of a chunk besides its data: length, type and checksum, 4 bytes each.
        const int chunkFrame = 12;
        while (rest.Length >= chunkFrame)
        {
            var length = BinaryPrimitives.ReadUInt32BigEndian(rest);
            if (length > rest.Length - chunkFrame)
                return null;
            var kind = rest[4..8];
            var data = rest.Slice(8, (int)length);
            if (kind.SequenceEqual("IHDR"u8))
            {
                // Width and height (4 bytes each), bits per channel, colour type, compression, filter, interlacing.
                if (data is not [_, _, _, _, _, _, _, _, 8, Rgb or Rgba, 0, 0, 0])
                    return null;
                width = BinaryPrimitives.ReadInt32BigEndian(data);
                height = BinaryPrimitives.ReadInt32BigEndian(data[4..]);
                channels = data[9] == Rgb ? 3 : 4;
            }
            else if (kind.SequenceEqual("IDAT"u8))
                packed.Write(data);
            else if (kind.SequenceEqual("tRNS"u8))
                return null;
            else if (kind.SequenceEqual("IEND"u8))
                break;
            rest = rest[((int)length + chunkFrame)..];
        }
        if (channels == 0)
            return null;
        packed.Position = 0;
        try { return (width, height, Unpack(packed, width, height, channels)); }
        catch (Exception error) when (error is InvalidDataException or EndOfStreamException) { return null; }
    }

    static byte[] Unpack(Stream packed, int width, int height, int channels)
    {
        var pixels = GC.AllocateUninitializedArray<byte>(width * height * 4);
        using var rows = new ZLibStream(packed, CompressionMode.Decompress);
        // Begins each row with an extra pixel of 0, so that the first pixel has a left neighbour too.
        var row = new byte[(width + 1) * channels];
        var above = new byte[(width + 1) * channels];
        for (var y = 0; y < height; y++)
        {
            // Each row begins with a byte for its filter. Reads that byte into the extra pixel, and then clears it.
            rows.ReadExactly(row.AsSpan(channels - 1));
            var filter = row[channels - 1];
            row[channels - 1] = 0;
            Unfilter(filter, row, above, channels);
            var to = pixels.AsSpan(y * width * 4, width * 4);
            if (channels == 4)
                row.AsSpan(4).CopyTo(to);
            else
                Widen(row.AsSpan(3), to);
            (row, above) = (above, row);
        }
        return pixels;
    }

    /// <summary>
    /// Reverses a row's filter: each byte is stored as the difference to a prediction from its neighbours. Both rows begin with an extra pixel of 0.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Unfilter(int filter, byte[] row, byte[] above, int channels)
    {
        switch (filter)
        {
            case NoFilter: return;
            case Sub:
                for (var i = channels; i < row.Length; i++)
                    row[i] += row[i - channels];
                return;
            case Up:
                for (var i = channels; i < row.Length; i++)
                    row[i] += above[i];
                return;
            case Average:
                for (var i = channels; i < row.Length; i++)
                    row[i] += (byte)(row[i - channels] + above[i] >> 1);
                return;
            case Paeth:
                for (var i = channels; i < row.Length; i++)
                {
                    int left = row[i - channels], up = above[i], corner = above[i - channels];
                    int toLeft = Math.Abs(up - corner), toUp = Math.Abs(left - corner), toCorner = Math.Abs(left + up - 2 * corner);
                    var nearest = toUp <= toCorner ? up : corner;
                    if (toLeft <= toUp && toLeft <= toCorner)
                        nearest = left;
                    row[i] += (byte)nearest;
                }
                return;
            default: throw new InvalidDataException();
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Widen(ReadOnlySpan<byte> from, Span<byte> to)
    {
        for (int i = 0, k = 0; k < to.Length; i += 3, k += 4)
        {
            to[k] = from[i];
            to[k + 1] = from[i + 1];
            to[k + 2] = from[i + 2];
            to[k + 3] = 255;
        }
    }
}
