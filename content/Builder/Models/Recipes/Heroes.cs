using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Player characters in their first armour, and knights for scenes and pictures. The assassins are in <see cref="Champions"/>.</summary>
public static class Heroes
{
    /// <summary>
    /// The cast comes first because an integer literal has no Skin or Metal method; plain colours
    /// such as Leather convert implicitly.
    /// </summary>
    internal static readonly PartMaterial Skin = ((PartMaterial)0xF0C3A0).Skin();
    static readonly PartMaterial Leather = 0x4A3426;
    static readonly PartMaterial Gold = ((PartMaterial)0xD9AE54).Metal();

    /// <summary>The faces of player characters. Their outlines differ only below the eyes, so that every hairstyle fits.</summary>
    internal static readonly Face
        Strong = new()
        {
            Jaw = 0.06f, Cheeks = -0.08f, Chin = 0.018f, Forward = 0.008f, Bridge = 0.9f, Stubble = 0.7f,
            Rest = new() { InnerBrow = -0.50f, OuterBrow = 0.25f, InnerLid = 0.16f, OuterLid = 0.04f, LowerLid = 0.10f, Corners = 0.9f, Smirk = 0.5f },
        },
        Keen = new()
        {
            Jaw = -0.06f, Cheeks = -0.11f, Chin = 0.020f, Forward = 0.006f, Bridge = 1.1f,
            Rest = new() { InnerBrow = -0.50f, OuterBrow = 0.25f, InnerLid = 0.26f, OuterLid = 0.14f, LowerLid = 0.12f, Corners = 0.1f, Smirk = 0.9f },
        },
        Bright = Face.Heart with { Rest = new() { InnerBrow = 0.05f, OuterBrow = 0.20f, InnerLid = 0.07f, OuterLid = 0.11f, LowerLid = 0.13f, Corners = 1.3f, Parted = 0.16f } },
        Calm = new()
        {
            Jaw = -0.10f, Cheeks = -0.03f, Chin = 0.014f, Bridge = 0.6f,
            Rest = new() { InnerBrow = 0.05f, OuterBrow = 0.20f, InnerLid = 0.10f, OuterLid = 0.16f, LowerLid = 0.05f, Corners = 0.8f },
        };

    /// <summary>
    /// Must stay below the faces. Static fields are initialised in textual order, so above them
    /// Face would get its default value instead of Strong.
    /// </summary>
    static readonly PersonBuild Man = new() { Face = Strong };
    /// <summary>
    /// Outfits multiply Shoulders, Limbs and Scale instead of setting them, so these ratios carry
    /// through. The warrior's factor 1.16, for example, turns 0.87 into about 1.01.
    /// </summary>
    static readonly PersonBuild Woman = new() { Face = Bright, IsWoman = true, Shoulders = 0.87f, Limbs = 0.90f, Belly = 0.92f, Hips = 1.04f, Scale = 0.96f };

    public static IEnumerable<Recipe> All() =>
    [
        .. Pair("pc_melee", Warrior, "hair_spiky", "hair_ponytail"),
        .. Pair("pc_sword", Knight, "hair_swept", "hair_bun"),
        .. Pair("pc_range", Archer, "hair_fringe", "hair_braid"),
        .. Pair("pc_magic", Mage, "hair_sleek", "hair_long"),
        new("pc_dummy", Step: 0.0120f, Triangles: 5000, Dummy),
        new("hat_helm", 0.010f, 700, () => Hat(0x8A909C, Cone(V(0.15f, 0.22f, 0), V(0.25f, 0.36f, 0), 0.036f, 0.010f), Cone(V(-0.15f, 0.22f, 0), V(-0.25f, 0.36f, 0), 0.036f, 0.010f))),
        new("hat_hood", 0.010f, 700, () => Hat(0x565A66, Cone(V(0, -0.05f, -0.02f), V(0, -0.12f, -0.01f), 0.115f, 0.140f))),
        new("hat_cap", 0.010f, 700, () => Hat(0x66785E, Cone(V(0, 0.27f, 0.06f), V(0, 0.25f, 0.25f), 0.070f, 0.012f), Cone(V(0.13f, 0.27f, 0), V(0.19f, 0.45f, -0.15f), 0.026f, 0.010f))),
        new("hat_wizard", 0.010f, 700, () => Hat(0x62658C, Ball(V(0, 0.25f, -0.02f), V(0.29f, 0.022f, 0.29f)), Cone(V(0, 0.29f, -0.02f), V(0, 0.58f, -0.09f), 0.125f, 0.012f))),
    ];

    /// <summary>
    /// Turns one outfit method into two recipes, the second with the suffix _f. The body is chosen
    /// here, so an outfit must derive everything from its argument; one that read Man directly
    /// would give both recipes the same body. Hair is carried on the head bone by name: pc_melee
    /// gets hair_spiky, pc_melee_f gets hair_ponytail.
    /// </summary>
    static IEnumerable<Recipe> Pair(string name, Func<PersonBuild, Person> dress, string hisHair, string herHair) =>
    [
        new(name, Step: 0.012f, Triangles: 13000, () => dress(Man).Carry(hisHair, Person.HeadBone).Figure),
        new(name + "_f", 0.012f, 13000, () => dress(Woman).Carry(herHair, Person.HeadBone).Figure),
    ];

    static Person Warrior(PersonBuild build)
    {
        PartMaterial cloth = ((PartMaterial)0x7A4F33).Dyed(), iron = ((PartMaterial)0x7C828E).Metal(), fur = 0xCBB699;
        // The with expression makes a changed copy, so the shared Man and Woman stay as they are
        // for the next outfit. The factors make this the broadest of the four classes.
        return new Person(build with { Shoulders = build.Shoulders * 1.16f, Limbs = build.Limbs * 1.14f, Scale = build.Scale * 1.04f }, HeroClips.Warrior())
            .Head(Skin, brows: 0x2E2220)
            .Shirt(cloth, Skin, hasLongSleeves: false, hands: Leather)
            .Trousers(0x40332C)
            .Boots(0x4E3828)
            .Skirt(cloth * 0.85f, hem: 0.60f, flare: 0.240f, slit: 0.05f, iron)
            .Belt(Leather, Gold)
            .Breastplate(iron, Gold)
            .Strap(Leather)
            .Pouches(Leather, Gold)
            .Pauldrons(iron, size: 1.12f, Gold)
            .Bracers(iron)
            .KneeCaps(iron)
            .Cape(0xB0382C, hem: 0.56f, wide: 0.30f, border: Gold)
            .Fur(fur)
            .Carry("weapon_greatsword", "Weapon_Bone_R");
    }

    static Person Knight(PersonBuild build)
    {
        PartMaterial red = 0xA23A32, steel = ((PartMaterial)0xB4BAC4).Metal();
        // Only the shoulders change here; limbs and scale come straight from the build. Sword and
        // shield go to different hand bones, so that they do not overlap.
        return new Person(build with { Shoulders = build.Shoulders * 1.04f }, PersonClips.With(FightClips.Blade()))
            .Head(Skin, brows: 0x4A2B1C)
            .Shirt(red, Skin, hands: Leather)
            .Trousers(0x4B3A32)
            .Boots(0x5A4130)
            .Skirt(red * 0.86f, hem: 0.60f, flare: 0.235f, slit: 0.045f, Gold)
            .Belt(Leather, Gold)
            .Breastplate(steel, Gold)
            .Pauldrons(steel, size: 1, Gold)
            .Bracers(steel)
            .KneeCaps(steel)
            .Cape(red * 1.1f, border: Gold)
            .Carry("weapon_sword", "Weapon_Bone_R")
            .Carry("weapon_shield", "Weapon_Bone_L");
    }

    static Person Archer(PersonBuild build)
    {
        PartMaterial green = ((PartMaterial)0x3F6B3E).Dyed(), hide = 0x94683C;
        // Carries the bow on the left bone, where the other classes hold a shield or nothing; the
        // quiver is part of the outfit and not a carried model.
        return new Person(build with { Shoulders = build.Shoulders * 0.96f, Limbs = build.Limbs * 0.96f, HoldsUpright = true }, HeroClips.Archer())
            .Head(Skin, brows: 0xA87B36, iris: 0x2F6B4C)
            .Shirt(green, Skin)
            .Trousers(0x54402F)
            .Boots(0x5E442E, high: 0.42f)
            .Skirt(green * 0.88f, hem: 0.66f, flare: 0.218f, slit: 0.05f, 0xC9B26A)
            .Belt(Leather, Gold)
            .Pouches(hide, Gold)
            .Breastplate(hide)
            .Strap(Leather)
            .Pauldrons(hide, size: 0.82f)
            .Bracers(hide)
            .Cape(green * 1.15f, hem: 0.46f, wide: 0.30f, border: 0xC9B26A)
            .Quiver(hide, Gold, feathers: 0xD4584A)
            .Carry("weapon_bow", "Weapon_Bone_L");
    }

    static Person Mage(PersonBuild build)
    {
        PartMaterial robe = ((PartMaterial)0x3F458F).Dyed(), trim = 0xE0C27A;
        // Replaces the face of the shared builds: the man gets Keen instead of Strong, the woman
        // Calm instead of Bright. The robe's hem at 0.13 hangs far below the 0.60 to 0.66 of the
        // other skirts, so the boots are low as well.
        return new Person(build with { Shoulders = build.Shoulders * 0.94f, Limbs = build.Limbs * 0.95f, HoldsUpright = true, Face = build.IsWoman ? Calm : Keen },
            HeroClips.Sorcerer())
            .Head(Skin, brows: 0xB9B4AE, iris: 0x4C3E86)
            .Shirt(robe, robe, hands: Skin)
            .Trousers(0x34333F)
            .Boots(0x4E3827, high: 0.2f)
            .Skirt(robe, hem: 0.13f, flare: 0.29f, slit: 0.04f, trim)
            .Pouches(0x7A4F33, Gold)
            .Belt(Leather, Gold)
            .WideSleeves(robe, trim)
            .Cape(robe * 1.25f, border: trim)
            .Add(Ball(V(0, 1.30f, 0.118f), V(0.030f, 0.034f, 0.020f)), new PartMaterial(new(0.45f, 0.85f, 1f)).Glow(), "Chest", melt: 0)
            .Carry("weapon_staff", "Weapon_Bone_R");
    }

    /// <summary>A hat for the placeholder that is shown while another player's model loads.</summary>
    /// <param name="marks">shapes that identify the class, positioned relative to the head bone</param>
    static Figure Hat(PartMaterial material, params Shape[] marks) => Figure.Of(to =>
    {
        // The shell comes first and the marks follow, all in one material. The shell is a ball
        // with a second ball cut out in front: the cut starts at z = 0.15 - 0.17 = -0.02, while
        // the shell reaches 0.156, which leaves an opening for the face. Coordinates are relative
        // to the head bone, unlike those of a Person, where the head is near y = 1.6.
        foreach (var shape in marks.Prepend(Ball(V(0, 0.155f, -0.020f), V(0.172f, 0.182f, 0.176f)).Cut(Ball(V(0, 0.10f, 0.15f), V(0.125f, 0.140f, 0.17f)))))
        {
            to.Add(shape, material);
        }
    });

    static Figure Dummy()
    {
        PartMaterial cloth = 0x8C8F99, hood = 0x6C6F7C;
        // Wears neither hair nor weapon, and uses the man's build unchanged. The cone around the
        // neck is a hood that lies on the shoulders; its melt of 0.05 blends it into the shirt,
        // whereas the mage's gem uses 0 to keep its edge.
        return new Person(Man, HeroClips.StandIn())
            .Head(Skin, brows: 0x4A3A32)
            .Shirt(cloth, cloth, hands: Leather)
            .Trousers(0x777A84)
            .Boots(Leather)
            .Skirt(cloth * 0.9f, hem: 0.62f, flare: 0.225f, slit: 0.05f)
            .Belt(Leather, 0xB0B3BA)
            .Add(Cone(V(0, 1.38f, -0.02f), V(0, 1.31f, -0.01f), 0.125f, 0.150f), hood, "Chest", melt: 0.05f)
            .Figure;
    }
}
