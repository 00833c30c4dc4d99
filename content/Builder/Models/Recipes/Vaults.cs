using System.Numerics;
using static Builder.Models.Carpentry;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>The parts of tombs, lairs and arenas. Walls run along x and face z.</summary>
public static class Vaults
{
    static readonly PartMaterial Grey = 0x8E9098, Dark = 0x666974, Gold = 0xD9AE54, Bone = 0xE2D9C2;
    static readonly PartMaterial Flame = new PartMaterial(new(1f, 0.62f, 0.18f)).Glow(), Ember = new PartMaterial(new(0.96f, 0.36f, 0.10f)).Glow();

    public static IEnumerable<Recipe> All() =>
    [
        new("tomb_wall", Step: 0.08f, Triangles: 1000, () => Figure.Of(Wall)) { KeepsFlatFaces = true },
        new("tomb_corner", 0.08f, 400, () => Figure.Of(Corner)) { KeepsFlatFaces = true },
        new("torch", 0.025f, 600, () => Figure.Of(Torch)),
        new("coffin", 0.035f, 700, () => Figure.Of(Coffin)) { KeepsFlatFaces = true },
        new("statue", 0.045f, 3200, () => Figure.Of(Statue)) { KeepsFlatFaces = true },
        new("castle_crown", 0.012f, 1600, () => Figure.Of(CastleCrown)),
        new("carpet", 0.035f, 60, () => Figure.Of(Carpet)) { KeepsFlatFaces = true },
        new("throne", 0.06f, 700, () => Figure.Of(Throne)) { KeepsFlatFaces = true },
        new("dais_steps", 0.03f, 240, () => Figure.Of(DaisSteps)) { KeepsFlatFaces = true },
        new("bones", 0.014f, 500, () => Figure.Of(Bones)),
        new("bones_ribs", 0.014f, 1300, () => Figure.Of(SmallRibs)),
        new("bones_limbs", 0.012f, 360, () => Figure.Of(Limbs)),
        new("ribs", 0.08f, 2200, () => Figure.Of(Ribs)),
        new("spikes", 0.08f, 700, () => Figure.Of(Spikes)),
        new("hoard", 0.03f, 2400, () => Figure.Of(Hoard)) { KeepsFlatFaces = true },
        new("stands", 0.09f, 150, () => Figure.Of(Stands)) { KeepsFlatFaces = true },
        new("spectators", 0.05f, 1100, () => Figure.Of(Spectators)),
    ];

    /// <summary>6 m of masonry. The niche is too shallow for the camera to enter.</summary>
    static void Wall(SdfModel to)
    {
        // The wall with its niche, and the frame around the niche.
        var niche = Cone(V(0, 0.8f, 0.5f), V(0, 3.2f, 0.5f), 1).And(SharpBox(V(0, 3.1f, 0.5f), V(2, 2, 0.32f)));
        to.Add(SharpBox(V(0, 3.4f, -0.4f), V(3, 3.9f, 0.8f)).Cut(niche), Grey);
        to.Add(niche.Grow(0.3f).And(SharpBox(V(0, 3, 0.3f), V(2, 3, 0.28f))).Cut(niche.Move(V(0, 0, 0.2f))), Dark);
        to.Paint(niche.Grow(0.05f).And(SharpBox(V(0, 3, 0.15f), V(2, 3, 0.2f))), 0x33353F);
        foreach (var y in (float[])[0.2f, 5.4f, 7.2f])
        {
            to.Add(SharpBox(V(0, y, -0.3f), V(3, 0.3f, 0.95f)), Dark);
        }
        // Pilasters, and stones that stick out.
        BothSides((s, _) => to.Add(SharpBox(V(s * 2.75f, 3.4f, 0.4f), V(0.3f, 3.7f, 0.32f)), Grey * 1.12f));
        for (var i = 0; i < 8; i++)
        {
            var side = i % 2 == 0 ? -1 : 1;
            to.Add(SharpBox(V(side * (1.75f + i % 3 * 0.1f), 1 + i * 0.53f, 0.4f), V(0.36f, 0.19f, 0.11f)), Grey * (i % 3 == 0 ? 0.85f : 1.12f));
        }
        // The urn.
        to.Add(Ball(V(0, 1.55f, 0.32f), V(0.34f, 0.45f, 0.26f)).Melt(Drum(V(0, 1.9f, 0.32f), height: 0.32f, bottomRadius: 0.14f, topRadius: 0.22f), 0.1f), 0xB08A52);
    }

    static void Corner(SdfModel to)
    {
        to.Add(SharpBox(V(0, 3.6f, 0), V(0.9f, 4.1f, 0.9f)), Grey * 1.12f);
        foreach (var y in (float[])[0.25f, 5.4f, 7.6f])
        {
            to.Add(SharpBox(V(0, y, 0), V(1.08f, 0.35f, 1.08f)), Dark);
        }
    }

    /// <summary>A torch on a wall's pilaster. Place it at the wall's position: the model contains the offset.</summary>
    static void Torch(SdfModel to)
    {
        to.Add(Tube(0.05f, 0.08f, V(2.75f, 2.3f, 0.7f), V(2.75f, 2.5f, 1), V(2.75f, 3, 1.1f)), 0x3E424C);
        // The torch's copper bowl. Gold would look green in the cold light of the tombs.
        to.Add(Drum(V(2.75f, 2.95f, 1.1f), height: 0.2f, bottomRadius: 0.1f, topRadius: 0.22f), 0xA8583A);
        to.Add(Ball(V(2.75f, 3.14f, 1.1f), V(0.18f, 0.05f, 0.18f)), new PartMaterial(new(1f, 0.40f, 0.12f)).Glow(), melt: 0);
        // Flames without yellow, which would look green in the cold light of the tombs.
        var foot = V(2.75f, 3.22f, 1.1f);
        foreach (var (x, z, high, thick) in (ReadOnlySpan<(float, float, float, float)>)[(0.02f, 0, 0.74f, 0.17f), (-0.13f, 0.05f, 0.46f, 0.115f), (0.13f, 0.06f, 0.38f, 0.105f)])
        {
            to.Add(Tube(thick, 0.015f, foot + V(x * 0.5f, 0, z), foot + V(x * 1.3f, high * 0.42f, z), foot + V(x * 0.9f, high * 0.74f, z), foot + V(x * 1.5f + 0.03f, high, z)), Ember, melt: 0.05f);
        }
        foreach (var (high, material) in (ReadOnlySpan<(float, PartMaterial)>)[(0.62f, new(new(1f, 0.44f, 0.13f))), (0.36f, new(new(1f, 0.56f, 0.20f))), (0.13f, new(new(1f, 0.66f, 0.34f)))])
        {
            var belowWavyLine = new Shape(p => p.Y - foot.Y - high - 0.10f * MathF.Cos(3 * MathF.Atan2(p.X - foot.X, p.Z - foot.Z)), bounds: new(V(2, 3, 0.5f), V(3.5f, 4.2f, 1.7f)));
            to.Paint(belowWavyLine, material.Glow(), onlyOn: Ember);
        }
    }

    static void Coffin(SdfModel to)
    {
        to.Add(SharpBox(V(0, 0.08f, 0), V(0.8f, 0.14f, 1.45f)), Dark);
        to.Add(SharpBox(V(0, 0.5f, 0), V(0.6f, 0.35f, 1.25f)), Grey);
        to.Add(Box(V(0, 0.9f, 0), V(0.7f, 0.09f, 1.35f), round: 0.04f), Dark);
        // A stone figure on the lid, with a golden sword.
        to.Add(Ball(V(0, 1.12f, -0.85f), 0.2f), Grey * 1.25f);
        to.Add(Cone(V(0, 0.98f, -0.4f), V(0, 0.98f, 0.95f), 0.33f, 0.17f), Grey * 1.25f);
        to.Add(Cone(V(0, 1.32f, -0.45f), V(0, 1.18f, 0.75f), 0.05f, 0.04f), Gold);
        to.Add(Cone(V(-0.2f, 1.29f, -0.2f), V(0.2f, 1.29f, -0.2f), 0.045f), Gold);
    }

    /// <summary>The statue of a king, with both hands on the pommel of his sword.</summary>
    static void Statue(SdfModel to)
    {
        PartMaterial pale = Grey * 1.28f, cloth = Grey * 1.08f, shade = Grey * 0.82f;
        to.Add(SharpBox(V(0, 0.1f, 0), V(1.1f, 0.35f, 1.1f)), Dark);
        to.Add(SharpBox(V(0, 0.8f, 0), V(0.88f, 0.45f, 0.88f)), Grey);
        // The head has small details, so its mesh is finer.
        to.FineRegion = new(V(-0.45f, 4.0f, -0.2f), V(0.45f, 5.1f, 0.62f));
        // A long coat, and over it a cloak that opens in front.
        to.Add(Drum(V(0, 1.2f, 0), height: 2.3f, bottomRadius: 0.56f, topRadius: 0.40f).Ripple(0.05f, p => 0.035f * MathF.Cos(MathF.Atan2(p.X, p.Z) * 10)), pale, melt: 0);
        var cloak = Cone(V(0, 3.75f, -0.10f), V(0, 1.1f, -0.16f), 0.52f, 0.80f).Ripple(0.06f, p => 0.045f * MathF.Cos(MathF.Atan2(p.X, p.Z) * 8) * Math.Clamp(4 - p.Y, 0, 1));
        to.Add(cloak.And(SharpBox(V(0, 2.45f, -0.05f), V(1, 1.25f, 1))).Cut(Cone(V(0, 3.85f, 0.62f), V(0, 1, 0.85f), 0.40f, 0.62f)).Cut(SharpBox(V(0, 3.4f, 0.68f), V(1, 0.55f, 0.50f))), cloth, melt: 0);
        to.Add(Ball(V(0, 3.42f, -0.02f), V(0.50f, 0.50f, 0.36f)), pale, melt: 0.1f);
        to.Add(Ball(V(0, 3.60f, -0.08f), V(0.62f, 0.36f, 0.42f)).Cut(SharpBox(V(0, 3.15f, 0), V(1, 0.32f, 1))).Cut(Cone(V(0, 3.2f, 0.55f), V(0, 4, 0.40f), 0.22f, 0.08f)), cloth * 1.12f, melt: 0.06f);
        // The face, with heavy brows, a straight nose and a broad beard.
        to.Add(Ball(V(0, 4.38f, 0), V(0.27f, 0.34f, 0.29f)).Melt(Cone(V(0, 3.95f, -0.03f), V(0, 4.2f, 0), 0.19f), 0.08f), pale, melt: 0);
        to.Add(Cone(V(0, 4.46f, 0.28f), V(0, 4.31f, 0.345f), 0.035f, 0.052f), pale, melt: 0.03f);
        to.Add(Tube(0.042f, 0.042f, V(-0.19f, 4.475f, 0.20f), V(-0.07f, 4.495f, 0.278f), V(0.07f, 4.495f, 0.278f), V(0.19f, 4.475f, 0.20f)), pale, melt: 0.03f);
        to.Add(Ball(V(0, 4.08f, 0.16f), V(0.25f, 0.22f, 0.18f)).Melt(Cone(V(0, 4.02f, 0.23f), V(0, 3.72f, 0.34f), 0.155f, 0.06f), 0.1f)
            .Ripple(0.02f, p => 0.016f * MathF.Cos(p.X * 62)).Cut(SharpBox(V(0, 4.42f, 0.2f), V(0.4f, 0.19f, 0.4f))), cloth * 1.1f, melt: 0);
        BothSides((s, _) =>
        {
            // An eye, half the moustache, the hair, a shoulder and an arm.
            to.Paint(Ball(V(s * 0.105f, 4.425f, 0.255f), V(0.060f, 0.036f, 0.08f)), shade);
            to.Add(Tube(0.050f, 0.018f, V(s * 0.02f, 4.235f, 0.315f), V(s * 0.11f, 4.215f, 0.290f), V(s * 0.20f, 4.13f, 0.245f)), cloth * 1.22f, melt: 0.01f);
            to.Add(Tube(0.075f, 0.045f, V(s * 0.235f, 4.56f, -0.02f), V(s * 0.285f, 4.30f, -0.03f), V(s * 0.265f, 4.02f, 0.02f)), cloth * 1.1f, melt: 0.02f);
            to.Add(Ball(V(s * 0.56f, 3.62f, -0.06f), V(0.23f, 0.23f, 0.25f)), cloth * 1.12f, melt: 0.06f);
            to.Add(Tube(0.165f, 0.125f, V(s * 0.56f, 3.60f, -0.02f), V(s * 0.62f, 3.12f, 0.20f), V(s * 0.17f, 2.98f, 0.60f)), pale, melt: 0.03f);
            to.Add(Cuff(V(s * 0.44f, 3.06f, 0.35f), V(s * 0.24f, 3.0f, 0.54f), 0.165f, 0.175f), cloth, melt: 0);
            to.Add(Ball(V(s * 0.075f, 2.98f, 0.68f), V(0.125f, 0.10f, 0.12f)), pale * 1.05f, melt: 0.02f);
        });
        // The sword.
        to.Add(Box(V(0, 1.95f, 0.70f), V(0.13f, 0.76f, 0.05f), round: 0.04f), Dark, melt: 0);
        to.Add(Cone(V(-0.34f, 2.70f, 0.70f), V(0.34f, 2.70f, 0.70f), 0.062f), Gold, melt: 0);
        to.Add(Cone(V(0, 2.70f, 0.70f), V(0, 3.02f, 0.70f), 0.048f), Dark, melt: 0);
        Crown(to, V(0, 4.58f, -0.01f), size: 1);
    }

    /// <summary>Adds a crown, which fits the statue at size 1.</summary>
    static void Crown(SdfModel to, Vector3 at, float size)
    {
        var circlet = Drum(at, height: 0.16f * size, bottomRadius: 0.295f * size, topRadius: 0.315f * size, round: 0.01f * size);
        to.Add(circlet.Cut(Drum(at + V(0, 0.06f * size, 0), 0.2f * size, 0.225f * size, 0.25f * size)), Gold, melt: 0);
        for (var i = 0; i < 8; i++)
        {
            var foot = at + V(0, 0.13f, 0.285f) * size;
            to.Add(Cone(foot, foot + V(0, i % 2 == 0 ? 0.22f : 0.12f, 0.025f) * size, 0.055f * size, 0.018f * size).Turn(at, 0, i * 45, 0), Gold, melt: 0.01f * size);
        }
    }

    /// <summary>The crown that players fight for in a siege. It floats above its holder.</summary>
    static void CastleCrown(SdfModel to)
    {
        Crown(to, V(0, 0, 0), size: 1);
        // The lower rim and the red cap, then the jewels.
        to.Add(Drum(V(0, -0.02f, 0), height: 0.055f, bottomRadius: 0.31f, topRadius: 0.31f, round: 0.02f).Cut(Drum(V(0, -0.1f, 0), 0.2f, 0.24f, 0.24f)), Gold * 1.15f, melt: 0);
        to.Add(Ball(V(0, 0.06f, 0), V(0.255f, 0.20f, 0.255f)).And(SharpBox(V(0, 0.15f, 0), V(1, 0.15f, 1))), 0xA8283A, melt: 0);
        for (var i = 0; i < 8; i++)
        {
            to.Add(Ball(V(0, 0.095f, 0.315f), V(0.035f, 0.042f, 0.022f)).Turn(V(0, 0, 0), 0, i * 45, 0), i % 2 == 0 ? 0xD8283C : 0x3A8FE0, melt: 0);
            if (i % 2 == 0)
                to.Add(Ball(V(0, 0.375f, 0.312f), 0.034f).Turn(V(0, 0, 0), 0, i * 45, 0), 0xFFF2D0, melt: 0);
        }
    }

    /// <summary>4 m of carpet. Its flat boxes hide the seams between pieces.</summary>
    static void Carpet(SdfModel to)
    {
        to.Add(SharpBox(V(0, -0.02f, 0), V(2.01f, 0.06f, 1.7f)), 0x9C2F2A);
        BothSides((s, _) =>
        {
            // One of the two borders, and one half of the diamond in the middle.
            to.Add(SharpBox(V(0, -0.01f, s * 1.42f), V(2.01f, 0.056f, 0.09f)), Gold);
            foreach (var turn in (float[])[45, -45])
            {
                to.Add(SharpBox(V(s * 0.36f, -0.01f, 0), V(0.45f, 0.055f, 0.055f)).Turn(V(s * 0.36f, 0, 0), 0, turn, 0).Move(V(0, 0, s * turn / 45 * 0.30f)), Gold);
            }
        });
    }

    static void Throne(SdfModel to)
    {
        for (var step = 0; step < 4; step++)
        {
            to.Add(SharpBox(V(0, step * 0.25f - 0.2f, 0), V(3.4f - step * 0.45f, 0.45f, 2.8f - step * 0.45f)), step % 2 == 0 ? Grey : Dark);
        }
        // The seat, the back with its points, and the arms.
        to.Add(SharpBox(V(0, 1.35f, 0), V(0.8f, 0.4f, 0.7f)), 0x9C2F2A);
        to.Add(Box(V(0, 2.7f, -0.7f), V(0.9f, 1.8f, 0.18f), round: 0.1f), Dark);
        BothSides((s, _) => to.Add(Box(V(s * 0.95f, 1.6f, 0), V(0.18f, 0.65f, 0.8f), round: 0.08f), Grey));
        for (var i = -2; i <= 2; i++)
        {
            to.Add(Cone(V(i * 0.35f, 4.3f, -0.7f), V(i * 0.55f, 5.5f - Math.Abs(i) * 0.3f, -0.7f), 0.18f, 0.05f), Gold);
        }
    }

    /// <summary>One of 24 pieces of a round staircase with a radius of 11 m.</summary>
    static void DaisSteps(SdfModel to)
    {
        for (var step = 1; step <= 6; step++)
        {
            var from = Begin(step);
            var end = Begin(step + 1) + 0.05f;
            // 4 cm above the ground where the next step begins.
            var top = step * 0.2f - 0.56f;
            to.Add(SharpBox(V(0, top - 0.25f, (from + end) / 2), V((11 - from) * MathF.Tan(MathF.PI / 24), 0.25f, (end - from) / 2)), Grey * (step % 2 == 0 ? 1.2f : 1.08f));
        }
        // A candle.
        to.Add(Drum(V(1.6f, -0.36f, -1.6f), height: 0.26f, bottomRadius: 0.07f, topRadius: 0.06f), Bone);
        to.Add(Cone(V(1.6f, -0.04f, -1.6f), V(1.6f, 0.1f, -1.6f), 0.05f, 0.02f), Flame);

        // Inverse smoothstep: returns the z at which a step begins on the plateau's edge.
        static float Begin(int step)
        {
            if (step == 1)
                return -1.9f;
            return step > 6 ? 2 : -4 * MathF.Sin(MathF.Asin(1 - (step - 1) / 3f) / 3);
        }
    }

    static Shape Limb(Vector3 from, Vector3 to, float thick) =>
        Join(Cone(from, to, thick), Ball(from, thick * 1.7f), Ball(to, thick * 1.7f));

    /// <summary>A skull and a bone.</summary>
    static void Bones(SdfModel to)
    {
        to.Add(Ball(V(0, 0.10f, 0), 0.11f).Melt(Box(V(0, 0.035f, 0.065f), V(0.058f, 0.038f, 0.05f), round: 0.02f), 0.035f).Turn(V(0, 0.1f, 0), 0, 0, 14), Bone);
        BothSides((s, _) => to.Paint(Ball(V(s * 0.046f, 0.12f + s * 0.01f, 0.098f), 0.033f), 0x2A2420));
        to.Add(Limb(V(0.17f, 0.02f, -0.12f), V(0.30f, 0.02f, 0.13f), 0.018f), Bone * 0.93f);
    }

    static void SmallRibs(SdfModel to)
    {
        to.Add(Cone(V(0, 0.02f, -0.24f), V(0, 0.03f, 0.26f), 0.026f, 0.020f), Bone * 0.93f);
        for (var i = 0; i < 4; i++)
        {
            var z = -0.17f + i * 0.115f;
            var wide = 0.15f - i * 0.015f;
            BothSides((s, _) => to.Add(Tube(0.017f, 0.010f, V(0, 0.03f, z), V(s * wide * 0.8f, 0.075f, z + 0.02f), V(s * wide, 0.17f, z + 0.03f), V(s * wide * 0.55f, 0.235f - i * 0.02f, z + 0.04f)), Bone));
        }
    }

    static void Limbs(SdfModel to)
    {
        to.Add(Limb(V(-0.19f, 0.02f, -0.05f), V(0.17f, 0.025f, 0.08f), 0.019f), Bone);
        to.Add(Limb(V(-0.05f, 0.055f, 0.17f), V(0.07f, 0.035f, -0.16f), 0.017f), Bone * 0.93f);
        to.Add(Limb(V(0.22f, 0.015f, -0.14f), V(0.33f, 0.015f, -0.05f), 0.013f), Bone);
    }

    /// <summary>The ribs of a giant beast. Characters walk through them along z.</summary>
    static void Ribs(SdfModel to)
    {
        for (var i = -2; i <= 2; i++)
        {
            var size = 1 - i * i * 0.05f;
            var z = i * 1.7f;
            to.Add(Ball(V(0, 5.6f * size, z), V(0.45f, 0.4f, 0.95f)), Bone * 0.9f);
            to.Add(Cone(V(0, 5.6f * size, z), V(0, 5.6f * size + 1, z - 0.3f), 0.25f, 0.08f), Bone * 0.9f);
            BothSides((s, _) => to.Add(Tube(0.27f, 0.15f, V(0, 5.6f * size, z), V(s * 1.8f, 5.3f * size, z), V(s * 3.2f, 3.9f * size, z), V(s * 3.8f, 2, z), V(s * 3.5f, -0.4f, z)), Bone));
        }
    }

    /// <summary>Spikes of black glass, which reach into the ground to avoid gaps on slopes.</summary>
    static void Spikes(SdfModel to)
    {
        PartMaterial glass = 0x38303C;
        to.Add(Ball(V(0, -0.5f, 0), V(2.1f, 1, 1.9f)), 0x54484A, melt: 0.2f);
        for (var i = 0; i < 5; i++)
        {
            var way = Vector3.Transform(V(0, 0, i == 0 ? 0.1f : 0.8f), Angles.Turn(0, i * 95, 0));
            var foot = (way * 0.3f) with { Y = -2.5f };
            var tip = way * 1.9f + V(0, 5 - i * 0.8f, 0);
            to.Add(Cone(foot, tip, 1.1f - i * 0.08f, 0.06f), glass);
        }
        to.Paint(SharpBox(V(0, 0, 0), V(4, 0.62f, 4)), 0x6A2C20, onlyOn: glass);
    }

    /// <summary>A dragon's heap of coins, with cups, a crown and jewels.</summary>
    static void Hoard(SdfModel to)
    {
        const float GoldenAngle = 2.39996f; // spreads the coins evenly
        PartMaterial dark = 0xB98430, coin = 0xE3B24A, bright = 0xF6D57A;
        // Returns a point on the heap, from its top (0) to its rim (1).
        Vector3 On(float turn, float share)
        {
            var (x, z) = MathF.SinCos(turn);
            return V(x * 2.3f * share, 1.05f * (0.5f + 0.5f * MathF.Cos(share * MathF.PI)), z * 2.1f * share);
        }
        // The shortest distance to a slope is about 0.8 of the vertical one.
        to.Add(new Shape(point => (point.Y - On(0, MathF.Min(1, V(point.X / 2.3f, 0, point.Z / 2.1f).Length())).Y + 0.06f) * 0.8f, new(V(-2.4f, -0.3f, -2.2f), V(2.4f, 1.1f, 2.2f)))
            .And(Ball(V(0, 0.4f, 0), V(2.4f, 1.6f, 2.2f))), dark);
        for (var i = 0; i < 230; i++)
        {
            var turn = i * GoldenAngle;
            var share = MathF.Sqrt((i + 0.5f) / 230);
            var slope = 36 * MathF.Sin(share * MathF.PI);
            var at = On(turn, share) - V(0, 0.015f, 0);
            var lying = Coin(at, height: 0.05f, radius: 0.15f)
                .Turn(at, slope * MathF.Cos(turn) + 14 * MathF.Sin(i * 3.1f), 0, 14 * MathF.Cos(i * 5.3f) - slope * MathF.Sin(turn));
            to.Add(lying, i % 3 == 0 ? bright : coin, melt: 0);
        }
        // Two cups, a crown and jewels among the coins.
        foreach (var (turn, share, lean) in (ReadOnlySpan<(float, float, float)>)[(0.5f, 0.45f, 24), (3.9f, 0.55f, -62)])
        {
            var foot = On(turn, share);
            var bowl = Cone(foot + V(0, 0.30f, 0), foot + V(0, 0.42f, 0), 0.12f, 0.17f).Cut(Ball(foot + V(0, 0.55f, 0), 0.17f));
            var cup = Join(Drum(foot, height: 0.05f, bottomRadius: 0.13f, topRadius: 0.10f), Cone(foot, foot + V(0, 0.24f, 0), 0.035f), bowl);
            to.Add(cup.Turn(foot, 0, 0, lean), bright, melt: 0);
        }
        var crown = On(0, 0.05f) + V(0, 0.06f, 0);
        to.Add(Ring(crown, 0.21f, 0.045f).Turn(crown, 14, 0, 8), bright, melt: 0);
        for (var i = 0; i < 6; i++)
        {
            to.Add(Cone(crown + V(0, 0, 0.21f), crown + V(0, 0.2f, 0.24f), 0.05f, 0.015f).Turn(crown, 0, i * 60, 0).Turn(crown, 14, 0, 8), bright, melt: 0.01f);
            var jewel = On(i * 1.7f + 1, 0.35f + i * 0.09f) + V(0, 0.05f, 0);
            to.Add(Ball(jewel, V(0.075f, 0.06f, 0.075f)), (i % 3) switch { 0 => 0xC8323A, 1 => 0x2E8FC8, _ => 0x3AA868 }, melt: 0);
        }
    }

    /// <summary>8 m of an arena's stands: rising benches behind a parapet.</summary>
    static void Stands(SdfModel to)
    {
        PartMaterial sandstone = 0xD8C49C;
        to.Add(SharpBox(V(0, 1, 0), V(4, 1.5f, 0.35f)), sandstone);
        to.Add(SharpBox(V(0, 2.5f, 0), V(4, 0.14f, 0.5f)), sandstone * 0.82f);
        for (var row = 0; row < 5; row++)
        {
            to.Add(SharpBox(V(0, 0.9f + row * 0.4f, -1 - row * 1.2f), V(4.1f + row * 0.17f, 1.4f + row * 0.4f, 0.62f)), sandstone * (row % 2 == 0 ? 0.9f : 1));
        }
        BothSides((s, _) =>
        {
            // A banner, and a pole of the awning.
            to.Add(SharpBox(V(s * 2, 1.6f, 0.4f), V(0.55f, 0.8f, 0.09f)), s < 0 ? 0xB5443C : Blue);
            to.Add(Cone(V(s * 3.4f, 5, -6), V(s * 3.4f, 8.4f, -6), 0.12f), Timber);
        });
        to.Add(SharpBox(V(0, 8.2f, -4.8f), V(3.8f, 0.09f, 1.7f)).Turn(V(0, 8.2f, -4.8f), 12, 0, 0), 0xB5443C);
    }

    /// <summary>Spectators for the benches of <see cref="Stands"/>. They have no legs, and most have no arms.</summary>
    static void Spectators(SdfModel to)
    {
        PartMaterial[] coats = [0xB5443C, 0x4A78B8, 0xD9AE54, 0x5C8446, 0x7A5C8A, 0xC9B994], skins = [0xF0C3A0, 0xD8A27A, 0x9A6A4A], hair = [0x3B302E, 0x8A5A30, 0xE0BC6A, 0xC8C4BC];
        for (var i = 0; i < 15; i++)
        {
            var row = i % 5;
            var place = i / 5;
            var seat = V(-2.9f + place * 2.4f + row * 0.37f + 0.3f * MathF.Sin(i * 2.3f), 2.3f + row * 0.8f, -1 - row * 1.2f);
            to.Add(Cone(seat + V(0, 0.1f, 0), seat + V(0, 0.55f, 0.03f), 0.27f, 0.2f), coats[i * 7 % coats.Length], melt: 0);
            to.Add(Ball(seat + V(0, 0.92f, 0.04f), 0.17f), skins[i * 5 % skins.Length], melt: 0);
            to.Add(Ball(seat + V(0, 0.98f, -0.02f), V(0.185f, 0.15f, 0.17f)), hair[i * 3 % hair.Length], melt: 0);
            // Every fourth spectator raises both arms.
            if (i % 4 == 1)
                BothSides((s, _) => to.Add(Cone(seat + V(s * 0.22f, 0.5f, 0), seat + V(s * 0.4f, 1.15f, 0.08f), 0.075f, 0.06f), coats[i * 7 % coats.Length], melt: 0));
        }
    }
}
