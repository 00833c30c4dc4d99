namespace Builder.Models;

/// <summary>The playable classes.</summary>
public static class Heroes
{
    private static readonly Tone Skin = 0xF0C3A0;
    private static readonly Tone Leather = 0x4A3426;
    private static readonly Tone Gold = 0xD9AE54;

    public static IEnumerable<Recipe> All() =>
    [
        new("pc_sword", 0.0105f, 13000, () => Knight(new())),
        new("pc_magic", 0.0105f, 13000, () => Mage(new() { Shoulders = 0.94f, Limbs = 0.95f, HoldsUpright = true })),
    ];

    private static Figure Knight(PersonBuild build)
    {
        Tone red = 0xA23A32, steel = 0xB4BAC4;
        return new Person(build with { Shoulders = build.Shoulders * 1.04f }, PersonClips.With(FightClips.Blade()))
            .Head(Skin, 0x4A2B1C)
            .Shirt(red, Skin, hands: Leather)
            .Trousers(0x4B3A32)
            .Boots(0x5A4130)
            .Skirt(red * 0.86f, 0.60f, 0.235f, 0.045f, Gold)
            .Belt(Leather, Gold)
            .Breastplate(steel, Gold)
            .Pauldrons(steel, 1, Gold)
            .Bracers(steel)
            .KneeCaps(steel)
            .Cape(red * 1.1f)
            .Carry("weapon_sword", "Weapon_Bone_R")
            .Carry("weapon_shield", "Weapon_Bone_L")
            .Carry("hair_swept", Person.HeadBone)
            .Figure;
    }

    private static Figure Mage(PersonBuild build)
    {
        Tone robe = 0x3F458F, trim = 0xE0C27A;
        return new Person(build, PersonClips.With(FightClips.Staff()))
            .Head(Skin, 0xB9B4AE)
            .Shirt(robe, robe, hands: Skin)
            .Trousers(0x34333F)
            .Boots(0x4E3827, 0.2f)
            .Skirt(robe, 0.13f, 0.29f, 0.04f, trim)
            .Belt(Leather, Gold)
            .Cape(robe * 1.2f)
            .Carry("weapon_staff", "Weapon_Bone_R")
            .Carry("hair_swept", Person.HeadBone)
            .Figure;
    }
}
