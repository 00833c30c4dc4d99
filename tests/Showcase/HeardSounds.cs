using System.Diagnostics;
using System.Globalization;
using Engine;

namespace Showcase;

/// <summary>Runs a script's frames in real time, so that it can be recorded, and lists each sound that starts: Unix time, name, gain and pan.</summary>
sealed class HeardSounds(string file) : IDisposable
{
    readonly StreamWriter _notes = new(file);
    readonly Dictionary<AudioSource, (AudioClip? Clip, int Starts)> _known = [];
    readonly Stopwatch _clock = new();
    double _played;

    public void Follow(float seconds)
    {
        foreach (var source in AudioSource.Playing)
        {
            if (!source.IsHeard || (_known.TryGetValue(source, out var known) && known == (source.Clip, source.Starts)))
                continue;
            _known[source] = (source.Clip, source.Starts);
            _notes.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{DateTimeOffset.UtcNow.ToUnixTimeMilliseconds() / 1000.0:0.00} {source.Clip!.Name,-28} {source.Gain:0.00} {source.Pan,5:0.00}"));
        }
        _clock.Start();
        _played += seconds;
        // Sleeps until the frame is due in real time. After a slow frame, the next ones sleep less.
        var early = _played - _clock.Elapsed.TotalSeconds;
        if (early > 0)
            Thread.Sleep(TimeSpan.FromSeconds(early));
    }

    public void Dispose() => _notes.Dispose();
}
