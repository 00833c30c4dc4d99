/*
 * Builds nine town characters from a shared kind of body, a set of garments, and hair and props of
 * their own. All() hands out recipes that hold the builder methods, so calling it builds no figure
 * yet. A builder gets a Person from New, dresses it in a chain of calls, adds hair straight to the
 * model behind person.Figure and returns that figure. Props are placed on the resting body and
 * tied to a bone by name, while the arm pose goes separately into the clips. Held things that are
 * modelled here start from the skeleton's Effect_R or Effect_L point.
 */
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>NPCs who trade or craft. Their heads must differ: dialogues show only head and shoulders.</summary>
public static class Traders
{
    /// <summary>
    /// Skin tones. A builder passes the same tone to Head and to Shirt, so change both together or
    /// the face will no longer match the body.
    /// </summary>
    static readonly PartMaterial Fair = 0xF0C3A0, Tan = 0xD9A27C, Brown = 0xA87352, Dark = 0x7E5038;
    /// <summary>
    /// The cast is needed because Metal() belongs to PartMaterial: the implicit conversion from a
    /// number does not happen before a member call.
    /// </summary>
    static readonly PartMaterial Leather = 0x5A3C28, Gold = ((PartMaterial)0xD9AE54).Metal(), Linen = 0xEDE2CC;

    /// <summary>
    /// The names are the keys of the recipes, and the methods are passed without being called. All
    /// nine share one step and one triangle budget.
    /// </summary>
    public static IEnumerable<Recipe> All() =>
    [
        new("npc_merchant", Step: 0.012f, Triangles: 12000, Merchant),
        new("npc_buyer", 0.012f, 12000, Buyer),
        new("npc_blacksmith", 0.012f, 12000, Blacksmith),
        new("npc_craftsman", 0.012f, 12000, Craftsman),
        new("npc_innkeeper", 0.012f, 12000, Innkeeper),
        new("npc_auctioneer", 0.012f, 12000, Auctioneer),
        new("npc_housewife", 0.012f, 12000, Housewife),
        new("npc_clerk", 0.012f, 12000, Clerk),
        new("npc_herbalist", 0.012f, 12000, Herbalist),
    ];

    /// <param name="arms">pose of the arms in the idle stance</param>
    static Person New(PersonBuild build, string arms) =>
        new(build, PersonClips.OfNpc(arms));

    static Figure Merchant()
    {
        // The coat is made of two garments, Skirt below and Vest above, which look like one piece
        // only while they share this colour. The belt takes the colour of the hat.
        PartMaterial coat = 0x2F7D74, hat = 0xB5473A;
        // One hand points at his goods.
        var person = New(new() { Face = Face.Broad, Belly = 1.34f, Hips = 1.12f, Limbs = 1.08f, Scale = 0.97f, Smile = 1.5f }, "ArmR 26 26 16, ForearmR 64, HandR 0 0 60, " + IdlePoses.LeftFistOnHip)
            .Head(Tan, brows: 0x3A2418)
            .Shirt(Linen, Tan)
            .Trousers(0x6A4A38)
            .Boots(Leather, high: 0.24f)
            .Skirt(coat, hem: 0.50f, flare: 0.27f, slit: 0.08f, Gold)
            .Belt(hat, Gold)
            .Vest(coat, low: 0.93f, high: 1.33f, open: 0.05f)
            // A soft hat with a golden band, and a purse at the belt.
            .Add(Ball(V(0, 1.685f, -0.01f), V(0.172f, 0.075f, 0.172f)), hat, Person.HeadBone, melt: 0.05f)
            .Add(Ball(V(0.07f, 1.755f, -0.02f), V(0.120f, 0.060f, 0.120f)), hat, Person.HeadBone, melt: 0.06f)
            .Add(Ring(V(0, 1.648f, -0.005f), 0.146f, 0.022f), Gold, Person.HeadBone, melt: 0)
            .Add(Ball(V(0.135f, 0.880f, 0.200f), V(0.050f, 0.068f, 0.046f)), Leather, "Pelvis", melt: 0.02f);
        // Hair works on the SdfModel and not on the Person, so it cannot be part of the chain
        // above. That is why the person is kept in a variable.
        Hair.Beard(person.Figure.SdfModel, 0x3A2418, length: 0.03f);
        return person.Figure;
    }

    /// <summary>A thin old man with a top hat, a monocle and an open purse.</summary>
    static Figure Buyer()
    {
        PartMaterial coat = 0x6B3D62, felt = 0x3A3048, grey = 0xBDB6AC;
        // "with" makes a changed copy, so the shared Face.Long preset stays as it is for others.
        // The pose is one text of entries split by commas, so text added to a preset has to bring
        // its own ", ".
        var person = New(new() { Face = Face.Long with { Age = 0.8f }, Shoulders = 0.92f, Limbs = 0.90f, Scale = 1.02f, Nose = 1.75f, Frown = -0.5f, Smile = 1 }, IdlePoses.HoldsInRight + ", ArmL 34 -46 0, ForearmL 100")
            .Head(Fair, grey)
            .Shirt(Linen, Fair)
            .Trousers(0x3F3A44)
            .Boots(Leather, high: 0.20f)
            .Skirt(coat, hem: 0.34f, flare: 0.25f, slit: 0.09f, Gold)
            .Vest(coat, low: 0.93f, high: 1.33f, open: 0.045f)
            .Belt(Leather, Gold)
            // The top hat, with a band and a feather.
            .Add(Ball(V(0, 1.662f, -0.010f), V(0.235f, 0.020f, 0.235f)), felt, Person.HeadBone, melt: 0.02f)
            .Add(Drum(V(0, 1.665f, -0.010f), height: 0.190f, bottomRadius: 0.160f, topRadius: 0.138f, round: 0.03f), felt, Person.HeadBone, melt: 0.02f)
            .Add(Drum(V(0, 1.680f, -0.010f), 0.034f, 0.167f, 0.163f), 0xD8902E, Person.HeadBone, melt: 0)
            .Add(Tube(0.022f, 0.005f, V(0.150f, 1.690f, 0.020f), V(0.205f, 1.800f, -0.020f), V(0.190f, 1.920f, -0.100f)), 0xE6E0D2, Person.HeadBone, melt: 0);
        Hair.Sleek(person.Figure.SdfModel, grey);
        // A monocle, and a thin moustache with raised tips.
        var glass = V(0.053f, 1.557f, 0.160f);
        // The ring lies flat by default, like the hat band of the merchant. The first turn stands
        // it up to face forward, the second swings it 16 degrees to follow the curve of the face.
        // The result of Add is dropped, here and below, because Add changes the person itself.
        person.Add(Ring(glass, 0.040f, 0.007f).Turn(glass, 90, 0, 0).Turn(glass, 0, 16, 0), Gold, Person.HeadBone, melt: 0);
        // The height runs 1.509, 1.497, 1.512, 1.545, so each half dips first and then rises to
        // its tip. Meanwhile z falls from 0.152 to 0.098 to stay on the rounding cheek.
        BothSides((s, _) => person.Add(Tube(0.018f, 0.004f, V(s * 0.006f, 1.509f, 0.152f), V(s * 0.052f, 1.497f, 0.140f), V(s * 0.098f, 1.512f, 0.112f), V(s * 0.120f, 1.545f, 0.098f)), grey, Person.HeadBone, melt: 0.004f));
        // The open purse.
        var fist = person.Figure.Skeleton!["Effect_R"];
        // The parts line up along z: the bag reaches forward to -0.004 and so overlaps the neck,
        // which starts at -0.03 and widens up to 0.045. The gold spans 0.037 to 0.073, so it sits
        // in the mouth and still shows above it.
        person.Add(Ball(fist + V(0, -0.005f, -0.070f), V(0.056f, 0.056f, 0.066f)), Leather, "HandR", melt: 0.02f)
            .Add(Cone(fist - V(0, 0, 0.03f), fist + V(0, 0, 0.045f), 0.020f, 0.036f), Leather, "HandR", melt: 0.02f)
            .Add(Ball(fist + V(0, 0, 0.055f), V(0.026f, 0.026f, 0.018f)), 0xF2C64A, "HandR", melt: 0);
        return person.Figure;
    }

    static Figure Blacksmith()
    {
        // The short sleeves leave the forearms to the bracers. The hammer is not modelled here:
        // Carry gets only its name and the bone that holds it.
        var person = New(new()
        {
            Face = Face.Square, Shoulders = 1.24f, Limbs = 1.26f, Belly = 1.16f, Hips = 1.08f, Scale = 1.04f, Frown = 0.35f, Smile = 0,
        }, IdlePoses.HoldsInRight + ", " + IdlePoses.LeftFistOnHip)
            .Head(Brown, brows: 0x2A1A14)
            .Shirt(0xB9AF9C, Brown, hasLongSleeves: false)
            .Trousers(0x4B4038)
            .Boots(0x3E2C20)
            .Apron(0x7A4C2C, hem: 0.50f)
            .Belt(0x3A281C, 0x8A8E96)
            .Bracers(0x4A3022)
            .Carry("weapon_hammer", "Weapon_Bone_R");
        Hair.Beard(person.Figure.SdfModel, 0x2A1A14, length: 0.07f);
        return person.Figure;
    }

    /// <summary>A broad man with red hair, and goggles on his forehead.</summary>
    static Figure Craftsman()
    {
        PartMaterial ruddy = 0xE9AE90, red = 0xB8502A, hide = 0x55603C;
        // The right arm has its own pose instead of IdlePoses.HoldsInRight, so a change to that
        // preset does not reach this figure, although he carries a hammer too.
        var person = New(new() { Face = Face.Broad with { Age = 0.4f }, Shoulders = 1.16f, Limbs = 1.20f, Belly = 1.36f, Hips = 1.12f, Scale = 0.96f, Nose = 1.6f, Frown = 0.2f }, "ArmR 34 4 20, ForearmR 116, HandR 8, " + IdlePoses.LeftFistOnHip)
            .Head(ruddy, red)
            .Shirt(0x4F6478, ruddy, hasLongSleeves: false, hands: Leather)
            .Trousers(0x4B4038)
            .Boots(0x3E2C20)
            .Apron(hide, hem: 0.46f)
            .Belt(0x3A281C, 0xB98A3E)
            .Bracers(Leather)
            .Carry("weapon_hammer", "Weapon_Bone_R");
        Hair.Spiky(person.Figure.SdfModel, red);
        Hair.Beard(person.Figure.SdfModel, red, length: 0.15f);
        // The goggles.
        var brow = V(0, 1.640f, -0.004f);
        // The strap circles the head. Tilting it 8 degrees around its own centre moves front and
        // back by about 0.152 * sin 8° = 0.021 in height, in opposite directions.
        person.Add(Ring(brow, 0.152f, 0.017f).Turn(brow, 8, 0, 0), Leather, Person.HeadBone, melt: 0);
        BothSides((s, _) =>
        {
            var glass = V(s * 0.052f, 1.638f, 0.152f);
            // The lens is narrower than its mount, 0.031 against 0.042, which leaves a rim. It is
            // also pushed forward: its front lies at 0.014 + 0.022 = 0.036, ahead of the mount at
            // 0.028. Without the shift it would vanish inside the mount.
            person.Add(Ball(glass, V(0.042f, 0.042f, 0.028f)), 0xC9A24B, Person.HeadBone, melt: 0).Add(Ball(glass + V(0, 0, 0.014f), V(0.031f, 0.031f, 0.022f)), 0x2F5A66, Person.HeadBone, melt: 0);
        });
        return person.Figure;
    }

    static Figure Innkeeper()
    {
        PartMaterial dress = 0xA8503F, apron = 0xF2EAD8;
        var person = New(new()
        {
            Face = Face.Full, IsWoman = true, Shoulders = 0.92f, Limbs = 0.98f, Belly = 1.10f, Hips = 1.14f, Scale = 0.96f, Smile = 1.6f,
        }, IdlePoses.HoldsInRight + ", " + IdlePoses.LeftFistOnHip)
            .Head(Fair, brows: 0x7A3E20)
            .Shirt(Linen, Fair, hasLongSleeves: false)
            .Trousers(dress)
            .Boots(Leather, high: 0.18f)
            .Vest(dress, low: 0.90f, high: 1.19f, open: 0)
            .Skirt(dress, hem: 0.21f, flare: 0.295f, slit: 0)
            .Tabard(apron, dress, low: 0.34f, high: 0.95f, half: 0.13f)
            .Belt(apron * 0.9f, apron);
        // A full mug.
        var fist = person.Figure.Skeleton!["Effect_R"];
        // The mug stands along z, the direction in which held things point on the resting body.
        // The foam spans 0.066 to 0.118 and the mug ends at 0.085, so the foam closes the opening
        // and rises 0.033 above it.
        person.Add(Cuff(fist + V(0.022f, 0, -0.055f), fist + V(0.022f, 0, 0.085f), 0.046f, 0.052f), 0x8A5A34, "HandR", melt: 0)
            .Add(Ball(fist + V(0.022f, 0, 0.092f), V(0.050f, 0.050f, 0.026f)), 0xFBF4E2, "HandR", melt: 0);
        Hair.Bun(person.Figure.SdfModel, 0x9A4E26);
        return person.Figure;
    }

    /// <summary>A woman with a large feathered hat and an auctioneer's hammer.</summary>
    static Figure Auctioneer()
    {
        PartMaterial dress = 0x6C3F8E, felt = 0x8E2F4E, black = 0x2A2224;
        var person = New(new() { Face = Face.Slender, IsWoman = true, Shoulders = 0.92f, Limbs = 0.94f, Hips = 1.06f, Scale = 1.00f, Smile = 1.3f, Frown = -0.3f }, "ArmR 40 14 16, ForearmR 96, HandR -10, " + IdlePoses.LeftFistOnHip)
            .Head(Dark, black)
            .Shirt(dress, Dark)
            .Trousers(dress)
            .Boots(Leather, high: 0.20f)
            .Skirt(dress, hem: 0.16f, flare: 0.29f, slit: 0.04f, Gold)
            .Tabard(felt, dress, low: 0.16f, high: 1.30f, half: 0.05f)
            .Belt(Gold, felt)
            // The hat with its feather.
            .Add(Ball(V(0, 1.672f, -0.015f), V(0.262f, 0.022f, 0.240f)).Turn(V(0, 1.672f, 0), 0, 0, -8), felt, Person.HeadBone, melt: 0.03f)
            .Add(Ball(V(0, 1.700f, -0.015f), V(0.158f, 0.090f, 0.158f)), felt, Person.HeadBone, melt: 0.03f)
            .Add(Tube(0.030f, 0.006f, V(-0.140f, 1.700f, 0.060f), V(-0.230f, 1.800f, -0.020f), V(-0.250f, 1.830f, -0.170f)), 0xF0C34E, Person.HeadBone, melt: 0);
        Hair.Long(person.Figure.SdfModel, black);
        // The hammer.
        var fist = person.Figure.Skeleton!["Effect_R"];
        // The handle runs along z and the head lies across it along y. The handle ends at 0.150,
        // inside the head, which is centred at 0.160 with a radius of 0.040, so no gap can show.
        person.Add(Cone(fist - V(0, 0, 0.060f), fist + V(0, 0, 0.150f), 0.013f), 0x9A6A3E, "HandR", melt: 0)
            .Add(Cuff(fist + V(0, -0.065f, 0.160f), fist + V(0, 0.065f, 0.160f), 0.040f, 0.040f), 0x7A4A2C, "HandR", melt: 0);
        return person.Figure;
    }

    static Figure Housewife()
    {
        PartMaterial dress = 0x4F7396, apron = 0xF0E6CE, kerchief = 0xC75A3E;
        var person = New(new() { Face = Face.Full, IsWoman = true, Shoulders = 0.90f, Limbs = 0.96f, Belly = 1.06f, Hips = 1.12f, Scale = 0.95f }, IdlePoses.HoldsInLeft)
            .Head(Fair, brows: 0x6A4020)
            .Shirt(Linen, Fair, hasLongSleeves: false)
            .Trousers(dress)
            .Boots(Leather, high: 0.18f)
            .Vest(dress, low: 0.90f, high: 1.24f, open: 0)
            .Skirt(dress, hem: 0.22f, flare: 0.29f, slit: 0, kerchief)
            .Tabard(apron, dress, low: 0.38f, high: 0.95f, half: 0.12f)
            .Belt(apron * 0.9f, apron);
        // A ledger in the left hand.
        var book = person.Figure.Skeleton!["Effect_L"] + V(-0.050f, -0.020f, 0.060f);
        // The pages are smaller than the cover but shifted by 0.006 in x, so they stick out by
        // 0.004 on that side only (0.066 against 0.062). The other side stays closed like a spine.
        person.Add(Box(book, V(0.062f, 0.024f, 0.090f), round: 0.006f), 0x7A3A2E, "HandL", melt: 0)
            .Add(Box(book + V(0.006f, 0, 0), V(0.060f, 0.017f, 0.084f), round: 0.004f), Linen, "HandL", melt: 0);
        Hair.Braid(person.Figure.SdfModel, 0x8A5A30);
        return Kerchief(person, kerchief).Figure;
    }

    /// <summary>Adds a headscarf that is knotted at the back, with a white hem and two loose ends.</summary>
    static Person Kerchief(Person person, PartMaterial cloth)
    {
        // The opening for the face. It is kept as a shape of its own because it is used twice: to
        // cut the scarf and, slightly grown, to mark the hem.
        var face = Ball(V(0, 1.500f, 0.200f), V(0.155f, 0.186f, 0.175f));
        // The folds fan out around an axis along z at height 1.50. The factor 13 must stay whole:
        // Atan2 jumps from π to -π below the axis, and only a whole factor gives the same sine on
        // both sides of that seam. The Clamp fades the folds from full at z = -0.047 to none at z
        // = 0.12, so the cloth is smooth near the face. The box removes everything below 1.38 +
        // 0.135 = 1.515, the height of the knot.
        var scarf = Ball(V(0, 1.596f, -0.012f), V(0.184f, 0.182f, 0.198f)).Ripple(0.008f, point => 0.006f * MathF.Sin(MathF.Atan2(point.X, point.Y - 1.50f) * 13) * Math.Clamp((0.12f - point.Z) * 6, 0, 1))
            .Cut(face).Cut(SharpBox(V(0, 1.38f, 0), V(0.3f, 0.135f, 0.3f)));
        person.Add(scarf, cloth, Person.HeadBone, melt: 0);
        // The face shape itself is already cut away, so growing it by 0.022 leaves a band of about
        // that width around the opening. The scarf is grown a little so that its surface lies well
        // inside the painted region, and onlyOn keeps the paint off skin and hair.
        person.Figure.SdfModel.Paint(face.Grow(0.022f).And(scarf.Grow(0.01f)), Linen, onlyOn: cloth);
        return person.Add(Ball(V(0, 1.515f, -0.190f), V(0.034f, 0.028f, 0.026f)), cloth * 0.86f, Person.HeadBone, melt: 0)
            .Add(Tube(0.018f, 0.034f, V(0.010f, 1.510f, -0.200f), V(0.050f, 1.450f, -0.228f), V(0.066f, 1.370f, -0.232f)), cloth, Person.HeadBone, melt: 0)
            .Add(Tube(0.018f, 0.034f, V(-0.010f, 1.510f, -0.200f), V(-0.040f, 1.440f, -0.222f), V(-0.046f, 1.350f, -0.224f)), cloth, Person.HeadBone, melt: 0);
    }

    /// <summary>An old woman with glasses, a sheet of paper and a pen behind her ear.</summary>
    static Figure Clerk()
    {
        PartMaterial dress = 0x5F7D56, shawl = 0xC98F3C, silver = 0xD6D2CC;
        var person = New(new() { Face = Face.Full with { Age = 0.9f }, IsWoman = true, Shoulders = 0.88f, Limbs = 0.94f, Belly = 1.14f, Hips = 1.14f, Scale = 0.92f, Smile = 1.2f }, IdlePoses.HoldsInLeft)
            .Head(Tan, silver)
            .Shirt(dress, Tan)
            .Trousers(dress)
            .Boots(Leather, high: 0.18f)
            .Skirt(dress, hem: 0.18f, flare: 0.29f, slit: 0, shawl)
            .Mantle(shawl, Linen, hem: 1.18f)
            .Belt(Leather, Gold);
        Hair.Bun(person.Figure.SdfModel, silver);
        // The glasses.
        BothSides((s, _) =>
        {
            // Sizes on the head ignore Scale: these glasses sit at 1.553 with a scale of 0.92, the
            // monocle of the buyer at 1.557 with 1.02. Do not multiply by Scale here.
            var glass = V(s * 0.053f, 1.553f, 0.160f);
            // The turn uses s * 16 so that the two glasses swing in opposite directions, each
            // following its own side of the face.
            person.Add(Ring(glass, 0.039f, 0.0065f).Turn(glass, 90, 0, 0).Turn(glass, 0, s * 16, 0), 0x5A3A2A, Person.HeadBone, melt: 0);
        });
        // The sheet of paper, and the pen behind her ear.
        var sheet = person.Figure.Skeleton!["Effect_L"] + V(-0.050f, -0.024f, 0.075f);
        // One chain may serve several bones: the sheet follows the left hand, the pen follows the
        // head.
        person.Add(Box(sheet, V(0.064f, 0.0085f, 0.100f), round: 0.004f), 0xF6EED8, "HandL", melt: 0)
            .Add(Tube(0.016f, 0.005f, V(0.140f, 1.570f, 0.030f), V(0.165f, 1.640f, -0.030f), V(0.160f, 1.720f, -0.110f)), 0xF4F0E6, Person.HeadBone, melt: 0);
        return person.Figure;
    }

    static Figure Herbalist()
    {
        PartMaterial green = 0x5E8A4E, moss = 0x3E5C3A;
        var person = New(new() { Face = Face.Heart, IsWoman = true, Shoulders = 0.88f, Limbs = 0.92f, Hips = 1.04f, Scale = 0.96f, Smile = 1.2f }, IdlePoses.HoldsInLeft)
            .Head(Fair, brows: 0x4A2A1E, iris: 0x3F7A46)
            .Shirt(Linen, Fair)
            .Trousers(moss)
            .Boots(Leather, high: 0.26f)
            .Vest(green, low: 0.90f, high: 1.30f, open: 0.03f)
            .Skirt(green, hem: 0.26f, flare: 0.27f, slit: 0.06f, 0xD8C27A)
            .Belt(Leather, Gold)
            .Add(Ball(V(0.200f, 0.86f, 0.05f), V(0.060f, 0.070f, 0.056f)), 0xA9895A, "Pelvis", melt: 0.02f);
        // Herbs that stick out of her bag.
        foreach (var (x, material) in new (float, PartMaterial)[] { (0.17f, 0xC24A4A), (0.205f, 0x7FB05A), (0.235f, 0xE0B43C) })
            person.Add(Ball(V(x, 0.945f, 0.055f), V(0.022f, 0.024f, 0.022f)), material, "Pelvis", melt: 0);
        // A bunch of flowers in her hand.
        var fist = person.Figure.Skeleton!["Effect_L"];
        for (var i = 0; i < 5; i++)
        {
            // The flowers spread evenly in x from -0.06 to 0.06, alternate between -0.0225 and
            // 0.0225 in y, and repeat three lengths in z. For example, i = 1 gives (-0.03, 0.0225,
            // 0.17).
            var tip = fist + V((i - 2) * 0.030f, (i % 2 - 0.5f) * 0.045f, 0.150f + 0.020f * (i % 3));
            // The stems share one starting point behind the fist, so they pass through the hand as
            // a bundle and part only in front of it.
            person.Add(Cone(fist - V(0, 0, 0.055f), tip, 0.010f), green, "HandL", melt: 0).Add(Ball(tip, 0.024f), i % 2 == 0 ? 0xE87A9A : 0xF4E07A, "HandL", melt: 0);
        }
        Hair.Braid(person.Figure.SdfModel, 0x6A3A28);
        return person.Figure;
    }
}
