using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Weapons along z, with the grip at the origin. One-sided weapons have their edge at -y.</summary>
public static class Weapons
{
    static readonly PartMaterial Steel = ((PartMaterial)0xBFC5CE).Metal();
    static readonly PartMaterial Gold = ((PartMaterial)0xD0A04A).Metal();
    static readonly PartMaterial Leather = 0x4A3022;
    static readonly PartMaterial Wood = 0x70492C;
    static readonly PartMaterial Branch = 0xA98A5C;

    public static IEnumerable<Recipe> All() =>
    [
        new("weapon_club", Step: 0.010f, Triangles: 1500, () => Figure.Of(Club)),
        new("weapon_cleaver", 0.0065f, 1300, () => Figure.Of(Cleaver)) { KeepsFlatFaces = true },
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

    /// <summary>A flat, pointed blade with a ridge along the middle of each side.</summary>
    static Shape Blade(float from, float to, float half, float thick)
    {
        // The edge is blunt: the mesher's grid would miss parts of a sharp one.
        return new(p =>
        {
            var narrow = half * Math.Clamp((to - p.Z) / (half * 2.4f), 0.05f, 1) * (1 - 0.18f * (p.Z - from) / (to - from));
            var across = MathF.Min(MathF.Abs(p.Y) / narrow, 1.5f);
            // The factor 0.8 roughly corrects the distance to the slanted edges near the tip.
            var side = MathF.Max(MathF.Abs(p.X) - thick * (1 - 0.62f * across), (MathF.Abs(p.Y) - narrow) * 0.8f);
            return MathF.Max(side, MathF.Max(from - p.Z, p.Z - to + thick * 1.2f));
        }, new(V(-thick, -half, from), V(thick, half, to)));
    }

    /// <summary>An old, notched sword with glowing marks along the blade.</summary>
    static void Kingsblade(SdfModel to)
    {
        PartMaterial steel = ((PartMaterial)0x7C8AA0).Metal(), light = ((PartMaterial)0x66F0FF).Glow();
        var blade = Blade(from: 0.09f, to: 1.16f, half: 0.060f, thick: 0.018f);
        // Cuts notches into the blade.
        foreach (var (z, side) in (ReadOnlySpan<(float, float)>)[(0.46f, 1), (0.74f, -1), (0.88f, 1)])
        {
            blade = blade.Cut(Ball(V(0, side * 0.066f, z), V(0.05f, 0.022f, 0.030f)));
        }
        to.Add(blade, steel);
        for (var i = 0; i < 6; i++)
        {
            to.Paint(Box(V(0, i % 2 * 0.010f - 0.005f, 0.22f + i * 0.105f), V(0.1f, 0.010f, 0.036f), round: 0.004f), light);
        }
        // The grip, the guard, the pommel and a glowing stone.
        to.Add(Cone(V(0, 0, -0.20f), V(0, 0, 0.08f), 0.018f), Leather);
        to.Add(Tube(0.022f, 0.022f, V(0, -0.155f, 0.140f), V(0, -0.07f, 0.092f), V(0, 0.07f, 0.092f), V(0, 0.155f, 0.140f)), Gold);
        to.Add(Ball(V(0, 0, -0.215f), V(0.034f, 0.038f, 0.034f)), Gold);
        to.Add(Ball(V(0, 0, 0.095f), V(0.036f, 0.028f, 0.026f)), light);
    }

    static void Scythe(SdfModel to)
    {
        to.Add(Tube(0.023f, 0.021f, V(0, -0.03f, -0.62f), V(0, 0, -0.2f), V(0, 0, 0.2f), V(0, 0.02f, 0.82f)), Wood);
        to.Add(Cone(V(0, 0, -0.28f), V(0, 0, 0.06f), 0.028f), Leather, melt: 0);
        // The scythe's curved blade, with the cutting edge on the inner side.
        var outer = Ball(V(0, -0.30f, 0.46f), V(0.3f, 0.46f, 0.44f));
        var inner = Ball(V(0, -0.36f, 0.335f), V(0.3f, 0.50f, 0.42f));
        var flat = new Shape(p => MathF.Abs(p.X) - 0.015f, new(V(-0.015f, -2, -1), V(0.015f, 1, 2)));
        to.Add(outer.Cut(inner).And(flat).And(SharpBox(V(0, -0.40f, 0.80f), V(0.1f, 0.42f, 0.32f))), Steel * 0.9f);
        to.Add(Box(V(0, 0, 0.80f), V(0.030f, 0.036f, 0.046f), round: 0.012f), 0x5F6570);
        foreach (var z in (float[])[0.56f, 0.62f])
        {
            to.Add(Cone(V(0, 0.012f, z), V(0, 0.012f, z + 0.012f), 0.028f), 0xC2A060, melt: 0);
        }
    }

    static void Club(SdfModel to)
    {
        to.Add(Cone(V(0, 0, -0.12f), V(0, 0, 0.52f), 0.020f, 0.066f), Wood);
        to.Add(Ball(V(0.01f, 0, 0.50f), V(0.078f, 0.076f, 0.115f)), Wood, melt: 0.06f);
        to.Add(Cone(V(0, 0, -0.07f), V(0, 0, 0.07f), 0.031f), Leather, melt: 0);
        for (var i = 0; i < 7; i++)
        {
            var outward = V(MathF.Sin(i * 2.2f), MathF.Cos(i * 2.2f), 0);
            to.Add(Cone(outward * 0.055f + V(0, 0, 0.40f + i * 0.025f), outward * 0.125f + V(0, 0, 0.42f + i * 0.025f), 0.018f, 0.004f), Steel * 0.8f, melt: 0);
        }
    }

    /// <summary>A long, rough axe of orcs.</summary>
    static void Cleaver(SdfModel to)
    {
        PartMaterial iron = ((PartMaterial)0x4E525C).Metal(), edge = ((PartMaterial)0xC4C8D0).Metal(), bone = 0xE9E0CB;
        to.Add(Cone(V(0, 0, -0.38f), V(0, 0, 0.86f), 0.025f), Wood);
        to.Add(Cone(V(0, 0, -0.25f), V(0, 0, 0.06f), 0.031f), Leather, melt: 0);
        // Returns a cross-section of the axe's head, `reach` metres from the haft's axis.
        Vector3[] Ring(float reach, float low, float high, float thick) =>
            [V(-thick, -reach, high), V(-thick, -reach, low), V(thick, -reach, low), V(thick, -reach, high)];
        // The blade, its notched edge, and a spike of bone on the back.
        to.Add(Loft(Ring(-0.06f, 0.58f, 0.80f, 0.030f), Ring(0.10f, 0.54f, 0.86f, 0.026f), Ring(0.24f, 0.30f, 0.98f, 0.020f)), iron);
        to.Add(Loft(Ring(0.235f, 0.28f, 0.58f, 0.021f), Ring(0.32f, 0.34f, 0.56f, 0)), edge);
        to.Add(Loft(Ring(0.235f, 0.64f, 1.02f, 0.021f), Ring(0.33f, 0.68f, 0.92f, 0)), edge);
        to.Add(Loft(Ring(-0.05f, 0.62f, 0.76f, 0.024f), Ring(-0.13f, 0.66f, 0.78f, 0.016f), Ring(-0.25f, 0.84f, 0.84f, 0)), bone);
        foreach (var z in (float[])[0.52f, 0.88f])
        {
            to.Add(Cone(V(0, 0, z - 0.014f), V(0, 0, z + 0.014f), 0.036f), 0xA8452E, melt: 0);
        }
    }

    // Plain weapons, which player characters hold if they have equipped none.

    static void PlainBow(SdfModel to)
    {
        var points = Enumerable.Range(-4, 9).Select(i => V(0, 0.16f * MathF.Pow(i / 4f, 2), 0.50f * i / 4f)).ToArray();
        to.Add(Tube(0.010f, 0.017f, points[..5]), Branch, melt: 0.005f);
        to.Add(Tube(0.017f, 0.010f, points[4..]), Branch, melt: 0.005f);
        // The string, at +y.
        to.Add(Cone(points[0], points[^1], 0.0045f), 0xD8CCB0, melt: 0);
    }

    static void PlainStaff(SdfModel to)
    {
        to.Add(Tube(0.014f, 0.021f, V(0, 0, -0.55f), V(0.014f, 0.010f, -0.2f), V(-0.004f, 0, 0.08f), V(0.012f, -0.010f, 0.34f), V(-0.006f, 0.008f, 0.58f)), Branch);
        to.Add(Cone(V(0.010f, -0.008f, 0.32f), V(0.030f, 0.055f, 0.41f), 0.013f, 0.008f), Branch);
    }

    static void PlainAxe(SdfModel to)
    {
        to.Add(Cone(V(0, 0, -0.24f), V(0, 0, 0.50f), 0.019f), Branch);
        // The factor 0.8 roughly corrects the distance to the wedge's sloping sides.
        var wedge = new Shape(p => (MathF.Abs(p.Z - 0.42f) - 0.034f - 0.62f * MathF.Max(0, -p.Y - 0.03f)) * 0.8f, new(V(-0.04f, -0.20f, 0.25f), V(0.04f, 0.02f, 0.59f)));
        // Without the wedge, the axe would look like a hammer.
        to.Add(Box(V(0, -0.085f, 0.42f), V(0.013f, 0.090f, 0.14f), round: 0.008f).And(wedge).And(Ball(V(0, -0.02f, 0.42f), V(0.2f, 0.155f, 0.150f))), 0x9A9DA2);
        to.Add(Box(V(0, 0.01f, 0.42f), V(0.026f, 0.030f, 0.034f), round: 0.012f), 0x7E7F80);
    }

    static void PlainDagger(SdfModel to)
    {
        to.Add(Blade(from: 0.04f, to: 0.27f, half: 0.022f, thick: 0.010f), 0x8C8D8E);
        to.Add(Cone(V(0, 0, -0.070f), V(0, 0, 0.045f), 0.016f), Branch);
    }

    // Weapons and tools of NPCs.

    static void Spear(SdfModel to)
    {
        to.Add(Cone(V(0, 0, -0.85f), V(0, 0, 1.0f), 0.0165f), Wood);
        to.Add(Blade(from: 0.98f, to: 1.28f, half: 0.048f, thick: 0.016f), Steel);
        to.Add(Cone(V(0, 0, 0.96f), V(0, 0, 1.02f), 0.027f, 0.020f), Gold, melt: 0);
        to.Add(Ball(V(0, 0, 0.93f), V(0.036f, 0.036f, 0.045f)), 0xB03A34, melt: 0);
    }

    static void Hammer(SdfModel to)
    {
        to.Add(Cone(V(0, 0, -0.10f), V(0, 0, 0.26f), 0.0165f), Wood);
        to.Add(Box(V(0, 0, 0.27f), V(0.040f, 0.080f, 0.040f), round: 0.012f), 0x6A6F79);
    }

    static void Cane(SdfModel to)
    {
        to.Add(Tube(0.015f, 0.021f, V(0, 0, -0.78f), V(0.010f, 0, -0.3f), V(-0.004f, 0.004f, 0.1f), V(0.008f, 0, 0.34f)), Wood);
        to.Add(Tube(0.021f, 0.017f, V(0.008f, 0, 0.34f), V(0.012f, -0.05f, 0.45f), V(0, -0.13f, 0.46f), V(0, -0.16f, 0.38f), V(0, -0.11f, 0.34f)), Wood);
    }
}
