using System.Buffers.Binary;

namespace Engine;

/// <summary>A sound file: 16-bit PCM in WAV, or Ogg Vorbis for longer pieces. Only the window's sound output decodes Ogg.</summary>
public sealed class AudioClip : Asset
{
    public override string Name { get; set; }
    /// <summary>Bytes of the whole file, which the sound output decodes.</summary>
    public byte[] Bytes { get; }
    public bool IsOgg { get; }
    /// <summary>Seconds.</summary>
    public float Length { get; }

    public AudioClip(string name, byte[] bytes)
    {
        Name = name;
        Bytes = bytes;
        IsOgg = bytes.AsSpan().StartsWith("OggS"u8);
        Length = IsOgg ? OggLength(bytes) : WavLength(bytes);
    }

    FormatException Wrong(string problem) => new($"The sound {Name} {problem}");

    float WavLength(ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || !file.StartsWith("RIFF"u8) || !file[8..].StartsWith("WAVE"u8))
            throw Wrong("is neither WAV nor Ogg");
        var bytesPerSecond = 0;
        var at = 12;
        while (at + 8 <= file.Length)
        {
            var size = BinaryPrimitives.ReadInt32LittleEndian(file[(at + 4)..]);
            var body = at + 8;
            if (size < 0 || size > file.Length - body)
                throw Wrong("is cut off");
            if (file[at..].StartsWith("fmt "u8) && size >= 16)
                bytesPerSecond = BinaryPrimitives.ReadInt32LittleEndian(file[(body + 8)..]);
            if (file[at..].StartsWith("data"u8))
                return bytesPerSecond > 0 ? (float)size / bytesPerSecond : throw Wrong("has no format before its data");
            at = body + size + (size & 1);
        }
        throw Wrong("has no data");
    }

    /// <summary>Returns seconds: the number of samples in the last page by the sample rate in the first.</summary>
    float OggLength(ReadOnlySpan<byte> file)
    {
        const int rateAt = 7 + 4 + 1; // after the marker, the version and the number of channels
        const int samplesAt = 4 + 1 + 1; // after the marker, the version and the flags
        var header = file.IndexOf("\u0001vorbis"u8);
        var last = file.LastIndexOf("OggS"u8);
        if (header < 0 || header + rateAt + sizeof(int) > file.Length || last + samplesAt + sizeof(long) > file.Length)
            throw Wrong("is cut off");
        var rate = BinaryPrimitives.ReadInt32LittleEndian(file[(header + rateAt)..]);
        if (rate <= 0)
            throw Wrong("has no sample rate");
        return (float)BinaryPrimitives.ReadInt64LittleEndian(file[(last + samplesAt)..]) / rate;
    }
}
