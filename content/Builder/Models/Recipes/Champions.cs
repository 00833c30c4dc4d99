/*
 * Builds the player characters with class armour as recipes, four classes in five models. All
 * names the recipes and their colours, and the build method behind a recipe runs when its delegate
 * is called. Such a method copies a shared body build with a few changes, takes the clips of its
 * class from HeroClips, and chains clothes, armour, weapons and hair onto one Person. It then
 * places loose details by joint positions or fixed coordinates and returns the Person, whose
 * Figure the recipe hands on. The methods share only read-only colours and builds.
 */
using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Armour of player characters for levels 20 to 39, and the first armour of assassins.</summary>
public static class Champions
{
    /// <summary>
    /// A plain number converts to a PartMaterial by itself, but Metal needs the cast in its own
    /// brackets first, because a member call binds tighter than a cast.
    /// </summary>
    static readonly PartMaterial Skin = Heroes.Skin, Leather = 0x3E2C22, Gold = ((PartMaterial)0xDDB257).Metal();

    /// <summary>
    /// Base for Warrior and Assassin. They adjust it through "with", which makes a copy, so this
    /// instance keeps its values.
    /// </summary>
    static readonly PersonBuild Man = new() { Face = Heroes.Strong };
    /// <summary>
    /// Base for Archer and Sorcerer. Limbs, Belly, Hips and Scale reach both unchanged, so an edit
    /// to those alters both characters.
    /// </summary>
    static readonly PersonBuild Woman = new() { Face = Heroes.Bright, IsWoman = true, Shoulders = 0.87f, Limbs = 0.90f, Belly = 0.92f, Hips = 1.04f, Scale = 0.96f };

    /// <summary>
    /// Assassin serves two recipes: rank 0 is the plain first armour, rank 1 the richer one. The
    /// model names given to Carry inside the build methods are plain strings, which the compiler
    /// can't check.
    /// </summary>
    public static IEnumerable<Recipe> All() =>
    [
        new("pc_warrior_1", Step: 0.012f, Triangles: 13000, () => Warrior(cloth: 0x35506F, ((PartMaterial)0x8D97A6).Metal(), trim: 0xD8DEE8, cape: 0x2F4F82).Figure),
        new("pc_assassin", 0.012f, 13000, () => Assassin(((PartMaterial)0x2F3A42).Dyed(), hide: 0x4A565C, ((PartMaterial)0x8B949B).Metal(), ((PartMaterial)0x2B5E66).Dyed(), rank: 0).Figure),
        new("pc_assassin_1", 0.012f, 13000, () => Assassin(0x3A2A4A, 0x4F3E63, ((PartMaterial)0xB8A6D8).Metal(), 0x6B3FA0, 1).Figure),
        new("pc_archer_1", 0.012f, 13000, () => Archer(cloth: 0x2F6F70, ((PartMaterial)0xC7CCD2).Metal(), trim: 0xE9EDF2, cape: 0x2C8582).Figure),
        new("pc_sorcerer_1", 0.012f, 13000, () => Sorcerer(robe: 0x7A2746, trim: 0xE9C16A, cape: 0xA33A5E, glow: 0xFFB36B).Figure),
    ];

    static Person Warrior(PartMaterial cloth, PartMaterial metal, PartMaterial trim, PartMaterial cape)
    {
        var person = new Person(Man with { Shoulders = 1.16f, Limbs = 1.14f, Scale = 1.04f }, HeroClips.Warrior())
            .Head(Skin, brows: 0x2E2220)
            .Shirt(cloth, Skin, hands: Leather)
            .Trousers(0x33302F)
            .Boots(metal * 0.8f, high: 0.40f)
            .Skirt(cloth * 0.9f, hem: 0.56f, flare: 0.245f, slit: 0.05f, trim)
            .Belt(Leather, Gold)
            .Breastplate(metal, trim)
            .Gorget(metal, rise: 0.075f, wide: 0.150f, trim)
            .Pauldrons(metal, size: 1.40f, trim)
            .Lames(metal, size: 1.20f)
            .Bracers(metal)
            .KneeCaps(metal)
            .Cape(cape, hem: 0.34f, wide: 0.36f, border: trim)
            .Carry("weapon_greatsword_silver", "Weapon_Bone_R")
            .Carry("hair_spiky", Person.HeadBone);
        // The mirrored sign s flips x, so one set of numbers serves both shoulders. Starting from
        // the arm joint keeps the spikes on the shoulder if the build moves that joint.
        BothSides((s, side) =>
        {
            // Three spikes on each shoulder, like battlements.
            var shoulder = person.Figure.Skeleton!["Arm" + side] + V(s * 0.065f, 0.085f, 0);
            for (var i = -1; i <= 1; i++)
            {
                // The outer two spikes stand 0.070 before and behind the middle one and 0.014
                // lower, to follow the curve of the shoulder.
                var foot = shoulder + V(0, -0.014f * MathF.Abs(i), i * 0.070f);
                // The middle spike rises 0.135 and the outer ones 0.095. These also lean 0.045
                // away from the middle, so their tips lie 0.115 from it along z and the row fans
                // out.
                person.Add(Cone(foot, foot + V(s * 0.095f, i == 0 ? 0.135f : 0.095f, i * 0.045f), 0.036f, 0.006f), trim, "Clavicle" + side, melt: 0);
            }
        });
        return person;
    }

    /// <summary>
    /// The rank picks the equipment: above 0 come silver daggers, metal trim on the breastplate,
    /// knee caps, a gorget and shoulder blades. It also scales the pauldrons, 0.80 at rank 0 and
    /// 0.90 at rank 1.
    /// </summary>
    static Person Assassin(PartMaterial cloth, PartMaterial hide, PartMaterial metal, PartMaterial scarf, int rank)
    {
        var person = new Person(Man with { Face = Heroes.Keen, Shoulders = 0.98f, Limbs = 0.95f }, HeroClips.Assassin())
            .Head(Skin, brows: 0x25222A, iris: 0x2E5A5E)
            .Shirt(cloth, Skin, hands: Leather)
            .Trousers(cloth * 0.8f)
            .Boots(hide * 0.75f, high: 0.44f)
            .Skirt(cloth * 1.15f, hem: 0.62f, flare: 0.215f, slit: 0.09f, metal)
            .Belt(Leather, metal)
            .Breastplate(hide, rank > 0 ? metal : null)
            .Pauldrons(hide, size: 0.80f + 0.1f * rank, metal)
            .Bracers(hide)
            .Carry(rank > 0 ? "weapon_dagger_silver" : "weapon_dagger", "Weapon_Bone_R")
            .Carry(rank > 0 ? "weapon_dagger_silver" : "weapon_dagger", "Weapon_Bone_L")
            .Carry("hair_swept", Person.HeadBone);
        if (rank > 0)
        {
            // The returned Person is dropped here and in the loops below. That works because these
            // methods change the person they are called on.
            person.KneeCaps(metal).Gorget(cloth * 1.2f, rise: 0.120f, wide: 0.190f, metal);
            BothSides((s, side) =>
            {
                // Blades on the shoulders, like the wings of a bat.
                var shoulder = person.Figure.Skeleton!["Arm" + side] + V(s * 0.020f, 0.060f, 0.020f);
                for (var i = 0; i < 3; i++)
                {
                    var foot = shoulder + V(s * 0.018f * i, -0.006f * i, -0.040f * i);
                    // The tips shorten as the feet move outward, so the three end almost equally
                    // far out, at 0.180, 0.178 and 0.176 from the shoulder point. Their heights
                    // fall from 0.130 to 0.089 and 0.048 while they reach further back, which
                    // spreads the wing.
                    person.Add(Tube(0.026f, 0.005f, foot, foot + V(s * 0.085f, 0.050f, -0.030f), foot + V(s * (0.180f - 0.020f * i), 0.130f - 0.035f * i, -0.110f)), metal, "Clavicle" + side, melt: 0);
                }
            });
        }
        // A scarf up to the chin.
        person.Scarf(scarf, left: 0.50f, right: 0.66f)
            .Add(Ring(V(0, 1.405f, 0.002f), 0.070f, 0.030f).Turn(V(0, 1.405f, 0), -6, 0, 0), scarf * 1.1f, "Neck", melt: 0.02f);
        // Throwing knives on a strap across the chest.
        person.Strap(Leather);
        for (var i = 0; i < 4; i++)
        {
            // The row runs down across the chest, from x 0.085 at height 1.262 to x -0.065 at
            // height 1.136. The depth comes from the trunk, so the knives follow the body. If the
            // strap takes another course, these steps must change with it.
            var at = person.InFrontOfTrunk(0.085f - 0.05f * i, 1.262f - 0.042f * i, gap: 0.042f);
            // Grip and blade both start at the same point, one going up and the other down, so
            // they meet without a gap.
            person.Add(Cone(at, at + V(-0.006f, 0.032f, 0), 0.0095f, 0.008f), Leather * 0.8f, "Chest", melt: 0)
                .Add(Cone(at, at + V(0.010f, -0.052f, 0.002f), 0.0125f, 0.005f), metal, "Chest", melt: 0);
        }
        return person;
    }

    static Person Archer(PartMaterial cloth, PartMaterial metal, PartMaterial trim, PartMaterial cape)
    {
        // HoldsUpright is set here and in Sorcerer, not in the shared Woman build.
        var person = new Person(Woman with { Shoulders = 0.84f, HoldsUpright = true }, HeroClips.Archer())
            .Head(Skin, brows: 0xA87B36, iris: 0x2F6B4C)
            .Shirt(cloth, Skin, hands: Leather)
            .Trousers(0x4A3A30)
            .Boots(0x5E442E, high: 0.46f)
            .Skirt(cloth * 0.92f, hem: 0.64f, flare: 0.222f, slit: 0.07f, trim)
            .Belt(Leather, Gold)
            .Breastplate(metal, trim)
            .Pauldrons(metal, size: 0.86f, trim)
            .Bracers(metal)
            .Cape(cape, hem: 0.34f, wide: 0.30f, border: trim)
            .Quiver(metal * 0.8f, Gold, feathers: 0x49B0A6, arrows: 5)
            .Carry("weapon_bow_silver", "Weapon_Bone_L")
            .Carry("hair_braid", Person.HeadBone);
        BothSides((s, side) =>
        {
            // Feathers on the shoulders.
            var shoulder = person.Figure.Skeleton!["Arm" + side] + V(s * 0.04f, 0.055f, 0);
            for (var i = 0; i < 3; i++)
            {
                var foot = shoulder + V(0, 0, 0.045f - 0.035f * i);
                // The ellipsoid is centred 0.085 out from the foot but is 0.112 long to each end,
                // so its root overlaps the shoulder. Turning about the foot keeps the root in
                // place while the feathers fan: the lift falls from 42 to 30 and 18 degrees, and
                // the sideways turn goes from -10 to 12 and 34.
                person.Add(Ball(foot + V(s * 0.085f, 0.030f, 0), V(0.112f, 0.016f, 0.030f)).Turn(foot, 0, s * (i * 22 - 10), s * (42 - 12 * i)), i == 1 ? metal : trim, "Clavicle" + side, melt: 0);
            }
        });
        return person;
    }

    static Person Sorcerer(PartMaterial robe, PartMaterial trim, PartMaterial cape, PartMaterial glow)
    {
        // One glowing material for the chest gem and the crystals, so both keep the same colour.
        var light = glow.Glow();
        var person = new Person(Woman with { Face = Heroes.Calm, Shoulders = 0.83f, HoldsUpright = true }, HeroClips.Sorcerer())
            .Head(Skin, brows: 0x8E8794, iris: 0x4C3E86)
            .Shirt(robe, robe, hands: Skin)
            .Trousers(0x34333F)
            .Boots(0x4E3827, high: 0.2f)
            .Skirt(robe, hem: 0.12f, flare: 0.30f, slit: 0.05f, trim)
            .Tabard(trim * 0.92f, robe, low: 0.12f, high: 0.94f, half: 0.058f)
            .Belt(Leather, Gold)
            .WideSleeves(robe, trim)
            .Cape(cape, hem: 0.20f, wide: 0.345f, border: trim)
            .Gorget(cape, rise: 0.115f, wide: 0.205f, trim)
            .Pauldrons(trim, size: 1.05f, cape)
            .Add(Ball(V(0, 1.285f, 0.120f), V(0.026f, 0.032f, 0.018f)), light, "Chest", melt: 0)
            .Carry("weapon_staff_silver", "Weapon_Bone_R")
            .Carry("hair_long", Person.HeadBone);
        // Glowing crystals that float behind the shoulders.
        for (var i = 0; i < 4; i++)
        {
            // The half step centres the four crystals within an arc of 220 degrees: -82.5, -27.5,
            // 27.5 and 82.5, symmetric about the back.
            var turn = (i + 0.5f) / 4 * 220 - 110;
            // Starts 0.34 behind the axis and turns about it; the height is added afterwards. The
            // cosine takes radians and puts the outer two at about 1.45 and the inner two at about
            // 1.375.
            var at = Vector3.Transform(V(0, 0, -0.34f), Angles.Turn(0, turn, 0)) + V(0, 1.40f + 0.05f * MathF.Cos(i * 2.1f), 0);
            // Two cones share their widest circle at this point, which gives a crystal pointed at
            // both ends, 0.065 below and 0.085 above. Both hang on the chest bone and so move with
            // the upper body.
            person.Add(Cone(at - V(0, 0.065f, 0), at, 0.004f, 0.034f), light, "Chest", melt: 0)
                .Add(Cone(at, at + V(0, 0.085f, 0), 0.034f, 0.004f), light, "Chest", melt: 0);
        }
        return person;
    }
}
