using System.Numerics;
using static Builder.Models.Carpentry;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Large landmarks that players see from far away.</summary>
public static class Sights
{
    static readonly PartMaterial Old = 0x7E8078, Slate = 0x41595A, Snow = 0xEEF4FA, Ice = 0xA8CDE8, Gold = 0xE0B24C;
    static readonly PartMaterial Wisp = new PartMaterial(new(0.62f, 0.96f, 0.72f)).Glow(), Star = new PartMaterial(new(1f, 0.86f, 0.48f)).Glow();

    public static IEnumerable<Recipe> All() =>
    [
        new("sunken_belfry", Step: 0.20f, Triangles: 2600, () => Figure.Of(Belfry)) { KeepsFlatFaces = true },
        new("broken_viaduct", 0.45f, 3600, () => Figure.Of(Viaduct)) { KeepsFlatFaces = true },
        new("lighthouse", 0.20f, 2800, () => Figure.Of(Lighthouse)) { KeepsFlatFaces = true },
        new("ship", 0.16f, 5000, () => Figure.Of(Ship)),
    ];

    /// <summary>The leaning bell tower of a sunken church, about 37 m high.</summary>
    static void Belfry(SdfModel to)
    {
        void Lean(Shape shape, PartMaterial material, float melt = 0) => to.Add(shape.Turn(Vector3.Zero, 4, 0, 9), material, melt: melt);
        // The tower with its ledges.
        Lean(SharpBox(V(0, 8, 0), V(2.9f, 12, 2.9f)), Old);
        foreach (var (high, wide) in (ReadOnlySpan<(float, float)>)[(1.2f, 3.5f), (7.5f, 3.15f), (14, 3.15f), (20, 3.4f)])
        {
            Lean(SharpBox(V(0, high, 0), V(wide, 0.35f, wide)), Old * 0.82f);
        }
        // A buttress and a pier at each corner, and the windows of each side.
        for (var i = 0; i < 4; i++)
        {
            float x = i % 2 == 0 ? -1 : 1;
            float z = i / 2 == 0 ? -1 : 1;
            Lean(SharpBox(V(x * 2.75f, 6 - i, z * 2.75f), V(0.75f, 10, 0.75f)), Old * 1.1f);
            // One of the four piers below the roof is broken off.
            Lean(SharpBox(V(x * 2.3f, i == 3 ? 20.8f : 23.4f, z * 2.3f), V(0.7f, i == 3 ? 0.7f : 3.2f, 0.7f)), Old);
            Lean(SharpBox(V(0, 10.8f, 2.93f), V(0.62f, 1.7f, 0.10f)).Turn(Vector3.Zero, 0, i * 90, 0), Old * 0.6f);
            Lean(SharpBox(V(0, 10.8f, 2.96f), V(0.40f, 1.45f, 0.12f)).Turn(Vector3.Zero, 0, i * 90, 0), Wisp);
            Lean(SharpBox(V(0, 17, 2.96f), V(0.30f, 1, 0.10f)).Turn(Vector3.Zero, 0, i * 90, 0), 0x2A2E2E);
        }
        // Stones that stick out at scattered heights.
        for (var i = 0; i < 18; i++)
        {
            var scatter = i * 0.618f % 1;
            Lean(SharpBox(V(-1.7f + i * 1.27f % 3.4f, 2.5f + scatter * 17, 2.9f), V(0.5f, 0.24f, 0.09f)).Turn(Vector3.Zero, 0, i * 90, 0), Old * (i % 3 == 0 ? 0.84f : 1.14f));
        }
        // The bell, and the broken roof with its spire.
        Lean(Cuff(V(0, 22, 0), V(0, 24.4f, 0), 1.35f, 0.62f), Gold * 0.8f);
        Lean(Ball(V(0, 21.9f, 0), 0.42f), 0x4A4238);
        Lean(SharpBox(V(0, 26.9f, 0), V(3.3f, 0.45f, 3.3f)).Cut(Ball(V(3.2f, 27, 3.2f), 2.2f)), Old * 0.82f);
        var hole = Ball(V(2.3f, 30, 1.9f), V(1.9f, 3, 1.9f));
        Lean(Drum(V(0, 27.2f, 0), height: 9, bottomRadius: 3.5f, topRadius: 0.12f, round: 0.05f).Cut(Drum(V(0, 27, 0), 7, 3, 0.1f)).Cut(hole), Slate);
        Lean(Cone(V(0, 27, 0), V(0, 38, 0), 0.16f, 0.07f), Timber);
        Lean(Cone(V(-0.9f, 37, 0), V(0.9f, 37, 0), 0.09f), Gold);
    }

    /// <summary>A very high bridge along x, from mountain to mountain. Its middle has collapsed.</summary>
    static void Viaduct(SdfModel to)
    {
        const float span = 24, road = 31, half = 2.3f;
        foreach (var side in (float[])[-1, 1])
        {
            for (var i = 0; i < 3; i++)
            {
                // A pillar, the arch to the next one, and a snowy top.
                var x = side * (span * 0.75f + i * span);
                to.Add(SharpBox(V(x, 2, 0), V(2.1f, 24, half + 0.5f)), Stone * 0.92f);
                to.Add(SharpBox(V(x, 13, 0), V(2.5f, 0.5f, half + 0.9f)), Stone * 0.8f);
                to.Add(SharpBox(V(x, 25.2f, 0), V(2.7f, 0.6f, half + 0.9f)), Stone * 0.8f);
                if (i < 2)
                {
                    var middle = x + side * span / 2;
                    to.Add(SharpBox(V(middle, 27.5f, 0), V(span / 2 + 0.1f, 3.2f, half)).Cut(Opening(middle)), Stone);
                }
                to.Add(SharpBox(V(x, road + 1.2f, 0), V(1.3f, 2.2f, half + 0.6f)), Stone);
                to.Add(SharpBox(V(x, road + 3.5f, 0), V(1.5f, 0.3f, half + 0.8f)), Snow);
            }
            // The remains of the middle span, and icicles.
            var stump = SharpBox(V(side * 13.6f, 27.5f, 0), V(4.4f, 3.2f, half)).Cut(Opening(0));
            to.Add(stump.Cut(Ball(V(side * 8.6f, 28 - side, 0.8f), V(2.6f, 3.4f, 4))), Stone);
            foreach (var (x, length) in (ReadOnlySpan<(float, float)>)[(11.2f, 5.5f), (12.4f, 3.4f), (13.7f, 4.6f), (24, 4), (27.5f, 3), (31.5f, 5), (35, 3.2f), (49, 3.6f), (54, 4.6f), (57.5f, 3)])
            {
                foreach (var z in (float[])[-half * 0.8f, half * 0.8f])
                {
                    to.Add(Cone(V(side * x, Underside(x) + 0.4f, z), V(side * x, Underside(x) - length, z), 0.62f, 0.07f), Ice);
                }
            }
            // The road and its snowy walls.
            to.Add(SharpBox(V(side * 41, road, 0), V(28, 0.35f, half + 0.35f)), Stone * 0.8f);
            foreach (var edge in (float[])[-1, 1])
            {
                to.Add(SharpBox(V(side * 42, road + 0.9f, edge * (half + 0.1f)), V(26, 0.7f, 0.25f)), Stone);
                to.Add(SharpBox(V(side * 42, road + 1.7f, edge * (half + 0.1f)), V(26, 0.14f, 0.34f)), Snow);
            }
        }

        // Returns the height of the bridge's underside at x, in metres.
        static float Underside(float x)
        {
            var arch = x switch { < 18 => 0, < 42 => 30, _ => 54 };
            var aside = MathF.Abs(x - arch);
            return aside < 9.6f ? 19.4f + MathF.Sqrt(9.6f * 9.6f - aside * aside) : 24.3f;
        }

        static Shape Opening(float middle) => Drum(V(0, -6, 0), height: 12, bottomRadius: 9.6f, topRadius: 9.6f).Turn(Vector3.Zero, 90, 0, 0).Move(V(middle, 19.4f, 0));
    }

    /// <summary>A lighthouse with a star on its roof. The water surface is at y = 3.5.</summary>
    static void Lighthouse(SdfModel to)
    {
        Shape Rock(Vector3 at, Vector3 size) => Ball(at, size).Ripple(0.5f, p => 0.4f * MathF.Sin(p.X * 1.3f + p.Y) * MathF.Sin(p.Y * 1.6f + p.Z * 1.1f));
        to.Add(Rock(V(0, 2, 0), V(7, 4.6f, 6.4f)), 0x8E8A84, melt: 1);
        to.Add(Rock(V(5.5f, 1.6f, 2), V(4, 3.2f, 3.4f)), 0x8E8A84, melt: 1);
        to.Add(Rock(V(-5.4f, 1.4f, -2.4f), V(3.4f, 3.4f, 3)), 0x8E8A84, melt: 1);
        // The tower with its blue bands.
        to.Add(Drum(V(0, 5, 0), height: 2, bottomRadius: 3.9f, topRadius: 3.6f), Stone);
        to.Add(Drum(V(0, 6.8f, 0), 18, 3, 1.95f), Plaster * 1.06f);
        foreach (var high in (float[])[10.2f, 17])
        {
            to.Paint(SharpBox(V(0, high + 1.4f, 0), V(5, 1.4f, 5)), Blue, onlyOn: Plaster * 1.06f);
        }
        // The gallery with its railing.
        to.Add(Drum(V(0, 24.2f, 0), 0.9f, 2, 3), Stone * 0.9f);
        to.Add(Drum(V(0, 25, 0), 0.35f, 3.1f, 3.1f), Stone);
        to.Add(Ring(V(0, 26.5f, 0), 2.9f, 0.09f), Timber);
        for (var i = 0; i < 8; i++)
        {
            to.Add(Cone(V(0, 25.2f, 2.9f), V(0, 26.5f, 2.9f), 0.08f).Turn(Vector3.Zero, 0, i * 45, 0), Timber);
            to.Add(SharpBox(V(0, 27, 1.75f), V(0.13f, 1.9f, 0.13f)).Turn(Vector3.Zero, 0, i * 45, 0), Timber);
        }
        // The light, the roof and the star.
        to.Add(Drum(V(0, 25.3f, 0), 3.4f, 1.6f, 1.6f), Star);
        to.Add(Drum(V(0, 28.6f, 0), 3.4f, 2.5f, 0.1f, round: 0.05f), Blue);
        var star = V(0, 33.8f, 0);
        for (var i = 0; i < 5; i++)
        {
            to.Add(Cone(star, star + V(0, 1.9f, 0), 0.62f, 0.06f).Turn(star, 0, 0, i * 72), Star, melt: 0.1f);
        }
        to.Add(Cone(V(0, 31.6f, 0), star, 0.13f), Gold);
        Door(to, V(0, 6.9f, 2.95f), half: 0.6f, high: 2.1f);
        Window(to, V(0, 14.6f, 2.55f), facesX: false);
        Window(to, V(0, 21.3f, 2.15f), facesX: false);
    }

    /// <summary>A sailing ship with a 27 m hull and its bow towards z.</summary>
    static void Ship(SdfModel to)
    {
        const float water = 3.5f;
        PartMaterial hull = 0x7A4E32, sail = 0xF2E6CC;
        void Add(Shape shape, PartMaterial material) => to.Add(shape.Move(V(0, water, 0)), material);
        static Shape Body(float wide, float low) => Ball(V(0, 3.6f, 0), V(wide, low, 13.5f));
        // The hull, hollow above the deck, with a golden rail and a dark band.
        var deck = SharpBox(V(0, -0.5f, 0), V(6, 3.1f, 14));
        Add(Body(wide: 3.7f, low: 6).And(deck).Cut(Body(3.3f, 5).And(SharpBox(V(0, 4, 0), V(6, 2.2f, 14)))), hull);
        Add(Body(4, 6.3f).And(SharpBox(V(0, 2.6f, 0), V(6, 0.3f, 14))).Cut(Body(3.2f, 5)), Gold * 0.8f);
        to.Paint(SharpBox(V(0, water + 1, 0), V(6, 0.3f, 14)), hull * 0.6f);
        // The cabin and the bowsprit.
        Add(Box(V(0, 3.4f, -9.8f), V(2.5f, 1.9f, 2.6f), round: 0.1f), hull * 1.1f);
        Add(SharpBox(V(0, 5.3f, -9.8f), V(2.8f, 0.2f, 2.9f)), Gold * 0.8f);
        Add(Cone(V(0, 2.6f, 11), V(0, 6, 18.5f), 0.26f, 0.14f), Timber);
        foreach (var (z, high, wide) in (ReadOnlySpan<(float, float, float)>)[(7, 17, 4.2f), (0.2f, 20, 5), (-7, 15, 3.6f)])
        {
            // A mast with two sails and a flag.
            Add(Cone(V(0, 1, z), V(0, high + 1.4f, z), 0.34f, 0.16f), Timber);
            foreach (var (foot, head, share) in (ReadOnlySpan<(float, float, float)>)[(0.30f, 0.64f, 1), (0.68f, 0.96f, 0.74f)])
            {
                var middle = (foot + head) / 2 * high;
                var half = (head - foot) / 2 * high;
                Add(Cone(V(-wide * share, head * high, z), V(wide * share, head * high, z), 0.17f), Timber);
                // The sail is a thin shell that bulges towards the bow.
                var full = Ball(V(0, middle, z - 2.2f), V(wide * share * 1.5f, half * 1.9f, 4.1f));
                Add(full.Cut(full.Grow(-0.28f)).And(SharpBox(V(0, middle, z + 1.2f), V(wide * share, half, 2.2f))), sail * (share < 1 ? 1 : 0.94f));
            }
            Add(SharpBox(V(0, high + 1.1f, z - 0.95f), V(0.14f, 0.42f, 0.95f)), 0xB8382E);
        }
    }
}
