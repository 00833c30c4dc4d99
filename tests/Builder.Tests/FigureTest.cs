/*
 * Checks people's poses and the moving parts of their portraits. The pose tests solve short pose
 * texts on a person's skeleton, or hand a person with a single clip to SunkenArms.Check, which
 * throws if an arm lies in the body. The portrait test reads the layout of the talking face from
 * the UI fragments and compares each piece, pixel by pixel, with the portrait beneath it.
 */
using System.Globalization;
using System.Xml.Linq;
using Builder.Models;
using SkiaSharp;

namespace Builder.Tests;

public class FigureTest
{
    [Fact]
    public void AGripMovesTheLeftArmAlone()
    {
        const string Arms = "ArmR 42 -36 4, ForearmR 62, ArmL 30 0 2";
        var bones = PersonSkeleton.Make(new());
        // Both poses share the same arm angles, so any difference between the joints comes from
        // the grip.
        Joint[] free = new Poser(bones).Solve(Pose.Read(Arms)), holding = new Poser(bones).Solve(Pose.Read("Grip 1 -16, " + Arms));
        // Lists the bones whose joints differ, by name. The whole list must match, so a grip that
        // also moved the spine or the right arm would fail.
        Assert.Equal(["ArmL", "ClavicleL", "ForearmL", "HandL"], bones.Bones.Select(bone => bone.Name).Where(name => free[bones.IndexOf(name)] != holding[bones.IndexOf(name)]).Order(StringComparer.Ordinal));
    }

    [Fact]
    public void NobodyHasAnArmInTheBody()
    {
        // Passes if the check does not throw.
        static void Check(string clip, string pose) => SunkenArms.Check("guard", new Person(new(), [Clip.Keyed(clip, 1, pose)]).Figure);
        Check("battle", FightClips.Ready);
        Check("battle", FightClips.HeavyReady);
        // Turns the left arm into the body. The message must name the figure, the arm and the
        // clip, so that the pose can be found.
        string mistake = Assert.Throws<ModelSourceException>(() => Check("battle", "ArmL 0 0 -40")).Message;
        Assert.StartsWith("guard has its left arm", mistake);
        Assert.Contains("\"battle\"", mistake);
        // Attack clips are checked as well, not only the stance.
        Assert.Throws<ModelSourceException>(() => Check("attack1", "ArmL 0 0 -40"));
    }

    /// <summary>Bent over a blade in the ground, where the straight way from the left shoulder to the hilt leads through the chest.</summary>
    [Fact]
    public void BothHandsReachTheHiltBeforeTheBody()
    {
        const string Bent = "Pelvis 30 -2, Spine 26, Chest 12, ArmR 56 -22 0, ForearmR 10, HandR -44, ";
        SunkenArms.Check("warrior", new Person(new(), [Clip.Keyed("wait", 1, Bent + "Grip 1 -16")]).Figure);
    }

    /// <summary>Where a piece ends it must look as the portrait under it, or a frame flickers around the eyes.</summary>
    [Fact]
    public void ShutEyesAndOpenMouthsFitTheirPortraits()
    {
        string root = Repository.FindRoot(), pictures = Path.Combine(root, "artifacts", "content", "pictures", "figures", "UI");
        var face = XDocument.Load(Path.Combine(root, "content", "ui", "fragments", "quest.xml")).Root!.Element("talking_face")!.Element("ui")!;
        string[] portraits = Directory.GetFiles(Path.Combine(pictures, "Npc"), "*.png");
        Assert.NotEmpty(portraits);
        foreach (string file in portraits)
        {
            using var portrait = SKBitmap.Decode(file);
            // Pixels of the portrait per unit of the layout: 400 pixels for a width of 200 give 2.
            float scale = portrait.Width / Number(face, "w");
            foreach (string part in (string[])["eyes", "mouth"])
            {
                using var piece = SKBitmap.Decode(Path.Combine(pictures, "NpcMoves", $"{Path.GetFileNameWithoutExtension(file)}_{part}.png"));
                var place = face.Elements("texture").Single(texture => (string?)texture.Attribute("name") == part);
                // Compares whole pixels with the scaled layout size, so the product must have no
                // fraction.
                Assert.Equal((piece.Width, piece.Height), (Number(place, "w") * scale, Number(place, "h") * scale));
                // The layout measures from the centre with y upwards, pixels count from the top
                // left with y downwards. With a portrait of 400, a piece of 100, x = 10 and a
                // scale of 2, left is 150 + 20 = 170.
                int left = (int)((portrait.Width - piece.Width) / 2f + Number(place, "x") * scale), top = (int)((portrait.Height - piece.Height) / 2f - Number(place, "y") * scale);
                var changed = Enumerable.Range(0, piece.Width * piece.Height).Select(i => (X: i % piece.Width, Y: i / piece.Width))
                    .Where(at => piece.GetPixel(at.X, at.Y) != portrait.GetPixel(left + at.X, top + at.Y)).ToList();
                // Too few changed pixels would mean that the piece shows the same face as the
                // portrait; more than half would mean that it does not match its surroundings.
                Assert.InRange(changed.Count, 100, piece.Width * piece.Height / 2);
                Assert.DoesNotContain(changed, at => at.X == 0 || at.Y == 0 || at.X == piece.Width - 1 || at.Y == piece.Height - 1);
            }
        }
    }

    /// <summary>
    /// The invariant culture keeps the decimal point valid on machines that use a comma.
    /// </summary>
    static float Number(XElement element, string name) => float.Parse(element.Attribute(name)!.Value, CultureInfo.InvariantCulture);
}
