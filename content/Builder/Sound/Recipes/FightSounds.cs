/*
 * Builds named recipes for combat sounds, each of which mixes a few layers such as a falling
 * thump, filtered noise, struck metal and a shimmer. The table holds only functions, so nothing is
 * computed until a caller invokes one. Takes then derives a seed and a pitch factor, runs the
 * recipe, and finishes the wave with a fade and a loudness. The helpers below the table return
 * either raw samples, which a recipe adds to a wave, or a wave to which more is added. Some of
 * them also serve the interface sounds and the cries.
 */
using static Builder.Sound.Oscillators;
using static Builder.Sound.Recipes.InterfaceSounds;

namespace Builder.Sound.Recipes;

/// <summary>The sounds of fights. Impacts must be close to a sound's start, in time with the animation.</summary>
static class FightSounds
{
    /// <summary>Loudness in LUFS. <c>Passing</c>: teleports, smoke and falling bodies.</summary>
    const double Skill = -15, Critical = -14, Blow = -18, Passing = -19;

    /// <summary>
    /// Names are numbered from 1, so "slash" with four takes yields slash1 to slash4. In the calls
    /// of Add, unnamed numbers after the samples are the start in seconds and then the gain. Layers
    /// that share a take's seed would draw the same noise, hence seed + 1 or seed + 2 for a second
    /// Whoosh. Centre frequencies that fall linearly depend on the layer's length: in "fire", 2200
    /// - 1900 * time ends at 870 Hz after 0.7 s, but would drop below zero after about 1.16 s.
    /// </summary>
    public static readonly (string Name, Func<Wave> Make)[] All =
    [
        .. Takes("slash", Skill, 4, (seed, tone) => new Wave(0.5).Add(Whoosh(seed, 0.24, 500 * tone, 2300 * tone)).Add(Whoosh(seed + 1, 0.16, 2500, 6000), 0.05, 0.12)
            .Add(Glide(260 * tone, 120, 0.2), 0.07, 0.45).Add(Ring(1450 * tone, 0.4, Steel), 0.08, 0.1)),
        .. Takes("blow", Skill, 3, (seed, tone) => Thump(0.6, 210 * tone, 70).Add(Rumble(seed, 0.25, 1500, time => Fall(time, 0.2)), gain: 1.2).Add(Ring(560 * tone, 0.25, Steel), gain: 0.16)),
        .. Takes("pierce", Skill, 3, (seed, tone) => new Wave(0.4).Add(Whoosh(seed, 0.12, 900 * tone, 3600 * tone), gain: 0.8).Add(Tick(seed, 1300 * tone, 0.05), 0.07, 1.5).Add(Glide(420 * tone, 150, 0.18, 0.03), 0.07, 0.6)),
        .. Takes("hit", Blow, 5, Hit),
        .. Takes("critical", Critical, 3, (seed, tone) => Thump(0.7, 230 * tone, 70).Add(Rumble(seed, 0.3, 1600, time => Fall(time, 0.22)), gain: 1.3).Add(Slap(seed, tone), gain: 2).Add(Ring(1180 * tone, 0.6, Steel), gain: 0.28).AddReverb(0.15, 0.2)),
        .. Takes("quake", Skill, 3, (seed, tone) => Thump(1.4, 170 * tone, 58).Add(Rumble(seed, 1.3, 420 * tone, time => Fall(time, 1.1, 0.02)), gain: 1.8)
            .Strew(seed, 24, 0.05, 0.9, random => Tick(random.Seed(), random.Between(300, 1600), 0.06), 0.7)),
        .. Takes("wind", Skill, 3, (seed, tone) => new Wave(0.8).Add(Whoosh(seed, 0.35, 260, 1500 * tone)).Add(Whoosh(seed + 1, 0.4, 340, 2000 * tone), 0.16, 0.8).Add(Whoosh(seed + 2, 0.35, 240, 1200 * tone), 0.32, 0.7)),
        .. Takes("fire", Skill, 3, (seed, tone) => new Wave(1.2).Add(Rumble(seed, 1.1, 800 * tone, time => Fall(time, 1, 0.03)), gain: 2).Add(Air(seed, 0.7, time => 2200 - 1900 * time, time => Swell(time, 0.7, 0.15)), gain: 0.5)
            .Strew(seed, 30, 0.05, 1, random => Tick(random.Seed(), random.Between(1200, 4000), 0.012), 0.5)),
        .. Takes("ice", Skill, 3, (seed, tone) => new Wave(1).Add(Tick(seed, 1900 * tone, 0.08), gain: 1.2).Add(Glide(300 * tone, 140, 0.2, 0.03), gain: 0.6)
            .Strew(seed, 14, 0, 0.35, random => Ring(random.Between(700, 1900) * tone, 0.4, Glass), 0.3).AddReverb(0.25, 0.4)),
        .. Takes("lightning", Skill, 3, Lightning),
        .. Takes("arcane", Skill, 3, (seed, tone) => new Wave(1.2).Add(Shimmer(seed, 1.1, 700 * tone, -0.6)).Add(Glide(520 * tone, 130, 0.5, 0.12), gain: 0.5).AddReverb(0.35, 0.6)),
        .. Takes("poison", Skill, 3, (seed, _) => new Wave(0.8).Strew(seed, 13, 0, 0.55, random => Drop(random.Between(220, 620)), 0.7).Add(Air(seed, 0.6, _ => 2200, time => Fall(time, 0.5, 0.02)), gain: 0.35)),
        .. Takes("light", Skill - 1, 2, (seed, _) => Chord(1.6, 587.33, 783.99, 880, 1174.66).Add(Shimmer(seed, 1.3, 1174, 0.35), gain: 0.4).AddReverb(0.4, 0.7)),
        .. Takes("shout", Skill, 3, (seed, tone) => Thump(0.9, 150 * tone, 70).Add(Instruments.Horn(146.83, 0.5, 1, 1), gain: 0.7).Add(Instruments.Horn(220, 0.5, 1, 2), gain: 0.5).Add(Rumble(seed, 0.5, 900, time => Fall(time, 0.4, 0.02)), gain: 0.6).AddReverb(0.3, 0.5)),
        .. Takes("bite", Skill - 2, 4, (seed, tone) => new Wave(0.4).Add(Tick(seed, 1900 * tone, 0.03)).Add(Tick(seed + 1, 1200 * tone, 0.04), 0.045, 1.2).Add(Rumble(seed, 0.25, 700 * tone, time => Fall(time, 0.2)), 0.03, 1.6)),
        .. Takes("smoke", Passing, 3, (seed, tone) => new Wave(0.8).Add(Rumble(seed, 0.7, 1100 * tone, time => Fall(time, 0.6, 0.015)), gain: 1.6).Add(Whoosh(seed, 0.5, 600, 1500), gain: 0.4)),
        .. Takes("arrow", Skill - 1, 3, (seed, tone) => new Wave(0.5).Add(Instruments.Lute(130.8 * tone, 0.2, 1, seed), gain: 0.9).Add(Whoosh(seed, 0.3, 1000, 3200 * tone), 0.02, 0.5)),
        .. Takes("cast", Skill - 1, 3, (seed, tone) => new Wave(0.8).Add(Whoosh(seed, 0.5, 260, 1700 * tone)).Add(Shimmer(seed, 0.6, 440, 0.8), gain: 0.5).AddReverb(0.2, 0.3)),
        .. Takes("teleport", Passing, 2, (seed, _) => new Wave(1.6).Add(Shimmer(seed, 1.2, 440, 1.2)).Add(Air(seed, 1.1, time => 400 + 2600 * time, time => Swell(time, 1.1, 0.8)), gain: 0.4).AddReverb(0.4, 0.7)),
        .. Takes("fall", Passing, 4, (seed, tone) => new Wave(0.9).Add(Rumble(seed, 0.3, 600 * tone, time => Fall(time, 0.25, 0.01)), 0.02, 1.2).Add(Glide(150 * tone, 70, 0.3), 0.16, 1).Add(Rumble(seed + 1, 0.35, 1400, time => Fall(time, 0.3)), 0.16, 1.1)),
        .. Takes("boon", -20, 2, (seed, _) => Chord(1, 440, 587.33, 880).Add(Shimmer(seed, 0.8, 880, 0.5), gain: 0.35).AddReverb(0.3, 0.5)),
        .. Takes("ailment", -20, 3, (seed, tone) => new Wave(0.8).Add(Shimmer(seed, 0.7, 330 * tone, -1)).Add(Glide(260 * tone, 110, 0.5, 0.2), gain: 0.7).Add(Rumble(seed, 0.5, 700, time => Fall(time, 0.4, 0.03)), gain: 0.7).AddReverb(0.25, 0.4)),
    ];

    /// <summary>Several variants of a sound, each with its own seed and pitch.</summary>
    /// <param name="make">gets the seed, and a factor around 1 for the frequencies</param>
    static IEnumerable<(string Name, Func<Wave> Make)> Takes(string name, double loudness, int count, Func<int, double, Wave> make) =>
        Enumerable.Range(0, count).Select(take => ($"{name}{take + 1}", (Func<Wave>)(() =>
        {
            // Needs a name of at least two characters. Names with the same first two letters, such
            // as "arcane" and "arrow", get the same seeds, and renaming a sound can change its
            // random details. The step of 17 is not a multiple of 3, which matters to Hit: the
            // seeds of "hit" start at 104 * 31 + 105 = 3329, so its five takes leave the
            // remainders 2, 1, 0, 2, 1 and all three materials occur.
            var seed = name[0] * 31 + name[1] + take * 17;
            // Spreads the takes evenly around 1 in steps of 7 percent: three takes get 0.93, 1 and
            // 1.07, two get 0.965 and 1.035. Dividing by 2.0 rather than 2 keeps even counts
            // centred.
            var tone = 1 + (take - (count - 1) / 2.0) * 0.07;
            // Level comes last, so that no later step changes the loudness it has set. Any reverb
            // was already added by the recipe, so the fade covers its tail too.
            return make(seed, tone).FadeEnd(0.1).FromOnePlace().Level(loudness);
        })));

    /// <summary>The sound of an object that moves fast through air.</summary>
    internal static float[] Whoosh(int seed, double seconds, double low, double high) =>
        Air(seed, seconds, time => low + (high - low) * Swell(time, seconds, top: 0.45), time => Swell(time, seconds, 0.45), sharpness: 1.1);

    /// <summary>A bubble or drop, whose tone rises.</summary>
    internal static float[] Drop(double frequency)
    {
        // Counted in cycles and carried from sample to sample, which works because Make calls the
        // function once per sample in order of time.
        double phase = 0;
        return Make(0.09, time =>
        {
            // Adding up the current frequency keeps the glide exact; multiplying it by the time
            // instead would make the pitch rise twice as fast. At the end, after 0.09 s, the
            // factor is 1.81, so a drop of 300 Hz ends near 543 Hz.
            phase += frequency * (1 + time * 9) / Wave.Rate;
            return Math.Sin(phase * Math.Tau) * Fall(time, decay: 0.08, attack: 0.004);
        });
    }

    /// <summary>A glittering sound of nine tones, whose volumes rise and fall at different speeds.</summary>
    /// <param name="rise">octaves per second by which the tones rise</param>
    internal static float[] Shimmer(int seed, double seconds, double frequency, double rise)
    {
        var random = new SeededRandom(seed);
        // ToArray is essential: the tones are read again for each sample, and a lazy query would
        // draw new random values each time. The base frequencies are 1, 1.5, 2 and so on up to 5
        // times the given one, each detuned by up to 1.5 percent so that the tones don't blend
        // into one steady chord.
        var tones = Enumerable.Range(0, 9).Select(n => (
            Frequency: frequency * (1 + n * 0.5) * random.Between(0.985, 1.015),
            Sway: random.Between(3, 9),
            Phase: random.Next(),
            Gain: 1.0 / (1 + n * 0.6))).ToArray();
        // Playback position of the tones in seconds. It advances faster as their pitch rises.
        double progress = 0;
        return Make(seconds, time =>
        {
            // One position for all tones keeps their intervals constant while the pitch moves.
            // With a rise of -0.6, the pitch after 1.1 s is 2^-0.66, about 0.63 of the initial
            // one; with 0, the position equals the time.
            progress += Math.Pow(2, rise * time) / Wave.Rate;
            var sum = tones.Sum(tone =>
            {
                // Swings between 0.1 and 1, so no tone vanishes entirely. It uses the plain time,
                // so the glitter keeps its speed when the pitch rises.
                var sway = 0.55 + 0.45 * Math.Sin((time * tone.Sway + tone.Phase) * Math.Tau);
                return Math.Sin((progress * tone.Frequency + tone.Phase) * Math.Tau) * tone.Gain * sway;
            });
            // The nine gains add up to about 3.56, so the factor 0.3 limits the sum to about 1.07
            // even if all tones peak together.
            return sum * Swell(time, seconds, top: 0.2) * 0.3;
        });
    }

    /// <summary>
    /// Starts all notes at once and spreads them evenly across the stereo field: four notes get the
    /// sides -0.45, -0.15, 0.15 and 0.45. Each pad is given 0.35 of the wave's length, such as 0.56
    /// s of 1.6 s. The result has no reverb, fade or set loudness; callers add these.
    /// </summary>
    internal static Wave Chord(double seconds, params double[] frequencies)
    {
        var wave = new Wave(seconds);
        for (var i = 0; i < frequencies.Length; i++)
            wave.Add(Instruments.Pad(frequencies[i], seconds * 0.35, strength: 0.3, seed: i + 1), gain: 0.35, side: (i - (frequencies.Length - 1) / 2.0) * 0.3);
        return wave;
    }

    /// <summary>
    /// The base of heavy impacts. The glide lasts at most half a second even in a longer wave, such
    /// as the 1.4 s of "quake", whose remaining time is for the layers that callers add.
    /// </summary>
    static Wave Thump(double seconds, double from, double to) => new Wave(seconds).Add(Glide(from, to, Math.Min(seconds, 0.5), timeConstant: 0.045), gain: 1.2);

    /// <summary>A hit on mail, wood or leather, with enough high frequencies for small loudspeakers.</summary>
    static Wave Hit(int seed, double tone)
    {
        var wave = Thump(seconds: 0.35, from: 190 * tone, to: 85).Add(Rumble(seed, seconds: 0.18, frequency: 1600 * tone, time => Fall(time, decay: 0.12)), gain: 1.2)
            .Add(Slap(seed, tone), gain: 1.6);
        // The seed selects what is hit: mail, wood or leather.
        return (seed % 3) switch
        {
            0 => wave.Add(Ring(frequency: 980 * tone, seconds: 0.2, Steel), gain: 0.3),
            1 => wave.Add(Ring(420 * tone, 0.12, Wood), gain: 0.7),
            _ => wave.Add(Tick(seed + 1, frequency: 1100, seconds: 0.05), at: 0.025, gain: 1.1),
        };
    }

    /// <summary>
    /// The offset of 5 gives it other noise than the Rumble that its callers make from the same
    /// seed. Low sharpness keeps the band wide, and the attack of one millisecond puts the impact
    /// at the very start.
    /// </summary>
    static float[] Slap(int seed, double tone) => Air(seed + 5, seconds: 0.16, _ => 2400 * tone, time => Fall(time, decay: 0.12, attack: 0.001), sharpness: 0.6);

    /// <summary>
    /// Mixes torn, crackling noise with a low thunder that starts 0.03 s later and outlasts it.
    /// </summary>
    static Wave Lightning(int seed, double tone)
    {
        var random = new SeededRandom(seed);
        // Level of the current crack, kept between samples. A new crack replaces it rather than
        // adding to it, so it never exceeds 1.
        double crack = 0;
        var torn = Air(seed, seconds: 0.45, _ => 2600 * tone, time =>
        {
            // Ninety short cracks per second on average.
            if (random.Next() < 90.0 / Wave.Rate)
                crack = random.Between(0.4, 1);
            // Leaves about a third after 1/88 s, or 11 ms, which is also the average gap between
            // cracks, so they stay distinct yet often overlap.
            crack *= 1 - 88.0 / Wave.Rate;
            // The second term is a short burst that doesn't depend on chance, so the sound has a
            // strong start even if no crack falls there.
            return crack * Fall(time, decay: 0.5) * 2.2 + Fall(time, 0.06) * 1.4;
        }, sharpness: 0.6);
        return new Wave(seconds: 1.2).Add(torn).Add(Rumble(seed + 1, seconds: 1.1, frequency: 420, time => Fall(time, 1, 0.03)), at: 0.03, gain: 2).AddReverb(volume: 0.2, roomSize: 0.5);
    }
}
