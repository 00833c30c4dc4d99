/*
 * Builds the figures of NPCs who offer a service, each by a method that All lists as a recipe.
 * Such a method gets a dressed Person from Lady or New, then adds hair and distinctive pieces to
 * it, and returns its Figure. Person.Add changes the person in place, so loops can ignore its
 * result. Hair methods work on the SdfModel and cannot join the chain, which is why the person is
 * kept in a variable. Coordinates are those of the standing body, with the head around y = 1.6,
 * and each piece names the bone that it follows.
 */
using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>NPCs with a special service. Players recognise each by hair or headwear.</summary>
public static class Keepers
{
    static readonly PartMaterial Fair = 0xF0C3A0, Tan = 0xD9A27C, Brown = 0xA87352, Dark = 0x7E5038;
    static readonly PartMaterial Leather = 0x5A3C28, Gold = ((PartMaterial)0xD9AE54).Metal(), Linen = 0xEDE2CC;

    /// <summary>
    /// Passes the methods themselves, so listing the recipes builds nothing. The gladiator alone
    /// gets 13000 triangles.
    /// </summary>
    public static IEnumerable<Recipe> All() =>
    [
        new("npc_finder", Step: 0.012f, Triangles: 12000, Finder),
        new("npc_wishkeeper", 0.012f, 12000, Wishkeeper),
        new("npc_waterkeeper", 0.012f, 12000, Waterkeeper),
        new("npc_mythsmith", 0.012f, 12000, Mythsmith),
        new("npc_steward", 0.012f, 12000, Steward),
        new("npc_stewardess", 0.012f, 12000, Stewardess),
        new("npc_gladiator", 0.012f, 13000, Gladiator),
    ];

    /// <param name="arms">pose of the arms in the idle stance</param>
    static Person New(PersonBuild build, string arms, IEnumerable<Clip>? fighting = null) =>
        new(build, PersonClips.OfNpc(arms, fighting));

    /// <summary>
    /// The common long dress. IsWoman, Limbs and Hips are set here and override what the caller
    /// passes; face, shoulders, scale and expression remain the caller's choice. Trousers take the
    /// colour of the dress, so they do not stand out below the hem or through the slit. It returns
    /// the Person, so that callers can add a hood, cape or mantle.
    /// </summary>
    static Person Lady(PersonBuild build, string arms, PartMaterial skin, PartMaterial brows, PartMaterial dress, PartMaterial trim) =>
        New(build with { IsWoman = true, Limbs = 0.92f, Hips = 1.05f }, arms)
            .Head(skin, brows)
            .Shirt(dress, skin)
            .Trousers(dress)
            .Boots(Leather, high: 0.18f)
            .Skirt(dress, hem: 0.14f, flare: 0.28f, slit: 0.03f, trim)
            .Tabard(trim, dress, low: 0.18f, high: 1.30f, half: 0.045f)
            .Belt(Leather, Gold);

    /// <summary>The keeper of lost items, with a hood and a lantern.</summary>
    static Figure Finder()
    {
        PartMaterial hood = 0x7A5236;
        // A pose is a comma-separated list of bones with angles, so a ready-made pose can be
        // extended by appending further bones after a comma.
        var person = Lady(new() { Face = Face.Heart, Shoulders = 0.90f, Scale = 0.95f, Smile = 0.2f, Frown = -0.7f }, IdlePoses.HoldsInRight + ", ArmL 6 0 8, ForearmL 30", Fair, brows: 0x2C2A34, dress: 0x8C6A4A, trim: 0xD8C39A).Hood(hood);
        Hair.Fringe(person.Figure.SdfModel, 0x34323E);
        // Read from the skeleton instead of written as numbers, so the lamp stays at the hand when
        // the build changes. The person must be complete with its skeleton by then. The light and
        // its two caps line up along z around this point, all bound to the hand.
        var lamp = person.Figure.Skeleton!["Effect_R"] + V(0.02f, 0, -0.085f);
        return person.Add(Ball(lamp, V(0.040f, 0.040f, 0.052f)), new PartMaterial(new(1f, 0.82f, 0.42f)).Glow(), "HandR", melt: 0)
            .Add(Cone(lamp + V(0, 0, 0.050f), lamp + V(0, 0, 0.082f), 0.042f, 0.012f), 0x4A4A52, "HandR", melt: 0)
            .Add(Cone(lamp - V(0, 0, 0.052f), lamp - V(0, 0, 0.056f), 0.040f), 0x4A4A52, "HandR", melt: 0).Figure;
    }

    /// <summary>The keeper of the wishing tree, with a crown of five rays.</summary>
    static Figure Wishkeeper()
    {
        var star = new PartMaterial(new(1f, 0.90f, 0.55f));
        var person = Lady(new() { Face = Face.Full, Shoulders = 0.88f, Scale = 0.97f, Smile = 1.5f }, "ArmL 30 10 14, ForearmL 74, HandL 0 0 40, ArmR 30 10 14, ForearmR 74, HandR 0 0 40", Tan, brows: 0xB8A0C0, dress: 0x2E3C7E, Gold).Cape(0x4A58A8, hem: 0.30f);
        Hair.Long(person.Figure.SdfModel, 0xD8C4E6);
        // Five rays, the middle one taller at 0.105 against 0.075. The band below uses the same
        // Foot points, so rays and band cannot drift apart.
        for (var i = -2; i <= 2; i++)
        {
            person.Add(Cone(Foot(i), Foot(i) + V(0, i == 0 ? 0.105f : 0.075f, 0.010f), 0.018f, 0.005f), star, Person.HeadBone, melt: 0);
        }
        // The band of the crown, which continues under her hair.
        for (var i = -3; i < 3; i++)
        {
            person.Add(Cone(Foot(i), Foot(i + 1), 0.015f, 0.015f), star * 0.85f, Person.HeadBone, melt: 0);
        }
        return person.Figure;

        // A point on an ellipse around the head. SinCos returns the sine first, so number 0 is at
        // the front and each step turns by 0.42 radians, about 24 degrees. The square lowers the
        // band towards the back: point 0 is at y = 1.642, point 2 at 1.610.
        static Vector3 Foot(int number)
        {
            var (x, z) = MathF.SinCos(number * 0.42f);
            return V(x * 0.156f, 1.642f - 0.008f * number * number, z * 0.160f);
        }
    }

    static Figure Waterkeeper()
    {
        var person = Lady(new() { Face = Face.Heart, Shoulders = 0.88f, Scale = 0.96f, Smile = 0.8f }, "ArmL 34 -48 0, ForearmL 100, ArmR 6 0 6, ForearmR 20", Dark, brows: 0x1E5A62, dress: 0x2C8C92, trim: 0xBDEBE4);
        Hair.Ponytail(person.Figure.SdfModel, 0x2F8F9A);
        // Shells in her hair.
        foreach (var s in (float[])[-1, 0, 1])
        {
            // The absolute value of s moves both outer shells down and back alike, to y = 1.700
            // and z = 0.100, so that the row follows the curve of the head.
            person.Add(Ball(V(s * 0.070f, 1.712f - 0.012f * MathF.Abs(s), 0.118f - 0.018f * MathF.Abs(s)), V(0.028f, 0.024f, 0.016f)), s == 0 ? 0xF6E6D0 : 0xF2B8B0, Person.HeadBone, melt: 0);
        }
        return person.Figure;
    }

    /// <summary>A smith with white hair, an apron and golden bracers.</summary>
    static Figure Mythsmith()
    {
        PartMaterial white = 0xEDEAF2, hide = 0x4A3A5E;
        // Calls New instead of Lady because she wears trousers and an apron, so IsWoman and the
        // proportions have to be given here.
        var person = New(new()
        {
            Face = Face.Slender with { Jaw = 0.08f, Age = 0.4f }, IsWoman = true, Shoulders = 1.02f,
            Limbs = 1.06f, Hips = 1.04f, Scale = 1.00f, Frown = 0.3f, Smile = 0.3f,
        }, IdlePoses.BothFistsOnHips)
            .Head(Brown, white)
            .Shirt(0x8C8298, Brown, hasLongSleeves: false)
            .Trousers(0x3A3444)
            .Boots(0x2E2630)
            .Apron(hide, hem: 0.46f)
            .Belt(0x2E2630, Gold)
            .Bracers(Gold);
        Hair.Swept(person.Figure.SdfModel, white);
        // Glowing sparks on her cheek.
        for (var i = 0; i < 3; i++)
        {
            // The remainder makes a zigzag: the heights are 1.512, 1.500 and 1.512 while x moves
            // outwards.
            person.Figure.SdfModel.Paint(Ball(V(0.072f + 0.014f * i, 1.512f - 0.012f * (i % 2), 0.115f), 0.0085f), new PartMaterial(new(0.55f, 0.90f, 1f)).Glow());
        }
        // The circlet tilts by 10 degrees about its own centre; another pivot would also shift it
        // off the head.
        return person.Add(Ring(V(0, 1.650f, 0), 0.154f, 0.014f).Turn(V(0, 1.650f, 0), 10, 0, 0), Gold, Person.HeadBone, melt: 0).Figure;
    }

    static Figure Steward()
    {
        PartMaterial coat = 0x2E3A34, grey = 0x8E8A84;
        var person = New(new() { Face = Face.Long with { Age = 0.7f }, Shoulders = 0.98f, Limbs = 0.94f, Belly = 1.10f, Scale = 1.02f, Nose = 1.5f, Frown = -0.3f, Smile = 0 }, "ArmR 34 -46 0, ForearmR 96, ArmL -6 0 6, ForearmL 16")
            .Head(Fair, grey)
            .Shirt(coat, Fair, hands: Linen)
            .Trousers(0x26242A)
            .Boots(0x26242A, high: 0.18f)
            .Skirt(coat, hem: 0.46f, flare: 0.23f, slit: 0.10f, Gold)
            .Belt(Leather, Gold)
            .Tabard(Linen, coat, low: 1.02f, high: 1.32f, half: 0.045f)
            .Pauldrons(coat, size: 0.80f, Gold);
        Hair.Wreath(person.Figure.SdfModel, grey);
        // Sideburns.
        BothSides((s, _) => person.Add(Tube(0.020f, 0.030f, V(s * 0.128f, 1.560f, 0.034f), V(s * 0.116f, 1.510f, 0.066f), V(s * 0.094f, 1.474f, 0.094f)), grey, Person.HeadBone, melt: 0.01f));
        // A white collar.
        return person.Add(Ring(V(0, 1.350f, 0.004f), 0.070f, 0.022f), Linen, "Neck", melt: 0.01f).Figure;
    }

    static Figure Stewardess()
    {
        var person = Lady(new()
        {
            Face = Face.Slender with { Age = 0.3f }, Shoulders = 0.90f, Scale = 0.99f, Smile = 0.3f, Frown = 0.2f,
        }, IdlePoses.HoldsInLeft, Fair, brows: 0x3A241C, dress: 0x3E6A46, trim: 0xE4D2A0)
            .Mantle(0x2E4E38, Gold, hem: 1.20f);
        Hair.Bun(person.Figure.SdfModel, 0x3E2820);
        // A ring with three keys in her hand.
        var fist = person.Figure.Skeleton!["Effect_L"];
        // The turn about z stands the flat ring upright, and its pivot repeats the ring's centre
        // so that it stays in the fist. The far edge is at z = -0.079, and the keys begin at
        // -0.075, so they hang from it.
        person.Add(Ring(fist - V(0.01f, 0, 0.035f), 0.044f, 0.009f).Turn(fist - V(0.01f, 0, 0.035f), 0, 0, 90), Gold, "HandL", melt: 0);
        for (var i = -1; i <= 1; i++)
        {
            // The y offset grows from 0.022 to 0.040 per key, which fans them out. The factors
            // 1.1, 1 and 0.9 shade the gold so that the keys can be told apart.
            person.Add(Cone(fist + V(-0.01f, i * 0.022f, -0.075f), fist + V(-0.01f, i * 0.040f, -0.150f), 0.011f), Gold * (1 - 0.1f * i), "HandL", melt: 0);
        }
        // A hairpin.
        return person.Add(Cone(V(-0.09f, 1.775f, -0.10f), V(0.09f, 1.795f, -0.09f), 0.009f), Gold, Person.HeadBone, melt: 0).Figure;
    }

    /// <summary>The master of the arena, in the armour of a gladiator with a crested helmet.</summary>
    static Figure Gladiator()
    {
        PartMaterial bronze = ((PartMaterial)0xB98244).Metal(), red = 0xC0402E;
        // The only keeper with fighting clips; they suit the sword that he carries. The left arm's
        // pose is appended to that of the right.
        var person = New(new() { Face = Face.Square, Shoulders = 1.22f, Limbs = 1.18f, Scale = 1.05f, Frown = 0.5f, Smile = -0.4f }, "ArmR 2 0 24, ForearmR 20, HandR -44, " + IdlePoses.LeftFistOnHip, FightClips.Blade())
            .Head(Dark, brows: 0x241A16)
            .Shirt(Dark, Dark)
            .Trousers(0x4A2E22)
            .Boots(Leather, high: 0.30f)
            .Skirt(red, hem: 0.60f, flare: 0.24f, slit: 0.05f, bronze)
            .Belt(Leather, bronze)
            .Bracers(bronze)
            .Greaves(bronze)
            .Strap(Leather)
            .Carry("weapon_sword", "Weapon_Bone_R");
        // Armour on one shoulder only, then the helmet with its crest.
        var shoulder = person.Figure.Skeleton!["ArmL"];
        // Goes to the SdfModel directly, because it takes a skinning rule for the shoulder in
        // place of a single bone name. The cut removes what lies lower than 0.03 below the joint
        // and leaves a dome with a flat rim.
        person.Figure.SdfModel.Add(Ball(shoulder + V(-0.020f, 0.020f, 0), V(0.125f, 0.105f, 0.125f)).Cut(SharpBox(shoulder + V(0, -0.12f, 0), V(0.3f, 0.09f, 0.3f))), bronze, SkinningRules.Shoulder("L"), melt: 0);
        var shell = Ball(V(0, 1.590f, -0.008f), V(0.168f, 0.168f, 0.174f));
        // Two cuts shape the helmet: the ball opens the face from z = 0.03 forwards, and the box
        // removes everything below y = 1.46 to free the neck.
        person.Add(shell.Cut(Ball(V(0, 1.520f, 0.17f), V(0.108f, 0.125f, 0.14f))).Cut(SharpBox(V(0, 1.36f, 0), V(0.3f, 0.10f, 0.3f))), bronze, Person.HeadBone, melt: 0.01f);
        for (var i = 0; i < 9; i++)
        {
            // The angle runs from about 50 to 187 degrees, over the crown from the forehead to the
            // back of the head; back is positive at the front. Each cone starts at 0.155, inside
            // the shell of 0.168, so the crest has no gap at its root.
            var (up, back) = MathF.SinCos((0.28f + i * 0.095f) * MathF.PI);
            person.Add(Cone(V(0, 1.590f + up * 0.155f, back * 0.165f), V(0, 1.590f + up * 0.285f, back * 0.265f - 0.02f), 0.030f, 0.022f), i % 2 == 0 ? red : red * 0.84f, Person.HeadBone, melt: 0.01f);
        }
        return person.Figure;
    }
}
