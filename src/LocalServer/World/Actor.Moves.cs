using System.Numerics;
using VYRShareLib;

namespace LocalServer;

// Sends moves in short stretches, because clients move actors in straight lines.
public sealed partial class Actor
{
    /// <summary>Seconds until a roaming actor walks on.</summary>
    internal double PauseLeft { get; set; }

    /// <summary>Waypoint indices of a patrol: the next one, and the one before it.</summary>
    internal (short Next, short Last) Waypoints { get; set; } = (0, -1);

    /// <summary>Metres that the player could still move at the server time <c>At</c>. This allowance grows with time.</summary>
    internal (float Metres, double At) Leeway { get; set; }

    /// <summary>Seconds between sent moves, and seconds covered by each. The overlap prevents stops.</summary>
    const float ShowEvery = 0.25f, SecondsShownAhead = 0.4f;

    /// <summary>Minimum seconds between a player's normal moves sent to other clients.</summary>
    const float ShowReportEvery = 0.1f;

    readonly List<NNInfo> _pathPoints = [];
    int _nextPoint;
    double _shownAt = double.MinValue;
    bool _hasNewReport;
    eMoveType _reportedType;

    /// <summary>Position on the ground plane: its height is 0.</summary>
    public Vector3 Position { get; private set; }

    /// <summary>Degrees, clockwise from the north.</summary>
    public float Angle { get; set; }

    /// <summary>Position at which the actor entered the zone.</summary>
    public Vector3 Home { get; set; }

    /// <summary>Position and angle in the form that messages carry.</summary>
    public VYRVector Spot => new(Position, Angle, nodeIndex: 0);

    /// <summary>Whether the actor follows a path from <see cref="WalkTo"/>.</summary>
    public bool IsWalking => _nextPoint < _pathPoints.Count;

    /// <summary>End of the actor's path, or its position if it follows none.</summary>
    public Vector3 Goal => IsWalking ? _pathPoints[^1].clampedPosition.Flat() : Position;

    internal MovePath Path { get; } = new();
    internal bool HasMoveToShow { get; private set; }
    internal bool HasJumped { get; private set; }
    internal bool IsUnderWay => IsWalking || Path.IsFlight();

    /// <summary>Starts a walk. If the goal is unreachable or close enough, returns false and keeps the current walk.</summary>
    /// <param name="stopBefore">metres before the goal at which to stop</param>
    public bool WalkTo(Vector3 goal, float stopBefore = 0)
    {
        if (!Zone.Ground.FindPath(Position, goal, stopBefore, _pathPoints))
            return false;
        // Skips the first point, which is the actor's own position.
        _nextPoint = 1;
        ShowNextStretch();
        return true;
    }

    public void Stop()
    {
        if (!IsWalking)
            return;
        _pathPoints.Clear();
        ShowMove(eMoveType.Stop, Position);
    }

    public void Face(Vector3 target)
    {
        var direction = target - Position;
        if (direction.X != 0 || direction.Z != 0)
            Angle = (float.RadiansToDegrees(MathF.Atan2(direction.X, direction.Z)) + 360) % 360;
    }

    /// <summary>Ends the actor's walk, and sets its position without sending it to clients.</summary>
    public void Shift(Vector3 position)
    {
        _pathPoints.Clear();
        _hasNewReport = false;
        HasMoveToShow = false;
        Path.moveType = eMoveType.Stop;
        Position = position.Flat();
    }

    /// <summary>Teleports the actor within its zone, and ends its walk or flight. For players, use <see cref="Travel"/>.</summary>
    public void Put(Vector3 position, float angle)
    {
        Shift(position);
        Angle = angle;
        Route = null;
        Path.flightId = 0;
        Path.processingTime = 0;
        HasJumped = true;
    }

    /// <summary>Applies a move that the client has reported, after <see cref="Moves.TryMoveTo"/> has checked it.</summary>
    internal void ApplyReportedMove(VYRVector spot, eMoveType type)
    {
        // Checks for an unsent jump, because a stop in the same server tick must not replace it.
        var hasJumpToShow = HasMoveToShow && Path.IsJump();
        _pathPoints.Clear();
        Position = ((Vector3)spot).Flat();
        Angle = spot.angle;
        _hasNewReport = true;
        // Leaves normal moves, and a stop after an unsent jump, to Step. Sends all others in this server tick.
        if (type != eMoveType.Move && !(hasJumpToShow && type == eMoveType.Stop))
            ShowMove(type, Position);
        _reportedType = type == eMoveType.Stop ? eMoveType.Stop : eMoveType.Move;
    }

    internal void Step(float seconds)
    {
        if (IsWalking)
            Walk(seconds);
        // Sends a player's reported position to others, at most once per ShowReportEvery.
        else if (_hasNewReport && !HasMoveToShow && Zone.Now - _shownAt >= ShowReportEvery)
            ShowMove(_reportedType, Position);
    }

    void Walk(float seconds)
    {
        if (!Ai.CanMove())
        {
            Stop();
            return;
        }
        var firstPoint = _nextPoint;
        var metresLeft = Record.moveSpeed * seconds;
        while (IsWalking)
        {
            var next = _pathPoints[_nextPoint].clampedPosition;
            var distance = Vector3.Distance(Position, next);
            Face(next);
            if (distance > metresLeft)
            {
                Position += (next - Position) * (metresLeft / distance);
                break;
            }
            Position = next;
            metresLeft -= distance;
            _nextPoint++;
        }
        var hasPassedPoint = _nextPoint != firstPoint;
        if (!IsWalking)
            ShowMove(eMoveType.Stop, Position);
        else if (hasPassedPoint || Zone.Now - _shownAt >= ShowEvery)
            ShowNextStretch();
    }

    void ShowNextStretch()
    {
        var next = _pathPoints[_nextPoint].clampedPosition;
        var distance = Vector3.Distance(Position, next);
        var stretch = Record.moveSpeed * SecondsShownAhead;
        var isLastPoint = _nextPoint == _pathPoints.Count - 1;
        Face(next);
        if (distance > stretch)
            ShowMove(eMoveType.Move, Position + (next - Position) * (stretch / distance));
        else
            ShowMove(isLastPoint ? eMoveType.Stop : eMoveType.Move, next);
    }

    void ShowMove(eMoveType type, Vector3 goal)
    {
        Path.moveType = type;
        Path.dest = new VYRVector(goal, Angle, nodeIndex: 0);
        _shownAt = Zone.Now;
        _hasNewReport = false;
        HasMoveToShow = true;
    }
}
