/*
 * Places the bones of a figure from its proportions, and registers the arms and legs for two-bone
 * inverse kinematics. Positions are in metres from the ground in the resting pose, not relative to
 * the parent, and Person builds its shapes directly on them. The body's scale is not applied here.
 * Each bone is added after its parent.
 */
using System.Numerics;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Creates the skeleton of two-legged figures, with bones for weapons and effects.</summary>
public static class PersonSkeleton
{
    public static Skeleton Make(PersonBuild build)
    {
        var w = build.Shoulders;
        var hips = build.Hips;
        var bones = new Skeleton();
        bones.Add("Root", "", Vector3.Zero);
        bones.Add("Pelvis", "Root", V(0, 0.92f, 0));
        bones.Add("Spine", "Pelvis", V(0, 1.02f, 0));
        bones.Add("Chest", "Spine", V(0, 1.15f, 0));
        bones.Add("Neck", "Chest", V(0, 1.36f, -0.005f));
        bones.Add(Person.HeadBone, "Neck", V(0, 1.43f, 0));
        BothSides((s, side) =>
        {
            bones.Add("Clavicle" + side, "Chest", V(s * 0.05f, 1.29f, 0));
            bones.Add("Arm" + side, "Clavicle" + side, V(s * 0.192f * w, 1.275f, 0));
            // Half the width of a skirt. The mesher would join arms that touch it.
            var skirt = 0.176f * MathF.Max(hips, build.Belly * 0.98f);
            // The skirt's radius must match the one in Person.Skirt. Normally 0.255 exceeds 0.176
            // + 0.065 = 0.241 and the shoulders decide; with hips of 1.3, 0.229 + 0.065 = 0.294
            // pushes the elbow outwards.
            bones.Add("Forearm" + side, "Arm" + side, V(s * MathF.Max(0.255f * MathF.Max(w, 0.95f), skirt + 0.065f), 1.045f, -0.012f));
            bones.Add("Hand" + side, "Forearm" + side, V(s * MathF.Max(0.292f * MathF.Max(w, 1.02f), skirt + 0.100f), 0.83f, 0.030f));
            // Person.Hand uses the same three offsets to model the fingers around this point, so
            // change them together.
            var fist = bones["Hand" + side] + V(s * 0.002f, -0.056f, 0.016f);
            bones.Add("Weapon_Bone_" + side, "Hand" + side, fist, build.HoldsUpright ? Angles.Turn(-90, 0, 0) : Quaternion.Identity);
            bones.Add("Effect_" + side, "Hand" + side, fist);
            bones.TwoBoneIKs.Add(new("Arm" + side, "Forearm" + side, "Hand" + side, -Vector3.UnitZ, Stands: false));

            bones.Add("Leg" + side, "Pelvis", V(s * 0.088f * hips, 0.88f, 0));
            bones.Add("Shin" + side, "Leg" + side, V(s * 0.098f * hips, 0.49f, 0.012f));
            bones.Add("Foot" + side, "Shin" + side, V(s * 0.104f * hips, 0.092f, -0.012f));
            // Knees bend forwards and elbows backwards, as their small offsets in the resting pose
            // already do.
            bones.TwoBoneIKs.Add(new("Leg" + side, "Shin" + side, "Foot" + side, Vector3.UnitZ, Stands: true));
        });
        // Added even for figures without a cape, so that shared clips can move these bones.
        bones.Add("Cape1", "Chest", V(0, 1.32f, -0.12f));
        bones.Add("Cape2", "Cape1", V(0, 1.00f, -0.19f));
        bones.Add("Cape3", "Cape2", V(0, 0.68f, -0.25f));
        // Adds the bone that holds the right hand's weapon while it is sheathed.
        if (build.HoldsUpright)
            bones.Add("Socket_weapon_R", "Chest", V(-0.02f, 1.02f, -0.245f), Angles.Turn(-90, 0, 0) * Angles.Turn(0, 24, 90));
        else
            bones.Add("Socket_weapon_R", "Chest", V(0.17f, 1.40f, -0.235f), Angles.Turn(90, 0, 0) * Angles.Turn(0, -28, 90));
        // Adds the bone that holds the left hand's weapon or shield while it is sheathed.
        bones.Add("Socket_weapon_L", "Chest", V(0, 1.12f, -0.27f), Angles.Turn(90, 0, 0) * Angles.Turn(0, 28, -90));
        bones.Add("Effect_Head", Person.HeadBone, V(0, 1.43f + 0.33f * build.Head, 0));
        bones.Add("Effect_Hit", "Chest", V(0, 1.12f, 0.05f));
        bones.Add("Effect_Bottom", "Root", Vector3.Zero);
        // Hangs from the root, so it does not sink when the body falls, unlike Effect_Head. A
        // normal head puts it at 1.96 m, 20 cm above that bone.
        bones.Add("Effect_Namecard", "Root", V(0, 1.60f + 0.36f * build.Head, 0));
        return bones;
    }
}
