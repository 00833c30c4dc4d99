/*
 * Models plants, rocks and a web, with methods that add shapes and paint to the SdfModel they
 * receive; All wraps them in recipes. Irregular looks come from Chance and from turns of about 2.4
 * radians, not from a random generator, so each build gives the same model. Roots and Leaves serve
 * several plants, and the rock variants paint on what BareRock has added. Hand-written shape
 * functions return negative values inside and positive ones outside, so MathF.Max keeps the part
 * that two shapes share.
 */
using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Trees, bushes, grass, mushrooms, rocks and webs.</summary>
public static class Plants
{
    /// <summary>The golden angle in radians. Points at its multiples spread evenly.</summary>
    const float GoldenAngle = 2.399f;

    static readonly PartMaterial Bark = 0x6E4E36, Snow = 0xEAF1FA;

    /// <summary>
    /// Rocks with equal size and seed have the same stone beneath, whatever covers it: rock_small,
    /// rock_small_snow and rock_small_bare differ only in colour and paint.
    /// </summary>
    public static IEnumerable<Recipe> All() =>
    [
        new("tree_pine", Step: 0.055f, Triangles: 2600, () => Figure.Of(to => Pine(to, isSnowy: false))) { IsRound = true },
        new("tree_pine_snow", 0.055f, 4200, () => Figure.Of(to => Pine(to, isSnowy: true))) { IsRound = true },
        new("tree_oak", 0.065f, 4200, () => Figure.Of(to => Oak(to, light: 0x6BA04A, dark: 0x5A9044))) { IsRound = true, ShadingSoftness = 0.2f },
        new("tree_cherry", 0.065f, 4200, () => Figure.Of(to => Oak(to, 0xF7C3D0, 0xEE9DB8))) { IsRound = true, ShadingSoftness = 0.2f },
        new("tree_birch", 0.050f, 3400, () => Figure.Of(Birch)) { IsRound = true, ShadingSoftness = 0.2f },
        new("bush", 0.030f, 1000, () => Figure.Of(to => Bush(to, 0x5D9447, blooms: false))) { ShadingSoftness = 0.1f },
        new("bush_flowers", 0.022f, 1800, () => Figure.Of(to => Bush(to, 0x4F8A4C, blooms: true))) { ShadingSoftness = 0.1f },
        new("grass", 0.012f, 1500, () => Figure.Of(Grass)),
        new("flowers", 0.011f, 1200, () => Figure.Of(Flowers)),
        new("herb_red", 0.013f, 1600, () => Figure.Of(RedHerb)),
        new("mushrooms", 0.012f, 900, () => Figure.Of(Mushrooms)),
        new("rock_small", 0.030f, 400, () => Figure.Of(to => Rock(to, size: 0.45f, seed: 3))),
        new("rock_large", 0.065f, 900, () => Figure.Of(to => Rock(to, 1.5f, 8))),
        new("rock_small_snow", 0.030f, 400, () => Figure.Of(to => SnowyRock(to, size: 0.45f, seed: 3))),
        new("rock_large_snow", 0.065f, 900, () => Figure.Of(to => SnowyRock(to, 1.5f, 8))),
        new("rock_small_bare", 0.030f, 400, () => Figure.Of(to => BareRock(to, size: 0.45f, seed: 3, 0x6A6468))),
        new("rock_bare", 0.065f, 900, () => Figure.Of(to => BareRock(to, 1.5f, 8, 0x6A6468))),
        new("web", 0.030f, 5000, () => Figure.Of(Web)),
        new("reeds", 0.012f, 420, () => Figure.Of(Reeds)),
        new("stump", 0.022f, 900, () => Figure.Of(Stump)),
    ];

    /// <summary>Returns a random number from 0 to 1, always the same for the same arguments.</summary>
    static float Chance(int i, int salt) => MathF.Abs(MathF.Sin(i * 12.9898f + salt * 78.233f) * 43758.547f) % 1;

    internal static void Roots(SdfModel to, PartMaterial bark, float radius, int count, Vector3 foot = default)
    {
        for (var i = 0; i < count; i++)
        {
            // The random part is less than 0.3 of a step, so neighbouring roots can't meet or swap
            // places.
            var turn = (i + 0.3f * Chance(i, 1)) * MathF.Tau / count;
            // A root starts inside the trunk at 1.1 radii high and ends 2.1 radii out, 0.05 below
            // the foot. For the pine's radius of 0.18 that is 0.198 high and 0.378 out.
            to.Add(Cone(foot + V(0, radius * 1.1f, 0), foot + V(MathF.Sin(turn) * radius * 2.1f, -0.05f, MathF.Cos(turn) * radius * 2.1f), radius * 0.55f, radius * 0.25f), bark, melt: radius);
        }
    }

    static void Reeds(SdfModel to)
    {
        for (var i = 0; i < 11; i++)
        {
            var turn = i * 2.4f;
            var foot = V(MathF.Sin(turn), 0, MathF.Cos(turn)) * (0.07f + 0.028f * i);
            // The tip lies 1.7 times as far out as the foot, so the outer reeds lean more than the
            // inner ones.
            var tip = foot * 1.7f + V(0, 0.95f + 0.5f * Chance(i, 3), 0);
            to.Add(Cone(foot - V(0, 0.25f, 0), tip, 0.022f, 0.009f), i % 2 == 0 ? 0x7E9050 : 0x66804A, melt: 0);
            if (i % 3 == 0)
                to.Add(Cone(tip, tip + V(0, 0.17f, 0), 0.034f), 0x6A4630, melt: 0);
        }
    }

    static void Pine(SdfModel to, bool isSnowy)
    {
        to.Add(Cone(V(0, -0.1f, 0), V(0, 2.0f, 0), 0.20f, 0.12f), Bark);
        Roots(to, Bark, radius: 0.18f, count: 5);
        for (var i = 0; i < 4; i++)
        {
            // Tiers start 0.95 apart but are 1.95 to 1.59 high, so they overlap and leave no gap.
            // The first spans heights 1.05 to 3.0 and also hides the trunk's end at 2.0; the last
            // is 0.57 wide and ends at 5.49.
            var low = 1.05f + i * 0.95f;
            var wide = 1.38f - i * 0.27f;
            var high = 1.95f - i * 0.12f;
            var start = i * 1.3f;
            // Each tier of branches is a cone with a wavy lower edge.
            var tier = new Shape(p =>
            {
                // The factor must be a whole number: Atan2 jumps from pi to -pi behind the tree,
                // and only whole waves meet there without a seam. start turns the waves of each
                // tier differently.
                var turn = MathF.Atan2(p.X, p.Z) * 8 + start;
                var away = MathF.Sqrt(p.X * p.X + p.Z * p.Z);
                // The radius shrinks from wide at low to 0 at the top. The clamp's lower limit
                // matters above the top, where Pow of a negative number would give NaN.
                var tent = away - wide * MathF.Pow(Math.Clamp(1 - (p.Y - low) / high, 0, 1.3f), 0.9f) * (1 + 0.06f * MathF.Sin(turn));
                // Positive below the edge. The term with away lowers the edge by 0.10 per metre
                // outwards, so the branches droop: at 1.38 from the trunk it lies 0.138 lower than
                // at the middle.
                var hem = low + 0.11f * MathF.Cos(turn) - 0.10f * away + 0.12f - p.Y;
                // The factors turn horizontal and vertical distances into roughly the shortest ones.
                return MathF.Max(tent * 0.7f, MathF.Max(hem * 0.85f, p.Y - low - high));
            }, new(V(-wide * 1.2f, low - 0.3f, -wide * 1.2f), V(wide * 1.2f, low + high, wide * 1.2f)));
            to.Add(tier, new PartMaterial(new Vector3(0.27f, 0.50f, 0.30f) + new Vector3(0.035f, 0.045f, 0.01f) * i), melt: 0.02f);
            // The snow starts 0.42 above low, give or take 0.13. Its shape is the tier grown by
            // 0.035, so that the tier's surface lies inside the painted volume.
            if (isSnowy)
            {
                // Paints snow on the tier, except on its lower edge.
                to.Paint(tier.Grow(0.035f).And(new(p => low + 0.42f + 0.13f * MathF.Sin(MathF.Atan2(p.X, p.Z) * 5 + start) - p.Y, tier.Bounds)), Snow);
            }
        }
    }

    /// <summary>A ball of leaf clusters, like those at the ends of twigs.</summary>
    static Shape Leaves(Vector3 centre, float radius, int clusters)
    {
        var tips = new Vector3[clusters];
        for (var i = 0; i < clusters; i++)
        {
            // The golden angle spreads the clusters evenly. The random height hides their spiral pattern.
            var high = 1 - (i + 0.2f + 0.6f * Chance(i, 7)) * 2 / clusters;
            // high stays between -1 and 1 because the offset lies between 0.2 and 0.8 of a step,
            // so the root is never taken of a negative number.
            var wide = MathF.Sqrt(1 - high * high);
            // The centre's x turns the pattern, so crowns at different x don't look like copies.
            var turn = i * GoldenAngle + centre.X * 5;
            tips[i] = V(wide * MathF.Sin(turn), high, wide * MathF.Cos(turn));
        }
        // The limit of 0.12 radii lies just above the 0.11 that Swell returns at a tip. Raise both
        // together.
        return Ball(centre, V(radius, radius * 0.84f, radius)).Ripple(radius * 0.12f, Swell);

        // Returns the height of the leaves above the ball.
        float Swell(Vector3 point)
        {
            // The lower limit of 0.01 avoids a division by zero at the centre itself.
            var way = (point - centre) / MathF.Max(Vector3.Distance(point, centre), 0.01f);
            // Two points on the unit ball are at most 2 apart, so the first tip can replace this
            // value.
            var nearest = 2f;
            foreach (var tip in tips)
                nearest = MathF.Min(nearest, Vector3.Distance(tip, way));
            // Each of n clusters covers about 4 pi / n of the unit ball, like a disc of radius 2 /
            // sqrt(n). Dividing by that radius, 0.295 for 46 clusters, makes the result
            // independent of the count.
            var fromTip = nearest * MathF.Sqrt(clusters) / 2; // 0 at a tip, about 1 at the edge of its cluster
            return radius * (0.11f - 0.24f * MathF.Pow(fromTip, 1.5f));
        }
    }

    static void Oak(SdfModel to, PartMaterial light, PartMaterial dark)
    {
        to.Add(Tube(0.34f, 0.20f, V(0, -0.1f, 0), V(0.06f, 0.8f, 0.03f), V(0, 1.7f, 0)), Bark, melt: 0.1f);
        Roots(to, Bark, radius: 0.30f, count: 6);
        Vector3[] crowns = [V(0, 3.35f, 0), V(1.05f, 2.75f, 0.25f), V(-0.95f, 2.85f, 0.45f), V(0.15f, 2.65f, -1.05f), V(0.2f, 2.6f, 1.05f), V(-0.55f, 2.55f, -0.60f)];
        for (var i = 0; i < crowns.Length; i++)
        {
            // The branch stops short of the crown's centre, at 0.75 of its sideways and 0.9 of its
            // height, so that its end is hidden in the leaves.
            to.Add(Cone(V(0, 1.4f, 0), crowns[i] * V(0.75f, 0.9f, 0.75f), 0.16f, 0.06f), Bark, melt: 0.12f);
            to.Add(Leaves(crowns[i], radius: i == 0 ? 1.15f : 0.86f, clusters: 46), i % 2 == 0 ? light : dark, melt: 0.18f);
        }
    }

    static void Birch(SdfModel to)
    {
        PartMaterial white = 0xE6E1D6, mark = 0x4A4440;
        to.Add(Tube(0.135f, 0.070f, V(0, -0.1f, 0), V(0.05f, 1.2f, 0), V(-0.03f, 2.4f, 0.03f), V(0.02f, 3.6f, 0)), white, melt: 0.04f);
        // Dark marks on the bark.
        for (var i = 0; i < 11; i++)
        {
            var turn = i * 2.4f;
            to.Paint(Ball(V(MathF.Sin(turn) * 0.13f, 0.15f + i * 0.21f, MathF.Cos(turn) * 0.13f), V(0.10f, 0.030f, 0.10f)), mark);
        }
        Vector3[] crowns = [V(0, 4.3f, 0), V(0.42f, 3.65f, 0.15f), V(-0.42f, 3.45f, 0.2f), V(0.05f, 3.1f, -0.42f), V(0.15f, 2.75f, 0.42f)];
        for (var i = 0; i < crowns.Length; i++)
        {
            // Starts on the trunk's axis 0.8 below the crown, so the branch rises steeply.
            to.Add(Cone(V(0, crowns[i].Y - 0.8f, 0), crowns[i], 0.045f, 0.025f), white, melt: 0.03f);
            to.Add(Leaves(crowns[i], radius: i == 0 ? 0.62f : 0.58f, clusters: 34), i % 2 == 0 ? 0xA9C154 : 0x93B24C, melt: 0.12f);
        }
    }

    static void Bush(SdfModel to, PartMaterial leaf, bool blooms)
    {
        // The box reaches from -0.04 to 2.04, higher than the bush, so it cuts off only the leaves
        // that would hang below the ground.
        var floor = SharpBox(V(0, 1, 0), V(3, 1.04f, 3));
        Vector3[] heaps = [V(0, 0.34f, 0), V(0.36f, 0.24f, 0.10f), V(-0.34f, 0.26f, 0.06f), V(0.05f, 0.22f, 0.34f), V(-0.05f, 0.24f, -0.32f)];
        for (var i = 0; i < heaps.Length; i++)
        {
            to.Add(Leaves(heaps[i], radius: i == 0 ? 0.42f : 0.30f, clusters: 22).And(floor), i % 2 == 0 ? leaf : leaf * 0.9f, melt: 0.08f);
        }
        if (!blooms)
            return;
        for (var i = 0; i < 16; i++)
        {
            var heap = heaps[i % heaps.Length];
            var turn = i * GoldenAngle;
            var high = 0.25f + 0.6f * Chance(i, 4);
            var wide = MathF.Sqrt(1 - high * high);
            // Puts the blossom on the surface of its heap. The radii 0.42 and 0.30 and the
            // flattening of 0.84 repeat those of the leaves, so change them together or blossoms
            // will sink in or float. high is at least 0.25, which keeps them off the underside.
            to.Add(Ball(heap + V(wide * MathF.Sin(turn), high * 0.84f, wide * MathF.Cos(turn)) * (i % heaps.Length == 0 ? 0.42f : 0.30f), V(0.050f, 0.042f, 0.050f)), i % 3 == 0 ? 0xF4D35E : 0xE98BA8, melt: 0);
        }
    }

    static void Grass(SdfModel to)
    {
        for (var i = 0; i < 13; i++)
        {
            var turn = i * GoldenAngle;
            var outward = V(MathF.Sin(turn), 0, MathF.Cos(turn));
            var root = outward * 0.018f * MathF.Sqrt(i);
            // Later blades stand further out, are shorter and lean more: blade 0 is 0.34 to 0.44
            // high, blade 12 only 0.196 to 0.296.
            var high = 0.34f - 0.012f * i + 0.10f * Chance(i, 2);
            to.Add(Tube(0.020f, 0.0065f, root + V(0, -0.03f, 0), root + outward * 0.05f + V(0, high * 0.6f, 0), root + outward * (0.10f + 0.012f * i) + V(0, high, 0)), i % 2 == 0 ? 0x86B04E : 0x729C44, melt: 0.005f);
        }
    }

    static void Flowers(SdfModel to)
    {
        for (var i = 0; i < 6; i++)
        {
            var turn = i * GoldenAngle;
            var root = V(MathF.Sin(turn), 0, MathF.Cos(turn)) * 0.06f * MathF.Sqrt(i);
            var top = root * 1.35f + V(0, 0.24f + 0.09f * Chance(i, 3), 0);
            to.Add(Cone(root - V(0, 0.02f, 0), top, 0.0085f), 0x6F9C48, melt: 0.004f);
            // The fixed offset gives the leaf a direction even for the first flower, whose root is
            // at zero.
            to.Add(Cone(root, root * 1.7f + V(0.03f, 0.12f, 0.02f), 0.014f, 0.007f), 0x6F9C48, melt: 0.01f);
            for (var petal = 0; petal < 5; petal++)
            {
                var way = V(MathF.Sin(petal * MathF.Tau / 5), 0.25f, MathF.Cos(petal * MathF.Tau / 5));
                to.Add(Ball(top + way * 0.030f, V(0.023f, 0.012f, 0.023f)), (i % 3) switch { 0 => 0xF1EEF4, 1 => 0xE87F9C, _ => 0x8FA4EA }, melt: 0);
            }
            to.Add(Ball(top + V(0, 0.010f, 0), 0.0155f), 0xF3CF55, melt: 0);
        }
    }

    /// <summary>A red flower that players gather, knee-high so that they find it in the grass.</summary>
    static void RedHerb(SdfModel to)
    {
        for (var i = 0; i < 5; i++)
        {
            var turn = i * GoldenAngle;
            var way = V(MathF.Sin(turn), 0, MathF.Cos(turn));
            // The stems get shorter outwards, from 0.52 high at 0.05 from the middle to 0.28 at
            // 0.25, so the blossoms form a dome.
            var top = way * (0.05f + 0.05f * i) + V(0, 0.52f - 0.06f * i, 0);
            to.Add(Cone(way * 0.02f - V(0, 0.02f, 0), top, 0.014f), 0x5E8F3E, melt: 0.006f);
            to.Add(Cone(way * 0.03f + V(0, 0.05f, 0), way * 0.24f + V(0, 0.20f, 0), 0.038f, 0.010f), 0x5E8F3E, melt: 0.012f);
            for (var petal = 0; petal < 5; petal++)
            {
                var outward = V(MathF.Sin(petal * MathF.Tau / 5), 0.3f, MathF.Cos(petal * MathF.Tau / 5));
                to.Add(Ball(top + outward * 0.062f, V(0.046f, 0.022f, 0.046f)), 0xD8413C, melt: 0);
            }
            to.Add(Ball(top + V(0, 0.022f, 0), 0.032f), 0xF3CF55, melt: 0);
        }
    }

    static void Mushrooms(SdfModel to)
    {
        var cap = V(0.01f, 0.155f, 0);
        var capRadii = V(0.115f, 0.085f, 0.115f);
        foreach (var (at, size) in (ReadOnlySpan<(Vector3, float)>)[(V(0, 0, 0), 1f), (V(0.15f, 0, 0.06f), 0.62f), (V(-0.09f, 0, 0.13f), 0.48f)])
        {
            to.Add(Cone(at - V(0, 0.02f, 0), at + V(0.01f, 0.16f, 0) * size, 0.040f * size, 0.030f * size), 0xEFE6D2);
            // The box begins at 0.145, just below the cap's centre at 0.155, and ends above its
            // top, so the cap gets a flat underside. Offsets are multiplied by size, but at isn't.
            var upperHalf = Box(at + V(0, 0.245f, 0) * size, V(0.3f, 0.1f, 0.3f) * size, round: 0.01f);
            to.Add(Ball(at + cap * size, capRadii * size).And(upperHalf), 0xC8453A);
            for (var i = 0; i < 7; i++)
            {
                var turn = i * GoldenAngle;
                // wide must stay below 1 for the root in the next line. Spot 6 gives 0.906; an
                // index of 8 would give 1.047 and so NaN.
                var wide = 0.37f * MathF.Sqrt(i);
                var onUnitBall = V(wide * MathF.Sin(turn), MathF.Sqrt(1 - wide * wide), wide * MathF.Cos(turn));
                to.Paint(Ball(at + (cap + onUnitBall * capRadii) * size, 0.019f * size), 0xF5EFE2);
            }
        }
    }

    static void Rock(SdfModel to, float size, int seed)
    {
        BareRock(to, size, seed, 0x97958F);
        // The box limits the green to heights above 0.60 of the size, and the rippled ball gives
        // it an uneven outline.
        to.Paint(SharpBox(V(0, 1.0f, 0) * size, V(2, 0.40f, 2) * size).And(Leaves(V(-0.1f, 0.64f, 0.05f) * size, radius: 0.34f * size, clusters: 12)), 0x7E9C56);
    }

    static void SnowyRock(SdfModel to, float size, int seed)
    {
        BareRock(to, size, seed, 0x84888E);
        // Dividing p by size keeps the number of waves equal on small and large rocks. The snow
        // line lies at 0.42 to 0.52 of the size, above the lower bound of 0.3.
        to.Paint(new(p => (0.47f + 0.05f * MathF.Sin(p.X * 9 / size) * MathF.Cos(p.Z * 7 / size)) * size - p.Y, new(V(-1, 0.3f, -1) * size, V(1, 1.2f, 1) * size)), Snow);
    }

    static void BareRock(SdfModel to, float size, int seed, PartMaterial material)
    {
        var stone = Ball(V(0, 0.28f, 0) * size, V(0.62f, 0.46f, 0.52f) * size);
        // Cuts flat faces into the ball, so that it looks like stone.
        for (var i = 0; i < 13; i++)
        {
            var turn = i * GoldenAngle + seed;
            // Height of the plane: 1 at the top, -1 at the bottom.
            var high = 1 - (i + 0.5f) / 9f;
            var wide = MathF.Sqrt(MathF.Max(0, 1 - high * high));
            var outward = Vector3.Normalize(V(MathF.Sin(turn) * wide, high, MathF.Cos(turn) * wide));
            // The planes lie 0.31 to 0.47 of the size from the centre, while the ball's radii are
            // 0.46 to 0.62, so most cuts bite. The seed also picks these distances.
            var far = (0.31f + 0.16f * Chance(i, seed)) * size;
            // The lambda needs its own variable for the previous shape. If it captured stone,
            // which is reassigned at once, it would call itself without end.
            var before = stone;
            stone = new(p => MathF.Max(before.Distance(p), Vector3.Dot(p - V(0, 0.28f, 0) * size, outward) - far), before.Bounds);
        }
        // The stone widens towards the ground. A round stone would look unstable.
        var upper = stone;
        var middle = 0.28f * size;
        // Below the middle, the shape repeats its cross-section at that height and grows by 0.3
        // per metre of depth, 0.084 of the size at the ground. It ends at -0.18 of the size, the
        // lowest point of the ball, whose bounds still apply.
        to.Add(new(p => MathF.Max(upper.Distance(p with { Y = MathF.Max(p.Y, middle) }) - 0.3f * MathF.Max(0, middle - p.Y), -0.18f * size - p.Y), upper.Bounds), material);
    }

    /// <summary>A spider's web between two dead trunks that lean on each other, with two cocoons.</summary>
    static void Web(SdfModel to)
    {
        var silk = new PartMaterial(V(0.86f, 0.91f, 0.93f));
        var middle = V(0, 2.05f, 0);
        BothSides((s, _) =>
        {
            // A trunk with its roots and a branch, and a cocoon.
            to.Add(Tube(0.20f, 0.07f, V(s * 1.85f, -0.1f, 0), V(s * 1.75f, 1.6f, 0.06f), V(s * 1.1f, 3.2f, 0), V(s * -0.35f, 4.1f, 0.1f * s)), Bark);
            Roots(to, Bark, radius: 0.19f, count: 5, V(s * 1.84f, 0, 0));
            to.Add(Tube(0.07f, 0.03f, V(s * 1.62f, 2.1f, 0), V(s * 2.2f, 2.8f, 0.2f), V(s * 2.3f, 3.5f, 0.1f)), Bark);
            to.Add(Ball(V(s * 0.62f, 1.05f - 0.12f * s, 0.06f), V(0.15f, 0.27f, 0.15f)), silk * 0.94f);
        });
        const int spokes = 10;
        for (var i = 0; i < spokes; i++)
            to.Add(Tube(0.026f, 0.026f, middle, End(i, 1)), silk);
        // Takes one point more than there are spokes: the last falls on the first and closes the
        // ring.
        foreach (var part in (float[])[0.22f, 0.42f, 0.64f, 0.86f])
            to.Add(Tube(0.022f, 0.022f, [.. Enumerable.Range(0, spokes + 1).Select(i => End(i, part))]), silk);

        // Returns a point on a spoke, from the middle (0) to the end (1).
        Vector3 End(int spoke, float part)
        {
            var (sin, cos) = MathF.SinCos(spoke * MathF.Tau / spokes);
            // The trunks lean towards each other, so the web is narrower at the top.
            var isUpperCorner = MathF.Abs(sin) > 0.3f && cos > 0.5f;
            // With ten spokes the condition holds for numbers 1 and 9, which get 0.9 of their
            // length. The rings bend in there too, as they take their points from here.
            return middle + V(sin * 1.55f, cos * 1.65f, 0) * part * (isUpperCorner ? 0.9f : 1);
        }
    }

    static void Stump(SdfModel to)
    {
        to.Add(Drum(V(0, -0.05f, 0), height: 0.47f, bottomRadius: 0.30f, topRadius: 0.24f, round: 0.02f), Bark);
        Roots(to, Bark, radius: 0.22f, count: 6);
        // The top of the stump is at 0.42, inside this drum. Its radius of 0.215 is less than the
        // stump's 0.24, so a rim of bark remains around the wood.
        to.Paint(Drum(V(0, 0.40f, 0), 0.1f, 0.215f, 0.215f, round: 0), 0xD9B98A);
        to.Paint(Ring(V(0, 0.42f, 0), 0.14f, 0.014f), 0xB08E62);
        to.Paint(Ring(V(0, 0.42f, 0), 0.07f, 0.014f), 0xB08E62);
    }
}
