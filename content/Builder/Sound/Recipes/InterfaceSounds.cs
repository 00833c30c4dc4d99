/*
 * Builds one fixed recipe for each named event of the interface, mostly from plucked harp notes,
 * wooden knocks and bands of noise. The table holds functions, so a wave is computed only when its
 * entry is invoked, and constant seeds make the recipes repeatable. Short recipes stand in the
 * table itself, longer ones in methods of their own. Unlike the fight sounds, they have no common
 * last step: each recipe adds its own reverb and fade where it uses them, and ends by setting its
 * loudness.
 */
using static Builder.Sound.Oscillators;

namespace Builder.Sound.Recipes;

/// <summary>The sounds of the interface. Their notes are D, E, G and A, which fit all music.</summary>
static class InterfaceSounds
{
    /// <summary>Loudness in LUFS.</summary>
    const double Click = -24, Usual = -22, News = -20, Triumph = -17;

    /// <summary>
    /// A new entry must call Level itself, after reverb and fade, as nothing else does so. Check
    /// the noise sweeps when you change a length: in "close" the centre falls from 2200 to 880 Hz
    /// in 0.22 s, and the same slope would pass zero after about 0.37 s.
    /// </summary>
    public static readonly (string Name, Func<Wave> Make)[] All =
    [
        ("click", () => new Wave(0.15).Add(Ring(880, 0.08, Wood), gain: 0.7).Add(Tick(1, 2300, 0.015), gain: 0.7).Level(Click)),
        ("open", () => Strings(0.6, "d5:0 a5:0.07").Add(Air(2, 0.3, time => 900 + 5000 * time, time => Swell(time, 0.3, 0.4)), gain: 0.2).AddReverb(0.2, 0.2).FadeEnd(0.1).Level(Usual)),
        ("close", () => Strings(0.4, "a5:0 d5:0.06").Add(Air(3, 0.22, time => 2200 - 6000 * time, time => Swell(time, 0.22, 0.3)), gain: 0.15).FadeEnd(0.1).Level(Usual - 1)),
        ("popup", () => Strings(0.4, "e5:0 a5:0.03").AddReverb(0.15, 0.1).FadeEnd(0.1).Level(Usual)),
        ("confirm", () => Strings(0.7, "d5:0 g5:0.06 a5:0.12").AddReverb(0.22, 0.3).FadeEnd(0.2).Level(Usual)),
        ("cancel", () => Strings(0.4, "a4:0 e4:0.07").FadeEnd(0.15).Level(Usual)),
        ("error", () => new Wave(0.5).Add(Ring(196, 0.22, Wood)).Add(Ring(164.81, 0.25, Wood), 0.13).Add(Tick(4, 900, 0.03), gain: 0.5).Add(Tick(5, 800, 0.03), 0.13, 0.5).Level(Usual)),
        ("coin", () => new Wave(0.7).Strew(6, 5, 0, 0.22, random => Ring(random.Between(1700, 2600), 0.35, Steel)).AddReverb(0.15, 0.2).FadeEnd(0.1).Level(Usual)),
        ("reward", () => Strings(1.6, "d5:0 g5:0.08 a5:0.16 d6:0.24 g6:0.32").Add(Instruments.Bell(Frequency("d6"), 1, 1, 1), 0.34, 0.25).AddReverb(0.35, 0.5).FadeEnd(0.5).Level(News)),
        ("gather", () => new Wave(0.8).Strew(7, 14, 0, 0.3, random => Tick(random.Seed(), random.Between(1200, 3600), 0.05), 0.6).Add(Pluck("g5"), 0.32, 0.7).Add(Pluck("d6"), 0.38, 0.5).AddReverb(0.2, 0.3).FadeEnd(0.2).Level(Usual)),
        ("loot", () => new Wave(0.7).Add(Tick(12, 900, 0.05), gain: 0.6).Add(Pluck("d5"), 0.03, 0.5).Add(Pluck("g5"), 0.09, 0.5).AddReverb(0.2, 0.3).FadeEnd(0.2).FromOnePlace().Level(Usual)),
        ("experience", () => new Wave(0.9).Add(FightSounds.Shimmer(13, 0.7, 587.33, 0.4)).Add(Pluck("a5"), 0.1, 0.5).AddReverb(0.3, 0.4).FadeEnd(0.3).Level(Usual)),
        ("status", () => Strings(1.2, "a4:0 d5:0.05 e5:0.10 a5:0.15 e6:0.22").Add(Air(8, 0.8, time => 1500 + 4500 * time, time => Swell(time, 0.8, 0.6)), gain: 0.14).AddReverb(0.3, 0.5).FadeEnd(0.4).Level(News)),
        ("level_up", LevelUp),
        ("defeat", Defeat),
        ("arrival", Arrival),
        ("suspense", Suspense),
        ("shatter", () => new Wave(0.9).Add(Tick(9, 2400, 0.12)).Add(Ring(293.66, 0.3, Wood), gain: 0.6)
            .Strew(10, 16, 0.01, 0.45, random => Ring(random.Between(900, 1500), 0.3, Glass), 0.35).AddReverb(0.2, 0.3).FadeEnd(0.3).Level(News)),
    ];

    /// <summary>
    /// A run of seven harp notes over a sustained chord, crowned by a horn and a bell.
    /// </summary>
    static Wave LevelUp()
    {
        var wave = FightSounds.Chord(seconds: 3, 293.66, 440, 587.33, 659.26);
        string[] notes = ["d4", "g4", "a4", "d5", "g5", "a5", "d6"];
        // The notes start 0.07 s apart, the last at 0.42 s, and move from side -0.45 to 0.45. The
        // 3 is the index of the middle note, so it must change with the number of notes.
        for (var i = 0; i < notes.Length; i++)
            wave.Add(Instruments.Harp(Frequency(notes[i]), seconds: 1, strength: 0.8, seed: 40 + i), at: i * 0.07, gain: 0.7, side: (i - 3) * 0.15);
        // Both enter at 0.5 s, just after the last harp note has started, an octave apart on D.
        return wave.Add(Instruments.Horn(frequency: 587.33, seconds: 0.9, strength: 0.8, seed: 1), 0.5, 0.3)
            .Add(Instruments.Bell(frequency: 1174.7, seconds: 1, strength: 1, seed: 1), 0.5, 0.25).AddReverb(volume: 0.4, roomSize: 0.7).FadeEnd(0.8).Level(Triumph);
    }

    /// <summary>The player's character dies: a cello plays falling notes, with a bell.</summary>
    static Wave Defeat()
    {
        var wave = new Wave(seconds: 4);
        // Each note is held longer than the one before: 0.6, 1.15 and 1.7 s. They end at 0.6, 1.7
        // and 2.8 s, so each overlaps the next and the lowest one lingers.
        foreach (var (note, at) in new[] { ("a3", 0.0), ("g3", 0.55), ("e3", 1.1) })
            wave.Add(Instruments.Cello(Frequency(note), seconds: 0.6 + at, strength: 0.5, seed: note[0]), at, gain: 0.6);
        // The singers enter at 1.1 s together with the last cello note, an octave above it. The
        // fade covers the final 1.2 s, from 2.8 s, when that cello note ends.
        return wave.Add(Instruments.Bell(Frequency("e4"), seconds: 1, strength: 0.5, seed: 1), 0, 0.4)
            .Add(Instruments.Singers(Frequency("e4"), seconds: 1.4, strength: 0.4, seed: 3), 1.1, 0.3).AddReverb(volume: 0.45, roomSize: 0.9).FadeEnd(1.2).Level(Triumph);
    }

    /// <summary>A heartbeat that gets faster, under rising noise.</summary>
    static Wave Suspense()
    {
        // The noise climbs from 500 to 4250 Hz and is loudest at 2.25 s, shortly before the end.
        var wave = new Wave(seconds: 2.5).Add(Air(seed: 11, seconds: 2.5, time => 500 + 1500 * time, time => Swell(time, length: 2.5, top: 0.9)), gain: 0.2);
        // The gaps shrink from 0.62 to 0.54, 0.46 and 0.4 s, while the second, weaker stroke stays
        // 0.16 s behind the first. The last stroke starts at 2.18 s and rings for 0.25 s, so it
        // just fits into the 2.5 s.
        foreach (var beat in new[] { 0, 0.62, 1.16, 1.62, 2.02 })
            wave.Add(Ring(frequency: 110, seconds: 0.25, Wood), beat).Add(Ring(98, 0.25, Wood), at: beat + 0.16, gain: 0.7)
                .Add(Tick(seed: 11, frequency: 330, seconds: 0.08), beat, 1.2).Add(Tick(12, 290, 0.08), beat + 0.16, 0.8);
        return wave.FadeEnd(0.1).Level(News);
    }

    /// <summary>The player enters the lobby: a slow chord with a few notes of a harp.</summary>
    static Wave Arrival()
    {
        var wave = new Wave(seconds: 5);
        // The lowest note stays in the middle and the others are spread to both sides.
        foreach (var (note, side) in new[] { ("d3", 0.0), ("a3", -0.5), ("d4", 0.4), ("e4", -0.2), ("a4", 0.6) })
            wave.Add(Instruments.Pad(Frequency(note), seconds: 2.6, strength: 0.4, seed: note[0]), gain: 0.3, side: side);
        // The harp notes get higher and quieter and alternate between the sides. The fade starts
        // at 3.5 s, well after the last of them.
        return wave.Add(Pluck("a5"), at: 0.7, gain: 0.4, side: 0.4).Add(Pluck("d6"), 1.1, 0.35, -0.4).Add(Pluck("e6"), 1.6, 0.3, 0.2).AddReverb(volume: 0.5, roomSize: 0.8).FadeEnd(1.5).Level(News);
    }

    /// <summary>A short, dry knock.</summary>
    internal static float[] Tick(int seed, double frequency, double seconds) => Air(seed, seconds * 2, _ => frequency, time => Fall(time, seconds, attack: 0.0008), sharpness: 2);

    static double Frequency(string note) => Music.Harmony.Frequency(Music.Harmony.Note(note));

    /// <summary>
    /// The seed comes from the letter and the octave, so a note sounds the same wherever it is
    /// used: "d5" gives 100 * 31 + 53 = 3153. The name must not be empty.
    /// </summary>
    static float[] Pluck(string note) => Instruments.Harp(Frequency(note), seconds: 1, strength: 0.6, seed: note[0] * 31 + note[^1]);

    /// <param name="notes">notes with their start in seconds, such as "d5:0 a5:0.07"</param>
    static Wave Strings(double seconds, string notes)
    {
        var wave = new Wave(seconds);
        // Exactly one space must separate the entries, and each needs a colon, or the index 1
        // fails. The invariant culture matters: where a point separates thousands, "0.07" could be
        // read as 7 seconds.
        foreach (var (note, start) in notes.Split(' ').Select(note => (note.Split(':')[0], note.Split(':')[1])))
            wave.Add(Pluck(note), at: double.Parse(start, System.Globalization.CultureInfo.InvariantCulture), gain: 0.6);
        return wave;
    }
}
