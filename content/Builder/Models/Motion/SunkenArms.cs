using System.Numerics;

namespace Builder.Models;

/// <summary>Checks that no animation clip moves an arm deep into the figure's own body.</summary>
public static class SunkenArms
{
    /// <summary>Maximum depth of an arm in the trunk, in metres.</summary>
    const float Resting = 0.03f, Moving = 0.06f;

    /// <summary>Height in metres above which the trunk follows the chest, and below which it follows the spine.</summary>
    const float Waist = 1.12f;

    static readonly string[] Rests = ["wait", "idle", "battle"];

    public static void Check(string model, Figure figure)
    {
        if (figure is not { Skeleton: { } skeleton, Trunk: { } trunk })
            return;
        var solver = new PoseSolver(skeleton);
        foreach (var clip in figure.Clips)
        {
            var isRest = Rests.Contains(clip.Name);
            var limit = isRest ? Resting : Moving;
            var steps = isRest ? 4 : 12;
            for (var i = 0; i < steps; i++)
            {
                var time = clip.Length * i / steps;
                var bones = ToModelSpace(skeleton, solver.Solve(clip.At(time)));
                foreach (var side in (string[])["R", "L"])
                {
                    var depth = DepthOf(side, skeleton, bones, trunk);
                    var arm = side == "R" ? "right" : "left";
                    if (depth > limit)
                        throw new ModelSourceException($"{model} has its {arm} arm {depth * 100:0} cm inside its body, in the clip \"{clip.Name}\" at {time:0.0#} s.");
                }
            }
        }
    }

    /// <summary>Returns the depth of an arm in the trunk, in metres; negative if the arm is outside.</summary>
    static float DepthOf(string side, Skeleton skeleton, Matrix4x4[] bones, Shape trunk)
    {
        var shoulder = PositionOf("Arm" + side);
        var elbow = PositionOf("Forearm" + side);
        var fist = PositionOf("Effect_" + side);
        Matrix4x4.Invert(bones[skeleton.IndexOf("Chest")], out var toChest);
        Matrix4x4.Invert(bones[skeleton.IndexOf("Spine")], out var toSpine);
        var deepest = float.MinValue;
        for (var i = 0; i <= 8; i++)
        {
            // Leaves out the half of the upper arm that is next to the shoulder.
            var point = i < 3 ? Vector3.Lerp(shoulder, elbow, 0.6f + 0.2f * i) : Vector3.Lerp(elbow, fist, (i - 3) / 5f);
            // Converts the point to the rest pose, in which trunk is modelled.
            var atRest = Vector3.Transform(point, toChest) + skeleton["Chest"];
            if (atRest.Y <= Waist)
                atRest = Vector3.Transform(point, toSpine) + skeleton["Spine"];
            deepest = MathF.Max(deepest, -trunk.Distance(atRest));
        }
        return deepest;

        Vector3 PositionOf(string bone) => bones[skeleton.IndexOf(bone)].Translation;
    }

    /// <summary>Returns the joints in the model's coordinates instead of those of their parent bones.</summary>
    internal static Matrix4x4[] ToModelSpace(Skeleton skeleton, Joint[] joints)
    {
        var bones = new Matrix4x4[joints.Length];
        for (var i = 0; i < joints.Length; i++)
        {
            var parent = skeleton.Bones[i].Parent;
            bones[i] = joints[i].Matrix * (parent < 0 ? Matrix4x4.Identity : bones[parent]);
        }
        return bones;
    }
}
