using static Builder.Sound.Oscillators;

namespace Builder.Sound.Recipes;

/// <summary>Cries of people and monsters. Most cries are quiet, because players hear them often.</summary>
static class Cries
{
    /// <summary>Loudness in LUFS: <c>Hurt</c> for cries of pain, <c>Last</c> for deaths and howls.</summary>
    const double Hurt = -21, Last = -19;

    /// <param name="Pitch">in hertz</param>
    /// <param name="Size">relative to that of a grown man</param>
    /// <param name="Rough">random differences between the pulses of the voice, 0 to 1</param>
    /// <param name="Breath">amount of breath noise in the voice; 0 for none</param>
    readonly record struct Throat(double Pitch, double Size, double Rough, double Breath);

    public static readonly (string Name, Func<Wave> Make)[] All =
    [
        .. Of("warrior", new(105, 1.08, 0.45, 0.5), 0.2), .. Of("assassin", new(135, 1, 0.3, 0.7), 0.17),
        .. Of("archer", new(245, 0.86, 0.2, 0.6), 0.18), .. Of("sorceress", new(275, 0.83, 0.15, 0.7), 0.2),
        .. Of("wolf", new(430, 0.75, 0.3, 0.3), 0.17), .. Of("boar", new(170, 0.8, 0.9, 0.8), 0.24),
        .. Of("goblin", new(290, 0.68, 0.6, 0.4), 0.18), .. Of("orc", new(72, 1.25, 0.8, 0.5), 0.28),
        .. Of("bat", new(1500, 0.33, 0.2, 0.3), 0.1), .. Of("dragon", new(48, 1.9, 1, 1.2), 0.6),
        .. Of("slime", seed => new Wave(0.5).Strew(seed, 6, 0, 0.2, random => FightSounds.Drop(random.Between(130, 300)), 1).Add(Air(seed, 0.25, _ => 700, time => Swell(time, 0.25, 0.2)), gain: 0.5)),
        .. Of("spider", seed => new Wave(0.4).Add(Air(seed, 0.25, time => 4200 - 4000 * time, time => Swell(time, 0.25, 0.15), 2.5)).Strew(seed, 7, 0, 0.2, random => InterfaceSounds.Tick(random.Seed(), random.Between(1500, 2600), 0.012), 0.8)),
        .. Of("bones", seed => new Wave(0.5).Strew(seed, 8, 0, 0.25, random => Ring(random.Between(480, 1100), 0.07, Wood), 0.8)),
        ("wolves_far_off", () => new Wave(4).Add(Howl(1)).Add(Howl(0.84), at: 1.5, gain: 0.5, side: 0.6).AddReverb(0.5, 0.5).FadeEnd(0.4).Level(Last)),
        .. Of("stone", seed => new Wave(0.6).Add(Rumble(seed, 0.4, 500, time => Fall(time, 0.3, 0.01)), gain: 1.4).Strew(seed, 9, 0, 0.3, random => InterfaceSounds.Tick(random.Seed(), random.Between(400, 1500), 0.04), 0.8)),
    ];

    /// <summary>Three variants of a cry of pain, and two of a cry of death.</summary>
    /// <param name="seconds">length of a cry of pain; a cry of death is 3.2 times as long</param>
    static IEnumerable<(string Name, Func<Wave> Make)> Of(string who, Throat throat, double seconds) =>
    [
        .. Of(who, seed => new Wave(seconds + 0.15).Add(Cry(seed, throat, seconds, from: 1.12, to: 0.8))),
        .. Enumerable.Range(1, 2).Select(take => ($"{who}_falls{take}", (Func<Wave>)(() => Death(seed: who[0] + take * 29, throat, seconds * 3.2)))),
    ];

    static Wave Death(int seed, Throat throat, double seconds) => Finish(new Wave(seconds + 0.3).Add(Cry(seed, throat, seconds, from: 1.3, to: 0.55)), Last);

    /// <summary>Three variants of a cry of pain. Their random seeds depend on the name's first letter.</summary>
    static IEnumerable<(string Name, Func<Wave> Make)> Of(string who, Func<int, Wave> hurt) =>
        Enumerable.Range(1, 3).Select(take => ($"{who}{take}", (Func<Wave>)(() => Finish(hurt(who[0] * 7 + take * 13), Hurt))));

    static Wave Finish(Wave wave, double loudness) => wave.AddReverb(volume: 0.12, roomSize: 0.15).FadeEnd(0.05).FromOnePlace().Level(loudness);

    /// <summary>The howl of a wolf, which rises and falls.</summary>
    /// <param name="height">factor by which the frequency is multiplied</param>
    static float[] Howl(double height)
    {
        double phase = 0;
        return Make(2.2, time =>
        {
            phase += height * (300 + 220 * Swell(time, length: 2.6, top: 0.35) + 5 * Math.Sin(time * 32)) / Wave.Rate;
            var tone = Math.Sin(phase * Math.Tau) + 0.35 * Math.Sin(phase * 2 * Math.Tau) + 0.15 * Math.Sin(phase * 3 * Math.Tau);
            return tone * Swell(time, 2.2, 0.3);
        });
    }

    /// <summary>A cry: pulses of the vocal cords, filtered by formants.</summary>
    /// <param name="from">pitch at the beginning, as a multiple of the throat's pitch</param>
    /// <param name="to">pitch at the end, as a multiple of the throat's pitch</param>
    static float[] Cry(int seed, Throat throat, double seconds, double from, double to)
    {
        var random = new SeededRandom(seed);
        var pitch = throat.Pitch * random.Between(0.9, 1.12);
        var open = random.Between(0.7, 1);
        double phase = 0, strength = 1;
        var chest = new Filter();
        var mouth = new Filter();
        var teeth = new Filter();
        return Make(seconds, time =>
        {
            var part = time / seconds;
            var wide = open * Swell(part, length: 1, top: 0.35);
            phase += pitch * (from + (to - from) * part) / Wave.Rate;
            if (phase >= 1)
            {
                phase -= 1;
                strength = 1 - throat.Rough * random.Next();
            }
            var pulse = phase < 0.45 ? Math.Sin(phase / 0.45 * Math.PI) * strength : 0;
            var sound = pulse - 0.3 + random.Noise() * throat.Breath * (0.12 + 0.3 * pulse + 0.25 * part);
            chest.Step(sound, frequency: (380 + 420 * wide) / throat.Size, sharpness: 5);
            mouth.Step(sound, (900 + 450 * wide) / throat.Size, 7);
            teeth.Step(sound, 2600 / throat.Size, 6);
            return (chest.Band + mouth.Band * 0.7 + teeth.Band * 0.35) * Swell(part, 1, 0.2);
        });
    }
}
