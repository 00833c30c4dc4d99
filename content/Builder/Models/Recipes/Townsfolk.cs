using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Who lives and works in town.</summary>
public static class Townsfolk
{
    private static readonly Tone Fair = 0xF0C3A0, Tan = 0xD9A27C, Brown = 0xA87352;
    private static readonly Tone Leather = 0x5A3C28, Gold = 0xD9AE54, Linen = 0xEDE2CC;

    public static IEnumerable<Recipe> All() =>
    [
        new("npc_merchant", 0.0105f, 12000, Merchant),
        new("npc_blacksmith", 0.0105f, 12000, Blacksmith),
        new("npc_guard", 0.0105f, 13000, Guard),
        new("npc_captain", 0.0105f, 13000, Captain),
        new("npc_elder", 0.0105f, 12000, Elder),
        new("npc_librarian", 0.0105f, 12000, Librarian),
        new("npc_tombkeeper", 0.0105f, 13000, Tombkeeper),
        new("npc_innkeeper", 0.0105f, 12000, Innkeeper),
        new("npc_priestess", 0.0105f, 12000, Priestess),
        new("npc_villager", 0.0105f, 12000, Villager),
        new("npc_housewife", 0.0105f, 12000, Housewife),
        new("npc_herbalist", 0.0105f, 12000, Herbalist),
        new("npc_wayfinder", 0.0105f, 12000, Wayfinder),
        new("npc_child", 0.0105f, 12000, Child),
    ];

    private static Person New(PersonBuild build) => new(build, PersonClips.With([.. FightClips.Fists(), .. Gestures.All()]));

    private static Figure Merchant()
    {
        Tone coat = 0x2F7D74, hat = 0xB5473A;
        var person = New(new() { Belly = 1.34f, Hips = 1.12f, Limbs = 1.08f, Scale = 0.97f })
            .Head(Tan, 0x3A2418)
            .Shirt(Linen, Tan)
            .Trousers(0x6A4A38)
            .Boots(Leather, 0.24f)
            .Skirt(coat, 0.50f, 0.27f, 0.08f, Gold)
            .Belt(hat, Gold)
            .Vest(coat, 0.93f, 1.33f, 0.05f)
            .Add(Ball(V(0, 1.685f, -0.01f), V(0.172f, 0.075f, 0.172f)), hat, Person.HeadBone, 0.05f)
            .Add(Ball(V(0.07f, 1.755f, -0.02f), V(0.120f, 0.060f, 0.120f)), hat, Person.HeadBone, 0.06f)
            .Add(Ring(V(0, 1.648f, -0.005f), 0.146f, 0.022f), Gold, Person.HeadBone, 0)
            .Add(Ball(V(0.215f, 0.88f, 0.06f), V(0.050f, 0.068f, 0.052f)), Leather, "Pelvis", 0.02f);
        Hair.Beard(person.Figure.Sculpture, 0x3A2418, 0.03f);
        return person.Figure;
    }

    private static Figure Blacksmith()
    {
        var person = New(new() { Shoulders = 1.24f, Limbs = 1.26f, Belly = 1.16f, Hips = 1.08f, Scale = 1.04f })
            .Head(Brown, 0x2A1A14)
            .Shirt(0xB9AF9C, Brown, hasLongSleeves: false)
            .Trousers(0x4B4038)
            .Boots(0x3E2C20)
            .Apron(0x7A4C2C, 0.50f)
            .Belt(0x3A281C, 0x8A8E96)
            .Bracers(0x4A3022)
            .Carry("weapon_hammer", "Weapon_Bone_R");
        Hair.Beard(person.Figure.Sculpture, 0x2A1A14, 0.07f);
        return person.Figure;
    }

    private static Person Soldier(PersonBuild build, Tone coat) => new Person(build with { HoldsUpright = true }, PersonClips.With([.. FightClips.Staff(), .. Gestures.All()], "R"))
        .Head(Fair, 0x5A3A24)
        .Shirt(coat, Fair, hands: Leather)
        .Trousers(0x4A4650)
        .Boots(0x4A3527)
        .Skirt(coat, 0.60f, 0.228f, 0.04f, Gold)
        .Belt(Leather, Gold)
        .Breastplate(0x9DA5B2)
        .Pauldrons(0x9DA5B2, 0.92f)
        .Bracers(0x9DA5B2);

    /// <summary>An open helmet with a low brim.</summary>
    private static Person Helmet(Person person, Tone metal, Tone crest)
    {
        var shell = Ball(V(0, 1.590f, -0.008f), V(0.166f, 0.166f, 0.172f));
        return person
            .Add(shell.Cut(Ball(V(0, 1.535f, 0.17f), V(0.112f, 0.105f, 0.14f))).Cut(Box(V(0, 1.36f, 0), V(0.3f, 0.115f, 0.3f), 0)), metal, Person.HeadBone)
            .Add(Ring(V(0, 1.645f, -0.005f), 0.160f, 0.016f), metal * 0.8f, Person.HeadBone, 0)
            .Add(Tube(0.030f, 0.022f, V(0, 1.735f, 0.11f), V(0, 1.785f, 0.02f), V(0, 1.755f, -0.11f), V(0, 1.63f, -0.195f)), crest, Person.HeadBone, 0.01f);
    }

    private static Figure Guard() => Helmet(Soldier(new(), 0x3F5F94), 0x9DA5B2, 0x3F5F94).Carry("weapon_spear", "Weapon_Bone_R").Figure;

    private static Figure Captain()
    {
        Tone blue = 0x2E3F78;
        var person = new Person(new() { Shoulders = 1.10f, Limbs = 1.06f, Scale = 1.05f }, PersonClips.With([.. FightClips.Blade(), .. Gestures.All()]))
            .Head(Tan, 0x8A8580)
            .Shirt(blue, Tan, hands: Leather)
            .Trousers(0x3F3A44)
            .Boots(0x33261E)
            .Skirt(blue, 0.56f, 0.238f, 0.05f, Gold)
            .Belt(Leather, Gold)
            .Breastplate(0xB4BAC4, Gold)
            .Pauldrons(Gold, 1.02f, 0xB4BAC4)
            .Bracers(0xB4BAC4)
            .KneeCaps(0xB4BAC4)
            .Cape(0xB23A34, 0.24f)
            .Carry("weapon_sword", "Weapon_Bone_R");
        Hair.Swept(person.Figure.Sculpture, 0x8A8580);
        Hair.Beard(person.Figure.Sculpture, 0x8A8580, 0.02f);
        return person.Figure;
    }

    private static Figure Elder()
    {
        Tone robe = 0x6E5B86, white = 0xEFEBE2;
        var person = new Person(new() { Shoulders = 0.92f, Limbs = 0.94f, Scale = 0.93f, HoldsUpright = true }, PersonClips.With([.. FightClips.Staff(), .. Gestures.All()], "R"))
            .Head(Fair, white)
            .Shirt(robe, robe, hands: Fair)
            .Trousers(0x4A4152)
            .Boots(Leather, 0.18f)
            .Skirt(robe, 0.10f, 0.27f, 0, Gold)
            .Tabard(0xD8CBA8, robe, 0.16f, 1.34f, 0.065f)
            .Belt(0x8A6A3A, Gold)
            .Carry("weapon_cane", "Weapon_Bone_R");
        Hair.Beard(person.Figure.Sculpture, white, 0.26f);
        Hair.Wreath(person.Figure.Sculpture, white);
        return person.Figure;
    }

    /// <summary>He sees the world through two round glasses and has a book with him wherever he goes.</summary>
    private static Figure Librarian()
    {
        Tone robe = 0x7A3F3A, grey = 0xB9B4AC, page = 0xEDE2C8;
        var person = new Person(new() { Shoulders = 0.90f, Limbs = 0.90f, Scale = 0.95f, HoldsUpright = true }, PersonClips.With([.. FightClips.Staff(), .. Gestures.All()], "R"))
            .Head(Fair, grey)
            .Shirt(robe, robe, hands: Fair)
            .Trousers(0x4A3A38)
            .Boots(Leather, 0.18f)
            .Skirt(robe, 0.12f, 0.26f, 0.03f, Gold)
            .Vest(0x3E5A5E, 0.93f, 1.33f, 0.055f)
            .Belt(Leather, Gold)
            .Carry("weapon_cane", "Weapon_Bone_R");
        Hair.Sleek(person.Figure.Sculpture, grey);
        Hair.Beard(person.Figure.Sculpture, grey, 0.02f);
        var book = V(-0.215f, 0.845f, 0.05f);
        person.Add(Box(book, V(0.030f, 0.085f, 0.064f), 0.006f), 0x2F5A6E, "Pelvis", 0)
            .Add(Box(book + V(0, 0, 0.006f), V(0.021f, 0.078f, 0.064f), 0.004f), page, "Pelvis", 0)
            .Add(Cone(V(0, 1.562f, 0.163f) + V(-0.016f, 0, 0), V(0.016f, 1.562f, 0.163f), 0.0055f), Gold, Person.HeadBone, 0);
        Person.Both((s, _) =>
        {
            var glass = V(s * 0.053f, 1.557f, 0.158f);
            person.Add(Ring(glass, 0.037f, 0.0055f).Turn(glass, 90, 0, 0).Turn(glass, 0, s * 16, 0), Gold, Person.HeadBone, 0)
                .Add(Cone(V(s * 0.090f, 1.562f, 0.146f), V(s * 0.142f, 1.565f, 0.010f), 0.0055f), Gold, Person.HeadBone, 0);
        });
        return person.Figure;
    }

    /// <summary>A veteran who keeps watch over the dead: a hood, a bunch of keys, and a lamp at his belt.</summary>
    private static Figure Tombkeeper()
    {
        Tone coat = 0x46505E, hood = 0x5E6C7C, grey = 0x9A958E, iron = 0x8A929E;
        var person = new Person(new() { Shoulders = 1.08f, Limbs = 1.06f, Scale = 1.03f }, PersonClips.With([.. FightClips.Blade(), .. Gestures.All()]))
            .Head(Tan, grey)
            .Shirt(coat, Tan, hands: Leather)
            .Trousers(0x3A3A42)
            .Boots(0x33261E)
            .Skirt(coat, 0.40f, 0.25f, 0.06f, iron)
            .Belt(Leather, iron)
            .Breastplate(0x6E7684)
            .Bracers(Leather)
            .Cape(hood, 0.22f)
            .Carry("weapon_sword", "Weapon_Bone_R");
        Hair.Beard(person.Figure.Sculpture, grey, 0.09f);
        person.Add(Ball(V(0, 1.595f, -0.040f), V(0.190f, 0.190f, 0.190f)).Melt(Cone(V(0, 1.66f, -0.10f), V(0, 1.62f, -0.24f), 0.11f, 0.03f), 0.06f)
                .Cut(Ball(V(0, 1.535f, 0.17f), V(0.136f, 0.175f, 0.20f))).Cut(Box(V(0, 1.30f, 0), V(0.3f, 0.14f, 0.3f), 0)), hood, Person.HeadBone, 0.01f)
            .Add(Cone(V(0, 1.40f, -0.03f), V(0, 1.31f, -0.02f), 0.135f, 0.175f), hood, "Chest", 0.03f);
        var lamp = V(-0.235f, 0.80f, 0.06f);
        person.Add(Ball(lamp, V(0.032f, 0.042f, 0.032f)), new Tone(new(0.55f, 0.92f, 1f)).Glow(), "Pelvis", 0)
            .Add(Cone(lamp + V(0, 0.052f, 0), lamp + V(0, 0.072f, 0), 0.038f, 0.012f), iron, "Pelvis", 0)
            .Add(Cone(lamp + V(0, -0.050f, 0), lamp + V(0, -0.052f, 0), 0.034f), iron, "Pelvis", 0)
            .Add(Ring(V(0.205f, 0.885f, 0.07f), 0.036f, 0.009f).Turn(V(0.205f, 0.885f, 0.07f), 0, 0, 90), Gold, "Pelvis", 0);
        foreach (var z in (float[])[0.045f, 0.085f])
        {
            person.Add(Cone(V(0.210f, 0.850f, z), V(0.216f, 0.765f, z * 1.15f), 0.012f, 0.010f), Gold, "Pelvis", 0);
        }
        return person.Figure;
    }

    private static Figure Innkeeper()
    {
        Tone dress = 0xA8503F, apron = 0xF2EAD8;
        var person = New(new() { IsWoman = true, Shoulders = 0.92f, Limbs = 0.98f, Belly = 1.10f, Hips = 1.14f, Scale = 0.96f })
            .Head(Fair, 0x7A3E20)
            .Shirt(Linen, Fair, hasLongSleeves: false)
            .Trousers(dress)
            .Boots(Leather, 0.18f)
            .Vest(dress, 0.90f, 1.19f, 0)
            .Skirt(dress, 0.20f, 0.30f, 0)
            .Tabard(apron, dress, 0.34f, 0.95f, 0.13f)
            .Belt(apron * 0.9f, apron);
        Hair.Bun(person.Figure.Sculpture, 0x9A4E26);
        return person.Figure;
    }

    private static Figure Priestess()
    {
        Tone white = 0xEDEAF0, blue = 0x6FA3C8;
        var person = new Person(new() { IsWoman = true, Shoulders = 0.88f, Limbs = 0.90f, Hips = 1.02f, Scale = 0.96f, HoldsUpright = true }, PersonClips.With([.. FightClips.Staff(), .. Gestures.All()], "R"))
            .Head(Fair, 0xC79A4A, 0x2A4A7A)
            .Shirt(white, white, hands: Fair)
            .Trousers(0xCFCBD6)
            .Boots(0xC9B89A, 0.18f)
            .Skirt(white, 0.10f, 0.29f, 0.03f, Gold)
            .Tabard(blue, white, 0.16f, 1.30f, 0.06f)
            .Belt(Gold, blue)
            .Cape(blue, 0.34f)
            .Add(Ring(V(0, 1.655f, 0), 0.150f, 0.012f).Turn(V(0, 1.655f, 0), 8, 0, 0), Gold, Person.HeadBone, 0)
            .Carry("weapon_staff", "Weapon_Bone_R");
        Hair.Long(person.Figure.Sculpture, 0xE8C878);
        return person.Figure;
    }

    private static Figure Villager()
    {
        Tone straw = 0xE3C271, vest = 0x6C8A4A;
        var person = New(new() { Scale = 0.98f })
            .Head(Tan, 0x6A4424)
            .Shirt(Linen, Tan)
            .Trousers(0x5E6F8C)
            .Boots(Leather, 0.26f)
            .Belt(Leather, 0xA9895A)
            .Vest(vest, 0.99f, 1.33f, 0.04f)
            .Add(Ball(V(0, 1.655f, -0.01f), V(0.285f, 0.026f, 0.285f)), straw, Person.HeadBone, 0.03f)
            .Add(Ball(V(0, 1.70f, -0.01f), V(0.155f, 0.100f, 0.155f)), straw, Person.HeadBone, 0.03f)
            .Add(Ring(V(0, 1.685f, -0.01f), 0.150f, 0.018f), 0xB0483A, Person.HeadBone, 0);
        Hair.Swept(person.Figure.Sculpture, 0x8A5A30);
        return person.Figure;
    }

    private static Figure Housewife()
    {
        Tone dress = 0x4F7396, apron = 0xF0E6CE, kerchief = 0xC75A3E;
        var person = New(new() { IsWoman = true, Shoulders = 0.90f, Limbs = 0.96f, Belly = 1.06f, Hips = 1.12f, Scale = 0.95f })
            .Head(Fair, 0x6A4020)
            .Shirt(Linen, Fair, hasLongSleeves: false)
            .Trousers(dress)
            .Boots(Leather, 0.18f)
            .Vest(dress, 0.90f, 1.24f, 0)
            .Skirt(dress, 0.22f, 0.29f, 0, kerchief)
            .Tabard(apron, dress, 0.38f, 0.95f, 0.12f)
            .Belt(apron * 0.9f, apron);
        Hair.Braid(person.Figure.Sculpture, 0x8A5A30);
        return Kerchief(person, kerchief).Figure;
    }

    /// <summary>A cloth over the hair, open over the face and knotted behind.</summary>
    private static Person Kerchief(Person person, Tone cloth) => person
        .Add(Ball(V(0, 1.605f, -0.030f), V(0.186f, 0.168f, 0.184f)).Cut(Ball(V(0, 1.50f, 0.19f), V(0.145f, 0.175f, 0.16f))).Cut(Box(V(0, 1.38f, 0), V(0.3f, 0.12f, 0.3f), 0)), cloth, Person.HeadBone, 0.01f)
        .Add(Cone(V(0, 1.52f, -0.165f), V(0.03f, 1.42f, -0.20f), 0.036f, 0.014f), cloth, Person.HeadBone, 0.02f);

    private static Figure Herbalist()
    {
        Tone green = 0x5E8A4E, moss = 0x3E5C3A;
        var person = New(new() { IsWoman = true, Shoulders = 0.88f, Limbs = 0.92f, Hips = 1.04f, Scale = 0.96f })
            .Head(Fair, 0xA8742E, 0x3F7A46)
            .Shirt(Linen, Fair)
            .Trousers(moss)
            .Boots(Leather, 0.26f)
            .Vest(green, 0.90f, 1.30f, 0.03f)
            .Skirt(green, 0.26f, 0.27f, 0.06f, 0xD8C27A)
            .Belt(Leather, Gold)
            .Add(Ball(V(0.200f, 0.86f, 0.05f), V(0.060f, 0.070f, 0.056f)), 0xA9895A, "Pelvis", 0.02f);
        // What she has picked this morning looks out of her bag.
        foreach (var (x, tone) in new (float, Tone)[] { (0.17f, 0xC24A4A), (0.205f, 0x7FB05A), (0.235f, 0xE0B43C) })
            person.Add(Ball(V(x, 0.945f, 0.055f), V(0.022f, 0.024f, 0.022f)), tone, "Pelvis", 0);
        Hair.Braid(person.Figure.Sculpture, 0xE0BC6A);
        return person.Figure;
    }

    private static Figure Wayfinder()
    {
        Tone night = 0x2F5A6E, pale = 0xD9E4EA;
        var person = new Person(new() { IsWoman = true, Shoulders = 0.88f, Limbs = 0.90f, Hips = 1.02f, Scale = 0.98f, HoldsUpright = true }, PersonClips.With([.. FightClips.Staff(), .. Gestures.All()], "R"))
            .Head(Fair, 0xC8B070, 0x2F6A8A)
            .Shirt(night, night, hands: Fair)
            .Trousers(0x263E4C)
            .Boots(Leather, 0.30f)
            .Skirt(night, 0.16f, 0.28f, 0.07f, pale)
            .Tabard(pale, night, 0.20f, 1.30f, 0.045f)
            .Belt(Leather, pale)
            .Cape(0x4A3F78, 0.30f)
            .Carry("weapon_staff", "Weapon_Bone_R");
        Hair.Ponytail(person.Figure.Sculpture, 0xF0D894);
        return person.Figure;
    }

    private static Figure Child()
    {
        Tone dress = 0xE2B23F;
        var person = New(new() { IsWoman = true, Shoulders = 0.86f, Limbs = 1.06f, Belly = 1.04f, Scale = 0.68f })
            .Head(Fair, 0x7A4A26, 0x4A7AC0)
            .Shirt(Linen, Fair, hasLongSleeves: false)
            .Trousers(0xEDE2CC)
            .Boots(Leather, 0.20f)
            .Vest(dress, 0.90f, 1.24f, 0)
            .Skirt(dress, 0.42f, 0.27f, 0, 0xC75A3E)
            .Belt(0xC75A3E, 0xC75A3E);
        Hair.Fringe(person.Figure.Sculpture, 0x9A5E30);
        Person.Both((s, _) =>
        {
            person.Add(Cone(V(s * 0.150f, 1.585f, -0.03f), V(s * 0.245f, 1.44f, -0.02f), 0.046f, 0.018f), 0x9A5E30, Person.HeadBone, 0.02f);
            person.Add(Ball(V(s * 0.168f, 1.575f, -0.03f), V(0.026f, 0.036f, 0.036f)), 0xC75A3E, Person.HeadBone, 0);
        });
        return person.Figure;
    }
}
