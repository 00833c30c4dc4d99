using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>The models of the lobby and the character creation. Zones also use some of them.</summary>
public static class Stages
{
    static readonly PartMaterial Stone = 0xA89F93, Dark = 0x7F776F, Gold = 0xCFA04C, Iron = 0x4A4A52, Wood = 0x5A3D2A;

    public static IEnumerable<Recipe> All() =>
    [
        new("stage_floor", Step: 0.090f, Triangles: 6000, () => Figure.Of(Floor)),
        new("stage_stand", 0.030f, 3000, () => Figure.Of(Stand)),
        new("balustrade", 0.032f, 3500, () => Figure.Of(Balustrade)),
        new("pillar", 0.050f, 4500, () => Figure.Of(Pillar)),
        new("pillar_arch", 0.035f, 400, () => Figure.Of(Arch)) { KeepsFlatFaces = true },
        new("brazier", 0.022f, 3500, () => Figure.Of(to => Brazier(to, i => new(0.95f, 0.30f + 0.06f * (i % 4), 0.08f)))),
        new("brazier_cold", 0.022f, 3500, () => Figure.Of(to => Brazier(to, i => new(0.16f, 0.46f + 0.07f * (i % 4), 0.98f)))),
        .. Colours().Select(colour => new Recipe("standard_" + colour.Name, 0.024f, 2200, () => Figure.Of(to => Standard(to, colour.Cloth, colour.Sign)))),
        new("court_owl", 0.007f, 2500, () => Owl(isHead: false)),
        new("court_owl_head", 0.007f, 2500, () => Owl(isHead: true)),
        new("valley", 2.4f, 14000, () => Figure.Of(Valley)),
        new("mountain", 3.0f, 6000, () => Figure.Of(Mountain)),
        new("clearing", 0.9f, 5000, () => Figure.Of(Clearing)),
    ];

    static (string Name, PartMaterial Cloth, PartMaterial Sign)[] Colours() =>
        [("warrior", 0x8E2E2A, 0xE6C47A), ("assassin", 0x2F5B66, 0xC9D6DA), ("archer", 0x3F6B3E, 0xE4D79A), ("sorcerer", 0x4B3F8F, 0xD9C6F2)];

    /// <summary>The body or head of an owl, separate so that the head can turn.</summary>
    static Figure Owl(bool isHead)
    {
        const float Neck = 0.24f, Spread = 0.2f;
        PartMaterial feathers = 0x8A7258;
        var owl = OddPets.Owl(feathers, down: 0xEADCC2, iris: 0xF0A830).SdfModel;
        var rest = owl.Without(owl.Parts.Where(part => !IsKept(part.Shape.Bounds)));
        if (!isHead)
            BothSides((s, _) => AddClosedWing(s));
        return new() { SdfModel = rest };

        bool IsKept(Bounds part)
        {
            var isOfHead = (part.Low.Y + part.High.Y) / 2 > Neck;
            var isOpenWing = MathF.Max(part.High.X, -part.Low.X) > Spread;
            if (isOpenWing)
                return false;
            return isHead ? isOfHead : !isOfHead;
        }

        void AddClosedWing(float s)
        {
            var root = V(s * 0.098f, 0.135f, 0);
            var wing = Ball(root - V(0, 0, 0.02f), V(0.032f, 0.092f, 0.085f)).Turn(root, 20, 0, s * 6);
            rest.Add(wing, feathers * 0.8f, melt: 0);
        }
    }

    static Shape Disc(float low, float high, float radius, float round = 0.02f) => Drum(V(0, low, 0), height: high - low, radius, radius, round);

    /// <summary>A round floor of slabs with a star of eight rays. Its top is at height 0.</summary>
    static void Floor(SdfModel to)
    {
        // The floor is darker than the characters who stand on it.
        PartMaterial slab = 0x8A8B8E, seams = 0x66676C;
        to.Add(Disc(low: -0.45f, high: 0, radius: 7.0f, round: 0.03f), slab);
        to.Add(Disc(-0.60f, -0.20f, 7.55f, 0.03f), seams);
        var skin = SharpBox(V(0, 0, 0), V(8, 0.06f, 8));
        foreach (var radius in (float[])[6.55f, 4.55f, 2.3f])
        {
            to.Paint(Disc(-0.1f, 0.1f, radius + 0.09f).Cut(Disc(-0.2f, 0.2f, radius - 0.09f)), radius > 6 ? Gold * 0.9f : seams);
        }
        for (var i = 0; i < 16; i++)
        {
            var seam = SharpBox(V(0, 0, 5.55f), V(0.045f, 0.1f, 0.92f)).Turn(Vector3.Zero, 0, i * 22.5f, 0);
            to.Paint(seam, seams);
        }
        // Paints the long rays last, so that they cover the short ones.
        foreach (var (length, from, material) in (ReadOnlySpan<(float, int, PartMaterial)>)[(1.6f, 45, seams), (2.2f, 0, Gold * 0.85f)])
        {
            var ray = new Shape(p => MathF.Max(MathF.Abs(p.X) - 0.36f * (1 - p.Z / length), -p.Z), new(V(-0.4f, -0.2f, 0), V(0.4f, 0.2f, length)));
            for (var turn = from; turn < 360; turn += 90)
            {
                to.Paint(ray.And(skin).Turn(Vector3.Zero, 0, turn, 0), material);
            }
        }
    }

    /// <summary>A stand for a character. Stands wider than 1.66 m would overlap.</summary>
    static void Stand(SdfModel to)
    {
        to.Add(Disc(low: -0.1f, high: 0.09f, radius: 0.80f, round: 0.02f), Dark);
        to.Add(Disc(0, 0.16f, 0.67f, 0.02f), Stone);
        to.Paint(Disc(0.1f, 0.3f, 0.60f).Cut(Disc(0, 0.4f, 0.54f)), Gold);
        to.Paint(Disc(0.06f, 0.115f, 1).Cut(Disc(0, 0.14f, 0.65f)), Gold);
    }

    static void Balustrade(SdfModel to)
    {
        // The foot, the rail, and the balusters between them.
        to.Add(Box(V(0, 0.09f, 0), V(1.25f, 0.10f, 0.20f), round: 0.02f), Dark);
        to.Add(Box(V(0, 0.96f, 0), V(1.25f, 0.075f, 0.19f), round: 0.03f), Stone);
        for (var i = -2; i <= 2; i++)
        {
            var x = i * 0.44f;
            to.Add(Drum(V(x, 0.15f, 0), height: 0.12f, bottomRadius: 0.105f, topRadius: 0.075f), Stone);
            to.Add(Ball(V(x, 0.42f, 0), V(0.105f, 0.20f, 0.105f)), Stone, melt: 0.05f);
            to.Add(Drum(V(x, 0.55f, 0), 0.36f, 0.055f, 0.095f), Stone, melt: 0.04f);
        }
        // A post with a ball on top, at one end of the balustrade.
        to.Add(Box(V(1.25f, 0.55f, 0), V(0.19f, 0.60f, 0.23f), round: 0.02f), Stone * 1.04f);
        to.Add(Box(V(1.25f, 1.17f, 0), V(0.24f, 0.05f, 0.28f), round: 0.02f), Dark);
        to.Add(Ball(V(1.25f, 1.33f, 0), 0.15f), Stone * 1.04f);
    }

    static void Pillar(SdfModel to)
    {
        to.Add(Box(V(0, 0.14f, 0), V(0.62f, 0.16f, 0.62f), round: 0.03f), Dark);
        to.Add(Ring(V(0, 0.38f, 0), 0.44f, 0.11f), Stone);
        // The shaft, with twelve grooves.
        var shaft = Drum(V(0, 0.3f, 0), height: 4.6f, bottomRadius: 0.45f, topRadius: 0.37f, round: 0);
        to.Add(new Shape(p => shaft.Distance(p) + 0.018f * (1 + MathF.Cos(MathF.Atan2(p.X, p.Z) * 12)), shaft.Bounds), Stone);
        to.Add(Ring(V(0, 4.78f, 0), 0.37f, 0.075f), Gold * 0.9f);
        to.Add(Drum(V(0, 4.85f, 0), 0.42f, 0.38f, 0.62f, round: 0.02f), Stone);
        to.Add(Box(V(0, 5.38f, 0), V(0.68f, 0.13f, 0.68f), round: 0.03f), Dark);
    }

    /// <summary>A wall with an arch, on the tops of two pillars that stand 4.2 m apart.</summary>
    static void Arch(SdfModel to)
    {
        // Uses only blocks with flat faces, because other shapes would look uneven from afar.
        const float Radius = 1.72f, Foot = 5.3f, Top = 7.25f, End = 2.62f, Half = 0.40f;
        // The small rotation prevents flicker where neighbouring walls overlap.
        void Wall(Shape block, PartMaterial material) => to.Add(block.Turn(Vector3.Zero, 0, 0.4f, 0), material);
        Wall(Box(V(0, (Foot + Radius + Top) / 2, 0), V(Radius, (Top - Foot - Radius) / 2, Half)), Stone);
        Wall(Box(V(0, 7.33f, 0), V(2.72f, 0.13f, 0.58f), round: 0.03f), Dark);
        BothSides((s, _) =>
        {
            Wall(Box(V(s * (Radius + End) / 2, (Foot + Top) / 2, 0), V((End - Radius) / 2, (Top - Foot) / 2, Half)), Stone);
            // Fills the corner above the arch with a triangle.
            var touch = V(s, 1, 0) * (Radius / MathF.Sqrt(2)) + V(0, Foot, 0);
            var size = Radius * (MathF.Sqrt(2) - 1);
            Wall(Wedge(touch, halfX: size, rise: size, halfZ: Half).Turn(touch, 0, 0, s * -45), Stone);
        });
        // The stones around the arch, and the keystone.
        const int Stones = 12;
        for (var i = 0; i < Stones; i++)
        {
            to.Add(Box(V(0, Foot + Radius + 0.10f, 0), V(0.24f, 0.10f, 0.47f)).Turn(V(0, Foot, 0), 0, 0, 90 - (i + 0.5f) * 180 / Stones), Dark);
        }
        to.Add(Box(V(0, 7.06f, 0), V(0.20f, 0.26f, 0.53f), round: 0.03f), Gold * 0.9f);
    }

    static void Brazier(SdfModel to, Func<int, Vector3> ember)
    {
        // The three legs of the brazier.
        for (var i = 0; i < 3; i++)
        {
            var foot = Vector3.Transform(V(0, 0, 0.34f), Angles.Turn(0, i * 120 + 20, 0));
            to.Add(Tube(0.030f, 0.022f, foot, foot * 0.45f + V(0, 0.42f, 0), foot * 0.75f + V(0, 0.86f, 0)), Iron);
            to.Add(Ball(foot + V(0, 0.02f, 0), 0.05f), Iron);
        }
        to.Add(Ring(V(0, 0.44f, 0), 0.155f, 0.018f), Gold);
        // The bowl, with coal and embers in it.
        to.Add(Ball(V(0, 1.07f, 0), V(0.38f, 0.26f, 0.38f)).Cut(Ball(V(0, 1.13f, 0), V(0.34f, 0.24f, 0.34f))).And(SharpBox(V(0, 0.9f, 0), V(0.5f, 0.17f, 0.5f))), Iron);
        to.Add(Ring(V(0, 1.065f, 0), 0.375f, 0.026f), Gold);
        for (var i = 0; i < 12; i++)
        {
            var at = Vector3.Transform(V(0, 0.99f + 0.02f * (i % 3), 0.085f * MathF.Sqrt(i)), Angles.Turn(0, i * 137.5f, 0));
            to.Add(Ball(at, V(0.085f, 0.062f, 0.075f)), i % 2 == 0 ? 0x3A2620 : new PartMaterial(ember(i)).Glow(), melt: 0);
        }
    }

    /// <summary>A long banner on a pole with a crossbar. The cloth hangs on its front, towards z.</summary>
    static void Standard(SdfModel to, PartMaterial cloth, PartMaterial emblem)
    {
        to.Add(Cone(V(0, 0, 0), V(0, 4.05f, 0), 0.050f, 0.042f), Wood);
        to.Add(Drum(V(0, -0.02f, 0), height: 0.14f, bottomRadius: 0.24f, topRadius: 0.13f), Iron);
        to.Add(Cone(V(-0.56f, 3.76f, 0.07f), V(0.56f, 3.76f, 0.07f), 0.036f), Wood);
        foreach (var at in (Vector3[])[V(-0.60f, 3.76f, 0.07f), V(0.60f, 3.76f, 0.07f), V(0, 4.16f, 0)])
        {
            to.Add(Ball(at, 0.070f), Gold);
        }
        // The banner's wavy cloth.
        var sheet = SharpBox(V(0, 2.72f, 0.11f), V(0.50f, 1.03f, 0.10f))
            // The shortest distance to the wavy cloth is about 0.9 of the horizontal one.
            .And(new Shape(p => MathF.Abs(p.Z - 0.11f - 0.035f * MathF.Sin(p.X * 9 + p.Y * 1.7f)) * 0.9f - 0.020f, new(V(-0.6f, 1.5f, -0.1f), V(0.6f, 3.9f, 0.3f))));
        // Cuts a notch into the lower edge of the banner.
        sheet = sheet.Cut(new Shape(p => MathF.Abs(p.X) + (p.Y - 2.02f) * 1.3f, new(V(-0.6f, 1.5f, -0.2f), V(0.6f, 2.1f, 0.4f))));
        to.Add(sheet, cloth, melt: 0);
        // The border and the emblem of the banner.
        var deep = V(0, 0, 0.11f);
        to.Paint(SharpBox(deep + V(0, 2.67f, 0), V(0.42f, 0.93f, 0.2f)).Cut(SharpBox(deep + V(0, 2.68f, 0), V(0.37f, 0.87f, 0.3f))), emblem * 0.9f);
        to.Paint(SharpBox(deep + V(0, 2.95f, 0), V(0.17f, 0.17f, 0.2f)).Turn(deep + V(0, 2.95f, 0), 0, 0, 45), emblem);
        to.Paint(SharpBox(deep + V(0, 2.95f, 0), V(0.085f, 0.085f, 0.2f)).Turn(deep + V(0, 2.95f, 0), 0, 0, 45), cloth);
        to.Paint(SharpBox(deep + V(0, 2.40f, 0), V(0.022f, 0.22f, 0.2f)), emblem);
    }

    static float River(float z) => 16 * MathF.Sin(z * 0.026f) + 9 * MathF.Sin(z * 0.061f + 1);

    /// <summary>A valley 336 m long, with a river whose surface is at height 0.</summary>
    static void Valley(SdfModel to)
    {
        static float Height(float x, float z)
        {
            var away = MathF.Abs(x - River(z));
            var bank = Math.Clamp((away - 5) / 9, 0, 1);
            var slope = MathF.Max(0, away - 34);
            return bank * 2.2f + slope * 0.16f + slope * slope * 0.0021f
                + Math.Clamp(away / 40, 0, 1) * (2.4f * MathF.Sin(x * 0.07f + 1) * MathF.Cos(z * 0.05f) + 1.1f * MathF.Sin(x * 0.16f + z * 0.11f));
        }
        // The shortest distance to a slope is about 0.7 of the vertical one.
        var land = new Shape(p => (p.Y - Height(p.X, p.Z)) * 0.7f, new(V(-170, -4, -10), V(170, 62, 330)));
        to.Add(land.And(SharpBox(V(0, 27, 160), V(168, 30, 168))), 0x6E8F4A);
        // Paints the fields first, so that the river covers them.
        for (var i = 0; i < 46; i++)
        {
            var x = MathF.Sin(i * 2.4f) * 62;
            var z = 12 + i * 6.6f;
            PartMaterial corn = (i % 4) switch { 0 => 0xC4A954, 1 => 0x86A34F, 2 => 0x5B7F43, _ => 0xA9B45E };
            to.Paint(SharpBox(V(x, 10, z), V(7 + i % 5, 40, 5 + i % 3 * 2)).Turn(V(x, 0, z), 0, i * 31, 0), corn);
        }
        // Rock on the heights, then the river.
        to.Paint(new Shape(p => 40 + MathF.Sin(p.X * 0.1f) * 6 - p.Y, new(V(-200, 0, -20), V(200, 90, 340))).And(SharpBox(V(0, 60, 160), V(200, 28, 200))), 0x7C8070);
        to.Paint(new Shape(p => MathF.Abs(p.X - River(p.Z)) - 5.4f, new(V(-60, -5, -20), V(60, 3, 340))), new PartMaterial(new(0.62f, 0.70f, 0.82f)));
    }

    /// <summary>Uneven grass, 100 m across, and half a metre lower than the top of the model stage_floor.</summary>
    static void Clearing(SdfModel to)
    {
        static float Height(float x, float z) => -0.5f + 0.10f * MathF.Sin(x * 0.35f + 1) * MathF.Cos(z * 0.3f) + 0.0011f * MathF.Pow(MathF.Max(0, MathF.Sqrt(x * x + z * z) - 34), 2);
        to.Add(new Shape(p => p.Y - Height(p.X, p.Z), new(V(-52, -4, -52), V(52, 1, 52))).And(Drum(V(0, -3, 0), height: 6, bottomRadius: 50, topRadius: 50, round: 0)), 0x587A48);
        for (var i = 0; i < 40; i++)
        {
            var turn = i * 2.4f;
            var away = 8 + i * 0.9f;
            to.Paint(Ball(V(MathF.Sin(turn) * away, -0.5f, MathF.Cos(turn) * away), V(2.2f + i % 3, 2, 1.5f + i % 4 * 0.6f)), (i % 3) switch { 0 => 0x6C8C50, 1 => 0x486A44, _ => 0x7D9258 });
        }
    }

    /// <summary>A ridge with snow, 220 m wide and 92 m high.</summary>
    static void Mountain(SdfModel to)
    {
        static float Height(float x, float z)
        {
            var rise = 0f;
            foreach (var (px, pz, high, wide) in (ReadOnlySpan<(float, float, float, float)>)[(0, 0, 92, 62), (-46, 8, 58, 46), (44, -6, 66, 50), (78, 6, 36, 34), (-78, -4, 34, 34)])
            {
                var turn = MathF.Atan2(z - pz, x - px);
                var away = MathF.Sqrt((x - px) * (x - px) + (z - pz) * (z - pz)) / (wide * (1 + 0.16f * MathF.Sin(turn * 5 + px) + 0.07f * MathF.Sin(turn * 11)));
                rise = MathF.Max(rise, high * MathF.Pow(MathF.Max(0, 1 - away), 1.12f));
            }
            return rise;
        }
        // The shortest distance to a slope is about 0.45 of the vertical one.
        to.Add(new Shape(p => (p.Y - Height(p.X, p.Z)) * 0.45f, new(V(-112, -3, -66), V(112, 95, 66))).And(SharpBox(V(0, 45, 0), V(110, 48, 64))), 0x76788A);
        to.Paint(new Shape(p => 50 + 9 * MathF.Sin(p.X * 0.16f) + 6 * MathF.Sin(p.Z * 0.23f + p.X * 0.05f) - p.Y, new(V(-120, 25, -80), V(120, 110, 80))), 0xEDEFF6);
    }
}
