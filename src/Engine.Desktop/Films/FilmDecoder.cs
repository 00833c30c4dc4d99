using System.Threading.Channels;
using FFMpegCore;
using FFMpegCore.Pipes;

namespace Engine.Desktop;

/// <summary>
/// Decodes a film in the background, up to <see cref="PicturesAhead"/> pictures ahead. Reads the content builder's films itself,
/// and all others with the system's ffmpeg, whose process ends on Dispose.
/// </summary>
sealed class FilmDecoder : IDisposable
{
    public sealed record Header(int Width, int Height, double Rate, float Length, byte[]? Sound);

    public const int LongestSide = 4096;
    const int PicturesAhead = 4, SoundRate = 44100;

    /// <summary>Seconds by which the pictures may end before the film: containers round their length, and sound may last longer.</summary>
    const double LengthSlack = 0.5;

    readonly Channel<byte[]> _pictures = Channel.CreateBounded<byte[]>(PicturesAhead), _spares = Channel.CreateUnbounded<byte[]>();
    readonly CancellationTokenSource _stop = new();
    PictureFilm? _film;

    public FilmDecoder(string path)
    {
        Opening = Task.Run(() => OpenAsync(path));
        Decoding = Task.Run(() => DecodeAsync(path));
    }

    /// <summary>The format block of a WAV file: PCM and two channels, samples a second, bytes a second, four bytes for two samples of 16 bits.</summary>
    public static ReadOnlySpan<int> SoundFormat => [1 | 2 << 16, SoundRate, SoundRate * 4, 4 | 16 << 16];

    public Task<Header> Opening { get; }

    /// <summary>Completed when the last picture is decoded, or decoding has failed.</summary>
    public Task Decoding { get; }

    /// <summary>The decoded pictures as RGBA rows, top row first. Completed when <see cref="Decoding"/> has ended and all pictures are taken.</summary>
    public ChannelReader<byte[]> Pictures => _pictures.Reader;

    /// <summary>The error that ended the pictures early, or null.</summary>
    public string? Problem { get; private set; }

    public void GiveBack(byte[] picture) => _spares.Writer.TryWrite(picture);

    public void Dispose()
    {
        _stop.Cancel();
        Decoding.Wait(TimeSpan.FromSeconds(2));
    }

    async Task<Header> OpenAsync(string path)
    {
        // Rejects paths that could break ffmpeg's command line, in which the path is an argument.
        if (!File.Exists(path) || !Path.IsPathFullyQualified(path) || path.Contains('"'))
            throw new FileNotFoundException("there is no such file");
        _film = PictureFilm.Read(path);
        if (_film is not null)
            return _film.Header;
        var media = await FFProbe.AnalyseAsync(path, cancellationToken: _stop.Token);
        var video = media.PrimaryVideoStream;
        var width = video?.Width ?? 0;
        var height = video?.Height ?? 0;
        var rate = video?.AverageFrameRate ?? 0;
        if (width is <= 0 or > LongestSide || height is <= 0 or > LongestSide || rate is not > 0)
            throw new InvalidDataException("it has no pictures that can be shown");
        using var samples = new MemoryStream();
        if (media.PrimaryAudioStream is not null)
            await RunAsync(path, new StreamPipeSink(samples), $"-vn -ac 2 -ar {SoundRate} -f s16le");
        return new Header(width, height, rate, (float)media.Duration.TotalSeconds, samples.Length > 0 ? AsWav(samples) : null);
    }

    async Task DecodeAsync(string path)
    {
        try
        {
            var header = await Opening;
            var count = 0;
            var size = header.Width * header.Height * 4;
            if (_film is { } film)
                count = await ReadPicturesAsync(size, picture => ValueTask.FromResult(film.ReadNext(picture)));
            else
            {
                var sink = new StreamPipeSink(async (stream, _) => count = await ReadPicturesAsync(size,
                    async picture => await stream.ReadAtLeastAsync(picture, size, throwOnEndOfStream: false, _stop.Token) == size));
                await RunAsync(path, sink, $"-an -vf scale={header.Width}:{header.Height} -f rawvideo -pix_fmt rgba");
            }
            if (count / header.Rate < header.Length - LengthSlack)
                Problem = "it is cut off";
        }
        catch (Exception problem)
        {
            Problem = problem.Message.Split('\n')[0];
        }
        _pictures.Writer.Complete();
    }

    async Task<int> ReadPicturesAsync(int size, Func<byte[], ValueTask<bool>> readNext)
    {
        for (var count = 0; ; count++)
        {
            var picture = _spares.Reader.TryRead(out var spare) ? spare : new byte[size];
            if (!await readNext(picture))
                return count;
            await _pictures.Writer.WriteAsync(picture, _stop.Token);
        }
    }

    Task RunAsync(string path, IPipeSink sink, string format) => FFMpegArguments.FromFileInput(path)
        .OutputToPipe(sink, options => options.WithCustomArgument("-xerror " + format)).CancellableThrough(_stop.Token, TimeSpan.Zero).ProcessAsynchronously();

    public static byte[] AsWav(MemoryStream samples)
    {
        const int restOfHeader = 36;
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        // The size of the rest of the file.
        writer.Write((int)samples.Length + restOfHeader);
        writer.Write("WAVEfmt "u8);
        writer.Write(SoundFormat.Length * sizeof(int));
        foreach (var word in SoundFormat)
            writer.Write(word);
        writer.Write("data"u8);
        writer.Write((int)samples.Length);
        samples.WriteTo(file);
        return file.ToArray();
    }
}
