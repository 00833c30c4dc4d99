using System.Runtime.InteropServices;
using System.Text;
using SkiaSharp;

namespace Engine.Desktop;

/// <summary>A film of the content builder, which needs no ffmpeg: an AVI file with JPEG pictures and uncompressed sound.</summary>
sealed class PictureFilm(FilmDecoder.Header header, List<ReadOnlyMemory<byte>> pictures)
{
    /// <summary>Larger files are not read into memory.</summary>
    const int MostBytes = 100_000_000;

    int _next;

    public FilmDecoder.Header Header => header;

    /// <summary>Returns null for any other film, and for one that is cut off.</summary>
    public static PictureFilm? Read(string path)
    {
        if (new FileInfo(path).Length > MostBytes)
            return null;
        var file = File.ReadAllBytes(path);
        if (!file.AsSpan().StartsWith("RIFF"u8))
            return null;
        var head = ReadOnlyMemory<byte>.Empty;
        var formats = new List<ReadOnlyMemory<byte>>();
        var pictures = new List<ReadOnlyMemory<byte>>();
        var sound = new MemoryStream();
        var at = 0;
        while (at < file.Length)
        {
            if (at + 12 > file.Length)
                return null;
            var name = Encoding.ASCII.GetString(file, at, 4);
            var length = BitConverter.ToInt32(file, at + 4);
            // A list's name and kind take 12 bytes. Its chunks follow, and are read like all others.
            if (name is "RIFF" or "LIST")
            {
                at += 12;
                continue;
            }
            at += 8;
            if (length < 0 || length > file.Length - at)
                return null;
            var body = file.AsMemory(at, length);
            switch (name)
            {
                case "avih": head = body; break;
                case "strf": formats.Add(body); break;
                case "00dc": pictures.Add(body); break;
                case "01wb": sound.Write(body.Span); break;
            }
            at += length + length % 2;
        }
        if (head.Length < 40 || formats is not [{ Length: >= 20 } pictureFormat, var soundFormat])
            return null;
        var hasJpegPictures = pictureFormat.Span[16..20].SequenceEqual("MJPG"u8);
        var hasPlainSound = soundFormat.Span.StartsWith(MemoryMarshal.AsBytes(FilmDecoder.SoundFormat));
        if (!hasJpegPictures || !hasPlainSound)
            return null;
        var numbers = MemoryMarshal.Cast<byte, int>(head.Span);
        var pictureMicroseconds = numbers[0];
        var width = numbers[8];
        var height = numbers[9];
        if (pictureMicroseconds <= 0 || width is <= 0 or > FilmDecoder.LongestSide || height is <= 0 or > FilmDecoder.LongestSide)
            return null;
        var rate = 1e6 / pictureMicroseconds;
        return new PictureFilm(new FilmDecoder.Header(width, height, rate, (float)(pictures.Count / rate), FilmDecoder.AsWav(sound)), pictures);
    }

    /// <summary>Decodes the next picture into <paramref name="pixels"/>. False at the end, and for a damaged picture.</summary>
    public unsafe bool ReadNext(byte[] pixels)
    {
        if (_next == pictures.Count)
            return false;
        using var data = SKData.CreateCopy(pictures[_next].Span);
        _next++;
        using var codec = SKCodec.Create(data);
        fixed (byte* to = pixels)
            return codec?.GetPixels(new SKImageInfo(header.Width, header.Height, SKColorType.Rgba8888, SKAlphaType.Opaque), (nint)to) == SKCodecResult.Success;
    }
}
