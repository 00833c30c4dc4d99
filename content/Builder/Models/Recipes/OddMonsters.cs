/*
 * Builds the recipes for seven monsters, pairing a name and mesh settings with a method that makes
 * a figure. A figure combines a skeleton, a set of clips and a shape model whose parts are
 * attached to bones. The work goes from bones to clips to shapes, and the variants then add parts
 * to a finished base: four slimes start from Slime, and Vaultmother starts from Spider. Bones are
 * found by name, so a name used in a skeleton must match the one in the shapes and in the pose
 * strings of the clips. Bone and shape positions share one model space with the ground at height 0
 * and faces towards positive Z.
 */
using System.Numerics;
using static Builder.Models.Clip;
using static Builder.Models.Gait;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Monsters with unusual bodies: slimes, spiders and the bat.</summary>
public static class OddMonsters
{
    /// <summary>
    /// Shared by the slimes' eyes and by the bat's pupils and feet, so a new value recolours both
    /// kinds of monster.
    /// </summary>
    static readonly PartMaterial Ink = 0x1E1A24;

    /// <summary>
    /// The entries pass methods and not finished figures, so a figure is made when its method is
    /// called. Spider needs a lambda because it takes colours; the others have no parameters.
    /// </summary>
    public static IEnumerable<Recipe> All() =>
    [
        new("monster_slime", Step: 0.0135f, Triangles: 3500, DewSlime),
        new("monster_slime_honey", 0.0135f, 4500, HoneySlime),
        new("monster_slime_mire", 0.0135f, 4500, MireSlime),
        new("monster_slime_grave", 0.0135f, 4500, GraveSlime),
        new("monster_spider", 0.0115f, 9000, () => Spider(shell: 0x4A3A5C, stripe: 0xC9503F, joint: 0x2E2438)),
        new("boss_vaultmother", 0.0115f, 11000, Vaultmother),
        new("monster_bat", 0.0085f, 6000, Bat),
    ];

    /// <summary>Returns a skeleton with one bone for the body and some for effects.</summary>
    internal static Skeleton Bones(float middle, float top, string body = "Body")
    {
        // Positions are given in model space and not relative to the parent, which is why callers
        // can also use them as end points for shapes.
        var bones = new Skeleton();
        bones.Add("Root", "", Vector3.Zero);
        bones.Add(body, "Root", V(0, middle, 0));
        // Sits a fifth of the top height above the body bone. For the spider, with middle 0.38 and
        // top 0.80, that is 0.38 + 0.16 = 0.54.
        bones.Add("Effect_Hit", body, V(0, middle + top * 0.2f, 0));
        bones.Add("Effect_Head", body, V(0, top, 0));
        // This bone and the name card hang from Root, so they stay put while a clip hops, flattens
        // or overturns the body. The hit and head bones follow the body.
        bones.Add("Effect_Bottom", "Root", Vector3.Zero);
        bones.Add("Effect_Namecard", "Root", V(0, top + 0.2f, 0));
        return bones;
    }

    internal static Figure Slime(PartMaterial jelly, PartMaterial light, IEnumerable<Clip> clips, bool isAfloat = false)
    {
        // The body bone lies on the ground, so scaling it squashes the slime towards the floor and
        // not towards its own centre.
        var bones = Bones(middle: 0, top: 0.62f);
        bones.Add("Top", "Body", V(0, 0.30f, 0));
        // The clips come from the caller, and may only use bones that exist here: those from
        // Bones, and Top.
        var figure = new Figure { Skeleton = bones, Clips = [.. clips] };
        // Shares a point of the jelly between two bones, so that it bends smoothly when Top tilts.
        // The value given to Ease is 0 at height 0.05, 0.5 at 0.275 and 1 at 0.50. The two weights
        // add up to 1 whatever Ease returns.
        void Wobble(Vector3 point, Action<string, float> follow)
        {
            var high = Ease((point.Y - 0.05f) / 0.45f);
            follow("Top", high);
            follow("Body", 1 - high);
        }
        var slime = figure.SdfModel;
        // Cuts the slime's body off at the ground, unless it floats.
        var floor = SharpBox(V(0, 0.5f, 0), V(1, isAfloat ? 1 : 0.5f, 1));
        slime.Add(Ball(V(0, 0.20f, 0), V(0.36f, 0.30f, 0.34f)).And(floor), jelly, Wobble, melt: 0.12f);
        // A low, wide disc that spreads the base where the slime rests on the ground. A floating
        // slime keeps its round underside instead.
        if (!isAfloat)
            slime.Add(Ball(V(0, 0.05f, 0), V(0.42f, 0.10f, 0.40f)).And(floor), jelly, Wobble, melt: 0.12f);
        // The peak ends at 0.60 plus a tip radius of 0.022, which agrees with the top height of
        // 0.62 given to Bones. Move both together.
        slime.Add(Cone(V(0, 0.44f, 0), V(0.02f, 0.60f, -0.02f), 0.085f, 0.022f), jelly, Wobble, melt: 0.14f);
        slime.Paint(Ball(V(-0.14f, 0.42f, 0.18f), V(0.062f, 0.040f, 0.10f)), light);
        slime.Paint(Ball(V(-0.235f, 0.33f, 0.18f), V(0.022f, 0.028f, 0.10f)), light);
        BothSides((s, _) =>
        {
            // An eye with two highlights, and a pink cheek.
            slime.Add(Ball(V(s * 0.118f, 0.270f, 0.292f), V(0.052f, 0.078f, 0.036f)), Ink, "Top", melt: 0);
            // The small offset is not multiplied by s, so the highlight lies on the same side of
            // both eyes, as if lit by one lamp: x is 0.104 for one eye and -0.132 for the other.
            slime.Paint(Ball(V(s * 0.118f - 0.014f, 0.306f, 0.326f), V(0.021f, 0.025f, 0.03f)), 0xFFFFFF);
            slime.Paint(Ball(V(s * 0.118f + 0.016f, 0.236f, 0.326f), V(0.011f, 0.013f, 0.03f)), 0xBFD8F0);
            slime.Paint(Ball(V(s * 0.215f, 0.180f, 0.26f), V(0.042f, 0.022f, 0.08f)), 0xF08FA8);
        });
        // The mouth.
        slime.Paint(Ball(V(0, 0.195f, 0.34f), V(0.036f, 0.026f, 0.05f)).Cut(SharpBox(V(0, 0.225f, 0.34f), V(0.1f, 0.03f, 0.1f))), 0x7A2F4A);
        return figure;
    }

    /// <summary>A blue slime with a daisy on top.</summary>
    static Figure DewSlime()
    {
        var slime = Slime(jelly: 0x4FB8E4, light: 0xB9ECF6, SlimeClips());
        // The stem starts just below the tip of the slime's peak at 0.60, so no gap shows between
        // them.
        var foot = V(0.02f, 0.58f, -0.02f);
        var flower = V(0.06f, 0.76f, 0.01f);
        slime.SdfModel.Add(Tube(0.020f, 0.016f, foot, V(0.01f, 0.68f, -0.02f), flower), 0x58A43A, "Top", melt: 0);
        slime.SdfModel.Add(Ball(flower + V(0, 0.010f, 0.014f), V(0.052f, 0.052f, 0.036f)), 0xFFC832, "Top", melt: 0);
        // The petals start straight above the flower's centre and turn about it in steps of 45
        // degrees, which closes the circle after eight. As eight is even, the two shades alternate
        // all the way round.
        for (var i = 0; i < 8; i++)
        {
            slime.SdfModel.Add(Ball(flower + V(0, 0.084f, 0), V(0.034f, 0.058f, 0.018f)).Turn(flower, 0, 0, i * 45), i % 2 == 0 ? 0xFFFFFF : 0xEEF2F8, "Top", melt: 0);
        }
        return slime;
    }

    /// <summary>A yellow slime with a beehive for a hat.</summary>
    static Figure HoneySlime()
    {
        PartMaterial straw = 0xB5722E;
        var slime = Slime(jelly: 0xF0AC36, light: 0xFFE49A, SlimeClips());
        // The rings shrink faster towards the top, giving a dome: the radii are 0.165, 0.149,
        // 0.121, 0.081 and 0.029. A sixth ring would get a negative radius, so a taller hive needs
        // another formula.
        for (var i = 0; i < 5; i++)
        {
            slime.SdfModel.Add(Ring(V(0, 0.455f + 0.062f * i, -0.01f), 0.165f - 0.006f * i * i - 0.010f * i, 0.040f), i % 2 == 0 ? straw : straw * 0.86f, "Top", melt: 0);
        }
        // Fills the hollow middle of the rings. At the lowest ring the core is almost 0.150 wide,
        // and the ring's inner edge is at 0.165 - 0.040 = 0.125, so they overlap.
        slime.SdfModel.Add(Cone(V(0, 0.44f, -0.01f), V(0, 0.72f, -0.01f), 0.150f, 0.050f), straw, "Top", melt: 0);
        slime.SdfModel.Add(Ball(V(0, 0.545f, 0.165f), V(0.046f, 0.050f, 0.030f)), 0x3A2418, "Top", melt: 0);
        return slime;
    }

    /// <summary>A green slime with toadstools on top.</summary>
    static Figure MireSlime()
    {
        var slime = Slime(jelly: 0x748A3E, light: 0xC0CC7E, SlimeClips());
        // The values are the stem's x and z, the height of the cap and its radius. The stems start
        // at height 0.36, inside the jelly at these places; one placed further out could start in
        // the open.
        foreach (var (x, z, high, wide) in (ReadOnlySpan<(float, float, float, float)>)[(0.02f, -0.02f, 0.78f, 0.175f), (-0.20f, -0.06f, 0.60f, 0.115f), (0.20f, 0.02f, 0.55f, 0.095f)])
        {
            // Moves the cap a little further out than its stem, so the side toadstools lean away
            // from the middle: x goes from -0.20 to -0.23.
            var cap = V(x * 1.15f, high, z);
            slime.SdfModel.Add(Cone(V(x, 0.36f, z), cap, wide * 0.34f, wide * 0.26f), 0xEFE4CC, "Top", melt: 0);
            // The box ends 0.04 of the cap's radius below its centre, so the underside is cut flat
            // and a dome remains.
            slime.SdfModel.Add(Ball(cap, V(wide, wide * 0.68f, wide)).Cut(SharpBox(cap - V(0, wide, 0), V(1, wide * 0.96f, 1))), 0xC2452E, "Top", melt: 0);
            for (var i = 0; i < 4; i++)
            {
                // Spots are 1.7 radians apart, about 97 degrees. The term with x turns the pattern
                // by a different angle on each of the three caps, so they don't look like copies.
                var (side, ahead) = MathF.SinCos(i * 1.7f + x * 9);
                slime.SdfModel.Paint(Ball(cap + V(side * wide * 0.66f, wide * 0.42f, ahead * wide * 0.66f), wide * 0.20f), 0xF6EEDC);
            }
        }
        return slime;
    }

    /// <summary>A purple slime with a gravestone on top.</summary>
    static Figure GraveSlime()
    {
        PartMaterial stone = 0x9A9CA2;
        var slime = Slime(jelly: 0x8A7FA6, light: 0xD6CFE6, SlimeClips());
        var foot = V(0.02f, 0.42f, -0.05f);
        var middle = V(0.02f, 0.62f, -0.05f);
        // The cylinder lies along Z at the upper edge of the box and has the same half width,
        // 0.135, which rounds off the top of the stone. The joined shape is then tilted about its
        // foot.
        slime.SdfModel.Add(Join(Box(middle, V(0.135f, 0.150f, 0.045f), round: 0.012f), Cuff(middle + V(0, 0.150f, -0.045f), middle + V(0, 0.150f, 0.045f), 0.135f, 0.135f)).Turn(foot, -6, 10, 9), stone, "Top", melt: 0);
        for (var i = 0; i < 3; i++)
        {
            // The lines need the same turn about the same foot as the stone, or they would slide
            // off its face. Each is 0.012 shorter in half width and shifted by 0.012, so their
            // ends on the positive X side stay level at 0.062. The paint is limited to the stone's
            // colour and starts in front of its middle, so the back stays plain.
            slime.SdfModel.Paint(SharpBox(middle + V(0.012f * (i - 1), 0.185f - 0.058f * i, 0.05f), V(0.074f - 0.012f * i, 0.014f, 0.04f)).Turn(foot, -6, 10, 9), stone * 0.50f, onlyOn: stone);
        }
        slime.SdfModel.Add(Ball(foot + V(-0.07f, 0.07f, 0.05f), V(0.075f, 0.050f, 0.055f)), 0x6E9450, "Top", melt: 0.01f);
        return slime;
    }

    /// <summary>
    /// These clips move only Body and Top, so they fit any figure from Slime. Hop serves both walk
    /// and run, with a lower jump for walk.
    /// </summary>
    internal static IEnumerable<Clip> SlimeClips()
    {
        // The slime is in the air from phase 0.3 to 0.8.
        static void Hop(float phase, Pose pose, float far)
        {
            // Half a sine wave: 0 at take-off, 1 at phase 0.55 and 0 at landing. Max keeps a
            // rounding error near the landing from pushing the body below the ground.
            var air = phase is > 0.3f and < 0.8f ? MathF.Max(0, MathF.Sin((phase - 0.3f) / 0.5f * MathF.PI)) : 0;
            // Positive values flatten the slime and negative ones stretch it. At phase 0.15 it is
            // 1, for a scale of 120 70 120; at the height of the jump it is -0.55, for 89 116.5
            // 89. The three parts meet at 0 at phases 0.3 and 0.8, and the cycle starts and ends
            // at 0, so nothing jumps.
            var squash = -0.55f * air;
            if (phase < 0.3f)
                squash = MathF.Sin(phase / 0.3f * MathF.PI);
            else if (phase > 0.8f)
                squash = 0.9f * MathF.Sin((phase - 0.8f) / 0.2f * MathF.PI);
            pose.Move("Body", 0, air * 24 * far, 0);
            pose.Set("Body.scale", 100 + 20 * squash, 100 - 30 * squash, 100 + 20 * squash);
            pose.Set("Top", 10 * air * far + 8 * Wave(phase - 0.2f));
        }
        // One motion serves six clip names, so a change here alters the attacks, the skill and the
        // jump together.
        var jump = Keyed("attack1", 0.75f, stance: "",
            (0.20f, "Body.scale 125 62 125, Top -16"),
            (0.34f, "Body.scale 84 132 92, Body.move 0 20 22, Top 30"),
            (0.44f, "Body.scale 126 66 126, Body.move 0 0 34, Top 26"),
            (0.58f, "Body.scale 94 112 94, Body.move 0 4 12, Top -10"));
        // Ends knockDown, at its full length of 0.7, and starts standup at 0, so the second clip
        // takes over from the first without a jump.
        var flat = "Body.scale 150 22 150";
        return
        [
            Cycle("wait", 1.8f, (phase, pose) =>
            {
                // Width and height change in opposite directions, which keeps the volume nearly
                // the same: 1.035 x 0.94 x 1.035 is about 1.007.
                pose.Set("Body.scale", 100 + 3.5f * Wave(phase), 100 - 6 * Wave(phase), 100 + 3.5f * Wave(phase));
                pose.Set("Top", 2 * Wave(phase - 0.3f), 0, 3 * Wave(phase - 0.2f));
            }),
            Cycle("walk", 0.9f, (phase, pose) => Hop(phase, pose, 0.6f)),
            Cycle("run", 0.6f, (phase, pose) => Hop(phase, pose, 1)),
            Keyed("idle", 2.4f, stance: "", (0.4f, "Top 0 36 0, Body.scale 96 108 96"), (1.0f, "Top 0 36 0"), (1.5f, "Top 0 -36 0, Body.scale 106 92 106"), (2.0f, "Top 0 -30 0, Body.scale 96 106 96")),
            jump, jump.Named("attack2"), jump.Named("attack3"), jump.Named("attack4"), jump.Named("skill1_1"), jump.Named("jump"),
            Keyed("hit", 0.4f, stance: "", (0.07f, "Body.scale 118 78 112, Top -28 12, Body.move 0 0 -8"), (0.20f, "Body.scale 92 112 94, Top 14")),
            Keyed("knockBack", 0.7f, stance: "", (0.10f, "Body.scale 84 116 84, Top -34, Body.move 0 12 -20"), (0.32f, "Body.scale 122 70 122, Top 20, Body.move 0 0 -14")),
            Keyed("knockDown", 0.7f, stance: "", (0.12f, "Body.scale 80 126 80, Body.move 0 16 -12"), (0.34f, "Body.scale 160 26 160"), (0.7f, flat)),
            Keyed("standup", 0.7f, stance: "", (0f, flat), (0.35f, "Body.scale 82 128 82"), (0.5f, "Body.scale 108 90 108")),
            Keyed("dead", 1.0f, stance: "", (0.14f, "Body.scale 82 128 82, Top -14"), (0.40f, "Body.scale 130 50 130"), (1.0f, "Body.scale 168 10 168")),
            Cycle("groggy", 1.6f, (phase, pose) =>
            {
                // The two tilts are a quarter of a cycle apart, so the top sways in a circle and
                // not along a line.
                pose.Set("Top", 18 * Wave(phase), 0, 18 * Wave(phase - 0.25f));
                pose.Set("Body.scale", 108, 88, 108);
            }),
            Keyed("spawn", 0.9f, stance: "", (0f, "Body.scale 150 8 150"), (0.3f, "Body.scale 78 136 78, Body.move 0 10"), (0.5f, "Body.scale 116 80 116"), (0.68f, "Body.scale 95 108 95")),
        ];
    }

    /// <summary>A spider with two rows of thorns on her abdomen, and glowing eggs between them.</summary>
    static Figure Vaultmother()
    {
        PartMaterial thorn = 0xE6DCC4, egg = new PartMaterial(new(0.72f, 1f, 0.42f));
        // Takes over the spider's skeleton, legs and clips; only parts on the abdomen are added,
        // so they are attached to its bone, Tail1.
        var mother = Spider(shell: 0x2C2A3A, stripe: 0x9CDC4A, joint: 0x1C1A26);
        for (var i = 0; i < 7; i++)
        {
            // Spreads seven places in an arch over the back, from about -72 to 72 degrees, with
            // the fourth straight up. Sine gives the sideways part and cosine the upward part.
            var (side, up) = MathF.SinCos((i - 3) * 0.42f);
            foreach (var back in (float[])[-0.20f, -0.40f])
            {
                var foot = V(side * 0.180f, 0.49f + up * 0.165f, back);
                // The thorns start just under the surface of the abdomen, so their bases are
                // covered. The row at -0.40 points backwards and the one at -0.20 slightly
                // forwards.
                mother.SdfModel.Add(Cone(foot, foot + V(side * 0.200f, up * 0.260f, back < -0.3f ? -0.120f : 0.020f), 0.030f, 0.005f), thorn, "Tail1", melt: 0.01f);
            }
            mother.SdfModel.Add(Ball(V(side * 0.175f, 0.50f + up * 0.165f, -0.300f), V(0.048f, 0.048f, 0.052f)), egg.Glow(), "Tail1", melt: 0.01f);
        }
        return mother;
    }

    static Figure Spider(PartMaterial shell, PartMaterial stripe, PartMaterial joint)
    {
        var bones = Bones(middle: 0.38f, top: 0.80f);
        // The pose strings of the clips call this bone Head, so they depend on the value of this
        // constant.
        bones.Add(Person.HeadBone, "Body", V(0, 0.38f, 0.14f));
        bones.Add("Tail1", "Body", V(0, 0.40f, -0.12f));
        var legs = new List<(string Name, float Phase)>();
        for (var row = 0; row < 4; row++)
        {
            BothSides((s, side) =>
            {
                // Joins a row letter and the side, as in AR or AL for the front pair. The clips
                // use these names to lift the front feet.
                var name = (char)('A' + row) + side;
                // The rows point 48, 14, -20 and -54 degrees from the sideways direction; positive
                // angles point forwards.
                var turn = (48 - row * 34) * MathF.PI / 180;
                var away = V(s * MathF.Cos(turn), 0, MathF.Sin(turn));
                bones.Add("Leg" + name, "Body", V(0, 0.37f, 0.02f) + away * 0.13f);
                // The knee is at 0.62, above both the hip at 0.37 and the foot at 0.02, which
                // gives the arched leg. The upward vector in the IK entry below goes with this
                // bend.
                bones.Add("Shin" + name, "Leg" + name, V(0, 0.62f, 0.02f) + away * 0.42f);
                bones.Add("Foot" + name, "Shin" + name, V(0, 0.02f, 0.02f) + away * 0.74f);
                bones.TwoBoneIKs.Add(new("Leg" + name, "Shin" + name, "Foot" + name, Vector3.UnitY, Stands: true));
                // Each leg steps alternately with the opposite leg and with its neighbours on the same side.
                var ofRow = row % 2 == 0 ? 0 : 0.5f;
                // With the shift per row, the offsets are 0, 0.56, 0.12 and 0.68 on one side, and
                // 0.5 more on the other. The shift of 0.06 keeps legs of the same group from
                // landing at the same moment.
                var ofSide = s > 0 ? 0 : 0.5f;
                legs.Add((name, ofRow + ofSide + row * 0.06f));
            });
        }
        // The list of legs must be full by now, because SpiderClips reads it at once to write the
        // curled pose.
        var figure = new Figure { Skeleton = bones, Scale = 1.1f, Clips = [.. SpiderClips(legs)] };
        var spider = figure.SdfModel;
        // The body, the head, and the abdomen with its stripes.
        spider.Add(Ball(V(0, 0.39f, 0.05f), V(0.135f, 0.100f, 0.155f)), shell, "Body", melt: 0.05f);
        spider.Add(Ball(V(0, 0.38f, 0.21f), V(0.105f, 0.090f, 0.095f)), shell, Person.HeadBone, melt: 0.04f);
        spider.Add(Ball(V(0, 0.49f, -0.30f), V(0.215f, 0.195f, 0.250f)), shell, "Tail1", melt: 0.03f);
        // The three stripes sink from 0.69 to 0.63 towards the rear, following the curve of the
        // abdomen. If that ball is moved or resized, they must follow.
        spider.Paint(Ball(V(0, 0.69f, -0.22f), V(0.075f, 0.1f, 0.050f)), stripe);
        spider.Paint(Ball(V(0, 0.68f, -0.35f), V(0.105f, 0.1f, 0.045f)), stripe);
        spider.Paint(Ball(V(0, 0.63f, -0.47f), V(0.070f, 0.1f, 0.035f)), stripe);
        BothSides((s, _) =>
        {
            // Two eyes and a fang.
            spider.Add(Ball(V(s * 0.045f, 0.405f, 0.288f), V(0.029f, 0.033f, 0.024f)), new PartMaterial(new(1f, 0.35f, 0.25f)).Glow(), Person.HeadBone, melt: 0);
            spider.Add(Ball(V(s * 0.086f, 0.435f, 0.252f), 0.017f), new PartMaterial(new(1f, 0.35f, 0.25f)).Glow(), Person.HeadBone, melt: 0);
            spider.Add(Tube(0.026f, 0.006f, V(s * 0.040f, 0.325f, 0.275f), V(s * 0.052f, 0.285f, 0.320f), V(s * 0.026f, 0.225f, 0.325f)), 0xEDE3CE, Person.HeadBone, melt: 0);
        });
        foreach (var (name, _) in legs)
        {
            var hip = bones["Leg" + name];
            var knee = bones["Shin" + name];
            var foot = bones["Foot" + name];
            spider.Add(Cone(hip, knee, 0.036f, 0.030f), shell, "Leg" + name, melt: 0.01f);
            // The shin's two colours overlap between 0.56 and 0.62 of its length, so there is no
            // gap where they meet. Both pieces hang on the shin bone; the foot bone carries no
            // shape and serves as the target for steps.
            spider.Add(Cone(knee, Vector3.Lerp(knee, foot, 0.62f), 0.028f, 0.021f), shell, "Shin" + name, melt: 0.01f);
            spider.Add(Cone(Vector3.Lerp(knee, foot, 0.56f), foot, 0.024f, 0.007f), joint, "Shin" + name, melt: 0);
            // Slightly thicker than the ends of both leg pieces, so it covers the joint when the
            // knee bends.
            spider.Add(Ball(knee, 0.037f), stripe, "Shin" + name, melt: 0);
        }
        return figure;
    }

    static IEnumerable<Clip> SpiderClips(List<(string Name, float Phase)> legs)
    {
        // The start of a pose string, with a closing comma so that the leg angles can be joined
        // on. It rolls the body by 170 degrees, almost onto its back, with the feet released from
        // the ground.
        const string Curled = "FeetOffGround 1, Body.move 0 -14 0, Body 0 0 170, ";
        void Crawl(float phase, Pose pose, float stride)
        {
            foreach (var (name, offset) in legs)
            {
                // The offset takes the phase past 1, up to about 2.18 for the last leg. The two
                // leg groups are about half a cycle apart, so a stand of 0.55 lets their times on
                // the ground overlap.
                Step(pose, "Foot" + name, phase + offset, stand: 0.55f, stride, lift: 12, roll: 0, inward: 0);
            }
            // The body bobs twice in a cycle, once for each group of legs.
            pose.Move("Body", 0.8f * Wave(phase), 1.2f * Wave(phase * 2), 0);
            pose.Set("Body", 0, 3 * Wave(phase), 2 * Wave(phase));
            pose.Set("Tail1", 3 * Wave(phase * 2 - 0.2f), -5 * Wave(phase - 0.1f));
        }
        // Adds the same bend for all eight legs. The full pose is held at the end of knockDown and
        // dead, and starts standup, so these clips join up.
        var curl = Curled + string.Join(", ", legs.Select(leg => $"Leg{leg.Name} 0 0 -20, Shin{leg.Name} 0 0 -70"));
        // Both front feet rise and then strike at 0.32. The venomFangs clip below names that time
        // when it moves the strike to 0.4, so change the two together.
        var bite = Keyed("attack1", 0.7f, stance: "",
            (0.20f, "Body.move 0 8 -14, Body -16, Head -10, FootAR.move 4 26 10, FootAL.move 4 26 10"),
            (0.32f, "Body.move 0 -6 24, Body 12, Head 14, FootAR.move -8 0 24, FootAL.move -8 0 24, Tail1 -12"),
            (0.44f, "Body.move 0 -6 20, Body 10, Head 6, FootAR.move -8 0 22, FootAL.move -8 0 22"));
        // The abdomen swings up to its furthest point at 0.42, the time that the web clip below
        // refers to.
        var spit = Keyed("attack2", 0.9f, stance: "",
            (0.28f, "Body.move 0 12 -6, Body 12, Tail1 34"),
            (0.42f, "Body.move 0 4 4, Body 22, Tail1 72"),
            (0.58f, "Body.move 0 4 2, Body 20, Tail1 64"));
        return
        [
            Cycle("wait", 2.2f, (phase, pose) =>
            {
                pose.Move("Body", 0, 1.5f * Wave(phase), 0);
                pose.Set("Tail1", 4 * Wave(phase - 0.2f));
                // Max drops the lower half of the wave, so the foot taps and never goes below its
                // place. The other front foot is half a wave behind, so they take turns.
                pose.Move("FootAR", 0, MathF.Max(0, 7 * Wave(phase * 2)), 0);
                pose.Move("FootAL", 0, MathF.Max(0, 7 * Wave(phase * 2 - 0.5f)), 0);
            }),
            Cycle("walk", 0.8f, (phase, pose) => Crawl(phase, pose, 26)),
            Cycle("run", 0.42f, (phase, pose) => Crawl(phase, pose, 36)),
            Keyed("idle", 2.0f, stance: "", (0.4f, "FootAR.move -10 26 -2, Head 10 12"), (0.8f, "FootAR.move -14 20 -4, Head 14 14"), (1.2f, "FootAR.move 0 0 0, FootAL.move -12 24 -2, Head 12 -12"), (1.6f, "FootAL.move -14 18 -4")),
            bite, spit, bite.Named("attack3"), spit.Named("attack4"), spit.Named("skill1_1"),
            bite.Retimed("venomFangs", newLength: 1.0f, poseAt: 0.32f, movesTo: 0.4f), spit.Retimed("web", newLength: 0.9f, poseAt: 0.42f, movesTo: 0.45f),
            Keyed("jump", 0.7f, stance: "", (0.14f, "Body.move 0 -16"), (0.34f, "FeetOffGround 0.6, Body.move 0 40, Body -10"), (0.52f, "FeetOffGround 0, Body.move 0 -14")),
            Keyed("hit", 0.4f, stance: "", (0.07f, "Body.move 3 -8 -10, Body -12 6 5, Tail1 14"), (0.2f, "Body.move 0 -5 -4")),
            Keyed("knockBack", 0.7f, stance: "", (0.10f, "Body.move 0 6 -26, Body -22"), (0.32f, "Body.move 0 -14 -16, Body 4")),
            Keyed("knockDown", 0.8f, stance: "", (0.2f, "FeetOffGround 0.6, Body.move 0 26, Body 0 0 60"), (0.5f, curl), (0.8f, curl)),
            Keyed("standup", 0.8f, stance: "", (0f, curl), (0.35f, "FeetOffGround 0.7, Body.move 0 20, Body 0 0 70"), (0.6f, "FeetOffGround 0, Body.move 0 -12, Body 0 0 0")),
            Keyed("dead", 1.1f, stance: "", (0.2f, "Body.move 0 6 -6, Body -14"), (0.45f, "FeetOffGround 0.7, Body.move 0 24, Body 0 0 80"), (0.75f, curl), (1.1f, curl)),
            Cycle("groggy", 1.6f, (phase, pose) =>
            {
                pose.Move("Body", 6 * Wave(phase), -12, 6 * Wave(phase - 0.25f));
                pose.Set("Body", 6 * Wave(phase), 0, 8 * Wave(phase - 0.25f));
            }),
            Keyed("spawn", 0.9f, stance: "", (0f, "Body.move 0 -32"), (0.4f, "Body.move 0 14, Body -12"), (0.6f, "Body.move 0 -4")),
        ];
    }

    static Figure Bat()
    {
        PartMaterial fur = 0x5B4570, web = 0x93568A, light = 0xC9A9C9;
        // The bat hovers: its body is 1.05 above the ground and no clip has to place its feet.
        var bones = Bones(middle: 1.05f, top: 1.45f);
        bones.Add("Tail1", "Body", V(0, 0.95f, -0.04f));
        BothSides((s, side) =>
        {
            bones.Add("Wing1" + side, "Body", V(s * 0.10f, 1.10f, -0.02f));
            bones.Add("Wing2" + side, "Wing1" + side, V(s * 0.34f, 1.24f, -0.03f));
        });
        var figure = new Figure { Skeleton = bones, Clips = [.. BatClips()] };
        var bat = figure.SdfModel;
        // The body with its pale belly, and the mouth.
        bat.Add(Ball(V(0, 1.07f, 0), V(0.145f, 0.150f, 0.135f)), fur, "Body", melt: 0.03f);
        bat.Add(Ball(V(0, 0.98f, 0.058f), V(0.085f, 0.070f, 0.070f)), light, "Body", melt: 0);
        bat.Paint(Ball(V(0, 1.052f, 0.16f), V(0.045f, 0.014f, 0.08f)), 0x3A1E34);
        BothSides((s, side) =>
        {
            // An eye, a tooth, an ear and a foot.
            bat.Add(Ball(V(s * 0.056f, 1.115f, 0.108f), V(0.036f, 0.042f, 0.026f)), 0xF4E9C8, "Body", melt: 0);
            bat.Paint(Ball(V(s * 0.050f, 1.112f, 0.136f), V(0.016f, 0.022f, 0.03f)), Ink);
            bat.Add(Cone(V(s * 0.024f, 1.045f, 0.134f), V(s * 0.024f, 1.012f, 0.146f), 0.010f, 0.003f), 0xFFFFFF, "Body", melt: 0);
            bat.Add(Cone(V(s * 0.080f, 1.18f, 0), V(s * 0.135f, 1.36f, -0.02f), 0.058f, 0.010f), fur, "Body", melt: 0.02f);
            bat.Paint(Ball(V(s * 0.108f, 1.265f, 0.05f), V(0.024f, 0.060f, 0.04f)), web);
            bat.Add(Cone(V(s * 0.045f, 0.93f, 0), V(s * 0.05f, 0.86f, 0.02f), 0.020f, 0.014f), Ink, "Body", melt: 0);
            // Reads the joints back from the skeleton, so the wing's shape keeps to its bones if
            // they are moved.
            var shoulder = bones["Wing1" + side];
            var wrist = bones["Wing2" + side];
            var tip = V(s * 0.72f, 1.12f, -0.05f);
            var low = V(s * 0.10f, 0.98f, -0.03f);
            var outer = V(s * 0.52f, 0.94f, -0.04f);
            var middle = V(s * 0.30f, 0.95f, -0.035f);
            bat.Add(Cone(shoulder, wrist, 0.024f, 0.018f), fur, "Wing1" + side, melt: 0.01f);
            bat.Add(Cone(wrist, tip, 0.018f, 0.014f), fur, "Wing2" + side, melt: 0.01f);
            bat.Add(Cone(wrist, outer, 0.016f, 0.014f), fur, "Wing2" + side, melt: 0.01f);
            bat.Add(Cone(wrist, middle, 0.018f, 0.014f), fur, "Wing2" + side, melt: 0.01f);
            // Four thin triangles with shared edges make up the wing's skin. The inner two follow
            // the upper wing bone and the outer two the lower one, so the wing folds at the line
            // from wrist to middle.
            bat.Add(Sheet(shoulder, wrist, middle, 0.010f), web, "Wing1" + side, melt: 0);
            bat.Add(Sheet(shoulder, low, middle, 0.010f), web, "Wing1" + side, melt: 0);
            bat.Add(Sheet(wrist, middle, outer, 0.010f), web, "Wing2" + side, melt: 0);
            bat.Add(Sheet(wrist, outer, tip, 0.010f), web, "Wing2" + side, melt: 0);
        });
        return figure;
    }

    static IEnumerable<Clip> BatClips()
    {
        void Fly(float phase, Pose pose, float beats, float lean)
        {
            // The number of beats must be whole, or the wings would jump where the cycle starts
            // again. Three beats in 1.44 seconds give 0.48 seconds a beat for wait.
            var beat = phase * beats;
            // The body's rise and fall trails the wing beat by about a third of a beat, so it
            // seems to be carried by the wings.
            pose.Move("Body", 3 * Wave(phase), 7 * Wave(beat - 0.35f) + 3 * Wave(phase), 0);
            pose.Set("Body", lean + 4 * Wave(beat - 0.4f), 0, 3 * Wave(phase));
            foreach (var side in (string[])["R", "L"])
            {
                // Both wings get the same angles without a change of sign, as in the pose strings.
                // The outer wing follows 0.17 of a beat later, which makes the wing bend like a
                // whip.
                pose.Set("Wing1" + side, 0, 8 * Wave(beat - 0.25f), 42 * Wave(beat) + 4);
                pose.Set("Wing2" + side, 0, 0, 32 * Wave(beat - 0.17f));
            }
        }
        // Adds wing beats of about 0.35 seconds to a clip.
        Clip Flown(Clip clip) => clip.And((phase, pose) =>
        {
            foreach (var side in (string[])["R", "L"])
            {
                // Added to the keyed pose and not set, so the wing angles of the clip are kept.
                // Rounding gives a whole number of beats: 0.75 seconds gives 2 and 0.9 gives 3. A
                // clip shorter than half a beat would get none.
                pose.Add("Wing1" + side, 0, 0, 36 * Wave(phase * MathF.Round(clip.Length / 0.35f)));
                pose.Add("Wing2" + side, 0, 0, 26 * Wave(phase * MathF.Round(clip.Length / 0.35f) - 0.17f));
            }
        });
        // Lowers the body from 1.05 to about 0.13, close to its half depth of 0.135, so it lies on
        // the ground once tipped over. Used by knockDown, standup and dead, which set the wings
        // themselves and so are not wrapped in Flown.
        const string Fallen = "Body.move 0 -92 0, Body -86, Wing1R 0 0 -26, Wing1L 0 0 -26, Wing2R 0 0 -14, Wing2L 0 0 -14";
        // The wing beats are added before the clip is copied under other names, so the copies have
        // them too.
        var dive = Flown(Keyed("attack1", 0.75f, stance: "",
            (0.20f, "Body.move 0 22 -22, Body -26"),
            (0.36f, "Body.move 0 -24 40, Body 34"),
            (0.50f, "Body.move 0 -12 34, Body 4")));
        return
        [
            Cycle("wait", 1.44f, (phase, pose) => Fly(phase, pose, beats: 3, lean: 0)),
            Cycle("walk", 0.8f, (phase, pose) => Fly(phase, pose, 2, 14)),
            Cycle("run", 0.66f, (phase, pose) => Fly(phase, pose, 2, 30)),
            Flown(Keyed("idle", 1.8f, stance: "", (0.5f, "Body 0 90 0, Body.move 0 14"), (1.0f, "Body 0 250 0, Body.move 0 14"), (1.8f, "Body 0 360 0"))),
            dive, dive.Named("attack2"), dive.Named("attack3"), dive.Named("attack4"), dive.Named("skill1_1"), dive.Named("jump"),
            Flown(Keyed("hit", 0.4f, stance: "", (0.08f, "Body.move 6 -6 -14, Body -30 14 12"), (0.22f, "Body.move 0 -8 -6"))),
            Flown(Keyed("knockBack", 0.7f, stance: "", (0.12f, "Body.move 0 6 -34, Body -40"), (0.36f, "Body.move 0 -14 -20, Body 8"))),
            Keyed("knockDown", 0.7f, stance: "", (0.35f, Fallen), (0.7f, Fallen)),
            Keyed("standup", 0.8f, stance: "", (0f, Fallen), (0.3f, "Body.move 0 -70 0, Body -20, Wing1R 0 0 50, Wing1L 0 0 50"), (0.5f, "Body.move 0 -30 0, Body 0, Wing1R 0 0 -40, Wing1L 0 0 -40")),
            Keyed("dead", 1.0f, stance: "", (0.14f, "Body.move 0 10 -8, Body -20, Wing1R 0 0 40, Wing1L 0 0 40"), (0.55f, Fallen), (1.0f, Fallen)),
            Cycle("groggy", 1.4f, (phase, pose) =>
            {
                // Fly has to come first, because it sets the body's pose outright; the sway and
                // the drop of 20 are then added to it.
                Fly(phase, pose, beats: 3, lean: 10);
                pose.Add("Body", 0, 0, 20 * Wave(phase));
                pose.MoveFurther("Body", 12 * Wave(phase), -20, 0);
            }),
            Flown(Keyed("spawn", 0.9f, stance: "", (0f, "Body.move 0 60 0, Body 0 -180 0, Body.scale 20 20 20"), (0.6f, "Body.move 0 -6 0, Body 0 0 0, Body.scale 106 106 106"))),
        ];
    }
}
