using System.Numerics;

namespace VYRShareLib;

/// <summary>
/// Moves one character: along paths, by joystick, to reported positions, or on a flight. The same orders and frames lead to the same
/// position on client and server. On the ground all positions have height 0.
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

    /// <summary>Greatest distance between a position and the navmesh.</summary>
    const float GroundReach = 5f;

    const float Epsilon = 1e-5f;

    /// <summary>Raised when the character moves, jumps or stops.</summary>
    public event LocomotionHandler? notify;

    public int zId;
    public bool isUser;

    /// <summary>Whether other characters walk around this one.</summary>
    public bool isCollider = true;

    /// <summary>Distance to the destination at which the character has arrived.</summary>
    public float arrivalDist = 2f;

    public float colSize;
    public int colHeight;
    public Vector3 Position;

    /// <summary>Last result of <see cref="MakeLocation"/>.</summary>
    public VYRVector vyrPosition;

    /// <summary>Start of the current step.</summary>
    public Vector3 stepStartPos;

    public int zoneId;
    public Vector3 destination;

    /// <summary>Whether the last order asked to face the direction of movement. Only kept for the owner of this object.</summary>
    public bool isCalcForward;

    /// <summary>Targets of the last steps, for debugging.</summary>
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

    /// <summary>Whether the character was blocked for too long, so that the order should be given up.</summary>
    public bool IsUnReachable => detourTime <= 0 || secondsWithoutProgress > LongestDetours;

    public bool IsDestOccupy => isDestOccupy;

    /// <summary>Whether the last order ended because there is no path to its destination.</summary>
    public bool HasNoWay { get; private set; }

    /// <summary>Direction that the character faces on the ground plane, with length 1. Setting a vector of length 0 changes nothing.</summary>
    public Vector3 Forward
    {
        get => _forward;
        set
        {
            if (!value.Equal2D(Vector3.Zero, Epsilon) && !value.Equal2D(_forward, Epsilon))
                _forward = value.Flat().Normalized();
        }
    }

    /// <summary>Direction that the character faces in flight. Setting it also sets <see cref="Forward"/>.</summary>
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

    /// <summary>Opens or closes a gate for the character.</summary>
    /// <param name="authAreaId">Id of the gate.</param>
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

    /// <param name="updatable">Not used: every character can be updated.</param>
    public void Init(int zoneId, int zid, bool bUser, float size, int height, bool updatable)
    {
        Clear();
        isUser = bUser;
        zId = zid;
        this.zoneId = zoneId;
        colSize = size;
        colHeight = height;
        isCollider = size > 0;
        authBitBundle = ulong.MaxValue; // all gates are open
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

    /// <summary>Resets all movement on the ground.</summary>
    public void Reset()
    {
        pathfindMethod = ePathfindMethod.None;
        state = eState.Stop;
        speedLast = 0;
        HasNoWay = false;
        isStop = false; // whether to stop at a reported position
        isCalcForward = true;
        RestorePatience();
        isDestOccupy = false;
        destination = Position;
    }

    [PublicAPI] public void LookAt(Vector3 target) => Forward = target - Position;

    public bool Locate(VYRVector pos, bool force) => Locate((Vector3)pos, pos.GetFoward(), force);

    /// <summary>Puts the character on the navmesh at a position. False if it flies or there is no navmesh near.</summary>
    /// <param name="force">Puts the character at the exact position, whether it flies or not.</param>
    public bool Locate(Vector3 position, Vector3 forward_, bool force)
    {
        if (!force)
            return LocateOnGround(position, forward_);
        PutAt(position, forward_);
        return true;
    }

    /// <summary>Stops and turns the character, then puts it on the navmesh. False if there is no navmesh near. Also false in a flight, which continues.</summary>
    bool LocateOnGround(Vector3 position, Vector3 forward_)
    {
        if (IsFlight)
            return false;
        Reset();
        Forward = forward_;
        // On the ground, the current position has height 0 too.
        position = position.Flat();
        if (position.Equal(Position, Epsilon))
            return true;
        if (!MakeNNInfo(out var ground, position, GroundReach, isWalk: true))
            return false;
        Position = destination = debugDest = ground.clampedPosition;
        return true;
    }

    void PutAt(Vector3 position, Vector3 forward_)
    {
        Reset();
        Forward = forward_;
        Position = destination = debugDest = position;
    }

    public void SetPosition(NNInfo position, Vector3 forward_)
    {
        Position = position.clampedPosition;
        Reset();
        Forward = forward_;
    }

    [PublicAPI] public void SetPosition(NNInfo position) => SetPosition(position, Forward);

    /// <summary>Finds the nearest point of the navmesh that is open to the character. False if there is none within <paramref name="nearRad"/>.</summary>
    public bool MakeNNInfo(out NNInfo nnPos, Vector3 pos, float nearRad, bool isWalk)
    {
        if (PathFindManager.Instance.GetNearest(zoneId, pos, out nnPos, authBitBundle, isWalk, nearRad))
            return true;
        nnPos = new NNInfo(node: null, pos.Flat()); // positions on the ground have height 0
        return false;
    }

    /// <summary>Returns the character's position as messages carry it.</summary>
    /// <param name="bNodeIndex">Adds the index of the navmesh node. If there is no node near, the last position is returned.</param>
    public VYRVector MakeLocation(bool bNodeIndex)
    {
        var nodeIndex = 0;
        if (bNodeIndex)
        {
            if (!MakeNNInfo(out var ground, Position, GroundReach, isWalk: true))
                return vyrPosition;
            nodeIndex = ground.node!.nodeIndex;
        }
        vyrPosition.Set(Position, Forward.GetAngle(), nodeIndex);
        return vyrPosition; // a copy: VYRVector is a struct
    }

    /// <summary>Moves the character for one frame. False if it has stopped.</summary>
    /// <param name="spd">Speed in units per second.</param>
    /// <param name="nearLocomotions">Characters to walk around; null to walk through all.</param>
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

    /// <summary>Stops the movement on the ground. A flight continues.</summary>
    public void Stop(bool isNotify)
    {
        if (IsFlight || !IsMoving)
            return;
        Reset();
        if (isNotify)
            notify?.Invoke(this, force: true);
    }

    public void Jump() => notify?.Invoke(this, force: true);

    /// <summary>Interpolates between two positions, at height 0.</summary>
    public static Vector3 LerpPosition(Vector3 first, Vector3 second, float value)
    {
        if (value > 1)
            return second;
        return value < 0 ? first : new Vector3(first.X + (second.X - first.X) * value, 0, first.Z + (second.Z - first.Z) * value);
    }

    /// <summary>Completed fraction of the current step; 1 for a step that takes no time.</summary>
    public float StepProgress => timeForStep == 0 ? 1 : timeElapsedInStep / timeForStep;
}
