using System.Runtime.InteropServices;
using System.Text;
using SkiaSharp;

namespace Engine.Desktop;

/// <summary>A film as the content builder makes it, which needs no ffmpeg: an AVI file of JPEG pictures and plain sound, chunk after chunk.</summary>
sealed class PictureFilm(FilmDecoder.Header header, List<ReadOnlyMemory<byte>> pictures)
{
    /// <summary>Longer films are not held in memory.</summary>
    const int MostBytes = 100_000_000;

    int _shown;

    public FilmDecoder.Header Header => header;

    /// <summary>None for any other film, and for one that is cut off.</summary>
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
        for (var at = 0; at < file.Length;)
        {
            if (at + 12 > file.Length)
                return null;
            var name = Encoding.ASCII.GetString(file, at, 4);
            var length = BitConverter.ToInt32(file, at + 4);
            // What a list holds follows its kind.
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

    /// <summary>False at the end, and where a picture is damaged.</summary>
    public unsafe bool ReadNext(byte[] pixels)
    {
        if (_shown == pictures.Count)
            return false;
        using var data = SKData.CreateCopy(pictures[_shown].Span);
        _shown++;
        using var codec = SKCodec.Create(data);
        fixed (byte* to = pixels)
            return codec?.GetPixels(new SKImageInfo(header.Width, header.Height, SKColorType.Rgba8888, SKAlphaType.Opaque), (nint)to) == SKCodecResult.Success;
    }
}
