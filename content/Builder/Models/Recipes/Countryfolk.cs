/*
 * Builds the people of the countryside as sculpted, skinned figures. All pairs a model name with
 * the method that builds it, so a figure comes into being when its recipe runs that method. Such a
 * method creates a Person from body proportions and idle clips, dresses it through a fluent chain,
 * then adds hair, headgear and props, and hands back the Figure inside. Those late shapes use
 * fixed body coordinates, with y up and the face towards +z. Heads sit at the same height whether
 * Scale is 0.84 or 1.07, so Scale must not be worked into the coordinates.
 */
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>NPCs of the countryside. Players recognise each from afar by hair, hat and outline.</summary>
public static class Countryfolk
{
    /// <summary>
    /// Skin tones, written as integers that convert to a material. A person's tone usually goes in
    /// twice, to Head and as the second argument of Shirt, and both have to change together.
    /// Doorkeeper differs: her shirt gets ink there and her skin tone arrives through hands.
    /// </summary>
    static readonly PartMaterial Fair = 0xF0C3A0, Tan = 0xD9A27C, Brown = 0xA87352, Dark = 0x7E5038;
    /// <summary>
    /// The casts are needed because Metal is a method of PartMaterial, and C# does not apply the
    /// implicit conversion to a number on which a method is called.
    /// </summary>
    static readonly PartMaterial Leather = 0x5A3C28, Gold = ((PartMaterial)0xD9AE54).Metal(), Linen = 0xEDE2CC, Iron = ((PartMaterial)0x8A929E).Metal();

    /// <summary>
    /// Only method references are stored here, so listing the recipes sculpts nothing. Each call
    /// returns a new sequence. The first entry names the step and the triangle count, and the rest
    /// pass them by position.
    /// </summary>
    public static IEnumerable<Recipe> All() =>
    [
        new("npc_hunter", Step: 0.012f, Triangles: 12000, Hunter),
        new("npc_shepherd", 0.012f, 12000, Shepherd),
        new("npc_woodcutter", 0.012f, 12000, Woodcutter),
        new("npc_fiddler", 0.012f, 12000, Fiddler),
        new("npc_dairymaid", 0.012f, 12000, Dairymaid),
        new("npc_trapper", 0.012f, 12000, Trapper),
        new("npc_explorer", 0.012f, 12000, Explorer),
        new("npc_miner", 0.012f, 12000, Miner),
        new("npc_doorkeeper", 0.012f, 12000, Doorkeeper),
        new("npc_reeve", 0.012f, 12000, Reeve),
    ];

    /// <param name="arms">pose of the arms in the idle stance</param>
    static Person New(PersonBuild build, string arms) =>
        new(build, PersonClips.OfNpc(arms));

    /// <summary>A tall, grey-haired hunter with feathers on his hat.</summary>
    static Figure Hunter()
    {
        PartMaterial green = 0x4E6B3A, hide = 0x7A5638, grey = 0x8C8478, felt = 0x3F5634;
        // The pose is one string of parts joined by commas. Fiddler shows the raw form, a bone
        // name followed by its numbers. The pose that holds the bow is for the left arm, so Carry
        // below must name the left weapon bone as well.
        var person = New(new()
        {
            Face = Face.Gaunt with { Age = 0.8f }, Shoulders = 1.08f, Limbs = 0.98f, Scale = 1.06f,
            Nose = 1.5f, Frown = 0.25f, Smile = 0.2f, HoldsUpright = true,
        }, $"{IdlePoses.BowInLeft}, {IdlePoses.RightFistOnHip}")
            .Head(Tan, grey)
            .Shirt(green, Tan, hands: Leather)
            .Trousers(0x5A4A38)
            .Boots(Leather, high: 0.42f)
            .Skirt(hide, hem: 0.66f, flare: 0.222f, slit: 0.05f)
            .Belt(0x3A281C, Gold)
            .Vest(hide, low: 0.93f, high: 1.33f, open: 0.05f)
            .Fur(0x9A8A74)
            .Bracers(Leather)
            .Quiver(Leather, Gold, feathers: 0xC24A3A)
            .Carry("weapon_bow_plain", "Weapon_Bone_L");
        // The Hair helpers take the SdfModel itself instead of the Person, which is why they break
        // the fluent chain and stand as separate statements.
        Hair.Sleek(person.Figure.SdfModel, grey);
        Hair.Beard(person.Figure.SdfModel, grey, length: 0.06f);
        // A pointed hat with a narrow brim that slopes down to the front.
        var brim = V(0, 1.672f, 0.004f);
        // The brim turns 7 degrees about its own centre, which lowers its front edge by about
        // 0.236 * sin 7 = 0.029 and raises the back as much. The leather band further down gets
        // the same 7 degrees, so change both or the band will no longer lie parallel to the brim.
        return person.Add(Ball(brim, V(0.196f, 0.027f, 0.236f)).Turn(brim, 7, 0, 0), felt, Person.HeadBone, melt: 0.02f)
            .Add(Ball(V(0, 1.690f, -0.020f), V(0.156f, 0.080f, 0.168f)).Melt(Cone(V(0, 1.700f, -0.050f), V(0, 1.795f, -0.030f), 0.110f, 0.040f), 0.05f), felt, Person.HeadBone, melt: 0.02f)
            .Add(Ring(V(0, 1.694f, -0.014f), 0.158f, 0.014f).Turn(V(0, 1.694f, 0), 7, 0, 0), Leather, Person.HeadBone, melt: 0)
            // Two feathers.
            .Add(Tube(0.020f, 0.004f, V(0.150f, 1.690f, -0.010f), V(0.200f, 1.810f, -0.070f), V(0.180f, 1.900f, -0.170f)), 0xC24A3A, Person.HeadBone, melt: 0)
            .Add(Tube(0.016f, 0.004f, V(0.154f, 1.690f, -0.040f), V(0.215f, 1.760f, -0.130f), V(0.205f, 1.800f, -0.230f)), 0xEDE2CC, Person.HeadBone, melt: 0).Figure;
    }

    /// <summary>A boy with red hair and freckles, in a woollen vest.</summary>
    static Figure Shepherd()
    {
        PartMaterial red = 0xD0662C, wool = 0xF0E8D6;
        // This calls the constructor directly because New takes its clips from OfNpc, while a
        // person with a staff needs OfNpcWithStaff. Only the left arm is posed here, and the cane
        // goes to the right weapon bone.
        var person = new Person(new()
        {
            Face = Face.Ordinary with { Bridge = 0.3f }, Shoulders = 0.86f, Limbs = 0.88f, Head = 1.04f,
            Scale = 0.86f, Smile = 1.6f, Frown = -0.7f, Nose = 0.85f, HoldsUpright = true,
        }, PersonClips.OfNpcWithStaff(IdlePoses.LeftFistOnHip))
            .Head(Fair, red, iris: 0x3F7A46)
            .Shirt(0x6C90B4, Fair)
            .Trousers(0x7A6248)
            .Boots(Leather, high: 0.20f)
            .Belt(Leather, Gold)
            .Vest(wool, low: 0.90f, high: 1.33f, open: 0.05f)
            .Fur(wool)
            .Carry("weapon_cane", "Weapon_Bone_R");
        Hair.Spiky(person.Figure.SdfModel, red);
        // Freckles.
        BothSides((s, _) =>
        {
            // Positions of three freckles on one cheek. BothSides runs the body again with x
            // mirrored through s, so the other cheek gets the same three.
            foreach (var (x, y) in new[] { (0.060f, 1.506f), (0.082f, 1.514f), (0.072f, 1.492f) })
            {
                // Paint colours the surface that is already there and adds no shape. The ball is
                // tiny in x and y but reaches from 0.095 to 0.155 in z, so it still meets the skin
                // where the cheek curves back.
                person.Figure.SdfModel.Paint(Ball(V(s * x, y, 0.125f), V(0.0062f, 0.0062f, 0.030f)), 0xC9805A);
            }
        });
        return person.Figure;
    }

    /// <summary>A very broad man, bald with a long black beard.</summary>
    static Figure Woodcutter()
    {
        PartMaterial black = 0x2C2220, red = 0xB2402E;
        // The axe hangs on the right weapon bone, so the right arm takes the holding pose and the
        // left one is free for the hip.
        var person = New(new()
        {
            Face = Face.Broad, Shoulders = 1.28f, Limbs = 1.24f, Belly = 1.34f, Hips = 1.10f, Scale = 1.07f, Nose = 1.7f, Frown = 0.45f, Smile = 0,
        }, IdlePoses.HoldsInRight + ", " + IdlePoses.LeftFistOnHip)
            .Head(Tan, black)
            .Shirt(red, Tan, hasLongSleeves: false)
            .Trousers(0x4A4650)
            .Boots(0x3E2C20, high: 0.34f)
            .Belt(0x3A281C, Iron)
            .Bracers(Leather)
            .Carry("weapon_axe_plain", "Weapon_Bone_R");
        // Braces that hold up the trousers.
        BothSides((s, _) =>
        {
            // Eight points run up the trunk from y 0.99 to 1.305, while x widens from 0.085 to
            // 0.113. InFrontOfTrunk supplies the depth, so the brace follows the big belly at a
            // gap of 0.008 instead of needing depths set by hand.
            var line = Enumerable.Range(0, 8).Select(i => person.InFrontOfTrunk(s * (0.085f + 0.004f * i), 0.99f + 0.045f * i, gap: 0.008f));
            // The brace spans much of the trunk, so it is skinned with the trunk rule and not tied
            // to a single bone as the hats are.
            person.Figure.SdfModel.Add(Tube(0.018f, 0.018f, [.. line]), 0x3A281C, SkinningRules.Trunk, melt: 0);
        });
        Hair.Beard(person.Figure.SdfModel, black, length: 0.13f);
        // A moustache as wide as his face, and golden earrings.
        BothSides((s, _) => person.Add(Tube(0.026f, 0.008f, V(s * 0.004f, 1.508f, 0.150f), V(s * 0.060f, 1.494f, 0.138f), V(s * 0.112f, 1.470f, 0.106f)), black * 1.25f, Person.HeadBone, melt: 0.004f)
            .Add(Ring(V(s * 0.150f, 1.510f, 0), 0.014f, 0.005f).Turn(V(s * 0.150f, 1.510f, 0), 90, 0, 0), Gold, Person.HeadBone, melt: 0));
        return person.Figure;
    }

    /// <summary>
    /// A musician in violet and teal. His fiddle and bow are sculpted here from shapes tied to the
    /// hand bones, where other people are given a ready weapon through Carry.
    /// </summary>
    static Figure Fiddler()
    {
        PartMaterial violet = 0x6A3F86, teal = 0x2F8A86, black = 0x2E2630, wood = 0xA85A2C;
        // The pose bends both forearms, by 88 and 70, to bring the hands up for playing. The
        // instrument is placed from the skeleton's hand points further down, and is tied to the
        // hands so that it moves with them.
        var person = New(new() { Face = Face.Long with { Lids = 0 }, Shoulders = 0.94f, Limbs = 0.90f, Scale = 1.00f, Smile = 1.7f, Frown = -0.6f, Nose = 1.1f }, "ArmL 24 10 12, ForearmL 88, ArmR 18 10 14, ForearmR 70")
            .Head(Brown, black)
            .Shirt(Linen, Brown)
            .Trousers(teal)
            .Boots(Leather, high: 0.34f)
            .Skirt(violet, hem: 0.64f, flare: 0.225f, slit: 0.08f, Gold)
            .Vest(violet, low: 0.93f, high: 1.33f, open: 0.045f)
            .Belt(Gold, Gold)
            .Cape(teal, hem: 0.62f, wide: 0.29f, onlyRight: true);
        Hair.Ponytail(person.Figure.SdfModel, black);
        // A beret with a feather, a small beard and a moustache.
        person.Add(Ball(V(-0.045f, 1.722f, -0.012f), V(0.205f, 0.052f, 0.195f)).Turn(V(0, 1.70f, 0), 0, 0, 14), violet, Person.HeadBone, melt: 0.03f)
            .Add(Tube(0.024f, 0.005f, V(0.110f, 1.735f, 0.070f), V(0.180f, 1.850f, -0.010f), V(0.130f, 1.930f, -0.130f)), Gold, Person.HeadBone, melt: 0)
            .Add(Cone(V(0, 1.452f, 0.128f), V(0, 1.412f, 0.142f), 0.018f, 0.006f), black, Person.HeadBone, melt: 0.01f);
        // Each half of the moustache thins from 0.010 to 0.004. Its last point rises from 1.496 to
        // 1.512, which curls the tip upwards.
        BothSides((s, _) => person.Add(Tube(0.010f, 0.004f, V(s * 0.006f, 1.502f, 0.148f), V(s * 0.044f, 1.496f, 0.140f), V(s * 0.070f, 1.512f, 0.128f)), black, Person.HeadBone, melt: 0.002f));
        // The fiddle: its neck, the body in two parts, and the strings.
        var neck = person.Figure.Skeleton!["Effect_L"];
        // The fiddle is laid out along z from the left hand's effect point. The two balls cover
        // 0.105 to 0.245 and 0.195 to 0.355, and this overlap joins them into one body with a
        // waist. The strings lie 0.032 below the axis, just past the body's half thickness of
        // 0.028, so that they show on its surface.
        person.Add(Cone(neck - V(0, 0, 0.08f), neck + V(0, 0, 0.10f), 0.012f), black, "HandL", melt: 0)
            .Add(Ball(neck + V(0, 0, 0.175f), V(0.082f, 0.028f, 0.070f)), wood, "HandL", melt: 0.02f)
            .Add(Ball(neck + V(0, 0, 0.275f), V(0.098f, 0.028f, 0.080f)), wood, "HandL", melt: 0.02f)
            .Add(Cone(neck + V(0, -0.032f, 0.10f), neck + V(0, -0.032f, 0.29f), 0.007f), Linen, "HandL", melt: 0);
        // The bow starts from the right hand's effect point, 0.06 behind it and 0.44 ahead, which
        // makes it 0.50 long with the grip near one end.
        var bow = person.Figure.Skeleton!["Effect_R"];
        return person.Add(Cone(bow - V(0, 0, 0.06f), bow + V(0, 0, 0.44f), 0.0085f), wood, "HandR", melt: 0).Figure;
    }

    /// <summary>A woman with strong arms and two coils of blond hair.</summary>
    static Figure Dairymaid()
    {
        PartMaterial green = 0x4F8060, apron = 0xF4ECDC, blond = 0xE6BE62, rose = 0xB64A56;
        var person = New(new() { Face = Face.Full, IsWoman = true, Shoulders = 1.04f, Limbs = 1.12f, Belly = 1.16f, Hips = 1.16f, Scale = 1.00f, Smile = 0.8f, Frown = 0.2f }, IdlePoses.BothFistsOnHips)
            .Head(0xF2BCA0, blond * 0.8f, iris: 0x4A7AC0)
            .Shirt(apron, 0xF2BCA0, hasLongSleeves: false)
            .Trousers(rose)
            .Boots(Leather, high: 0.22f)
            .Vest(green, low: 0.90f, high: 1.22f, open: 0.02f)
            .Skirt(rose, hem: 0.26f, flare: 0.29f, slit: 0, green)
            .Tabard(apron, rose, low: 0.38f, high: 0.95f, half: 0.12f)
            .Belt(apron * 0.9f, apron);
        // The hair gets the full blond, while Head above received the same colour at 0.8. The
        // coils below use 0.86 and 1, so they stand out from each other.
        Hair.Swept(person.Figure.SdfModel, blond);
        BothSides((s, _) =>
        {
            // A coil of hair with a ribbon over each ear.
            var coil = V(s * 0.168f, 1.540f, -0.020f);
            // A ring lies flat until it is turned, as the bands around the hats show. The 90
            // degrees about z make it face sideways, like a coil over the ear.
            person.Add(Ball(coil, V(0.040f, 0.062f, 0.062f)), blond * 0.86f, Person.HeadBone, melt: 0)
                .Add(Ring(coil + V(s * 0.014f, 0, 0), 0.046f, 0.020f).Turn(coil, 0, 0, 90), blond, Person.HeadBone, melt: 0)
                .Add(Ball(coil + V(s * 0.032f, 0, 0), 0.017f), rose, Person.HeadBone, melt: 0);
        });
        // The hair band tilts the opposite way to the hunter's brim: -14 degrees lifts its front
        // by about 0.156 * sin 14 = 0.038.
        return person.Add(Ring(V(0, 1.668f, 0), 0.156f, 0.013f).Turn(V(0, 1.668f, 0), -14, 0, 0), rose, Person.HeadBone, melt: 0).Figure;
    }

    /// <summary>A hooded trapper in oiled cloth, with a coil of rope at her belt.</summary>
    static Figure Trapper()
    {
        // The oiled colour serves the skirt, the mantle and the hood, so changing it here keeps
        // the three alike.
        PartMaterial oiled = 0x9A8038, moss = 0x4A5A40, black = 0x241E22;
        // No Hair helper is called for her. The hood covers the head, and the two strands sculpted
        // below are the only hair added as shapes. The numbers for the right arm also stand in
        // Reeve.
        var person = New(new() { Face = Face.Slender with { Jaw = 0.05f }, IsWoman = true, Shoulders = 0.98f, Limbs = 0.98f, Hips = 1.02f, Scale = 1.05f, Smile = 0.1f, Frown = 0.3f }, "ArmR 34 -46 0, ForearmR 96, ArmL -6 0 6, ForearmL 16")
            .Head(Dark, black, iris: 0x8A6A2A)
            .Shirt(moss, Dark, hands: Leather)
            .Trousers(0x3E3A34)
            .Boots(0x33261E, high: 0.46f)
            .Skirt(oiled, hem: 0.52f, flare: 0.245f, slit: 0.07f)
            .Belt(Leather, Iron)
            .Mantle(oiled, oiled * 0.75f);
        // The hood, two strands of hair, and the coil of rope at her belt.
        return person.Add(Ball(V(0, 1.600f, -0.035f), V(0.192f, 0.192f, 0.192f)).Melt(Cone(V(0, 1.70f, -0.10f), V(0, 1.74f, -0.22f), 0.10f, 0.02f), 0.06f)
                .Cut(Ball(V(0, 1.535f, 0.17f), V(0.132f, 0.168f, 0.20f))).Cut(SharpBox(V(0, 1.30f, 0), V(0.3f, 0.12f, 0.3f))), oiled, Person.HeadBone, melt: 0.01f)
            .Add(Tube(0.024f, 0.014f, V(-0.070f, 1.700f, 0.105f), V(0.010f, 1.678f, 0.152f), V(0.080f, 1.620f, 0.140f), V(0.116f, 1.540f, 0.098f)), black, Person.HeadBone, melt: 0.004f)
            .Add(Tube(0.022f, 0.012f, V(-0.060f, 1.700f, 0.110f), V(-0.100f, 1.630f, 0.118f), V(-0.118f, 1.550f, 0.094f)), black * 1.3f, Person.HeadBone, melt: 0.004f)
            .Add(Ring(V(0.215f, 0.840f, 0.02f), 0.070f, 0.017f).Turn(V(0.215f, 0.840f, 0.02f), 0, 0, 82), 0xCDB98A, "Pelvis", melt: 0)
            .Add(Ring(V(0.222f, 0.830f, 0.03f), 0.066f, 0.017f).Turn(V(0.222f, 0.830f, 0.03f), 0, 0, 96), 0xB8A274, "Pelvis", melt: 0).Figure;
    }

    /// <summary>An explorer with a pith helmet, goggles and a map.</summary>
    static Figure Explorer()
    {
        PartMaterial sand = 0xC9AE7C, copper = 0xA24A2A, hide = 0x7A4F33, scarf = 0x3E8A9A;
        // The left arm takes the holding pose because the map is added to the left hand at the end
        // of the method.
        var person = New(new()
        {
            Face = Face.Heart, IsWoman = true, Shoulders = 0.92f, Limbs = 0.94f, Hips = 1.02f, Scale = 0.95f, Smile = 1.2f, Frown = -0.4f,
        }, IdlePoses.HoldsInLeft + ", " + IdlePoses.RightFistOnHip)
            .Head(Fair, copper, iris: 0x3E6A8A)
            .Shirt(sand, Fair)
            .Trousers(0x6A5A44)
            .Boots(hide, high: 0.42f)
            .Skirt(sand, hem: 0.70f, flare: 0.225f, slit: 0.05f)
            .Belt(hide, Gold)
            .Pouches(hide, Gold)
            .Vest(hide, low: 0.93f, high: 1.30f, open: 0.05f)
            .Strap(Leather)
            .Add(Ring(V(0, 1.345f, -0.004f), 0.086f, 0.036f).Turn(V(0, 1.345f, 0), 10, 0, 0), scarf, "Chest", melt: 0.02f);
        Hair.Fringe(person.Figure.SdfModel, copper);
        // The pith helmet with its goggles.
        var band = V(0, 1.676f, -0.006f);
        // The brim is 0.064 wider than the crown on each side. The leather band has a radius of
        // 0.164 against the crown's 0.162, so about half of its thickness stands out. A wider
        // crown would swallow it.
        person.Add(Ball(V(0, 1.680f, -0.010f), V(0.226f, 0.028f, 0.240f)), sand * 0.92f, Person.HeadBone, melt: 0.03f)
            .Add(Ball(V(0, 1.700f, -0.010f), V(0.162f, 0.112f, 0.168f)), sand, Person.HeadBone, melt: 0.03f)
            .Add(Ring(band + V(0, 0.022f, 0), 0.164f, 0.014f), Leather, Person.HeadBone, melt: 0);
        BothSides((s, _) =>
        {
            var glass = V(s * 0.050f, 1.716f, 0.160f);
            // The dark lens is smaller than the golden ball but sits 0.014 further forward. Its
            // front reaches z 0.194 against 0.186, so the gold remains visible as a rim around the
            // glass.
            person.Add(Ball(glass, V(0.041f, 0.038f, 0.026f)), Gold, Person.HeadBone, melt: 0).Add(Ball(glass + V(0, 0, 0.014f), V(0.030f, 0.027f, 0.020f)), 0x2F5A66, Person.HeadBone, melt: 0);
        });
        var map = person.Figure.Skeleton!["Effect_L"] + V(-0.040f, -0.020f, 0.070f);
        // The rolled map is 0.26 long with a radius of 0.022. The red band around its middle has a
        // radius of 0.027, so it stands 0.005 proud of the paper.
        return person.Add(Cone(map - V(0, 0, 0.13f), map + V(0, 0, 0.13f), 0.022f), 0xF6EED8, "HandL", melt: 0).Add(Cone(map - V(0, 0, 0.016f), map + V(0, 0, 0.016f), 0.027f), 0xB0483A, "HandL", melt: 0).Figure;
    }

    /// <summary>A short, broad miner with a lamp on his helmet.</summary>
    static Figure Miner()
    {
        PartMaterial coal = 0x4A4646, rust = 0x9A5230, brass = ((PartMaterial)0xB98A3E).Metal();
        // Scale alone makes him short. The factors above 1 for shoulders, limbs, belly and hips
        // give the breadth, so his height can be changed without touching them.
        var person = New(new()
        {
            Face = Face.Broad with { Age = 0.6f }, Shoulders = 1.26f, Limbs = 1.26f, Belly = 1.30f, Hips = 1.16f,
            Head = 1.04f, Scale = 0.84f, Nose = 2.0f, Frown = 0.3f, Smile = 0.3f,
        }, IdlePoses.HoldsInRight + ", " + IdlePoses.LeftFistOnHip)
            .Head(0xD89A7C, rust)
            .Shirt(0x7A7468, 0xD89A7C, hasLongSleeves: false, hands: Leather)
            .Trousers(coal)
            .Boots(0x2E2630, high: 0.30f)
            .Apron(coal * 1.2f, hem: 0.62f)
            .Belt(Leather, brass)
            .Bracers(Leather)
            .Carry("weapon_hammer", "Weapon_Bone_R");
        // The plaits that follow have their own fixed points, from y 1.460 down to 1.270. A change
        // of this length does not move them.
        Hair.Beard(person.Figure.SdfModel, rust, length: 0.16f);
        // Two plaits at the ends of his beard.
        BothSides((s, _) => person.Add(Tube(0.030f, 0.014f, V(s * 0.070f, 1.460f, 0.095f), V(s * 0.082f, 1.370f, 0.150f), V(s * 0.070f, 1.270f, 0.190f)), rust * 0.88f, Person.HeadBone, melt: 0.01f)
            .Add(Ring(V(s * 0.073f, 1.300f, 0.182f), 0.020f, 0.009f), brass, Person.HeadBone, melt: 0));
        // The helmet with its brim and its lamp.
        return person.Add(Ball(V(0, 1.640f, -0.010f), V(0.178f, 0.150f, 0.182f)).Cut(SharpBox(V(0, 1.50f, 0), V(0.3f, 0.155f, 0.3f))), brass, Person.HeadBone, melt: 0.02f)
            .Add(Ball(V(0, 1.664f, 0.006f), V(0.208f, 0.026f, 0.224f)), brass * 0.84f, Person.HeadBone, melt: 0.01f)
            .Add(Cone(V(0, 1.722f, 0.140f), V(0, 1.722f, 0.188f), 0.042f, 0.048f), 0x4A4A52, Person.HeadBone, melt: 0)
            .Add(Ball(V(0, 1.722f, 0.228f), V(0.040f, 0.040f, 0.022f)), new PartMaterial(new(1f, 0.86f, 0.50f)).Glow(), Person.HeadBone, melt: 0).Figure;
    }

    /// <summary>A keeper in dark robes, with a golden ring and glowing rays behind her head.</summary>
    static Figure Doorkeeper()
    {
        PartMaterial ink = 0x2C3050, pale = 0xE2D9F0, black = 0x262230;
        // This is the plain colour. Glow is applied where the rays are added.
        var light = new PartMaterial(new(0.62f, 0.80f, 1f));
        // A staff needs the clips from OfNpcWithStaff, so New is bypassed here too. The staff goes
        // to the right hand, and the pose string covers only the left arm and hand.
        var person = new Person(new() { Face = Face.Slender, IsWoman = true, Shoulders = 0.94f, Limbs = 0.92f, Hips = 1.02f, Scale = 1.04f, Smile = 0, Frown = 0.15f, HoldsUpright = true },
                PersonClips.OfNpcWithStaff("ArmL 30 10 14, ForearmL 70, HandL 0 0 40"))
            .Head(Brown, black, iris: 0x5A6AC0)
            .Shirt(ink, ink, hands: Brown)
            .Trousers(ink)
            .Boots(Leather, high: 0.18f)
            .Skirt(ink, hem: 0.10f, flare: 0.28f, slit: 0.03f, pale)
            .Tabard(pale, ink, low: 0.16f, high: 1.30f, half: 0.045f)
            .Belt(Gold, Gold)
            .Pauldrons(pale, size: 0.82f, Gold)
            .Carry("weapon_staff", "Weapon_Bone_R");
        Hair.Long(person.Figure.SdfModel, black);
        var halo = V(0, 1.640f, -0.190f);
        // The 90 degrees about x stand the flat ring upright behind the head, so that it is seen
        // as a circle from the front.
        person.Add(Ring(halo, 0.215f, 0.012f).Turn(halo, 90, 0, 0), Gold, Person.HeadBone, melt: 0);
        for (var i = -3; i <= 3; i++)
        {
            // SinCos returns the sine first, so x is the sine and the angle counts from straight
            // up. For i = 0 the ray points to (0, 1). For i = 3 the angle is 1.38 and the ray
            // points to about (0.98, 0.19), so the seven rays fan over the upper half of the ring.
            var (x, y) = MathF.SinCos(i * 0.46f);
            // A ray begins at 0.215, the radius of the ring, and ends at 0.285. If the ring
            // changes size, both numbers must follow.
            person.Add(Cone(halo + V(x * 0.215f, y * 0.215f, 0), halo + V(x * 0.285f, y * 0.285f, 0), 0.016f, 0.005f), light.Glow(), Person.HeadBone, melt: 0);
        }
        return person.Figure;
    }

    /// <summary>A thin official in wine red, with an account book.</summary>
    static Figure Reeve()
    {
        PartMaterial black = 0x2E2A30, wine = 0x7A2E3A, ermine = 0xEFE8DC;
        var person = New(new() { Face = Face.Gaunt, Shoulders = 0.90f, Limbs = 0.88f, Belly = 1.18f, Scale = 1.03f, Nose = 1.9f, Frown = 0.3f, Smile = -0.2f }, IdlePoses.HoldsInLeft + ", ArmR 34 -46 0, ForearmR 96")
            .Head(Fair, black)
            .Shirt(wine, Fair)
            .Trousers(black)
            .Boots(0x26242A, high: 0.18f)
            .Skirt(wine, hem: 0.30f, flare: 0.25f, slit: 0.07f, ermine)
            .Belt(Leather, Gold)
            .Fur(ermine);
        Hair.Fringe(person.Figure.SdfModel, black);
        // A soft cap that falls to one side, and his chain of office.
        person.Add(Ball(V(-0.040f, 1.728f, -0.020f), V(0.196f, 0.062f, 0.184f)).Turn(V(0, 1.72f, 0), 0, 0, 12), wine, Person.HeadBone, melt: 0.03f)
            .Add(Ring(V(0, 1.688f, -0.010f), 0.152f, 0.028f), ermine, Person.HeadBone, melt: 0);
        for (var i = -3; i <= 3; i++)
        {
            // The height grows with the square of i, which makes the chain hang in a curve: 1.165
            // in the middle and 1.264 at the ends, where x is 0.096. InFrontOfTrunk keeps each
            // link 0.010 clear of the robe.
            person.Figure.SdfModel.Add(Ball(person.InFrontOfTrunk(i * 0.032f, 1.165f + 0.011f * i * i, gap: 0.010f), V(0.017f, 0.017f, 0.011f)), Gold, SkinningRules.Trunk, melt: 0);
        }
        var book = person.Figure.Skeleton!["Effect_L"] + V(-0.050f, -0.020f, 0.060f);
        // The pages are thinner and shorter than the cover but moved 0.006 along x. They end at
        // 0.066 where the cover ends at 0.062, so they show along one edge and stay hidden along
        // the other.
        return person.Add(Box(book, V(0.062f, 0.024f, 0.090f), round: 0.006f), black, "HandL", melt: 0).Add(Box(book + V(0.006f, 0, 0), V(0.060f, 0.017f, 0.084f), round: 0.004f), Linen, "HandL", melt: 0).Figure;
    }
}
