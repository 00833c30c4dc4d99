/*
 * Builds four player characters in heavy costume, each made afresh when its recipe is run. A
 * method starts from a copy of the `Man` or `Woman` build and a set of clips, dresses the `Person`
 * through a chain of calls, and then adds the parts that give the outline: shoulder blades, claws,
 * wings or rays. Those parts are fixed to a named bone so that they move with it. Some are placed
 * from skeleton positions, so the `Person` must exist first.
 */
using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Armour of player characters for level 40 and above, recognisable from far away by its outline.</summary>
public static class Legends
{
    /// <summary>
    /// A plain number turns into a `PartMaterial` by itself when it is assigned, but `Metal()`
    /// needs a material to be called on, which is why `Gold` has a cast.
    /// </summary>
    static readonly PartMaterial Skin = Heroes.Skin, Leather = 0x3E2C22, Gold = ((PartMaterial)0xDDB257).Metal();

    /// <summary>
    /// The builds are shared by the characters below. Each takes a copy through `with`, so a change
    /// to the shoulders or limbs of one doesn't reach the others, while a change here reaches all
    /// that start from it.
    /// </summary>
    static readonly PersonBuild Man = new() { Face = Heroes.Strong };
    static readonly PersonBuild Woman = new() { Face = Heroes.Bright, IsWoman = true, Limbs = 0.90f, Belly = 0.92f, Hips = 1.04f, Scale = 0.96f, HoldsUpright = true };

    public static IEnumerable<Recipe> All() =>
    [
        new("pc_warrior_2", Step: 0.012f, Triangles: 15000, () => Warrior().Figure),
        new("pc_assassin_2", 0.012f, 15000, () => Assassin().Figure),
        new("pc_archer_2", 0.012f, 15000, () => Archer().Figure),
        new("pc_sorcerer_2", 0.012f, 15000, () => Sorcerer().Figure),
    ];

    /// <summary>A warrior in bronze armour with blades on the shoulders, like a dragon's crest.</summary>
    static Person Warrior()
    {
        PartMaterial red = 0x8E2326, bronze = ((PartMaterial)0xC08B3C).Metal(), bright = ((PartMaterial)0xF0CF7A).Metal();
        var person = new Person(Man with { Shoulders = 1.16f, Limbs = 1.14f, Scale = 1.04f }, HeroClips.Warrior())
            .Head(Skin, brows: 0x2E2220)
            .Shirt(0x5A1E20, Skin, hands: Leather)
            .Trousers(0x33302F)
            .Boots(0x5A2A20, high: 0.40f)
            .Greaves(bronze)
            .Skirt(red, hem: 0.46f, flare: 0.260f, slit: 0.07f, bright)
            .Belt(Leather, bright)
            .Breastplate(bronze, bright)
            .Gorget(bronze, rise: 0.105f, wide: 0.185f, bright)
            .Pauldrons(bronze, size: 1.34f, bright)
            .Lames(bronze, size: 1.24f)
            .Bracers(bronze)
            .KneeCaps(bright)
            .Cape(red, hem: 0.16f, wide: 0.400f, torn: 0.07f)
            .Carry("weapon_greatsword_dragonfire", "Weapon_Bone_R")
            .Carry("hair_spiky", Person.HeadBone);
        BothSides((s, side) =>
        {
            // The position comes from the arm bone, but the blades are fixed to the clavicle. They
            // sit over the joint and yet don't swing round with the upper arm.
            var shoulder = person.Figure.Skeleton!["Arm" + side] + V(s * 0.030f, 0.075f, 0);
            for (var i = 0; i < 4; i++)
            {
                // The row runs from the outer front to the inner back: the x offset goes from
                // 0.055 to -0.035 and z from 0.050 to -0.070. The blades also grow taller and more
                // upright, as the rise of the tip goes from 0.165 to 0.270 while its outward lean
                // drops from 0.090 to 0.030.
                var foot = shoulder + V(s * (0.055f - 0.030f * i), 0.010f * i, 0.050f - 0.040f * i);
                person.Add(Tube(0.030f, 0.006f, foot, foot + V(s * (0.075f - 0.012f * i), 0.075f + 0.015f * i, -0.020f), foot + V(s * (0.090f - 0.020f * i), 0.165f + 0.035f * i, -0.060f)), i % 2 == 0 ? bright : bronze, "Clavicle" + side, melt: 0);
            }
        });
        return person.Add(Ball(V(0, 1.215f, 0.150f), V(0.034f, 0.042f, 0.022f)), new PartMaterial(new(1f, 0.45f, 0.16f)).Glow(), "Chest", melt: 0);
    }

    /// <summary>An assassin in pale armour, with half a cape over one shoulder.</summary>
    static Person Assassin()
    {
        PartMaterial black = 0x2A2528, bone = 0xC9C2B4, red = 0xB32E35;
        var person = new Person(Man with { Face = Heroes.Keen, Shoulders = 0.98f, Limbs = 0.95f }, HeroClips.Assassin())
            .Head(Skin, brows: 0x25222A, iris: 0x2E5A5E)
            .Shirt(black, Skin, hands: Leather)
            .Trousers(0x221E22)
            .Boots(0x3A3236, high: 0.45f)
            .Greaves(bone, top: 0.40f)
            .Skirt(black * 1.25f, hem: 0.34f, flare: 0.250f, slit: 0.13f, red)
            .Belt(red, Gold)
            .Breastplate(bone, Gold)
            .Gorget(black * 1.4f, rise: 0.150f, wide: 0.205f, red)
            .Pauldrons(bone, size: 0.95f, Gold)
            .Bracers(bone)
            .KneeCaps(bone)
            .Cape(red, hem: 0.24f, wide: 0.38f, torn: 0.10f, onlyRight: true)
            .Strap(Leather)
            .Carry("weapon_dagger_dragonfire", "Weapon_Bone_R")
            .Carry("weapon_dagger_dragonfire", "Weapon_Bone_L")
            .Carry("hair_swept", Person.HeadBone);
        // The wide armour plate on the left shoulder, with its claws.
        var shoulder = person.Figure.Skeleton!["ArmL"] + V(-0.030f, 0.030f, 0);
        // The box spans 0.22 to 0.02 below the middle and is wider than the ball, so the cut takes
        // off the underside and leaves a dome. The turn comes after the cut, so the flat edge
        // tilts with the plate.
        person.Add(Ball(shoulder, V(0.140f, 0.092f, 0.132f)).Cut(SharpBox(shoulder - V(0, 0.12f, 0), V(0.3f, 0.10f, 0.3f))).Turn(shoulder, 0, 0, 12), bone * 0.9f, "ClavicleL", melt: 0);
        for (var i = 0; i < 3; i++)
        {
            // The claws stand one behind the other at z 0.07, 0 and -0.07. Their x offsets are
            // plain negative numbers, without a mirrored side, because this plate exists on the
            // left only.
            var foot = shoulder + V(-0.060f, 0.060f, 0.070f - 0.070f * i);
            person.Add(Tube(0.028f, 0.005f, foot, foot + V(-0.085f, 0.055f, 0), foot + V(-0.125f, 0.165f, 0)), Gold, "ClavicleL", melt: 0);
        }
        return person;
    }

    /// <summary>An archer in golden armour with folded wings on the back.</summary>
    static Person Archer()
    {
        PartMaterial cream = 0xF0E6D2, gold = ((PartMaterial)0xC79A45).Metal(), bright = ((PartMaterial)0xF2D78C).Metal(), coral = 0xB9503A;
        var person = new Person(Woman with { Shoulders = 0.84f }, HeroClips.Archer())
            .Head(Skin, brows: 0xA87B36, iris: 0x2F6B4C)
            .Shirt(cream, Skin, hands: Leather)
            .Trousers(0x4A3A30)
            .Boots(0x8A5A3A, high: 0.46f)
            .Greaves(gold)
            .Skirt(cream, hem: 0.36f, flare: 0.270f, slit: 0.12f, coral)
            .Belt(coral, bright)
            .Breastplate(gold, bright)
            .Gorget(coral, rise: 0.085f, wide: 0.150f, bright)
            .Pauldrons(gold, size: 1.00f, bright)
            .Bracers(gold)
            .Quiver(coral, bright, feathers: 0xF4EDE0, arrows: 5)
            .Carry("weapon_bow_starfall", "Weapon_Bone_L")
            .Carry("hair_braid", Person.HeadBone);
        BothSides((s, side) =>
        {
            var shoulder = V(s * 0.100f, 1.270f, -0.165f);
            var wrist = V(s * 0.290f, 1.520f, -0.250f);
            // The middle point lies 55% of the way along, pulled inwards by 0.020 and up by 0.035.
            // Without that shift the three points would be in line and the wing bone would be
            // straight.
            person.Add(Tube(0.030f, 0.018f, shoulder, Vector3.Lerp(shoulder, wrist, 0.55f) + V(-s * 0.020f, 0.035f, 0), wrist), gold, "Clavicle" + side, melt: 0);
            for (var i = 0; i < 7; i++)
            {
                // The outer feathers are longer and spread more.
                var along = i / 6f;
                // `length` is half of the feather, since the cone below runs down by twice as
                // much: 0.24 for the first feather and 0.456 for the last.
                var length = 0.120f + 0.018f * i;
                var root = Vector3.Lerp(shoulder, wrist, along);
                // The box is only 0.026 thick in z and larger than the cone in the other
                // directions, so it shaves the round cone down to a flat blade.
                var feather = Cone(root, root - V(0, length * 2, 0), 0.046f, 0.016f).And(SharpBox(root - V(0, length, 0), V(0.1f, 0.5f, 0.013f)));
                // The spread grows with the square of `along`: 8 degrees at the root, 18 at the
                // fourth feather and 48 at the last. The first angle drops by 2 for each feather,
                // which keeps neighbours out of one plane where they overlap.
                person.Add(feather.Turn(root, 14 - 2 * i, 0, s * (8 + 40 * along * along)), i % 2 == 0 ? cream : bright, "Clavicle" + side, melt: 0);
            }
        });
        return person;
    }

    /// <summary>A sorcerer in white robes with a fan of rays behind the head.</summary>
    static Person Sorcerer()
    {
        PartMaterial white = 0xE8ECF4, sky = 0x7FB6DE, blue = 0x3F66AC, light = new PartMaterial(new(0.55f, 0.90f, 1f)).Glow();
        var person = new Person(Woman with { Face = Heroes.Calm, Shoulders = 0.83f }, HeroClips.Sorcerer())
            .Head(Skin, brows: 0x8E8794, iris: 0x4C3E86)
            .Shirt(white, white, hands: Skin)
            .Trousers(0x34333F)
            .Boots(blue, high: 0.30f)
            .Skirt(white, hem: 0.10f, flare: 0.320f, slit: 0.06f, sky)
            .Tabard(blue, white, low: 0.12f, high: 0.94f, half: 0.058f)
            .Belt(Gold, light)
            .WideSleeves(white, sky)
            .Cape(blue, hem: 0.08f, wide: 0.400f)
            .Gorget(white, rise: 0.120f, wide: 0.215f, sky)
            .Pauldrons(Gold, size: 0.92f, blue)
            .Add(Ball(V(0, 1.285f, 0.120f), V(0.026f, 0.032f, 0.018f)), light, "Chest", melt: 0)
            .Carry("weapon_staff_starfall", "Weapon_Bone_R")
            .Carry("hair_long", Person.HeadBone);
        var middle = V(0, 1.360f, -0.190f);
        for (var i = -4; i <= 4; i++)
        {
            // Long and short rays take turns: 0.450 in the middle, then 0.364, 0.418, 0.332 and
            // 0.386 on either side. `Abs` around `i % 2` is needed because the remainder is -1 for
            // odd negative `i`, which would lengthen those rays.
            var length = 0.450f - 0.016f * MathF.Abs(i) - 0.070f * MathF.Abs(i % 2);
            var ray = Cone(middle + V(0, 0.10f, 0), middle + V(0, length, 0), 0.036f, 0.009f).Turn(middle, -17, 0, i * 21);
            // The tip is centred 0.025 past the end of the ray and has a radius of 0.030, so the
            // two touch. It must get the same turn about `middle` as its ray, or it would come
            // loose.
            var tip = Ball(middle + V(0, length + 0.025f, 0), V(0.015f, 0.030f, 0.015f)).Turn(middle, -17, 0, i * 21);
            person.Add(ray, i % 2 == 0 ? Gold : sky, "Chest", melt: 0).Add(tip, light, "Chest", melt: 0);
        }
        return person;
    }
}
