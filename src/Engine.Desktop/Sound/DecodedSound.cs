using System.Numerics;
using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The samples of a clip. Another thread decodes them, and they can be played before it has finished.</summary>
sealed unsafe class DecodedSound
{
    /// <summary>The clip's samples, with the channels interleaved.</summary>
    short[] _samples = [];
    int _channels;

    /// <summary>Decoded samples of each channel. Written last, and volatile: the audio thread reads the other members only when it is above 0.</summary>
    volatile int _decoded;

    public DecodedSound(AudioClip clip) => Task.Run(() => Decode(clip));

    /// <summary>Whether <see cref="Rate"/> and <see cref="Length"/> are known.</summary>
    public bool HasBegun => _decoded > 0;

    /// <summary>Samples a second.</summary>
    public int Rate { get; private set; }

    /// <summary>Samples of each channel in the whole clip.</summary>
    public int Length { get; private set; }

    /// <summary>Returns the left and the right channel, interpolated between two samples. Zero where nothing is decoded.</summary>
    public Vector2 At(double position)
    {
        var index = (int)position;
        var decoded = _decoded;
        if (index >= decoded)
            return Vector2.Zero;
        var next = Math.Min(index + 1, decoded - 1);
        return Vector2.Lerp(Sample(index), Sample(next), (float)(position - index));
    }

    /// <summary>Returns both channels of a sample. A mono clip has its only channel on both sides.</summary>
    Vector2 Sample(int index)
    {
        var left = index * _channels;
        return new Vector2(_samples[left], _samples[left + _channels - 1]) / 32768;
    }

    void Decode(AudioClip clip)
    {
        try
        {
            if (clip.IsOgg)
                DecodeOgg(clip.Bytes);
            else
                DecodeWav(clip.Bytes);
        }
        catch (Exception problem)
        {
            Log.Warning($"The sound {clip.Name} cannot be decoded: {problem.Message}");
        }
    }

    void DecodeOgg(byte[] file)
    {
        using var reader = new VorbisReader(new MemoryStream(file));
        Begin(reader.SampleRate, reader.Channels, (int)reader.TotalSamples);
        var part = new float[4096];
        var done = 0;
        while (done < _samples.Length)
        {
            // The reader counts the samples of all channels together.
            var count = Math.Min(reader.ReadSamples(part), _samples.Length - done);
            if (count == 0)
                return;
            // Converts without a clamp, because the reader already clips its samples to the range from -1 to 1.
            for (var i = 0; i < count; i++)
                _samples[done + i] = (short)(part[i] * short.MaxValue);
            done += count;
            _decoded = done / _channels;
        }
    }

    void DecodeWav(byte[] file)
    {
        SDL_AudioSpec format;
        byte* data, converted;
        uint size;
        int convertedSize;
        fixed (byte* first = file)
        {
            if (!SDL_LoadWAV_IO(SDL_IOFromConstMem((nint)first, (nuint)file.Length), closeio: true, &format, &data, &size))
                throw new FormatException(SDL_GetError());
        }
        var wanted = format with { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = Math.Min(format.channels, 2) };
        var isConverted = SDL_ConvertAudioSamples(&format, data, (int)size, &wanted, &converted, &convertedSize);
        SDL_free(data);
        if (!isConverted)
            throw new FormatException(SDL_GetError());
        Begin(wanted.freq, wanted.channels, convertedSize / sizeof(short) / wanted.channels);
        new ReadOnlySpan<short>(converted, _samples.Length).CopyTo(_samples);
        SDL_free(converted);
        _decoded = Length;
    }

    void Begin(int rate, int channels, int length)
    {
        Rate = rate;
        Length = length;
        _channels = channels;
        _samples = new short[length * channels];
    }
}
