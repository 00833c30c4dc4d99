using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>What hands hold. Every grip lies at the origin and the weapon points along z; a bow's string is at +y, a shield faces +x.</summary>
public static class Weapons
{
    private static readonly Tone Steel = ((Tone)0xBFC5CE).Metal();
    private static readonly Tone Gold = ((Tone)0xD0A04A).Metal();
    private static readonly Tone Leather = 0x4A3022;
    private static readonly Tone Wood = 0x70492C;
    private static readonly Tone Branch = 0xA98A5C;

    public static IEnumerable<Recipe> All() =>
    [
        new("weapon_sword", 0.0048f, 1500, () => Figure.Of(Sword)),
        new("weapon_dagger", 0.0045f, 1300, () => Figure.Of(Dagger)),
        new("weapon_shield", 0.009f, 2000, () => Figure.Of(Shield)),
        new("weapon_greatsword", 0.0055f, 2200, () => Figure.Of(Greatsword)),
        new("weapon_bow", 0.009f, 2200, () => Figure.Of(Bow)),
        new("weapon_staff", 0.009f, 2500, () => Figure.Of(Staff)),
        new("weapon_club", 0.010f, 1500, () => Figure.Of(Club)),
        new("weapon_axe", 0.0065f, 2000, () => Figure.Of(Axe)),
        new("weapon_scythe", 0.0065f, 1800, () => Figure.Of(Scythe)),
        new("weapon_kingsblade", 0.0055f, 2200, () => Figure.Of(Kingsblade)),
        new("weapon_spear", 0.0060f, 1500, () => Figure.Of(Spear)),
        new("weapon_hammer", 0.008f, 900, () => Figure.Of(Hammer)),
        new("weapon_cane", 0.008f, 1000, () => Figure.Of(Cane)),
        new("weapon_bow_plain", 0.007f, 900, () => Figure.Of(PlainBow)),
        new("weapon_staff_plain", 0.008f, 900, () => Figure.Of(PlainStaff)),
        new("weapon_axe_plain", 0.0065f, 1000, () => Figure.Of(PlainAxe)),
        new("weapon_dagger_plain", 0.0045f, 800, () => Figure.Of(PlainDagger)),
    ];

    /// <summary>A flat blade with a ridge along both sides and a point.</summary>
    private static Shape Blade(float from, float to, float half, float thick)
    {
        // The edge keeps some thickness, or the grid would tear it.
        return new(p =>
        {
            var narrow = half * Math.Clamp((to - p.Z) / (half * 2.4f), 0.05f, 1) * (1 - 0.18f * (p.Z - from) / (to - from));
            var across = MathF.Min(MathF.Abs(p.Y) / narrow, 1.5f);
            var side = MathF.Max(MathF.Abs(p.X) - thick * (1 - 0.62f * across), (MathF.Abs(p.Y) - narrow) * 0.8f);
            return MathF.Max(side, MathF.Max(from - p.Z, p.Z - to + thick * 1.2f));
        }, new(V(-thick, -half, from), V(thick, half, to)));
    }

    private static void Sword(Sculpture to)
    {
        to.Add(Blade(0.06f, 0.86f, 0.036f, 0.013f), Steel);
        to.Add(Cone(V(0, 0, -0.075f), V(0, 0, 0.06f), 0.0155f), Leather);
        to.Add(Tube(0.016f, 0.016f, V(0, -0.095f, 0.088f), V(0, -0.04f, 0.066f), V(0, 0.04f, 0.066f), V(0, 0.095f, 0.088f)), Gold);
        to.Add(Ball(V(0, 0, -0.092f), 0.026f), Gold);
        to.Add(Ball(V(0, 0, 0.068f), V(0.024f, 0.020f, 0.020f)), 0xC23B34);
    }

    /// <summary>Short and bent forward, to be carried in both hands.</summary>
    private static void Dagger(Sculpture to)
    {
        var straight = Blade(0.045f, 0.50f, 0.034f, 0.012f);
        to.Add(new Shape(p => straight.Distance(p with { Y = p.Y - 0.30f * p.Z * p.Z }), new(V(-0.02f, -0.05f, 0.03f), V(0.02f, 0.13f, 0.52f))), Steel);
        to.Add(Cone(V(0, 0, -0.070f), V(0, 0, 0.045f), 0.015f), Leather);
        to.Add(Tube(0.015f, 0.009f, V(0, -0.055f, 0.030f), V(0, 0.012f, 0.050f), V(0, 0.070f, 0.078f)), Gold);
        to.Add(Ball(V(0, 0, -0.082f), 0.021f), 0x3F8F96);
    }

    private static void Shield(Sculpture to)
    {
        var dome = Ball(V(-0.15f, 0, 0), V(0.24f, 0.31f, 0.25f));
        var face = dome.Shell(0.013f).And(Box(V(0.16f, 0, 0), V(0.13f, 0.4f, 0.4f), 0));
        to.Add(face, 0xA23A32);
        to.Add(dome.Shell(0.022f).And(Box(V(0.04f, 0, 0), V(0.022f, 0.4f, 0.4f), 0)), Gold);
        to.Add(Ball(V(0.088f, 0, 0), V(0.034f, 0.058f, 0.058f)), Gold);
        to.Paint(Box(V(0.1f, 0, 0), V(0.1f, 0.4f, 0.028f), 0), 0xE9DFC8);
        to.Paint(Box(V(0.1f, 0, 0), V(0.1f, 0.028f, 0.4f), 0), 0xE9DFC8);
        to.Add(Cone(V(0, 0, -0.09f), V(0, 0, 0.09f), 0.014f), Leather);
        foreach (var z in (float[])[-0.09f, 0.09f])
        {
            to.Add(Cone(V(0, 0, z), V(0.07f, 0, z), 0.014f), Leather);
        }
    }

    private static void Greatsword(Sculpture to)
    {
        to.Add(Blade(0.10f, 1.32f, 0.066f, 0.019f), Steel);
        to.Paint(Box(V(0, 0, 0.55f), V(0.1f, 0.012f, 0.40f), 0.01f), Steel * 0.72f);
        to.Add(Cone(V(0, 0, -0.24f), V(0, 0, 0.09f), 0.018f), Leather);
        to.Add(Box(V(0, 0, 0.105f), V(0.026f, 0.135f, 0.024f), 0.012f), 0x6F7480);
        foreach (var s in (float[])[-1, 1])
        {
            to.Add(Cone(V(0, s * 0.135f, 0.105f), V(0, s * 0.165f, 0.145f), 0.024f, 0.012f), 0x6F7480);
        }
        to.Add(Ball(V(0, 0, -0.255f), V(0.030f, 0.034f, 0.030f)), 0x6F7480);
        to.Add(Ball(V(0, 0, 0.11f), V(0.032f, 0.026f, 0.022f)), 0xE08A2E);
    }

    /// <summary>Notched by age; the names of an old oath still burn along it.</summary>
    private static void Kingsblade(Sculpture to)
    {
        Tone steel = ((Tone)0x7C8AA0).Metal(), light = ((Tone)0x66F0FF).Glow();
        var blade = Blade(0.09f, 1.16f, 0.060f, 0.018f);
        foreach (var (z, side) in (ReadOnlySpan<(float, float)>)[(0.46f, 1), (0.74f, -1), (0.88f, 1)])
        {
            blade = blade.Cut(Ball(V(0, side * 0.066f, z), V(0.05f, 0.022f, 0.030f)));
        }
        to.Add(blade, steel);
        for (var i = 0; i < 6; i++)
        {
            to.Paint(Box(V(0, i % 2 * 0.010f - 0.005f, 0.22f + i * 0.105f), V(0.1f, 0.010f, 0.036f), 0.004f), light);
        }
        to.Add(Cone(V(0, 0, -0.20f), V(0, 0, 0.08f), 0.018f), Leather);
        to.Add(Tube(0.022f, 0.022f, V(0, -0.155f, 0.140f), V(0, -0.07f, 0.092f), V(0, 0.07f, 0.092f), V(0, 0.155f, 0.140f)), Gold);
        to.Add(Ball(V(0, 0, -0.215f), V(0.034f, 0.038f, 0.034f)), Gold);
        to.Add(Ball(V(0, 0, 0.095f), V(0.036f, 0.028f, 0.026f)), light);
    }

    private static void Scythe(Sculpture to)
    {
        to.Add(Tube(0.023f, 0.021f, V(0, 0.03f, -0.62f), V(0, 0, -0.2f), V(0, 0, 0.2f), V(0, -0.02f, 0.82f)), Wood);
        to.Add(Cone(V(0, 0, -0.28f), V(0, 0, 0.06f), 0.028f), Leather, melt: 0);
        // The edge is the inner side of the bow.
        var (outer, inner) = (Ball(V(0, 0.30f, 0.46f), V(0.3f, 0.46f, 0.44f)), Ball(V(0, 0.36f, 0.335f), V(0.3f, 0.50f, 0.42f)));
        var flat = new Shape(p => MathF.Abs(p.X) - 0.015f, new(V(-0.015f, -1, -1), V(0.015f, 2, 2)));
        to.Add(outer.Cut(inner).And(flat).And(Box(V(0, 0.40f, 0.80f), V(0.1f, 0.42f, 0.32f), 0)), Steel * 0.9f);
        to.Add(Box(V(0, 0, 0.80f), V(0.030f, 0.036f, 0.046f), 0.012f), 0x5F6570);
        foreach (var z in (float[])[0.56f, 0.62f])
        {
            to.Add(Cone(V(0, -0.012f, z), V(0, -0.012f, z + 0.012f), 0.028f), 0xC2A060, melt: 0);
        }
    }

    private static void Bow(Sculpture to)
    {
        var points = Enumerable.Range(-6, 13).Select(i => V(0, -0.03f + 0.25f * MathF.Pow(i / 6f, 2) - (Math.Abs(i) == 6 ? 0.045f : 0), 0.66f * i / 6f)).ToArray();
        to.Add(Tube(0.011f, 0.021f, points[..7]), Wood, melt: 0.005f);
        to.Add(Tube(0.021f, 0.011f, points[6..]), Wood, melt: 0.005f);
        to.Add(Cone(V(0, -0.028f, -0.07f), V(0, -0.028f, 0.07f), 0.025f), Leather);
        foreach (var s in (float[])[-1, 1])
        {
            to.Add(Ring(Vector3.Zero, 0.018f, 0.010f).Turn(Vector3.Zero, 90, 0, 0).Move(V(0, -0.018f, s * 0.12f)), Gold);
        }
        to.Add(Cone(points[0], points[^1], 0.0048f), 0xEDE6D6, melt: 0);
    }

    private static void Staff(Sculpture to)
    {
        to.Add(Tube(0.016f, 0.020f, V(0, 0, -0.72f), V(0.006f, 0.004f, -0.3f), V(0, 0, 0.1f), V(-0.005f, 0.004f, 0.45f), V(0, 0, 0.70f)), Wood);
        to.Add(Cone(V(0, 0, -0.08f), V(0, 0, 0.08f), 0.023f), Leather);
        to.Add(Ring(Vector3.Zero, 0.100f, 0.017f).Turn(Vector3.Zero, 0, 0, 90).Move(V(0, 0, 0.84f)).Cut(Box(V(0, 0, 0.96f), V(0.1f, 0.045f, 0.06f), 0)), Gold);
        to.Add(Cone(V(0, 0, 0.66f), V(0, 0, 0.74f), 0.028f, 0.018f), Gold);
        to.Add(Ball(V(0, 0, 0.845f), V(0.052f, 0.052f, 0.068f)), new Tone(new(0.36f, 0.80f, 0.98f)).Glow());
    }

    private static void Club(Sculpture to)
    {
        to.Add(Cone(V(0, 0, -0.12f), V(0, 0, 0.52f), 0.020f, 0.066f), Wood);
        to.Add(Ball(V(0.01f, 0, 0.50f), V(0.078f, 0.076f, 0.115f)), Wood, melt: 0.06f);
        to.Add(Cone(V(0, 0, -0.07f), V(0, 0, 0.07f), 0.031f), Leather, melt: 0);
        for (var i = 0; i < 7; i++)
        {
            var out1 = V(MathF.Sin(i * 2.2f), MathF.Cos(i * 2.2f), 0);
            to.Add(Cone(out1 * 0.055f + V(0, 0, 0.40f + i * 0.025f), out1 * 0.125f + V(0, 0, 0.42f + i * 0.025f), 0.018f, 0.004f), Steel * 0.8f, melt: 0);
        }
    }

    private static void Axe(Sculpture to)
    {
        to.Add(Cone(V(0, 0, -0.38f), V(0, 0, 0.78f), 0.021f), Wood);
        to.Add(Cone(V(0, 0, -0.25f), V(0, 0, 0.06f), 0.026f), Leather, melt: 0);
        foreach (var s in (float[])[-1, 1])
        {
            var wing = Drum(V(0, 0, 0), 0.05f, 0.19f, 0.19f, 0).Turn(Vector3.Zero, 0, 0, 90).Move(V(0.025f, s * 0.075f, 0.62f));
            var edge = new Shape(p => (MathF.Abs(p.X) - 0.034f + 0.15f * MathF.Max(0, MathF.Abs(p.Y) - 0.05f)) * 0.95f, new(V(-0.04f, -0.4f, 0.3f), V(0.04f, 0.4f, 0.95f)));
            to.Add(wing.And(Box(V(0, s * 0.18f, 0.62f), V(0.1f, 0.165f, 0.3f), 0)).And(edge).Cut(Ball(V(0, s * 0.02f, 0.85f), V(0.2f, 0.13f, 0.12f))).Cut(Ball(V(0, s * 0.02f, 0.39f), V(0.2f, 0.13f, 0.12f))), Steel * 0.85f);
        }
        to.Add(Box(V(0, 0, 0.62f), V(0.038f, 0.045f, 0.085f), 0.015f), 0x5F6570);
        to.Add(Cone(V(0, 0, 0.76f), V(0, 0, 0.88f), 0.026f, 0.005f), Steel * 0.85f, melt: 0);
    }

    // What heroes hold who wear no weapon: cut from a branch, and smaller.

    private static void PlainBow(Sculpture to)
    {
        var points = Enumerable.Range(-4, 9).Select(i => V(0, 0.16f * MathF.Pow(i / 4f, 2), 0.50f * i / 4f)).ToArray();
        to.Add(Tube(0.010f, 0.017f, points[..5]), Branch, melt: 0.005f);
        to.Add(Tube(0.017f, 0.010f, points[4..]), Branch, melt: 0.005f);
        to.Add(Cone(points[0], points[^1], 0.0045f), 0xD8CCB0, melt: 0);
    }

    private static void PlainStaff(Sculpture to)
    {
        to.Add(Tube(0.014f, 0.021f, V(0, 0, -0.55f), V(0.014f, 0.010f, -0.2f), V(-0.004f, 0, 0.08f), V(0.012f, -0.010f, 0.34f), V(-0.006f, 0.008f, 0.58f)), Branch);
        to.Add(Cone(V(0.010f, -0.008f, 0.32f), V(0.030f, 0.055f, 0.41f), 0.013f, 0.008f), Branch);
    }

    private static void PlainAxe(Sculpture to)
    {
        to.Add(Cone(V(0, 0, -0.24f), V(0, 0, 0.50f), 0.019f), Branch);
        // It widens to a curved edge: as a plain block it is taken for a hammer.
        var wedge = new Shape(p => (MathF.Abs(p.Z - 0.42f) - 0.034f - 0.62f * MathF.Max(0, p.Y - 0.03f)) * 0.8f, new(V(-0.04f, -0.02f, 0.25f), V(0.04f, 0.20f, 0.59f)));
        to.Add(Box(V(0, 0.085f, 0.42f), V(0.013f, 0.090f, 0.14f), 0.008f).And(wedge).And(Ball(V(0, 0.02f, 0.42f), V(0.2f, 0.155f, 0.150f))), 0x9A9DA2);
        to.Add(Box(V(0, -0.01f, 0.42f), V(0.026f, 0.030f, 0.034f), 0.012f), 0x7E7F80);
    }

    private static void PlainDagger(Sculpture to)
    {
        to.Add(Blade(0.04f, 0.27f, 0.022f, 0.010f), 0x8C8D8E);
        to.Add(Cone(V(0, 0, -0.070f), V(0, 0, 0.045f), 0.016f), Branch);
    }

    private static void Spear(Sculpture to)
    {
        to.Add(Cone(V(0, 0, -0.85f), V(0, 0, 1.0f), 0.0165f), Wood);
        to.Add(Blade(0.98f, 1.28f, 0.048f, 0.016f), Steel);
        to.Add(Cone(V(0, 0, 0.96f), V(0, 0, 1.02f), 0.027f, 0.020f), Gold, melt: 0);
        to.Add(Ball(V(0, 0, 0.93f), V(0.036f, 0.036f, 0.045f)), 0xB03A34, melt: 0);
    }

    private static void Hammer(Sculpture to)
    {
        to.Add(Cone(V(0, 0, -0.10f), V(0, 0, 0.26f), 0.0165f), Wood);
        to.Add(Box(V(0, 0, 0.27f), V(0.040f, 0.080f, 0.040f), 0.012f), 0x6A6F79);
    }

    private static void Cane(Sculpture to)
    {
        to.Add(Tube(0.015f, 0.021f, V(0, 0, -0.78f), V(0.010f, 0, -0.3f), V(-0.004f, 0.004f, 0.1f), V(0.008f, 0, 0.34f)), Wood);
        to.Add(Tube(0.021f, 0.017f, V(0.008f, 0, 0.34f), V(0.012f, -0.05f, 0.45f), V(0, -0.13f, 0.46f), V(0, -0.16f, 0.38f), V(0, -0.11f, 0.34f)), Wood);
    }
}
