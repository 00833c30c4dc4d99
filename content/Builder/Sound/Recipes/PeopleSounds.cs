/*
 * Builds short stereo sounds by mixing synthesized layers into one Wave. A table pairs names with
 * delegates, so nothing is rendered until SoundStep calls one and writes the result under people/.
 * The calls in each chain change the same Wave, so their order matters: reverb writes echoes up to
 * the Wave's end, a fade after it brings them to silence, and Level comes last because it measures
 * the finished mix. Fixed seeds make repeated builds sound alike.
 */
using static Builder.Sound.Oscillators;

namespace Builder.Sound.Recipes;

/// <summary>The sounds of NPCs when talked to, and of weapons drawn in the lobby.</summary>
static class PeopleSounds
{
    /// <summary>Loudness in LUFS: <c>Drawn</c> for weapons that are drawn, <c>Guest</c> for NPCs.</summary>
    const double Drawn = -16, Guest = -20;

    /// <summary>
    /// Names become file names, so they must be unique here. Layers that run past the length of
    /// their Wave are cut off, as these Waves don't loop. Times of added layers match events in the
    /// others: for the greatsword, Draw sweeps its noise from 1800 to 4500 Hz in 0.5 s and rings at
    /// 0.5 * 0.9 = 0.45 s, just when the low Glide starts.
    /// </summary>
    public static readonly (string Name, Func<Wave> Make)[] All =
    [
        ("greatsword", () => Draw(1, 0.5, 900).Add(Glide(110, 55, 0.4), 0.45, 0.6).Level(Drawn)),
        ("blade", () => Draw(2, 0.25, 1500).Add(FightSounds.Whoosh(3, 0.25, 2000, 6500), 0.42, 0.7).Level(Drawn)),
        ("bow", () => new Wave(1.4).Strew(4, 26, 0, 0.6, random => Ring(random.Between(260, 420), 0.05, Wood), 0.35).Add(Instruments.Lute(110, 1, 1, 5), 0.7).Add(FightSounds.Whoosh(5, 0.3, 3000, 6000), 0.72, 0.4).FadeEnd(0.3).Level(Drawn)),
        ("staff", () => new Wave(1.4).Add(FightSounds.Shimmer(6, 1.2, 660, 0.5)).Add(Instruments.Bell(880, 1, 1, 1), 0.35, 0.3).AddReverb(0.35, 0.6).FadeEnd(0.4).Level(Drawn)),
        ("anvil", () => new Wave(0.9).Add(Ring(1250, 0.7, Steel)).Add(InterfaceSounds.Tick(7, 2600, 0.02), gain: 0.8).Add(Ring(1260, 0.5, Steel), 0.22, 0.4).AddReverb(0.15, 0.3).FadeEnd(0.2).Level(Guest)),
        ("page", () => new Wave(0.6).Add(Air(8, 0.4, time => 2600 + 3000 * time, time => Swell(time, 0.4, 0.7) * (0.6 + 0.4 * Math.Sin(time * 190)))).Add(InterfaceSounds.Tick(9, 900, 0.03), 0.4, 0.5).Level(Guest)),
        ("greeting", () => new Wave(0.8).Add(Instruments.Flute(440, 0.14, 0.5, 10)).Add(Instruments.Flute(587.33, 0.3, 0.5, 11), 0.17).AddReverb(0.25, 0.3).FadeEnd(0.2).Level(Guest)),
        ("chest", () => new Wave(0.9).Strew(12, 18, 0, 0.42, random => Ring(random.Between(150, 260), 0.07, Wood), 0.5).Add(Glide(130, 70, 0.25), 0.5, 1).Add(InterfaceSounds.Tick(13, 800, 0.04), 0.5, 0.8).FadeEnd(0.1).Level(Guest)),
        ("blessing", () => FightSounds.Chord(1.8, 392, 440, 587.33, 783.99).Add(Instruments.Bell(783.99, 1, 1, 1), 0.1, 0.3).AddReverb(0.45, 0.8).FadeEnd(0.6).Level(Guest)),
        ("fountain", () => new Wave(1.6).Strew(14, 60, 0, 1.3, random => FightSounds.Drop(random.Between(500, 1500)), 0.3).Add(Air(15, 1.5, _ => 2600, time => Swell(time, 1.5)), gain: 0.15).Add(Ring(2900, 0.4, Steel), 0.1, 0.35).FadeEnd(0.4).Level(Guest)),
    ];

    /// <summary>A blade that is drawn from its sheath and then rings.</summary>
    static Wave Draw(int seed, double seconds, double frequency) => new Wave(seconds: 1.4)
        .Add(Air(seed, seconds, time => frequency * (2 + 3 * time / seconds), time => Swell(time, seconds, top: 0.8), sharpness: 4), gain: 1.2)
        .Add(Ring(frequency * 1.6, seconds: 1, Steel), at: seconds * 0.9, gain: 0.35).AddReverb(volume: 0.2, roomSize: 0.4).FadeEnd(0.4);
}
