/*
 * Builds nine costumes, each for a man and a woman, which makes eighteen recipes. Outfits pairs a
 * name with a dressing method, and All wraps that method: it makes a new Person with a head,
 * dresses it, adds the hair and takes the Figure. A dressing method gets that Person, adds clothes
 * to it and returns it. Collar, Studs and Wreath also return the person they get, so they can be
 * nested at the start of a chain, where they run before the clothes that follow.
 */
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Costumes that hide a player's armour. They use the animation clips of the character's class.</summary>
public static class Costumes
{
    /// <summary>
    /// Shared by the outfits below, so an edit here recolours several costumes at once.
    /// </summary>
    static readonly PartMaterial Skin = Heroes.Skin, Brows = 0x3A2A22, Leather = 0x4A3426, Gold = ((PartMaterial)0xDDB257).Metal(), White = 0xF1ECE2;

    /// <summary>
    /// Man and Woman are separate from the builds of the same names in Champions. A change here
    /// alters the costumes only.
    /// </summary>
    static readonly PersonBuild Man = new() { Face = Heroes.Strong, Shoulders = 1.10f, Limbs = 1.05f, Scale = 1.02f };
    static readonly PersonBuild Woman = new() { Face = Heroes.Bright, IsWoman = true, Shoulders = 0.84f, Limbs = 0.90f, Belly = 0.92f, Hips = 1.04f, Scale = 0.96f, HoldsUpright = true };

    /// <summary>
    /// A new costume needs a dressing method and an entry here. The name becomes part of the recipe
    /// name, so "lion" gives "costume_lion" and "costume_lion_f", and a repeated name would give
    /// repeated recipes.
    /// </summary>
    static readonly (string Name, Func<Person, Person> Dress)[] Outfits =
    [
        ("wayfarer", Wayfarer), ("festival", Festival), ("hunter", Hunter), ("captain", Captain), ("guard", Guard),
        ("masquerade", Masquerade), ("winter", Winter), ("lion", Lion), ("starwalker", Starwalker),
    ];

    /// <summary>
    /// The list of clips is empty because the costumes bring no animation of their own. Both
    /// recipes create their own Person when called, so the man and the woman never share parts,
    /// although the same dressing method runs for both.
    /// </summary>
    public static IEnumerable<Recipe> All() => Outfits.SelectMany(outfit => (Recipe[])
    [
        new($"costume_{outfit.Name}", Step: 0.012f, Triangles: 11000, () => outfit.Dress(new Person(Man, clips: []).Head(Skin, Brows)).Carry("hair_swept", Person.HeadBone).Figure),
        new($"costume_{outfit.Name}_f", 0.012f, 11000, () => outfit.Dress(new Person(Woman, clips: []).Head(Skin, Brows)).Carry("hair_long", Person.HeadBone).Figure),
    ]);

    static Person Wayfarer(Person person) => Collar(person, 0x8A6B45, thick: 0.034f)
        .Shirt(0xC9B994, Skin).Trousers(0x54483A).Boots(0x5E442E, high: 0.40f).Vest(0x7A5C3A, low: 0.98f, high: 1.30f, open: 0.035f)
        .Skirt(0x7A5C3A, hem: 0.42f, flare: 0.25f, slit: 0.08f).Belt(Leather, 0xB0B3BA).Cape(0x4E7A6A, hem: 0.52f, wide: 0.31f).Mantle(0x4E7A6A, 0xE2C88A, hem: 1.225f).Strap(Leather).Bracers(Leather)
        // A bag at the belt.
        .Add(Box(V(0.15f, 0.90f, 0.09f), V(0.045f, 0.055f, 0.035f), round: 0.015f), Leather, "Pelvis");

    /// <summary>
    /// The calls run from the inside out: first the buttons, then the wreath, then the clothes.
    /// </summary>
    static Person Festival(Person person) => Wreath(Studs(person, 0xF2C94C, size: 0.020f))
        .Shirt(White, Skin).Trousers(0x3E6FA8).Boots(0xB5473C, high: 0.24f).Vest(0xD4504A, low: 0.98f, high: 1.26f, open: 0.05f)
        .Skirt(0xD4504A, hem: 0.50f, flare: 0.30f, slit: 0, 0xF2C94C).Belt(0x3E6FA8, Gold).WideSleeves(White, 0xD4504A);

    static Person Hunter(Person person) => person
        .Shirt(0x5C8446, Skin, hasLongSleeves: false, hands: Leather).Trousers(0x6B5A3A).Boots(Leather, high: 0.46f).Vest(0x8A6238, low: 0.98f, high: 1.28f, open: 0.02f)
        .Skirt(0x3C5F34, hem: 0.66f, flare: 0.225f, slit: 0.07f, 0xA9BC6A).Belt(Leather, Gold).Bracers(0x8A6238).Cape(0x3C5F34, hem: 0.86f, wide: 0.27f).Fur(0xB9A27E).Strap(Leather);

    static Person Captain(Person person) => Studs(person, Gold, size: 0.014f)
        .Shirt(0x24406E, Skin, hands: White).Trousers(White).Boots(0x24222A, high: 0.47f)
        .Skirt(0x24406E, hem: 0.44f, flare: 0.26f, slit: 0.10f, Gold).Belt(0xA8352E, Gold).Pauldrons(Gold, size: 0.74f).Bracers(0xA8352E)
        // A neckcloth.
        .Add(Ball(V(0, 1.30f, 0.105f), V(0.040f, 0.052f, 0.028f)), White, "Chest");

    /// <summary>
    /// The plate colour and the blue of trims and cape are typed out at each use, so a new colour
    /// must be entered in every place.
    /// </summary>
    static Person Guard(Person person) => person
        .Shirt(0xDDE2EA, Skin, hands: White).Trousers(0x39465E).Boots(0xA9B2C0, high: 0.44f).Skirt(0xDDE2EA, hem: 0.56f, flare: 0.24f, slit: 0.05f, 0x4A78B8).Belt(0x39465E, 0xD8DEE8)
        .Breastplate(0xC2CAD6, 0x4A78B8).Pauldrons(0xC2CAD6, size: 1, 0x4A78B8).Bracers(0xC2CAD6).KneeCaps(0xC2CAD6).Cape(0x4A78B8, hem: 0.40f);

    /// <summary>
    /// The mask is an ellipsoid around the head, kept only where it meets a box. This leaves a band
    /// between heights 1.510 and 1.614 that starts at z 0.025, so the back of the head stays free.
    /// The eye holes are cut last, at x 0.053 and -0.053, and go with the face: if the eyes move,
    /// these must too.
    /// </summary>
    static Person Masquerade(Person person) => Collar(Studs(person, 0xD8DEE8, size: 0.012f), White, thick: 0.030f)
        .Shirt(0x33265A, Skin, hands: White).Trousers(0x1E1A2C).Boots(0x1E1A2C, high: 0.34f).Skirt(0x4A3684, hem: 0.26f, flare: 0.30f, slit: 0.07f, 0xD8DEE8)
        .Belt(0x1E1A2C, 0xD8DEE8).WideSleeves(0x33265A, 0xD8DEE8).Cape(0x1E1A2C, hem: 0.24f)
        // The mask.
        .Add(Ball(V(0, 1.570f, 0.006f), V(0.147f, 0.160f, 0.152f)).And(Box(V(0, 1.562f, 0.15f), V(0.2f, 0.052f, 0.125f), round: 0.01f)).Cut(Ball(V(0.053f, 1.556f, 0.14f), V(0.027f, 0.033f, 0.09f))).Cut(Ball(V(-0.053f, 1.556f, 0.14f), V(0.027f, 0.033f, 0.09f))), Gold, Person.HeadBone, melt: 0)
        // Three feathers on one side of the mask.
        .Add(Tube(0.024f, 0.006f, V(0.128f, 1.600f, 0.080f), V(0.205f, 1.690f, 0.050f), V(0.210f, 1.800f, 0.010f)), 0x6C4AB8, Person.HeadBone, melt: 0)
        .Add(Tube(0.022f, 0.006f, V(0.130f, 1.590f, 0.070f), V(0.235f, 1.650f, 0.020f), V(0.270f, 1.740f, -0.040f)), 0xD8DEE8, Person.HeadBone, melt: 0)
        .Add(Tube(0.020f, 0.006f, V(0.130f, 1.580f, 0.060f), V(0.240f, 1.600f, -0.010f), V(0.300f, 1.660f, -0.090f)), 0x6C4AB8, Person.HeadBone, melt: 0);

    static Person Winter(Person person) => Collar(person, White, thick: 0.056f)
        .Shirt(0x5E8FB0, Skin, hands: 0x8A4A3A).Trousers(0x4A5260).Boots(0xD9D2C4, high: 0.38f).Skirt(0x5E8FB0, hem: 0.40f, flare: 0.27f, slit: 0, White)
        .Belt(0x8A4A3A, 0xD8DEE8).Bracers(White).Pauldrons(White, size: 0.92f).Cape(0x46708E, hem: 0.34f);

    static Person Lion(Person person) => Collar(person, 0xC98A32, thick: 0.060f)
        .Shirt(White, Skin, hands: Gold).Trousers(0x7A2426).Boots(Gold, high: 0.42f).Skirt(White, hem: 0.24f, flare: 0.29f, slit: 0.06f, Gold).Tabard(0x9E2A2C, White, low: 0.24f, high: 0.94f, half: 0.07f)
        .Belt(0x9E2A2C, Gold).Breastplate(Gold, White).Pauldrons(Gold, size: 1.2f, 0x9E2A2C).Bracers(Gold).Cape(0x9E2A2C, hem: 0.18f, wide: 0.37f);

    static Person Starwalker(Person person)
    {
        // One glowing material for buttons, trims, belt and stars, so the costume shines in a
        // single colour.
        var light = new PartMaterial(new(0.62f, 0.88f, 1f)).Glow();
        // The result of the chain is dropped; the loop and the return go on with the same person,
        // which these calls have changed.
        Studs(person, light, size: 0.015f).Shirt(0x1B2152, Skin, hands: 0xD8DEE8).Trousers(0x141838).Boots(0xC2CAD6, high: 0.36f).Skirt(0x232B6A, hem: 0.18f, flare: 0.30f, slit: 0.06f, light)
            .Belt(0xC2CAD6, light).WideSleeves(0x1B2152, light).Pauldrons(0xC2CAD6, size: 0.9f, light).Cape(0x141838, hem: 0.16f, wide: 0.37f);
        // An arc of stars behind the head.
        for (var i = 0; i < 9; i++)
        {
            // In radians, from -1.76 to 1.76 with 0 straight up. That is a little more than a half
            // circle, so the end stars sit at about 1.43, just below the centre at 1.50, while the
            // top one reaches 1.86.
            var turn = (i - 4) * 0.44f;
            // Even numbers get the larger star, which puts large ones at the top and at both ends
            // of the arc.
            person.Add(Ball(V(MathF.Sin(turn) * 0.36f, 1.50f + MathF.Cos(turn) * 0.36f, -0.26f), i % 2 == 0 ? 0.030f : 0.019f), light, "Chest", melt: 0);
        }
        return person;
    }

    /// <summary>Adds a wreath of flowers around the hair.</summary>
    static Person Wreath(Person person)
    {
        ReadOnlySpan<PartMaterial> petals = [0xE8506A, 0xF6E9DC, 0xF2B632];
        for (var i = 0; i < 14; i++)
        {
            // SinCos returns the sine first, so the count starts at the front of the head, where z
            // is 1.
            var (x, z) = MathF.SinCos(i * MathF.Tau / 14);
            // The wreath tilts: z is still the bare cosine in the height, which falls from 1.686
            // at the front to 1.650 at the back.
            var place = V(x * 0.178f, 1.668f + 0.018f * z, z * 0.178f - 0.004f);
            // Even places hold flowers and odd ones leaves. Halving i steps through the three
            // petal colours in turn. With seven flowers the round doesn't come out even, so the
            // last flower, at 12, has the same colour as its neighbour at 0.
            person.Add(Ball(place, V(0.034f, 0.026f, 0.034f)), i % 2 == 0 ? petals[i / 2 % 3] : 0x5E9048, Person.HeadBone, melt: 0);
        }
        return person;
    }

    /// <summary>
    /// The radius grows with the thickness, so a thick collar also stands further out: 0.030 gives
    /// a radius of 0.093, and 0.060 gives 0.111.
    /// </summary>
    static Person Collar(Person person, PartMaterial material, float thick) => person.Add(Ring(V(0, 1.335f, -0.008f), 0.075f + thick * 0.6f, thick), material, "Chest", melt: 0.015f);

    /// <summary>Adds two rows of buttons.</summary>
    static Person Studs(Person person, PartMaterial material, float size)
    {
        for (var i = 0; i < 6; i++)
        {
            // The parity of i picks the column, and i / 2 the row: heights 1.22, 1.145 and 1.07,
            // each row set back 0.004 more. The lowest pair belongs to the spine bone instead of
            // the chest, so it follows the lower trunk when the body bends.
            person.Add(Ball(V(i % 2 == 0 ? 0.042f : -0.042f, 1.22f - 0.075f * (i / 2), 0.118f - 0.004f * (i / 2)), size), material, i < 4 ? "Chest" : "Spine", melt: 0);
        }
        return person;
    }
}
