/*
 * Builds four-legged pets from shared parts. Pet wraps a builder in a recipe, and the builder runs
 * when the recipe needs its figure. Body works out the proportions and clips, Shaped makes trunk,
 * neck and legs from them, and Face adds the head and eyes. The method for each species then adds
 * muzzle, ears, tail and markings. These steps pass along one Beast and change it, and a marking
 * is painted after the shape it lies on.
 */
using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Most four-legged pets. Other pets are in <see cref="OddPets"/> and <see cref="Dragons"/>.</summary>
public static class Cubs
{
    /// <summary>
    /// Each pet here gets this same triangle count, so an animal with many parts, such as the
    /// griffin with its wings, has fewer to spend on each.
    /// </summary>
    public const int Triangles = 4200;

    const string Head = Beast.Head;
    static readonly PartMaterial Ink = 0x1E1A20, Pink = 0xF0B0A8, Gold = 0xE8BE56, Ivory = 0xF2E8D2;

    /// <summary>
    /// The first call of a builder names its colours and later calls rely on their order. For
    /// Canine that order is fur, light, dark and eyes. Crest wraps a finished Canine, which is how
    /// the snow fox and the shadow differ from the fox and the wolf by more than colour.
    /// </summary>
    public static IEnumerable<Recipe> All() =>
    [
        Pet("fox", () => Canine(fur: 0xD9762E, light: 0xF6E8D2, dark: 0x4A2E22, Ink, isFox: true)),
        Pet("snowfox", () => Crest(Canine(0xC4DAEC, 0xFFFFFF, 0x7FB0DA, 0x2A5A96, isFox: true), new PartMaterial(new(0.6f, 0.88f, 1)).Glow())),
        Pet("wolf", () => Canine(0x7A8494, 0xE4E8EC, 0x4E5666, 0x24587A, isFox: false)),
        Pet("shadow", () => Crest(Canine(0x3A2E48, 0x6A4A80, 0x241C30, new PartMaterial(new(1, 0.3f, 0.42f)).Glow(), isFox: false), new PartMaterial(new(0.7f, 0.4f, 1)).Glow())),
        Pet("cat", () => Cat(fur: 0x5E5868, light: 0xE8DEE4, stripes: 0x3A3440, eyes: 0x4E9A40, collar: 0xB03A48)),
        Pet("panther", () => Cat(0x302A3C, 0x54486A, 0x6A56A0, new PartMaterial(new(0.96f, 0.76f, 0.25f)).Glow(), Gold)),
        Pet("rabbit", Rabbit),
        Pet("bear", Bear),
        Pet("boar", () => Boar(0x8A644A, isArmoured: false)),
        Pet("ironboar", () => Boar(0x5A5E68, isArmoured: true)),
        Pet("deer", () => Deer(coat: 0xB07A48, light: 0xF0DEC0, antler: 0x6A4A2A, tines: 1)),
        Pet("stag", () => Deer(0xAEBCCA, 0xF4F8FA, new PartMaterial(new(0.82f, 0.92f, 1)).Glow(), tines: 3)),
        Pet("griffin", Griffin),
    ];

    /// <summary>Returns only the clips that pets need, since they do not fight.</summary>
    public static IEnumerable<Clip> Tame(IEnumerable<Clip> clips) => clips.Where(clip => clip.Name is "wait" or "run" or "idle" or "spawn" or "jump" or "hover" or "fly");

    /// <summary>
    /// The lambda calls make each time it runs, so every figure is built from a fresh Beast and
    /// nothing is shared between runs.
    /// </summary>
    static Recipe Pet(string name, Func<Beast> make) => new("pet_" + name, 0.007f, Triangles, () => make().Figure);

    /// <summary>
    /// Derives the build from height and girth. With the default height of 0.19 the top of the head
    /// is at 0.51, and the rabbit's 0.14 gives 0.46. The same height goes to the clips, so that the
    /// movement fits the legs.
    /// </summary>
    static Beast Body(PartMaterial fur, PartMaterial feet, float girth, Vector3 tail, float height = 0.19f, float neck = 0.115f) =>
        Shaped(new() { Height = height, HalfLength = 0.12f, Width = girth * 0.68f, Neck = V(0, neck, 0.08f), Tail = tail, HeadTop = height + 0.32f },
            BeastClips.All(height, pace: 1.25f), fur, feet, girth);

    /// <summary>
    /// Takes a ready build and clips, so that Griffin can bring wings and flights of its own. The
    /// clips pass through Tame here, so a clip whose name Tame does not list is dropped whatever
    /// the caller supplies. The limbs scale with girth: 0.08 gives a thigh of 0.04 and a shin of
    /// about 0.025.
    /// </summary>
    static Beast Shaped(BeastBuild build, IEnumerable<Clip> clips, PartMaterial fur, PartMaterial feet, float girth) =>
        new Beast(build, Tame(clips)).Trunk(fur, girth, belly: girth * 0.95f, girth, melt: 0.05f).Neck(fur, from: girth * 0.8f, to: girth * 0.7f, melt: 0.04f)
            .Legs(fur, thigh: girth * 0.5f, shin: girth * 0.31f, feet, foot: girth * 0.38f);

    /// <summary>
    /// Width changes only how broad the head is. Its height and depth and the position of the eyes
    /// are fixed, so check the eyes after choosing a very different width.
    /// </summary>
    static Beast Face(Beast beast, PartMaterial fur, PartMaterial eyes, float width = 0.105f) =>
        beast.Add(Ball(beast.AtHead(0, 0.018f, 0.02f), V(width, 0.088f, 0.088f)), fur, Head, melt: 0.02f).Eyes(0.050f, 0.028f, 0.086f, size: 0.0185f, eyes);

    /// <summary>
    /// Limiting the paint to the fur keeps the light chest patch off other materials that it
    /// overlaps, such as the cat's collar.
    /// </summary>
    static void Bib(Beast beast, PartMaterial light, PartMaterial fur) => beast.Paint(Ball(beast["Neck"] + V(0, -0.025f, 0.09f), V(0.052f, 0.08f, 0.085f)), light, onlyOn: fur);

    /// <summary>
    /// The inner mark scales with the ear. A length of 0.088 puts the tip at 0.162, and the mark's
    /// centre at 0.117 with a half height of 0.033. The mark is centred in front of the ear, so it
    /// colours the front and leaves the back in fur.
    /// </summary>
    static void PointedEars(Beast beast, PartMaterial fur, PartMaterial inner, float length) => BothSides((s, _) => beast
        .Add(Cone(beast.AtHead(s * 0.058f, 0.074f, 0.010f), beast.AtHead(s * 0.082f, 0.074f + length, 0.006f), 0.036f, 0.008f), fur, Head, melt: 0.015f)
        .Paint(Ball(beast.AtHead(s * 0.071f, 0.080f + length * 0.42f, 0.042f), V(0.014f, length * 0.38f, 0.03f)), inner));

    /// <summary>
    /// Makes foxes and wolves. Besides the slimmer trunk and bushier tail, isFox swaps the two
    /// accent colours: a fox has dark feet, dark inner ears and a light tail tip, and a wolf has
    /// the reverse.
    /// </summary>
    static Beast Canine(PartMaterial fur, PartMaterial light, PartMaterial dark, PartMaterial eyes, bool isFox)
    {
        // One vector serves the skeleton and the tail tip below, so the tip stays in line with the
        // bones when the tail is changed.
        var tail = V(0, 0.10f, -0.20f);
        var beast = Face(Body(fur, isFox ? dark : light, girth: isFox ? 0.074f : 0.084f, tail), fur, eyes).TailOf(fur, from: 0.022f, to: isFox ? 0.060f : 0.040f);
        // Adds the tip of the tail, the muzzle, the nose and the cheeks.
        var tip = beast["Tail2"] + tail * 0.5f;
        // The tail is about 0.224 long, so the painted ball is centred 0.094 beyond the tip point.
        // With its radius of 0.088 the colour begins about 0.006 past that point and covers the
        // rest of the cone.
        beast.Add(Cone(tip, tip + tail * 0.36f, isFox ? 0.058f : 0.038f, 0.010f), fur, "Tail2", melt: 0.02f)
            .Paint(Ball(tip + tail * 0.42f, 0.088f), isFox ? light : dark, onlyOn: fur)
            .Add(Cone(beast.AtHead(0, -0.012f, 0.07f), beast.AtHead(0, -0.018f, 0.145f), 0.042f, isFox ? 0.018f : 0.025f), light, Head, melt: 0.015f)
            .Add(Ball(beast.AtHead(0, -0.006f, 0.164f), V(0.014f, 0.011f, 0.011f)), Ink, Head, melt: 0);
        // The cheeks end at x 0.128, beyond the head's half width of 0.105, which gives the face
        // its pointed sides.
        BothSides((s, _) => beast.Add(Cone(beast.AtHead(s * 0.065f, -0.018f, 0.04f), beast.AtHead(s * 0.128f, -0.036f, 0.012f), 0.040f, 0.008f), light, Head, melt: 0.02f));
        if (!isFox)
        {
            // The back is slightly darker. A much darker patch would look like a hole.
            beast.Paint(Ball(V(0, 0.29f, -0.04f), V(0.075f, 0.055f, 0.16f)), fur * 0.88f, onlyOn: fur);
        }
        Bib(beast, light, fur);
        PointedEars(beast, fur, isFox ? dark : light, length: isFox ? 0.088f : 0.068f);
        return beast;
    }

    /// <summary>Adds spikes along the back, and a mark on the forehead.</summary>
    static Beast Crest(Beast beast, PartMaterial material)
    {
        // Four spikes run back from z 0.04 to -0.116 and shrink from 0.062 to 0.041. Their base
        // height of 0.265 is fixed and belongs to the default body height that Canine uses, so a
        // taller or lower animal would need another value.
        for (var i = 0; i < 4; i++)
        {
            var at = V(0, 0.265f, 0.04f - i * 0.052f);
            // The front two spikes follow the chest and the rear two the pelvis, so they stay on
            // the back when it bends.
            beast.Add(Cone(at, at + V(0, 0.062f - i * 0.007f, -0.03f), 0.020f, 0.005f), material, i < 2 ? "Chest" : "Pelvis", melt: 0);
        }
        return beast.Paint(Ball(beast.AtHead(0, 0.072f, 0.09f), V(0.011f, 0.022f, 0.04f)), material);
    }

    static Beast Cat(PartMaterial fur, PartMaterial light, PartMaterial stripes, PartMaterial eyes, PartMaterial collar)
    {
        // The cat and the panther share this whole shape, so a change to a size here alters both
        // of them. They differ only in their colours.
        var cat = Face(Body(fur, light, girth: 0.076f, tail: V(0, 0.14f, -0.15f)), fur, eyes).TailOf(fur, from: 0.020f, to: 0.018f);
        // The muzzle, the nose, and a collar with a bell.
        var throat = cat.AtHead(0, -0.064f, -0.012f);
        // The collar and the bell are placed from the head but tied to the neck bone. They
        // therefore stay together on the throat when the head turns.
        cat.Add(Ball(cat.AtHead(0, -0.012f, 0.094f), V(0.038f, 0.026f, 0.026f)), light, Head, melt: 0.01f)
            .Add(Ball(cat.AtHead(0, 0.004f, 0.116f), V(0.010f, 0.007f, 0.008f)), 0xD9707A, Head, melt: 0)
            .Add(Ring(throat, 0.062f, 0.011f).Turn(throat, 25, 0, 0), collar, "Neck", melt: 0)
            .Add(Ball(cat.AtHead(0, -0.092f, 0.052f), 0.017f), Gold, "Neck", melt: 0);
        // Stripes on the back and the forehead.
        for (var i = -1; i <= 1; i++)
        {
            // The box is wider than the trunk and reaches down to y 0.218, so a stripe wraps over
            // the back and stops on the flank. The bands lie at z -0.115, -0.05 and 0.015. The
            // marks on the forehead are spread along x instead.
            cat.Paint(Box(V(0, 0.28f, i * 0.065f - 0.05f), V(0.2f, 0.062f, 0.013f), round: 0.01f), stripes, onlyOn: fur)
                .Paint(SharpBox(cat.AtHead(i * 0.026f, 0.10f, 0.05f), V(0.007f, 0.035f, 0.05f)), stripes, onlyOn: fur);
        }
        Bib(cat, light, fur);
        PointedEars(cat, fur, Pink, length: 0.058f);
        return cat;
    }

    static Beast Rabbit()
    {
        PartMaterial fur = 0xEFE6DA, white = 0xFFFFFF;
        // The tail vector is only a stub and TailOf is not called. A ball on the pelvis takes the
        // place of a tail, and Bear and Deer follow the same plan.
        var rabbit = Face(Body(fur, white, girth: 0.088f, tail: V(0, 0, -0.04f), height: 0.14f), fur, eyes: 0xB8304C);
        // The tail, the muzzle and the nose.
        rabbit.Add(Ball(rabbit["Tail1"] + V(0, -0.01f, -0.005f), 0.042f), white, "Pelvis", melt: 0.01f)
            .Add(Ball(rabbit.AtHead(0, -0.014f, 0.092f), V(0.040f, 0.028f, 0.026f)), white, Head, melt: 0.01f)
            .Add(Ball(rabbit.AtHead(0, 0.004f, 0.115f), V(0.011f, 0.008f, 0.008f)), 0xE58A94, Head, melt: 0);
        BothSides((s, side) =>
        {
            // An ear and a thigh.
            var root = rabbit.AtHead(s * 0.040f, 0.09f, 0);
            // The fur and the pink mark turn by the same angle about the same root, which keeps
            // the pink on the front of the ear. The sign of s makes the two ears lean in opposite
            // directions. The thigh is tied to the hind leg's bone so that it swings with the leg.
            rabbit.Add(Ball(root + V(0, 0.095f, 0), V(0.032f, 0.112f, 0.018f)).Turn(root, 0, 0, s * -12), fur, Head, melt: 0.015f)
                .Paint(Ball(root + V(0, 0.105f, 0.018f), V(0.017f, 0.078f, 0.014f)).Turn(root, 0, 0, s * -12), Pink)
                .Add(Ball(rabbit["LegB" + side] + V(s * 0.012f, -0.015f, 0.01f), V(0.042f, 0.062f, 0.066f)), fur, "LegB" + side, melt: 0.02f);
        });
        return rabbit;
    }

    static Beast Bear()
    {
        PartMaterial fur = 0x8A5A38, light = 0xD8B48A, honey = 0xF2B02E;
        // The honey pot below is set at fixed coordinates on the body bone and does not follow
        // height or girth. Change either of them and the pot has to be moved to rest on the back
        // again.
        var bear = Face(Body(fur, fur * 0.7f, girth: 0.108f, tail: V(0, 0, -0.04f), height: 0.18f, neck: 0.12f), fur, eyes: Ink, width: 0.115f);
        // The tail, the muzzle and the nose.
        bear.Add(Ball(bear["Tail1"] + V(0, -0.01f, -0.015f), 0.028f), fur, "Pelvis", melt: 0.01f)
            .Add(Ball(bear.AtHead(0, -0.014f, 0.100f), V(0.046f, 0.036f, 0.040f)), light, Head, melt: 0.01f)
            .Add(Ball(bear.AtHead(0, 0.002f, 0.137f), V(0.018f, 0.012f, 0.011f)), Ink, Head, melt: 0)
            // A pot of honey on the back.
            .Add(Ball(V(0, 0.345f, -0.06f), V(0.062f, 0.058f, 0.062f)), 0xB8623A, "Body", melt: 0)
            .Add(Ring(V(0, 0.398f, -0.06f), 0.040f, 0.012f), 0xB8623A, "Body", melt: 0.01f)
            .Add(Ball(V(0, 0.405f, -0.06f), V(0.040f, 0.016f, 0.040f)), honey, "Body", melt: 0)
            .Add(Cone(V(0.044f, 0.402f, -0.04f), V(0.058f, 0.355f, -0.035f), 0.012f, 0.014f), honey, "Body", melt: 0.01f);
        // The ears.
        BothSides((s, _) => bear.Add(Ball(bear.AtHead(s * 0.084f, 0.094f, 0.004f), V(0.036f, 0.036f, 0.020f)), fur, Head, melt: 0.01f)
            .Paint(Ball(bear.AtHead(s * 0.086f, 0.098f, 0.024f), V(0.019f, 0.019f, 0.014f)), light));
        Bib(bear, light, fur);
        return bear;
    }

    /// <summary>
    /// Makes the young striped boar and the armoured one on the same body. The flag selects the eye
    /// colour, the length of the tusks, and either stripes or iron.
    /// </summary>
    static Beast Boar(PartMaterial hide, bool isArmoured)
    {
        PartMaterial dark = 0x3B2620, iron = 0xB4BEC8;
        var body = Body(hide, dark, girth: 0.102f, tail: V(0, 0.05f, -0.06f), height: 0.15f, neck: 0.06f);
        var boar = Face(body, hide, eyes: isArmoured ? 0xD0581E : Ink, width: 0.11f).TailOf(hide, from: 0.012f, to: 0.010f);
        boar.Add(Cone(boar.AtHead(0, -0.018f, 0.07f), boar.AtHead(0, -0.024f, 0.122f), 0.046f, 0.038f), hide, Head, melt: 0.02f)
            .Add(Ball(boar.AtHead(0, -0.024f, 0.153f), V(0.038f, 0.031f, 0.016f)), 0xD99A88, Head, melt: 0);
        // A nostril, a tusk and an ear on each side.
        BothSides((s, _) =>
        {
            var tusk = boar.AtHead(s * 0.040f, -0.046f, 0.115f);
            // Both tusks start alike and curve outwards and up. The tip rises 0.060 for the
            // armoured boar and 0.028 for the young one.
            boar.Paint(Ball(boar.AtHead(s * 0.014f, -0.022f, 0.168f), V(0.007f, 0.010f, 0.012f)), dark)
                .Add(Tube(0.013f, 0.006f, tusk, tusk + V(s * 0.028f, 0.008f, 0.014f), tusk + V(s * 0.036f, isArmoured ? 0.060f : 0.028f, 0.026f)), Ivory, Head, melt: 0)
                .Add(Cone(boar.AtHead(s * 0.070f, 0.074f, 0.01f), boar.AtHead(s * 0.125f, 0.108f, 0.02f), 0.030f, 0.008f), hide, Head, melt: 0.01f);
            // This leaves only the callback for the current side. The other side and the iron
            // bands below still follow.
            if (isArmoured)
                return;
            // The stripes of a young boar.
            for (var i = 0; i < 2; i++)
            {
                // Two stripes on each side, at 0.03 and 0.075 from the middle. They run along the
                // body from z -0.20 to 0.10, and colour only the hide.
                boar.Paint(SharpBox(V(s * (0.03f + i * 0.045f), 0.26f, -0.05f), V(0.008f, 0.07f, 0.15f)), 0xE6CCA0, onlyOn: hide);
            }
        });
        if (!isArmoured)
            return boar;
        // Three iron bands with spikes, and a plate on the forehead.
        for (var i = 0; i < 3; i++)
        {
            var at = V(0, 0.165f, 0.06f - i * 0.082f);
            // Each band is tied to the part of the trunk it lies on, from front to back, so the
            // armour moves with the spine instead of staying rigid.
            var bone = i switch { 0 => "Chest", 1 => "Body", _ => "Pelvis" };
            // And keeps only what the lengthwise cylinder and the box share. The box spans y from
            // 0.165 to 0.345, so the lower half of the cylinder is dropped and an arch over the
            // back remains, 0.072 wide. The radius falls from 0.118 to 0.112, still above the
            // girth of 0.102, so the iron lies outside the hide.
            boar.Add(Cone(at + V(0, 0, 0.1f), at - V(0, 0, 0.1f), 0.118f - i * 0.003f).And(Box(at + V(0, 0.09f, 0), V(0.2f, 0.09f, 0.036f), round: 0.008f)), iron, bone, melt: 0)
                .Add(Cone(at + V(0, 0.11f, 0), at + V(0, 0.165f, -0.012f), 0.020f, 0.005f), Gold, bone, melt: 0);
        }
        return boar.Add(Ball(boar.AtHead(0, 0.074f, 0.045f), V(0.052f, 0.038f, 0.062f)), iron, Head, melt: 0);
    }

    static Beast Deer(PartMaterial coat, PartMaterial light, PartMaterial antler, int tines)
    {
        var deer = Face(Body(coat, coat * 0.45f, girth: 0.068f, tail: V(0, 0.04f, -0.04f), height: 0.25f, neck: 0.16f), coat, Ink, width: 0.090f);
        // The tail, the muzzle and the nose.
        deer.Add(Cone(deer["Tail1"] + V(0, -0.02f, 0.03f), deer["Tail1"] + V(0, 0.025f, -0.01f), 0.026f, 0.012f), light, "Pelvis", melt: 0.01f)
            .Add(Cone(deer.AtHead(0, -0.010f, 0.06f), deer.AtHead(0, -0.022f, 0.125f), 0.044f, 0.028f), light, Head, melt: 0.015f)
            .Add(Ball(deer.AtHead(0, -0.010f, 0.148f), V(0.014f, 0.010f, 0.010f)), Ink, Head, melt: 0);
        BothSides((s, _) =>
        {
            // An ear and an antler.
            var root = deer.AtHead(s * 0.036f, 0.095f, 0.01f);
            // The antler grows with its tines. One tine puts the top 0.040 out and 0.085 up from
            // the root, and three put it 0.096 out and 0.195 up.
            var top = root + V(s * (0.012f + 0.028f * tines), 0.03f + 0.055f * tines, -0.03f);
            deer.Add(Ball(deer.AtHead(s * 0.118f, 0.066f, 0), V(0.050f, 0.026f, 0.014f)), coat, Head, melt: 0.01f)
                .Paint(Ball(deer.AtHead(s * 0.124f, 0.066f, 0.014f), V(0.030f, 0.013f, 0.012f)), Pink)
                .Add(Cone(root, top, 0.013f, 0.008f), antler, Head, melt: 0.005f);
            for (var i = 1; i <= tines; i++)
            {
                // The forks divide the beam evenly: one sits halfway, and three sit at 1/4, 1/2
                // and 3/4. The float in the divisor matters, since integer division would put them
                // all at the root.
                var fork = Vector3.Lerp(root, top, i / (tines + 1f));
                // Odd forks point outwards and rise little, while even ones point inwards and rise
                // steeply, so neighbours do not run side by side.
                deer.Add(Cone(fork, fork + V(s * (i % 2 == 0 ? -0.030f : 0.046f), i % 2 == 0 ? 0.055f : 0.022f, 0.026f), 0.010f, 0.007f), antler, Head, melt: 0.005f);
            }
            // Spots on the back.
            for (var i = 0; i < 5; i++)
            {
                // Five spots on each side zigzag from z 0.03 back to -0.13. Even ones lie higher
                // and closer to the spine. The heights are fixed to suit this body height of 0.25.
                deer.Paint(Ball(V(s * (i % 2 == 0 ? 0.036f : 0.062f), i % 2 == 0 ? 0.315f : 0.285f, 0.03f - i * 0.04f), 0.015f), light, onlyOn: coat);
            }
        });
        Bib(deer, light, coat);
        return deer;
    }

    static Beast Griffin()
    {
        PartMaterial lion = 0xC89450, plume = 0xF4ECDA, beak = 0xF0B030;
        // Body cannot describe wings, so the build is written out here. The wing points, from
        // shoulder through wrist to tip, are given for one side and mirrored below.
        var build = new BeastBuild
        {
            Height = 0.19f, HalfLength = 0.12f, Width = 0.056f, Neck = V(0, 0.125f, 0.08f), Tail = V(0, 0.02f, -0.22f), HeadTop = 0.55f,
            Wing = [V(0.05f, 0.26f, 0), V(0.19f, 0.32f, -0.07f), V(0.39f, 0.29f, -0.17f)],
        };
        // The flights are added to the walking clips before Shaped filters them, and Tame lets
        // hover and fly through. The trunk has the lion's colour, the feet that of the beak, and
        // the head is covered in plumage.
        var griffin = Face(Shaped(build, [.. BeastClips.All(build.Height, pace: 1.25f), .. Dragons.Flights(beat: 0.55f)], lion, beak, 0.080f), plume, Ink, width: 0.095f)
            .TailOf(lion, from: 0.016f, to: 0.013f);
        // The tuft of the tail, the feathers of the neck and the beak.
        griffin.Add(Ball(griffin["Tail2"] + build.Tail * 0.55f, V(0.028f, 0.028f, 0.042f)), 0x7A4A26, "Tail2", melt: 0.01f)
            .Add(Ball(griffin["Neck"] + V(0, 0.025f, 0.025f), V(0.084f, 0.086f, 0.080f)), plume, "Neck", melt: 0.02f)
            .Add(Tube(0.032f, 0.008f, griffin.AtHead(0, 0.002f, 0.088f), griffin.AtHead(0, -0.002f, 0.138f), griffin.AtHead(0, -0.040f, 0.156f)), beak, Head, melt: 0);
        BothSides((s, side) =>
        {
            // Multiplying by V(s, 1, 1) flips only x, which carries the stored points over to the
            // current side.
            var shoulder = build.Wing[0] * V(s, 1, 1);
            var wrist = build.Wing[1] * V(s, 1, 1);
            var tip = build.Wing[2] * V(s, 1, 1);
            // A tuft of feathers, and the front edge of the wing.
            griffin.Add(Cone(griffin.AtHead(s * 0.055f, 0.075f, 0), griffin.AtHead(s * 0.085f, 0.135f, -0.055f), 0.028f, 0.007f), plume, Head, melt: 0.015f)
                .Add(Cone(shoulder, wrist, 0.030f, 0.024f), plume, "Wing1" + side, melt: 0.01f)
                .Add(Cone(wrist, tip, 0.024f, 0.010f), plume, "Wing2" + side, melt: 0.01f);
            // Three feathers on the inner part of the wing, four on the outer one.
            for (var i = 0; i < 7; i++)
            {
                // The inner feathers sit at 0.3, 0.6 and 0.9 of the way from shoulder to wrist.
                // The outer ones sit at 0.08, 0.32, 0.56 and 0.80 of the way from wrist to tip, so
                // none falls exactly on a joint.
                var quill = i < 3 ? Vector3.Lerp(shoulder, wrist, 0.3f + i * 0.3f) : Vector3.Lerp(wrist, tip, (i - 3) * 0.24f + 0.08f);
                // The sideways reach grows with i, from 0 to 0.066, which fans the feathers out
                // towards the tip. The test on i must match the one above, so that a feather
                // follows the wing bone it grows from.
                griffin.Add(Cone(quill, quill + V(s * i * 0.011f, -0.075f, -0.10f), 0.030f, 0.022f), i < 3 ? lion : plume, (i < 3 ? "Wing1" : "Wing2") + side, melt: 0.01f);
            }
        });
        return griffin;
    }
}
