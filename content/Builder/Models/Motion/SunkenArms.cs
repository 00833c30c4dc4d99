using System.Numerics;

namespace Builder.Models;

/// <summary>Refuses a figure that has an arm inside its own body: at rest that is seen for as long as it stands, in a blow whenever a camera comes near.</summary>
public static class SunkenArms
{
    /// <summary>How far the bones of an arm may sink into the trunk, in metres: clothes give way, and movements pass.</summary>
    const float Resting = 0.03f, Moving = 0.06f;

    /// <summary>Above it the trunk follows the chest.</summary>
    const float Waist = 1.12f;

    static readonly string[] Rests = ["wait", "idle", "battle"];

    public static void Check(string model, Figure figure)
    {
        if (figure is not { Skeleton: { } skeleton, Trunk: { } trunk })
            return;
        var poseSolver = new PoseSolver(skeleton);
        foreach (var clip in figure.Clips)
        {
            var (limit, steps) = Rests.Contains(clip.Name) ? (Resting, 4) : (Moving, 12);
            for (var i = 0; i < steps; i++)
            {
                var time = clip.Length * i / steps;
                var places = Places(skeleton, poseSolver.Solve(clip.At(time)));
                foreach (var side in (string[])["R", "L"])
                {
                    if (Depth(skeleton, places, trunk, side) is var depth && depth > limit)
                        throw new ModelSourceException($"{model} has its {(side == "R" ? "right" : "left")} arm {depth * 100:0} cm inside its body, in the movement \"{clip.Name}\" at {time:0.0#} s.");
                }
            }
        }
    }

    /// <summary>From the middle of the upper arm to the fist. The trunk is as chest and spine carry its two halves.</summary>
    static float Depth(Skeleton skeleton, Matrix4x4[] places, Shape trunk, string side)
    {
        Vector3 shoulder = Place("Arm" + side), elbow = Place("Forearm" + side), fist = Place("Effect_" + side);
        Matrix4x4.Invert(places[skeleton.IndexOf("Chest")], out var fromChest);
        Matrix4x4.Invert(places[skeleton.IndexOf("Spine")], out var fromSpine);
        var deepest = float.MinValue;
        for (var i = 0; i <= 8; i++)
        {
            var point = i < 3 ? Vector3.Lerp(shoulder, elbow, 0.6f + 0.2f * i) : Vector3.Lerp(elbow, fist, (i - 3) / 5f);
            var inChest = Vector3.Transform(point, fromChest) + skeleton["Chest"];
            deepest = MathF.Max(deepest, -trunk.Distance(inChest.Y > Waist ? inChest : Vector3.Transform(point, fromSpine) + skeleton["Spine"]));
        }
        return deepest;

        Vector3 Place(string bone) => places[skeleton.IndexOf(bone)].Translation;
    }

    static Matrix4x4[] Places(Skeleton skeleton, Joint[] joints)
    {
        var places = new Matrix4x4[joints.Length];
        for (var i = 0; i < joints.Length; i++)
        {
            var parent = skeleton.Bones[i].Parent;
            places[i] = joints[i].Matrix * (parent < 0 ? Matrix4x4.Identity : places[parent]);
        }
        return places;
    }
}
