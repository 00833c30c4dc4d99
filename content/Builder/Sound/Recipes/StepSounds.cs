/*
 * Synthesizes variants of footsteps on two grounds, so that steps needn't all sound alike. The
 * take number gives a seed, which sets the pitch, the delay of the second contact and the noise.
 * Each step mixes its layers into a 0.3 s Wave, then fades and levels it.
 */
using static Builder.Sound.Oscillators;

namespace Builder.Sound.Recipes;

/// <summary>Footsteps, quieter than the music.</summary>
static class StepSounds
{
    /// <summary>Loudness in LUFS.</summary>
    const double Soft = -27;

    /// <summary>
    /// Seeds are multiples of the take, such as 34 for grass2, so each take stays the same between
    /// builds.
    /// </summary>
    public static readonly (string Name, Func<Wave> Make)[] All =
    [
        .. Enumerable.Range(1, 5).Select(take => ($"grass{take}", (Func<Wave>)(() => Grass(take * 17)))),
        .. Enumerable.Range(1, 5).Select(take => ($"stone{take}", (Func<Wave>)(() => Stone(take * 23)))),
    ];

    /// <summary>Grass under the heel, then under the toes.</summary>
    static Wave Grass(int seed)
    {
        var random = new SeededRandom(seed);
        // One factor shifts all layers together, so the rumble lies between 221 and 299 Hz.
        var tone = random.Between(0.85, 1.15);
        // Toes start before the heel's 0.12 s end, and stop by 0.25 s, where the fade begins.
        var toes = random.Between(0.06, 0.09);
        return new Wave(seconds: 0.3).Add(Rumble(seed, seconds: 0.12, frequency: 260 * tone, time => Fall(time, decay: 0.1, attack: 0.008)), gain: 0.8)
            .Add(Air(seed + 1, seconds: 0.12, _ => 1900 * tone, time => Swell(time, length: 0.12, top: 0.3), sharpness: 0.5), gain: 0.35)
            .Add(Air(seed + 2, 0.16, _ => 2700 * tone, time => Swell(time, 0.16, 0.35), 0.5), at: toes, gain: 0.3).FadeEnd(0.05).Level(Soft);
    }

    /// <summary>The heel on stone or a path, then the sole.</summary>
    static Wave Stone(int seed)
    {
        var random = new SeededRandom(seed);
        var tone = random.Between(0.88, 1.12);
        // Drawn after the tone; swapping the two would change every take.
        var sole = random.Between(0.045, 0.07);
        return new Wave(seconds: 0.3).Add(Rumble(seed, seconds: 0.1, frequency: 420 * tone, time => Fall(time, decay: 0.07, attack: 0.003)), gain: 1)
            .Add(Ring(frequency: 210 * tone, seconds: 0.07, Wood), gain: 0.25).Add(InterfaceSounds.Tick(seed, frequency: 1500 * tone, seconds: 0.02), gain: 0.35)
            .Add(Air(seed + 1, seconds: 0.1, _ => 1300 * tone, time => Swell(time, length: 0.1, top: 0.25), sharpness: 0.6), at: sole, gain: 0.4).FadeEnd(0.05).Level(Soft);
    }
}
