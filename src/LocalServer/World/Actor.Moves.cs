using System.Numerics;
using VYRShareLib;

namespace LocalServer;

// Where an actor is and goes. Clients walk straight to each point that they are told, so they get near ones.
public sealed partial class Actor
{
    /// <summary>Seconds that it still stands before it roams on.</summary>
    internal double PauseLeft { get; set; }

    /// <summary>The points of its round that it goes to next and came from.</summary>
    internal (short Next, short Last) Waypoints { get; set; } = (0, -1);

    /// <summary>The metres that a player may still go, and when they were counted.</summary>
    internal (float Metres, double At) Leeway { get; set; }

    const float ShowEvery = 0.25f, SecondsShownAhead = 0.4f;

    /// <summary>Players report in every frame.</summary>
    const float ShowReportEvery = 0.1f;

    readonly List<NNInfo> _pathPoints = [];
    int _nextPoint;
    double _shownAt = double.MinValue;
    bool _hasNewReport;
    eMoveType _reportedType;

    /// <summary>On the ground, at height 0.</summary>
    public Vector3 Position { get; private set; }

    /// <summary>Degrees, clockwise from the north.</summary>
    public float Angle { get; set; }

    /// <summary>Where it came into the zone.</summary>
    public Vector3 Home { get; set; }

    /// <summary>Place and facing as messages carry them.</summary>
    public VYRVector Spot => new(Position, Angle, 0);

    /// <summary>Whether it follows a way that <see cref="WalkTo"/> found.</summary>
    public bool IsWalking => _nextPoint < _pathPoints.Count;

    /// <summary>Where it will stand, as far as it knows.</summary>
    public Vector3 Goal => IsWalking ? _pathPoints[^1].clampedPosition.Flat() : Position;

    internal MovePath Path { get; } = new();
    internal bool HasMoved { get; private set; }
    internal bool HasJumped { get; private set; }
    internal bool IsUnderWay => IsWalking || Path.IsFlight();

    /// <summary>Walks there around what is in the way, at its speed. False, and it goes on as before, when there is no way.</summary>
    /// <param name="stopBefore">How far before the goal to stop.</param>
    public bool WalkTo(Vector3 goal, float stopBefore = 0)
    {
        if (!Zone.Ground.FindPath(Position, goal, stopBefore, _pathPoints))
            return false;
        _nextPoint = 1;
        ShowNextStretch();
        return true;
    }

    public void Stop()
    {
        if (!IsWalking)
            return;
        _pathPoints.Clear();
        Tell(eMoveType.Stop, Position);
    }

    public void Face(Vector3 target)
    {
        var direction = target - Position;
        if (direction.X != 0 || direction.Z != 0)
            Angle = (float.RadiansToDegrees(MathF.Atan2(direction.X, direction.Z)) + 360) % 360;
    }

    /// <summary>Takes a new place of which clients know already, as after a dash or a push.</summary>
    public void Shift(Vector3 position)
    {
        _pathPoints.Clear();
        _hasNewReport = false;
        HasMoved = false;
        Position = position.Flat();
    }

    /// <summary>Puts it elsewhere at once, and has viewers told of it anew. A player is put by <see cref="Travel"/>.</summary>
    public void Put(Vector3 position, float angle)
    {
        Shift(position);
        Angle = angle;
        Route = null;
        Path.flightId = 0;
        Path.processingTime = 0;
        HasJumped = true;
    }

    /// <summary>Takes a move that the player's client has made.</summary>
    internal void Follow(VYRVector spot, eMoveType type)
    {
        // A jump must not get lost under the next report of the same step.
        var isJumping = HasMoved && Path.IsJump();
        _pathPoints.Clear();
        Position = ((Vector3)spot).Flat();
        Angle = spot.angle;
        _hasNewReport = true;
        if (type != eMoveType.Move && !(isJumping && type == eMoveType.Stop))
            Tell(type, Position);
        _reportedType = type == eMoveType.Stop ? eMoveType.Stop : eMoveType.Move;
    }

    internal void Step(float seconds)
    {
        if (IsWalking)
            Walk(seconds);
        else if (_hasNewReport && !HasMoved && Zone.Now - _shownAt >= ShowReportEvery)
            Tell(_reportedType, Position);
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
            Tell(eMoveType.Stop, Position);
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
            Tell(eMoveType.Move, Position + (next - Position) * (stretch / distance));
        else
            Tell(isLastPoint ? eMoveType.Stop : eMoveType.Move, next);
    }

    void Tell(eMoveType type, Vector3 goal)
    {
        Path.moveType = type;
        Path.dest = new VYRVector(goal, Angle, 0);
        _shownAt = Zone.Now;
        _hasNewReport = false;
        HasMoved = true;
    }
}
