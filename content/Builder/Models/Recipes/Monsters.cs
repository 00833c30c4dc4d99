/*
 * Builds beasts, goblins, golems and bosses as figures with a skeleton and clips. `All` pairs each
 * name with a function that is run when the figure is wanted. The wolves and the boar start from a
 * `Beast`, the rest from a `Person`, and horns, hair, armour and paint are then added on top.
 * `Wolf`, `Goblin` and `Golem` return the unfinished body so that variants such as `Frostmane`,
 * `Brawler` and `GreatGolem` can add to it, and `Paws` gives hands to the goblins and the ravager.
 * The body comes first, because later parts take their places from its head and bones, and
 * `onlyOn` picks out surfaces by the material they were given.
 */
using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Wolves, boars, goblins, golems and some bosses. Most others are in <see cref="OddMonsters"/>, <see cref="Orcs"/> and <see cref="Undead"/>.</summary>
public static class Monsters
{
    static readonly PartMaterial Bone = 0xE9E0CB;
    static readonly Face Pointed = new() { Jaw = -0.18f, Chin = 0.020f, Forward = 0.012f };

    /// <summary>
    /// Methods that return a `Figure` are passed by name. `Wolf` and `Golem` return a body that can
    /// still be added to, so their recipes need a lambda that takes `.Figure` at the end.
    /// </summary>
    public static IEnumerable<Recipe> All() =>
    [
        new("monster_wolf", Step: 0.0115f, Triangles: 7000, () => Wolf(fur: 0x646C7A, light: 0xC9CDD2, dark: 0x3E434E, ((PartMaterial)0xFFC02E).Glow()).Figure),
        new("boss_frostmane", 0.0115f, 9000, Frostmane),
        new("monster_boar", 0.0115f, 7000, Boar),
        new("monster_goblin", 0.0115f, 8000, () => Thief(skin: 0x7FA648, new() { Face = Pointed, Shoulders = 0.90f, Limbs = 0.92f, Head = 1.58f, Belly = 1.18f, Scale = 0.66f, Frown = 0.7f, Smile = 1.6f })),
        new("monster_goblin_brawler", 0.0115f, 8000, Brawler),
        new("boss_grizzek", 0.0115f, 12000, Grizzek),
        new("boss_ravager", 0.0120f, 14000, Ravager),
        new("monster_golem", 0.0150f, 8000, () => Golem(new(new(0.45f, 0.88f, 1f)), IdlePoses.Prowling).Figure),
        new("boss_golem", 0.0150f, 10000, GreatGolem),
    ];

    /// <summary>A white wolf with a mane of icicles.</summary>
    static Figure Frostmane()
    {
        PartMaterial ice = 0x8FE0FF, deep = 0x4AA6E0;
        // This is the same wolf as the ordinary one in paler colours, with its mane of fur
        // included. A change to the shape in `Wolf` therefore changes this boss too, and the
        // icicles below may need to move.
        var wolf = Wolf(fur: 0xC4D0DE, light: 0xF6FAFF, dark: 0x7C92B4, ((PartMaterial)0x52E0FF).Glow());
        // Icicles around the neck and along the back.
        for (var row = 0; row < 2; row++)
        {
            for (var i = -4; i <= 4; i++)
            {
                // `SinCos` returns the sine first, so angle 0 points straight up. The nine steps
                // of 0.52 radians cover about 119 degrees to each side and leave the underside of
                // the neck bare.
                var (side, up) = MathF.SinCos(i * 0.52f);
                var foot = V(side * 0.105f, 0.700f + up * 0.105f, 0.400f - 0.130f * row);
                // The second row sits 0.130 further back and is longer, so it shows behind the
                // first: the top icicle is 0.20 in the first row and 0.31 in the second. The
                // outermost ones have 80% of that length.
                var length = (0.20f + 0.11f * row) * (1 - 0.05f * MathF.Abs(i));
                wolf.Add(Cone(foot, foot + V(side * length * 0.80f, up * length * 0.90f + 0.02f, -length * 0.62f), 0.042f, 0.006f), (i + row) % 2 == 0 ? ice : deep, "Chest", melt: 0.008f);
            }
        }
        for (var i = 0; i < 4; i++)
        {
            var foot = V(0, 0.735f - 0.016f * i, 0.10f - 0.125f * i);
            // The bone follows from the position: the first two icicles, at z 0.10 and -0.025,
            // move with the body, and the two further back with the pelvis. The icicles shrink
            // from 0.210 to 0.105 in height towards the tail.
            wolf.Add(Cone(foot, foot + V(0, 0.210f - 0.035f * i, -0.115f), 0.044f, 0.006f), i % 2 == 0 ? ice : deep, i < 2 ? "Body" : "Pelvis", melt: 0.008f);
        }
        return wolf.Figure;
    }

    /// <summary>
    /// Makes the body that both wolves share. The materials also serve as labels: the paint below
    /// is limited to `fur` or `eye`, so a caller should pass colours that differ, or the paint
    /// would reach other parts as well.
    /// </summary>
    static Beast Wolf(PartMaterial fur, PartMaterial light, PartMaterial dark, PartMaterial eye)
    {
        // The height of 0.58 is given twice, to the build and to the clips. Keep the two equal, so
        // that the movements are made for legs of this length.
        var wolf = new Beast(new() { Height = 0.58f, HalfLength = 0.31f, Width = 0.105f, Neck = V(0, 0.17f, 0.19f), Tail = V(0, -0.28f, -0.38f), HeadTop = 1.0f }, BeastClips.All(0.58f))
            .Trunk(fur, chest: 0.190f, belly: 0.128f, hips: 0.138f)
            .Neck(fur, from: 0.160f, to: 0.125f)
            .Legs(fur, thigh: 0.092f, shin: 0.047f, light, foot: 0.056f)
            .TailOf(fur, from: 0.055f, to: 0.098f)
            .Eyes(0.058f, 0.046f, 0.108f, size: 0.024f, eye);
        // The head, the pale chest and the tip of the tail.
        wolf.Add(Ball(wolf.AtHead(0, 0.015f, 0.03f), V(0.118f, 0.100f, 0.115f)), fur, Beast.Head, melt: 0.04f)
            .Add(Cone(wolf.AtHead(0, -0.018f, 0.10f), wolf.AtHead(0, -0.035f, 0.235f), 0.060f, 0.036f), light, Beast.Head, melt: 0.02f)
            .Add(Ball(wolf.AtHead(0, -0.012f, 0.262f), V(0.024f, 0.020f, 0.020f)), 0x1E1A20, Beast.Head, melt: 0)
            .Paint(Ball(V(0, 0.52f, 0.47f), V(0.085f, 0.175f, 0.16f)), light, onlyOn: fur)
            .Add(Ball(wolf["Tail2"] + V(0, -0.170f, -0.225f), V(0.050f, 0.060f, 0.060f)), light, "Tail2", melt: 0.01f);
        // The pupil is a narrow upright ball around the front of the eye, which ends at z 0.132.
        // `onlyOn: eye` keeps the dark colour off the fur where the ball reaches past the eye.
        BothSides((s, _) => wolf.Paint(Ball(wolf.AtHead(s * 0.060f, 0.046f, 0.134f), V(0.010f, 0.015f, 0.02f)), 0x1E1A20, onlyOn: eye));
        // Brows that slope down to the muzzle, and teeth below it.
        BothSides((s, _) => wolf.Add(Cone(wolf.AtHead(s * 0.024f, 0.062f, 0.134f), wolf.AtHead(s * 0.088f, 0.090f, 0.092f), 0.017f, 0.011f), dark, Beast.Head, melt: 0)
            .Add(Cone(wolf.AtHead(s * 0.026f, -0.058f, 0.222f), wolf.AtHead(s * 0.028f, -0.104f, 0.226f), 0.011f, 0.004f), Bone, Beast.Head, melt: 0));
        // The back is dark.
        wolf.Paint(Ball(V(0, 0.80f, -0.05f), V(0.10f, 0.15f, 0.50f)), dark, onlyOn: fur);
        // A mane around the neck and down the back.
        for (var i = -4; i <= 4; i++)
        {
            // Locks stand in an arc of about 142 degrees to each side of the top, and their tips
            // point backwards by 0.175.
            var (side, up) = MathF.SinCos(i * 0.62f);
            var foot = V(side * 0.095f, 0.690f + up * 0.100f, 0.425f);
            // The distance from the top picks the colour: the three upper locks are dark like the
            // back, the next two on each side have the fur colour, and the lowest are light like
            // the chest.
            var colour = Math.Abs(i) switch { < 2 => dark, < 4 => fur, _ => light };
            wolf.Add(Cone(foot, foot + V(side * 0.150f, up * 0.130f, -0.175f), 0.070f, 0.010f), colour, "Neck", melt: 0.012f);
        }
        for (var i = 0; i < 6; i++)
        {
            var bone = i switch { < 2 => "Chest", < 4 => "Body", _ => "Pelvis" };
            // Each cone rises less than the one before, from 0.115 above its foot at the neck to
            // 0.025 at the last, so the crest sinks into the back. The bones change after two
            // cones each, as the row passes from chest to body to pelvis.
            wolf.Add(Cone(V(0, 0.755f - i * 0.016f, 0.30f - i * 0.095f), V(0, 0.870f - i * 0.034f, 0.17f - i * 0.095f), 0.078f, 0.012f), dark, bone, melt: 0.02f);
        }
        // The ears and the cheeks.
        BothSides((s, _) => wolf
            .Add(Cone(wolf.AtHead(s * 0.070f, 0.075f, 0), wolf.AtHead(s * 0.090f, 0.185f, -0.02f), 0.044f, 0.009f), fur, Beast.Head, melt: 0.015f)
            .Add(Cone(wolf.AtHead(s * 0.095f, -0.03f, 0.02f), wolf.AtHead(s * 0.150f, -0.085f, -0.03f), 0.055f, 0.012f), light, Beast.Head, melt: 0.03f));
        return wolf;
    }

    /// <summary>A boar with a large chest, tusks and bristles, and small hindquarters.</summary>
    static Figure Boar()
    {
        PartMaterial hide = 0x7A4A34, bristle = 0x33222A, snout = 0xD98F7E, ember = 0xE0662E;
        // As with the wolf, the height is given to both the build and the clips. The chest radius
        // of 0.315 is about twice that of the hips at 0.155, which puts the weight of the outline
        // at the front.
        var boar = new Beast(new() { Height = 0.46f, HalfLength = 0.30f, Width = 0.145f, Neck = V(0, 0.02f, 0.21f), Tail = V(0, 0.06f, -0.18f), HeadTop = 1.0f }, BeastClips.All(0.46f))
            .Trunk(hide, chest: 0.315f, belly: 0.200f, hips: 0.155f)
            .Neck(hide, from: 0.240f, to: 0.185f)
            .Legs(hide, thigh: 0.092f, shin: 0.050f, bristle, foot: 0.060f)
            .TailOf(hide, from: 0.020f, to: 0.016f)
            .Eyes(0.104f, 0.078f, 0.138f, size: 0.030f, ((PartMaterial)0xFFC83A).Glow());
        // The head with its snout.
        boar.Add(Ball(boar.AtHead(0, 0, 0.03f), V(0.185f, 0.170f, 0.165f)), hide, Beast.Head, melt: 0.05f)
            .Add(Cone(boar.AtHead(0, -0.035f, 0.12f), boar.AtHead(0, -0.060f, 0.260f), 0.108f, 0.086f), hide, Beast.Head, melt: 0.04f)
            .Add(Ball(boar.AtHead(0, -0.060f, 0.335f), V(0.086f, 0.072f, 0.030f)), snout, Beast.Head, melt: 0.01f);
        for (var i = 0; i < 9; i++)
        {
            // Bristles, highest over the shoulders, with tips that look like glowing iron.
            var z = 0.47f - i * 0.095f;
            // `fall` counts the steps from the highest point, which lies between the third and
            // fourth bristle. Those two have a `fall` of 0.5 and tips at 0.998, while the last has
            // 5.5 and a tip at 0.678.
            var fall = MathF.Abs(i - 2.5f);
            var foot = V(0, 0.735f - fall * 0.030f, z);
            var tip = V(0, 1.030f - fall * 0.064f, z - 0.13f);
            var bone = i switch { < 4 => "Chest", < 6 => "Body", _ => "Pelvis" };
            // The ember cone starts 62% of the way up, where the bristle has a radius of about
            // 0.042, and is 0.046 wide there. Being a little thicker and 6% longer, it covers the
            // tip instead of vanishing inside it.
            boar.Add(Cone(foot, tip, 0.092f, 0.012f), bristle, bone, melt: 0.02f)
                .Add(Cone(Vector3.Lerp(foot, tip, 0.62f), tip + (tip - foot) * 0.06f, 0.046f, 0.009f), ember, bone, melt: 0);
        }
        BothSides((s, _) => boar
            // A nostril and a pupil.
            .Paint(Ball(boar.AtHead(s * 0.030f, -0.056f, 0.366f), V(0.014f, 0.022f, 0.02f)), bristle)
            .Paint(Ball(boar.AtHead(s * 0.104f, 0.078f, 0.166f), V(0.011f, 0.022f, 0.02f)), 0x1E1820)
            // Brows that slope down to the snout.
            .Add(Cone(boar.AtHead(s * 0.040f, 0.096f, 0.168f), boar.AtHead(s * 0.145f, 0.132f, 0.106f), 0.026f, 0.016f), bristle, Beast.Head, melt: 0)
            // A tusk and an ear.
            .Add(Tube(0.046f, 0.007f, boar.AtHead(s * 0.085f, -0.120f, 0.215f), boar.AtHead(s * 0.185f, -0.120f, 0.285f), boar.AtHead(s * 0.245f, -0.020f, 0.345f), boar.AtHead(s * 0.225f, 0.105f, 0.355f)), Bone, Beast.Head, melt: 0)
            .Add(Cone(boar.AtHead(s * 0.115f, 0.115f, 0.00f), boar.AtHead(s * 0.300f, 0.185f, -0.07f), 0.062f, 0.012f), hide, Beast.Head, melt: 0.015f));
        return boar.Figure;
    }

    /// <summary>A goblin with a sack of loot on his back.</summary>
    static Figure Thief(PartMaterial skin, PersonBuild build)
    {
        PartMaterial sack = 0xC9A36A, patch = 0x9A4A3A;
        // The sack, string, opening and patch are all placed relative to this point, so moving it
        // moves the whole load. They are fixed to the chest and sway with it.
        var loot = V(-0.020f, 1.185f, -0.300f);
        // The inner `Melt` joins the ball and its neck smoothly into one sack, while `melt: 0` on
        // the finished shape keeps a hard seam between the sack and the goblin's back.
        return Goblin(skin, build)
            .Vest(0xB0532E, low: 0.96f, high: 1.33f, open: 0.055f)
            // The sack, its string, its open end and a patch.
            .Add(Ball(loot, V(0.235f, 0.235f, 0.190f)).Melt(Cone(loot + V(0.03f, 0.16f, 0), loot + V(0.10f, 0.31f, 0.02f), 0.110f, 0.050f), 0.08f), sack, "Chest", melt: 0)
            .Add(Ring(loot + V(0.100f, 0.300f, 0.020f), 0.050f, 0.020f).Turn(loot + V(0.100f, 0.300f, 0.020f), 0, 0, -18), 0x5A3C28, "Chest", melt: 0)
            .Add(Cone(loot + V(0.105f, 0.320f, 0.02f), loot + V(0.145f, 0.420f, 0), 0.036f, 0.075f), sack, "Chest", melt: 0)
            .Add(Box(loot + V(-0.09f, -0.02f, -0.170f), V(0.070f, 0.065f, 0.020f), round: 0.01f).Turn(loot, 0, 14, 0), patch, "Chest", melt: 0)
            .Figure;
    }

    /// <summary>A broad goblin with iron shoulder plates, and a horned cooking pot as a helmet.</summary>
    static Figure Brawler()
    {
        PartMaterial iron = ((PartMaterial)0x7C828C).Metal(), rust = 0x9A5A34;
        // `Goblin` has already added clothes, club, ears and paws by the time it returns, so only
        // the armour and the helmet are added here. The limbs of 1.30 also enlarge the paws, to
        // 1.65 * 1.30 = 2.145.
        var brawler = Goblin(0x4E7A4A, new() { Face = Face.Square with { Lids = 0 }, Shoulders = 1.30f, Limbs = 1.30f, Head = 1.36f, Belly = 1.26f, Scale = 0.70f, Frown = 1, Smile = -1 })
            .Pauldrons(iron, size: 1.15f, rust)
            .Bracers(iron);
        // A cooking pot with horns, as a helmet.
        var rim = V(0, 1.705f, -0.010f);
        // The top of the box lies exactly at the height of `rim`, so the cut leaves the upper half
        // of the ball as a bowl turned upside down. The ring then covers the edge of the cut.
        brawler.Add(Ball(rim, V(0.212f, 0.185f, 0.215f)).Cut(SharpBox(rim - V(0, 0.3f, 0), V(0.5f, 0.3f, 0.5f))), iron, Person.HeadBone, melt: 0)
            .Add(Ring(rim, 0.205f, 0.020f), rust, Person.HeadBone, melt: 0);
        BothSides((s, _) => brawler.Add(Tube(0.052f, 0.006f, V(s * 0.165f, 1.765f, 0), V(s * 0.300f, 1.800f, 0.010f), V(s * 0.385f, 1.900f, 0.030f), V(s * 0.370f, 2.020f, 0.060f)), Bone, Person.HeadBone, melt: 0));
        return brawler.Figure;
    }

    /// <summary>Adds hands with three large fingers, closed around the grip of a weapon.</summary>
    /// <param name="size">1 is about the size of a human hand</param>
    internal static Person Paws(Person person, PartMaterial skin, float size, PartMaterial claws)
    {
        BothSides((s, side) =>
        {
            // The hand is shaped around the bone that marks the grip, not around the wrist, so the
            // fingers close where a weapon is held. The parts are still fixed to the hand bone.
            var grip = person.Figure.Skeleton!["Effect_" + side];
            // Offsets are given for a hand of size 1 and scaled about the grip, which itself stays
            // put. `down` is counted from 0.056 above the grip, so 0.090 lands 0.034 below it,
            // times `size`. `s` mirrors `outward` between the hands.
            Vector3 At(float outward, float down, float ahead) => grip + V(s * outward, 0.056f - down, ahead) * size;
            person.Add(Cone(At(0.006f, -0.010f, 0), At(0.012f, 0.042f, 0), 0.028f * size, 0.036f * size), skin, "Hand" + side, melt: 0.02f);
            for (var i = -1; i <= 1; i++)
            {
                var ahead = i * 0.030f;
                // The four points lead down the outer side, under the grip and back up on the
                // inner side, from 0.020 to -0.024. The middle finger is darker because the three
                // lie close together and would otherwise look like one lump.
                person.Add(Tube(0.0180f * size, 0.0130f * size, At(0.020f, 0.050f, ahead), At(0.020f, 0.090f, ahead), At(-0.004f, 0.108f, ahead), At(-0.024f, 0.092f, ahead)), i == 0 ? skin * 0.86f : skin, "Hand" + side, melt: 0.003f)
                    .Add(Cone(At(-0.020f, 0.096f, ahead), At(-0.044f, 0.070f, ahead), 0.0095f * size, 0.0030f * size), claws, "Hand" + side, melt: 0);
            }
            // The thumb starts at the front edge of the palm and crosses to the inner side, where
            // the fingertips end, which closes the fist.
            person.Add(Tube(0.0190f * size, 0.0130f * size, At(0.002f, 0.010f, 0.030f), At(-0.004f, 0.038f, 0.066f), At(-0.022f, 0.066f, 0.064f)), skin * 1.05f, "Hand" + side, melt: 0.010f);
        });
        return person;
    }

    /// <summary>
    /// Makes the common body of the thief and the brawler. Parts are placed at the heights of a
    /// full-sized person, with the head at about 1.6, although the builds have a `Scale` of 0.66
    /// and 0.70. New parts should use the same measure.
    /// </summary>
    static Person Goblin(PartMaterial skin, PersonBuild build)
    {
        PartMaterial hide = 0x7A5433;
        // Shirt and trousers get the colour of the skin, so the goblin looks bare apart from
        // boots, skirt and belt.
        var goblin = new Person(build, BruteClips.With(FightClips.Blade()))
            .Head(skin, skin * 0.5f, ((PartMaterial)0xFFD83A).Glow(), pupil: 0x2A1410)
            .Shirt(skin, skin)
            .Trousers(skin)
            .Boots(0x4A3323, high: 0.16f)
            .Skirt(hide, hem: 0.68f, flare: 0.225f, slit: 0.03f)
            .Belt(0x3A2A1E, 0xA8A29A)
            .Carry("weapon_club", "Weapon_Bone_R");
        var h = build.Head;
        // Points on the face are scaled with the head about `Person.Skull`, so that grin and teeth
        // stay on its surface. A depth of 0.133 becomes 0.210 for the thief's head of 1.58 and
        // 0.181 for the brawler's 1.36. The ears and the nose use fixed points instead.
        Vector3 At(float x, float y, float z) => Person.Skull + V(x, y, z) * h;
        BothSides((s, _) => goblin
            // Ears as long as his head is wide.
            .Add(Tube(0.078f, 0.008f, V(s * 0.160f, 1.620f, -0.010f), V(s * 0.370f, 1.690f, -0.060f), V(s * 0.620f, 1.840f, -0.130f)), skin, Person.HeadBone, melt: 0.03f)
            // A grin from cheek to cheek, with two teeth on each side.
            .Add(Tube(0.0105f * h, 0.0060f * h, At(-0.004f * s, 0.050f, 0.133f), At(s * 0.030f, 0.052f, 0.124f), At(s * 0.058f, 0.070f, 0.100f)), 0x3A1414, Person.HeadBone, melt: 0)
            .Add(Cone(At(s * 0.034f, 0.046f, 0.124f), At(s * 0.036f, 0.086f, 0.136f), 0.0100f * h, 0.0030f * h), Bone, Person.HeadBone, melt: 0)
            .Add(Cone(At(s * 0.012f, 0.056f, 0.134f), At(s * 0.012f, 0.036f, 0.138f), 0.0080f * h, 0.0030f * h), Bone, Person.HeadBone, melt: 0));
        // The result can be dropped because `Paws` adds to the person it is given and returns that
        // same one. The size follows the limbs, so thicker arms get larger hands.
        Paws(goblin, skin, size: 1.65f * build.Limbs, 0x3A3020);
        // The nose, a strap across the chest and a tuft of hair.
        return goblin.Add(Tube(0.042f, 0.024f, V(0, 1.610f, 0.20f), V(0, 1.605f, 0.310f), V(0, 1.565f, 0.375f)), skin * 1.08f, Person.HeadBone, melt: 0.03f)
            .Add(Cone(V(-0.14f, 1.27f, 0.10f), V(0.15f, 0.98f, 0.125f), 0.026f), hide, "Chest", melt: 0)
            .Add(Cone(V(0, 1.84f, 0), V(-0.02f, 1.96f, -0.09f), 0.036f, 0.012f), 0x2B211C, Person.HeadBone, melt: 0.02f);
    }

    /// <summary>The king of the goblins, with a tin crown, and a pot lid as a shield.</summary>
    static Figure Grizzek()
    {
        PartMaterial skin = 0x7FA648, hide = 0x6A4630, tin = 0xE8C04A, iron = 0x8C929C, red = 0xB4242A, ermine = 0xF3EEE2;
        // Entries are separated by commas: a bone, or a bone with `.move`, followed by up to three
        // numbers. The first string must end in a comma and a space, or its last entry would run
        // into the first one of the next string.
        const string Stance = "Pelvis.move 5 -3 2, Pelvis -7 -6 5, Spine -5 0 -5, Chest -5 4 -3, Head 6 0 4, FootR.move 7 0 -6, FootR 0 20, FootL.move 9 0 10, FootL 0 30, " +
            "ArmR 34 4 20, ForearmR 118, HandR 8, ArmL -14 0 34, ForearmL 26 0 -78";
        var build = new PersonBuild { Shoulders = 1.22f, Limbs = 1.24f, Head = 1.38f, Belly = 1.62f, Hips = 1.30f, Scale = 0.66f, Frown = 0.8f, Smile = 2.2f };
        var king = new Person(build, BruteClips.Leader(Stance, FightClips.Blade()))
            .Head(skin, brows: 0x2B3318, ((PartMaterial)0xFFD83A).Glow(), pupil: 0x8A1620)
            .Shirt(skin, skin)
            .Trousers(hide)
            .Boots(0x3C2B20, high: 0.24f)
            .Skirt(hide, hem: 0.62f, flare: 0.29f, slit: 0.03f, tin)
            .Belt(0x3A2A1E, tin)
            .Pauldrons(red, size: 1.05f, tin)
            .Cape(red, hem: 0.10f, wide: 0.50f)
            .Carry("weapon_club", "Weapon_Bone_R");
        // His belly hangs over the belt.
        var belly = Ball(V(0, 1.085f, 0.075f), V(0.225f, 0.170f, 0.195f));
        // The belly goes straight to the model because it is tied to a rule for the whole trunk,
        // where `king.Add` is used with the name of a single bone. That suits a part that spans
        // the waist and has to bend with it.
        king.Figure.SdfModel.Add(belly, skin, SkinningRules.Trunk, melt: 0.08f);
        king.Figure.SdfModel.Paint(Ball(V(0, 1.09f, 0.24f), V(0.150f, 0.125f, 0.12f)), skin * 1.1f, onlyOn: skin);
        // The border of the king's cape, and a thick collar of fur.
        king.Figure.SdfModel.Paint(SharpBox(V(0, 0.13f, -0.5f), V(1, 0.055f, 0.5f)), tin, onlyOn: red);
        for (var i = 0; i < 13; i++)
        {
            // The balls stand on an ellipse, wider in x than in z, with the first at the front.
            // Neighbours are closer together than they are wide, so the collar has no gaps. Balls
            // 1, 4, 7 and 10 are the dark spots in the pale fur.
            var (x, z) = MathF.SinCos(i * MathF.Tau / 13);
            king.Add(Ball(V(x * 0.185f, 1.365f, z * 0.135f - 0.015f), V(0.064f, 0.050f, 0.060f)), i % 3 == 1 ? 0x3A2A1E : ermine, "Chest", melt: 0.012f);
        }
        var crown = V(0.015f, 1.800f, -0.010f);
        king.Add(Ring(crown, 0.158f, 0.036f).Turn(crown, 4, 0, -9), tin, Person.HeadBone, melt: 0)
            .Add(Ball(crown + V(0, 0.060f, 0.186f), V(0.036f, 0.042f, 0.018f)), 0xE03A34, Person.HeadBone, melt: 0);
        for (var i = 0; i < 7; i++)
        {
            var foot = crown + V(0, 0.01f, 0.158f);
            // The tip leans outwards by 0.070, and the first prong, at the front, is taller than
            // the other six.
            var tip = foot + V(0, i == 0 ? 0.290f : 0.225f, 0.070f);
            // Each prong is built at the front, turned to its place about the upright axis and
            // only then tilted like the ring. In the other order the prongs would circle the
            // upright axis and leave the slanted ring. `360f` keeps the division from being
            // rounded to whole degrees.
            king.Add(Cone(foot, tip, 0.050f, 0.012f).Turn(crown, 0, i * 360f / 7, 0).Turn(crown, 4, 0, -9), tin, Person.HeadBone, melt: 0.01f)
                .Add(Ball(tip, 0.026f).Turn(crown, 0, i * 360f / 7, 0).Turn(crown, 4, 0, -9), tin, Person.HeadBone, melt: 0.01f);
        }
        BothSides((s, _) => king
            // An ear.
            .Add(Tube(0.080f, 0.008f, V(s * 0.160f, 1.600f, -0.010f), V(s * 0.380f, 1.640f, -0.070f), V(s * 0.650f, 1.760f, -0.140f)), skin, Person.HeadBone, melt: 0.03f)
            // An earring.
            .Add(Ring(V(s * 0.315f, 1.588f, -0.042f), 0.036f, 0.010f).Turn(V(s * 0.315f, 1.588f, -0.042f), 90, 0, 0), tin, Person.HeadBone, melt: 0)
            // A tooth.
            .Add(Cone(V(s * 0.040f, 1.480f, 0.180f), V(s * 0.046f, 1.550f, 0.200f), 0.018f, 0.005f), Bone, Person.HeadBone, melt: 0));
        Paws(king, skin, size: 1.55f, 0x3A3020);
        // The nose.
        king.Add(Tube(0.050f, 0.032f, V(0, 1.595f, 0.19f), V(0, 1.565f, 0.310f), V(0, 1.490f, 0.375f)), skin * 1.08f, Person.HeadBone, melt: 0.03f);
        // The lid of a pot as a shield, on the left forearm.
        var lid = king.Figure.Skeleton!["ForearmL"] + V(-0.075f, -0.105f, 0.010f);
        // The lid is a ball flattened in x, so it faces outwards from the left arm. The ring lies
        // flat by default and is turned 90 degrees about z to run round the lid's edge, and the
        // knob is moved further to -x, away from the arm.
        king.Add(Ball(lid, V(0.030f, 0.205f, 0.205f)), iron, "ForearmL", melt: 0)
            .Add(Ring(lid, 0.200f, 0.016f).Turn(lid, 0, 0, 90), iron * 0.72f, "ForearmL", melt: 0)
            .Add(Ball(lid + V(-0.045f, 0, 0), V(0.030f, 0.034f, 0.034f)), tin, "ForearmL", melt: 0.01f);
        return king.Figure;
    }

    /// <summary>Half ox, half orc, with horns, a mane, a scythe, and sheaves of wheat at his belt.</summary>
    static Figure Ravager()
    {
        PartMaterial skin = 0xA65A3C, mane = 0x2C2020, hide = 0x6A4630, iron = 0x5A5F6A, rope = 0xC2A060, wheat = 0xE8BE4A, paint = 0xF0E6D2;
        // This uses the same notation as the stance of `Grizzek`, including the comma and space
        // that must end the first string.
        const string Stance = "Pelvis.move -4 -4 2, Pelvis -5 10 -4, Spine -5 0 4, Chest -6 -6 2, Head 10 0, FootR.move 12 0 10, FootR 0 24, FootL.move 10 0 -8, FootL 0 26, " +
            "ArmR 14 10 26, ForearmR 76, ArmL -12 0 34, ForearmL 24 0 -80";
        var build = new PersonBuild { Shoulders = 1.50f, Limbs = 1.52f, Belly = 1.28f, Hips = 1.18f, Scale = 1.28f, Frown = 1, Smile = -1 };
        var ravager = new Person(build, BruteClips.Leader(Stance, FightClips.Heavy()))
            .Head(skin, mane, ((PartMaterial)0xFFC23A).Glow(), pupil: 0x7A1410)
            .Shirt(skin, skin)
            .Trousers(hide)
            .Boots(mane, high: 0.34f)
            .Skirt(hide, hem: 0.58f, flare: 0.28f, slit: 0.05f, rope)
            .Belt(0x2E231C, iron)
            .Bracers(iron)
            .Carry("weapon_scythe", "Weapon_Bone_R");
        // Paint is applied through the model, limited to `skin`, so that the stripes don't run
        // over other materials. The two thin boxes have the same turn of 24 degrees and therefore
        // stay parallel, 0.08 apart in height.
        var body = ravager.Figure.SdfModel;
        // A long muzzle with a ring through the nose.
        ravager.Add(Ball(V(0, 1.490f, 0.105f), V(0.098f, 0.076f, 0.105f)), skin * 1.12f, Person.HeadBone, melt: 0.05f)
            .Add(Ring(V(0, 1.470f, 0.215f), 0.030f, 0.008f).Turn(V(0, 1.470f, 0.215f), 70, 0, 0), 0xE0B654, Person.HeadBone, melt: 0);
        // War paint on the chest.
        body.Paint(SharpBox(V(0, 1.215f, 0.2f), V(0.17f, 0.018f, 0.2f)).Turn(V(0, 1.215f, 0.2f), 0, 0, 24), paint, onlyOn: skin);
        body.Paint(SharpBox(V(0, 1.135f, 0.2f), V(0.15f, 0.018f, 0.2f)).Turn(V(0, 1.135f, 0.2f), 0, 0, 24), paint, onlyOn: skin);
        // The mane runs from the brow over the neck to the shoulders.
        for (var i = 0; i < 9; i++)
        {
            var turn = MathF.PI * (0.42f + i * 0.145f);
            var x = MathF.Sin(turn - MathF.PI / 2) * -1;
            var z = MathF.Cos(turn - MathF.PI / 2) * -1;
            ravager.Add(Cone(V(x * 0.10f, 1.46f, z * 0.09f - 0.02f), V(x * 0.245f, 1.235f - i % 2 * 0.035f, z * 0.175f - 0.03f), 0.075f, 0.014f), mane, "Chest", melt: 0.012f);
        }
        for (var i = 0; i < 5; i++)
        {
            // The square of `i` makes the row bend down behind the head: the feet drop from 1.700
            // to 1.476. The tips drop faster, from 1.765 to 1.445, so the first locks stand up and
            // the last one hangs.
            ravager.Add(Cone(V(0, 1.700f - i * i * 0.014f, 0.02f - i * 0.050f), V(0, 1.765f - i * i * 0.020f, -0.09f - i * 0.060f), 0.060f, 0.014f), mane, Person.HeadBone, melt: 0.03f);
            // The same loop lays five strands side by side over the brow, centred by `i - 2`. Odd
            // strands end 0.018 lower, which gives an uneven fringe.
            ravager.Add(Tube(0.036f, 0.006f, V((i - 2) * 0.030f, 1.705f, 0.035f), V((i - 2) * 0.040f, 1.690f, 0.110f), V((i - 2) * 0.034f, 1.630f - 0.018f * (i % 2), 0.142f)), mane, Person.HeadBone, melt: 0.01f);
        }
        BothSides((s, side) =>
        {
            // A horn with an iron ring, an ear and a tusk.
            ravager.Add(Tube(0.070f, 0.009f, V(s * 0.105f, 1.665f, 0.005f), V(s * 0.270f, 1.680f, 0), V(s * 0.430f, 1.750f, 0.030f), V(s * 0.510f, 1.900f, 0.075f), V(s * 0.490f, 2.060f, 0.110f)), Bone, Person.HeadBone, melt: 0)
                .Add(Ring(V(s * 0.165f, 1.672f, 0.004f), 0.066f, 0.014f).Turn(V(s * 0.165f, 1.672f, 0.004f), 0, 0, 90 + s * 5), iron, Person.HeadBone, melt: 0)
                .Add(Cone(V(s * 0.125f, 1.585f, -0.01f), V(s * 0.250f, 1.555f, -0.03f), 0.034f, 0.012f), skin, Person.HeadBone, melt: 0.02f)
                .Add(Cone(V(s * 0.060f, 1.455f, 0.150f), V(s * 0.080f, 1.525f, 0.190f), 0.017f, 0.005f), Bone, Person.HeadBone, melt: 0);
        });
        Paws(ravager, skin, size: 1.70f, 0x2C2020);
        // A ploughshare on the right shoulder, a sheaf at each hip.
        var shoulder = ravager.Figure.Skeleton!["ArmR"];
        // The box removes what lies more than 0.01 below the joint and leaves a cap over the
        // shoulder. It is fixed to the upper arm and not to the clavicle, so it turns with the arm
        // when the scythe swings.
        ravager.Add(Ball(shoulder + V(0.035f, 0.035f, 0), V(0.135f, 0.110f, 0.145f)).Cut(SharpBox(shoulder + V(0, -0.10f, 0), V(0.3f, 0.09f, 0.3f))), iron, "ArmR", melt: 0)
            .Add(Cone(shoulder + V(0.06f, 0.10f, 0.02f), shoulder + V(0.19f, 0.25f, 0), 0.062f, 0.008f), iron * 1.25f, "ArmR", melt: 0.01f);
        BothSides((s, _) =>
        {
            var knot = V(s * 0.245f, 0.895f, 0.035f);
            // The stalks widen from 0.030 at the knot to 0.058 at the lower end, and the ears
            // below fan out upwards from the same knot, so the sheaf is narrowest where the ring
            // ties it.
            ravager.Add(Cone(knot, knot + V(s * 0.035f, -0.165f, 0.01f), 0.030f, 0.058f), wheat * 0.88f, "Pelvis", melt: 0.01f).Add(Ring(knot, 0.034f, 0.013f), 0x8E2A24, "Pelvis", melt: 0);
            for (var i = 0; i < 5; i++)
            {
                // `i - 2` runs from -2 to 2 and spreads the ears from front to back. The middle
                // one is the highest, and odd ones lean 0.012 further out so that they don't stand
                // in one flat row.
                ravager.Add(Cone(knot + V(0, 0.01f, 0), knot + V(s * (0.050f + 0.012f * (i % 2)), 0.115f - 0.012f * Math.Abs(i - 2), (i - 2) * 0.038f), 0.012f, 0.024f), wheat, "Pelvis", melt: 0);
            }
        });
        return ravager.Figure;
    }

    /// <summary>A golem with orange crystals in its back and two horns of stone.</summary>
    static Figure GreatGolem()
    {
        // The colour is passed on without a glow, because `Golem` makes its own glowing copy. The
        // crystals on the back use the plain colour, and only those on the forearms call `Glow()`
        // here.
        var heart = new PartMaterial(new(1f, 0.52f, 0.14f));
        const string Stance = "Pelvis.move 0 -10 0, Pelvis 6 0 0, Spine 6 0, Chest 2 0, Head -10 0, FootR.move 12 0 6, FootR 0 22, FootL.move 12 0 -4, FootL 0 22, " +
            "ArmR 6 0 30, ForearmR 34, HandR 10, ArmL 6 0 30, ForearmL 34, HandL 10";
        var golem = Golem(heart, Stance);
        // The crystals on the golem's back.
        foreach (var (x, y, lean, length) in (ReadOnlySpan<(float, float, float, float)>)[(0, 1.40f, 0, 0.50f), (-0.17f, 1.36f, -0.16f, 0.40f), (0.17f, 1.36f, 0.16f, 0.40f), (-0.08f, 1.20f, -0.09f, 0.34f), (0.10f, 1.18f, 0.12f, 0.30f), (-0.30f, 1.40f, -0.24f, 0.28f), (0.30f, 1.40f, 0.24f, 0.28f)])
        {
            var foot = V(x, y, -0.13f);
            var tip = foot + V(lean, length * 0.80f, -length * 0.62f);
            // The crystal is widest at 62% of its length: one cone grows from 0.050 to 0.070 up to
            // this point, and the next narrows to 0.008. The lower cone is darker and the upper
            // one lighter, which marks the edge between them.
            var waist = Vector3.Lerp(foot, tip, 0.62f);
            golem.Add(Cone(foot, waist, 0.050f, 0.070f), heart * 0.85f, "Chest", melt: 0).Add(Cone(waist, tip, 0.070f, 0.008f), heart * 1.2f, "Chest", melt: 0);
        }
        BothSides((s, side) => golem
            .Add(Tube(0.062f, 0.012f, V(s * 0.10f, 1.600f, 0.03f), V(s * 0.23f, 1.660f, 0.04f), V(s * 0.27f, 1.800f, 0.08f)), 0x5A5C66, Person.HeadBone, melt: 0.01f)
            .Add(Ball(golem.Figure.Skeleton!["Forearm" + side] + V(s * 0.10f, -0.10f, 0), V(0.04f, 0.070f, 0.045f)), heart.Glow(), "Forearm" + side, melt: 0));
        return golem.Figure;
    }

    /// <param name="heart">colour of the golem's glowing parts</param>
    static Person Golem(PartMaterial heart, string stance)
    {
        PartMaterial rock = 0x84868C, moss = 0x6E9450;
        var glow = heart.Glow();
        // `stance` goes to the clips of the leader and again to `stonyStare`, so a new stance
        // changes both. The `run` clip is made with the walking gait, which gives the golem a
        // heavy stride when it runs.
        var golem = new Person(new() { Shoulders = 1.62f, Limbs = 1.5f, Hips = 1.35f, Scale = 1.55f }, BruteClips.Leader(stance,
        [
            Clip.Cycle("run", 0.96f, Gait.Walk), .. FightClips.Fists(),
            HeroClips.Hold("stonyStare", length: 2.5f, blow: 0.5f, stance, "Pelvis.move 0 -10 -6, Spine -12, Chest -6, Head -14, ArmR 10 0 50, ArmL 10 0 50, ForearmR 40, ForearmL 40",
                "Pelvis.move 0 -16 10, Pelvis 8, Spine 20, Chest 8, Head -12, ArmR 4 0 64, ArmL 4 0 64, ForearmR 20, ForearmL 20"),
        ]));
        // The stones are placed over the body that `Person` already made, and wide shoulders and
        // limbs in the build move the joints and thicken what lies beneath. Limb blocks read their
        // positions from these bones, while trunk and head use fixed heights.
        var bones = golem.Figure.Skeleton!;
        // The trunk, the head, moss, and the glowing heart.
        golem.Add(Box(V(0, 1.26f, 0), V(0.31f, 0.19f, 0.20f), round: 0.07f).Turn(V(0, 1.26f, 0), 6, 0, 3), rock, "Chest", melt: 0.01f)
            .Add(Box(V(0, 1.02f, 0), V(0.19f, 0.12f, 0.14f), round: 0.05f), rock * 0.9f, "Spine", melt: 0.01f)
            .Add(Box(V(0, 0.88f, 0), V(0.20f, 0.09f, 0.15f), round: 0.05f), rock, "Pelvis", melt: 0.01f)
            .Add(Box(V(0, 1.54f, 0.06f), V(0.125f, 0.105f, 0.12f), round: 0.045f), rock, Person.HeadBone, melt: 0.01f)
            .Add(Ball(V(0.02f, 1.635f, 0.03f), V(0.125f, 0.045f, 0.12f)), moss, Person.HeadBone, melt: 0.02f)
            .Add(Ball(V(-0.17f, 1.43f, -0.02f), V(0.17f, 0.055f, 0.17f)), moss, "Chest", melt: 0.03f)
            .Add(Ball(V(0.24f, 1.425f, 0), V(0.10f, 0.05f, 0.14f)), moss, "Chest", melt: 0.03f)
            .Add(Ball(V(0, 1.26f, 0.195f), V(0.062f, 0.075f, 0.030f)), glow, "Chest", melt: 0);
        // Crooked cracks run from the heart over the chest.
        foreach (var (turn, far, bend) in (ReadOnlySpan<(float, float, float)>)[(28, 0.10f, 40), (186, 0.13f, -38), (304, 0.10f, 50)])
        {
            var heartAt = V(0, 1.26f, 0.2f);
            // A crack has two pieces that meet at this point. With `far` at 0.10 the first runs
            // from 0.03 to 0.15 from the heart, so its start is hidden under the heart and its end
            // passes the knee at 0.14.
            var knee = heartAt + V(0.04f + far, 0, 0);
            golem.Figure.SdfModel.Paint(SharpBox(heartAt + V(0.04f + far / 2, 0, 0), V(far / 2 + 0.01f, 0.015f, 0.1f)).Turn(heartAt, 0, 0, turn), glow, onlyOn: rock);
            // The second piece is bent about the knee first and then turned about the heart
            // together with the first piece. The order matters, because `knee` is the position
            // before that last turn. `onlyOn: rock` leaves the heart and the moss as they are.
            golem.Figure.SdfModel.Paint(SharpBox(knee + V(0.045f, 0, 0), V(0.050f, 0.013f, 0.1f)).Turn(knee, 0, 0, bend).Turn(heartAt, 0, 0, turn), glow, onlyOn: rock);
        }
        BothSides((s, side) =>
        {
            // Adds a block. `part` places its middle between `bone` (0) and `next` (1).
            void Stone(string bone, string next, float wide, float part = 0.5f)
            {
                // Both names get the side added, so `Stone("Arm", "Forearm", ...)` places a block
                // between the shoulder and elbow of the side being built. `part` only shifts the
                // middle: 0.55 moves it slightly towards the second joint.
                var from = bones[bone + side];
                var to = bones[next + side];
                var middle = Vector3.Lerp(from, to, part);
                // Box sizes are half lengths, so half the distance between the joints makes a
                // block as long as the bone. It is built along y whatever the direction of the
                // bone, which suits limbs that hang down.
                var block = Box(middle, V(wide, (from - to).Length() * 0.50f, wide), round: wide * 0.42f);
                // Small turns, mirrored by `s`, make the blocks look roughly stacked. Each is
                // fixed to the upper of its two bones, so it bends away from the next block at the
                // joint.
                golem.Add(block.Turn(middle, s * 4, s * 9, s * 14), rock, bone + side, melt: 0.01f);
            }
            Stone("Arm", "Forearm", 0.098f);
            Stone("Forearm", "Hand", 0.122f, 0.55f);
            Stone("Leg", "Shin", 0.105f);
            // The shin, the foot, the fist and an eye.
            golem.Add(Box(bones["Shin" + side] + V(0, -0.20f, 0), V(0.120f, 0.165f, 0.120f), round: 0.05f), rock * 0.92f, "Shin" + side, melt: 0.01f)
                .Add(Box(bones["Foot" + side] + V(0, -0.025f, 0.045f), V(0.125f, 0.066f, 0.175f), round: 0.045f), rock, "Foot" + side, melt: 0.01f)
                .Add(Box(bones["Hand" + side] + V(0, -0.08f, 0.01f), V(0.145f, 0.135f, 0.155f), round: 0.05f), rock * 0.9f, "Hand" + side, melt: 0.01f)
                .Add(Ball(V(s * 0.054f, 1.550f, 0.176f), V(0.036f, 0.022f, 0.02f)), glow, Person.HeadBone, melt: 0);
        });
        return golem;
    }
}
