using System.Numerics;

namespace VYRShareLib;

/// <summary>
/// Moves one character: along paths, in the direction of a joystick, after the reports of others, or on a flight. The same orders and
/// frames lead to the same place on client and server. On the ground all positions have height 0.
/// </summary>
public partial class Locomotion
{
    public enum eState
    {
        Stop,
        Move,
        Detour,
    }

    public const float detourLimit = 2f;
    public const float TickSimpleStraight = 0.4f;

    /// <summary>How far from a position the ground may be.</summary>
    const float GroundReach = 5f;

    const float Epsilon = 1e-5f;

    /// <summary>Tells of progress.</summary>
    public event LocomotionHandler? notify;

    public int zId;
    public bool isUser;

    /// <summary>Others have to step around the character.</summary>
    public bool isCollider = true;

    /// <summary>A path ends so far from its destination.</summary>
    public float arrivalDist = 2f;

    public float colSize;
    public int colHeight;
    public Vector3 Position;

    /// <summary>What <see cref="MakeLocation"/> told last.</summary>
    public VYRVector vyrPosition;

    /// <summary>Where the current step began.</summary>
    public Vector3 stepStartPos;

    public int zoneId;
    public Vector3 destination;

    /// <summary>The owner asked that the facing follows the movement.</summary>
    public bool isCalcForward;

    /// <summary>Where the last steps aimed, for those who look for faults.</summary>
    public Vector3 debugDest, debugEvadePos, debugColPos;

    ePathfindMethod pathfindMethod;
    eState state;
    float speedLast; // the speed that timeForStep was calculated with; 0 recalculates it
    public Vector3 stepEndPos { get; private set; }
    float timeForStep, timeElapsedInStep;
    int idxStartStep;
    VYRVector lastMoveDest;
    Vector3 _forward, _flightforward;
    readonly AuthBitBundle _authBitBundle = new();

    public ePathfindMethod PathFindMethod => pathfindMethod;
    public bool IsStop => state == eState.Stop;
    public bool IsMoving => state is eState.Move or eState.Detour;
    public bool IsFlight => flightId > 0;

    /// <summary>The patience with what blocks the way has run out: the owner should give up.</summary>
    public bool IsUnReachable => detourTime <= 0 || detourSeconds > LongestDetours;

    public bool IsDestOccupy => isDestOccupy;

    /// <summary>The last walk has ended because no way leads there.</summary>
    public bool HasNoWay { get; private set; }

    /// <summary>The facing on the ground, of length 1. Directions without length change nothing.</summary>
    public Vector3 Forward
    {
        get => _forward;
        set
        {
            if (!value.Equal2D(Vector3.Zero, Epsilon) && !value.Equal2D(_forward, Epsilon))
                _forward = value.Flat().Normalized();
        }
    }

    /// <summary>The facing in the air.</summary>
    public Vector3 FlightForward
    {
        get => _flightforward;
        set
        {
            if (VectorMath.IsSame(value, Vector3.Zero))
            {
                _flightforward = Vector3.UnitZ;
                return;
            }
            _flightforward = value.Normalized();
            Forward = _flightforward;
        }
    }

    public ulong authBitBundle
    {
        get => _authBitBundle.authBitBundle;
        set => _authBitBundle.authBitBundle = value;
    }

    /// <summary>Opens or closes a gate to the character.</summary>
    public void SetAuth(int authAreaId, bool permit)
    {
        if (authAreaId is < 1 or > 63)
        {
            VYRLog.Warn("SetGateState: invalid gateId:" + authAreaId);
            return;
        }
        var bit = 1UL << authAreaId;
        authBitBundle = permit ? authBitBundle | bit : authBitBundle & ~bit;
    }

    /// <param name="updatable">Not used: every character can be updated. Callers pass it.</param>
    public void Init(int zoneId, int zid, bool bUser, float size, int height, bool updatable)
    {
        Clear();
        isUser = bUser;
        zId = zid;
        this.zoneId = zoneId;
        colSize = size;
        colHeight = height;
        isCollider = size > 0;
        authBitBundle = ulong.MaxValue;
        arrivalDist = MathF.Max(0.1f, size);
    }

    public void SetZID(int zid) => zId = zid;

    public void Clear()
    {
        Reset();
        colSize = 1;
        zoneId = -1;
        Position = Vector3.Zero;
        Forward = Vector3.UnitZ;
        isCollider = true;
        notify = null;
        ClearFlight();
    }

    /// <summary>Ends every movement on the ground.</summary>
    public void Reset()
    {
        pathfindMethod = ePathfindMethod.None;
        state = eState.Stop;
        speedLast = 0;
        isStop = HasNoWay = false;
        isCalcForward = true;
        RestorePatience();
        isDestOccupy = false;
        destination = Position;
    }

    public void LookAt(Vector3 target) => Forward = target - Position;

    public bool Locate(VYRVector pos, bool force) => Locate((Vector3)pos, pos.GetFoward(), force);

    /// <summary>Puts the character on the ground at a position. False when it flies or there is no ground; by force it stands there anyway.</summary>
    public bool Locate(Vector3 position, Vector3 forward_, bool force)
    {
        if (!force && IsFlight)
            return false;
        Reset();
        Forward = forward_;
        if (!force)
        {
            position = position.Flat();
            if (position.Equal(Position, Epsilon))
                return true;
            if (!MakeNNInfo(out var ground, position, GroundReach, true))
                return false;
            position = ground.clampedPosition;
        }
        Position = destination = debugDest = position;
        return true;
    }

    public void SetPosition(NNInfo position, Vector3 forward_)
    {
        Position = position.clampedPosition;
        Reset();
        Forward = forward_;
    }

    public void SetPosition(NNInfo position) => SetPosition(position, Forward);

    /// <summary>The ground nearest to a position that is open to the character.</summary>
    public bool MakeNNInfo(out NNInfo nnPos, Vector3 pos, float nearRad, bool isWalk)
    {
        if (PathFindManager.Instance.GetNearest(zoneId, pos, out nnPos, authBitBundle, isWalk, nearRad))
            return true;
        nnPos = new NNInfo(null, pos.Flat());
        return false;
    }

    /// <summary>Where the character stands, as messages tell it. Off the ground this stays the last such place.</summary>
    public VYRVector MakeLocation(bool bNodeIndex)
    {
        var nodeIndex = 0;
        if (bNodeIndex)
        {
            if (!MakeNNInfo(out var ground, Position, GroundReach, true))
                return vyrPosition;
            nodeIndex = ground.node!.nodeIndex;
        }
        vyrPosition.Set(Position, Forward.GetAngle(), nodeIndex);
        return vyrPosition;
    }

    /// <summary>One frame. True while the movement goes on.</summary>
    /// <param name="spd">Units a second.</param>
    /// <param name="nearLocomotions">Whom to step around; none to walk through everybody.</param>
    public bool Update(float dt, float spd, List<ICharacterAi>? nearLocomotions)
    {
        if (IsFlight)
            return UpdateFlight(dt);
        if (state == eState.Stop)
            return false;
        if (pathfindMethod == ePathfindMethod.SimpleStraight)
            return UpdateSimpleStraight(dt, spd);
        if (state == eState.Detour || pathfindMethod != ePathfindMethod.Directional)
            return UpdateMovePath(dt, spd, nearLocomotions);
        UpdateDirectional(dt, spd, nearLocomotions);
        return true;
    }

    /// <summary>Ends a movement on the ground. Flights go on.</summary>
    public void Stop(bool isNotify)
    {
        if (IsFlight || !IsMoving)
            return;
        Reset();
        if (isNotify)
            notify?.Invoke(this, true);
    }

    public void Jump() => notify?.Invoke(this, true);

    /// <summary>The point between the two, at height 0.</summary>
    public static Vector3 LerpPosition(Vector3 first, Vector3 second, float value)
    {
        if (value > 1)
            return second;
        return value < 0 ? first : new Vector3(first.X + (second.X - first.X) * value, 0, first.Z + (second.Z - first.Z) * value);
    }

    /// <summary>How much of the step is done. One without length is done at once.</summary>
    public float StepProgress => timeForStep == 0 ? 1 : timeElapsedInStep / timeForStep;
}
