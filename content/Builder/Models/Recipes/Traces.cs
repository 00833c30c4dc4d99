using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Traces of fights, feet and wind on level ground. Characters walk over them.</summary>
public static class Traces
{
    static readonly PartMaterial Furrow = 0x8A6A42, Steel = 0x9AA0AA, Rust = 0x8A5A3C, Ash = 0x7A5638, Snow = 0xD4E4FF, Hollow = 0x8FA8CC;

    public static IEnumerable<Recipe> All() =>
    [
        new("claw_marks", Step: 0.022f, Triangles: 1000, () => Figure.Of(Claws)),
        new("broken_arms", 0.020f, 900, () => Figure.Of(BrokenArms)),
        new("snow_drift", 0.06f, 320, () => Figure.Of(Drift)),
        new("snow_steps", 0.024f, 420, () => Figure.Of(Steps)),
    ];

    /// <summary>The furrows of four claws, about 1.5 m long.</summary>
    static void Claws(SdfModel to)
    {
        for (var i = 0; i < 4; i++)
        {
            var x = -0.42f + i * 0.28f;
            var reach = 1 - MathF.Abs(i - 1.4f) * 0.16f;
            to.Add(Tube(0.052f, 0.014f, V(x * 0.8f, -0.03f, -0.75f * reach), V(x, -0.02f, 0), V(x * 1.15f + 0.06f, -0.01f, 0.85f * reach)), Furrow, melt: 0);
        }
    }

    /// <summary>A snapped sword, a spear in two pieces and half a shield.</summary>
    static void BrokenArms(SdfModel to)
    {
        // The blade, the grip and the guard of the sword, then the spear.
        to.Add(Box(V(0.1f, 0.02f, 0.42f), V(0.045f, 0.012f, 0.34f), round: 0.008f).Turn(V(0.1f, 0, 0.42f), 0, 35, 0), Steel, melt: 0);
        to.Add(Cone(V(-0.52f, 0.03f, 0.30f), V(-0.30f, 0.03f, 0.44f), 0.022f), Ash * 0.7f, melt: 0);
        to.Add(Cone(V(-0.36f, 0.03f, 0.55f), V(-0.22f, 0.03f, 0.31f), 0.020f), Rust, melt: 0);
        to.Add(Cone(V(-0.85f, 0.03f, -0.35f), V(-0.02f, 0.035f, -0.12f), 0.024f), Ash, melt: 0);
        to.Add(Cone(V(0.10f, 0.03f, -0.20f), V(0.62f, 0.03f, -0.42f), 0.024f), Ash, melt: 0);
        to.Add(Cone(V(0.60f, 0.03f, -0.41f), V(0.86f, 0.03f, -0.52f), 0.060f, 0.008f), Steel, melt: 0);
        var shield = V(0.62f, 0.04f, 0.20f);
        var broken = Ball(shield, V(0.36f, 0.075f, 0.36f)).Cut(SharpBox(shield + V(0.26f, 0, 0.05f), V(0.2f, 0.3f, 0.6f)).Turn(shield, 0, 28, 0));
        to.Add(broken.Turn(shield, 7, 0, -6), 0x8E2E2A, melt: 0);
        to.Add(Ball(shield + V(-0.02f, 0.065f, 0), V(0.10f, 0.055f, 0.10f)), 0xC99A3E, melt: 0);
    }

    /// <summary>A snow drift: gentle on the windward side, steep behind the crest.</summary>
    static void Drift(SdfModel to) => to.Add(new Shape(p =>
    {
        var along = p.X / 2.1f;
        var crest = 0.25f * MathF.Sin(p.X * 1.1f + 0.6f);
        var across = (p.Z - crest) / (p.Z < crest ? 1.5f : 0.75f);
        // The shortest distance to a slope is about 0.8 of the vertical one.
        return (p.Y - 0.62f * MathF.Max(0, 1 - along * along) * MathF.Max(0, 1 - MathF.Abs(across)) + 0.05f) * 0.8f;
    }, new(V(-2.1f, -0.3f, -1.8f), V(2.1f, 0.6f, 1.1f))).And(SharpBox(V(0, 0.1f, -0.3f), V(2.1f, 0.4f, 1.5f))), Snow);

    /// <summary>Footprints in snow, 2 m along x.</summary>
    static void Steps(SdfModel to)
    {
        for (var i = 0; i < 4; i++)
        {
            var at = V(-0.75f + i * 0.5f, -0.012f, i % 2 == 0 ? 0.13f : -0.13f);
            to.Add(Ball(at, V(0.17f, 0.06f, 0.085f)), Hollow, melt: 0);
        }
    }
}
