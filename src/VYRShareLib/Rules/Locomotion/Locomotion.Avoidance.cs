using System.Numerics;
using Path = VYRShareLib.Pathfinding.Path;

namespace VYRShareLib;

/// <summary>Stepping around others.</summary>
public partial class Locomotion
{
    /// <summary>A detour leads so many seconds ahead.</summary>
    const float LookAhead = 0.3f;

    /// <summary>Others this much beyond the next step still count.</summary>
    const float SearchMargin = 10f;

    /// <summary>
    /// Up to this cosine somebody stands beside the way, not in it. A detour sets off at a right angle to the blocker: were that left to
    /// rounding, whoever touches the blocker could be stopped by it again in every frame.
    /// </summary>
    const float Beside = 0.02f;

    /// <summary>The same on a detour, which may bend around a corner of the ground and towards the blocker.</summary>
    const float BesideOnDetour = 0.35f;

    /// <summary>On a detour one passes somebody as near as this share of both sizes: touching him would end the way around him again and again.</summary>
    const float TouchOnDetour = 0.8f;

    /// <summary>By keys one presses through between others, at this share of the speed.</summary>
    const float SqueezeRate = 0.5f;

    /// <summary>The last direction: it decides on which side to pass the next one in the way.</summary>
    Vector3 dirDetour;

    /// <summary>
    /// Walks around what is in the way, on the other side where no way leads to this one. The path to the destination is searched again
    /// afterwards.
    /// </summary>
    ePathfindResult MoveDetour(Vector3 aside)
    {
        if (IsFlight)
            return ePathfindResult.Duplicated;
        if (BeginDetour(Position + aside) || BeginDetour(Position - aside))
            return ePathfindResult.Success;
        Stop(true);
        return ePathfindResult.Fail;
    }

    bool BeginDetour(Vector3 posDetour)
    {
        var dest = posDetour;
        if (!BuildPath(ePathfindMethod.PathFind, ref dest, 0).IsOK() || pathInfoList.Count < 2)
            return false;
        state = eState.Detour;
        debugEvadePos = posDetour;
        StepMovePath(pathInfoList, 0);
        return true;
    }

    /// <summary>Moves unless somebody is in the way; then a detour begins.</summary>
    bool TryMovePos(out Locomotion? blocker, Vector3 posToGo, float spd, float dt, List<ICharacterAi>? near)
    {
        debugDest = posToGo;
        if (CheckMoveCollision(out blocker, out var evade, posToGo - Position, spd, dt, near))
        {
            MoveDetour(OpenSide(evade * spd * LookAhead));
            return false;
        }
        // At the end of a detour nothing may be left to go, and that has no direction.
        if (state == eState.Detour && !posToGo.Equal2D(Position, Epsilon))
        {
            dirDetour = (posToGo - Position).Normalized();
            debugColPos = Position + dirDetour * spd * LookAhead;
        }
        Position = posToGo;
        return true;
    }

    /// <param name="evade">The direction that leads past the blocker, or the one asked for.</param>
    bool CheckMoveCollision(out Locomotion? blocker, out Vector3 evade, Vector3 dir, float spd, float dt, List<ICharacterAi>? near)
    {
        evade = dir.Normalized();
        var overlap = state == eState.Detour ? TouchOnDetour : 1;
        if (!FindNearestCollision(out blocker, Position, Position + evade * dt * spd, near, checkStopOnly: false, overlap))
            return false;
        CalcEvadeDir(out evade, blocker!.Position - Position);
        return true;
    }

    /// <summary>The character that stands nearest to the way. Those behind or beside, too far, too low, or on the same spot already do not count.</summary>
    public bool FindNearestCollision(out Locomotion? nearest, Vector3 posFrom, Vector3 posToGo, List<ICharacterAi>? near, bool checkStopOnly, float overrapRate)
    {
        nearest = null;
        if (near == null || posToGo.Equal2D(posFrom, Epsilon))
            return false;
        var move = posToGo - posFrom;
        var length = move.Length();
        var besideCosine = state == eState.Detour ? BesideOnDetour : Beside;
        var leastGap = float.MaxValue;
        for (var i = 0; i < near.Count; i++)
        {
            var other = near[i].GetLocomotion();
            var toOther = other.Position - posFrom;
            var distanceSquared = toOther.LengthSquared();
            var touching = (colSize + other.colSize) * overrapRate;
            // Most of a crowd is out of reach, whatever the direction.
            var reach = touching + length + AtPathEnd;
            if (distanceSquared > reach * reach)
                continue;
            if (!other.isCollider || other.zId == zId || colHeight >= 2 * other.colHeight)
                continue;
            if (checkStopOnly && !other.IsStop)
                continue;
            var distance = MathF.Sqrt(distanceSquared);
            var overlaps = distance < colSize || distance < other.colSize;
            if (overlaps || distance > length + SearchMargin)
                continue;
            var isAhead = Vector3.Dot(toOther, move) > besideCosine * distance * length;
            if (!isAhead)
                continue;
            var gap = VectorMath.DistancePointSegment(posFrom, posToGo, other.Position);
            if (gap < leastGap && gap <= touching)
            {
                leastGap = gap;
                nearest = other;
            }
        }
        return nearest != null;
    }

    /// <summary>Keeps to the side on which the character passes already.</summary>
    void CalcEvadeDir(out Vector3 evade, Vector3 dirToCol)
    {
        var left = dirToCol.Left2D();
        evade = (Vector3.Dot(left, dirDetour) > 0 ? left : -left).Normalized();
    }

    /// <summary>The step aside, or the opposite one when a wall or water leaves no room to pass on this side and more on the other.</summary>
    Vector3 OpenSide(Vector3 aside)
    {
        if (!MakeNNInfo(out var start, Position, GroundReach, true))
            return aside;
        var room = RoomFor(aside);
        var neededRoom = MathF.Min(aside.Length(), colSize * 2) - AtPathEnd;
        if (room >= neededRoom)
            return aside;
        return RoomFor(-aside) > room ? -aside : aside;

        float RoomFor(Vector3 step)
        {
            PathFindManager.Instance.GetStraightEndPosition(zoneId, start, Position + step, authBitBundle, Path.eMoveType.walk, out var end);
            return end.clampedPosition.Distance2D(Position);
        }
    }

    bool CheckDestinationOccupy(Locomotion blocker, float arrival) => (blocker.Position - destination).Length2D() - blocker.colSize < arrival;
}
