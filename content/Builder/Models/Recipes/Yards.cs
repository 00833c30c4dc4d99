/*
 * Builds the small props that stand around dwellings, as a list of recipes that pair a name and
 * mesh settings with a function that makes the figure. Most of these functions fill an SdfModel
 * handed to them through Figure.Of, adding solids first and then painting colours onto them. The
 * straw man makes its own Figure instead, because it needs a skeleton and animation clips. The
 * functions share no changing state, only the constant materials here and in Carpentry, so they
 * can run in any order.
 */
using System.Numerics;
using static Builder.Models.Carpentry;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Objects around the homes of people, goblins and orcs.</summary>
public static class Yards
{
    static readonly PartMaterial Iron = 0x565B66, Steel = 0xC5CCD6, Straw = 0xDDB85A, Leaf = 0x62A04A, Bone = 0xE8DFC8;

    /// <summary>
    /// Listing the recipes models nothing yet: each holds a function, and the geometry is made when
    /// that function is called.
    /// </summary>
    public static IEnumerable<Recipe> All() =>
    [
        new("fountain", Step: 0.054f, Triangles: 4500, () => Figure.Of(Fountain)),
        new("garden", 0.045f, 1600, () => Figure.Of(Garden)),
        new("planter", 0.035f, 900, () => Figure.Of(Planter)) { KeepsFlatFaces = true },
        new("haystack", 0.06f, 600, () => Figure.Of(Haystack)),
        new("straw_man", 0.022f, 4200, StrawMan),
        new("woodpile", 0.02f, 900, () => Figure.Of(Woodpile)) { KeepsFlatFaces = true },
        new("anvil", 0.025f, 500, () => Figure.Of(Anvil)),
        new("weapon_rack", 0.025f, 1000, () => Figure.Of(WeaponRack)),
        new("table", 0.03f, 900, () => Figure.Of(Table)),
        new("bunting", 0.035f, 1000, () => Figure.Of(Bunting)),
        new("tent", 0.055f, 1200, () => Figure.Of(Tent)),
        new("hide_tent", 0.06f, 1600, () => Figure.Of(HideTent)),
        new("totem", 0.035f, 1200, () => Figure.Of(Totem)),
    ];

    static void Fountain(SdfModel to)
    {
        PartMaterial marble = 0xDCD5C6, water = 0x58B4DC, spray = 0xBDE8F8;
        // The basin with its water, and a column in the middle.
        to.Add(Drum(V(0, -0.1f, 0), height: 0.25f, bottomRadius: 2.3f, topRadius: 2.3f, round: 0.04f), Stone);
        // The cut starts at 0.2 and ends at 1.2, far above the rim at 0.6, so it opens the top and
        // leaves a floor 0.2 thick and a wall 0.25 thick.
        to.Add(Drum(V(0, 0, 0), 0.6f, 1.95f, 1.95f).Cut(Drum(V(0, 0.2f, 0), 1, 1.7f, 1.7f)), marble * 0.9f);
        to.Add(Ring(V(0, 0.62f, 0), 1.85f, 0.17f), marble);
        // The water is 0.05 wider than the hollow, so its edge ends inside the wall and no gap
        // shows.
        to.Add(Drum(V(0, 0, 0), 0.46f, 1.75f, 1.75f), water);
        to.Add(Drum(V(0, 0.3f, 0), 2.4f, 0.4f, 0.12f), marble);
        // The two bowls of the fountain, with their height and radius in metres.
        foreach (var (high, wide) in (ReadOnlySpan<(float, float)>)[(1.5f, 1), (2.35f, 0.52f)])
        {
            to.Add(Drum(V(0, high - 0.35f, 0), 0.35f, wide * 0.35f, wide, round: 0.04f), marble);
            to.Add(Ring(V(0, high, 0), wide, 0.08f), marble);
            // The water ends 0.04 above the bowl but below the top of the ring, which rises 0.08.
            // For the lower bowl that is 1.54 against 1.58.
            to.Add(Drum(V(0, high - 0.05f, 0), 0.09f, wide - 0.05f, wide - 0.05f), water);
        }
        // Jets of water from the lower bowl.
        for (var i = 0; i < 6; i++)
        {
            // Each jet starts on the rim of the lower bowl, at radius 1, and ends at 0.45, just
            // under the basin's water level of 0.46. The turns are 30, 90 and so on to 330
            // degrees.
            to.Add(Tube(0.05f, 0.06f, V(0, 1.55f, 1), V(0, 1.45f, 1.2f), V(0, 1.05f, 1.36f), V(0, 0.45f, 1.44f)).Turn(Vector3.Zero, 0, i * 60 + 30, 0), spray);
            // The splash must keep the same turn as its jet, or the two come apart.
            to.Add(Ball(V(0, 0.47f, 1.44f), V(0.2f, 0.07f, 0.2f)).Turn(Vector3.Zero, 0, i * 60 + 30, 0), spray);
        }
        // A star on top.
        for (var i = 0; i < 5; i++)
        {
            to.Add(Cone(V(0, 3, 0), V(0, 3.42f, 0), 0.14f, 0.03f).Turn(V(0, 3, 0), 0, 0, i * 72), 0xD9AE54);
        }
    }

    static void Garden(SdfModel to)
    {
        // The hollow reaches down to 0, so the planks form a rim 0.14 wide and 0.22 high around
        // the bed.
        to.Add(SharpBox(V(0, 0, 0), V(1.7f, 0.22f, 1.1f)).Cut(SharpBox(V(0, 0.3f, 0), V(1.56f, 0.3f, 0.96f))), Plank);
        // The soil runs 0.04 into the planks on each side and stays 0.07 below their top.
        to.Add(SharpBox(V(0, 0, 0), V(1.6f, 0.15f, 1)), 0x5E432E);
        for (var i = 0; i < 12; i++)
        {
            // i % 4 is the column and i / 4, an integer division, the row. For i = 6 that is
            // column 2 and row 1, so x = 0.39 and z = 0.
            var at = V(-1.15f + i % 4 * 0.77f, 0.3f, -0.6f + i / 4 * 0.6f);
            var leaf = i % 2 == 0 ? Leaf : Leaf * 1.2f;
            to.Add(Ball(at, V(0.27f, 0.22f, 0.25f)), i / 4 == 1 ? 0xE58A2E : leaf);
        }
    }

    static void Planter(SdfModel to)
    {
        to.Add(Box(V(0, 0.15f, 0), V(1.1f, 0.27f, 0.42f), round: 0.05f), Stone * 1.15f);
        to.Add(Ball(V(0, 0.45f, 0), V(1, 0.3f, 0.36f)), Leaf * 0.85f);
        for (var i = 0; i < 14; i++)
        {
            // x runs from -0.85 to 0.84. The height falls with its square, from 0.74 in the middle
            // to about 0.6 at the ends, to follow the rounded top of the leaves. The sine scatters
            // the flowers in depth, identically on each build.
            var x = -0.85f + i * 0.13f;
            to.Add(Ball(V(x, 0.74f - x * x * 0.2f, 0.2f * MathF.Sin(i * 2.4f)), 0.11f), (i % 3) switch { 0 => 0xE8526A, 1 => 0xF6D04A, _ => 0xF6F0E6 });
        }
    }

    static void Haystack(SdfModel to)
    {
        // Three layers of straw, each hanging over the one below.
        for (var i = 0; i < 3; i++)
        {
            // Each layer is 1 high but starts only 0.72 above the last, so they overlap by 0.28.
            // At 0.62 the lowest layer has narrowed to about 0.94, while the second begins there
            // with 0.96 and so juts out.
            var layer = Drum(V(0, i * 0.72f - 0.1f, 0), height: 1, bottomRadius: 1.24f - i * 0.28f, topRadius: 0.82f - i * 0.3f, round: 0.08f);
            // The factor 13 must be a whole number: the angle jumps from pi to -pi at the back,
            // and only whole waves meet there without a seam. The term with p.Y slants the ridges.
            to.Add(layer.Ripple(0.06f, p => 0.05f * MathF.Sin(MathF.Atan2(p.X, p.Z) * 13 + p.Y * 3)), Straw * (0.86f + i * 0.07f));
        }
        to.Add(Cone(V(0, 1, 0), V(0, 2.8f, 0), 0.08f), Timber);
    }

    /// <summary>A training dummy, which sways when it is hit.</summary>
    static Figure StrawMan()
    {
        // The keys of the "hit" clip spell this name out inside their strings, so a new name has
        // to be changed there too.
        const string Body = "Body";
        PartMaterial sack = 0xC9A878, rope = 0x7A5A38;
        var bones = new Skeleton();
        // The root has to come first, since Skeleton.Add looks up the parent and throws if it is
        // missing.
        bones.Add("Root", "", Vector3.Zero);
        bones.Add(Body, "Root", V(0, 0.15f, 0));
        // The first number of the "hit" keys changes sign and shrinks each time, -24, 15, -9, 5,
        // -2, so the swing dies down.
        var man = new Figure
        {
            Skeleton = bones,
            Clips =
            [
                Clip.Cycle("wait", 3, (phase, pose) => pose.Set(Body, 0, 0, 1.2f * Gait.Wave(phase))),
                Clip.Keyed("hit", 1.1f, stance: "", (0.07f, "Body -24 6 5"), (0.26f, "Body 15 -3 -3"), (0.46f, "Body -9"), (0.66f, "Body 5"), (0.86f, "Body -2")),
            ],
        };
        // A base, a post, a crossbar, and sacks as body and head.
        var to = man.SdfModel;
        // The base belongs to the root and the solids after it to the body bone, so the base
        // stands still while the rest sways.
        to.Add(Drum(V(0, -0.05f, 0), height: 0.13f, bottomRadius: 0.3f, topRadius: 0.24f, round: 0.03f), Plank, "Root");
        to.Add(Cone(V(0, 0.05f, 0), V(0, 1.5f, 0), 0.05f), Timber, Body);
        to.Add(Cone(V(-0.62f, 1.16f, 0), V(0.62f, 1.16f, 0), 0.035f), Timber, Body);
        to.Add(Cone(V(0, 0.74f, 0), V(0, 1.14f, 0), 0.19f, 0.22f), sack, Body, melt: 0.05f);
        to.Add(Ball(V(0, 1.5f, 0), V(0.16f, 0.18f, 0.16f)), sack * 1.1f, Body, melt: 0.02f);
        foreach (var (high, wide) in (ReadOnlySpan<(float, float)>)[(0.72f, 0.185f), (0.98f, 0.235f), (1.33f, 0.09f)])
        {
            to.Add(Ring(V(0, high, 0), wide, 0.024f), rope, Body);
        }
        // Straw that sticks out at the bottom.
        for (var i = 0; i < 9; i++)
        {
            to.Add(Cone(V(0, 0.72f, 0.1f), V(0, 0.42f, 0.24f), 0.05f, 0.015f).Turn(V(0, 0.7f, 0), 0, i * 40, 0), Straw, Body, melt: 0.01f);
        }
        BothSides((s, _) =>
        {
            // An arm with straw for a hand, and an eye.
            to.Add(Cone(V(s * 0.26f, 1.16f, 0), V(s * 0.5f, 1.14f, 0), 0.11f, 0.085f), sack, Body, melt: 0.03f);
            for (var i = 0; i < 4; i++)
            {
                // The straws end alternately at heights 1.02 and 1.22, and spread in depth from
                // -0.105 to 0.105, which makes a loose tuft.
                to.Add(Cone(V(s * 0.5f, 1.15f, 0), V(s * 0.7f, 1.02f + i % 2 * 0.2f, (i - 1.5f) * 0.07f), 0.035f, 0.012f), Straw, Body, melt: 0.01f);
            }
            to.Paint(Ball(V(s * 0.058f, 1.53f, 0.15f), 0.024f), rope);
        });
        // A red target with a light centre, painted on the body.
        to.Paint(Ball(V(0, 0.95f, 0.2f), 0.12f), 0xD8483C);
        // This smaller spot shares its centre with the one before and must be painted after it, or
        // the larger one would cover it.
        to.Paint(Ball(V(0, 0.95f, 0.2f), 0.07f), 0xF2E6CC);
        return man;
    }

    static void Woodpile(SdfModel to)
    {
        PartMaterial heart = 0xD9B580;
        for (var row = 0; row < 3; row++)
        {
            for (var i = 0; i < 5 - row; i++)
            {
                // Each row has one log fewer and starts half a spacing further in, so its logs lie
                // over the gaps below: x begins at -0.74, then -0.555, then -0.37. Each row also
                // sits 0.05 further along z than the one below.
                var at = V((i - 2 + row * 0.5f) * 0.37f, 0.17f + row * 0.31f, 0.05f * ((i * 3 + row) % 3 - 1));
                // The shade is 0.92, 1 or 1.08 and differs between neighbours in a row. Bark and
                // cut ends share it.
                var own = 0.92f + 0.08f * ((i * 2 + row) % 3);
                to.Add(Log(at, halfLength: 0.5f, radius: 0.19f).Turn(at, 0, 0, 22.5f), Timber * own, melt: 0);
                foreach (var end in (float[])[-0.485f, 0.485f])
                {
                    // The disc reaches 0.515 from the middle, 0.015 beyond the log, so it shows;
                    // its smaller radius leaves a rim of bark.
                    to.Add(Log(at + V(0, 0, end), halfLength: 0.03f, radius: 0.145f).Turn(at, 0, 0, 22.5f), heart * own, melt: 0);
                }
            }
        }
    }

    static void Anvil(SdfModel to)
    {
        to.Add(Drum(V(0, -0.05f, 0), height: 0.55f, bottomRadius: 0.42f, topRadius: 0.36f, round: 0.03f), Timber);
        to.Add(Box(V(0, 0.62f, 0), V(0.17f, 0.15f, 0.12f), round: 0.03f), Iron);
        to.Add(Box(V(0, 0.84f, 0), V(0.36f, 0.09f, 0.16f), round: 0.02f), Iron, melt: 0.1f);
        // The horn starts inside the block, which ends at x = 0.36, so that the two join without a
        // gap.
        to.Add(Cone(V(0.3f, 0.84f, 0), V(0.68f, 0.88f, 0), 0.09f, 0.025f), Iron);
    }

    static void WeaponRack(SdfModel to)
    {
        BothSides((s, _) => to.Add(SharpBox(V(s * 0.9f, 0.7f, 0), V(0.06f, 0.75f, 0.06f)), Timber));
        to.Add(SharpBox(V(0, 1.25f, 0), V(0.95f, 0.05f, 0.05f)), Plank);
        to.Add(SharpBox(V(0, 0.2f, 0.1f), V(0.95f, 0.05f, 0.16f)), Plank);
        // Three spears and a shield.
        for (var i = 0; i < 3; i++)
        {
            // The spears stand at -0.6, -0.28 and 0.04, which leaves the right side free for the
            // shield.
            var x = -0.6f + i * 0.32f;
            // The shaft leans back from the lower board so that it just about rests on the front
            // of the upper rail.
            to.Add(Cone(V(x, 0.2f, 0.18f), V(x, 1.8f, 0.04f), 0.032f), Plank);
            to.Add(Ball(V(x, 1.95f, 0.03f), V(0.08f, 0.24f, 0.035f)), Steel);
        }
        to.Add(Ball(V(0.5f, 0.9f, 0.12f), V(0.36f, 0.42f, 0.07f)), 0xB5443C);
        to.Add(Ball(V(0.5f, 0.9f, 0.16f), 0.09f), Steel);
    }

    static void Table(SdfModel to)
    {
        to.Add(Box(V(0, 0.76f, 0), V(1, 0.05f, 0.45f), round: 0.02f), Plank);
        // The side s is applied along z for the benches and along x for the legs and beams. The
        // mugs use both, so they stand diagonally across from each other.
        BothSides((s, _) =>
        {
            // A bench, a table leg, a beam below the benches, and a mug.
            to.Add(Box(V(0, 0.42f, s * 0.8f), V(1, 0.045f, 0.16f), round: 0.02f), Plank);
            to.Add(SharpBox(V(s * 0.7f, 0.35f, 0), V(0.05f, 0.4f, 0.25f)), Timber);
            to.Add(SharpBox(V(s * 0.7f, 0.18f, 0), V(0.05f, 0.2f, 0.9f)), Timber);
            to.Add(Drum(V(s * 0.45f, 0.8f, s * 0.15f), height: 0.2f, bottomRadius: 0.08f, topRadius: 0.08f), Steel);
        });
        to.Add(Ball(V(0, 0.86f, 0), V(0.22f, 0.1f, 0.12f)), Straw);
    }

    /// <summary>Pennants on a rope across a street. They hang above the camera at its default angle.</summary>
    static void Bunting(SdfModel to)
    {
        // The rope and the pennants both take their heights from this curve, so they stay together
        // if it changes. It hangs lowest in the middle, at 6.2, and reaches 6.92 at the poles,
        // where x is 4 or -4.
        static Vector3 Rope(float x) => V(x, 6.2f + x * x * 0.045f, 0);
        BothSides((s, _) => to.Add(Cone(V(s * 4, -0.2f, 0), V(s * 4, 7.1f, 0), 0.09f, 0.06f), Timber));
        // The range has nine values, -4 to 4, so the rope ends at both poles.
        to.Add(Tube(0.04f, 0.04f, [.. Enumerable.Range(-4, 9).Select(x => Rope(x))]), Timber);
        for (var i = 0; i < 10; i++)
        {
            var x = -3.3f + i * 0.73f;
            to.Add(Sheet(Rope(x - 0.27f), Rope(x + 0.27f), Rope(x) - V(0, 0.65f, 0), 0.04f), (i % 3) switch { 0 => 0xD8483C, 1 => 0xF2CC52, _ => 0x4C86C8 });
        }
    }

    static void Tent(SdfModel to)
    {
        PartMaterial canvas = 0xE6D9B8;
        // Besides being the body of the tent, the block lends its bounds to Ridge, whose own space
        // has no end downwards or along z. Ridge therefore has to be intersected with a finite
        // shape.
        var block = SharpBox(V(0, 1.1f, 0), V(2, 1.4f, 1.9f));
        // Returns the space below a gable roof.
        Shape Ridge(float top, float pitch) => new(p => (MathF.Abs(p.X) * pitch + p.Y - top) / MathF.Sqrt(1 + pitch * pitch), block.Bounds);
        // Ridge divides by the length of the slope's normal to give a true distance, negative
        // below the roof. The door is a steeper, lower gable, cut only from z = 1.4 to the front
        // at 1.9, so it is a recess and not a tunnel.
        to.Add(block.And(Ridge(2.4f, 1.35f)).Cut(Ridge(1.9f, 2.2f).And(SharpBox(V(0, 1, 1.9f), V(2, 1.5f, 0.5f)))), canvas);
        // This thin slab encloses the back of the recess at z = 1.4, and the dark paint makes it
        // look like an opening.
        to.Paint(SharpBox(V(0, 1, 1.4f), V(0.9f, 1.2f, 0.08f)).And(Ridge(1.95f, 2.2f)), 0x3A2C22);
        BothSides((s, _) =>
        {
            to.Paint(SharpBox(V(0, 1.2f, s * 0.9f), V(2.2f, 1.6f, 0.2f)), 0x4F8068, onlyOn: canvas);
            to.Add(Cone(V(0, 0, s * 2), V(0, 2.75f, s * 2), 0.07f), Timber);
        });
    }

    static void HideTent(SdfModel to)
    {
        PartMaterial hide = 0xA87C52;
        var cover = Drum(V(0, -0.3f, 0), height: 3.9f, bottomRadius: 2.4f, topRadius: 0.2f).Ripple(0.08f, p => 0.07f * MathF.Cos(MathF.Atan2(p.X, p.Z) * 7));
        // The door is kept as a shape because it is used twice: to cut the cover, and slightly
        // grown to paint the surface which that cut leaves.
        var door = Ball(V(0, 0.2f, 2), V(0.65f, 1.5f, 0.9f));
        to.Add(cover.Cut(door), hide);
        // The box is wider than the tent, so the band runs all the way round.
        to.Paint(SharpBox(V(0, 2.1f, 0), V(3, 0.2f, 3)), 0xA8382E, onlyOn: hide);
        to.Paint(door.Grow(0.06f), 0x33251C);
        for (var i = 0; i < 5; i++)
        {
            // Each pole starts on one side of the axis, hidden in the cover, and leans over to the
            // other. They cross at a height of about 3.47, just below the top at 3.6.
            to.Add(Cone(V(0, 3, -0.25f), V(0, 4.5f, 0.55f), 0.08f, 0.06f).Turn(Vector3.Zero, 0, i * 72, 0), Timber);
        }
        // Tusks beside the door.
        BothSides((s, _) => to.Add(Tube(0.16f, 0.05f, V(s * 1, 0, 2.2f), V(s * 1.15f, 1.1f, 2.3f), V(s * 0.6f, 2.1f, 2.1f)), Bone));
    }

    static void Totem(SdfModel to)
    {
        to.Add(Cone(V(0, -0.2f, 0), V(0, 2.7f, 0), 0.16f, 0.11f), Timber);
        to.Add(Cone(V(-0.8f, 2.1f, 0), V(0.8f, 2.15f, 0), 0.06f), Timber);
        to.Add(Ball(V(0, 2.85f, 0.1f), V(0.3f, 0.28f, 0.3f)).Melt(Ball(V(0, 2.6f, 0.25f), V(0.17f, 0.22f, 0.18f)), 0.1f), Bone);
        BothSides((s, _) =>
        {
            // An eye socket, a horn and a rag.
            to.Paint(Ball(V(s * 0.13f, 2.86f, 0.37f), 0.09f), 0x2A1E18);
            to.Add(Tube(0.09f, 0.035f, V(s * 0.22f, 3, 0.05f), V(s * 0.6f, 3.1f, 0.05f), V(s * 0.68f, 3.55f, 0.1f)), Bone * 0.85f);
            // The rag hangs from the crossbar, with its two upper corners at the bar's height and
            // its tip at 1.
            to.Add(Sheet(V(s * 0.25f, 2.1f, 0), V(s * 0.75f, 2.1f, 0), V(s * 0.55f, 1, 0), 0.04f), 0xA8382E);
        });
    }
}
