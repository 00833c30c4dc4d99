using System.Numerics;

namespace Builder.Models;

/// <summary>Converts a pose to joints. Inverse kinematics place the feet and the left hand.</summary>
public sealed class PoseSolver(Skeleton skeleton)
{
    /// <summary>Degrees by which the left shoulder turns forward when both hands hold the same weapon.</summary>
    const float ShoulderDegrees = 32;

    /// <summary>If a cape hangs more than this many degrees from the vertical, its lower parts bend.</summary>
    const float StretchedCape = 30;

    /// <summary>Bones relative to their parents.</summary>
    readonly Joint[] _local = new Joint[skeleton.Bones.Count];

    /// <summary>Bones in model space.</summary>
    readonly Vector3[] _positions = new Vector3[skeleton.Bones.Count];
    readonly Quaternion[] _rotations = new Quaternion[skeleton.Bones.Count];

    public Joint[] Solve(Pose pose)
    {
        // Each step reads the bones that the steps above have placed.
        ReadPose(pose);
        HangCape(pose);
        foreach (var limb in skeleton.TwoBoneIKs)
        {
            if (limb.Stands)
                PlaceFoot(limb, pose);
            else if (IsLeft(limb.End) && pose["LeftGrip"].X > 0)
                GripWeapon(limb, pose["LeftGrip"]);
        }
        LevelHand(pose, "R");
        LevelHand(pose, "L");
        return [.. _local];
    }

    /// <summary>Sets each bone from its channels in the pose.</summary>
    void ReadPose(Pose pose)
    {
        for (var i = 0; i < _local.Length; i++)
        {
            var (position, rotation) = skeleton.Local(i);
            var channel = ChannelOf(skeleton.Bones[i].Name); // the bone's name, without "Bip001 "
            // Feet get no offset here. PlaceFoot applies it, unless FeetOffGround is 1.
            var isFoot = skeleton.TwoBoneIKs.Any(limb => limb.End == channel && limb.Stands);
            var offset = isFoot ? Vector3.Zero : OffsetOf(channel, pose[channel + ".move"]);
            var scale = pose.Has(channel + ".scale") ? pose[channel + ".scale"] / 100 : Vector3.One;
            _local[i] = new(position + offset, rotation * RotationOf(channel, pose[channel]), scale);
        }
        UpdateModelSpace(0);
    }

    /// <summary>Throws if the pose has an unknown channel or bone.</summary>
    public void Check(Pose pose, string clip)
    {
        foreach (var channel in pose.Channels)
        {
            var bone = channel.Replace(".move", "").Replace(".scale", "");
            var isSetting = bone is "FeetOffGround" or "LeftGrip" or "LevelR" or "LevelL";
            if (!isSetting && !skeleton.Has(bone) && !skeleton.Has("Bip001 " + bone))
                throw new ArgumentException($"Clip {clip} has the channel {channel}, which must be a bone of the figure, alone or with .move or .scale.");
        }
    }

    static string ChannelOf(string bone) => bone.StartsWith("Bip001 ", StringComparison.Ordinal) ? bone[7..] : bone;

    static bool IsLeft(string name) => name.EndsWith('L');

    static Vector3 OffsetOf(string name, Vector3 centimetres) => (IsLeft(name) ? centimetres * new Vector3(-1, 1, 1) : centimetres) / 100;

    static Quaternion RotationOf(string name, Vector3 degrees)
    {
        // Negates x so that limbs swing forward. Shins keep the sign, because knees bend back.
        var swingsForward = name.StartsWith("Arm", StringComparison.Ordinal) || name.StartsWith("Forearm", StringComparison.Ordinal) ||
            name.StartsWith("Hand", StringComparison.Ordinal) || name.StartsWith("Leg", StringComparison.Ordinal) || name.StartsWith("Foot", StringComparison.Ordinal);
        var side = IsLeft(name) ? -1 : 1;
        return Angles.Turn(swingsForward ? -degrees.X : degrees.X, degrees.Y * side, degrees.Z * side);
    }

    /// <summary>Updates a bone and all later ones, which include its children, in model space.</summary>
    void UpdateModelSpace(int first)
    {
        for (var i = first; i < _local.Length; i++)
        {
            var parent = skeleton.Bones[i].Parent;
            _positions[i] = parent < 0 ? _local[i].Position : _positions[parent] + Vector3.Transform(_local[i].Position, _rotations[parent]);
            _rotations[i] = parent < 0 ? _local[i].Rotation : _rotations[parent] * _local[i].Rotation;
        }
    }

    /// <summary>Lets a cape hang straight down, or lie on the back if the character leans forward.</summary>
    void HangCape(Pose pose)
    {
        if (!skeleton.Has("Cape1"))
            return;
        var cape = skeleton.IndexOf("Cape1");
        var downFromBack = DownFrom(skeleton.Bones[cape].Parent);
        var swing = MathF.Atan2(-downFromBack.Z, -downFromBack.Y) * 180 / MathF.PI * Uprightness(downFromBack);
        _local[cape] = _local[cape] with { Rotation = RotationOf("Cape1", pose["Cape1"] + new Vector3(Math.Clamp(swing, -6, 70), 0, 0)) };
        UpdateModelSpace(cape);
        var downFromCape = DownFrom(cape);
        // 0 if the character lies down, so that the cape does not bend.
        var stands = Uprightness(DownFrom(skeleton.IndexOf("Pelvis")));
        // A positive bend is opposite to a positive swing, so it is subtracted below.
        var bend = Math.Clamp(MathF.Atan2(downFromCape.Z, -downFromCape.Y) * 180 / MathF.PI - StretchedCape, 0, 70) * stands;
        foreach (var name in (string[])["Cape2", "Cape3"])
        {
            var part = skeleton.IndexOf(name);
            _local[part] = _local[part] with { Rotation = RotationOf(name, pose[name] - new Vector3(bend * 0.55f, 0, 0)) };
        }
        UpdateModelSpace(cape);
    }

    /// <summary>Returns the direction of gravity as seen from a bone.</summary>
    Vector3 DownFrom(int bone) => Vector3.Transform(-Vector3.UnitY, Quaternion.Conjugate(_rotations[bone]));

    /// <summary>Returns how upright a bone is, 0 to 1.</summary>
    /// <param name="down">Direction of gravity as seen from the bone.</param>
    static float Uprightness(Vector3 down) => Math.Clamp(-down.Y * 2 - 0.4f, 0, 1);

    /// <summary>Keeps the object in a hand upright if the pose sets "LevelR" or "LevelL".</summary>
    void LevelHand(Pose pose, string side)
    {
        var weight = pose["Level" + side].X;
        if (weight <= 0)
            return;
        var hand = skeleton.IndexOf("Hand" + side);
        SetModelRotation(hand, RotationOf("Hand" + side, pose["Hand" + side]), weight);
        UpdateModelSpace(hand);
    }

    void PlaceFoot(TwoBoneIK leg, Pose pose)
    {
        var offGround = Math.Clamp(pose["FeetOffGround"].X, 0, 1);
        if (offGround >= 1)
            return;
        var atRest = skeleton.Bones[skeleton.IndexOf(leg.End)].Position;
        var rotation = RotationOf(leg.End, pose[leg.End]);
        // The foot pivots on its ball, or on its heel if the toes lift.
        var pivot = new Vector3(0, -atRest.Y, pose[leg.End].X < 0 ? atRest.Y * 1.3f : -atRest.Y * 0.5f);
        var target = atRest + OffsetOf(leg.End, pose[leg.End + ".move"]) + pivot - Vector3.Transform(pivot, rotation);
        var heading = Quaternion.Normalize(rotation with { X = 0, Z = 0 });
        Reach(leg, target, rotation, Vector3.Transform(leg.RestBendDirection, heading), 1 - offGround);
    }

    /// <param name="grip">Value of the pose channel "LeftGrip". X: weight, 0 to 1. Y: distance from the right hand along the weapon, in centimetres.</param>
    void GripWeapon(TwoBoneIK arm, Vector3 grip)
    {
        var weapon = skeleton.IndexOf("Weapon_Bone_R");
        var chest = skeleton.IndexOf("Chest");
        var hand = skeleton.IndexOf(arm.End);
        var collarbone = skeleton.IndexOf("ClavicleL");
        // Turns the shoulder forward, so that the left hand reaches the weapon.
        _local[collarbone] = _local[collarbone] with { Rotation = _local[collarbone].Rotation * Angles.Turn(0, ShoulderDegrees * grip.X, 0) };
        UpdateModelSpace(collarbone);
        var handFromFist = _positions[hand] - _positions[skeleton.IndexOf("Weapon_Bone_L")];
        var target = _positions[weapon] + Vector3.Transform(new(0, 0, grip.Y / 100), _rotations[weapon]) + handFromFist;
        // Keeps the elbow beside the chest when the body leans.
        Reach(arm, target, _rotations[hand], Vector3.Transform(new(-0.85f, -0.30f, 0.45f), _rotations[chest]), grip.X);
    }

    /// <summary>Bends the limb so that its end comes to the target, or as near as it can.</summary>
    /// <param name="bendDirection">Direction in which the middle joint points.</param>
    void Reach(TwoBoneIK limb, Vector3 target, Quaternion endRotation, Vector3 bendDirection, float weight)
    {
        var upper = skeleton.IndexOf(limb.Upper);
        var lower = skeleton.IndexOf(limb.Lower);
        var end = skeleton.IndexOf(limb.End);
        var restUpper = _local[lower].Position;
        var restLower = _local[end].Position;
        var upperLength = restUpper.Length();
        var lowerLength = restLower.Length();
        var toTarget = target - _positions[upper];
        var distance = Math.Clamp(toTarget.Length(), MathF.Abs(upperLength - lowerLength) + 0.001f, (upperLength + lowerLength) * 0.9995f);
        var ahead = Vector3.Normalize(toTarget);
        var aside = Vector3.Normalize(bendDirection - ahead * Vector3.Dot(bendDirection, ahead));
        // The middle joint lies where circles around both ends meet.
        var along = (upperLength * upperLength - lowerLength * lowerLength + distance * distance) / (2 * distance);
        var middle = ahead * along + aside * MathF.Sqrt(MathF.Max(0, upperLength * upperLength - along * along));

        var upperRotation = RotationBetween(restUpper, limb.RestBendDirection, middle, aside);
        var lowerRotation = RotationBetween(restLower, limb.RestBendDirection, ahead * distance - middle, aside);
        // Parents first, because each rotation is relative to the parent's new rotation.
        SetModelRotation(upper, upperRotation, weight);
        UpdateModelSpace(upper);
        SetModelRotation(lower, lowerRotation, weight);
        UpdateModelSpace(lower);
        SetModelRotation(end, endRotation, weight);
        UpdateModelSpace(end);
    }

    /// <param name="inModel">New rotation in model space.</param>
    /// <param name="weight">0 keeps the old rotation, 1 sets the new one.</param>
    void SetModelRotation(int bone, Quaternion inModel, float weight)
    {
        var local = Quaternion.Conjugate(_rotations[skeleton.Bones[bone].Parent]) * inModel;
        _local[bone] = _local[bone] with { Rotation = Quaternion.Slerp(_local[bone].Rotation, local, weight) };
    }

    static Quaternion RotationBetween(Vector3 fromAlong, Vector3 fromAside, Vector3 toAlong, Vector3 toAside) =>
        RotationTo(toAlong, toAside) * Quaternion.Conjugate(RotationTo(fromAlong, fromAside));

    /// <summary>Returns the rotation that turns the y axis to <paramref name="along"/>, and the z axis towards <paramref name="aside"/>.</summary>
    static Quaternion RotationTo(Vector3 along, Vector3 aside)
    {
        var y = Vector3.Normalize(along);
        var z = Vector3.Normalize(aside - y * Vector3.Dot(aside, y));
        var x = Vector3.Cross(y, z);
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }
}
