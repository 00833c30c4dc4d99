/*
 * Builds the figures of the townspeople, each in its own method that runs when its recipe's
 * delegate is called. A method chooses a body build and an idle pose, starts a Person through New
 * or WithStaff, and dresses it in a chain of calls. Hair, headgear and small belongings then go
 * into the same person, either through Add or directly into person.Figure.SdfModel, and the
 * finished Figure is returned. Because these calls change the person itself, several methods
 * ignore what Add returns. Positions are those of the unscaled body, with y up and the face
 * towards z.
 */
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>NPCs such as guards, elders and villagers. Those who trade are in <see cref="Traders"/>.</summary>
public static class Townsfolk
{
    /// <summary>
    /// Skin colours, used for the head and for bare hands. Gloved figures pass Leather for the
    /// hands instead.
    /// </summary>
    static readonly PartMaterial Fair = 0xF0C3A0, Tan = 0xD9A27C, Brown = 0xA87352;
    /// <summary>
    /// The cast comes first because a plain number has no Metal method; the other colours convert
    /// to PartMaterial implicitly.
    /// </summary>
    static readonly PartMaterial Leather = 0x5A3C28, Gold = ((PartMaterial)0xD9AE54).Metal(), Linen = 0xEDE2CC;
    static readonly PartMaterial Steel = ((PartMaterial)0x9DA5B2).Metal(), Silver = ((PartMaterial)0xB4BAC4).Metal();

    /// <summary>
    /// The last argument is the method itself, not its result, so listing the recipes models
    /// nobody. Recipes.Find needs these names letter for letter.
    /// </summary>
    public static IEnumerable<Recipe> All() =>
    [
        new("npc_guard", Step: 0.012f, Triangles: 13000, Guard),
        new("npc_guardswoman", 0.012f, 13000, Guardswoman),
        new("npc_captain", 0.012f, 13000, Captain),
        new("npc_elder", 0.012f, 12000, Elder),
        new("npc_librarian", 0.012f, 12000, Librarian),
        new("npc_tombkeeper", 0.012f, 13000, Tombkeeper),
        new("npc_priestess", 0.012f, 12000, Priestess),
        new("npc_confessor", 0.012f, 12000, Confessor),
        new("npc_trialmaster", 0.012f, 13000, Trialmaster),
        new("npc_villager", 0.012f, 12000, Villager),
        new("npc_wayfinder", 0.012f, 12000, Wayfinder),
        new("npc_child", 0.012f, 12000, Child),
    ];

    /// <param name="arms">pose of the arms in the idle stance</param>
    static Person New(PersonBuild build, string arms, IEnumerable<Clip>? fighting = null) =>
        new(build, PersonClips.OfNpc(arms, fighting));

    /// <summary>
    /// For figures that hold a spear, cane or staff. The with expression sets HoldsUpright on a
    /// copy, so the caller's build stays as it was. Callers give a pose for the left arm only,
    /// since the right hand holds the weapon.
    /// </summary>
    static Person WithStaff(PersonBuild build, string left) => new(build with { HoldsUpright = true },
        PersonClips.OfNpcWithStaff(left));

    /// <summary>
    /// The uniform that Guard and Guardswoman share. It leaves out hair, headgear and weapon, which
    /// the callers add, so a change here alters both figures. The coat colour is used for shirt and
    /// skirt alike, and the skin is always Fair.
    /// </summary>
    static Person Soldier(PersonBuild build, PartMaterial coat, PartMaterial brows) => WithStaff(build, IdlePoses.LeftFistOnHip)
        .Head(Fair, brows)
        .Shirt(coat, Fair, hands: Leather)
        .Trousers(0x4A4650)
        .Boots(0x4A3527)
        .Skirt(coat, hem: 0.60f, flare: 0.228f, slit: 0.04f, Gold)
        .Belt(Leather, Gold)
        .Breastplate(Steel)
        .Pauldrons(Steel, size: 0.92f)
        .Bracers(Steel);

    /// <summary>Adds an open helmet with a crest.</summary>
    static Person Helmet(Person person, PartMaterial metal, PartMaterial crest)
    {
        // A full ball around the head, reaching from y = 1.590 - 0.166 = 1.424 to 1.756. It is not
        // hollowed, so the face shows only where the next step cuts it away.
        var shell = Ball(V(0, 1.590f, -0.008f), V(0.166f, 0.166f, 0.172f));
        // The first cut opens the front for the face, from y = 1.43 to 1.64. The second removes
        // everything below 1.36 + 0.115 = 1.475, which keeps the helmet off the neck. At the
        // height of the ring, 1.645, the shell is about 0.157 wide from its middle, so a ring of
        // radius 0.160 lies on its surface. Move the ring and its radius must change too. All the
        // parts hang on the head bone and turn with the head.
        return person
            .Add(shell.Cut(Ball(V(0, 1.535f, 0.17f), V(0.112f, 0.105f, 0.14f))).Cut(SharpBox(V(0, 1.36f, 0), V(0.3f, 0.115f, 0.3f))), metal, Person.HeadBone)
            .Add(Ring(V(0, 1.645f, -0.005f), 0.160f, 0.016f), metal * 0.8f, Person.HeadBone, melt: 0)
            .Add(Tube(0.030f, 0.022f, V(0, 1.735f, 0.11f), V(0, 1.785f, 0.02f), V(0, 1.755f, -0.11f), V(0, 1.63f, -0.195f)), crest, Person.HeadBone, melt: 0.01f);
    }

    /// <summary>
    /// The crest repeats the coat colour, so both numbers belong together. No hair is added under
    /// the helmet.
    /// </summary>
    static Figure Guard() => Helmet(Soldier(new() { Face = Face.Square with { Stubble = 0.6f }, Frown = 0.15f, Smile = 0 }, 0x3F5F94, 0x5A3A24), Steel, crest: 0x3F5F94).Carry("weapon_spear", "Weapon_Bone_R").Figure;

    static Figure Guardswoman()
    {
        // Uses the same coat colour as Guard, so that the two look like one troop. The build is
        // slimmer and slightly smaller.
        var person = Soldier(new() { Face = Face.Heart, IsWoman = true, Shoulders = 0.94f, Limbs = 0.95f, Hips = 1.02f, Scale = 0.98f }, 0x3F5F94, 0x7A3A1E);
        // Hair goes straight into the model, not through the Person chain, so it needs the person
        // to exist first.
        Hair.Braid(person.Figure.SdfModel, 0xA8502A);
        // A band of iron instead of a helmet, to show her hair.
        var brow = V(0, 1.656f, -0.004f);
        // The band turns around its own centre, so it tilts without moving. The gem's centre is
        // 0.172 in front of that centre and its front is at 0.186, while the band ends at 0.158 +
        // 0.020 = 0.178; the gem therefore stands out by 0.008.
        return person.Add(Ring(brow, 0.158f, 0.020f).Turn(brow, 8, 0, 0), 0xC2CAD6, Person.HeadBone, melt: 0)
            .Add(Ball(brow + V(0, 0.018f, 0.172f), V(0.026f, 0.034f, 0.014f)), 0x3F6FC0, Person.HeadBone, melt: 0)
            .Carry("weapon_spear", "Weapon_Bone_R").Figure;
    }

    static Figure Captain()
    {
        PartMaterial blue = 0x2E3F78;
        // The pose is one string of joints with their angles, separated by commas, so the right
        // arm's part must end with a comma before the preset for the left arm is joined on. He
        // carries a sword, so he starts from New with the clips for a blade instead of from
        // WithStaff.
        var person = New(new()
        {
            Face = Face.Square with { Age = 0.7f }, Shoulders = 1.10f, Limbs = 1.06f, Scale = 1.05f, Frown = 0.4f, Smile = 0,
        }, "ArmR 2 0 24, ForearmR 20, HandR -44, " + IdlePoses.LeftFistOnHip, FightClips.Blade())
            .Head(Tan, brows: 0x8A8580)
            .Shirt(blue, Tan, hands: Leather)
            .Trousers(0x3F3A44)
            .Boots(0x33261E)
            .Skirt(blue, hem: 0.56f, flare: 0.238f, slit: 0.05f, Gold)
            .Belt(Leather, Gold)
            .Breastplate(Silver, Gold)
            .Pauldrons(Gold, size: 1.02f, Silver)
            .Bracers(Silver)
            .KneeCaps(Silver)
            .Cape(0xB23A34, hem: 0.24f)
            .Carry("weapon_sword", "Weapon_Bone_R");
        // Hair, beard and brows share one grey, written out three times. Change them together.
        Hair.Swept(person.Figure.SdfModel, 0x8A8580);
        Hair.Beard(person.Figure.SdfModel, 0x8A8580, length: 0.02f);
        return person.Figure;
    }

    static Figure Elder()
    {
        PartMaterial robe = 0x6E5B86, white = 0xEFEBE2;
        // The robe's hem at 0.10 is below the boot tops at 0.18 and has no slit, so the robe
        // covers the upper edge of the boots. The left forearm is strongly bent, by 112 degrees.
        var person = WithStaff(new() { Face = Face.Long with { Age = 1 }, Shoulders = 0.92f, Limbs = 0.94f, Scale = 0.93f, Frown = -0.5f, Nose = 1.4f }, "ArmL 48 -40 0, ForearmL 112")
            .Head(Fair, white)
            .Shirt(robe, robe, hands: Fair)
            .Trousers(0x4A4152)
            .Boots(Leather, high: 0.18f)
            .Skirt(robe, hem: 0.10f, flare: 0.27f, slit: 0, Gold)
            .Tabard(0xD8CBA8, robe, low: 0.16f, high: 1.34f, half: 0.065f)
            .Belt(0x8A6A3A, Gold)
            .Carry("weapon_cane", "Weapon_Bone_R");
        // The beard is long, 0.26 against 0.02 for the captain, and hangs over the chest in front
        // of the robe.
        Hair.Beard(person.Figure.SdfModel, white, length: 0.26f);
        Hair.Wreath(person.Figure.SdfModel, white);
        return person.Figure;
    }

    /// <summary>An old man with round glasses and a book at his belt.</summary>
    static Figure Librarian()
    {
        PartMaterial robe = 0x7A3F3A, grey = 0xB9B4AC, page = 0xEDE2C8;
        // Starts from a preset face and changes a copy of it, so other figures with Face.Ordinary
        // are unaffected.
        var person = WithStaff(new() { Face = Face.Ordinary with { Crown = 0.12f, Bridge = 0.8f, Age = 0.9f }, Shoulders = 0.90f, Limbs = 0.90f, Scale = 0.95f, Nose = 1.3f }, "ArmL 10 0 6, ForearmL 70")
            .Head(Fair, grey)
            .Shirt(robe, robe, hands: Fair)
            .Trousers(0x4A3A38)
            .Boots(Leather, high: 0.18f)
            .Skirt(robe, hem: 0.12f, flare: 0.26f, slit: 0.03f, Gold)
            .Vest(0x3E5A5E, low: 0.93f, high: 1.33f, open: 0.055f)
            .Belt(Leather, Gold)
            .Carry("weapon_cane", "Weapon_Bone_R");
        Hair.Sleek(person.Figure.SdfModel, grey);
        Hair.Beard(person.Figure.SdfModel, grey, length: 0.02f);
        // The book, then the glasses.
        var book = V(-0.215f, 0.845f, 0.05f);
        // The pages are thinner and lower than the cover but just as deep, and sit 0.006 further
        // forward. They end at z = 0.120 and the cover at 0.114, so paper shows at the front edge
        // only. The book hangs on the pelvis and follows the hips.
        person.Add(Box(book, V(0.030f, 0.085f, 0.064f), round: 0.006f), 0x2F5A6E, "Pelvis", melt: 0)
            .Add(Box(book + V(0, 0, 0.006f), V(0.021f, 0.078f, 0.064f), round: 0.004f), page, "Pelvis", melt: 0)
            .Add(Cone(V(0, 1.562f, 0.163f) + V(-0.016f, 0, 0), V(0.016f, 1.562f, 0.163f), 0.0055f), Gold, Person.HeadBone, melt: 0);
        BothSides((s, _) =>
        {
            // The rim's radius is 0.037, so each glass reaches from x = 0.053 - 0.037 = 0.016 to
            // 0.090. The bridge above ends at 0.016 and the side arm below starts at 0.090; a new
            // size or position must change those numbers too.
            var glass = V(s * 0.053f, 1.557f, 0.158f);
            // A ring lies flat at first. The turn by 90 degrees stands it up to face forwards, and
            // the second angles it to follow the curve of the face. In the other order the second
            // turn would only spin a flat ring around its own axis and have no effect.
            person.Add(Ring(glass, 0.037f, 0.0055f).Turn(glass, 90, 0, 0).Turn(glass, 0, s * 16, 0), Gold, Person.HeadBone, melt: 0)
                .Add(Cone(V(s * 0.090f, 1.562f, 0.146f), V(s * 0.142f, 1.565f, 0.010f), 0.0055f), Gold, Person.HeadBone, melt: 0);
        });
        return person.Figure;
    }

    /// <summary>A veteran with a hood, keys, and a lamp at his belt.</summary>
    static Figure Tombkeeper()
    {
        PartMaterial coat = 0x46505E, hood = 0x5E6C7C, grey = 0x9A958E, iron = ((PartMaterial)0x8A929E).Metal();
        // Right arm, sword and fighting clips match the captain's; only the left arm hangs
        // differently.
        var person = New(new() { Face = Face.Gaunt with { Age = 0.9f }, Shoulders = 1.08f, Limbs = 1.06f, Scale = 1.03f, Frown = 0.3f, Smile = -0.5f }, "ArmR 2 0 24, ForearmR 20, HandR -44, ArmL 6 0 12, ForearmL 40", FightClips.Blade())
            .Head(Tan, grey)
            .Shirt(coat, Tan, hands: Leather)
            .Trousers(0x3A3A42)
            .Boots(0x33261E)
            .Skirt(coat, hem: 0.40f, flare: 0.25f, slit: 0.06f, iron)
            .Belt(Leather, iron)
            .Breastplate(((PartMaterial)0x6E7684).Metal())
            .Bracers(Leather)
            .Cape(hood, hem: 0.22f)
            .Carry("weapon_sword", "Weapon_Bone_R");
        // The beard is a part of its own, so the opening cut into the hood below does not shorten
        // it.
        Hair.Beard(person.Figure.SdfModel, grey, length: 0.09f);
        // The opening of the hood for the face.
        var face = Ball(V(0, 1.535f, 0.17f), V(0.130f, 0.170f, 0.20f));
        // The hood, whose tip hangs down at the back.
        var cowl = Ball(V(0, 1.595f, -0.030f), V(0.180f, 0.182f, 0.186f)).Melt(Tube(0.120f, 0.020f, V(0, 1.68f, -0.06f), V(0, 1.70f, -0.20f), V(0, 1.60f, -0.31f)), 0.06f)
            .Ripple(0.008f, point => 0.007f * MathF.Sin((point.Y + point.Z * 0.6f) * 52) * Math.Clamp(-point.Z * 8, 0, 1))
            .Cut(face).Cut(SharpBox(V(0, 1.30f, 0), V(0.3f, 0.14f, 0.3f)));
        // A pale rim around the face.
        person.Figure.SdfModel.Paint(face.Grow(0.018f).And(cowl.Grow(0.01f)), hood * 1.35f, onlyOn: hood);
        // The rim was painted before this call, yet still reaches the hood, and its onlyOn keeps
        // it off the skin and beard. The hood is cut off below y = 1.30 + 0.14 = 1.44 and turns
        // with the head, while the collar hangs on the chest and stays still.
        person.Add(cowl, hood, Person.HeadBone, melt: 0.01f)
            .Add(Cone(V(0, 1.40f, -0.03f), V(0, 1.31f, -0.02f), 0.135f, 0.175f), hood, "Chest", melt: 0.03f);
        // The lamp on one side, and a ring with keys on the other.
        var lamp = V(-0.235f, 0.80f, 0.06f);
        // The ball glows, with a metal lid above and a base below, all placed from the same point
        // so that the lamp moves as one. The key ring is turned by 90 degrees to stand upright,
        // with its lowest point at y = 0.885 - 0.036 = 0.849.
        person.Add(Ball(lamp, V(0.032f, 0.042f, 0.032f)), new PartMaterial(new(0.55f, 0.92f, 1f)).Glow(), "Pelvis", melt: 0)
            .Add(Cone(lamp + V(0, 0.052f, 0), lamp + V(0, 0.072f, 0), 0.038f, 0.012f), iron, "Pelvis", melt: 0)
            .Add(Cone(lamp + V(0, -0.050f, 0), lamp + V(0, -0.052f, 0), 0.034f), iron, "Pelvis", melt: 0)
            .Add(Ring(V(0.205f, 0.885f, 0.07f), 0.036f, 0.009f).Turn(V(0.205f, 0.885f, 0.07f), 0, 0, 90), Gold, "Pelvis", melt: 0);
        foreach (var z in (float[])[0.045f, 0.085f])
        {
            // The keys start at the bottom of the ring, at y = 0.850. Multiplying z by 1.15 fans
            // them out: they are 0.040 apart at the top and 0.046 at the tips.
            person.Add(Cone(V(0.210f, 0.850f, z), V(0.216f, 0.765f, z * 1.15f), 0.012f, 0.010f), Gold, "Pelvis", melt: 0);
        }
        return person.Figure;
    }

    static Figure Priestess()
    {
        PartMaterial white = 0xEDEAF0, blue = 0x6FA3C8;
        // The circlet is added within the chain and the long hair only afterwards; both end up in
        // the same model.
        var person = WithStaff(new() { Face = Face.Heart, IsWoman = true, Shoulders = 0.88f, Limbs = 0.90f, Hips = 1.02f, Scale = 0.96f }, "ArmL 30 10 14, ForearmL 70, HandL 0 0 40")
            .Head(Fair, brows: 0xC79A4A, iris: 0x2A4A7A)
            .Shirt(white, white, hands: Fair)
            .Trousers(0xCFCBD6)
            .Boots(0xC9B89A, high: 0.18f)
            .Skirt(white, hem: 0.10f, flare: 0.29f, slit: 0.03f, Gold)
            .Tabard(blue, white, low: 0.16f, high: 1.30f, half: 0.06f)
            .Belt(Gold, blue)
            .Cape(blue, hem: 0.34f)
            .Add(Ring(V(0, 1.655f, 0), 0.150f, 0.012f).Turn(V(0, 1.655f, 0), 8, 0, 0), Gold, Person.HeadBone, melt: 0)
            .Carry("weapon_staff", "Weapon_Bone_R");
        Hair.Long(person.Figure.SdfModel, 0xE8C878);
        return person.Figure;
    }

    /// <summary>A woman in dark robes with a veil.</summary>
    static Figure Confessor()
    {
        PartMaterial robe = 0x5C5674, veil = 0x8A84AC, pale = 0xDCD8E6;
        // No hair is added, because the veil covers the head.
        var person = WithStaff(new() { Face = Face.Slender, IsWoman = true, Shoulders = 0.90f, Limbs = 0.92f, Hips = 1.04f, Scale = 0.97f, Frown = -0.5f, Smile = 0.3f }, "ArmL 34 -48 0, ForearmL 100")
            .Head(Brown, brows: 0x2E2424)
            .Shirt(robe, robe, hands: Brown)
            .Trousers(0x3A3648)
            .Boots(Leather, high: 0.18f)
            .Skirt(robe, hem: 0.10f, flare: 0.28f, slit: 0, pale)
            .Tabard(pale, robe, low: 0.16f, high: 1.30f, half: 0.05f)
            .Belt(pale, Gold)
            .Mantle(veil, pale)
            .Carry("weapon_staff", "Weapon_Bone_R");
        // The opening of the veil for the face.
        var face = Ball(V(0, 1.530f, 0.17f), V(0.122f, 0.150f, 0.18f));
        // The veil falls in folds from the top of the head.
        var cloth = Ball(V(0, 1.595f, -0.028f), V(0.176f, 0.176f, 0.180f)).Melt(Cone(V(0, 1.56f, -0.12f), V(0, 1.30f, -0.16f), 0.11f, 0.14f), 0.06f)
            .Ripple(reach: 0.010f, point => 0.009f * MathF.Sin(MathF.Atan2(point.X, -point.Z) * 12) * Math.Clamp((1.68f - point.Y) * 5, 0, 1))
            .Cut(face).Cut(SharpBox(V(0, 1.30f, 0.12f), V(0.3f, 0.12f, 0.16f)));
        // The veil's pale border. Paint also applies to parts that are added later.
        person.Figure.SdfModel.Paint(face.Grow(0.020f).And(cloth.Grow(0.01f)), pale, onlyOn: veil);
        // The veil's lower cut reaches back only to z = 0.12 - 0.16 = -0.04. The front is
        // therefore open below the chin, while the back falls to the shoulders. A melt of 0 keeps
        // the edge sharp against face and robe.
        return person.Add(cloth, veil, Person.HeadBone, melt: 0)
            // A jewel on the forehead.
            .Add(Ball(V(0, 1.700f, 0.142f), V(0.020f, 0.028f, 0.014f)), Gold, Person.HeadBone, melt: 0).Figure;
    }

    /// <summary>A broad old fighter with an eye patch.</summary>
    static Figure Trialmaster()
    {
        PartMaterial hide = 0x6E4A32, iron = ((PartMaterial)0x7A808A).Metal(), white = 0xE6E2DA, fur = 0x54483E;
        // Shoulders and limbs are wider here than in the other builds, so check the fit of clothes
        // on him when their shapes change.
        var person = WithStaff(new()
        {
            Face = Face.Square with { Age = 1 }, Shoulders = 1.26f, Limbs = 1.20f, Belly = 1.08f,
            Scale = 1.06f, Frown = 0.7f, Smile = -0.6f, Nose = 1.4f,
        }, IdlePoses.LeftFistOnHip)
            .Head(Tan, white)
            .Shirt(Tan, Tan)
            .Trousers(0x4A3C34)
            .Boots(hide)
            .Skirt(hide, hem: 0.56f, flare: 0.24f, slit: 0.05f, iron)
            .Belt(Leather, iron)
            .Vest(hide, low: 0.93f, high: 1.30f, open: 0.07f)
            .Bracers(iron)
            .Fur(fur)
            .Cape(0x8C3A2C, hem: 0.24f)
            .Carry("weapon_cane", "Weapon_Bone_R");
        Hair.Sleek(person.Figure.SdfModel, white);
        Hair.Beard(person.Figure.SdfModel, white, length: 0.06f);
        // The eye patch and its band.
        var eye = V(-0.053f, 1.557f, 0.128f);
        // Without onlyOn, the paint colours whatever lies within 0.055 of the eye. The patch
        // itself is at most 0.038 in radius, so a dark edge remains around it on the face.
        person.Figure.SdfModel.Paint(Ball(eye, 0.055f), 0x2A2224);
        // The tilt of 22 degrees makes the band run slantwise: at a radius of 0.150 one side is
        // about 0.056 higher than the middle, and the other as much lower.
        return person.Add(Ball(eye, V(0.036f, 0.038f, 0.030f)), 0x2A2224, Person.HeadBone, melt: 0)
            .Add(Ring(V(0, 1.595f, -0.004f), 0.150f, 0.008f).Turn(V(0, 1.595f, 0), 12, 0, 22), 0x2A2224, Person.HeadBone, melt: 0).Figure;
    }

    static Figure Villager()
    {
        PartMaterial straw = 0xE3C271, vest = 0x6C8A4A;
        // He carries nothing, so no fighting clips are passed. Brim and crown of the hat melt into
        // each other, but the red band does not; it stands about 0.015 out from the crown.
        var person = New(new() { Face = Face.Broad with { Stubble = 0.9f }, Scale = 0.98f, Smile = 1.4f, Nose = 1.2f }, "ArmR 6 0 -4, ForearmR 30, " + IdlePoses.LeftFistOnHip)
            .Head(Tan, brows: 0x6A4424)
            .Shirt(Linen, Tan)
            .Trousers(0x5E6F8C)
            .Boots(Leather, high: 0.26f)
            .Belt(Leather, 0xA9895A)
            .Vest(vest, low: 0.99f, high: 1.33f, open: 0.04f)
            // A straw hat with a red band.
            .Add(Ball(V(0, 1.655f, -0.01f), V(0.285f, 0.026f, 0.285f)), straw, Person.HeadBone, melt: 0.03f)
            .Add(Ball(V(0, 1.70f, -0.01f), V(0.155f, 0.100f, 0.155f)), straw, Person.HeadBone, melt: 0.03f)
            .Add(Ring(V(0, 1.685f, -0.01f), 0.150f, 0.018f), 0xB0483A, Person.HeadBone, melt: 0);
        Hair.Swept(person.Figure.SdfModel, 0x8A5A30);
        return person.Figure;
    }

    static Figure Wayfinder()
    {
        PartMaterial night = 0x2F5A6E, pale = 0xD9E4EA;
        // The robe ends at 0.16 and has the widest slit of the long robes here, 0.07, so the high
        // boots can show.
        var person = WithStaff(new() { Face = Face.Slender, IsWoman = true, Shoulders = 0.88f, Limbs = 0.90f, Hips = 1.02f, Scale = 0.98f }, IdlePoses.LeftFistOnHip)
            .Head(Tan, brows: 0x2E3A5C, iris: 0x2F6A8A)
            .Shirt(night, night, hands: Fair)
            .Trousers(0x263E4C)
            .Boots(Leather, high: 0.30f)
            .Skirt(night, hem: 0.16f, flare: 0.28f, slit: 0.07f, pale)
            .Tabard(pale, night, low: 0.20f, high: 1.30f, half: 0.045f)
            .Belt(Leather, pale)
            .Cape(0x4A3F78, hem: 0.30f)
            .Carry("weapon_staff", "Weapon_Bone_R");
        Hair.Ponytail(person.Figure.SdfModel, 0x3C4C78);
        return person.Figure;
    }

    static Figure Child()
    {
        PartMaterial dress = 0xE2B23F;
        // Scale shrinks the whole figure to 0.68, so clothes and pigtails keep the heights of an
        // adult. No face is chosen, which leaves the build's default.
        var person = New(new() { IsWoman = true, Shoulders = 0.86f, Limbs = 1.06f, Belly = 1.04f, Scale = 0.68f, Frown = -0.6f, Smile = 1.8f }, IdlePoses.BothFistsOnHips)
            .Head(Fair, brows: 0x7A4A26, iris: 0x4A7AC0)
            .Shirt(Linen, Fair, hasLongSleeves: false)
            .Trousers(0xEDE2CC)
            .Boots(Leather, high: 0.20f)
            .Vest(dress, low: 0.90f, high: 1.24f, open: 0)
            .Skirt(dress, hem: 0.42f, flare: 0.27f, slit: 0, 0xC75A3E)
            .Belt(0xC75A3E, 0xC75A3E);
        Hair.Fringe(person.Figure.SdfModel, 0x9A5E30);
        // Pigtails with red bands.
        BothSides((s, _) =>
        {
            // The pigtail melts into the hair and must have the same colour as the fringe. The
            // band is placed near the upper end with a melt of 0, so it stays a separate shape.
            person.Add(Cone(V(s * 0.150f, 1.585f, -0.03f), V(s * 0.245f, 1.44f, -0.02f), 0.046f, 0.018f), 0x9A5E30, Person.HeadBone, melt: 0.02f);
            person.Add(Ball(V(s * 0.168f, 1.575f, -0.03f), V(0.026f, 0.036f, 0.036f)), 0xC75A3E, Person.HeadBone, melt: 0);
        });
        return person.Figure;
    }
}
