using System.Numerics;
using Path = VYRShareLib.Pathfinding.Path;

namespace VYRShareLib;

public partial class Locomotion
{
    /// <summary>Nearer to the end of its path the character does not come.</summary>
    const float AtPathEnd = 0.01f;

    /// <summary>Whoever spends so many seconds blocked and on detours, and does not get nearer by any way, wanders about for nothing.</summary>
    const float LongestDetours = 3f;

    /// <summary>So much shorter has the way to become.</summary>
    const float Nearer = 0.1f;

    /// <summary>Whoever follows a target has got on when he has walked so far. That the target paces about gives nobody new patience.</summary>
    const float Onward = 4;

    /// <summary>Few paths have more corners, so that hardly any character has to make room while it walks.</summary>
    const int UsualCorners = 32;

    readonly List<NNInfo> pathInfoList = new(UsualCorners);

    public IReadOnlyList<NNInfo> Corners => pathInfoList;

    /// <summary>Which of them is reached next; 0 while no path is walked. A flight and a step by keys have a direction, not a way.</summary>
    public int CornerAhead
    {
        get
        {
            var followsPath = IsMoving && !IsFlight && pathfindMethod is not (ePathfindMethod.Directional or ePathfindMethod.SimpleStraight);
            var next = idxStartStep + 1;
            return followsPath && next < pathInfoList.Count ? next : 0;
        }
    }

    // The last order. It is taken on the next frame.
    ePathfindMethod methodInput;
    Vector3 destInput;
    bool calcForwardInput;
    float chaseDistance;

    bool isDestOccupy;
    float detourTime = detourLimit;

    /// <summary>The shortest way to the destination that was left so far, and the seconds of detours since then.</summary>
    float shortestWay = float.MaxValue, detourSeconds;

    /// <summary>Where the character was when it last got on.</summary>
    Vector3 _gotTo;

    /// <summary>Where the character stood when its path was found.</summary>
    public Vector3 detourPos { get; private set; }

    /// <param name="dest">For a directional move the direction.</param>
    public ePathfindResult Move(ePathfindMethod method, Vector3 dest, float speed, List<ICharacterAi>? nearLocomotions, bool calcForward)
    {
        HasNoWay = false;
        if (method != pathfindMethod)
            Stop(true);
        return method == ePathfindMethod.Directional ? MoveDirectional(dest, speed, nearLocomotions) : MovePathfind(method, dest, calcForward, chaseDist: 0);
    }

    /// <param name="chaseDist">How far before the destination to stop.</param>
    public ePathfindResult MovePathfind(ePathfindMethod method, Vector3 dest, bool calcForward, float chaseDist)
    {
        if (IsFlight)
            return ePathfindResult.Duplicated;
        if (dest.Equal2D(Position, Epsilon))
        {
            Stop(true);
            return ePathfindResult.Fail;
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

    /// <summary>Lets a chase follow its target.</summary>
    public ePathfindResult RefreshDest(Vector3 dest)
    {
        destInput = dest;
        return ePathfindResult.Success;
    }

    void RestorePatience()
    {
        detourTime = detourLimit;
        detourSeconds = 0;
        shortestWay = float.MaxValue;
    }

    bool UpdateMovePath(float dt, float spd, List<ICharacterAi>? near)
    {
        if (spd == 0)
            return true;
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
            detourSeconds += dt;
        if (!hasMoved)
        {
            isDestOccupy = CheckDestinationOccupy(blocker!, arrivalDist);
            detourTime -= dt;
            return true;
        }
        if (CheckArrival(Position, destination))
        {
            Stop(true);
            return false;
        }
        notify?.Invoke(this, true);
        // At the end of a path to a destination off the ground the way is searched again and again: that counts as being blocked.
        var isAtEnd = pathInfoList.Count > 0 && Position.Distance2D(pathInfoList[^1].clampedPosition) <= AtPathEnd;
        detourTime = isAtEnd ? detourTime - dt : MathF.Min(detourTime + dt, CalcRemainDist());
        return progress < 1 || CheckPathStep(spd, dt, near);
    }

    /// <summary>Takes the last order and builds its path. False if there is none.</summary>
    bool TakeOrder()
    {
        pathfindMethod = methodInput;
        isCalcForward = calcForwardInput;
        destination = destInput;
        if (Position.Distance2D(_gotTo) > Onward)
        {
            _gotTo = Position;
            shortestWay = float.MaxValue;
        }
        return ProcessPath(methodInput, destInput);
    }

    /// <summary>Goes on with the next part of the path, or at its end with another path.</summary>
    bool CheckPathStep(float spd, float dt, List<ICharacterAi>? near)
    {
        idxStartStep++;
        if (idxStartStep + 1 < pathInfoList.Count)
        {
            StepMovePath(pathInfoList, idxStartStep);
            return true;
        }
        if (!CheckMoveCollision(out _, out var evade, destination - Position, spd, dt, near))
            return ProcessPath(pathfindMethod, destination);
        MoveDetour(evade.Normalized() * colSize * 2);
        return true;
    }

    bool CheckArrival(Vector3 position, Vector3 dest) => (dest - position).Length2D() <= arrivalDist;

    public float CalcRemainDist() => (destination - Position).Length2D();

    bool ProcessPath(ePathfindMethod method, Vector3 dest)
    {
        var hasWay = BuildPath(method, ref dest, chaseDistance).IsOK();
        if (!hasWay || pathInfoList.Count < 2)
        {
            pathInfoList.Clear();
            Stop(true);
            HasNoWay = !hasWay;
            return false;
        }
        state = eState.Move;
        detourPos = Position;
        var way = PathFindManager.LengthOf(pathInfoList);
        if (way < shortestWay - Nearer)
        {
            shortestWay = way;
            detourSeconds = 0;
        }
        // Whoever stands on a corner would spend the frame on getting there, and every frame while the target moves and the way is searched anew.
        var first = 0;
        while (first + 2 < pathInfoList.Count && Position.Distance2D(pathInfoList[first + 1].clampedPosition) <= AtPathEnd)
            first++;
        StepMovePath(pathInfoList, first);
        return true;
    }

    /// <summary>Finds the way to a destination.</summary>
    /// <param name="dest">Becomes the point at which the way ends.</param>
    public ePathfindResult BuildPath(ePathfindMethod method, ref Vector3 dest, float shortenPath)
    {
        var paths = PathFindManager.Instance;
        if (!MakeNNInfo(out var start, Position, GroundReach, isWalk: true))
            return ePathfindResult.InvalidStartPos;
        if (method is ePathfindMethod.None or ePathfindMethod.SimpleStraight)
            return ePathfindResult.Fail;

        if (method != ePathfindMethod.Chase)
        {
            var straight = paths.CalculateStraightPath(zoneId, start, dest, authBitBundle, pathInfoList, ePathSlideType.Slide,
                shortenPath: 0, Path.eMoveType.walk, preventError: true);
            if (straight == ePathfindResult.Success || method == ePathfindMethod.Directional)
                return MoveDestToPathEnd(straight, ref dest);
        }
        if (!MakeNNInfo(out var end, dest, GroundReach, isWalk: true))
            return ePathfindResult.InvalidEndPos;
        var result = method switch
        {
            ePathfindMethod.PathFind => paths.CalculatePath(zoneId, start, end, authBitBundle, pathInfoList, shortenPath),
            ePathfindMethod.PathFindByLinePath => paths.CalculatePathByLinePath(zoneId, start, end, authBitBundle, pathInfoList, shortenPath: 0, rightSideDepth: -1),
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
            Stop(true);
            VYRLog.Error("StartMoveStraight step overflow");
            return;
        }
        idxStartStep = step;
        stepStartPos = path[step].clampedPosition;
        stepEndPos = path[step + 1].clampedPosition;
        timeForStep = timeElapsedInStep = speedLast = 0;
        Forward = stepEndPos - stepStartPos;
    }
}
