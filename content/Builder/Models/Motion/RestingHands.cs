using System.Numerics;

namespace Builder.Models;

/// <summary>Refuses a figure that waits with a hand or a forearm inside its own body: that is seen for as long as it stands.</summary>
public static class RestingHands
{
    /// <summary>How far a hand may sink into the trunk, in metres: clothes give way.</summary>
    private const float Soft = 0.03f;

    private static readonly string[] Resting = ["wait", "idle", "battle"];

    public static void Check(string model, Figure figure)
    {
        if (figure is not { Skeleton: { } skeleton, Trunk: { } trunk })
        {
            return;
        }
        var poser = new Poser(skeleton);
        foreach (var clip in figure.Clips.Where(clip => Resting.Contains(clip.Name)))
        {
            foreach (var part in (float[])[0, 0.25f, 0.5f, 0.75f])
            {
                var places = Places(skeleton, poser.Solve(clip.At(clip.Length * part)));
                foreach (var side in (string[])["R", "L"])
                {
                    if (Depth(skeleton, places, trunk, side) is > Soft and var depth)
                    {
                        throw new ModelSourceException($"{model} waits with its {(side == "R" ? "right" : "left")} arm {depth * 100:0} cm inside its body, in the movement \"{clip.Name}\" at {clip.Length * part:0.0#} s.");
                    }
                }
            }
        }
    }

    /// <summary>The trunk is as the spine carries it; its own bending is less than what counts here.</summary>
    private static float Depth(Skeleton skeleton, Matrix4x4[] places, Shape trunk, string side)
    {
        Matrix4x4.Invert(places[skeleton.IndexOf("Spine")], out var back);
        var (elbow, fist) = (places[skeleton.IndexOf("Forearm" + side)].Translation, places[skeleton.IndexOf("Effect_" + side)].Translation);
        return -Enumerable.Range(0, 6).Min(i => trunk.Distance(Vector3.Transform(Vector3.Lerp(elbow, fist, i / 5f), back) + skeleton["Spine"]));
    }

    private static Matrix4x4[] Places(Skeleton skeleton, Joint[] joints)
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
