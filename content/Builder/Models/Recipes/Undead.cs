/*
 * Builds three skeletal monsters from one common skeleton and different armour. Bones makes the
 * Person, adds the skull, ribs and limbs, paints the dark parts of the face and sets the glowing
 * eyes. The builders named in All() then put armour, cloth and ornaments over it and return its
 * figure. The two bosses pass clips built around their own stance, while the plain skeleton takes
 * the default clips of Bones. A change in Bones therefore shows on all three.
 */
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Undead monsters of the old kings' tombs.</summary>
public static class Undead
{
    public static IEnumerable<Recipe> All() =>
    [
        new("monster_skeleton", Step: 0.0100f, Triangles: 11000, Skeleton),
        new("boss_watchman", 0.0100f, 13000, Watchman),
        new("boss_alderic", 0.0100f, 15000, Alderic),
    ];

    static Figure Skeleton()
    {
        PartMaterial iron = ((PartMaterial)0x6F747C).Metal(), skirt = 0x6A5E4E, cape = 0x7A2E34;
        return Bones(new() { Limbs = 0.9f }, bone: 0xE9E0CB, light: 0x72F2D9).Boots(iron, high: 0.22f).Belt(0x43312A, iron)
            .Skirt(skirt, hem: 0.62f, flare: 0.20f, slit: 0.06f).Pauldrons(iron, size: 0.95f).Cape(cape, hem: 0.50f, wide: 0.30f, torn: 0.26f)
            // Fills the collar, which would otherwise float around the bones of the neck.
            .Add(Ball(V(0, 1.318f, -0.012f), V(0.112f, 0.040f, 0.104f)), cape, "Chest", melt: 0.03f)
            .Carry("weapon_sword", "Weapon_Bone_R").Figure;
    }

    /// <summary>A skeleton in the armour of a captain, with a helmet and a cape.</summary>
    static Figure Watchman()
    {
        PartMaterial iron = ((PartMaterial)0x4C5260).Metal(), brass = ((PartMaterial)0xC9963E).Metal(), teal = 0x1F8A86;
        // A const may only be joined from other constants, so the IdlePoses texts used here must
        // stay const as well.
        const string Stance = "Pelvis.move 4 -2 0, Pelvis -3 -8 3, Spine -4 0 -3, Chest -4 4, Head 6 4, FootR.move 5 0 -5, FootR 0 18, FootL.move 6 0 8, FootL 0 22, " + IdlePoses.HoldsInRight + ", " + IdlePoses.LeftFistOnHip;
        var captain = Bones(new() { Shoulders = 1.10f }, bone: 0xD8CDB4, light: 0xFFB43C, BruteClips.Leader(Stance, FightClips.Blade()))
            .Boots(iron, high: 0.36f)
            .Skirt(teal, hem: 0.52f, flare: 0.24f, slit: 0.06f, brass)
            .Belt(0x43312A, brass)
            .Breastplate(iron, brass)
            .Pauldrons(iron, size: 1.20f, brass)
            .Bracers(iron)
            .Cape(teal, hem: 0.16f, wide: 0.40f, torn: 0.20f)
            .Carry("weapon_sword", "Weapon_Bone_R");
        // The helmet with its crest.
        var rim = V(0, 1.610f, -0.008f);
        // The box reaches from the rim downwards and is wider than the ball, so only the upper
        // half remains as a dome. The brass band runs from 0.014 below the rim to 0.020 above it
        // and hides the cut edge.
        captain.Add(Ball(rim, V(0.168f, 0.145f, 0.176f)).Cut(SharpBox(rim + V(0, -0.2f, 0), V(0.4f, 0.2f, 0.4f))), iron, Person.HeadBone, melt: 0)
            .Add(Drum(rim + V(0, -0.014f, 0), height: 0.034f, bottomRadius: 0.172f, topRadius: 0.172f, round: 0.006f), brass, Person.HeadBone, melt: 0);
        for (var i = 0; i < 10; i++)
        {
            // The angle runs from 0.24π (43°) to 1.068π (192°), from above the forehead over the
            // top to just below the rim at the back. Despite its name, "back" is positive towards
            // the face and negative behind the head.
            var (up, back) = MathF.SinCos((0.24f + i * 0.092f) * MathF.PI);
            captain.Add(Cone(rim + V(0, up * 0.130f, back * 0.160f), rim + V(0, up * 0.340f, back * 0.330f - 0.04f), 0.034f, 0.018f), i % 2 == 0 ? teal : teal * 0.80f, Person.HeadBone, melt: 0.01f);
        }
        return captain.Figure;
    }

    /// <summary>Creates a bare skeleton with glowing eyes.</summary>
    static Person Bones(PersonBuild build, PartMaterial bone, PartMaterial light, IEnumerable<Clip>? clips = null)
    {
        // Without clips of its own, a skeleton gets the default set with the blade fighting clips.
        var person = new Person(build, clips ?? BruteClips.With(FightClips.Blade()));
        var bones = person.Figure.Skeleton!;
        // The skull, the jaw, the spine, the hips and the breastbone, then the ribs.
        person.Add(Ball(V(0, 1.585f, -0.005f), V(0.135f, 0.135f, 0.145f)), bone, Person.HeadBone, melt: 0.03f)
            .Add(Box(V(0, 1.475f, 0.055f), V(0.074f, 0.048f, 0.066f), round: 0.03f), bone, Person.HeadBone, melt: 0.03f)
            .Add(Cone(V(0, 0.95f, -0.02f), V(0, 1.45f, -0.02f), 0.031f), bone, "Spine", melt: 0.02f)
            .Add(Ball(V(0, 0.92f, -0.005f), V(0.125f, 0.062f, 0.078f)), bone, "Pelvis", melt: 0.03f)
            .Add(Cone(V(0, 1.12f, 0.092f), V(0, 1.28f, 0.090f), 0.020f, 0.026f), bone, "Chest", melt: 0.02f);
        for (var i = 0; i < 4; i++)
        {
            // From top to bottom the ribs sink from 1.275 to 1.089 and narrow from 0.128 to 0.098,
            // which tapers the chest towards the waist.
            var rib = V(0, 1.275f - i * 0.062f, 0.010f);
            person.Add(Ring(rib, 0.128f - i * 0.010f, 0.0185f).Turn(rib, 14, 0, 0), bone, "Chest", melt: 0.01f);
        }
        var body = person.Figure.SdfModel;
        // The nose, and the gaps between the teeth.
        body.Paint(Ball(V(0, 1.528f, 0.145f), V(0.014f, 0.022f, 0.03f)), 0x2A2026);
        body.Paint(SharpBox(V(0, 1.470f, 0.12f), V(0.062f, 0.007f, 0.05f)), 0x2A2026);
        foreach (var x in (float[])[-0.036f, -0.012f, 0.012f, 0.036f])
        {
            // The four upright lines are 0.024 apart and 0.009 wide, which leaves teeth 0.015
            // wide. They cross the flat line above, which parts the upper row from the lower.
            body.Paint(SharpBox(V(x, 1.470f, 0.12f), V(0.0045f, 0.024f, 0.05f)), 0x2A2026);
        }
        BothSides((s, side) =>
        {
            // An eye, then the bones of an arm and a leg with their joints.
            body.Paint(Ball(V(s * 0.055f, 1.578f, 0.12f), V(0.045f, 0.047f, 0.05f)), 0x2A2026, onlyOn: bone);
            // The light lies inside the region of the painted socket. It stays bright because that
            // paint is limited to the bone material.
            person.Add(Ball(V(s * 0.054f, 1.574f, 0.126f), 0.0235f), light.Glow(), Person.HeadBone, melt: 0);
            foreach (var (from, to, thick) in (ReadOnlySpan<(string, string, float)>)[("Clavicle", "Arm", 0.022f), ("Arm", "Forearm", 0.026f), ("Forearm", "Hand", 0.022f), ("Leg", "Shin", 0.032f), ("Shin", "Foot", 0.026f)])
            {
                // The shaft is tied to the upper bone and the ball to the lower one, so the joint
                // stays covered when the limb bends. The names need the side added, as in "Arm" +
                // side. No row ends at "Leg", so the hip gets no ball.
                person.Add(Cone(bones[from + side], bones[to + side], thick), bone, from + side, melt: 0.02f)
                    .Add(Ball(bones[to + side], thick * 1.5f), bone, to + side, melt: 0.03f);
            }
        });
        Monsters.Paws(person, bone, size: 1.55f, bone * 0.8f);
        return person;
    }

    /// <summary>The skeleton of a king, with a light in place of his heart.</summary>
    static Figure Alderic()
    {
        PartMaterial bone = 0xD8CDB4, iron = ((PartMaterial)0x3F4656).Metal(), gold = ((PartMaterial)0xE0AE48).Metal(), cloak = 0x6A2F7E, ermine = 0xF1ECE2, hair = 0xE4E2DE, ghost = 0x66F0FF;
        // This stance spells out both arms instead of using the IdlePoses presets, because the
        // left hand holds up the fire.
        const string Stance = "Pelvis.move 3 -2 0, Pelvis -3 -10 3, Spine -4 0 -3, Chest -5 4, Head 8 4, FootR.move 4 0 -6, FootR 0 18, FootL.move 6 0 12, FootL 0 20, " +
            "ArmR 4 0 34, ForearmR 14, HandR -40, ArmL 34 6 22, ForearmL 84, HandL 0 -60";
        var king = Bones(new() { Shoulders = 1.12f, Limbs = 1.02f, Scale = 1.04f }, bone, ghost, BruteClips.Leader(Stance, FightClips.Blade()))
            .Boots(iron, high: 0.36f)
            .Skirt(cloak * 0.8f, hem: 0.34f, flare: 0.270f, slit: 0.09f, gold)
            .Belt(iron, gold)
            .Pauldrons(iron, size: 1.45f, gold)
            .Bracers(iron)
            .KneeCaps(gold)
            .Cape(cloak, hem: 0.05f, wide: 0.50f, torn: 0.24f)
            .Carry("weapon_kingsblade", "Weapon_Bone_R")
            .Add(Ball(V(0, 1.205f, 0.020f), V(0.052f, 0.060f, 0.050f)), ghost.Glow(), "Chest", melt: 0);
        // Fire in his left hand, and spikes on his shoulders.
        var palm = king.Figure.Skeleton!["Effect_L"] + V(0.01f, -0.02f, 0.01f);
        king.Add(Ball(palm + V(-0.03f, 0, 0), 0.078f), ghost.Glow(), "HandL", melt: 0);
        for (var i = 0; i < 5; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 5);
            // The five flames stand in a circle around the x axis and grow towards -x. They widen
            // from 0.045 to 0.080 and close again to 0.045 at the tips. Odd ones are 0.06 longer
            // and dimmer; the colour is dimmed before Glow() is applied.
            king.Add(Tube(0.040f, 0.005f, palm + V(-0.05f, x * 0.045f, z * 0.045f), palm + V(-0.140f, x * 0.080f, z * 0.080f), palm + V(-0.235f - 0.06f * (i % 2), x * 0.045f + 0.03f, z * 0.045f)), (ghost * (i % 2 == 0 ? 1 : 0.8f)).Glow(), "HandL", melt: 0.01f);
        }
        BothSides((s, side) =>
        {
            for (var i = -1; i <= 1; i++)
            {
                // The spikes start near the upper arm but are tied to the clavicle, so they stay
                // on the shoulder when the arm swings.
                var shoulder = king.Figure.Skeleton!["Arm" + side] + V(s * 0.075f, 0.100f, i * 0.065f);
                king.Add(Cone(shoulder, shoulder + V(s * 0.090f, i == 0 ? 0.230f : 0.140f, i * 0.045f), 0.032f, 0.006f), gold, "Clavicle" + side, melt: 0);
            }
        });
        // A collar of ermine.
        for (var i = 0; i < 15; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 15);
            // One tuft in three is iron. As 15 divides by 3, the pattern closes without a seam;
            // keep the count a multiple of 3.
            king.Add(Ball(V(x * 0.150f, 1.345f + 0.010f * MathF.Sin(i * 2.4f), z * 0.118f - 0.015f), V(0.052f, 0.044f, 0.050f)), i % 3 == 1 ? iron : ermine, "Chest", melt: 0.012f);
        }
        // White hair down to the shoulders, and a thin beard.
        BothSides((s, _) =>
        {
            for (var i = 0; i < 4; i++)
            {
                // The float divisor matters: i / 3 in whole numbers would give 0, 0, 0, 1 and put
                // three strands in the same place.
                var back = i / 3f;
                var x = s * (0.128f - 0.070f * back);
                var z = 0.010f - 0.120f * back;
                king.Add(Tube(0.034f, 0.008f, V(x, 1.655f, z), V(x * 1.18f, 1.54f, z * 1.12f - 0.010f), V(x * 1.22f, 1.415f - 0.02f * (i % 2), z * 1.1f - 0.020f)), i % 2 == 0 ? hair : hair * 0.86f, Person.HeadBone, melt: 0.004f);
            }
        });
        for (var i = -2; i <= 2; i++)
        {
            // The middle strand hangs lowest, at 1.275, and the outer ones end at 1.319, so the
            // beard comes to a point. The test == 0 also works for negative i, where -1 % 2 is -1.
            king.Add(Tube(0.024f, 0.005f, V(i * 0.026f, 1.438f, 0.098f), V(i * 0.030f, 1.355f, 0.135f), V(i * 0.020f, 1.275f + 0.022f * Math.Abs(i), 0.150f)), i % 2 == 0 ? hair : hair * 0.86f, Person.HeadBone, melt: 0.004f);
        }
        // The crown. Two of its nine points are broken off.
        var crown = V(0, 1.668f, -0.008f);
        // The inner drum starts 0.027 above the bottom of the outer one and reaches past its top,
        // which leaves a closed floor and an open ring.
        king.Add(Drum(crown + V(0, -0.022f, 0), height: 0.062f, bottomRadius: 0.150f, topRadius: 0.158f, round: 0.008f).Cut(Drum(crown + V(0, 0.005f, 0), 0.10f, 0.128f, 0.138f)), gold, Person.HeadBone, melt: 0);
        for (var i = 0; i < 9; i++)
        {
            var foot = crown + V(0, 0.020f, 0.148f);
            var high = i % 2 == 0 ? 0.270f : 0.170f;
            if (i is 2 or 6)
                high = 0.040f;
            // Each point is built at the front and then turned around the centre of the crown,
            // nine times 40 degrees making the full circle. The two broken ones are short and get
            // a blunt tip of 0.022 instead of 0.006.
            king.Add(Cone(foot, foot + V(0, high, 0.22f * high), 0.030f, high < 0.05f ? 0.022f : 0.006f).Turn(crown, 0, i * 40, 0), gold, Person.HeadBone, melt: 0);
            if (i % 2 == 0)
                king.Add(Ball(crown + V(0, 0.012f, 0.158f), V(0.017f, 0.020f, 0.012f)).Turn(crown, 0, i * 40, 0), i == 0 ? ghost.Glow() : 0xB03048, Person.HeadBone, melt: 0);
        }
        return king.Figure;
    }
}
