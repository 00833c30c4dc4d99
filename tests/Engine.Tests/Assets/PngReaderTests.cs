using System.Buffers.Binary;
using System.IO.Compression;
using Engine;

namespace EngineTests;

public class PngReaderTests
{
    const int Width = 37, Height = 25;

    /// <summary>Encodes random pixels with the five PNG filters, row by row in turn, and reads them back.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    public void PNG_images_are_decoded_with_every_filter(int channels)
    {
        var colours = new byte[Width * Height * channels];
        new Random(channels).NextBytes(colours);
        var file = Write(colours, channels);

        var read = PngReader.Read("some", file);

        Assert.Equal((Width, Height), (read.Width, read.Height));
        var expected = Enumerable.Range(0, Width * Height).SelectMany(i => channels == 4 ? colours[(i * 4)..(i * 4 + 4)] : [.. colours[(i * 3)..(i * 3 + 3)], 255]);
        Assert.Equal(expected, read.Pixels);
    }

    [Fact]
    public void A_truncated_PNG_image_throws_a_FormatException()
    {
        var file = Write(new byte[Width * Height * 4], 4);
        Assert.Throws<FormatException>(() => PngReader.Read("some", file[..50]));
        Assert.Throws<FormatException>(() => PngReader.Read("some", []));
    }

    static byte[] Write(byte[] colours, int channels)
    {
        var rows = new MemoryStream();
        var stride = Width * channels;
        for (var y = 0; y < Height; y++)
        {
            rows.WriteByte((byte)(y % 5));
            for (var x = 0; x < stride; x++)
            {
                int left = At(x - channels, y), up = At(x, y - 1), corner = x < channels ? 0 : At(x - channels, y - 1);
                int[] foretold = [0, left, up, (left + up) / 2, new[] { left, up, corner }.MinBy(value => Math.Abs(left + up - corner - value))];
                rows.WriteByte((byte)(colours[y * stride + x] - foretold[y % 5]));
            }
        }
        var packed = new MemoryStream();
        using (var packer = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true)) packer.Write(rows.ToArray());
        var body = packed.ToArray();
        byte[] header = [0, 0, 0, Width, 0, 0, 0, Height, 8, (byte)(channels == 3 ? 2 : 6), 0, 0, 0];
        return [0x89, .. "PNG\r\n"u8, 0x1A, 0x0A, .. Chunk("IHDR"u8, header), .. Chunk("IDAT"u8, body[..20]), .. Chunk("IDAT"u8, body[20..]), .. Chunk("IEND"u8, [])];

        int At(int x, int y) => x < 0 || y < 0 ? 0 : colours[y * stride + x];
    }

    static byte[] Chunk(ReadOnlySpan<byte> kind, byte[] data)
    {
        var size = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(size, data.Length);
        return [.. size, .. kind, .. data, 0, 0, 0, 0];
    }
}
