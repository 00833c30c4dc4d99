using System.Numerics;

namespace VYRShareLib;

// Distances to other characters, and whether they are in range.
public partial class CharacterAi
{
    const float GroundReach = 5; // greatest distance to the navmesh
    const float TouchMargin = 0.1f, RangeMargin = 1;

    public Vector3 position => locomotion.Position;
    public Vector3 forward => locomotion.Forward;

    /// <summary>Returns the point in the direction of <paramref name="from"/> that is <paramref name="dist"/> away from the character's edge.</summary>
    public Vector3 GetClosePos(Vector3 from, float dist) => position + (from - position).Normalized() * (Radius + dist);

    /// <summary>Squared distance between the centres.</summary>
    public float DistanceSqr(CharacterAi to) => position.Distance2DSqr(to.position);

    /// <summary>Distance between the edges; below 0 if the characters overlap.</summary>
    public float Distance(CharacterAi to) => position.Distance2D(to.position) - to.Radius - Radius;

    public float Distance(Vector3 to) => position.Distance2D(to) - Radius;

    /// <summary>Returns the angle between <paramref name="dirTo"/> and the direction from <paramref name="fromPos"/> to the character, in degrees from 0 to 180.</summary>
    public float Angle(Vector3 fromPos, Vector3 dirTo)
    {
        if (dirTo.Length2D() == 0 || position.Distance2D(fromPos) == 0)
            return 0;
        var cosine = Vector3.Dot(dirTo.Flat().Normalized(), (position - fromPos).Flat().Normalized());
        return MathF.Acos(Math.Clamp(cosine, -1, 1)) * VYRLibExtensions.DegreesPerRadian;
    }

    /// <summary>Returns the length of the path to the target, or the straight distance if there is no path.</summary>
    public float CalcPathDist(CharacterAi target)
    {
        if (!FindGround(target.position, out var end) || !FindGround(position, out var start))
            return Distance(target);
        var length = PathLength(start, end);
        return length > 0 ? length : Distance(target);
    }

    /// <summary>Whether a shot would hit the target.</summary>
    public bool CanShot(CharacterAi target) => FindGround(position, out var start) && HasClearShot(start, target.position);

    /// <summary>Whether the target is in range, with a clear line of fire or a short path to it.</summary>
    public bool CanShot(Vector3 dest, float range, float targetRadius)
    {
        var distance = position.Distance(dest);
        if (distance < Radius + targetRadius + TouchMargin)
            return true;
        if (distance > range + RangeMargin || !FindGround(position, out var start))
            return false;
        if (HasClearShot(start, dest))
            return distance <= range;
        if (!FindGround(dest, out var end))
            return false;
        // A path around an obstacle may be a little longer than the range.
        var length = PathLength(start, end);
        return length > 0 && length < range + RangeMargin;
    }

    /// <param name="checkMargin">Whether to extend the range, because the target may move away.</param>
    public bool IsTargetInRange(CharacterAi tar, float range, bool checkMargin)
    {
        var reach = Radius + tar.Radius + range;
        // The distance that the target moves in 0.3 seconds, and a little more.
        if (checkMargin)
            reach += tar.GetMoveSpeed() * 0.3f + 0.3f;
        // CanShot uses the target's radius only to find out whether both characters touch.
        return CanShot(tar.position, reach, tar.Radius);
    }

    bool FindGround(Vector3 at, out NNInfo ground) =>
        PathFindManager.Instance.GetNearest(locomotion.zoneId, at, out ground, locomotion.authBitBundle, walk: true, GroundReach);

    bool HasClearShot(NNInfo start, Vector3 end) =>
        PathFindManager.Instance.CanShot(locomotion.zoneId, start, end, locomotion.authBitBundle, (int)Pathfinding.Path.eMoveType.fly, out _);

    float PathLength(NNInfo start, NNInfo end) =>
        PathFindManager.Instance.CalculatePathLength(locomotion.zoneId, start, end, locomotion.authBitBundle);
}
