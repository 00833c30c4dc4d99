namespace Builder.Sound.Music;

/// <summary>Reads notes and chords, and distributes each chord to four voices. Notes are MIDI numbers.</summary>
static class Harmony
{
    const int Octave = 12, LowC = 36;

    /// <summary>Range of the four voices, as MIDI note numbers.</summary>
    const int Lowest = 53, Highest = 76;

    /// <summary>Suffixes of chords, and their notes in semitones above the root.</summary>
    static readonly (string Name, int[] Steps)[] Kinds =
    [
        ("maj7", [0, 4, 7, 11]), ("add9", [0, 4, 7, 14]), ("m7", [0, 3, 7, 10]), ("m9", [0, 3, 10, 14]), ("sus2", [0, 2, 7]), ("sus4", [0, 5, 7]),
        ("7", [0, 4, 7, 10]), ("6", [0, 4, 7, 9]), ("m", [0, 3, 7]), ("", [0, 4, 7]),
    ];

    /// <param name="Bass">MIDI number of the lowest note, in the octave above <see cref="LowC"/></param>
    /// <param name="Tones">notes of the chord, in semitones above C, 0 to 11</param>
    public sealed record Chord(int Bass, int[] Tones);

    /// <summary>Returns the frequency of a MIDI note in hertz.</summary>
    public static double Frequency(int note) => 440 * Math.Pow(2, (note - 69) / 12.0);

    /// <summary>Returns the MIDI number of a note with its octave, such as "f#5" or "bb4".</summary>
    public static int Note(string name) => Step(name, out var length) + Octave * (name[length] - '0' + 1);

    /// <summary>Reads a chord, such as "Dm7" or "C/E".</summary>
    public static Chord Read(string name)
    {
        var parts = name.Split('/');
        var root = Step(parts[0], out var length);
        var suffix = parts[0][length..];
        var steps = Kinds.First(kind => kind.Name == suffix).Steps;
        var bass = parts.Length > 1 ? Step(parts[1], out _) : root;
        return new Chord(LowC + Wrap(bass), [.. steps.Select(step => Wrap(root + step)).Distinct()]);
    }

    /// <summary>Returns four notes for a chord, close to those of the previous one.</summary>
    /// <param name="before">the voices of the previous chord; null for the first one</param>
    public static int[] Lead(Chord chord, int[]? before)
    {
        // The first chord stays close to these notes in the middle of the range.
        before ??= [57, 62, 65, 69];
        int[] best = [];
        var least = double.MaxValue;
        for (var low = Lowest; low < Lowest + Octave; low++)
        {
            if (!chord.Tones.Contains(Wrap(low)))
                continue;
            var voices = new List<int> { low };
            for (var note = low + 1; note <= Highest && voices.Count < 4; note++)
            {
                // Low notes close together would sound muddy.
                var leastGap = note < 60 ? 3 : 2;
                if (chord.Tones.Contains(Wrap(note)) && note - voices[^1] >= leastGap)
                    voices.Add(note);
            }
            if (voices.Count < 4)
                continue;
            var movement = voices.Zip(before, (to, from) => Math.Pow(to - from, 2)).Sum();
            var missing = chord.Tones.Count(tone => !voices.Exists(voice => Wrap(voice) == tone));
            var cost = movement + missing * 12;
            if (cost < least)
            {
                least = cost;
                best = [.. voices];
            }
        }
        return best;
    }

    /// <summary>Returns a note's semitones above C: -1 for "cb", 12 for "b#".</summary>
    /// <param name="length">length of the note's name, including a "#" or "b"</param>
    static int Step(string name, out int length)
    {
        var step = char.ToLowerInvariant(name[0]) switch { 'c' => 0, 'd' => 2, 'e' => 4, 'f' => 5, 'g' => 7, 'a' => 9, _ => 11 };
        var sign = name.Length > 1 ? name[1] : ' ';
        length = sign is '#' or 'b' ? 2 : 1;
        return sign switch { '#' => step + 1, 'b' => step - 1, _ => step };
    }

    /// <summary>Returns a note's pitch class: 0 for C to 11 for B.</summary>
    static int Wrap(int note) => (note % Octave + Octave) % Octave;
}
