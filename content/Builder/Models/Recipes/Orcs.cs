/*
 * Makes two orcs from one shared body. Brute gives a Person the skin, face, trousers and boots
 * that both have, then Orc and Captain chain on their own clothes and armour, add further shapes
 * and return the Figure inside. Shapes are placed in model space, with the face towards +z, and
 * are tied by name to the bone that carries them.
 */
using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

public static class Orcs
{
    static readonly PartMaterial Skin = 0x5E8250, Hide = 0x5A3B28, Iron = ((PartMaterial)0x5F6570).Metal(), Bone = 0xE9E0CB, Black = 0x1E1A1A;

    public static IEnumerable<Recipe> All() =>
    [
        new("monster_orc", Step: 0.0120f, Triangles: 10000, Orc),
        new("monster_orc_captain", 0.0120f, 13000, Captain),
    ];

    /// <summary>
    /// Takes what differs between the orcs: skin, shoulders, belly and clips. The calls change orc
    /// itself, so the lambda below can ignore what Add returns.
    /// </summary>
    static Person Brute(PartMaterial skin, float shoulders, float belly, IEnumerable<Clip> clips)
    {
        var orc = new Person(new() { Shoulders = shoulders, Limbs = 1.45f, Belly = belly, Hips = 1.22f, Scale = 1.28f, Frown = 1, Smile = -1.2f }, clips)
            .Head(skin, brows: 0x1E241C, ((PartMaterial)0xFFA62E).Glow(), pupil: 0x2A1410)
            .Shirt(skin, skin)
            .Trousers(Hide)
            .Boots(0x3C2B20, high: 0.30f);
        // A tusk, which rises from the lower jaw beside the mouth.
        BothSides((s, _) => orc.Add(Tube(0.030f, 0.007f, V(s * 0.074f, 1.440f, 0.140f), V(s * 0.104f, 1.476f, 0.180f), V(s * 0.104f, 1.560f, 0.190f)), Bone, Person.HeadBone, melt: 0)
            // An ear.
            .Add(Cone(V(s * 0.13f, 1.565f, 0), V(s * 0.290f, 1.62f, -0.05f), 0.042f, 0.008f), skin, Person.HeadBone, melt: 0.02f));
        // The mouth.
        orc.Add(Tube(0.0085f, 0.0085f, V(-0.066f, 1.470f, 0.166f), V(-0.026f, 1.480f, 0.186f), V(0.026f, 1.480f, 0.186f), V(0.066f, 1.470f, 0.166f)), skin * 0.35f, Person.HeadBone, melt: 0);
        Monsters.Paws(orc, skin, size: 2.15f, Black);
        // Orcs have no visible neck: a thick jaw and high shoulders cover it.
        return orc.Add(Ball(V(0, 1.445f, 0.064f), V(0.142f, 0.064f, 0.118f)), skin, Person.HeadBone, melt: 0.03f)
            .Add(Ball(V(0, 1.340f, -0.080f), V(0.205f, 0.130f, 0.125f)), skin, "Chest", melt: 0.05f);
    }

    static Figure Orc()
    {
        var orc = Brute(Skin, shoulders: 1.42f, belly: 1.38f, BruteClips.With(FightClips.Heavy()))
            .Skirt(Hide, hem: 0.60f, flare: 0.27f, slit: 0.04f)
            .Belt(0x2E231C, Iron)
            .Pauldrons(Iron, size: 0.9f)
            .Bracers(Hide)
            .Carry("weapon_cleaver", "Weapon_Bone_R");
        // Spikes of bone on the shoulders.
        BothSides((s, side) =>
        {
            for (var i = -1; i <= 1; i++)
            {
                // Starts from the arm bone, so the spikes follow the skeleton's proportions. For s
                // = 1 they stand 0.04, 0.06 and 0.08 further out than the bone, from z -0.07 to
                // 0.07.
                var shoulder = orc.Figure.Skeleton!["Arm" + side] + V(s * (0.06f + 0.02f * i), 0.11f, i * 0.07f);
                orc.Add(Cone(shoulder, shoulder + V(s * 0.035f, 0.085f, i * 0.025f), 0.028f, 0.006f), Bone, "Arm" + side, melt: 0);
            }
        });
        // A crest of red hair, and red paint across eyes and chest.
        PartMaterial red = 0xC23426;
        for (var i = 0; i < 6; i++)
        {
            // SinCos returns the sine first, so back is the sine and up the cosine. The angle runs
            // from -22 to 108 degrees: the first tuft stands above the forehead at z 0.052, the
            // last at the nape at z -0.114.
            var (back, up) = MathF.SinCos((i * 26 - 22) * MathF.PI / 180);
            var foot = V(0, 1.575f + up * 0.130f, 0.005f - back * 0.125f);
            orc.Add(Cone(foot, foot + V(0, up * 0.165f, -back * 0.165f - 0.05f), 0.042f, 0.014f), i % 2 == 0 ? red : red * 0.82f, Person.HeadBone, melt: 0.01f);
        }
        var body = orc.Figure.SdfModel;
        // The filter keeps the paint off eyes, hair and clothes. It finds the body because Orc
        // passed this same Skin to Brute; with another skin there, the paint would have nothing to
        // match.
        body.Paint(SharpBox(V(0, 1.556f, 0.15f), V(0.2f, 0.020f, 0.1f)), red, onlyOn: Skin);
        foreach (var y in (float[])[1.23f, 1.17f, 1.11f])
        {
            // Before its turn the box spans x from -0.195 to -0.005 and z from 0 to 0.4, so the
            // stripes mark one side of the chest and leave the back bare.
            body.Paint(SharpBox(V(-0.10f, y, 0.2f), V(0.095f, 0.015f, 0.2f)).Turn(V(-0.10f, y, 0.2f), 0, 0, -24), red, onlyOn: Skin);
        }
        return orc.Figure;
    }

    /// <summary>An orc in iron armour, recognisable from afar by his two pennants and red crest.</summary>
    static Figure Captain()
    {
        PartMaterial skin = 0x4C6E4A, iron = ((PartMaterial)0x474C58).Metal(), red = 0xB02A24, fur = 0x4A3426, brass = ((PartMaterial)0xC9963E).Metal();
        // This can be a const only as long as the IdlePoses parts are constants too.
        const string Stance = "Pelvis.move 4 -4 0, Pelvis -3 -10 3, Spine -4 0 -3, Chest -5 4, Head 6 4, FootR.move 9 0 -6, FootR 0 22, FootL.move 10 0 10, FootL 0 26, " + IdlePoses.HoldsInRight + ", " + IdlePoses.LeftFistOnHip;
        var captain = Brute(skin, shoulders: 1.50f, belly: 1.28f, BruteClips.Leader(Stance, FightClips.Heavy()))
            .Skirt(red, hem: 0.50f, flare: 0.28f, slit: 0.05f, brass)
            .Belt(0x2E231C, brass)
            .Breastplate(iron, brass)
            .Pauldrons(iron, size: 1.15f, brass)
            .Bracers(iron)
            .KneeCaps(iron)
            .Cape(red * 0.8f, hem: 0.28f, wide: 0.36f, torn: 0.16f)
            .Carry("weapon_cleaver", "Weapon_Bone_R");
        // A collar of fur.
        for (var i = 0; i < 15; i++)
        {
            // Spaces the tufts 24 degrees apart on an ellipse that is wider than deep. Odd tufts
            // hang 0.025 lower, which makes the edge ragged.
            var (x, z) = MathF.SinCos(i * MathF.Tau / 15);
            captain.Add(Cone(V(x * 0.150f, 1.375f, z * 0.105f - 0.015f), V(x * 0.262f, 1.315f - i % 2 * 0.025f, z * 0.180f - 0.015f), 0.060f, 0.014f), i % 3 == 0 ? fur * 1.3f : fur, "Chest", melt: 0.012f);
        }
        // An open helmet with a nose guard.
        var rim = V(0, 1.612f, -0.008f);
        // The box has its centre 0.2 below the rim and a half height of 0.2, so its top face lies
        // exactly at the rim. The cut leaves the upper half of the ball and keeps the face open.
        captain.Add(Ball(rim, V(0.170f, 0.138f, 0.176f)).Cut(SharpBox(rim + V(0, -0.2f, 0), V(0.4f, 0.2f, 0.4f))), iron, Person.HeadBone, melt: 0)
            .Add(Drum(rim + V(0, -0.014f, 0), height: 0.034f, bottomRadius: 0.174f, topRadius: 0.174f, round: 0.006f), brass, Person.HeadBone, melt: 0)
            .Add(Cone(rim + V(0, 0.01f, 0.174f), V(0, 1.525f, 0.186f), 0.020f, 0.013f), brass, Person.HeadBone, melt: 0);
        // The crest of the helmet.
        for (var i = 0; i < 8; i++)
        {
            // The cosine, back, is positive towards the face. The angle runs from 54 to about 177
            // degrees, so the crest starts 0.094 in front of the helmet's centre, passes over the
            // top and ends 0.160 behind it, near rim height.
            var (up, back) = MathF.SinCos((0.30f + i * 0.098f) * MathF.PI);
            captain.Add(Cone(rim + V(0, up * 0.125f, back * 0.160f), rim + V(0, up * 0.255f, back * 0.270f - 0.03f), 0.034f, 0.020f), i % 2 == 0 ? red : red * 0.82f, Person.HeadBone, melt: 0.01f);
        }
        // A horn on the shoulder, and a pole with a pennant.
        BothSides((s, side) =>
        {
            var shoulder = captain.Figure.Skeleton!["Arm" + side] + V(s * 0.055f, 0.105f, 0);
            captain.Add(Tube(0.036f, 0.006f, shoulder, shoulder + V(s * 0.085f, 0.055f, 0.01f), shoulder + V(s * 0.115f, 0.165f, 0.03f)), Bone, "Arm" + side, melt: 0);
            var foot = V(s * 0.08f, 1.10f, -0.225f);
            var top = V(s * 0.50f, 2.02f, -0.33f);
            // Has length 1, so the factors below are distances along the pole: the strips of the
            // pennant start 0.035 to 0.219 below the top.
            var down = Vector3.Normalize(foot - top);
            captain.Add(Cone(foot, top, 0.015f), 0x6B4A2E, "Chest", melt: 0)
                .Add(Cone(top, top - down * 0.09f, 0.024f, 0.004f), brass, "Chest", melt: 0);
            // The pennant consists of five strips that meet in one point.
            var tip = top + down * 0.14f + V(s * 0.34f, -0.03f, -0.02f);
            for (var i = 0; i < 5; i++)
            {
                captain.Add(Cone(top + down * (0.035f + i * 0.046f), tip, 0.027f, 0.010f), i == 2 ? Bone : red, "Chest", melt: 0.01f);
            }
        });
        return captain.Figure;
    }
}
