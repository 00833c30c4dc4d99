/*
 * Describes the props of villages, camps and roads as recipes whose shapes are built from signed
 * distances. `All` gives each recipe a name, a step, a triangle count and a lambda, and the
 * builder method behind it runs only when that lambda is called. A builder receives an `SdfModel`,
 * adds solid parts to it, paints colours onto parts added before, and returns nothing. The
 * builders share the material fields and the helper `Post`, and keep no state between calls.
 * Lengths are metres with y up, and `Turn` takes a pivot and then degrees about x, y and z.
 */
using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Small objects of villages, camps and roads.</summary>
public static class Furnishings
{
    static readonly PartMaterial Timber = 0x6B452C, Plank = 0x9A6F47, Stone = 0xA29E96, Iron = 0x565B66, Brass = 0xD9AE54, Red = 0xB5443C, Linen = 0xEFE4CB;
    static readonly PartMaterial Ember = new PartMaterial(new(1f, 0.42f, 0.10f)).Glow(), Core = new PartMaterial(new(1f, 0.90f, 0.48f)).Glow();

    /// <summary>
    /// The finest step, 0.006, goes with the arrow, whose shaft has a radius of 0.0085. The
    /// coarsest, 0.045, goes with the palisade, whose trunks have a radius of about 0.2.
    /// </summary>
    public static IEnumerable<Recipe> All() =>
    [
        new("fence", Step: 0.022f, Triangles: 400, () => Figure.Of(Fence)) { KeepsFlatFaces = true },
        new("palisade", 0.045f, 2600, () => Figure.Of(Palisade)),
        new("well", 0.040f, 3500, () => Figure.Of(Well)),
        new("stall", 0.030f, 2800, () => Figure.Of(Stall)) { KeepsFlatFaces = true },
        new("campfire", 0.018f, 2200, () => Figure.Of(Campfire)),
        new("lantern", 0.020f, 1500, () => Figure.Of(Lantern)),
        new("banner", 0.024f, 1200, () => Figure.Of(Banner)),
        new("portal_stone", 0.040f, 4500, () => Figure.Of(Portal)),
        new("barrel", 0.011f, 1500, () => Figure.Of(Barrel)),
        new("crate", 0.018f, 800, () => Figure.Of(Crate)),
        new("chest", 0.012f, 1800, () => Figure.Of(Chest)),
        new("signpost", 0.020f, 900, () => Figure.Of(Signpost)),
        new("bench", 0.018f, 150, () => Figure.Of(Bench)) { KeepsFlatFaces = true },
        new("cart", 0.024f, 3000, () => Figure.Of(Cart)),
        new("gravestone", 0.016f, 800, () => Figure.Of(Gravestone)),
        new("ore", 0.020f, 1200, () => Figure.Of(Ore)),
        new("arrow", 0.006f, 500, () => Figure.Of(Arrow)),
    ];

    /// <summary>
    /// The offsets of 0.05 put the top at exactly `high` and sink the bottom 0.1 below `foot`. With
    /// high = 2, the centre is at 0.95 and the half height is 1.05, so the post spans -0.10 to
    /// 2.00.
    /// </summary>
    static void Post(SdfModel to, Vector3 foot, float high, float half, PartMaterial material) =>
        to.Add(Box(foot + V(0, high / 2 - 0.05f, 0), V(half, high / 2 + 0.05f, half), round: 0.015f), material);

    static void Fence(SdfModel to)
    {
        foreach (var x in (float[])[-1f, 0, 1f])
        {
            // `x` also varies the height, so the three posts are 0.93, 0.98 and 1.03 high.
            Post(to, V(x, 0, 0), high: 0.98f + 0.05f * x, half: 0.065f, Timber);
            // The cap starts at the height where the post ends, so both lines must use the same
            // formula.
            to.Add(Cone(V(x, 0.98f + 0.05f * x, 0), V(x, 1.08f + 0.05f * x, 0), 0.060f, 0.02f), Timber);
        }
        // The rail spans z = 0.03 to 0.09 and the posts reach 0.065, so it is sunk into them and
        // still stands out in front. The tilt of 1.5 degrees moves its ends up or down by about
        // 0.03.
        to.Add(Box(V(0, 0.74f, 0.06f), V(1.18f, 0.062f, 0.030f), round: 0.015f).Turn(V(0, 0.74f, 0), 0, 0, 1.5f), Plank);
        to.Add(Box(V(0, 0.38f, 0.06f), V(1.18f, 0.062f, 0.030f), round: 0.015f).Turn(V(0, 0.38f, 0), 0, 0, -1.2f), Plank);
    }

    /// <summary>A 3 m long wall of pointed trunks of different heights.</summary>
    static void Palisade(SdfModel to)
    {
        // The trunks stand 0.375 apart, less than twice their foot radius of 0.20, so neighbours
        // overlap near the ground.
        for (var i = 0; i < 8; i++)
        {
            var x = -1.31f + i * 0.375f;
            // A sine of the index gives uneven heights, between 2.42 and 2.98, that are the same
            // on every run.
            var high = 2.7f + 0.28f * MathF.Sin(i * 2.4f);
            var lean = 0.06f * MathF.Sin(i * 1.7f + 1);
            PartMaterial wood = i % 3 == 1 ? 0x6B4A30 : 0x7D5A3A;
            to.Add(Cone(V(x, -0.3f, 0), V(x + lean, high, lean), 0.20f, 0.18f), wood);
            // The point begins where the trunk ends, lean included. Its radius of 0.17 is just
            // under the trunk's 0.18.
            to.Add(Cone(V(x + lean, high, lean), V(x + lean, high + 0.5f, lean), 0.17f, 0.02f), 0xC49A6A);
        }
        // A crossbar at the back.
        to.Add(Cone(V(-1.5f, 1.5f, -0.22f), V(1.5f, 1.62f, -0.22f), 0.08f), 0x5A3E28);
    }

    static void Well(SdfModel to)
    {
        // The well's wall of three rows of stones, and the water.
        for (var row = 0; row < 3; row++)
        {
            // Each stone is placed at z = 0.80 and then turned about the well's axis. Eleven
            // stones are 32.7 degrees apart, and `row * 0.5f` shifts the next row by half a stone,
            // so the upright joints don't line up.
            for (var i = 0; i < 11; i++)
            {
                var middle = V(0, 0.12f + row * 0.27f, 0);
                to.Add(Box(middle + V(0, 0, 0.80f), V(0.215f, 0.125f, 0.13f), round: 0.05f).Turn(middle, 0, (i + row * 0.5f) * 360f / 11, 0), (i + row) % 3 == 0 ? Stone * 0.9f : Stone);
            }
        }
        // The inner faces of the stones are 0.67 from the axis, so a radius of 0.76 runs the water
        // into the wall without a gap. Its surface at 0.45 stays below the rim at about 0.78.
        to.Add(Drum(V(0, 0, 0), height: 0.45f, bottomRadius: 0.76f, topRadius: 0.76f), 0x3F7FA8);
        // The posts and the roof of the well.
        BothSides((s, _) =>
        {
            // `s` mirrors the posts along x, but the two roof slabs along z.
            Post(to, V(s * 0.84f, 0, 0), high: 2.1f, half: 0.075f, Timber);
            var middle = V(0, 2.32f, s * 0.38f);
            // A slab reaches 0.50 from its middle, which at 36 degrees is 0.40 across and 0.29 up.
            // Its upper edge therefore lies near z = 0 at a height of 2.61, where the ridge beam
            // covers the joint.
            to.Add(Box(middle, V(1.16f, 0.050f, 0.50f), round: 0.02f).Turn(middle, s * 36, 0, 0), Red);
        });
        to.Add(Cone(V(-1.15f, 2.62f, 0), V(1.15f, 2.62f, 0), 0.065f), Red * 0.85f);
        // The axle with the rope, and the bucket.
        to.Add(Cone(V(-0.95f, 1.55f, 0), V(1.08f, 1.55f, 0), 0.050f), Timber);
        to.Add(Cone(V(-0.28f, 1.55f, 0), V(0.28f, 1.55f, 0), 0.085f), 0xC9A879);
        // The rope ends at 1.12, which is the bucket's rim: 0.84 + 0.28.
        to.Add(Cone(V(0.06f, 1.50f, 0.07f), V(0.06f, 1.12f, 0.07f), 0.024f), 0xC9A879);
        // The cutting drum starts 0.08 above the bucket's bottom, which leaves a floor, and ends
        // above the rim, which leaves the top open.
        to.Add(Drum(V(0.06f, 0.84f, 0.07f), 0.28f, 0.13f, 0.17f, round: 0.02f).Cut(Drum(V(0.06f, 0.92f, 0.07f), 0.3f, 0.09f, 0.13f)), Plank);
    }

    static void Stall(SdfModel to)
    {
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-1.3f, -0.7f), (1.3f, -0.7f), (-1.3f, 0.7f), (1.3f, 0.7f)])
        {
            // The back posts are 0.30 higher because the roof falls by 12 degrees: over the 1.4
            // between back and front that is 1.4 * tan(12°) = 0.30.
            Post(to, V(x, 0, z), high: z < 0 ? 2.45f : 2.15f, half: 0.055f, Timber);
        }
        // The striped roof with its fringe.
        for (var i = 0; i < 8; i++)
        {
            // Eight stripes of 0.375 make a roof 3 wide, from -1.5 to 1.5. The half width of
            // 0.1875 makes them meet exactly, so change it together with the spacing.
            var middle = V(-1.3125f + i * 0.375f, 2.36f, 0.05f);
            to.Add(Box(middle, V(0.1875f, 0.032f, 1.02f), round: 0.01f).Turn(middle, 12, 0, 0), i % 2 == 0 ? Red : Linen);
            // The box keeps only the part of the ball more than 0.22 below the roof's middle,
            // about where the sloping front edge ends, so a rounded flap hangs from it. It isn't
            // turned with the roof and hangs straight.
            to.Add(Ball(middle + V(0, -0.28f, 0.99f), V(0.186f, 0.15f, 0.032f)).And(SharpBox(middle + V(0, -0.36f, 0.99f), V(0.3f, 0.14f, 0.1f))), i % 2 == 0 ? Red : Linen);
        }
        // The counter, with three trays of fruit on it.
        to.Add(Box(V(0, 0.88f, 0.30f), V(1.42f, 0.05f, 0.48f), round: 0.02f), Plank);
        to.Add(Box(V(0, 0.44f, 0.66f), V(1.30f, 0.42f, 0.04f), round: 0.02f), Plank * 0.88f);
        for (var i = -3; i <= 3; i++)
        {
            // The strips stand 0.006 out from the front board, whose face is at z = 0.70.
            to.Add(SharpBox(V(i * 0.37f, 0.44f, 0.70f), V(0.014f, 0.41f, 0.006f)), Timber);
        }
        PartMaterial[] goods = [0xD9443C, 0xEFA93C, 0x86B04E];
        for (var tray = 0; tray < 3; tray++)
        {
            var at = V(-0.88f + tray * 0.88f, 0.97f, 0.34f);
            // The cut begins 0.02 below the tray's middle and goes out through the top, so the
            // tray keeps a floor and four walls.
            to.Add(Box(at, V(0.34f, 0.075f, 0.28f), round: 0.02f).Cut(SharpBox(at + V(0, 0.06f, 0), V(0.29f, 0.08f, 0.23f))), Timber);
            for (var i = 0; i < 12; i++)
            {
                // `i % 4` is the column, `i / 4` the row, and `i % 3` lifts some fruits a little.
                // For i = 7 that is the last column and the middle row, raised by 0.02.
                to.Add(Ball(at + V(-0.21f + i % 4 * 0.14f, 0.055f + 0.02f * (i % 3), -0.145f + i / 4 * 0.145f), 0.078f), goods[tray], melt: 0);
            }
        }
    }

    static void Campfire(SdfModel to)
    {
        // A ring of stones around the fire, and the logs.
        for (var i = 0; i < 9; i++)
        {
            // Nine steps of 40 degrees close the circle.
            to.Add(Ball(V(0, 0.05f, 0.46f), V(0.135f, 0.095f, 0.105f)).Turn(V(0, 0.05f, 0), 0, i * 40, 0), i % 2 == 0 ? Stone : Stone * 0.85f, melt: 0);
        }
        for (var i = 0; i < 5; i++)
        {
            var turn = i * MathF.Tau / 5;
            // Each log starts 0.34 from the centre and ends 0.03 beyond it on the other side, so
            // the five tops cross. `turn` is in radians here, because it goes to Sin and Cos.
            to.Add(Cone(V(MathF.Sin(turn) * 0.34f, 0.05f, MathF.Cos(turn) * 0.34f), V(-MathF.Sin(turn) * 0.03f, 0.36f, -MathF.Cos(turn) * 0.03f), 0.058f, 0.046f), Timber, melt: 0);
        }
        // The embers. The flames are a separate particle effect.
        for (var i = 0; i < 6; i++)
        {
            to.Add(Ball(V(0, 0.07f, 0.17f), V(0.095f, 0.07f, 0.085f)).Turn(Vector3.Zero, 0, i * 60 + 20, 0), i % 2 == 0 ? Ember : Ember * 0.6f, melt: 0);
        }
    }

    static void Lantern(SdfModel to)
    {
        // The foot, the post, and the arm that holds the lantern.
        to.Add(Drum(V(0, -0.04f, 0), height: 0.20f, bottomRadius: 0.20f, topRadius: 0.13f, round: 0.03f), Stone);
        to.Add(Cone(V(0, 0.1f, 0), V(0, 2.45f, 0), 0.052f, 0.042f), Iron);
        // The arm starts inside the post and ends at 2.50, inside the lid, which spans 2.36 to
        // 2.52.
        to.Add(Tube(0.034f, 0.026f, V(0, 2.40f, 0), V(0.05f, 2.62f, 0), V(0.22f, 2.70f, 0), V(0.38f, 2.62f, 0), V(0.40f, 2.50f, 0)), Iron);
        // The lantern: a light between a lid and a bottom, with bars around it.
        to.Add(Drum(V(0.40f, 2.36f, 0), 0.16f, 0.165f, 0.035f, round: 0.01f), Iron);
        // The light spans 2.08 to 2.37 and so reaches slightly into both the bottom and the lid,
        // with no gap at either end.
        to.Add(Drum(V(0.40f, 2.08f, 0), 0.29f, 0.095f, 0.125f, round: 0.02f), Core);
        to.Add(Drum(V(0.40f, 2.02f, 0), 0.07f, 0.115f, 0.115f, round: 0.02f), Iron);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-1f, 0), (1f, 0), (0, -1f), (0, 1f)])
        {
            // The bars lean outwards because the light widens from 0.095 to 0.125. Their ends are
            // sunk into the bottom and the lid.
            to.Add(Cone(V(0.40f + x * 0.105f, 2.05f, z * 0.105f), V(0.40f + x * 0.130f, 2.38f, z * 0.130f), 0.0165f), Iron);
        }
    }

    static void Banner(SdfModel to)
    {
        // The pole and the crossbar, with brass knobs.
        to.Add(Cone(V(0, -0.1f, 0), V(0, 3.3f, 0), 0.055f, 0.045f), Timber);
        to.Add(Cone(V(-0.62f, 3.0f, 0.06f), V(0.62f, 3.0f, 0.06f), 0.040f), Timber);
        to.Add(Ball(V(0, 3.38f, 0), 0.088f), Brass);
        BothSides((s, _) => to.Add(Ball(V(s * 0.64f, 3.0f, 0.06f), 0.060f), Brass));
        // A cloth that waves more towards its lower edge, which ends in two points.
        var cloth = new Shape(p =>
        {
            // The wave is zero at the top edge, y = 3, and reaches its full 0.045 one metre below.
            // The cloth stays between z = 0.04 and 0.18, inside the bounds given at the end, which
            // must grow if the wave does.
            var wave = 0.11f + 0.045f * MathF.Sin(p.X * 5 + p.Y * 1.6f) * Math.Clamp(3.0f - p.Y, 0, 1);
            // The height of the lower edge: 1.32 in the middle and 1.02 at both sides, which makes
            // the two points.
            var tail = 1.02f + 0.30f * (1 - MathF.Abs(p.X) / 0.5f);
            // On slopes, the shortest distance is less than the one along an axis.
            return MathF.Max((MathF.Abs(p.Z - wave) - 0.017f) * 0.9f, MathF.Max(MathF.Abs(p.X) - 0.50f, MathF.Max(p.Y - 3.0f, tail - p.Y) * 0.8f));
        }, new(V(-0.5f, 1.0f, 0), V(0.5f, 3.0f, 0.25f)));
        to.Add(cloth, Red);
        // The border and the emblem.
        to.Paint(cloth.Grow(0.03f).Cut(SharpBox(V(0, 2.1f, 0.1f), V(0.42f, 2, 1))), Brass);
        to.Paint(SharpBox(V(0, 2.25f, 0.1f), V(0.17f, 0.17f, 0.2f)).Turn(V(0, 2.25f, 0.1f), 0, 0, 45), Brass);
        // This must follow the larger brass square, because it covers its middle and leaves only a
        // brass outline.
        to.Paint(SharpBox(V(0, 2.25f, 0.1f), V(0.09f, 0.09f, 0.2f)).Turn(V(0, 2.25f, 0.1f), 0, 0, 45), Red);
    }

    static void Portal(SdfModel to)
    {
        var glow = new PartMaterial(new(0.40f, 0.86f, 0.98f)).Glow();
        // Two steps with a glowing ring.
        to.Add(Drum(V(0, -0.1f, 0), height: 0.32f, bottomRadius: 1.75f, topRadius: 1.62f, round: 0.05f), Stone * 0.9f);
        to.Add(Drum(V(0, 0.1f, 0), 0.30f, 1.32f, 1.24f, round: 0.05f), Stone);
        // The ring is centred on the top of the upper step, 0.1 + 0.30 = 0.40, so it colours a
        // band there without adding a solid part.
        to.Paint(Ring(V(0, 0.40f, 0), 1.02f, 0.05f), glow);
        // Standing stones, each with a glowing line.
        for (var i = 0; i < 5; i++)
        {
            // The angles are 36, 108, 180, 252 and 324 degrees, which leaves the side towards +z
            // open.
            var turn = i * 72f + 36;
            var middle = V(0, 0.45f, 0);
            // The stone first leans inwards by 7 degrees about its own foot and is then carried
            // round the centre. In the other order, the stones would not lean towards the middle.
            to.Add(Box(middle + V(0, 0.62f, 1.38f), V(0.17f, 0.85f - 0.14f * (i % 2), 0.13f), round: 0.05f).Turn(middle + V(0, 0, 1.38f), -7, 0, 0).Turn(middle, 0, turn, 0), Stone * 0.95f);
            // This box is not tilted, but its depth from 1.04 to 1.36 still takes in the leaning
            // inner face, which lies between about 1.13 and 1.22 along the line.
            to.Paint(Box(middle + V(0, 0.62f, 1.20f), V(0.042f, 0.36f, 0.16f), round: 0.03f).Turn(middle, 0, turn, 0), glow);
        }
        // The crystal floats in a brass ring.
        to.Add(Crystal(), 0x6FD3EE);
        // The inside of the ring is 0.56 from its centre and the crystal reaches at most 0.41, so
        // they do not touch.
        to.Add(Ring(V(0, 1.55f, 0), 0.60f, 0.040f).Turn(V(0, 1.55f, 0), 18, 0, 10), Brass);
    }

    /// <summary>Returns a crystal with six sides, and a point at each end.</summary>
    static Shape Crystal()
    {
        const float upper = 0.85f, lower = 0.62f; // metres from the widest part to the points
        // The lower sides are the flattest, with a cosine of 0.62 / √(0.62² + 0.36²) = 0.865. A
        // factor just below that keeps the result from overstating the distance.
        const float slope = 0.85f; // corrects the horizontal distance for the slope of the sides
        return new(p =>
        {
            var q = p - V(0, 1.62f, 0);
            // The half width falls evenly from 0.36 at the widest part to zero at each point; at
            // q.Y = 0.425 it is 0.18. Beyond the points it is negative, which keeps the distance
            // positive there.
            var wide = 0.36f * (1 - MathF.Abs(q.Y) / (q.Y > 0 ? upper : lower));
            // The maximum gives a hexagon with flat sides at z = ±wide and corners on the x axis
            // at wide / 0.87, at most 0.41, which fits the bounds of 0.45.
            return (MathF.Max(MathF.Abs(q.X) * 0.87f + MathF.Abs(q.Z) * 0.5f, MathF.Abs(q.Z)) - wide) * slope;
        }, new(V(-0.45f, 0.95f, -0.45f), V(0.45f, 2.5f, 0.45f)));
    }

    static void Barrel(SdfModel to)
    {
        // The barrel is widest in the middle.
        var body = new Shape(p =>
        {
            // A parabola: 0.365 at half height, and 0.30 at y = 0 and y = 0.9, where the fraction
            // squared is 1.
            var wide = 0.30f + 0.065f * (1 - MathF.Pow((p.Y - 0.45f) / 0.45f, 2));
            // Corrects the horizontal distance for the slope of the side.
            return MathF.Max((MathF.Sqrt(p.X * p.X + p.Z * p.Z) - wide) * 0.95f, MathF.Abs(p.Y - 0.45f) - 0.45f);
        }, new(V(-0.38f, 0, -0.38f), V(0.38f, 0.9f, 0.38f)));
        // The cut sinks the top by 0.05 and leaves a rim around it.
        to.Add(body.Cut(Drum(V(0, 0.85f, 0), height: 0.2f, bottomRadius: 0.265f, topRadius: 0.265f, round: 0)), Plank);
        foreach (var y in (float[])[0.14f, 0.32f, 0.58f, 0.76f])
        {
            // Each hoop is a slice of the body grown by 0.016, so it follows the bulge. The drum
            // runs through the full height and removes the core, which leaves a ring.
            to.Add(body.Grow(0.016f).And(Box(V(0, y, 0), V(1, 0.032f, 1), round: 0.01f)).Cut(Drum(V(0, -0.2f, 0), 2, 0.26f, 0.26f, round: 0)), Iron);
        }
    }

    static void Crate(SdfModel to)
    {
        // The beams reach 0.305 + 0.045 = 0.35 from the middle, so they stand 0.035 out from this
        // box and rest on y = 0.
        to.Add(Box(V(0, 0.35f, 0), V(0.315f, 0.315f, 0.315f), round: 0.01f), Plank);
        // A beam along each of the twelve edges, four in each direction.
        var middle = V(0, 0.35f, 0);
        (int A, int B)[] corners = [(-1, -1), (1, -1), (-1, 1), (1, 1)];
        // The pairs fill the two axes across the beam, and the beam is long in the third. The next
        // two loops do the same for y and z.
        foreach (var (y, z) in corners)
            to.Add(Box(middle + V(0, y, z) * 0.305f, V(0.35f, 0.045f, 0.045f), round: 0.012f), Timber);
        foreach (var (x, z) in corners)
            to.Add(Box(middle + V(x, 0, z) * 0.305f, V(0.045f, 0.35f, 0.045f), round: 0.012f), Timber);
        foreach (var (x, y) in corners)
            to.Add(Box(middle + V(x, y, 0) * 0.305f, V(0.045f, 0.045f, 0.35f), round: 0.012f), Timber);
        // A diagonal beam on each side.
        foreach (var turn in (float[])[0, 90, 180, 270])
        {
            // The beam is tilted in the front face first and then carried to its side. If the
            // turns were swapped, the tilt would take it out of the face on the left and right.
            to.Add(Box(V(0, 0.35f, 0.315f), V(0.38f, 0.040f, 0.022f), round: 0.01f).Turn(V(0, 0.35f, 0), 0, 0, 45).Turn(V(0, 0.35f, 0), 0, turn, 0), Timber);
        }
    }

    static void Chest(SdfModel to)
    {
        to.Add(Box(V(0, 0.18f, 0), V(0.36f, 0.18f, 0.23f), round: 0.02f), Plank);
        // The drum is centred on the origin so that the turn lays it along x in place, and only
        // then is it raised. The box keeps the part above y = 0.37, a half cylinder as wide and
        // deep as the body.
        var lid = Drum(V(0, -0.36f, 0), height: 0.72f, bottomRadius: 0.23f, topRadius: 0.23f, round: 0.02f).Turn(Vector3.Zero, 0, 0, 90).Move(V(0, 0.37f, 0)).And(SharpBox(V(0, 0.57f, 0), V(0.5f, 0.20f, 0.5f)));
        to.Add(lid, Plank * 0.9f);
        foreach (var x in (float[])[-0.27f, 0, 0.27f])
        {
            to.Add(Box(V(x, 0.18f, 0), V(0.036f, 0.185f, 0.247f), round: 0.01f), Brass);
            // Growing the lid by 0.016 makes the band follow its curve, about level with the
            // straight band below, which stands out by 0.017.
            to.Add(lid.Grow(0.016f).And(Box(V(x, 0.5f, 0), V(0.036f, 0.14f, 0.5f), round: 0.01f)), Brass);
        }
        // The rim, and the lock with its keyhole.
        to.Add(Box(V(0, 0.35f, 0), V(0.372f, 0.020f, 0.243f), round: 0.01f), Brass);
        to.Add(Box(V(0, 0.335f, 0.252f), V(0.060f, 0.070f, 0.022f), round: 0.015f), Brass);
        to.Paint(Ball(V(0, 0.335f, 0.275f), V(0.015f, 0.024f, 0.03f)), 0x2A2020);
    }

    static void Signpost(SdfModel to)
    {
        Post(to, Vector3.Zero, high: 2.0f, half: 0.065f, Timber);
        foreach (var (y, turn, s) in (ReadOnlySpan<(float, float, float)>)[(1.72f, 14, 1), (1.38f, -18, -1)])
        {
            var board = Box(V(s * 0.28f, y, 0.085f), V(0.42f, 0.115f, 0.030f), round: 0.012f);
            // Turned by 45 degrees, the square is 0.082 * √2 = 0.116 high above its middle, nearly
            // the board's 0.115, so its outer half makes a point.
            var tip = Box(V(s * 0.70f, y, 0.085f), V(0.082f, 0.082f, 0.030f), round: 0.01f).Turn(V(s * 0.70f, y, 0.085f), 0, 0, 45);
            to.Add(Join(board, tip).Turn(V(0, y, 0), 0, turn, 0), Plank);
            // The stripe needs the same turn about the post as the board, or it would slide off
            // its face.
            to.Paint(SharpBox(V(s * 0.28f, y, 0.12f), V(0.28f, 0.018f, 0.04f)).Turn(V(0, y, 0), 0, turn, 0), Timber);
        }
    }

    static void Bench(SdfModel to)
    {
        // The seat, the back and the legs.
        foreach (var z in (float[])[-0.13f, 0.03f, 0.19f])
        {
            // The slats are 0.16 apart and 0.136 wide, which leaves gaps of 0.024.
            to.Add(Box(V(0, 0.46f, z), V(0.78f, 0.030f, 0.068f), round: 0.015f), Plank);
        }
        to.Add(Box(V(0, 0.72f, -0.23f), V(0.78f, 0.075f, 0.026f), round: 0.015f).Turn(V(0, 0.72f, -0.23f), -8, 0, 0), Plank);
        // This board is 0.20 higher and 0.03 further back than the first, which agrees with the
        // lean: 0.20 * tan(8°) = 0.028.
        to.Add(Box(V(0, 0.92f, -0.26f), V(0.78f, 0.075f, 0.026f), round: 0.015f).Turn(V(0, 0.92f, -0.26f), -8, 0, 0), Plank);
        BothSides((s, _) =>
        {
            to.Add(Box(V(s * 0.62f, 0.22f, 0.03f), V(0.045f, 0.24f, 0.20f), round: 0.02f), Timber);
            to.Add(Cone(V(s * 0.62f, 0.40f, -0.185f), V(s * 0.62f, 1.0f, -0.29f), 0.040f), Timber);
        });
    }

    static void Cart(SdfModel to)
    {
        to.Add(Box(V(0, 0.72f, 0), V(0.62f, 0.05f, 1.05f), round: 0.02f), Plank);
        BothSides((s, _) =>
        {
            // Two boards, a shaft and a wheel.
            to.Add(Box(V(s * 0.62f, 0.92f, 0), V(0.035f, 0.20f, 1.05f), round: 0.02f), Plank);
            // Here `s` picks the front or the back board, not the left or the right one.
            to.Add(Box(V(0, 0.92f, s * 1.03f), V(0.62f, 0.20f, 0.035f), round: 0.02f), Plank * 0.9f);
            to.Add(Cone(V(s * 0.42f, 0.66f, 0.9f), V(s * 0.36f, 0.50f, 2.1f), 0.045f), Timber);
            // The hub's height is the radius of the wheel, 0.45 + 0.052, so the wheel just reaches
            // the ground. The axle below repeats this height and z and must move with it.
            var hub = V(s * 0.80f, 0.50f, -0.12f);
            // A ring lies flat until it is turned; 90 degrees about z stands it upright with its
            // axis along x.
            to.Add(Ring(hub, 0.45f, 0.052f).Turn(hub, 0, 0, 90), Timber);
            to.Add(Cone(hub - V(0.06f, 0, 0), hub + V(0.06f, 0, 0), 0.085f), Iron);
            for (var i = 0; i < 8; i++)
            {
                to.Add(Cone(hub, hub + V(0, MathF.Sin(i * MathF.Tau / 8), MathF.Cos(i * MathF.Tau / 8)) * 0.43f, 0.030f), Plank);
            }
        });
        // The axle, and sacks on the cart.
        to.Add(Cone(V(-0.8f, 0.50f, -0.12f), V(0.8f, 0.50f, -0.12f), 0.045f), Iron);
        for (var i = 0; i < 5; i++)
        {
            // The sacks alternate between two columns while z moves on by 0.30, so they lie in a
            // zigzag.
            to.Add(Ball(V(-0.28f + i % 2 * 0.55f, 0.98f, -0.62f + i * 0.30f), V(0.27f, 0.22f, 0.23f)), i % 2 == 0 ? 0xD6BE8E : 0xC2A673, melt: 0.02f);
        }
    }

    static void Gravestone(SdfModel to)
    {
        to.Add(Box(V(0, 0.05f, 0), V(0.42f, 0.11f, 0.20f), round: 0.04f), Stone * 0.85f);
        // The drum is turned to face z and raised to the box's upper edge at 0.85. With the same
        // half width and thickness, it gives the slab a round top that ends at 1.15.
        var slab = Join(Box(V(0, 0.45f, 0), V(0.30f, 0.40f, 0.085f), round: 0.03f), Drum(V(0, -0.085f, 0), height: 0.17f, bottomRadius: 0.30f, topRadius: 0.30f, round: 0.03f).Turn(Vector3.Zero, 90, 0, 0).Move(V(0, 0.85f, 0)));
        to.Add(slab.Turn(Vector3.Zero, -4, 0, 3), Stone);
        // A carved ring with a square in it, and two lines below.
        to.Paint(Ball(V(0, 0.80f, 0.1f), V(0.115f, 0.115f, 0.08f)), Stone * 0.6f);
        // The order matters: this plain disc covers the middle of the dark one and leaves a ring,
        // and the dark square then goes on top.
        to.Paint(Ball(V(0, 0.80f, 0.1f), V(0.082f, 0.082f, 0.08f)), Stone);
        to.Paint(SharpBox(V(0, 0.80f, 0.1f), V(0.040f, 0.040f, 0.08f)).Turn(V(0, 0.80f, 0.1f), 0, 0, 45), Stone * 0.6f);
        to.Paint(SharpBox(V(0, 0.55f, 0.1f), V(0.16f, 0.013f, 0.08f)), Stone * 0.6f);
        to.Paint(SharpBox(V(0, 0.47f, 0.1f), V(0.12f, 0.013f, 0.08f)), Stone * 0.6f);
    }

    static void Ore(SdfModel to)
    {
        foreach (var (at, size) in (ReadOnlySpan<(Vector3, float)>)[(V(0, 0.20f, 0), 0.42f), (V(0.34f, 0.12f, 0.12f), 0.26f), (V(-0.30f, 0.12f, 0.16f), 0.28f)])
        {
            // The size also sets the angles, so the rocks are turned differently: 25 and 84
            // degrees for 0.42. The ball takes off the corners, which lie 1.54 sizes out, but
            // leaves the middle of the faces flat.
            to.Add(Box(at, V(size, size * 0.8f, size * 0.85f), round: 0.02f).Turn(at, size * 60, size * 200, 18).And(Ball(at, size * 1.12f)), Stone * 0.82f, melt: 0);
        }
        // Crystals.
        for (var i = 0; i < 7; i++)
        {
            // 2.4 radians are about 137.5 degrees, the golden angle, which spreads the crystals
            // without lining them up.
            var turn = i * 2.4f;
            var outward = Vector3.Normalize(V(MathF.Sin(turn), 0.9f + 0.3f * (i % 3), MathF.Cos(turn)));
            // A crystal starts 0.28 from the centre, inside the large rock, and ends at 0.50 to
            // 0.60. `outward` has length 1, so these are true distances.
            to.Add(Cone(V(0, 0.20f, 0.03f) + outward * 0.28f, V(0, 0.20f, 0.03f) + outward * (0.50f + 0.05f * (i % 3)), 0.070f, 0.018f), i % 2 == 0 ? 0x62B8E8 : 0x8ED3F2, melt: 0);
        }
    }

    /// <summary>An arrow that points along z.</summary>
    static void Arrow(SdfModel to)
    {
        // The shaft, the point and three feathers.
        to.Add(Cone(V(0, 0, -0.36f), V(0, 0, 0.34f), 0.0085f), Plank, melt: 0);
        // The point starts 0.01 before the end of the shaft, so they overlap.
        to.Add(Cone(V(0, 0, 0.33f), V(0, 0, 0.42f), 0.026f, 0.004f), Iron, melt: 0);
        foreach (var turn in (float[])[0, 120, 240])
        {
            // The feather's lower edge lies on the arrow's axis, and the turn about that axis
            // spreads the three evenly.
            to.Add(Box(V(0, 0.026f, -0.29f), V(0.0065f, 0.026f, 0.065f), round: 0.004f).Turn(V(0, 0, -0.29f), 0, 0, turn), Red, melt: 0);
        }
    }
}
