using static Builder.Sound.Oscillators;

namespace Builder.Sound.Recipes;

/// <summary>The ambient sounds of places, such as wind, fire and birds.</summary>
static class PlaceSounds
{
    const double WindSeconds = 16, FireSeconds = 12, DuskSeconds = 20;

    /// <summary>Loudness of the sound files in LUFS. How loud the game plays them is set in content/effects/moods.</summary>
    const double Ambience = -20;

    public static readonly (string Name, Func<Wave> Make)[] All =
    [
        ("wind", () => Wind(1, WindSeconds, 1).Level(Ambience)),
        ("fire", () => new Wave(FireSeconds, loops: true).Add(LoopNoise(2, FireSeconds, time => 260 + 60 * Sine(time, FireSeconds, 5), time => 0.8 + 0.2 * Sine(time, FireSeconds, 7), 0.6))
            .Strew(3, 130, 0, FireSeconds, random => InterfaceSounds.Tick(random.Seed(), random.Between(900, 4500), random.Between(0.004, 0.02)), 0.9).Level(Ambience)),
        ("dusk", Dusk),
        .. Calls("finch", 3000, 7, 0.6), .. Calls("thrush", 1900, 5, -0.6),
        .. Enumerable.Range(1, 4).Select(take => ($"drip{take}", (Func<Wave>)(() => Drip(take)))),
    ];

    /// <summary>Three takes of a bird's song.</summary>
    static IEnumerable<(string Name, Func<Wave> Make)> Calls(string bird, double frequency, int maxCalls, double side) =>
        Enumerable.Range(1, 3).Select(take => ($"{bird}{take}", (Func<Wave>)(() =>
            new Wave(seconds: 2).Add(Song(new SeededRandom(take * 37 + maxCalls), frequency, maxCalls), side: side * (take - 1.8))
                .AddReverb(volume: 0.3, roomSize: 0.5).FadeEnd(0.3).Level(Ambience))));

    /// <summary>One to three drops of water, each with a pitch of its own.</summary>
    static Wave Drip(int take)
    {
        var random = new SeededRandom(take * 53);
        var wave = new Wave(seconds: 2);
        for (var drop = 0; drop <= take % 3; drop++)
        {
            var tone = random.Between(600, 1100);
            var voice = Make(0.09, time => Math.Sin((tone + 5000 * time) * time * Math.Tau) * Fall(time, decay: 0.09));
            wave.Add(voice, at: drop * random.Between(0.18, 0.4), gain: random.Between(0.4, 1), side: random.Between(-0.7, 0.7));
        }
        return wave.AddReverb(volume: 0.6, roomSize: 0.8).FadeEnd(0.4).Level(Ambience);
    }

    /// <summary>An evening with wind, the last birds and the first crickets.</summary>
    static Wave Dusk()
    {
        var wave = Wind(seed: 4, DuskSeconds, loud: 0.5);
        wave.Strew(seed: 5, count: 7, from: 0, DuskSeconds, random => Song(random, frequency: 2300, maxCalls: 4), gain: 0.16);
        wave.Strew(6, 4, 0, DuskSeconds, random => Song(random, 3300, 7), 0.09);
        for (double at = 0; at < DuskSeconds - 0.01; at += 0.625)
            wave.Add(Cricket(), at, gain: 0.035, side: 0.7).Add(Cricket(), at + 0.31, 0.02, -0.8);
        return wave.AddReverb(volume: 0.3, roomSize: 0.5).Level(Ambience);
    }

    static Wave Wind(int seed, double seconds, double loud) => new Wave(seconds, loops: true)
        .Add(LoopNoise(seed, seconds, time => 420 + 170 * Sine(time, seconds, waves: 1) + 90 * Sine(time, seconds, 3),
            time => 0.65 + 0.25 * Sine(time, seconds, 2) + 0.1 * Sine(time, seconds, 5), sharpness: 1), gain: loud, side: -0.4)
        .Add(LoopNoise(seed + 50, seconds, time => 640 + 240 * Sine(time, seconds, 2), time => 0.4 + 0.3 * Sine(time + 3, seconds, 3), 1.6), gain: loud * 0.7, side: 0.5);

    /// <summary>A sine with whole waves in the loop, which prevents an audible seam.</summary>
    static double Sine(double time, double seconds, int waves) => Math.Sin(time / seconds * waves * Math.Tau);

    /// <summary>Noise that loops without an audible seam.</summary>
    static float[] LoopNoise(int seed, double seconds, Func<double, double> frequency, Func<double, double> loudness, double sharpness)
    {
        var random = new SeededRandom(seed);
        double[] noise = [.. Enumerable.Range(0, (int)(seconds * Wave.Rate)).Select(_ => random.Noise())];
        var filter = new Filter();
        // Brings the filter into its state at the loop's end; one second is enough.
        for (var i = noise.Length - Wave.Rate; i < noise.Length; i++)
            filter.Step(noise[i], frequency((double)i / Wave.Rate), sharpness);
        return Make(seconds, time =>
        {
            filter.Step(noise[(int)Math.Round(time * Wave.Rate)], frequency(time), sharpness);
            return filter.Band * loudness(time);
        });
    }

    /// <summary>The song of a bird: two or more calls, each with a pitch of its own.</summary>
    static float[] Song(SeededRandom random, double frequency, int maxCalls)
    {
        var calls = 2 + (int)(random.Next() * (maxCalls - 1));
        double[] pitches = [.. Enumerable.Range(0, calls).Select(_ => frequency * random.Between(0.85, 1.25))];
        var each = random.Between(0.11, 0.19);
        var bend = random.Between(-0.25, 0.25);
        double phase = 0;
        return Make(calls * each, time =>
        {
            var call = Math.Min((int)(time / each), calls - 1);
            // Fraction of the current call that has passed.
            var passed = time / each - call;
            phase += pitches[call] * (1 + bend * passed + 0.03 * Math.Sin(passed * 30)) / Wave.Rate;
            // Without overtones and noise, the call would sound like a whistle.
            var tone = Math.Sin(phase * Math.Tau) + 0.3 * Math.Sin(phase * 2 * Math.Tau) + 0.12 * Math.Sin(phase * 3 * Math.Tau);
            return (tone + random.Between(-0.12, 0.12)) * Swell(passed, length: 0.75, top: 0.3);
        });
    }

    static float[] Cricket() => Make(0.22, time => Math.Sin(time * 4300 * Math.Tau) * Math.Max(0, Math.Sin(time * 33 * Math.Tau)) * Swell(time, length: 0.22));
}
