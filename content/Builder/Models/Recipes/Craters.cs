using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Scenery, such as cracks with lava, vents and a dragon's skull.</summary>
public static class Craters
{
    static readonly PartMaterial Crust = 0x40363A, Bone = 0xD8C8AC, Steel = 0x7E7A80, Gold = 0xC99A3E;
    static readonly PartMaterial Ember = new PartMaterial(new(0.78f, 0.22f, 0.06f)).Glow(), Lava = new PartMaterial(new(1f, 0.45f, 0.12f)).Glow(), Heat = new PartMaterial(new(1f, 0.70f, 0.28f)).Glow();

    public static IEnumerable<Recipe> All() =>
    [
        new("lava_seam", Step: 0.05f, Triangles: 300, () => Figure.Of(Seam)),
        new("vent", 0.05f, 420, () => Figure.Of(Vent)),
        new("dragon_skull", 0.09f, 2400, () => Figure.Of(Skull)),
        new("fallen_arms", 0.022f, 900, () => Figure.Of(Arms)),
    ];

    /// <summary>A crack in the ground that is filled with lava.</summary>
    static void Seam(SdfModel to)
    {
        (float X, float Z)[] way = [(-1.5f, 0.1f), (-0.9f, -0.25f), (-0.3f, 0.15f), (0.35f, -0.15f), (0.9f, 0.3f), (1.6f, 0.05f)];
        to.Add(Tube(0.15f, 0.06f, [.. way.Select(at => V(at.X, -0.03f, at.Z))]), Ember, melt: 0);
        to.Add(Tube(0.09f, 0.03f, V(-0.3f, -0.02f, 0.15f), V(-0.1f, -0.02f, 0.6f), V(0.25f, -0.03f, 1)), Ember, melt: 0);
        // The lava is brighter along the middle of the crack.
        to.Paint(Tube(0.12f, 0.04f, [.. way.Take(5).Select(at => V(at.X, 0.06f, at.Z))]), Lava, onlyOn: Ember);
    }

    /// <summary>A small volcanic chimney that glows inside.</summary>
    static void Vent(SdfModel to)
    {
        var mouth = Cone(V(0.05f, 0.42f, 0), V(0.05f, 0.9f, 0), 0.17f, 0.24f);
        to.Add(Cone(V(0, -0.35f, 0), V(0.05f, 0.42f, 0), 0.85f, 0.30f).Ripple(0.06f, p => 0.05f * MathF.Sin(p.X * 9) * MathF.Sin(p.Y * 7 + p.Z * 8)).Cut(mouth), Crust, melt: 0);
        to.Paint(mouth.Grow(0.06f), Lava);
        to.Paint(Ball(V(0.05f, 0.26f, 0), 0.14f), Heat);
    }

    /// <summary>A dragon's skull, which lies on its lower jaw and faces +z.</summary>
    static void Skull(SdfModel to)
    {
        // The upper skull, with a hollow in its underside.
        to.Add(Ball(V(0, 1.5f, -0.9f), V(1.15f, 1, 1.3f)).Melt(Cone(V(0, 1.35f, 0.2f), V(0, 0.95f, 2.9f), 0.85f, 0.42f), 0.5f)
            .Cut(Ball(V(0, 0.35f, 1.4f), V(0.45f, 0.42f, 1.9f))), Bone, melt: 0);
        BothSides((s, _) =>
        {
            // An eye socket and a nostril.
            to.Paint(Ball(V(s * 0.82f, 1.62f, 0.10f), V(0.42f, 0.34f, 0.42f)), 0x2C2022);
            to.Paint(Ball(V(s * 0.22f, 1.30f, 3.05f), V(0.12f, 0.14f, 0.22f)), 0x2C2022);
            // The brow, a large and a small horn, and the lower jaw.
            to.Add(Tube(0.16f, 0.10f, V(s * 0.45f, 2.02f, -0.5f), V(s * 0.80f, 1.98f, 0.2f), V(s * 0.62f, 1.66f, 0.9f)), Bone * 0.92f, melt: 0.1f);
            to.Add(Tube(0.30f, 0.04f, V(s * 0.65f, 2.1f, -1.4f), V(s * 1.15f, 2.7f, -2.2f), V(s * 1.35f, 2.9f, -3.2f), V(s * 1.15f, 3.3f, -4)), Bone * 0.82f, melt: 0.06f);
            to.Add(Tube(0.17f, 0.02f, V(s * 1, 1.3f, -1.5f), V(s * 1.6f, 1.4f, -2.1f), V(s * 1.8f, 1.7f, -2.8f)), Bone * 0.82f, melt: 0.06f);
            to.Add(Tube(0.24f, 0.14f, V(s * 0.95f, 0.65f, -1), V(s * 0.75f, 0.05f, 0.4f), V(s * 0.35f, 0, 2.6f)), Bone * 0.94f, melt: 0.05f);
            // Teeth. The fourth one is the longest.
            for (var i = 0; i < 5; i++)
            {
                var ahead = 0.7f + i * 0.5f;
                var aside = 0.62f - i * 0.075f;
                to.Add(Cone(V(s * aside, 0.78f, ahead), V(s * aside, 0.30f - (i == 3 ? 0.2f : 0), ahead + 0.06f), 0.10f, 0.015f), Bone * 1.1f, melt: 0);
            }
        });
    }

    /// <summary>A sword that is stuck in the ground, a shield and a helmet.</summary>
    static void Arms(SdfModel to)
    {
        // The blade, the guard and the grip.
        to.Add(Box(V(0, 0.48f, 0), V(0.055f, 0.52f, 0.024f), round: 0.016f).Turn(V(0, 0, 0), 4, 20, 13), Steel, melt: 0);
        to.Add(Cone(V(-0.15f, 0.98f, 0), V(0.15f, 0.98f, 0), 0.026f).Turn(V(0, 0, 0), 4, 20, 13), Gold, melt: 0);
        to.Add(Cone(V(0, 0.98f, 0), V(0, 1.20f, 0), 0.024f).Turn(V(0, 0, 0), 4, 20, 13), 0x4A3426, melt: 0);
        var shield = V(0.42f, 0.20f, 0.12f);
        to.Add(Ball(shield, V(0.34f, 0.07f, 0.40f)).Turn(shield, 0, 25, 38), 0x7A2A26, melt: 0);
        to.Add(Ball(shield + V(0, 0.035f, 0), V(0.10f, 0.07f, 0.10f)).Turn(shield, 0, 25, 38), Gold, melt: 0);
        var helmet = V(-0.40f, 0.12f, 0.22f);
        to.Add(Ball(helmet, V(0.15f, 0.17f, 0.17f)).Cut(Box(helmet + V(0, -0.06f, 0.14f), V(0.09f, 0.10f, 0.10f), round: 0.02f)).Turn(helmet, 30, 50, 40), Steel * 0.9f, melt: 0);
    }
}
