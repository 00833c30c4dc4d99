using System.Numerics;

namespace Builder.Models;

/// <summary>Turns a pose into the places of all bones: feet stand where they should, capes hang down.</summary>
public sealed class PoseSolver(Skeleton skeleton)
{
    /// <summary>By how many degrees a shoulder turns forward when both hands hold one weapon.</summary>
    const float Forward = 32;

    /// <summary>By how many degrees a cape flies or lies before its lower parts fall.</summary>
    const float StretchedCape = 30;

    readonly Joint[] _local = new Joint[skeleton.Bones.Count];
    readonly Vector3[] _places = new Vector3[skeleton.Bones.Count];
    readonly Quaternion[] _turns = new Quaternion[skeleton.Bones.Count];

    /// <summary>Every bone against its parent.</summary>
    public Joint[] Solve(Pose pose)
    {
        for (var i = 0; i < _local.Length; i++)
        {
            var (place, turn) = skeleton.Local(i);
            var name = Channel(skeleton.Bones[i].Name);
            var isEnd = skeleton.TwoBoneIKs.Any(twoBoneIK => twoBoneIK.End == name && twoBoneIK.Stands);
            var scale = pose.Has(name + "*") ? pose[name + "*"] / 100 : Vector3.One;
            _local[i] = new(place + (isEnd ? Vector3.Zero : Shift(name, pose[name + "@"])), turn * Turn(name, pose[name]), scale);
        }
        Spread();
        HangCape(pose);
        foreach (var twoBoneIK in skeleton.TwoBoneIKs)
        {
            if (twoBoneIK.Stands)
                Stand(twoBoneIK, pose);
            else if (IsLeft(twoBoneIK.End) && pose["Grip"].X > 0)
                Grip(twoBoneIK, pose["Grip"]);
        }
        LevelHand(pose, "R");
        LevelHand(pose, "L");
        return [.. _local];
    }

    /// <summary>Refuses a channel that no bone of this figure answers to.</summary>
    public void Check(Pose pose, string clip)
    {
        foreach (var channel in pose.Channels)
        {
            var bone = channel.TrimEnd('@', '*');
            if (!(bone is "Loose" or "Grip" or "LevelR" or "LevelL") && !skeleton.Has(bone) && !skeleton.Has("Bip001 " + bone))
                throw new ArgumentException($"Movement {clip} moves {channel}, which the figure lacks.");
        }
    }

    static string Channel(string bone) => bone.StartsWith("Bip001 ", StringComparison.Ordinal) ? bone[7..] : bone;

    static bool IsLeft(string name) => name.EndsWith('L');

    static Vector3 Shift(string name, Vector3 centimetres) => (IsLeft(name) ? centimetres * new Vector3(-1, 1, 1) : centimetres) / 100;

    static Quaternion Turn(string name, Vector3 degrees)
    {
        var swingsForward = name.StartsWith("Arm", StringComparison.Ordinal) || name.StartsWith("Forearm", StringComparison.Ordinal) ||
            name.StartsWith("Hand", StringComparison.Ordinal) || name.StartsWith("Leg", StringComparison.Ordinal) || name.StartsWith("Foot", StringComparison.Ordinal);
        var side = IsLeft(name) ? -1 : 1;
        return Angles.Turn(swingsForward ? -degrees.X : degrees.X, degrees.Y * side, degrees.Z * side);
    }

    void Spread(int from = 0)
    {
        for (var i = from; i < _local.Length; i++)
        {
            var parent = skeleton.Bones[i].Parent;
            _places[i] = parent < 0 ? _local[i].Place : _places[parent] + Vector3.Transform(_local[i].Place, _turns[parent]);
            _turns[i] = parent < 0 ? _local[i].Turn : _turns[parent] * _local[i].Turn;
        }
    }

    /// <summary>
    /// A cape hangs straight down from a back that leans backward, and lies on one that leans forward. What is below the back falls over the hips:
    /// a cape that is stretched out whole looks like a cone.
    /// </summary>
    void HangCape(Pose pose)
    {
        if (!skeleton.Has("Cape1"))
            return;
        var cape = skeleton.IndexOf("Cape1");
        var down = DownFrom(skeleton.Bones[cape].Parent);
        var upright = Math.Clamp(-down.Y * 2 - 0.4f, 0, 1);
        var swing = MathF.Atan2(-down.Z, -down.Y) * 180 / MathF.PI * upright;
        _local[cape] = _local[cape] with { Turn = Turn("Cape1", pose["Cape1"] + new Vector3(Math.Clamp(swing, -6, 70), 0, 0)) };
        Spread(cape);
        var stretched = DownFrom(cape);
        // Nothing falls on somebody who lies there.
        var stands = Math.Clamp(-DownFrom(skeleton.IndexOf("Pelvis")).Y * 2 - 0.4f, 0, 1);
        var fall = Math.Clamp(MathF.Atan2(stretched.Z, -stretched.Y) * 180 / MathF.PI - StretchedCape, 0, 70) * stands;
        foreach (var name in (string[])["Cape2", "Cape3"])
        {
            var part = skeleton.IndexOf(name);
            _local[part] = _local[part] with { Turn = Turn(name, pose[name] - new Vector3(fall * 0.55f, 0, 0)) };
        }
        Spread(cape);
    }

    /// <summary>Where down is for a bone.</summary>
    Vector3 DownFrom(int bone) => Vector3.Transform(-Vector3.UnitY, Quaternion.Conjugate(_turns[bone]));

    /// <summary>Keeps what the hand holds as upright as in the rest pose, however the arm moves.</summary>
    void LevelHand(Pose pose, string side)
    {
        if (pose["Level" + side].X > 0)
        {
            var hand = skeleton.IndexOf("Hand" + side);
            SetTurn(hand, Turn("Hand" + side, pose["Hand" + side]), pose["Level" + side].X);
            Spread(hand);
        }
    }

    void Stand(TwoBoneIK twoBoneIK, Pose pose)
    {
        var loose = Math.Clamp(pose["Loose"].X, 0, 1);
        if (loose >= 1)
            return;
        var end = skeleton.IndexOf(twoBoneIK.End);
        var rest = skeleton.Bones[end].Place;
        var footTurn = Turn(twoBoneIK.End, pose[twoBoneIK.End]);
        // The foot rolls over its ball when the heel lifts, and over the heel when the toes do.
        var pivot = new Vector3(0, -rest.Y, pose[twoBoneIK.End].X < 0 ? rest.Y * 1.3f : -rest.Y * 0.5f);
        var target = rest + Shift(twoBoneIK.End, pose[twoBoneIK.End + "@"]) + pivot - Vector3.Transform(pivot, footTurn);
        Reach(twoBoneIK, target, footTurn, Vector3.Transform(twoBoneIK.Bends, Quaternion.Normalize(footTurn with { X = 0, Z = 0 })), 1 - loose);
    }

    void Grip(TwoBoneIK twoBoneIK, Vector3 grip)
    {
        var weapon = skeleton.IndexOf("Weapon_Bone_R");
        var chest = skeleton.IndexOf("Chest");
        var collarbone = skeleton.IndexOf("ClavicleL");
        // The shoulder comes forward, and the elbow stays before the chest and beside it, however far the body leans.
        _local[collarbone] = _local[collarbone] with { Turn = _local[collarbone].Turn * Angles.Turn(0, Forward * grip.X, 0) };
        Spread(collarbone);
        var hand = _places[skeleton.IndexOf(twoBoneIK.End)] - _places[skeleton.IndexOf("Weapon_Bone_L")];
        var target = _places[weapon] + Vector3.Transform(new(0, 0, grip.Y / 100), _turns[weapon]) + hand;
        Reach(twoBoneIK, target, _turns[skeleton.IndexOf(twoBoneIK.End)], Vector3.Transform(new(-0.85f, -0.30f, 0.45f), _turns[chest]), grip.X);
    }

    /// <summary>Bends the limb so that its end comes to the target, as far as it reaches.</summary>
    void Reach(TwoBoneIK twoBoneIK, Vector3 target, Quaternion endTurn, Vector3 towards, float weight)
    {
        var upper = skeleton.IndexOf(twoBoneIK.Upper);
        var lower = skeleton.IndexOf(twoBoneIK.Lower);
        var end = skeleton.IndexOf(twoBoneIK.End);
        var restUpper = _local[lower].Place;
        var restLower = _local[end].Place;
        var first = restUpper.Length();
        var second = restLower.Length();
        var way = target - _places[upper];
        var length = Math.Clamp(way.Length(), MathF.Abs(first - second) + 0.001f, (first + second) * 0.9995f);
        way = Vector3.Normalize(way);
        var aside = Vector3.Normalize(towards - way * Vector3.Dot(towards, way));
        var along = (first * first - second * second + length * length) / (2 * length);
        var middle = way * along + aside * MathF.Sqrt(MathF.Max(0, first * first - along * along));
        var restAside = twoBoneIK.Bends;

        var upperTurn = Between(restUpper, restAside, middle, aside);
        var lowerTurn = Between(restLower, restAside, way * length - middle, aside);
        SetTurn(upper, upperTurn, weight);
        Spread(upper);
        SetTurn(lower, lowerTurn, weight);
        Spread(lower);
        SetTurn(end, endTurn, weight);
        Spread(end);
    }

    void SetTurn(int bone, Quaternion inModel, float weight)
    {
        var local = Quaternion.Conjugate(_turns[skeleton.Bones[bone].Parent]) * inModel;
        _local[bone] = _local[bone] with { Turn = Quaternion.Slerp(_local[bone].Turn, local, weight) };
    }

    static Quaternion Between(Vector3 fromAlong, Vector3 fromAside, Vector3 toAlong, Vector3 toAside) =>
        Frame(toAlong, toAside) * Quaternion.Conjugate(Frame(fromAlong, fromAside));

    static Quaternion Frame(Vector3 along, Vector3 aside)
    {
        var y = Vector3.Normalize(along);
        var z = Vector3.Normalize(aside - y * Vector3.Dot(aside, y));
        var x = Vector3.Cross(y, z);
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }
}
