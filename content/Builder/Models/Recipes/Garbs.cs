/*
 * Dresses four player characters, each in a plain outfit and a better one, and offers the eight
 * results as recipes. A dressing method starts a `Person` from one of the shared builds and adds
 * the head, clothes and gear in one chain of calls. `All` then attaches a hairstyle to the head
 * bone by its recipe name, and `Garb` wraps the whole in a lambda, so nothing is built until the
 * recipe is used. Both outfits of a character use the same build, brows and eye colour, so a
 * change to one must be repeated in the other.
 */
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Player characters in starting clothes, and in armour for levels 10 to 19.</summary>
public static class Garbs
{
    /// <summary>
    /// The cast is needed because `Metal` is a method of the material, not of the number.
    /// </summary>
    static readonly PartMaterial Skin = Heroes.Skin, Leather = 0x5A3C28, Dark = 0x3E2C22, Brass = ((PartMaterial)0xC79A4A).Metal();

    static readonly PersonBuild Warrior = new() { Face = Heroes.Strong, Shoulders = 1.16f, Limbs = 1.14f, Scale = 1.04f };
    static readonly PersonBuild Assassin = new() { Face = Heroes.Keen, Shoulders = 0.98f, Limbs = 0.95f };
    static readonly PersonBuild Archer = new() { Face = Heroes.Bright, IsWoman = true, Shoulders = 0.835f, Limbs = 0.865f, Belly = 0.92f, Hips = 1.04f, Scale = 0.96f, HoldsUpright = true };
    /// <summary>
    /// Copies the archer and replaces only the face, shoulders and limbs, so changes to her other
    /// proportions apply here too. Static fields are set in the order they are written, so `Archer`
    /// must stay above this line.
    /// </summary>
    static readonly PersonBuild Sorcerer = Archer with { Face = Heroes.Calm, Shoulders = 0.82f, Limbs = 0.855f };

    /// <summary>
    /// The hair names must match those in `Hairstyles`. Hair is added here and not in the dressing
    /// methods, which therefore describe only the person and the clothes.
    /// </summary>
    public static IEnumerable<Recipe> All() =>
    [
        Garb("garb_warrior_plain", () => PlainWarrior().Carry("hair_spiky", Person.HeadBone)),
        Garb("garb_warrior_steel", () => SteelWarrior().Carry("hair_spiky", Person.HeadBone)),
        Garb("garb_assassin_plain", () => PlainAssassin().Carry("hair_swept", Person.HeadBone)),
        Garb("garb_assassin_tanned", () => TannedAssassin().Carry("hair_swept", Person.HeadBone)),
        Garb("garb_archer_plain", () => PlainArcher().Carry("hair_braid", Person.HeadBone)),
        Garb("garb_archer_tanned", () => TannedArcher().Carry("hair_braid", Person.HeadBone)),
        Garb("garb_sorcerer_plain", () => PlainSorcerer().Carry("hair_long", Person.HeadBone)),
        Garb("garb_sorcerer_woollen", () => WoollenSorcerer().Carry("hair_long", Person.HeadBone)),
    ];

    /// <summary>
    /// Gives all garbs the same step and triangle count. The figure is taken from the person only
    /// after `dress` has finished, with the hair attached.
    /// </summary>
    static Recipe Garb(string name, Func<Person> dress) => new(name, Step: 0.012f, Triangles: 13000, () => dress().Figure);

    /// <summary>A warrior with short sleeves, an open vest, wrapped shins and a red scarf.</summary>
    static Person PlainWarrior()
    {
        var cloth = ((PartMaterial)0x7A4F33).Dyed();
        // The skirt ends at a height of 0.74 and the boots at 0.17, so the trousers and the
        // wrapped shins show between them.
        return new Person(Warrior, clips: []).Head(Skin, brows: 0x2E2220)
            .Shirt(cloth, Skin, hasLongSleeves: false).Trousers(0x5A5048).Boots(Leather, high: 0.17f).Wraps(0xC9B99A, "Shin", from: 0.20f, to: 0.86f)
            .Skirt(cloth * 0.9f, hem: 0.74f, flare: 0.215f, slit: 0.03f).Vest(0x8A6A48, low: 0.99f, high: 1.31f, open: 0.045f).Laces(0xE2D2B0, half: 0.055f, gap: 0.022f).Belt(Dark, Brass).Wraps(0xC9B99A, "Forearm", 0.45f, 0.95f)
            .Scarf(0xC23A2C, left: 0.70f, right: 0.84f);
    }

    /// <summary>A warrior in steel armour from the neck to the shins, over a coat.</summary>
    static Person SteelWarrior()
    {
        // `steel` serves all the plates, so one change recolours the whole set; `edge` marks the
        // borders of the breastplate and the pauldrons.
        PartMaterial coat = 0xB98A2E, steel = ((PartMaterial)0xA9B2BF).Metal(), edge = 0x5E6673;
        // The pauldrons and the lames both have a size of 1.10, and should change together to keep
        // their fit.
        return new Person(Warrior, clips: []).Head(Skin, brows: 0x2E2220)
            .Shirt(0x4A4A52, Skin, hands: Dark).Trousers(0x3F3A3A).Boots(0x4A3626, high: 0.34f).Greaves(steel)
            .Skirt(coat, hem: 0.50f, flare: 0.245f, slit: 0.06f, 0xF0E2BC).Belt(Dark, steel).Breastplate(steel, edge).Gorget(steel, rise: 0.055f, wide: 0.115f)
            .Pauldrons(steel, size: 1.10f, edge).Lames(steel, size: 1.10f).Bracers(steel).KneeCaps(steel);
    }

    /// <summary>An assassin in a plain jerkin with a hood.</summary>
    static Person PlainAssassin()
    {
        // The skirt and the hood use this cloth at 1.1 and 1.25 times its brightness, which sets
        // them apart from the shirt.
        var cloth = ((PartMaterial)0x2F3A42).Dyed();
        return new Person(Assassin, clips: []).Head(Skin, brows: 0x25222A, iris: 0x2E5A5E)
            .Shirt(cloth, Skin).Trousers(0x4A4440).Boots(0x4A3A30, high: 0.16f).Wraps(0x8A8478, "Shin", from: 0.25f, to: 0.85f)
            .Skirt(cloth * 1.1f, hem: 0.72f, flare: 0.205f, slit: 0.07f).Vest(0x5C4A3C, low: 0.99f, high: 1.28f, open: 0).Belt(Leather, 0x8B949B).Pouches(Leather, 0x8B949B).Wraps(0x8A8478, "Forearm", 0.50f, 0.97f).Hood(cloth * 1.25f);
    }

    /// <summary>An assassin in a long coat of tanned hide, with a strap and pouches.</summary>
    static Person TannedAssassin()
    {
        // The skirt and the vest share `hide`, so that the two pieces read as one coat.
        PartMaterial hide = 0x6E6040, lining = 0xC9922E, metal = ((PartMaterial)0xB9A36A).Metal();
        // The coat's hem at 0.40 is lower than the top of the boots at 0.45, so the trousers show
        // only through the slit.
        return new Person(Assassin, clips: []).Head(Skin, brows: 0x25222A, iris: 0x2E5A5E)
            .Shirt(0x3A3230, Skin, hands: Dark).Trousers(0x2E2A2A).Boots(0x5A3A28, high: 0.45f)
            .Skirt(hide, hem: 0.40f, flare: 0.245f, slit: 0.10f, lining).Vest(hide, low: 0.95f, high: 1.33f, open: 0.020f).Belt(Dark, metal).Strap(Dark).Pouches(Dark, metal)
            .Bracers(hide).Pauldrons(hide, size: 0.92f, metal).Gorget(hide * 0.8f, rise: 0.060f, wide: 0.120f);
    }

    /// <summary>An archer in a linen tunic with a kerchief and a quiver.</summary>
    static Person PlainArcher()
    {
        var linen = ((PartMaterial)0x3F6B3E).Dyed();
        // The kerchief is a thick ring around the neck, tipped by 10 degrees about x and tied to
        // the chest bone so that it moves with the body.
        return new Person(Archer, clips: []).Head(Skin, brows: 0xA87B36, iris: 0x2F6B4C)
            .Shirt(linen, Skin, hasLongSleeves: false).Trousers(0x8A7458).Boots(0x6E5236, high: 0.20f)
            .Skirt(linen * 0.92f, hem: 0.70f, flare: 0.220f, slit: 0.03f, 0xE2D6B8).Belt(Leather, Brass).Strap(Leather).Wraps(0xE2D6B8, "Forearm", from: 0.45f, to: 0.95f)
            .Add(Ring(V(0, 1.350f, -0.002f), 0.076f, 0.032f).Turn(V(0, 1.345f, 0), 10, 0, 0), 0xD9C79A, "Chest").Quiver(0x94683C, Brass, feathers: 0xD4584A, arrows: 2);
    }

    /// <summary>An archer in a hunting coat with a fur collar.</summary>
    static Person TannedArcher()
    {
        // `fur` colours both the hem and the collar, and `hide` the gloves, boots, bracers,
        // pouches and quiver.
        PartMaterial coat = 0xA9552C, fur = 0xE6D6B4, hide = 0x5E4430;
        return new Person(Archer, clips: []).Head(Skin, brows: 0xA87B36, iris: 0x2F6B4C)
            .Shirt(0xD9CBA6, Skin, hands: hide).Trousers(0x4A4238).Boots(hide, high: 0.46f)
            .Skirt(coat, hem: 0.46f, flare: 0.250f, slit: 0.09f, fur).Vest(coat, low: 0.95f, high: 1.31f, open: 0.030f).Belt(Dark, Brass).Strap(Dark).Pouches(hide, Brass)
            .Bracers(hide).Pauldrons(hide, size: 0.94f, Brass).Fur(fur).Quiver(hide, Brass, feathers: 0x3E7A8C);
    }

    /// <summary>A sorcerer in a dress with an apron that is tied in a bow at the back.</summary>
    static Person PlainSorcerer()
    {
        var frock = ((PartMaterial)0x3F458F).Dyed();
        // The apron's lower edge and the skirt's hem are both at 0.40; change them together, or
        // one will hang below the other. The glowing gem has no melt, which keeps its outline
        // apart from the cloth.
        return new Person(Sorcerer, clips: []).Head(Skin, brows: 0xB9B4AE, iris: 0x4C3E86)
            .Shirt(frock, Skin, hasLongSleeves: false).Trousers(0xD8D2C6).Boots(0x6A4A34, high: 0.24f)
            .Skirt(frock, hem: 0.40f, flare: 0.270f, slit: 0, 0xEDE2CC).Tabard(0xEDE2CC, frock, low: 0.40f, high: 0.94f, half: 0.075f).Belt(0xB08A5A, Brass).Bow(0xEDE2CC).Gorget(0xEDE2CC, rise: 0.040f, wide: 0.105f)
            .Add(Ball(V(0, 1.285f, 0.112f), V(0.022f, 0.026f, 0.016f)), new PartMaterial(new(0.45f, 0.85f, 1f)).Glow(), "Chest", melt: 0).Wraps(0xEDE2CC, "Forearm", from: 0.40f, to: 0.92f);
    }

    /// <summary>A sorcerer in a long woollen robe with a shawl over the shoulders.</summary>
    static Person WoollenSorcerer()
    {
        PartMaterial robe = 0x2F7468, shawl = 0xE9DCC0, trim = 0xD98A3A;
        // The other outfits pass `Skin` as the shirt's second colour. Here it is the robe's, so
        // the hands are given `Skin` by name. The gem sits at z = 0.150, further forward than the
        // plain outfit's 0.112, as this one also has a mantle.
        return new Person(Sorcerer, clips: []).Head(Skin, brows: 0xB9B4AE, iris: 0x4C3E86)
            .Shirt(robe, robe, hands: Skin).Trousers(0x34333F).Boots(0x5A3A2A, high: 0.30f)
            .Skirt(robe, hem: 0.16f, flare: 0.285f, slit: 0.05f, trim).Belt(Leather, Brass).Pouches(0x8A5A3A, Brass).WideSleeves(robe, trim).Mantle(shawl, trim)
            .Add(Ball(V(0, 1.300f, 0.150f), V(0.026f, 0.030f, 0.018f)), new PartMaterial(new(1f, 0.72f, 0.35f)).Glow(), "Chest", melt: 0);
    }
}
