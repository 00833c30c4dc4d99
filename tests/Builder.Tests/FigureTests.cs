/*
 * Checks people, their poses, faces, portraits and weapons, mostly by measuring the geometry that
 * the recipes produce. Pose tests run a text or clip through PoseSolver, which gives one joint per
 * bone; PlaceOf turns these into matrices in model space when a test needs the place of a hand or
 * cape. Other tests sample a figure's distance field, its finished mesh or its pictures. The tests
 * share no state, only the small helpers Number and PlaceOf.
 */
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Builder.Models;
using SkiaSharp;

namespace Builder.Tests;

public class FigureTests
{
    [Fact]
    public void LeftGrip_moves_only_the_left_arm()
    {
        const string Arms = "ArmR 42 -36 4, ForearmR 62, ArmL 30 0 2";
        var bones = PersonSkeleton.Make(new());
        // Both poses have the same arm angles, so a joint can only differ because of LeftGrip.
        Joint[] free = new PoseSolver(bones).Solve(Pose.Read(Arms)), holding = new PoseSolver(bones).Solve(Pose.Read("LeftGrip 1 -16, " + Arms));
        Assert.Equal(["ArmL", "ClavicleL", "ForearmL", "HandL"],
            bones.Bones.Select(bone => bone.Name).Where(name => free[bones.IndexOf(name)] != holding[bones.IndexOf(name)]).Order(StringComparer.Ordinal));
    }

    [Theory]
    [InlineData("Pelvis.mov")]
    [InlineData("Pelvis@")]
    [InlineData("Tail1")]
    [InlineData("Tail1.move")]
    public void A_pose_channel_without_effect_is_refused(string channel)
    {
        var solver = new PoseSolver(PersonSkeleton.Make(new()));
        // Valid channels must pass first; otherwise a check that refuses everything would satisfy
        // the next line.
        solver.Check(Pose.Read("Pelvis 1, Pelvis.move 1, Head.scale 90, FeetOffGround 1"), "walk");
        // The message must contain the channel, because a pose text can hold many of them.
        Assert.Contains(channel, Assert.Throws<ArgumentException>(() => solver.Check(Pose.Read(channel + " 1"), "walk")).Message);
    }

    [Fact]
    public void A_pose_with_an_arm_inside_the_body_is_refused()
    {
        // Gives a person one clip with one pose. The check throws if an arm lies inside the body,
        // so returning is a pass.
        static void Check(string clip, string pose) => SunkenArms.Check("guard", new Person(new(), [Clip.Keyed(clip, 1, pose)]).Figure);
        Check("battle", FightClips.Ready);
        Check("battle", FightClips.HeavyReady);
        // Turns the left arm into the body. The message must name the figure, the arm and the
        // clip.
        var mistake = Assert.Throws<ModelSourceException>(() => Check("battle", "ArmL 0 0 -40")).Message;
        Assert.StartsWith("guard has its left arm", mistake);
        Assert.Contains("\"battle\"", mistake);
        // Attack clips are held to the same rule as the stance.
        Assert.Throws<ModelSourceException>(() => Check("attack1", "ArmL 0 0 -40"));
    }

    /// <summary>A change to a recipe file must also rebuild the models whose recipes call it.</summary>
    [Fact]
    public void A_recipe_file_depends_on_every_file_that_it_calls()
    {
        // Ruins.cs and Trees.cs call each other, so following the calls must stop at files already
        // seen. Ships.cs contains the word Trees without calling a member, which does not count as
        // a dependency.
        var texts = new Dictionary<string, string> { ["Trees.cs"] = "Ruins.Arch()", ["Ruins.cs"] = "Trees.Roots()", ["Towns.cs"] = "Ruins.Arch()", ["Ships.cs"] = "Trees" };
        // The result includes the file itself and files reached indirectly: Towns calls Ruins, and
        // Ruins calls Trees.
        Assert.Equal(["Ruins.cs", "Towns.cs", "Trees.cs"], ModelStep.WithBorrowed("Towns.cs", texts));
        Assert.Equal(["Ships.cs"], ModelStep.WithBorrowed("Ships.cs", texts));
    }

    /// <summary>The figure bends over a blade in the ground: a straight line from its left shoulder to the hilt would cross the chest.</summary>
    [Fact]
    public void The_left_arm_reaches_a_hilt_without_crossing_the_chest()
    {
        const string Bent = "Pelvis 30 -2, Spine 26, Chest 12, ArmR 56 -22 0, ForearmR 10, HandR -44, ";
        SunkenArms.Check("warrior", new Person(new(), [Clip.Keyed("wait", 1, Bent + "LeftGrip 1 -16")]).Figure);
    }

    /// <summary>Portraits use Unbend to paint eyes and mouths on a head of any shape.</summary>
    [Fact]
    public void Unbend_reverses_Bend_for_every_shape_of_a_head()
    {
        foreach (var face in (Face[])[Face.Heart, Face.Full, Face.Slender, Face.Square, Face.Long, Face.Broad, Face.Gaunt])
        {
            for (var i = 0; i < 200; i++)
            {
                // Spreads 200 points over a grid of 5 by 8 by 5 using integer division. For i = 87
                // the steps are 2, 1 and 2, which gives (0.06, 0.045, 0.10).
                var point = new Vector3(i % 5 * 0.03f, 0.02f + i / 5 % 8 * 0.025f, 0.06f + i / 40 * 0.02f);
                // Allows half a millimetre, so Unbend may be an approximation.
                Assert.InRange(Vector3.Distance(face.Unbend(face.Bend(point)), point), 0, 0.0005f);
            }
        }
    }

    /// <summary>Hair models include the eyebrows, which would lie under the skin of a larger head.</summary>
    [Fact]
    public void Characters_with_player_hair_have_heads_of_the_default_size()
    {
        // Makes each recipe once and keeps the figures that carry a hair model.
        var wearers = Recipes.All.Select(recipe => (recipe.Name, Figure: recipe.Make()))
            .Where(one => one.Figure.Carries.Exists(worn => worn.Model.StartsWith("hair_", StringComparison.Ordinal))).ToArray();
        Assert.NotEmpty(wearers);
        // The size in the game is the product of both factors: a head of 1.25 on a figure scaled
        // by 0.8 passes.
        Assert.All(wearers, one => Assert.True(MathF.Abs(one.Figure.HeadSize * one.Figure.Scale - 1) < 0.001f, one.Name));
    }

    /// <summary>Skin that covers part of an eye is visible from the game's camera, even at a low level of detail.</summary>
    [Fact]
    public void Skin_covers_no_part_of_the_eyes_at_any_level_of_detail()
    {
        Face[] faces = [Face.Ordinary, Face.Broad, Face.Gaunt, Face.Square];
        // Builds a bare head for each face and tests all its levels, because simplification can
        // pull skin over the eye at a coarse level only.
        foreach (var mesh in faces.SelectMany(face => Model.Build(new("face", 0.0105f, 1600, () => new Person(new() { Face = face }, []).Head(0xF0C3A0, 0x2E2220, 0x2F6B4C).Figure)).Levels))
        {
            // The grid covers the opening of one eye, with heights measured from the centre of the
            // skull.
            for (var x = 0.042f; x < 0.068f; x += 0.003f)
            {
                for (var y = 0.124f; y < 0.150f; y += 0.003f)
                {
                    var colour = ColourFromTheFront(mesh, new(x, Person.Skull.Y + y));
                    // Recognises skin by its tint: each component exceeds the next by more than a
                    // quarter. (0.9, 0.6, 0.4) is skin, while white or grey is not.
                    Assert.False(colour.X > colour.Y * 1.25f && colour.Y > colour.Z * 1.25f, $"skin at {x:0.000} {y:0.000} with {mesh.TriangleCount} triangles");
                }
            }
        }

        // Looks along the z axis at one place and returns the colour of the frontmost triangle
        // there. If no triangle covers the place, the result is black, which does not count as
        // skin.
        static Vector3 ColourFromTheFront(ModelMesh mesh, Vector2 place)
        {
            var nearest = float.MinValue;
            var colour = Vector3.Zero;
            for (var i = 0; i < mesh.Indices.Length; i += 3)
            {
                Vertex a = mesh.Vertices[mesh.Indices[i]], b = mesh.Vertices[mesh.Indices[i + 1]], c = mesh.Vertices[mesh.Indices[i + 2]];
                // The weights of the corners a and b at this place; c has the rest. For the
                // corners (0,0), (1,0), (0,1) and the place (0.25, 0.25), u is 0.5 and v is 0.25.
                float all = Area(a.Point, b.Point, c.Point), u = Area(new(place, 0), b.Point, c.Point) / all, v = Area(a.Point, new(place, 0), c.Point) / all;
                // A positive area means that the triangle faces the viewer, so the back of the
                // head is ignored. The condition also rejects triangles of no area, for which the
                // divisions above give no usable weights.
                var isInside = all > 0 && u >= 0 && v >= 0 && u + v <= 1;
                var z = a.Point.Z * u + b.Point.Z * v + c.Point.Z * (1 - u - v);
                // The viewer stands on the positive z side, so the largest z hides the others.
                if (isInside && z > nearest)
                {
                    nearest = z;
                    // Takes the colour of one corner without blending, which is enough to tell
                    // skin from eye.
                    colour = a.Colour;
                }
            }
            return colour;
        }

        // Twice the signed area of the triangle as seen from the front, positive if its corners
        // run anticlockwise. The z coordinates are ignored.
        static float Area(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
    }

    /// <summary>The edge pixels of each image must equal the portrait below, or an outline flickers around the eyes.</summary>
    [Fact]
    public void Shut_eyes_and_open_mouths_fit_their_portraits()
    {
        string root = Repository.FindRoot(), pictures = Path.Combine(root, "artifacts", "content", "pictures", "figures", "UI");
        var face = XDocument.Load(Path.Combine(root, "content", "ui", "fragments", "quest.xml")).Root!.Element("talking_face")!.Element("ui")!;
        var portraits = Directory.GetFiles(Path.Combine(pictures, "Npc"), "*.png");
        Assert.NotEmpty(portraits);
        foreach (var file in portraits)
        {
            using var portrait = SKBitmap.Decode(file);
            // Pixels of the portrait per unit of the layout. It need not be a whole number.
            var scale = portrait.Width / Number(face, "w");
            foreach (var part in (string[])["eyes", "mouth"])
            {
                using var piece = SKBitmap.Decode(Path.Combine(pictures, "NpcMoves", $"{Path.GetFileNameWithoutExtension(file)}_{part}.png"));
                var place = face.Elements("texture").Single(texture => (string?)texture.Attribute("name") == part);
                // A layout size can fall between pixels, so it is rounded: 31 units at a scale of
                // 1.6 are 49.6, and the image must have 50 pixels.
                Assert.Equal((piece.Width, piece.Height), (MathF.Round(Number(place, "w") * scale), MathF.Round(Number(place, "h") * scale)));
                // Converts an offset from the centre, with y upwards, to a pixel position from the
                // top left, with y downwards. With a portrait of 400, a piece of 100, y = 20 and a
                // scale of 2, top is 150 - 40 = 110.
                int left = (int)MathF.Round((portrait.Width - piece.Width) / 2f + Number(place, "x") * scale),
                    top = (int)MathF.Round((portrait.Height - piece.Height) / 2f - Number(place, "y") * scale);
                // Turns the index into a position, row by row: in a piece 10 pixels wide, 23 is
                // column 3 of row 2.
                var changed = Enumerable.Range(0, piece.Width * piece.Height).Select(i => (X: i % piece.Width, Y: i / piece.Width))
                    .Where(at => piece.GetPixel(at.X, at.Y) != portrait.GetPixel(left + at.X, top + at.Y)).ToList();
                // At least 100 pixels must differ, or the eyes would not shut visibly; at least
                // half must stay equal, or the piece does not fit the face.
                Assert.InRange(changed.Count, 100, piece.Width * piece.Height / 2);
                Assert.DoesNotContain(changed, at => at.X == 0 || at.Y == 0 || at.X == piece.Width - 1 || at.Y == piece.Height - 1);
            }
        }
    }

    /// <summary>
    /// Layout files use a decimal point, whatever the culture of the machine.
    /// </summary>
    static float Number(XElement element, string name) => float.Parse(element.Attribute(name)!.Value, CultureInfo.InvariantCulture);

    /// <summary>Converts points along the weapon's handle to the cape's rest pose. No part of the figure may lie there or up to 30 cm behind.</summary>
    [Theory]
    [InlineData("pc_melee")]
    [InlineData("pc_warrior_1")]
    [InlineData("pc_warrior_2")]
    [InlineData("pc_assassin_1")]
    [InlineData("pc_sword")]
    public void A_weapon_on_the_back_never_cuts_into_the_moving_cape(string name)
    {
        var figure = Recipes.Find(name).Make();
        var skeleton = figure.Skeleton!;
        var sdfModel = figure.SdfModel;
        // The distance is asked for a list of parts; this one names them all, so armour and
        // clothes count as well as the body.
        int[] all = [.. Enumerable.Range(0, sdfModel.Parts.Count)];
        var poseSolver = new PoseSolver(skeleton);
        // Only clips for standing, moving and riding are checked, and a figure may lack some of
        // them.
        foreach (var clip in figure.Clips.Where(clip => clip.Name is "wait" or "idle" or "walk" or "run" or "ride"))
        {
            // Samples four moments of the clip: its start, a quarter, a half and three quarters.
            for (var phase = 0f; phase < 1; phase += 0.25f)
            {
                var joints = poseSolver.Solve(clip.At(clip.Length * phase));
                for (var along = 0.1f; along <= 0.5f; along += 0.1f)
                {
                    // The handle runs along the z axis of the weapon's socket, so this is a point
                    // on it in model space for the current pose.
                    var place = Vector3.Transform(new(0, 0, along), Place(joints, "Socket_weapon_R"));
                    // Starts with the upper cape bone. If the point then lies at or below the rest
                    // height of Cape2, it belongs to the lower part of the cape, which moves with
                    // that bone, and is converted again.
                    var point = AtRest(place, joints, "Cape1");
                    if (point.Y <= skeleton["Cape2"].Y)
                        point = AtRest(place, joints, "Cape2");
                    // Negative z is behind the figure. Steps of 1 cm keep thin parts from slipping
                    // through between two samples.
                    for (var behind = 0f; behind < 0.3f; behind += 0.01f)
                    {
                        // The distance is positive outside all parts and negative inside one.
                        Assert.True(sdfModel.Distance(point - new Vector3(0, 0, behind), all) > 0, $"{clip.Name} at {phase:0.00}: {along:0.0} m down the handle");
                    }
                }
            }
        }

        // Undoes the bone's current transform, which gives the point relative to the bone, and
        // adds the bone's rest position. This is where the point would be if the cape had not
        // moved but had kept its relation to it. It holds for bones without a rotation at rest. A
        // matrix that cannot be inverted stops the test with the bone's name.
        Vector3 AtRest(Vector3 place, Joint[] joints, string bone) =>
            Matrix4x4.Invert(Place(joints, bone), out var back) ? Vector3.Transform(place, back) + skeleton[bone] : throw new ArithmeticException(bone);

        Matrix4x4 Place(Joint[] joints, string bone) => PlaceOf(skeleton, joints, bone);
    }

    [Theory]
    [InlineData("weapon_axe")]
    [InlineData("weapon_axe_plain")]
    [InlineData("weapon_cleaver")]
    [InlineData("weapon_scythe")]
    public void A_one_sided_weapon_strikes_with_its_edge(string name)
    {
        // The edge keeps its sign, so it also tells the side: bounds from -0.3 to 0.1 give -0.3,
        // and bounds from -0.1 to 0.3 give 0.3.
        var bounds = Recipes.Find(name).Make().SdfModel.Bounds;
        // The cutting edge is on the side of the weapon that reaches farther from the handle.
        var edge = bounds.High.Y > -bounds.Low.Y ? bounds.High.Y : bounds.Low.Y;
        var skeleton = PersonSkeleton.Make(new());
        var poseSolver = new PoseSolver(skeleton);
        // Fails if the heavy clips contain no attack4 or more than one.
        var chop = FightClips.Heavy().Single(clip => clip.Name == "attack4");
        // The weapon comes down between these two times.
        var motion = HeadAt(0.43f, y: 0) - HeadAt(0.40f, y: 0);
        // The direction from the handle to the edge must agree with the direction of the swing. A
        // negative product would mean that the weapon hits with its back.
        Assert.True(Vector3.Dot(HeadAt(0.40f, edge) - HeadAt(0.40f, y: 0), motion) > 0);

        // Follows a point 0.7 along the weapon from the hand, moved sideways by y. With y = 0 it
        // lies on the line of the handle.
        Vector3 HeadAt(float seconds, float y) => Vector3.Transform(new(0, y, 0.7f), PlaceOf(skeleton, poseSolver.Solve(chop.At(seconds)), "Weapon_Bone_R"));
    }

    /// <summary>
    /// The place of one bone in model space, which includes the movement of its parents. The joints
    /// must come from a solver for the same skeleton, because both are matched by index.
    /// </summary>
    static Matrix4x4 PlaceOf(Skeleton skeleton, Joint[] joints, string bone) => SunkenArms.ToModelSpace(skeleton, joints)[skeleton.IndexOf(bone)];
}
