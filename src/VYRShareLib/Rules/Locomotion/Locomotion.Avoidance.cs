using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Path = VYRShareLib.Pathfinding.Path;

namespace VYRShareLib;

// Detours around other characters.
public partial class Locomotion
{
    /// <summary>Length of a detour, in seconds of movement.</summary>
    const float LookAhead = 0.3f;

    /// <summary>Characters up to this distance beyond the next step can block it.</summary>
    const float SearchMargin = 10f;

    /// <summary>
    /// Cosine of the angle to a character up to which it is beside the path and does not block it. A detour starts at a right angle to the
    /// blocker: with 0, rounding errors could let the same blocker stop the character again in every frame.
    /// </summary>
    const float Beside = 0.02f;

    /// <summary>The same limit during a detour, which may turn towards the blocker at a corner of the navmesh.</summary>
    const float BesideOnDetour = 0.35f;

    /// <summary>Fraction of the characters' sizes at which they touch during a detour. With 1, a blocker would stop the detour around it again and again.</summary>
    const float TouchOnDetour = 0.8f;

    /// <summary>Fraction of its speed at which a character that is moved by joystick or keys squeezes through between others.</summary>
    const float SqueezeRate = 0.5f;

    /// <summary>Last direction of movement. It decides on which side the next blocker is passed.</summary>
    Vector3 dirDetour;

    /// <summary>
    /// Starts a detour by the step <paramref name="aside"/>, or by the opposite step if there is no path. After the detour the path to the
    /// destination is searched again.
    /// </summary>
    ePathfindResult MoveDetour(Vector3 aside)
    {
        if (IsFlight)
            return ePathfindResult.Duplicated; // the flight is a move already, and continues
        if (BeginDetour(Position + aside) || BeginDetour(Position - aside))
            return ePathfindResult.Success;
        Stop(isNotify: true);
        return ePathfindResult.Fail;
    }

    bool BeginDetour(Vector3 posDetour)
    {
        var dest = posDetour;
        if (!BuildPath(ePathfindMethod.PathFind, ref dest, shortenPath: 0).IsOK() || pathInfoList.Count < 2)
            return false;
        state = eState.Detour;
        debugEvadePos = posDetour;
        StepMovePath(pathInfoList, step: 0);
        return true;
    }

    /// <summary>Moves to <paramref name="posToGo"/>. If another character is in the way, starts a detour and returns false.</summary>
    bool TryMovePos(out Locomotion? blocker, Vector3 posToGo, float spd, float dt, List<ICharacterAi>? near)
    {
        debugDest = posToGo;
        if (CheckMoveCollision(out blocker, out var evade, posToGo - Position, spd, dt, near))
        {
            var aside = OpenSide(evade * spd * LookAhead); // towards the side with enough room
            MoveDetour(aside);
            return false;
        }
        // The next blocker is passed on the side of dirDetour. At the end of a detour the remaining distance may be 0, which has no direction.
        if (state == eState.Detour && !posToGo.Equal2D(Position, Epsilon))
        {
            dirDetour = (posToGo - Position).Normalized();
            debugColPos = Position + dirDetour * spd * LookAhead;
        }
        Position = posToGo;
        return true;
    }

    /// <param name="evade">Direction that leads past the blocker; <paramref name="dir"/> if there is none.</param>
    bool CheckMoveCollision(out Locomotion? blocker, out Vector3 evade, Vector3 dir, float spd, float dt, List<ICharacterAi>? near)
    {
        var ahead = dir.Normalized();
        evade = ahead;
        // Fraction of the characters' sizes at which they touch. It is smaller on a detour, which the blocker would otherwise stop too.
        var touching = state == eState.Detour ? TouchOnDetour : 1;
        if (!FindNearestCollision(out blocker, Position, Position + ahead * dt * spd, near, checkStopOnly: false, touching))
            return false;
        CalcEvadeDir(out evade, blocker.Position - Position);
        return true;
    }

    /// <summary>Finds the character nearest to the path that blocks it. Characters behind, beside or far away do not, nor do overlapping or much lower ones.</summary>
    public bool FindNearestCollision([NotNullWhen(true)] out Locomotion? nearest,
        Vector3 posFrom, Vector3 posToGo, List<ICharacterAi>? near, bool checkStopOnly, float overrapRate)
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
            // Skips most of a crowd before the more expensive tests: a character beyond this distance cannot touch the path.
            var reach = touching + length + PathTolerance;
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

    /// <summary>Finds the direction past a blocker, on the side to which the character moves already.</summary>
    void CalcEvadeDir(out Vector3 evade, Vector3 dirToCol)
    {
        var left = dirToCol.Left2D();
        evade = (Vector3.Dot(left, dirDetour) > 0 ? left : -left).Normalized();
    }

    /// <summary>Returns <paramref name="aside"/>, or the opposite step if a wall or water leaves too little room on this side and more on the other.</summary>
    Vector3 OpenSide(Vector3 aside)
    {
        if (!MakeNNInfo(out var start, Position, GroundReach, isWalk: true))
            return aside;
        var room = RoomFor(aside);
        var neededRoom = MathF.Min(aside.Length(), colSize * 2) - PathTolerance;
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
