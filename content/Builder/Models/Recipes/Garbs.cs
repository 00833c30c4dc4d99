using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>
/// The plain clothes in which player characters begin, and their armour from level 10 on. Their armour for levels 1 to 9 is in
/// <see cref="Heroes"/>. These models have no animation clips: the character's class provides them.
/// </summary>
public static class Garbs
{
    static readonly PartMaterial Skin = Heroes.Skin, Leather = 0x5A3C28, Dark = 0x3E2C22, Brass = ((PartMaterial)0xC79A4A).Metal();

    static readonly PersonBuild Warrior = new() { Face = Heroes.Strong, Shoulders = 1.16f, Limbs = 1.14f, Scale = 1.04f };
    static readonly PersonBuild Assassin = new() { Face = Heroes.Keen, Shoulders = 0.98f, Limbs = 0.95f };
    static readonly PersonBuild Archer = new() { Face = Heroes.Bright, IsWoman = true, Shoulders = 0.835f, Limbs = 0.865f, Belly = 0.92f, Hips = 1.04f, Scale = 0.96f, HoldsUpright = true };
    static readonly PersonBuild Sorcerer = Archer with { Face = Heroes.Calm, Shoulders = 0.82f, Limbs = 0.855f };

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

    static Recipe Garb(string name, Func<Person> dress) => new(name, 0.012f, 13000, () => dress().Figure);

    /// <summary>Short sleeves, an open vest, wrapped shins and a red scarf.</summary>
    static Person PlainWarrior()
    {
        var cloth = ((PartMaterial)0x7A4F33).Dyed();
        return new Person(Warrior, []).Head(Skin, 0x2E2220)
            .Shirt(cloth, Skin, hasLongSleeves: false).Trousers(0x5A5048).Boots(Leather, 0.17f).Wraps(0xC9B99A, "Shin", 0.20f, 0.86f)
            .Skirt(cloth * 0.9f, 0.74f, 0.215f, 0.03f).Vest(0x8A6A48, 0.99f, 1.31f, 0.045f).Laces(0xE2D2B0, 0.055f, 0.022f).Belt(Dark, Brass).Wraps(0xC9B99A, "Forearm", 0.45f, 0.95f)
            .Scarf(0xC23A2C, 0.70f, 0.84f);
    }

    /// <summary>Steel armour from the neck to the shins, over a coat.</summary>
    static Person SteelWarrior()
    {
        PartMaterial coat = 0xB98A2E, steel = ((PartMaterial)0xA9B2BF).Metal(), edge = 0x5E6673;
        return new Person(Warrior, []).Head(Skin, 0x2E2220)
            .Shirt(0x4A4A52, Skin, hands: Dark).Trousers(0x3F3A3A).Boots(0x4A3626, 0.34f).Greaves(steel)
            .Skirt(coat, 0.50f, 0.245f, 0.06f, 0xF0E2BC).Belt(Dark, steel).Breastplate(steel, edge).Gorget(steel, 0.055f, 0.115f)
            .Pauldrons(steel, 1.10f, edge).Lames(steel, 1.10f).Bracers(steel).KneeCaps(steel);
    }

    /// <summary>A plain jerkin with a hood.</summary>
    static Person PlainAssassin()
    {
        var cloth = ((PartMaterial)0x2F3A42).Dyed();
        return new Person(Assassin, []).Head(Skin, 0x25222A, 0x2E5A5E)
            .Shirt(cloth, Skin).Trousers(0x4A4440).Boots(0x4A3A30, 0.16f).Wraps(0x8A8478, "Shin", 0.25f, 0.85f)
            .Skirt(cloth * 1.1f, 0.72f, 0.205f, 0.07f).Vest(0x5C4A3C, 0.99f, 1.28f, 0).Belt(Leather, 0x8B949B).Pouches(Leather, 0x8B949B).Wraps(0x8A8478, "Forearm", 0.50f, 0.97f).Hood(cloth * 1.25f);
    }

    /// <summary>A long coat of tanned hide, with a strap and pouches.</summary>
    static Person TannedAssassin()
    {
        PartMaterial hide = 0x6E6040, lining = 0xC9922E, metal = ((PartMaterial)0xB9A36A).Metal();
        return new Person(Assassin, []).Head(Skin, 0x25222A, 0x2E5A5E)
            .Shirt(0x3A3230, Skin, hands: Dark).Trousers(0x2E2A2A).Boots(0x5A3A28, 0.45f)
            .Skirt(hide, 0.40f, 0.245f, 0.10f, lining).Vest(hide, 0.95f, 1.33f, 0.020f).Belt(Dark, metal).Strap(Dark).Pouches(Dark, metal)
            .Bracers(hide).Pauldrons(hide, 0.92f, metal).Gorget(hide * 0.8f, 0.060f, 0.120f);
    }

    /// <summary>A linen tunic with a kerchief and a quiver.</summary>
    static Person PlainArcher()
    {
        var linen = ((PartMaterial)0x3F6B3E).Dyed();
        return new Person(Archer, []).Head(Skin, 0xA87B36, 0x2F6B4C)
            .Shirt(linen, Skin, hasLongSleeves: false).Trousers(0x8A7458).Boots(0x6E5236, 0.20f)
            .Skirt(linen * 0.92f, 0.70f, 0.220f, 0.03f, 0xE2D6B8).Belt(Leather, Brass).Strap(Leather).Wraps(0xE2D6B8, "Forearm", 0.45f, 0.95f)
            .Add(Ring(V(0, 1.350f, -0.002f), 0.076f, 0.032f).Turn(V(0, 1.345f, 0), 10, 0, 0), 0xD9C79A, "Chest").Quiver(0x94683C, Brass, 0xD4584A, 2);
    }

    /// <summary>A hunting coat with fur at the neck.</summary>
    static Person TannedArcher()
    {
        PartMaterial coat = 0xA9552C, fur = 0xE6D6B4, hide = 0x5E4430;
        return new Person(Archer, []).Head(Skin, 0xA87B36, 0x2F6B4C)
            .Shirt(0xD9CBA6, Skin, hands: hide).Trousers(0x4A4238).Boots(hide, 0.46f)
            .Skirt(coat, 0.46f, 0.250f, 0.09f, fur).Vest(coat, 0.95f, 1.31f, 0.030f).Belt(Dark, Brass).Strap(Dark).Pouches(hide, Brass)
            .Bracers(hide).Pauldrons(hide, 0.94f, Brass).Fur(fur).Quiver(hide, Brass, 0x3E7A8C);
    }

    /// <summary>A short frock with an apron and a bow.</summary>
    static Person PlainSorcerer()
    {
        var frock = ((PartMaterial)0x3F458F).Dyed();
        return new Person(Sorcerer, []).Head(Skin, 0xB9B4AE, 0x4C3E86)
            .Shirt(frock, Skin, hasLongSleeves: false).Trousers(0xD8D2C6).Boots(0x6A4A34, 0.24f)
            .Skirt(frock, 0.40f, 0.270f, 0, 0xEDE2CC).Tabard(0xEDE2CC, frock, 0.40f, 0.94f, 0.075f).Belt(0xB08A5A, Brass).Bow(0xEDE2CC).Gorget(0xEDE2CC, 0.040f, 0.105f)
            .Add(Ball(V(0, 1.285f, 0.112f), V(0.022f, 0.026f, 0.016f)), new PartMaterial(new(0.45f, 0.85f, 1f)).Glow(), "Chest", 0).Wraps(0xEDE2CC, "Forearm", 0.40f, 0.92f);
    }

    /// <summary>A long woollen robe with a shawl over the shoulders.</summary>
    static Person WoollenSorcerer()
    {
        PartMaterial robe = 0x2F7468, shawl = 0xE9DCC0, trim = 0xD98A3A;
        return new Person(Sorcerer, []).Head(Skin, 0xB9B4AE, 0x4C3E86)
            .Shirt(robe, robe, hands: Skin).Trousers(0x34333F).Boots(0x5A3A2A, 0.30f)
            .Skirt(robe, 0.16f, 0.285f, 0.05f, trim).Belt(Leather, Brass).Pouches(0x8A5A3A, Brass).WideSleeves(robe, trim).Mantle(shawl, trim)
            .Add(Ball(V(0, 1.300f, 0.150f), V(0.026f, 0.030f, 0.018f)), new PartMaterial(new(1f, 0.72f, 0.35f)).Glow(), "Chest", 0);
    }
}
