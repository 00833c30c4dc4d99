using System.Numerics;
using Path = VYRShareLib.Pathfinding.Path;

namespace VYRShareLib;

public partial class Locomotion
{
    /// <summary>Distance at which the character has reached a corner or the end of its path. Also allows for rounding errors.</summary>
    const float PathTolerance = 0.01f;

    /// <summary>Seconds of blocks and detours without progress after which the destination counts as unreachable.</summary>
    const float LongestDetours = 3f;

    /// <summary>Progress means that the remaining path becomes shorter by at least this distance.</summary>
    const float LeastProgress = 0.1f;

    /// <summary>
    /// Seconds of blocks and detours without progress after which a walk along the road takes the shortest path instead. A lower value makes more walks leave
    /// the road: with 0, one in twelve that pass a character; with 1, one in forty.
    /// </summary>
    const float LongestDetoursOnRoad = 1;

    /// <summary>
    /// Distance that the character must move before the path to a new destination counts as progress although it is not shorter. So
    /// chasing a target that only paces back and forth is no progress.
    /// </summary>
    const float ProgressDistance = 4;

    /// <summary>Initial capacity of the path. Few paths have more corners, so that most characters allocate nothing while they walk.</summary>
    const int UsualCorners = 32;

    readonly List<NNInfo> pathInfoList = new(UsualCorners);

    public IReadOnlyList<NNInfo> Corners => pathInfoList;

    /// <summary>Index of the next corner in <see cref="Corners"/>; 0 without a path, as in flight or when moved by joystick.</summary>
    public int CornerAhead
    {
        get
        {
            var followsPath = IsMoving && !IsFlight && pathfindMethod is not (ePathfindMethod.Directional or ePathfindMethod.SimpleStraight);
            var next = idxStartStep + 1;
            return followsPath && next < pathInfoList.Count ? next : 0;
        }
    }

    // The last order, which the next frame starts.
    ePathfindMethod methodInput;
    Vector3 destInput;
    bool calcForwardInput;
    float chaseDistance;

    bool isDestOccupy;
    /// <summary>Seconds that the character may still be blocked before the destination counts as unreachable.</summary>
    float detourTime = detourLimit;

    /// <summary>Length of the shortest remaining path so far, and seconds of blocks and detours since then.</summary>
    float shortestWay = float.MaxValue, secondsWithoutProgress;

    /// <summary>Position from which <see cref="ProgressDistance"/> is measured.</summary>
    Vector3 _lastProgressPosition;

    /// <summary>Position at which the current path was found.</summary>
    public Vector3 detourPos { get; private set; }

    /// <param name="dest">Destination, or the direction of a directional move.</param>
    /// <param name="speed">Used only by a directional move, which fails if it is 0.</param>
    public ePathfindResult Move(ePathfindMethod method, Vector3 dest, float speed, List<ICharacterAi>? nearLocomotions, bool calcForward)
    {
        HasNoWay = false;
        if (method != pathfindMethod)
            Stop(isNotify: true);
        return method == ePathfindMethod.Directional ? MoveDirectional(dest, speed, nearLocomotions) : MovePathfind(method, dest, calcForward, chaseDist: 0);
    }

    /// <summary>Orders a move to a destination. The next frame searches the path.</summary>
    /// <param name="chaseDist">Distance before the destination at which to stop.</param>
    public ePathfindResult MovePathfind(ePathfindMethod method, Vector3 dest, bool calcForward, float chaseDist)
    {
        if (IsFlight)
            return ePathfindResult.Duplicated; // the flight is a move already, and continues
        if (dest.Equal2D(Position, Epsilon))
        {
            Stop(isNotify: true);
            return ePathfindResult.Fail; // the character is there already
        }
        if (state == eState.Stop)
            state = eState.Move;
        methodInput = method;
        destInput = dest;
        calcForwardInput = calcForward;
        chaseDistance = chaseDist;
        isDestOccupy = false;
        RestorePatience();
        return ePathfindResult.Success;
    }

    /// <summary>Changes the destination of the last order, for a target that moves.</summary>
    public ePathfindResult RefreshDest(Vector3 dest)
    {
        destInput = dest;
        return ePathfindResult.Success;
    }

    void RestorePatience()
    {
        detourTime = detourLimit;
        secondsWithoutProgress = 0;
        shortestWay = float.MaxValue;
    }

    /// <summary>Moves one frame along the path or detour. False if the character has stopped.</summary>
    bool UpdateMovePath(float dt, float spd, List<ICharacterAi>? near)
    {
        if (spd == 0)
            return true; // stands still, but keeps its order
        var hasNewOrder = methodInput != pathfindMethod || !destInput.Equal2D(destination, Epsilon);
        if (hasNewOrder && state != eState.Detour)
        {
            var hasPath = TakeOrder();
            if (!hasPath)
                return false;
            dirDetour = stepEndPos - stepStartPos;
            debugColPos = Position + dirDetour.Normalized() * spd * LookAhead;
        }
        if (spd != speedLast)
        {
            speedLast = spd;
            timeForStep = (stepEndPos - Position).Length2D() / spd;
            timeElapsedInStep = 0;
            stepStartPos = Position;
        }
        timeElapsedInStep += dt;
        var progress = StepProgress;
        var isDetour = state == eState.Detour;
        var hasMoved = TryMovePos(out var blocker, LerpPosition(stepStartPos, stepEndPos, progress), spd, dt, near);
        if (isDetour || !hasMoved)
            secondsWithoutProgress += dt;
        if (!hasMoved)
        {
            isDestOccupy = CheckDestinationOccupy(blocker!, arrivalDist);
            detourTime -= dt; // time that is left until the destination counts as unreachable
            return true;
        }
        if (CheckArrival(Position, destination))
        {
            Stop(isNotify: true);
            return false;
        }
        notify?.Invoke(this, force: true);
        // If the destination is off the navmesh, the character waits at the end of its path and searches again and again: that counts as being blocked.
        var isAtEnd = pathInfoList.Count > 0 && Position.Distance2D(pathInfoList[^1].clampedPosition) <= PathTolerance;
        // A character that moves on regains detourTime, but never more seconds than units of distance remain.
        detourTime = isAtEnd ? detourTime - dt : MathF.Min(detourTime + dt, CalcRemainDist());
        return progress < 1 || CheckPathStep(spd, dt, near);
    }

    /// <summary>Starts the last order. False if there is no path to its destination.</summary>
    bool TakeOrder()
    {
        pathfindMethod = methodInput;
        isCalcForward = calcForwardInput;
        destination = destInput;
        // A character that has moved this far makes progress, even if the path to its new destination is longer.
        if (Position.Distance2D(_lastProgressPosition) > ProgressDistance)
        {
            _lastProgressPosition = Position;
            shortestWay = float.MaxValue; // the new path counts as shorter
        }
        return ProcessPath(methodInput, destInput);
    }

    /// <summary>Starts the next segment of the path, or a new path at its end. False if there is none.</summary>
    bool CheckPathStep(float spd, float dt, List<ICharacterAi>? near)
    {
        idxStartStep++;
        if (idxStartStep + 1 < pathInfoList.Count)
        {
            StepMovePath(pathInfoList, idxStartStep);
            return true;
        }
        // The path may have ended before the destination: searches a new one, or passes a character that is in the way.
        var isBlocked = CheckMoveCollision(out _, out var evade, destination - Position, spd, dt, near);
        if (!isBlocked)
            return ProcessPath(pathfindMethod, destination);
        MoveDetour(evade.Normalized() * colSize * 2);
        return true;
    }

    bool CheckArrival(Vector3 position, Vector3 dest) => (dest - position).Length2D() <= arrivalDist;

    public float CalcRemainDist() => (destination - Position).Length2D();

    /// <summary>Searches a path and starts its first segment. Stops and returns false if there is none, or if the character is at its end already.</summary>
    bool ProcessPath(ePathfindMethod method, Vector3 dest)
    {
        var hasWay = BuildPath(method, ref dest, chaseDistance).IsOK();
        if (!hasWay || pathInfoList.Count < 2)
        {
            pathInfoList.Clear();
            Stop(isNotify: true);
            HasNoWay = !hasWay;
            return false;
        }
        var way = PathFindManager.LengthOf(pathInfoList);
        var hasProgressed = way < shortestWay - LeastProgress;
        var isStuck = state == eState.Detour && !hasProgressed && secondsWithoutProgress > LongestDetoursOnRoad;
        // After a detour, the path along the road can lead back to the blocker, which would stop the character again and again.
        if (isStuck && method == ePathfindMethod.PathFindByLinePath)
            return ProcessPath(ePathfindMethod.PathFind, dest);
        state = eState.Move;
        detourPos = Position; // start of the current path, also without a detour
        if (hasProgressed)
        {
            shortestWay = way;
            secondsWithoutProgress = 0;
        }
        // Skips corners that are reached already: each would cost a frame, and a chase that searches a new path in every frame would never move on.
        var first = 0;
        while (first + 2 < pathInfoList.Count && Position.Distance2D(pathInfoList[first + 1].clampedPosition) <= PathTolerance)
            first++;
        StepMovePath(pathInfoList, first);
        return true;
    }

    /// <summary>Finds the path to a destination.</summary>
    /// <param name="dest">Is set to the end of the path.</param>
    /// <param name="shortenPath">Distance before the destination at which the path ends. Used only by <see cref="ePathfindMethod.PathFind"/>, and not for a straight path.</param>
    public ePathfindResult BuildPath(ePathfindMethod method, ref Vector3 dest, float shortenPath)
    {
        var paths = PathFindManager.Instance;
        if (!MakeNNInfo(out var start, Position, GroundReach, isWalk: true))
            return ePathfindResult.InvalidStartPos;
        if (method is ePathfindMethod.None or ePathfindMethod.SimpleStraight)
            return ePathfindResult.Fail; // these methods move without a path

        if (method != ePathfindMethod.Chase)
        {
            var straight = paths.CalculateStraightPath(zoneId, start, dest, authBitBundle, pathInfoList, ePathSlideType.Slide,
                shortenPath: 0, Path.eMoveType.walk, stopsBeforeWall: true);
            if (straight == ePathfindResult.Success || method == ePathfindMethod.Directional)
                return MoveDestToPathEnd(straight, ref dest);
        }
        if (!MakeNNInfo(out var end, dest, GroundReach, isWalk: true))
            return ePathfindResult.InvalidEndPos;
        const float byDestination = -1; // below 0, the destination decides how far to the right of the road's middle the character walks
        var result = method switch
        {
            ePathfindMethod.PathFind => paths.CalculatePath(zoneId, start, end, authBitBundle, pathInfoList, shortenPath),
            ePathfindMethod.PathFindByLinePath => paths.CalculatePathByLinePath(zoneId, start, end, authBitBundle, pathInfoList, shortenPath: 0,
                rightSideDepth: byDestination),
            _ => paths.CalculateChasePath(zoneId, start, end, authBitBundle, pathInfoList),
        };
        return MoveDestToPathEnd(result, ref dest);
    }

    ePathfindResult MoveDestToPathEnd(ePathfindResult result, ref Vector3 dest)
    {
        if (!result.IsOK())
            return ePathfindResult.Fail;
        dest = pathInfoList[^1].clampedPosition;
        return result;
    }

    void StepMovePath(List<NNInfo> path, int step)
    {
        if (step + 1 >= path.Count)
        {
            Stop(isNotify: true);
            VYRLog.Error("StartMoveStraight step overflow");
            return;
        }
        idxStartStep = step;
        stepStartPos = path[step].clampedPosition;
        stepEndPos = path[step + 1].clampedPosition;
        // With speedLast 0, the next frame calculates timeForStep.
        timeForStep = timeElapsedInStep = speedLast = 0;
        Forward = stepEndPos - stepStartPos;
    }
}
