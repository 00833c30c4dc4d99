using static Builder.Sound.Voices;

namespace Builder.Sound.Recipes;

/// <summary>What weapons, magic and monsters sound like. Each begins with the blow itself, so that it fits the picture.</summary>
static class FightSounds
{
    public static readonly (string Name, Func<Wave> Make)[] All =
    [
        ("slash", () => new Wave(0.5).Add(Whoosh(1, 0.22, 1800, 6500)).Add(Ring(2100, 0.4, Steel), 0.06, 0.16).FadeEnd(0.1).Level()),
        ("blow", () => Thump(0.6, 150, 48).Add(Rumble(2, 0.25, 900, time => Fall(time, 0.22)), gain: 1.2).Add(Ring(620, 0.25, Steel), gain: 0.12).FadeEnd(0.1).Level()),
        ("pierce", () => new Wave(0.4).Add(Whoosh(3, 0.12, 2500, 7500), gain: 0.7).Add(InterfaceSounds.Tick(3, 1500, 0.05), 0.07, 1.4).Add(Glide(320, 110, 0.16, 0.03), 0.07, 0.5).Level()),
        ("hit1", () => Hit(11, 130)), ("hit2", () => Hit(12, 118)), ("hit3", () => Hit(13, 142)),
        ("critical", () => Thump(0.7, 190, 55).Add(Rumble(14, 0.3, 1800, time => Fall(time, 0.25)), gain: 1.3).Add(Ring(1480, 0.6, Steel), gain: 0.25).In(0.15, 0.2).FadeEnd(0.2).Level()),
        ("quake", () => Thump(1.4, 90, 32).Add(Rumble(4, 1.3, 170, time => Fall(time, 1.2, 0.02)), gain: 2.4)
            .Strew(5, 22, 0.05, 0.9, dice => InterfaceSounds.Tick((int)(dice.Next() * 1e4), dice.Between(300, 1400), 0.06), 0.6).FadeEnd(0.3).Level()),
        ("wind", () => new Wave(0.8).Add(Whoosh(6, 0.35, 700, 3200)).Add(Whoosh(7, 0.4, 900, 4200), 0.16, 0.8, 0.4).Add(Whoosh(8, 0.35, 600, 2600), 0.32, 0.7, -0.4).FadeEnd(0.1).Level()),
        ("fire", () => new Wave(1.2).Add(Rumble(9, 1.1, 700, time => Fall(time, 1, 0.03)), gain: 2).Add(Air(10, 0.7, time => 2600 - 2400 * time, time => Swell(time, 0.7, 0.15)), gain: 0.6)
            .Strew(11, 30, 0.05, 1, dice => InterfaceSounds.Tick((int)(dice.Next() * 1e4), dice.Between(1500, 5000), 0.012), 0.5).FadeEnd(0.3).Level()),
        ("ice", () => new Wave(1).Add(InterfaceSounds.Tick(15, 3800, 0.09), gain: 1.2).Strew(16, 16, 0, 0.35, dice => Ring(dice.Between(1500, 3600), 0.4, Glass), 0.32).In(0.25, 0.4).FadeEnd(0.2).Level()),
        ("lightning", Lightning),
        ("arcane", () => new Wave(1.2).Add(Shimmer(18, 1.1, 900, -0.6)).Add(Glide(520, 130, 0.5, 0.12), gain: 0.5).In(0.35, 0.6).FadeEnd(0.3).Level()),
        ("poison", () => new Wave(0.8).Strew(19, 13, 0, 0.55, dice => Drop(dice.Between(220, 620)), 0.7).Add(Air(20, 0.6, _ => 3200, time => Fall(time, 0.5, 0.02)), gain: 0.35).FadeEnd(0.1).Level()),
        ("light", () => Chord(1.6, 523.25, 659.26, 783.99, 1046.5).Add(Shimmer(21, 1.3, 1600, 0.35), gain: 0.5).In(0.4, 0.7).FadeEnd(0.5).Level()),
        ("shout", () => Thump(0.9, 120, 60).Add(Instruments.Horn(146.83, 0.5, 1, 1), gain: 0.7).Add(Instruments.Horn(220, 0.5, 1, 2), gain: 0.5).In(0.3, 0.5).FadeEnd(0.25).Level()),
        ("bite", () => new Wave(0.4).Add(InterfaceSounds.Tick(23, 1900, 0.03)).Add(InterfaceSounds.Tick(24, 1300, 0.04), 0.045, 1.2).Add(Rumble(25, 0.2, 600, time => Fall(time, 0.16)), 0.04, 1.2).Level()),
        ("smoke", () => new Wave(0.8).Add(Rumble(26, 0.7, 1100, time => Fall(time, 0.6, 0.015)), gain: 1.6).Add(Whoosh(27, 0.5, 600, 1500), gain: 0.4).FadeEnd(0.2).Level(0.9)),
        ("arrow", () => new Wave(0.5).Add(Instruments.Lute(130.8, 0.2, 1, 28), gain: 0.9).Add(Whoosh(29, 0.3, 3200, 6000), 0.02, 0.6).FadeEnd(0.2).Level()),
        ("cast", () => new Wave(0.8).Add(Whoosh(30, 0.5, 500, 3600)).Add(Shimmer(31, 0.6, 700, 0.8), gain: 0.45).In(0.2, 0.3).FadeEnd(0.2).Level()),
        ("teleport", () => new Wave(1.6).Add(Shimmer(32, 1.2, 500, 1.4)).Add(Air(33, 1.1, time => 500 + 4500 * time, time => Swell(time, 1.1, 0.8)), gain: 0.4).In(0.4, 0.7).FadeEnd(0.4).Level(0.9)),
        ("level_up", LevelUp),
    ];

    internal static float[] Whoosh(int seed, double seconds, double low, double high) =>
        Air(seed, seconds, time => low + (high - low) * Swell(time, seconds, 0.45), time => Swell(time, seconds, 0.45), 1.1);

    internal static float[] Drop(double frequency)
    {
        double phase = 0;
        return Make(0.09, time => Math.Sin((phase += frequency * (1 + time * 9) / Wave.Rate) * Math.Tau) * Fall(time, 0.08, 0.004));
    }

    /// <summary>Many glasses that rise or fall together.</summary>
    /// <param name="rise">in octaves a second</param>
    internal static float[] Shimmer(int seed, double seconds, double frequency, double rise)
    {
        var dice = new Dice(seed);
        var tones = Enumerable.Range(0, 9).Select(n => (Tone: frequency * (1 + n * 0.5) * dice.Between(0.985, 1.015), Sway: dice.Between(3, 9), Phase: dice.Next(), Gain: 1.0 / (1 + n * 0.4))).ToArray();
        double way = 0;
        return Make(seconds, time =>
        {
            way += Math.Pow(2, rise * time) / Wave.Rate;
            return tones.Sum(tone => Math.Sin((way * tone.Tone + tone.Phase) * Math.Tau) * tone.Gain * (0.55 + 0.45 * Math.Sin((time * tone.Sway + tone.Phase) * Math.Tau))) * Swell(time, seconds, 0.2) * 0.3;
        });
    }

    internal static Wave Chord(double seconds, params double[] tones)
    {
        var wave = new Wave(seconds);
        for (int i = 0; i < tones.Length; i++)
            wave.Add(Instruments.Pad(tones[i], seconds * 0.35, 0.3, i + 1), gain: 0.35, side: (i - (tones.Length - 1) / 2.0) * 0.3);
        return wave;
    }

    static Wave Thump(double seconds, double from, double to) => new Wave(seconds).Add(Glide(from, to, Math.Min(seconds, 0.5), 0.045), gain: 1.2);

    static Wave Hit(int seed, double frequency) =>
        Thump(0.35, frequency, 60).Add(Rumble(seed, 0.2, 1300, time => Fall(time, 0.14)), gain: 1.5).Add(InterfaceSounds.Tick(seed, 2200, 0.02), gain: 0.5).FadeEnd(0.05).Level(0.9);

    static Wave Lightning()
    {
        var dice = new Dice(17);
        double crack = 0;
        var torn = Air(17, 0.45, _ => 3600, time =>
        {
            if (dice.Next() < 0.004)
                crack = dice.Between(0.4, 1);
            crack *= 0.996;
            return crack * Fall(time, 0.5) * 2.2 + Fall(time, 0.06) * 1.4;
        }, 0.6);
        return new Wave(1.2).Add(torn).Add(Rumble(18, 1.1, 260, time => Fall(time, 1, 0.03)), 0.03, 2).In(0.2, 0.5).FadeEnd(0.3).Level();
    }

    static Wave LevelUp()
    {
        var wave = Chord(3, 293.66, 369.99, 440, 587.33);
        string[] notes = ["d4", "f#4", "a4", "d5", "f#5", "a5", "d6"];
        for (int i = 0; i < notes.Length; i++)
            wave.Add(Instruments.Harp(Music.Harmony.Frequency(Music.Harmony.Note(notes[i])), 1, 0.8, 40 + i), i * 0.07, 0.7, (i - 3) * 0.15);
        return wave.Add(Instruments.Horn(587.33, 0.9, 0.8, 1), 0.5, 0.3).Add(Instruments.Bell(1174.7, 1, 1, 1), 0.5, 0.25).In(0.4, 0.7).FadeEnd(0.8).Level();
    }
}
