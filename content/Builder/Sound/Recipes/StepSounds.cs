using static Builder.Sound.Voices;

namespace Builder.Sound.Recipes;

/// <summary>Feet on the ground, three of each kind, so that nobody marches.</summary>
static class StepSounds
{
    public static readonly (string Name, Func<Wave> Make)[] All =
    [
        ("grass1", () => Grass(21)), ("grass2", () => Grass(22)), ("grass3", () => Grass(23)),
        ("stone1", () => Stone(31, 190)), ("stone2", () => Stone(32, 172)), ("stone3", () => Stone(33, 205)),
    ];

    static Wave Grass(int seed) =>
        new Wave(0.25).Strew(seed, 9, 0, 0.1, dice => InterfaceSounds.Tick((int)(dice.Next() * 1e4), dice.Between(900, 3500), 0.035), 0.7).Add(Glide(95, 60, 0.1), gain: 0.4).Level(0.7);

    static Wave Stone(int seed, double frequency) =>
        new Wave(0.25).Add(Ring(frequency, 0.08, Wood)).Add(InterfaceSounds.Tick(seed, 1700, 0.012), gain: 0.8).Strew(seed, 5, 0.02, 0.1, dice => InterfaceSounds.Tick((int)(dice.Next() * 1e4), dice.Between(2500, 5000), 0.01), 0.3).Level(0.7);
}
