using static Builder.Sound.Instruments;

namespace Builder.Sound.Music;

/// <summary>A looping piece of music, written as text.</summary>
/// <param name="chords">bars, such as "F | Dm C"; the chords of a bar are equally long</param>
/// <param name="dynamics">volume at each bar's start, 1 (very quiet) to 9; the last digit repeats</param>
sealed class Piece(double beatsPerMinute, int beatsPerBar, string chords, string dynamics = "5")
{
    /// <summary>A chord with its start and length in beats, and the notes of its voices.</summary>
    sealed record PlayedChord(double Beat, double Beats, Harmony.Chord Chord, int[] Voices);

    /// <summary>Random variation of notes: maximum delay in seconds, and maximum change of volume as a fraction.</summary>
    const double Late = 0.012, Uneven = 0.14;

    /// <summary>Decibels between two neighbouring digits of the piece's dynamics, such as 4 and 5.</summary>
    const double DecibelsEach = 1.6;

    /// <summary>Number of different renderings of the same note. The piece reuses them, which saves build time.</summary>
    const int Takes = 3;

    readonly SeededRandom _random = new(chords.Length);
    readonly string _dynamics = dynamics.Replace(" ", "");
    readonly Dictionary<(Instrument, double Frequency, double Seconds, int Strength, int Take), float[]> _notes = [];

    /// <summary>The names of each bar's chords.</summary>
    readonly string[][] _bars = [.. chords.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
        .Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
    readonly List<PlayedChord> _chords = [];

    /// <summary>Length of a beat in seconds.</summary>
    double Beat => 60 / beatsPerMinute;
    public int Bars => _bars.Length;
    public Wave Wave { get; private set; } = null!;

    /// <summary>Reads the chords. Call it before all other methods.</summary>
    public Piece Begin()
    {
        Wave = new Wave(seconds: _bars.Length * beatsPerBar * Beat, loops: true);
        int[]? voices = null;
        for (var bar = 0; bar < _bars.Length; bar++)
        {
            var beats = (double)beatsPerBar / _bars[bar].Length;
            for (var i = 0; i < _bars[bar].Length; i++)
            {
                var chord = Harmony.Read(_bars[bar][i]);
                voices = Harmony.Lead(chord, voices);
                _chords.Add(new(bar * beatsPerBar + i * beats, beats, chord, voices));
            }
        }
        return this;
    }

    void Play(Instrument instrument, int note, double beat, double beats, double gain, double side) =>
        Play(instrument, Harmony.Frequency(note), beat, beats, gain, side);

    void Play(Instrument instrument, double frequency, double beat, double beats, double gain, double side)
    {
        var level = LevelAt(beat);
        var loud = gain * (1 + _random.Between(-Uneven, Uneven)) * Math.Pow(10, level * DecibelsEach / 20);
        // Notes in loud bars are also played harder, which makes them brighter.
        var strength = (int)Math.Round(6 + level + _random.Between(-1, 1));
        var take = (int)(_random.Next() * Takes);
        var note = (instrument, frequency, beats * Beat, strength, take);
        if (!_notes.TryGetValue(note, out var sound))
        {
            sound = instrument(frequency, beats * Beat, Math.Clamp(strength / 10.0, 0, 1), seed: take + (int)frequency * Takes);
            _notes.Add(note, sound);
        }
        Wave.Add(sound, at: beat * Beat + _random.Next() * Late, loud, side);
    }

    /// <summary>Returns the volume at a beat, in steps of <see cref="DecibelsEach"/>: -4 (very quiet) to 4 (very loud).</summary>
    double LevelAt(double beat)
    {
        var bar = beat / beatsPerBar;
        var from = Digit((int)bar);
        var to = Digit((int)bar + 1);
        return from + (to - from) * (bar % 1) - 5;

        int Digit(int bar) => _dynamics[Math.Min(bar % Bars, _dynamics.Length - 1)] - '0';
    }

    /// <summary>Sustains the four voices of each chord, spread in stereo from left to right.</summary>
    /// <param name="from">first bar</param>
    /// <param name="to">the bar after the last one</param>
    public Piece Hold(Instrument instrument, double gain, int from = 0, int to = int.MaxValue)
    {
        foreach (var (beat, beats, _, voices) in ChordsIn(from, to))
        {
            for (var i = 0; i < voices.Length; i++)
                Play(instrument, voices[i], beat, beats, gain, (i - 1.5) * 0.45);
        }
        return this;
    }

    /// <summary>Repeats a pattern of chord notes in each bar.</summary>
    /// <param name="chordTones">"0" to "3": the chord's notes; "4" to "7": an octave higher; "b": the bass; ".": a rest</param>
    /// <param name="beatsEach">length of each character of the pattern, in beats</param>
    public Piece Figure(Instrument instrument, string chordTones, double beatsEach, double gain, double side = 0, int octave = 0, int from = 0, int to = int.MaxValue)
    {
        foreach (var (beat, beats, chord, voices) in ChordsIn(from, to))
        {
            var steps = (int)Math.Round(beats / beatsEach);
            var first = (int)Math.Round(beat % beatsPerBar / beatsEach);
            for (var i = 0; i < steps; i++)
            {
                var sign = chordTones[(first + i) % chordTones.Length];
                if (sign == '.')
                    continue;
                var voice = sign - '0';
                var note = sign == 'b' ? chord.Bass : voices[voice % 4] + voice / 4 * 12;
                var accent = i == 0 ? 1.15 : 1;
                Play(instrument, note + octave * 12, beat + i * beatsEach, beatsEach * 1.5, gain * accent, side);
            }
        }
        return this;
    }

    /// <summary>Plays the bass note of each chord at every "x" of a rhythm, such as "x..x".</summary>
    /// <param name="beatsEach">length of each character of the rhythm, in beats; 0 for the length of the chord</param>
    public Piece Bass(Instrument instrument, double gain, string rhythm = "x", double beatsEach = 0, int from = 0, int to = int.MaxValue)
    {
        foreach (var (beat, beats, chord, _) in ChordsIn(from, to))
        {
            var each = beatsEach == 0 ? beats : beatsEach;
            for (var i = 0; i * each < beats - 0.01; i++)
            {
                if (rhythm[i % rhythm.Length] == 'x')
                    Play(instrument, chord.Bass, beat + i * each, each * 0.95, gain, side: 0);
            }
        }
        return this;
    }

    /// <summary>Plays a melody that starts with the given bar.</summary>
    /// <param name="melody">such as "f5:1.5 a4 -:2": notes with their length in beats (default 1); "-" is a rest</param>
    /// <exception cref="InvalidOperationException">A long note clashes with its chord, or the melody does not fill its last bar.</exception>
    public Piece Sing(Instrument instrument, int bar, string melody, double gain, double side = 0, int octave = 0)
    {
        double beat = bar * beatsPerBar;
        foreach (var sign in melody.Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = sign.Split(':');
            var beats = parts.Length > 1 ? double.Parse(parts[1], System.Globalization.CultureInfo.InvariantCulture) : 1;
            if (parts[0] != "-")
            {
                var note = Harmony.Note(parts[0]) + octave * 12;
                if (beats >= 2 && RubsAt(beat, note) is { } chord)
                    throw new InvalidOperationException($"{parts[0]} rubs against the chord of bar {chord.Beat / beatsPerBar}: {melody}");
                Play(instrument, note, beat, beats * 0.96, gain, side);
            }
            beat += beats;
        }
        if (Math.Abs(beat % beatsPerBar) > 0.01)
            throw new InvalidOperationException($"The melody ends within a bar: {melody}");
        return this;
    }

    /// <summary>Returns the chord at a beat if the note clashes with it, otherwise null.</summary>
    PlayedChord? RubsAt(double beat, int note)
    {
        var chord = _chords.Last(chord => chord.Beat <= beat + 0.01);
        return !chord.Chord.Tones.Contains(note % 12) && chord.Chord.Tones.Contains((note + 11) % 12) ? chord : null;
    }

    /// <summary>Plays a drum at each "x" of the rhythm, and half as loudly at each "o".</summary>
    public Piece Beats(Instrument instrument, double frequency, string rhythm, double beatsEach, double gain, double side = 0, int from = 0, int to = int.MaxValue)
    {
        double first = from * beatsPerBar;
        double last = Math.Min(to, Bars) * beatsPerBar;
        for (var i = 0; first + i * beatsEach < last - 0.01; i++)
        {
            var sign = rhythm[i % rhythm.Length];
            if (sign != '.')
                Play(instrument, frequency, first + i * beatsEach, beatsEach, gain * (sign == 'x' ? 1 : 0.5), side);
        }
        return this;
    }

    IEnumerable<PlayedChord> ChordsIn(int from, int to) =>
        _chords.Where(chord => chord.Beat >= from * beatsPerBar && chord.Beat < (double)to * beatsPerBar);
}
